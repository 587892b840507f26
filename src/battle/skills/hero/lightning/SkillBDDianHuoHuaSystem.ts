import { GAME_STATE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import { QuadTreeUniformSampler } from '../../../collision/QuadTreeUniformSampler';
import type { DianHuoHua } from '../../../effects/fieldobjects/DianHuoHua';
import type { GameController } from '../../../runtime/GameController';

export interface ElectricSparkRequest {
  /** Whose attack the spark will be. */
  generateActor: FightActor;
  /** Around whom it lands. */
  centerActor: FightActor;
  factor: number;
}

/** Makes the sparks of a battle, one at a time and spread over the ground. */
export class SkillBDDianHuoHuaSystem {
  controller!: GameController;
  /** Oldest first. */
  readonly electricSparkQueue: ElectricSparkRequest[] = [];
  /** The most sparks that may be on the field or waiting, taken together. */
  readonly maxCount = 30;
  readonly generateInterval = 1 / 33;
  passedTime = 0;
  readonly quadTreeUniformSampler = new QuadTreeUniformSampler(200);

  init(controller: GameController): void {
    this.controller = controller;
  }

  generateElectricSpark(generateActor: FightActor, centerActor: FightActor, factor: number): void {
    const queue = this.electricSparkQueue;
    if (this.controller.getHuoHuaNum() + queue.length >= this.maxCount) return;
    queue.push({ generateActor, centerActor, factor });
  }

  update(dt: number): void {
    if (!this.electricSparkQueue.length) return;
    if (this.controller.getFSMState() === GAME_STATE.try_enter_next_room) {
      this.release();
      return;
    }
    this.passedTime += dt;
    if (this.passedTime < this.generateInterval) return;
    this.passedTime = 0;
    this.spawn(this.electricSparkQueue.shift()!);
  }

  release(): void {
    this.electricSparkQueue.length = 0;
  }

  /** A request that finds no spot is dropped, and is counted all the same. */
  private spawn({ generateActor, centerActor, factor }: ElectricSparkRequest): void {
    const { controller } = this;
    generateActor.skillSystem
      .getSkillByEntryLogicId('SKILL_BD_XING_XING_ZHI_HUO')
      ?.accumulateElectricSparkCount();
    const spot = this.quadTreeUniformSampler.takeSafePoint(centerActor, controller);
    if (!spot) return;
    const spark = controller.addLinkActor<DianHuoHua>(generateActor, 'DianHuoHua');
    spark?.setPosition(centerActor.x, centerActor.y + centerActor.height / 2);
    spark?.setParams(factor, spot);
  }
}
