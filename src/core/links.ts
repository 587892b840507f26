import type { mgrActivity } from '../activities/schedule/mgrActivity';
import type { mgrBaseTask } from '../activities/tasks/mgrBaseTask';
import type { RoleBase } from '../battle/actors/heroes/RoleBase';
import type { RenderNode, RenderNodeClass } from '../battle/actors/RenderNode';
import type { DrawnPartsClass } from '../battle/effects/drawnParts';
import type { _GameContext } from '../battle/runtime/_GameContext';
import type { FieldClasses } from '../battle/runtime/controller/fieldClasses';
import type { FiringRangeSettings } from '../battle/runtime/FiringRangeFacade';
import type { mgrGameStage } from '../battle/stage/mgrGameStage';
import type { PetAvatar } from '../battle/view/avatars/PetAvatar';
import type { mgrEquipment } from '../equipment/mgrEquipment';
import type { mgrDrop } from '../items/drops/mgrDrop';
import type { mgrItems } from '../items/mgrItems';
import type { mgrAccount } from '../login/mgrAccount';
import type { UpdaterScript } from '../login/update/UpdaterScript';
import type { mgrRoleSkin } from '../looks/mgrRoleSkin';
import type { mgrChaosDungeons } from '../modes/dungeons/mgrChaosDungeons';
import type { mgrElementDungeons } from '../modes/dungeons/mgrElementDungeons';
import type { mgrTreasureHunt } from '../modes/treasureHunt/mgrTreasureHunt';
import type { AdManager } from '../net/AdManager';
import type { CopManager } from '../net/CopManager';
import type { SdkBridgeQVSDKV7 } from '../net/SdkBridgeQVSDKV7';
import type { ServerProxy } from '../net/ServerProxy';
import type { StatisticalManager } from '../net/StatisticalManager';
import type { mgrPet } from '../pets/mgrPet';
import type { mgrProp } from '../props/mgrProp';
import type { mgrPlayMethod } from '../role/mgrPlayMethod';
import type { mgrRole } from '../role/mgrRole';
import type { mgrShop } from '../shop/store/mgrShop';
import type { mgrVip } from '../shop/vip/mgrVip';
import type { mgrRank } from '../social/ranks/mgrRank';
import type { mgrTalent } from '../talents/mgrTalent';
import type { FguiTools } from '../ui/FguiTools';
import type { GuideManager } from '../ui/feedback/GuideManager';
import type { mgrTip } from '../ui/feedback/mgrTip';
import type { ViewManager } from '../ui/views/ViewManager';
import type { mgrWuhun } from '../wuhun/mgrWuhun';
import type { CTools } from './CTools';
import type { EngineLink } from './EngineLink';

/**
 * The one way up: low modules reach the classes above them through this record.
 * Each class fills its own place on the last line of its module, so a low module loads alone
 * and a test gets the real class by importing it. Read it inside functions only.
 * `net/`, `ui/`, the avatars and the battle core read it too; features import each other.
 */
export interface Links {
  _ActorClassRegister: { init(): void };
  _GameContext: typeof _GameContext;
  ActorResNode: RenderNodeClass;
  AdManager: Pick<typeof AdManager, 'onAdUiShow'>;
  CopManager: typeof CopManager;
  CTools: typeof CTools;
  DrawnParts: DrawnPartsClass;
  /** Puts a hero's clothes on his drawn body, whenever that is there. */
  dressRole: (role: RoleBase, node: RenderNode) => void;
  engine: EngineLink;
  FguiTools: typeof FguiTools;
  GuideManager: typeof GuideManager;
  mgrAccount: typeof mgrAccount;
  mgrActivity: typeof mgrActivity;
  mgrBaseTask: typeof mgrBaseTask;
  mgrChaosDungeons: typeof mgrChaosDungeons;
  mgrDrop: typeof mgrDrop;
  mgrElementDungeons: typeof mgrElementDungeons;
  mgrEquipment: typeof mgrEquipment;
  /** Missing in the verifier. */
  mgrFiringRange?: FiringRangeSettings;
  mgrGameStage: typeof mgrGameStage;
  mgrItems: typeof mgrItems;
  mgrPet: typeof mgrPet;
  mgrPlayMethod: typeof mgrPlayMethod;
  mgrProp: typeof mgrProp;
  mgrRank: typeof mgrRank;
  mgrRole: typeof mgrRole;
  mgrRoleSkin: typeof mgrRoleSkin;
  mgrShop: typeof mgrShop;
  mgrTalent: typeof mgrTalent;
  mgrTip: typeof mgrTip;
  mgrTreasureHunt: typeof mgrTreasureHunt;
  mgrVip: typeof mgrVip;
  mgrWuhun: typeof mgrWuhun;
  PetAvatar: typeof PetAvatar;
  SdkBridgeQVSDKV7: typeof SdkBridgeQVSDKV7;
  ServerProxy: Pick<typeof ServerProxy, 'send' | 'registerGameLogic'>;
  StatisticalManager: Pick<
    typeof StatisticalManager,
    'onStageStart' | 'onStageEnd' | 'onAddItemAmount' | 'onSubItemAmount'
  >;
  UpdaterScript: Pick<typeof UpdaterScript, 'changeToTestPatchInfo' | 'changeToNormalPatchInfo'>;
  ViewManager: typeof ViewManager;
}

export const links = {} as Links & FieldClasses;
