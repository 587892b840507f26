import { SOUND_ID } from '../../../config/Const';
import { mgrSound } from '../../../core/managers/mgrSound';
import type { GObject } from '../../../platform/toolkit/GObject';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import { FLASH_EFFECT } from '../../entryRows';
import { WorkshopPage } from '../WorkshopPage';
import type { PanelBlacksmith } from './PanelBlacksmith';

export abstract class ForgePage extends WorkshopPage<PanelBlacksmith> {
  /** Lifts the fight-power toast out of the page's way; without it the last page's lift stays. */
  readonly fightPowerOffsetY: number | undefined;

  /** An answer may come after the player has turned to another page. */
  protected get isOpen(): boolean {
    return this.screen.page === this;
  }

  /** The hammer falls, and the page shows what has become of the piece. */
  protected strike(bSuccess: boolean): void {
    mgrSound.playSound(bSuccess ? SOUND_ID.strengthen_success : SOUND_ID.strengthen_fail);
    this.screen.transStrike.play();
    this.screen.fillData();
  }

  /** For an operation that can fail: it also says how the roll went. */
  protected showRoll(bSuccess: boolean, offsetY: number): void {
    mgrTip.showSettlementSkeleton(bSuccess, offsetY);
    this.strike(bSuccess);
  }

  protected flash(over: GObject | undefined): void {
    if (over && this.isOpen) mgrTip.showEffect(FLASH_EFFECT, over, { x: over.width / 2, y: over.height / 2 });
  }
}
