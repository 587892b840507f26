import type { FiringRangeSettings } from '../battle/runtime/FiringRangeFacade';
import type { mgrGameStage } from '../battle/stage/mgrGameStage';
import type { mgrVerifyBattle } from '../battle/stage/mgrVerifyBattle';
import type { EngineLink } from './EngineLink';

/**
 * The one way up: low modules reach the classes above them through this record.
 * Each class fills its own place on the last line of its module, so a low module loads alone
 * and a test gets the real class by importing it. Read it inside functions only.
 */
export interface Links {
  _AutoExportView: any;
  CTools: any;
  engine: EngineLink;
  FguiTools: any;
  FguiViewBase: any;
  mgrAccount: any;
  mgrFiringRange: FiringRangeSettings;
  mgrGameStage: typeof mgrGameStage;
  mgrItems: any;
  mgrRoleSkin: any;
  mgrTip: any;
  mgrVerifyBattle: typeof mgrVerifyBattle;
  PanelBase: any;
  Server: any;
  ServerProxy: any;
  ViewManager: any;
}

export const links = {} as Links;
