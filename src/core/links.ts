import type { RoleBase } from '../battle/actors/heroes/RoleBase';
import type { RenderNode, RenderNodeClass } from '../battle/actors/RenderNode';
import type { DrawnPartsClass } from '../battle/effects/drawnParts';
import type { _GameContext } from '../battle/runtime/_GameContext';
import type { FieldClasses } from '../battle/runtime/controller/fieldClasses';
import type { FiringRangeSettings } from '../battle/runtime/FiringRangeFacade';
import type { mgrGameStage } from '../battle/stage/mgrGameStage';
import type { mgrVerifyBattle } from '../battle/stage/mgrVerifyBattle';
import type { PetAvatar } from '../battle/view/avatars/PetAvatar';
import type { RoleAvatar } from '../battle/view/avatars/RoleAvatar';
import type { AdManager } from '../net/AdManager';
import type { CopManager } from '../net/CopManager';
import type { SdkBridgeQVSDKV7 } from '../net/SdkBridgeQVSDKV7';
import type { ServerProxy } from '../net/ServerProxy';
import type { StatisticalManager } from '../net/StatisticalManager';
import type { FguiTools } from '../ui/FguiTools';
import type { GuideManager } from '../ui/feedback/GuideManager';
import type { mgrTip } from '../ui/feedback/mgrTip';
import type { ViewManager } from '../ui/views/ViewManager';
import type { CTools } from './CTools';
import type { EngineLink } from './EngineLink';

/**
 * The one way up: low modules reach the classes above them through this record.
 * Each class fills its own place on the last line of its module, so a low module loads alone
 * and a test gets the real class by importing it. Read it inside functions only.
 */
export interface Links {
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
  mgrAccount: any;
  mgrBaseTask: any;
  mgrChaosDungeons: any;
  mgrDebug: any;
  mgrDrop: any;
  mgrElementDungeons: any;
  mgrEquipment: any;
  mgrFiringRange: FiringRangeSettings;
  mgrGameStage: typeof mgrGameStage;
  mgrItems: any;
  mgrPet: any;
  mgrPlayMethod: any;
  mgrProp: any;
  mgrRank: any;
  mgrRole: any;
  mgrRoleSkin: any;
  mgrShop: any;
  mgrTalent: any;
  mgrTip: typeof mgrTip;
  mgrTreasureHunt: any;
  mgrVerifyBattle: typeof mgrVerifyBattle;
  mgrVip: any;
  mgrWuhun: any;
  PetAvatar: typeof PetAvatar;
  RoleAvatar: typeof RoleAvatar;
  SdkBridgeQVSDKV7: typeof SdkBridgeQVSDKV7;
  ServerProxy: Pick<typeof ServerProxy, 'send' | 'registerGameLogic'>;
  StatisticalManager: Pick<typeof StatisticalManager, 'onStageStart' | 'onStageEnd'>;
  /** Chooses the list of patches. */
  UpdaterScript: any;
  ViewManager: typeof ViewManager;
}

export const links = {} as Links & FieldClasses;
