import { bound, view } from '../../../ui/view';
import { DRAGON_BREATH } from '../../runtime/controller/PlayerCommand';
import { glide, percent } from '../trailing';
import type { DragonSoul } from '../watchedSkills';
import { SOUL_PAGE, SoulGaugeBase } from './SoulGaugeBase';

const isFull = (soul: DragonSoul): boolean => soul.curLongHunLayer >= soul.getPhase1NeedLayer();

@view
export class CustomGameLongHun extends bound(SoulGaugeBase<DragonSoul>, 'ui://game/CustomGameLongHun') {
  onClickButtonLongHun(): void {
    console.log('CustomGameLongHun.onClickButtonLongHun');
    if (!this.skill?.isInWait() || !isFull(this.skill)) return;
    this.progressBarLayer.value = 0;
    this.gameController.addPlayerUseLongHunCommand(DRAGON_BREATH);
  }

  protected refresh(soul: DragonSoul): void {
    const { ctrlState, progressBarLayer: layers } = this;
    if (soul.isInWait()) {
      ctrlState.selectedIndex = isFull(soul) ? SOUL_PAGE.ready : SOUL_PAGE.gathering;
      glide(layers, percent(soul.curLongHunLayer, soul.getPhase1NeedLayer()));
    } else if (soul.isInPhase1()) {
      const lastsS = soul.getPhase2NeedTime();
      ctrlState.selectedIndex = soul.passedTime < lastsS ? SOUL_PAGE.released : SOUL_PAGE.spent;
      this.progressBarCd.value = 100 - percent(soul.passedTime, lastsS);
    }
  }
}
