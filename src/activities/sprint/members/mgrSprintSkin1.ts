/*
 * Runs the skin1 sprint on the shared manager; RECORD_KEY must match its key in SPRINTS.
 */
import { kept } from '../../../core/managers/managerRecord';
import { SPRINT_PLACES, SprintManager } from '../SprintManager';

export class mgrSprintSkin1 extends SprintManager {
  static override readonly RECORD_KEY: string = 'mgrSprintSkin1';
  static override readonly recordFields = kept(this, SPRINT_PLACES);
}
