/*
 * Gathers a battle snapshot from the managers of role, equipment, pets, props, stage and others,
 * and fills the remaining fields with constants. The hero's batch data, worn equipment and
 * following pet go in as deep copies; the other values are passed on as the managers give them.
 */
import { _GameContext } from '../battle/runtime/_GameContext';
import type { PlayerSnapShot } from '../battle/runtime/PlayerSnapShot';
import { mgrGameStage } from '../battle/stage/mgrGameStage';
import { EQUIPMENT_PART, GAME_MODE } from '../config/Const';
import { mgrEquipment } from '../equipment/mgrEquipment';
import { mgrAccount } from '../login/mgrAccount';
import { mgrGame } from '../login/mgrGame';
import { mgrRoleSkin } from '../looks/mgrRoleSkin';
import { mgrTitle } from '../looks/mgrTitle';
import { mgrWorldBoss } from '../modes/worldBoss/mgrWorldBoss';
import { mgrPet } from '../pets/mgrPet';
import { mgrProp } from '../props/mgrProp';
import { mgrRole } from '../role/mgrRole';
import { mgrWuhun } from '../wuhun/mgrWuhun';

/** A battle's start as the client knows it, without the server: the seed is fixed, and no monster drops anything. */
export function debugSnapshot(): PlayerSnapShot & { curStage: number; debugTotalFrame: number } {
  // Read once, as the id goes into the snapshot and also picks the unlocked level below. A null id
  // becomes undefined in both places.
  const wuhunItemId = mgrWuhun.getCurWuhunItemId() ?? undefined;
  // A battle may write into its snapshot, which must not reach the managers.
  const hero = structuredClone({
    roleBatchData: mgrRole.getBatchData(),
    wearedEquipments: Object.fromEntries(
      Object.values(EQUIPMENT_PART).map((part) => [part, mgrEquipment.getWearedEquipmentByPart(part)]),
    ),
    followPet: mgrPet.getFollowPet(),
  });
  // `structuredClone` above throws on functions and strips the prototype from instances of the
  // game's own classes, so the hero's fields must hold plain data. The spread adds them under
  // their own three names, none of which is set again below. `stageId` and `curStage` carry the
  // same value, and the fixed `randomSeed` is the same in every snapshot.
  return {
    battleId: '1',
    stageId: mgrGameStage.curStage,
    multiple: 1,
    bFirstGame: false,
    mode: GAME_MODE.MAIN,
    ...hero,
    // The battle only uses it as a table's key.
    roleProfession: mgrRole.getProfession() as unknown as number,
    roleAwakeningLevel: mgrRole.getAwakeningLevel(),
    roleLevel: mgrRole.getLevel(),
    usingPropIds: mgrProp.getUsingPropIds(),
    propBaseConfig: mgrProp.baseConfig,
    propStarMap: {},
    curStageData: _GameContext.curStageData,
    stageShowFightWord: false,
    curStage: mgrGameStage.curStage,
    worldBossBaseConfig: mgrWorldBoss.baseConfig,
    worldBossRoleEntry: mgrWorldBoss.getRoleEntry(),
    worldBossCurBossEntries: mgrWorldBoss.getCurBossEntries(),
    worldBossCurPhase: mgrWorldBoss.curChallengingPhase,
    wuhunItemId,
    wuhunlevel: mgrWuhun.getUnlockedLockNum(wuhunItemId),
    titleId: mgrTitle.getTitleId(),
    roleSkinId: mgrRoleSkin.getCurUseSkinId(),
    gameSpeedType: mgrGame.getGameSpeedType(),
    screenWidth: 0,
    screenHeight: 0,
    gameTimerIsFullScreen: false,
    accountCurrentRole: mgrAccount.getCurrentRole(),
    randomSeed: 123456,
    allRoomMonsterInfos: [],
    bAutoProp: mgrGame.isAutoProp(),
    userId: mgrAccount.getAccountOpenId() ?? '',
    playerCommands: {},
    debugTotalFrame: -1,
    isShowDivineBlessing: false,
  };
}
