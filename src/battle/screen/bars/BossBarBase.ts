/*
 * Holds what both boss bars share: the progress bars, the choice of two neighbouring colours and
 * the gliding toughness bar, while subclasses work out the HP and supply the rage effect.
 */
import type { Skeleton } from '../../../platform/engine/Skeleton';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { GProgressBar } from '../../../ui/controls/GProgressBar';
import { pages, withChildren } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import type { MonsterBase } from '../../actors/monsters/MonsterBase';
import { glide, percent, QUICK } from '../trailing';

const COLORS = 9;

/** A stack of coloured bars: the one that is being emptied, and the next one showing behind it. */
export abstract class BossBarBase extends withChildren(CustomComponentBase, {
  CC_progressBarHp: GProgressBar,
  CC_progressBarHpBottom: GProgressBar,
  CC_progressBarToughness: GProgressBar,
  CC_ctrlBloodColor: pages(COLORS),
  CC_ctrlBloodColor2: pages(COLORS),
  CC_bloodNum: GTextField,
}) {
  readonly bloodColorNum = COLORS;
  protected rage!: Skeleton;

  /**
   * The bar behind takes the colour before the top one, and adding the count keeps that page from
   * going negative: top 0 gives pages 0 and 8, top 10 gives 1 and 0.
   */
  protected showColors(top: number): void {
    const count = this.bloodColorNum;
    this.ctrlBloodColor.selectedPage = String(top % count);
    this.ctrlBloodColor2.selectedPage = String((top - 1 + count) % count);
  }

  protected showToughness({ toughness, TOUGHNESS }: MonsterBase): void {
    glide(this.progressBarToughness, percent(toughness, TOUGHNESS), QUICK);
  }
}
