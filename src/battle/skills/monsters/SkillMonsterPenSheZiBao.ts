/*
 * Turns the monster's hp into a count of attacks and ends with a blast. `onAttackAnimAfterEffect`
 * pays for each attack and, at the last point, sets the flag that lets `isCanTrigger` allow the
 * cast. Its steps walk up to the enemy, swell, flash, strike and destroy the monster.
 */
import type { BTNode } from '../../actors/tree/BTNode';
import { PathFindingAction } from '../../collision/navmesh/PathFindingAction';
import { param } from '../param';
import { MonsterCast } from './MonsterCast';

const BLAST_FROM = 50;
/** Keeps the monster alive, while any hit kills it. */
const LAST_HP = 0.1;

/** Each basic attack costs the monster one hp. In place of spending the last, it walks up to the enemy and bursts. */
export class SkillMonsterPenSheZiBao extends MonsterCast {
  @param(0) boomDamageFactor = 0;
  /** The name of the blast's effect. */
  @param(1) boomEff = '';
  private bLastBloodCostSelf = false;

  override isCanTrigger(): boolean {
    return this.bLastBloodCostSelf;
  }

  override onAttackAnimAfterEffect(): void {
    const { monster } = this;
    // From 3 hp the attacks leave 2, then 1; the third sets 0.1 and makes the blast due.
    if (monster.hp === 1) {
      this.bLastBloodCostSelf = true;
      monster.hp = LAST_HP;
    } else {
      monster.hp -= 1;
    }
  }

  /**
   * `bInBoom` is set when the swelling starts, so the monster can still be killed on the walk but
   * not between swelling and blast.
   */
  override isInvincible(): boolean {
    return this.monster.bInBoom;
  }

  protected override firstBlowS(): number {
    return this.secondsOf('specialDead');
  }

  protected steps(): BTNode[] {
    const { monster } = this;
    const swell = () => {
      this.play('specialDead', { force: true });
      this.threaten();
      monster.bInBoom = true;
    };
    const flash = () => {
      if (this.boomEff)
        monster.effect({ prefab: `2d/animNode/prefab/${this.boomEff}`, life: 3, pos: monster });
    };
    const blast = () => {
      // The blow has to come before `destroy`, because it is struck from the monster.
      this.strike('MON_1_BOOM', { factor: this.boomDamageFactor });
      monster.destroy();
    };
    // A monster that cannot move skips the walk and bursts where it stands.
    return [
      ...(monster.bCanMove ? [this.once(() => this.aimWalk()), new PathFindingAction(monster)] : []),
      this.once(swell),
      this.until(0.3),
      this.once(flash),
      this.until(0),
      this.once(blast),
    ];
  }

  private aimWalk(): void {
    const { monster } = this;
    const target = monster.findEnemy() ?? monster;
    monster.forward = target.x - monster.x;
    monster.walkTo(this.controller.findEnemyInFrontPos(monster, target, BLAST_FROM));
  }
}
