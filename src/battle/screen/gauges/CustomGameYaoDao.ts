import { bound, view } from '../../../ui/view';
import { DEMON_BLADE } from '../../runtime/controller/PlayerCommand';
import { glide, percent } from '../trailing';
import type { DemonBlade } from '../watchedSkills';
import { SOUL_PAGE, SoulGaugeBase } from './SoulGaugeBase';

@view
export class CustomGameYaoDao extends bound(SoulGaugeBase<DemonBlade>, 'ui://game/CustomGameYaoDao') {
  onClickButtonLongHun(): void {
    if (this.skill && !this.skill.isCreateYaoDao())
      this.gameController.addPlayerUseLongHunCommand(DEMON_BLADE);
  }

  protected refresh(blade: DemonBlade): void {
    const bOut = blade.isCreateYaoDao();
    this.ctrlState.selectedIndex = bOut ? SOUL_PAGE.released : SOUL_PAGE.ready;
    if (!bOut) return;
    const needed = blade.getPhase2NeedCount();
    glide(this.progressBarCd, percent(blade.getTotalAtkCount() % needed, needed));
  }
}
