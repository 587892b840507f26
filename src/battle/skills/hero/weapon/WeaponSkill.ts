import { ROLE_STATE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import { HeroCast } from '../HeroCast';

const LEVEL_ANGLE = 30;

/**
 * The big move of a weapon, for full anger and some blade energy. The first step of a cast calls `startCast`,
 * the last one `endCast`. Its element variants are skills of their own, asked for at each use.
 */
export abstract class WeaponSkill extends HeroCast {
  protected readonly castName = 'weapon_skill';

  /** The enemy that the skill would be used on. */
  abstract getCanAtkEnemy(): FightActor | undefined;

  /** The enemy without whom the skill does not start. */
  protected findTriggerEnemy(): FightActor | undefined {
    return this.getCanAtkEnemy();
  }

  /** The search of the moves that rush at an enemy: all round, but not at one far above or below. */
  protected findLevelEnemy(range: number): FightActor | undefined {
    const { controller, role } = this;
    const enemy = controller.findAttackEnemy(role, range);
    return enemy && controller.isInSearchAngle(role, enemy, LEVEL_ANGLE) ? enemy : undefined;
  }

  override isCanTrigger(): boolean {
    const { role } = this;
    if (!role.isAngerFull || !this.findTriggerEnemy()) return false;
    const energy = this.skillOf('SKILL_QI_REN');
    return !!energy && energy.getQiRenLayer() >= role.getWeaponSkillNeedQiRenLayerNum();
  }
  override triggerSkill(): boolean {
    this.enterState();
    return super.triggerSkill();
  }

  protected startCast(): void {
    this.skillOf('SKILL_GONG_MING_HUO3')?.tryTriggerAtk();
    this.skillOf('SKILL_GONG_MING_HUO_WU')?.setCanTriggerLieDiZhan(true);
    this.skillOf('SKILL_GONG_MING_LEI3')?.tryTriggerAtk();
    this.skillOf('SKILL_GONG_MING_DU3')?.tryTriggerAtk();
    this.role.pet?.playSkillEff();
    this.skillOf('SKILL_GONG_MING_DU_LEI')?.setCanTriggerSpark(true);
    this.bSkilling = true;
    this.role.bKnifeOut = true;
  }

  protected endCast(): void {
    const { role } = this;
    role.attackGap = role.animCfg.atkCd;
    role.useQiRenLayerByWeaponSkill();
    role.tryAddMoHuaByWeaponSkill();
    role.setFSMState(ROLE_STATE.retract_knife_front);
    this.bSkilling = false;
  }
}
