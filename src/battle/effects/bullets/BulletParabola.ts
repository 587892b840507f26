/*
 * Hands its flight to the parabola system and reacts through two callbacks. One turns the picture
 * along the path, the other strikes at the end and marks the bullet for destruction.
 */
import { VEC2_RIGHT, VEC2_ZERO } from '../../../config/Const';
import type { RenderNode } from '../../actors/RenderNode';
import { CTools_server } from '../../runtime/CTools_server';
import { QVMath } from '../../runtime/QVMath';
import { BulletBase, type BulletStrike } from './BulletBase';

/** Flies over everything and strikes whoever stands where it lands. */
export class BulletParabola extends BulletBase {
  protected readonly strike: BulletStrike = {
    key: 'BulletParabola',
    origin: 'BACK',
    hurtType: 'BACK',
    bOwnAttack: true,
  };

  override update(dt: number): void {
    if (!this.isClosing() && this.collider) super.update(dt);
  }

  protected override onLaunch(): void {
    const { x, y } = this;
    const { targetPos = { x, y }, controller } = this;
    const flightTime = QVMath.distance(x, y, targetPos.x, targetPos.y) / this.SPEED;
    // The callbacks read `flight`, which has its value only after `createThrowItem` returns, so
    // they must not run inside that call. With a target 300 away and a speed of 600 the flight
    // takes 0.5 s.
    const flight: number = controller.simulateParabolaSystem.createThrowItem(
      this,
      () => this.turnAlong(flight),
      () => this.land(),
      x,
      y,
      targetPos,
      flightTime,
    );
  }

  protected override onInstall(node: RenderNode): void {
    super.onInstall(node);
    this.parts?.playParticles();
  }

  private turnAlong(flight: number): void {
    const ahead = this.controller.simulateParabolaSystem.getDirectionToNextFrame(flight);
    if (ahead) {
      this.angle = CTools_server.getAngleBetweenDirectionAndCompareDir(VEC2_ZERO, ahead, VEC2_RIGHT);
    }
  }

  private land(): void {
    if (this._bDestoryed) return;
    // Takes the first fighter found and leaves the others unharmed; with nobody there the bullet
    // just ends.
    this.detect(([target]) => target && this.doOnceAtk(target));
    this.bWaitDestroy = true;
  }
}
