import { ManagerBase, type ManagerClass } from './ManagerBase';

/** The game save as the server keeps it: from a manager's `RECORD_KEY` to its record. */
export type ServerRecords = Record<string, any>;

/** Base of the game's managers; they derive from it through `WillResetRecordManager`. */
export class GameManager extends ManagerBase {
  static override _managerInstances: ManagerClass[] = [];
  /** Shared by all roles of the account. The account manager replaces it whole, like `serverRoleStorage`. */
  static serverAccountStorage: ServerRecords = {};
  /** The current role's part. */
  static serverRoleStorage: ServerRecords = {};

  static loadAllManagers(): void {
    GameManager.runPasses(['onInit', 'onLoad', 'onStart']);
  }
}
