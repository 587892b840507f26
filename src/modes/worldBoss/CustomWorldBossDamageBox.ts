/*
 * Shows one damage chest and answers taps on it. fillData keeps the chest and draws its state, its
 * damage figure and the unlock transition; onClickBox later reads that same chest, to open it or
 * to tell the player why it cannot be opened.
 */
import { formatSigal2Chinese } from '../../core/helpers/numbers';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GTransition } from '../../platform/toolkit/GTransition';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

export interface DamageChest {
  damageValue: number;
  /**
   * These names are also pages of ctrlOpen, because fillData assigns the state to it directly; a
   * new state needs a page of the same name.
   */
  state: 'locked' | 'unlocked' | 'opened';
  open(): void;
}

/** A chest that so much damage unlocks. The game has no such rewards, so nothing makes one. */
@view
export class CustomWorldBossDamageBox extends bound(
  CustomComponentBase,
  'ui://worldBoss/CustomWorldBossDamageBox',
  {
    CC_ctrlOpen: pages('locked', 'unlocked', 'opened', 'none'),
    CC_transUnlock: GTransition,
    CC_labelDamage: GTextField,
    CC_buttonBox: [GButton, 'onClickBox'],
  },
) {
  private chest: DamageChest | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(chest?: DamageChest): void {
    this.chest = chest;
    this.ctrlOpen.selectedPage = chest?.state ?? 'none';
    this.labelDamage.text = chest ? formatSigal2Chinese(chest.damageValue) : '';
    // Stops first, so that a refill with a chest that is no longer unlocked does not leave the
    // transition running.
    this.transUnlock.stop();
    if (chest?.state === 'unlocked') this.transUnlock.play(undefined, -1);
  }

  onClickBox(): void {
    if (this.chest?.state === 'unlocked') this.chest.open();
    else if (this.chest) mgrTip.showMsgTip(this.chest.state === 'opened' ? '已开启!' : '暂未解锁！');
  }
}
