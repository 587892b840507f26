/*
 * Keeps a mist at the place where its owner stood and strikes the heroes inside it at intervals
 * until its time is up. Nothing burns before `start` sets the duration and enters the only state.
 */
import type { FightActor } from '../../actors/fight/FightActor';
import { drawnPartsOf } from '../drawnParts';
import { LinkActor } from './LinkActor';

/** A poison mist that a monster leaves behind; it goes on striking for the dead monster. */
export class DuWu extends LinkActor {
  readonly state_burn = 2;
  /** How far from the mist's middle the edge of a target may be to each side. */
  rangeX = 175;
  rangeY = 100;
  restTime = 0;
  passedBurnTime = 0;
  burnInterval = 1;

  override init(): void {
    super.init();
    this.setPosition(this.actor.x, this.actor.y);
  }

  override loadBaseData(): void {
    super.loadBaseData();
    this.category = 'EFFECT_BACK';
  }

  override createFSM(): void {
    this.addState(this.state_burn, undefined, this.exeBurn);
  }

  override loadRes(): void {
    this.loadPrefab('game/effMonsterAtk/DuWu');
    this.resNode?.registerInstallEndCallback(() => {
      const parts = drawnPartsOf(this.resNode);
      parts?.stopParticles();
      parts?.playParticles();
    });
  }

  start(duration: number): void {
    this.restTime = duration;
    this.setFSMState(this.state_burn);
  }

  isActorInRange({ x, y, width, height }: FightActor): boolean {
    // Half the target's size widens the reach: a hero 50 wide and 80 high is hit up to 200 across
    // and 140 up or down, limits included.
    return (
      Math.abs(this.x - x) - width / 2 <= this.rangeX && Math.abs(this.y - y) - height / 2 <= this.rangeY
    );
  }

  private exeBurn(dt: number): void {
    this.restTime -= dt;
    // Checked before the strike, so the step in which the time runs out deals no damage.
    if (this.restTime <= 0) {
      this.destroy();
      return;
    }
    this.passedBurnTime += dt;
    if (this.passedBurnTime <= this.burnInterval) return;
    // Time beyond the interval is dropped, so strikes come slightly more than `burnInterval`
    // apart.
    this.passedBurnTime = 0;
    const { role, roleFriend } = this.controller;
    for (const hero of [role, roleFriend]) {
      if (hero && this.isActorInRange(hero)) this.strike(hero, { element: 'POISON' });
    }
  }
}
