import { rad2deg } from '../../core/helpers/geometry';
import { clamp } from '../../core/helpers/values';
import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';
import type { SceneNode } from '../../platform/engine/SceneNode';
import type { Skeleton } from '../../platform/engine/Skeleton';
import { stored } from '../../platform/engine/stored';
import { Vec2 } from '../../platform/math/Vec2';

const BONE = 'xuanzhuan';
/** The sine of the angle that counts as aimed. */
const AIMED = 0.01;

/** Turns a bone toward a target. */
export class ComponentCalcGunAngle extends Component {
  @stored targetNode: SceneNode | null = null;
  @stored skeleton: Skeleton | null = null;
  /** The pivot. */
  @stored pointB: SceneNode | null = null;
  /** A point along the aimed direction, such as a muzzle. */
  @stored pointC: SceneNode | null = null;

  /** Turns by half of what is left, so that repeated steps close in on the target. */
  updateRotate(): void {
    const { pointB, pointC, targetNode } = this;
    if (!pointB || !pointC || !targetNode) return;
    const pivot = pointB.worldPosition;
    const wayTo = (node: SceneNode) => new Vec2().copy(node.worldPosition.subtract(pivot)).normalize();
    const aim = wayTo(pointC);
    const wanted = wayTo(targetNode);
    if (wanted.x < 0) aim.negate();
    // Rounding can carry the sine of a right angle past 1.
    const sine = clamp(aim.cross(wanted), -1, 1);
    if (Math.abs(sine) > AIMED) this.addBoneRotate(rad2deg(Math.asin(sine)) / 2);
  }

  addBoneRotate(angleDeg: number): void {
    const bone = this.skeleton?.findBone(BONE);
    if (bone) bone.rotation += angleDeg;
  }
}

registerComponent('ComponentCalcGunAngle', ComponentCalcGunAngle);
