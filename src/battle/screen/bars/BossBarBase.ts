import type { Skeleton } from '../../../platform/engine/Skeleton';
import { GController } from '../../../platform/toolkit/GController';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { GProgressBar } from '../../../ui/controls/GProgressBar';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import type { MonsterBase } from '../../actors/monsters/MonsterBase';
import { glide, percent, QUICK } from '../trailing';

export const BOSS_BAR_BINDINGS = {
  CC_progressBarHp: GProgressBar,
  CC_progressBarHpBottom: GProgressBar,
  CC_progressBarToughness: GProgressBar,
  CC_ctrlBloodColor: GController,
  CC_ctrlBloodColor2: GController,
  CC_bloodNum: GTextField,
} as const;

/** A stack of coloured bars: the one that is being emptied, and the next one showing behind it. */
export abstract class BossBarBase extends CustomComponentBase {
  declare progressBarHp: GProgressBar;
  declare progressBarHpBottom: GProgressBar;
  declare progressBarToughness: GProgressBar;
  declare ctrlBloodColor: GController;
  declare ctrlBloodColor2: GController;
  declare bloodNum: GTextField;
  readonly bloodColorNum = 9;
  protected rage!: Skeleton;

  protected showColors(top: number): void {
    const count = this.bloodColorNum;
    this.ctrlBloodColor.selectedPage = String(top % count);
    this.ctrlBloodColor2.selectedPage = String((top - 1 + count) % count);
  }

  protected showToughness({ toughness, TOUGHNESS }: MonsterBase): void {
    glide(this.progressBarToughness, percent(toughness, TOUGHNESS), QUICK);
  }
}
