/*
 * Runs the pet sprint on the shared manager, adding its own names for the remembered page and a
 * further condition on the red point.
 */
import { PLAY_METHOD } from '../../../config/PLAY_METHOD';
import { kept } from '../../../core/managers/managerRecord';
import { mgrPlayMethod } from '../../../role/mgrPlayMethod';
import { SPRINT_PLACES, SprintManager } from '../SprintManager';

export class mgrPetSprint extends SprintManager {
  static override readonly RECORD_KEY: string = 'mgrPetSprint';
  static override readonly recordFields = kept(this, SPRINT_PLACES);
  protected static override readonly storedPageName: string = 'lastPanelPetSprintPage';

  static getLastPanelPetSprintPage(): number {
    return this.getLastPanelPage();
  }

  static setLastPanelPetSprintPage(page: number): void {
    this.setLastPanelPage(page);
  }

  /**
   * While the wish lottery is locked the inherited check is not even run, so claimable rewards
   * raise no red point.
   */
  static override hasBoxRedPoint(): boolean {
    return mgrPlayMethod.isPlayMethodUnlocked(PLAY_METHOD.WISH_LOTTERY) && super.hasBoxRedPoint();
  }
}
