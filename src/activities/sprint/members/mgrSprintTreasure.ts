/*
 * Runs the treasure sprint on the shared manager; RECORD_KEY must match its key in SPRINTS.
 */
import { kept } from '../../../core/managers/managerRecord';
import { SPRINT_PLACES, SprintManager } from '../SprintManager';

export class mgrSprintTreasure extends SprintManager {
  static override readonly RECORD_KEY: string = 'mgrSprintTreasure';
  static override readonly recordFields = kept(this, SPRINT_PLACES);
}
