import { db } from '../config/db';
import { Panels } from '../config/Panels';
import type { WornEquipments } from '../equipment/EquipmentData';
import { mgrEquipment } from '../equipment/mgrEquipment';
import { request } from '../net/request';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import { Server } from '../net/Server';
import { mgrProp, type PropSlots } from '../props/mgrProp';
import { mgrRole } from '../role/mgrRole';
import type { CoreRunes } from '../role/professions/coreHoles';
import { mgrTalent } from '../talents/mgrTalent';
import { ViewManager } from '../ui/views/ViewManager';
import { mgrAccount, ROLE_TYPE, type Roles } from './mgrAccount';
import { mgrGame } from './mgrGame';

declare module '../net/Protocol' {
  interface Protocol {
    set_huoke_data(param: { roleId: TrialId }): TrialRole;
  }
}

// A player who comes from a channel's feed fights at once, with a strong role that is deleted as the fight begins.

/** "1": a hero late in the game; "2": a fresh one with props. */
export type TrialId = '1' | '2';

interface TrialRole extends Roles {
  profession: string | null;
  core2runeIds: CoreRunes;
  learnedTalentIds: string[];
  usingPropIds: PropSlots;
  wearedEquipments: WornEquipments;
}

export function takeTrialRole(roleId: TrialId, done: () => void): void {
  const attributes = db.get_from_role_feed_att_db(roleId)?.speAttInfos ?? [];
  mgrRole.setHuoKeSpecialAttr(Object.fromEntries(attributes));
  request(
    CLIENT_2_SERVER_CMD.SET_HUOKE_DATA,
    { roleId },
    {
      persistent: true,
      onOk: (role, reply) => {
        console.log('设置获客修改的数据', reply);
        Server.dropCommands(1);
        mgrAccount._refreshRoleList(role.curRoleId, role.roleList);
        mgrAccount.forgetLoadedRole();
        mgrProp._refreshUsingProp(role.usingPropIds ?? []);
        if (roleId === '1') takeGrowth(role);
        done();
      },
      // The loading screen has gone by now.
      onFail: () => ViewManager.openPanel(Panels.PanelChangeRoleLoading),
    },
  );
}

/** Calls back with whether the current role is a trial's. Only the next game save tells whether it is gone. */
export function dropTrialRole(done?: (bWasTrial: boolean) => void): void {
  mgrRole.setHuoKeSpecialAttr({}, false);
  mgrGame._debugAutoProp = false;
  const role = mgrAccount.getCurrentRole();
  if (role?.type === ROLE_TYPE.HOUKE) mgrAccount.deleteRole(role.id, () => done?.(true));
  else done?.(false);
}

function takeGrowth(role: Partial<TrialRole>): void {
  mgrRole._refreshProfession(role.profession ?? mgrRole.getProfession());
  mgrRole._refreshCore2runeIds(role.core2runeIds ?? {});
  mgrTalent._refreshLearnedTalentIds(role.learnedTalentIds ?? []);
  mgrEquipment._refreshWearedEquipments(role.wearedEquipments ?? {});
  mgrGame._debugAutoProp = true;
  mgrGame.setAutoProp(true);
}
