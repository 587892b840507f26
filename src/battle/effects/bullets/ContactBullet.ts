import type { FightActor } from '../../actors/fight/FightActor';
import { LogicSparkPolygonCollider2DVariantForBullet } from '../../collision/LogicSparkPolygonCollider2DVariantForBullet';
import { BulletBase } from './BulletBase';

/** Strikes what it touches: one target an update, in the order in which the detection finds them. */
export abstract class ContactBullet extends BulletBase {
  willAtkTarget: FightActor | undefined;
  /** Seconds of contact so far: the first strike waits until the bullet is half way into its target. */
  willAtkTime = 0;
  /** Whether the bullet is destroyed once it is out of the hero's sight. */
  protected readonly bBounded: boolean = false;

  override createAITree(): void {
    this.flyStraight();
  }

  override update(dt: number): void {
    if (this.isClosing() || !this.collider) return;
    super.update(dt);
    this.willAtkTarget = undefined;
    this.detect(this.chooseTarget);
    this.onFly(dt);
    if (this.willAtkTarget && !this.tryStrike(this.willAtkTarget, dt)) return;
    if (this.bBounded) this.tryCheckBoundaryAndDestroy(720, 20);
  }

  protected override onLaunch(): void {
    const collider = this.logicNode?.getComponentInChildren(LogicSparkPolygonCollider2DVariantForBullet);
    if (this.dir) collider?.setBulletParam({ x: this.dir.x, y: this.dir.y }, this.SPEED);
  }

  /** Runs between the search for targets and the strike. */
  protected onFly(_dt: number): void {}

  /** Answers whether the target sends the bullet back. */
  protected tryRebound(_target: FightActor): boolean {
    return false;
  }

  private tryStrike(target: FightActor, dt: number): boolean {
    this.willAtkTime += dt;
    if (this.willAtkTime <= this.width / 2 / this.SPEED || this.tryRebound(target)) return false;
    this.doOnceAtk(target);
    this.willAtkTarget = undefined;
    if (this.atkedTargetUuids.length - 1 >= this.penetrationNum) this.bWaitDestroy = true;
    return true;
  }

  private readonly chooseTarget = (found: readonly FightActor[]): void => {
    for (const fighter of found) {
      if (this.atkedTargetUuids.includes(fighter.uuid)) continue;
      this.willAtkTarget = fighter;
      return;
    }
  };
}
