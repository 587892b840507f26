/*
 * Shows the ally's HP and MP overhead; unlike a monster's bar it is visible at full HP too, as
 * long as the ally is active.
 */
import { GTextField } from '../../../platform/toolkit/GTextField';
import { GProgressBar } from '../../../ui/controls/GProgressBar';
import { bound, view } from '../../../ui/view';
import type { FightActor } from '../../actors/fight/FightActor';
import { percent } from '../trailing';
import { HpBarBase } from './HpBarBase';

@view
export class CustomBloodBarFriend extends bound(HpBarBase, 'ui://game/CustomBloodBarFriend', {
  CC_labelName: GTextField,
  cc_progressBarMp: GProgressBar,
}) {
  protected refresh(friend: FightActor): void {
    this.showHp(friend);
    this.visible = friend.active;
    // MP is set directly, without the trailing that HP gets.
    this.progressBarMp.value = percent(friend.mp, friend.MP);
  }
}
