import { LIFE_EFFECT_MODE } from '../../../config/Const';
import type { XY } from '../../../platform/math/points';
import type { Actor } from '../../actors/Actor';
import { param } from '../param';
import { StrikeCast } from './StrikeCast';

const ORB_DISTANCE = 300;
/** In a step of `dt` seconds the orb flies `ORB_PULL * dt` of its remaining way. */
const ORB_PULL = 5;
const ORB_ARRIVES_WITHIN = 10;

/** A blow that knocks an orb of blood loose, which flies back and heals the monster, also after the cast. */
export class SkillMonsterFenSuiDaJi extends StrikeCast {
  /** The share of the missing hp that the orb heals. */
  @param(1) recoverFactor = 0;
  @param(2) override stanceValue = 0;
  protected readonly row = { clip: 'skill1', hitAt: 0.5, shape: 'BOSS_2', bStance: true };
  protected override readonly effect = { prefab: 'game/effMonsterAtk/boss_02_skill1_d', anim: 'skill1' };
  private effXueQiuPos: XY | undefined;
  private effXueQiu: Actor | undefined;

  override doAtk(): void {
    super.doAtk();
    const { monster } = this;
    this.clearSkillEff();
    this.effXueQiuPos = { x: monster.x + monster.forward * ORB_DISTANCE, y: monster.y };
    this.effXueQiu = monster.effect({
      prefab: '2d/animNode/prefab/517_boss02_skill1_xueqiu',
      mode: LIFE_EFFECT_MODE.NONE,
      pos: this.effXueQiuPos,
    });
  }

  override onUpdate(dt: number): void {
    const { monster, effXueQiuPos: orb } = this;
    if (!orb) return;
    const goalY = monster.y + monster.height / 2;
    orb.x += (monster.x - orb.x) * (ORB_PULL * dt);
    orb.y += (goalY - orb.y) * (ORB_PULL * dt);
    this.effXueQiu?.setPosition(orb.x, orb.y);
    if (Math.abs(monster.x - orb.x) > ORB_ARRIVES_WITHIN || Math.abs(goalY - orb.y) > ORB_ARRIVES_WITHIN)
      return;
    this.clearSkillEff();
    this.effXueQiuPos = undefined;
    monster.recoverHp((monster.HP - monster.hp) * this.recoverFactor);
  }

  override clearSkillEff(): void {
    this.effXueQiu?.destroy();
    this.effXueQiu = undefined;
  }
}
