/*
 * Carries out a cut on the spot: the start spends the anger and turns the hero, the strike lands
 * partway through the clip, and the end hands out the second blade and a speed layer. Since the
 * gains wait for the end, a cast that is broken off has paid without getting them. `curLayer`
 * carries the growth from cast to cast and feeds both the attack speed and the icon.
 */
import { DEFAULT_SEARCH_ANGLE, ROLE_STATE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { BTNode } from '../../../actors/tree/BTNode';
import type { AttributeAdds } from '../../../effects/BuffBase';
import { param } from '../../param';
import { BaseSlash } from './BaseSlash';

/** The share of the clip that is left when the cut lands. */
const CUT_AT = 0.55;

/** Dual-blade slash: a wide cut. The first leaves the hero with two blades, and each makes him faster for good. */
export class SkillTalentShuangDaoLiu extends BaseSlash {
  protected readonly castName = 'shuang_dao_liu';
  @param(4, Number.parseFloat) rapidFactor = 0;
  @param(5) maxLayer = 0;
  @param(6) moHuaValue = 0;
  curLayer = 0;

  /**
   * With 0.1 a layer and a cap of 3, the addition stops growing at 0.3.
   */
  protected override adds: AttributeAdds = { RAPID: () => this.rapidFactor * this.curLayer };

  getCanAtkEnemy(angle = DEFAULT_SEARCH_ANGLE): FightActor | undefined {
    return this.controller.findAttackEnemy(this.role, this.role.getTriggerAtkRange(), angle);
  }
  triggerShuangDaoLiu(): void {
    this.enterState();
  }

  override updateShowBuffParams(): void {
    const { role, curLayer } = this;
    const rest = curLayer < this.maxLayer ? role.anger / role.ANGER_LIMIT : 0;
    this.showIcon('shuang_dao_liu', { value: curLayer, bActive: curLayer > 0, rest });
  }

  protected steps(): BTNode[] {
    return [
      this.once(() => this.start()),
      this.until(CUT_AT),
      this.once(() => this.strike()),
      this.until(0),
      this.once(() => this.end()),
    ];
  }

  private start(): void {
    this.spendAnger();
    this.play('skill_shuangdaozhan', { rate: this.role.RAPID });
    const enemy = this.getCanAtkEnemy(0);
    // Without a target the cast goes on in the present direction, as the anger is already spent.
    if (enemy) this.face(enemy);
    this.playEffect({ prefab: 'game/effRoleAtk/shuangDao', anim: 'shuangdaozhan' });
  }

  private strike(): void {
    this.playSound('dualWielding');
    this.role.attackDetectionGroup('ROLE_NORAML_1', () => this.slash());
  }

  private end(): void {
    const { role } = this;
    role.bDoubleKnife = true;
    role.attackGap = role.animCfg.atkCd;
    // At the cap the attributes stay as they are, so they need no new count.
    if (this.curLayer < this.maxLayer) {
      this.curLayer++;
      this.markAttributes();
    }
    role.setFSMState(ROLE_STATE.retract_knife_back);
  }
}
