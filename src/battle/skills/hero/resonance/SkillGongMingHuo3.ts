import { DETECTION_GROUP, LIFE_EFFECT_MODE, MAX_SEARCH_RANGE, VEC2_BOTTOM } from '../../../../config/Const';
import type { XY } from '../../../../platform/math/points';
import type { FightActor } from '../../../actors/fight/FightActor';
import { fillBlow } from '../../../effects/blow';
import type { BulletHouTiaoFire } from '../../../effects/bullets/BulletHouTiaoFire';
import { CTools_server } from '../../../runtime/CTools_server';
import { QVMath } from '../../../runtime/QVMath';
import { param } from '../../param';
import { LayerResonance } from './LayerResonance';

/** Where the meteor starts, seen from its target: on the hero's side of it, and above. */
const METEOR_START = { x: 300, y: 500 };

/** Turns a deep burn into damage. A weapon skill calls a meteor down on the weakest enemy in sight. */
export class SkillGongMingHuo3 extends LayerResonance {
  @param(1) consumeLayerPerSecond = 0;
  @param(2) damageProb = 0;
  @param(3) atkDamageProb = 0;

  getConsumeLayerPerSecond(): number {
    return this.consumeLayerPerSecond;
  }

  triggerHurt(enemy: FightActor): void {
    const { actor, entryId: key, damageProb: factor } = this;
    actor.attackProcess(enemy, fillBlow(actor, { key, factor, origin: 'GONG_MING_HUO', element: 'FIRE' }));
  }

  tryTriggerAtk(): void {
    if (!this.atkDamageProb) return;
    const target = this.controller.findAttackEnemy(this.actor, MAX_SEARCH_RANGE, 0, true);
    if (target) this.throwMeteor(target);
  }

  private throwMeteor(target: FightActor): void {
    const { actor } = this;
    const side = actor.x > target.x ? 1 : -1;
    const from = { x: target.x + side * METEOR_START.x, y: target.y + METEOR_START.y };
    const meteor = this.controller.createBullet<BulletHouTiaoFire>(
      from,
      // The target itself is the point, so that the meteor follows its moves up and down.
      { name: 'BulletHouTiaoFire', category: 'EFFECT', targetPos: target },
      {
        ...CTools_server.deepClone(actor.getBaseAttribute()),
        DETECTION_GROUP: DETECTION_GROUP.ENEMY_FLYER,
        SPEED: 1000,
        PREFAB_URL: 'game/effRoleAtk/skillGongMingHuo3',
      },
      [],
      target,
    );
    if (!meteor) return;
    // Over a target in the upper half of the screen it starts out of sight.
    meteor.marginY += METEOR_START.y;
    const distance = QVMath.distance(from.x, from.y, target.x, target.y);
    meteor.angle = CTools_server.getAngleBetweenDirectionAndCompareDir(from, target, VEC2_BOTTOM);
    meteor.dir = { x: (target.x - from.x) / distance, y: (target.y - from.y) / distance };
    meteor.hitFunc = () => this.landMeteor(meteor, target);
  }

  private landMeteor(at: Readonly<XY>, target: FightActor): void {
    this.actor.effect({
      prefab: '2d/animNode/prefab/517_yunshi_hit',
      category: 'EFFECT_BACK',
      life: 3,
      mode: LIFE_EFFECT_MODE.NONE,
      pos: at,
    });
    if (!target.bCallerValid) return;
    const blow = this.blow({
      factor: this.atkDamageProb,
      origin: 'GONG_MING_HUO',
      at,
      hurtTypes: ['SKILL'],
      element: 'FIRE',
      attackType: 'GROUP',
      skillType: 'MAIN_WEAPON',
    });
    this.actor.attackProcess(target, blow);
  }
}
