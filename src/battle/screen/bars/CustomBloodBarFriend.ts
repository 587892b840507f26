import { GTextField } from '../../../platform/toolkit/GTextField';
import { GProgressBar } from '../../../ui/controls/GProgressBar';
import { view } from '../../../ui/view';
import type { FightActor } from '../../actors/fight/FightActor';
import { percent } from '../trailing';
import { HpBarBase } from './HpBarBase';

@view('ui://game/CustomBloodBarFriend', {
  CC_labelName: GTextField,
  cc_progressBarRed: GProgressBar,
  cc_progressBarBloodSlow: GProgressBar,
  cc_progressBarMp: GProgressBar,
})
export class CustomBloodBarFriend extends HpBarBase {
  declare labelName: GTextField;
  declare progressBarMp: GProgressBar;

  protected refresh(friend: FightActor): void {
    this.showHp(friend);
    this.visible = friend.active;
    this.progressBarMp.value = percent(friend.mp, friend.MP);
  }
}
