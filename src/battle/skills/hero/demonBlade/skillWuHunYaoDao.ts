import type { AttributeAdds } from '../../../effects/BuffBase';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';
import type { YaoDao } from './YaoDao';

const SUMMON_GAP = 100;
/** Each may add a knife, in this order. */
const KNIFE_SKILLS = [
  'SKILL_WU_HUN_YAO_DAO_SUO3',
  'SKILL_WU_HUN_YAO_DAO_TALENT5',
  'SKILL_WU_HUN_YAO_DAO_TALENT11',
] as const;

/** The demon blade: once summoned it fights by itself to the battle's end. The skill brings it into every room. */
export class skillWuHunYaoDao extends SkillBase {
  // Nothing depends on the first parameter.
  @param(1) phase1DamageRatio = 0;
  @param(2) phase2NeedCount = 0;
  @param(3) phase2BaseDamageRatio = 0;

  yaoDao: YaoDao | undefined;
  /** Slashes since the battle began. */
  totalAtkCount = 0;
  /** The factors of the knives of one phase 2, as they were when the blade was last summoned. */
  phase2KnifeInfo: readonly number[] = [];

  protected override adds: AttributeAdds = {
    ELECTRIC_DAMAGE_INCREASE: () => this.bonusOf('SKILL_WU_HUN_YAO_DAO_TALENT3'),
    ANGER_GET_RATIO: () => this.bonusOf('SKILL_WU_HUN_YAO_DAO_TALENT4'),
  };

  isCreateYaoDao(): boolean {
    return !!this.yaoDao;
  }
  getTotalAtkCount(): number {
    return this.totalAtkCount;
  }
  getPhase2NeedCount(): number {
    return this.phase2NeedCount;
  }
  /** Slashes since the last phase 2. */
  getCycleAtkCount(): number {
    return this.totalAtkCount % this.phase2NeedCount || 0;
  }
  addYaoDaoAtkCount(): void {
    this.totalAtkCount++;
  }

  tryBeginSkill(): void {
    if (!this.yaoDao) this.addYaoDao();
  }

  override onUpdate(): void {
    const { yaoDao, actor } = this;
    if (!yaoDao) return;
    if (!yaoDao.active) {
      yaoDao.setPosition(actor.x, actor.y);
      yaoDao.active = true;
      console.log('妖刀重新激活');
    }
    if (!this.controller.actorsMap[yaoDao.uuid]) this.addYaoDao();
  }

  private addYaoDao(): void {
    const { actor } = this;
    this.playSound('yaodao_chuqiao');
    this.phase2KnifeInfo = this.listKnives();
    this.yaoDao = this.controller.addLinkActor<YaoDao>(actor, 'YaoDao');
    this.yaoDao?.setPosition(actor.x - SUMMON_GAP * actor.forward, actor.y);
    this.yaoDao?.setParam(this);
  }

  private listKnives(): number[] {
    const knives = [this.phase2BaseDamageRatio];
    for (const logicId of KNIFE_SKILLS) {
      const skill = this.skillOf(logicId);
      if (skill?.isSkillActive()) knives.push(skill.damageRatio * this.phase2BaseDamageRatio);
    }
    return knives;
  }

  private bonusOf(logicId: 'SKILL_WU_HUN_YAO_DAO_TALENT3' | 'SKILL_WU_HUN_YAO_DAO_TALENT4'): number {
    const talent = this.skillOf(logicId);
    return talent?.isInSkillActive() ? talent.getDamageRatio() : 0;
  }
}
