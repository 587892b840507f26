/*
 * Draws the gauge of a soul that gathers layers while it waits and then runs for a set time.
 * `refresh` fills the layer bar in the waiting phase and lets the other bar run down in phase 1;
 * in other phases the picture stays as it was. A tap passes on a command only from a full, waiting
 * soul.
 */
import { bound, view } from '../../../ui/view';
import { DRAGON_BREATH } from '../../runtime/controller/PlayerCommand';
import type { skillWuHunLongXi } from '../../skills/hero/dragon/skillWuHunLongXi';
import { glide, percent } from '../trailing';
import { SOUL_PAGE, SoulGaugeBase } from './SoulGaugeBase';

@view
export class CustomGameLongHun extends bound(SoulGaugeBase<skillWuHunLongXi>, 'ui://game/CustomGameLongHun') {
  onClickButtonLongHun(): void {
    console.log('CustomGameLongHun.onClickButtonLongHun');
    if (!this.skill?.isInWait() || !this.skill.isGaugeFull()) return;
    // Emptied by hand, because `refresh` leaves this bar alone once phase 1 has begun.
    this.progressBarLayer.value = 0;
    this.gameController.addPlayerUseLongHunCommand(DRAGON_BREATH);
  }

  protected refresh(soul: skillWuHunLongXi): void {
    const { ctrlState, progressBarLayer: layers } = this;
    if (soul.isInWait()) {
      ctrlState.selectedIndex = soul.isGaugeFull() ? SOUL_PAGE.ready : SOUL_PAGE.gathering;
      glide(layers, percent(soul.curLongHunLayer, soul.getPhase1NeedLayer()));
    } else if (soul.isInPhase1()) {
      const lastsS = soul.getPhase2NeedTime();
      ctrlState.selectedIndex = soul.passedTime < lastsS ? SOUL_PAGE.released : SOUL_PAGE.spent;
      // Runs backwards: 3 of 12 seconds passed leave 75.
      this.progressBarCd.value = 100 - percent(soul.passedTime, lastsS);
    }
  }
}
