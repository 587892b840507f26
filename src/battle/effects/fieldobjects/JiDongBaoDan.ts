import { Const } from '../../../config/Const';
import type { FightActor } from '../../actors/fight/FightActor';
import { ensureBuff } from '../ensureBuff';
import { BlastObject, type BlastRow } from './BlastObject';
import type { PropSkill } from './PropObject';

/** The freeze bomb: enemies that it freezes take more damage when the ice breaks. */
export class JiDongBaoDan extends BlastObject {
  freezeLayer = 0;
  endFreezeHurtIncrease = 0;
  protected readonly blast: BlastRow = {
    origin: 'FREEZE_BALL',
    element: 'ICE',
    effect: '2d/animNode/prefab/517_daoju_bing',
    size: [0, 6],
    ratio: [1, 5],
  };

  override setParams(propSkill: PropSkill): void {
    super.setParams(propSkill);
    this.freezeLayer = this.param(3);
    this.endFreezeHurtIncrease = this.param(4);
  }

  protected override get factorKey(): string {
    return 'JiDongBaoDan';
  }

  override tryUpdateZIndex(): void {
    this.zIndex = Const.MAX_ZINDEX;
  }

  protected override afterHit(enemy: FightActor): void {
    if (this.freezeLayer <= 0) return;
    // `isFrozen` changes only in the enemy's next step, so the control is asked.
    const bWasFrozen = enemy.isInControl('FREEZE');
    this.actor.addAbnormalDebuffToEnemy('FROSTBITE', enemy, this.freezeLayer);
    if (bWasFrozen || !enemy.isInControl('FREEZE') || this.endFreezeHurtIncrease <= 0) return;
    ensureBuff(enemy, 'DebuffEndFreezeHurtIncrease', {
      source: this.actor,
      params: [this.endFreezeHurtIncrease],
    });
  }
}
