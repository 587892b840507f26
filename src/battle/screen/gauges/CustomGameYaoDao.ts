/*
 * Draws the gauge of a soul that can be released whenever its blade is not out. While it is out,
 * the bar shows how far the attacks of the current cycle have come towards the number needed.
 */
import { bound, view } from '../../../ui/view';
import { DEMON_BLADE } from '../../runtime/controller/PlayerCommand';
import type { skillWuHunYaoDao } from '../../skills/hero/demonBlade/skillWuHunYaoDao';
import { glide, percent } from '../trailing';
import { SOUL_PAGE, SoulGaugeBase } from './SoulGaugeBase';

@view
export class CustomGameYaoDao extends bound(SoulGaugeBase<skillWuHunYaoDao>, 'ui://game/CustomGameYaoDao') {
  onClickButtonLongHun(): void {
    if (this.skill && !this.skill.isCreateYaoDao())
      this.gameController.addPlayerUseLongHunCommand(DEMON_BLADE);
  }

  protected refresh(blade: skillWuHunYaoDao): void {
    const bOut = blade.isCreateYaoDao();
    this.ctrlState.selectedIndex = bOut ? SOUL_PAGE.released : SOUL_PAGE.ready;
    // The bar is left as it stands until the next release.
    if (!bOut) return;
    glide(this.progressBarCd, percent(blade.getCycleAtkCount(), blade.getPhase2NeedCount()));
  }
}
