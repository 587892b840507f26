/*
 * Replaces the boss's basic attack while he rages: his range grows, and the attack state runs
 * steps that throw a fireball, which strikes as a group attack where it lands. Outside rage it
 * adds no range and reports no skill in progress.
 */
import { ATTACK_TYPE, LIFE_EFFECT_MODE, MONSTER_STATE } from '../../../config/Const';
import type { XY } from '../../../platform/math/points';
import type { BTNode } from '../../actors/tree/BTNode';
import { type Fireball, launchFireball } from '../monsters/launchFireball';
import { MonsterCast } from '../monsters/MonsterCast';

const RAGE_RANGE = 500;
const FIREBALL: Fireball = {
  prefab: 'game/effMonsterAtk/517_w_boss01_atk2_zidan',
  speed: 3000,
  from: { x: 190, y: 350 },
};

/** In rage the boss hurls a fireball from afar in place of his basic attack. It is never chosen as a cast. */
export class SkillWBossAtk2 extends MonsterCast {
  protected override readonly castName = 'SkillWBossAtk2';
  protected override readonly castPriority = 1;
  protected override adds = { RANGE: () => (this.bRaging ? RAGE_RANGE : 0) };

  /**
   * A boss without the rage skill counts as not raging.
   */
  private get bRaging(): boolean {
    return !!this.skillOf('SKILL_WBOSS_KUANG_BAO')?.isInKuangBao();
  }

  override init(): void {
    // The bonus in adds depends on the rage, so RANGE has to be worked out again when bInKuangBao
    // changes.
    this.monster.registerDependency(this.entryId, 'bInKuangBao', 'RANGE');
  }
  override isCanTrigger(): boolean {
    return false;
  }
  override isInSkill(): boolean {
    return this.monster.isInAtk() && this.bRaging;
  }

  protected steps(): BTNode[] {
    const { monster } = this;
    const raise = () => {
      monster.shootCategory = 'RANGE';
      this.play('atk2');
      this.faceEnemy();
    };
    const end = () => {
      monster.onAttackAnimAfterEffect();
      this.finish();
    };
    // The throw comes with half of the clip left, the ending when none is.
    return [this.once(raise), this.until(0.5), this.once(() => this.hurl()), this.until(0), this.once(end)];
  }

  private hurl(): void {
    const { monster } = this;
    const target = monster.findEnemy();
    // With no enemy left at that moment, the boss drops into waiting.
    if (target) launchFireball(monster, target, FIREBALL, (at) => this.burst(at));
    else monster.setFSMState(MONSTER_STATE.wait);
  }

  private burst(at: Readonly<XY>): void {
    this.monster.effect({
      prefab: '2d/animNode/prefab/517_w_boss01_atk2_hit',
      life: 2,
      mode: LIFE_EFFECT_MODE.NONE,
      pos: at,
    });
    this.strikeAll('W_BOSS_1_ATK2', { factor: undefined, at, attackType: ATTACK_TYPE.GROUP });
  }
}
