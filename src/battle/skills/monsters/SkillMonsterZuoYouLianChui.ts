/*
 * Supplies the clip, the detection id and the effect; the cast itself is run by FlurryCast.
 */
import { type Flurry, FlurryCast } from './FlurryCast';

export class SkillMonsterZuoYouLianChui extends FlurryCast {
  protected readonly row: Flurry = { clip: 'skill1', detectionId: 'zuo_you_lian_chui' };
  protected override readonly effect = { prefab: 'game/effMonsterAtk/s_mon_03_skill1_d', anim: 'skill' };
}
