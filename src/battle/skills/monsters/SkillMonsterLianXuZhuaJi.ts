/*
 * Supplies `FlurryCast` with the clip, detection id and effect of this flurry; the base class runs
 * it.
 */
import { type Flurry, FlurryCast } from './FlurryCast';

export class SkillMonsterLianXuZhuaJi extends FlurryCast {
  protected readonly row: Flurry = { clip: 'skill1', detectionId: 'lian_xu_zhua_ji' };
  protected override readonly effect = { prefab: 'game/effMonsterAtk/s_mon_04_skill1_d', anim: 'skill1' };
}
