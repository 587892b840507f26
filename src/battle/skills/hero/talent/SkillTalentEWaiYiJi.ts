import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Extra strike: every so many normal hits, one falls twice. */
export class SkillTalentEWaiYiJi extends SkillBase {
  @param(0) triggerNeedAtkCount = 0;
  curAtkCount = 0;

  /** Counts one hit, and answers whether it is the doubled one. */
  tryTriggerExtraAtk(): boolean {
    if (++this.curAtkCount < this.triggerNeedAtkCount) return false;
    this.curAtkCount = 0;
    return true;
  }

  override updateShowBuffParams(): void {
    const plainHits = this.triggerNeedAtkCount - 1;
    const bActive = this.curAtkCount >= plainHits;
    this.showIcon('shuang_chong_da_ji', { bActive, rest: bActive ? 0 : this.curAtkCount / plainHits });
  }
}
