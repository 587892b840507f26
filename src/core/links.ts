import type { FiringRangeSettings } from '../battle/runtime/FiringRangeFacade';
import type { EngineLink } from './EngineLink';

/**
 * The one way up: low modules reach the classes above them through this record.
 * Each class fills its own place on the last line of its module, so a low module loads alone
 * and a test gets the real class by importing it. Read it inside functions only.
 */
export interface Links {
  CTools: any;
  engine: EngineLink;
  mgrFiringRange: FiringRangeSettings;
  mgrRoleSkin: any;
  mgrTip: any;
  ServerProxy: any;
  ViewManager: any;
}

export const links = {} as Links;
