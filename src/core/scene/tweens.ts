import type { SceneNode } from '../../platform/engine/SceneNode';
import { Tween, tween } from '../../platform/engine/Tween';
import { Color } from '../../platform/math/Color';
import type { Easing, EasingName } from '../../platform/math/easing';
import type { Point } from '../../platform/math/points';
import { scaleInRange } from '../helpers/values';

type Ease = EasingName | Easing;
type Angles = Readonly<{ x: number; y: number; z: number }>;

/** The tweens that this file makes are not started yet. */
export function tweenColor<T extends { color: any }>(
  target: T,
  durationS: number,
  color: Readonly<Color>,
  easing?: Ease,
): Tween<T> {
  const built = tween(target);
  if (target.color instanceof Color) return built.to(durationS, { color } as never, { easing });
  console.warn('Tools.tweenColor: the target has no colour', target);
  return built;
}

/**
 * Follows the plain progress: an easing makes no difference here, nor in `jumpTo`.
 * @param start degrees, as `end`
 */
export function tweenEulerRotation(
  node: SceneNode,
  durationS: number,
  start: Angles,
  end: Angles,
  easing?: Ease,
): Tween<SceneNode> {
  return tween(node).to(
    durationS,
    {},
    {
      easing,
      onUpdate(_, ratio) {
        const at = (axis: 'x' | 'y' | 'z') => scaleInRange(ratio, 0, 1, start[axis], end[axis]);
        node.setRotationFromEuler(at('x'), at('y'), at('z'));
      },
    },
  );
}

/** In so many hops of the same height from where the node is now. */
export function jumpTo(
  node: SceneNode,
  durationS: number,
  x: number,
  y: number,
  height: number,
  hops: number,
  easing?: Ease,
): Tween<SceneNode> {
  const { x: x0, y: y0 } = node;
  return tween(node).to(
    durationS,
    {},
    {
      easing,
      onUpdate(_, ratio) {
        const phase = (ratio * hops) % 1;
        const lift = 4 * height * phase * (1 - phase);
        node.setPosition(x0 + (x - x0) * ratio, y0 + lift + (y - y0) * ratio, 0);
      },
    },
  );
}

export interface BezierWay {
  readonly startPos: Point;
  readonly midPos: Point;
  readonly endPos: Point;
  /** Each of the three is 0 when it is absent. */
  readonly startAlpha?: number;
  readonly midAlpha?: number;
  readonly endAlpha?: number;
}

declare module '../../platform/engine/Tween' {
  interface Tween<T extends object = any> {
    /** Along a curve that is drawn towards its middle point. */
    bezierTo(durationS: number, way: BezierWay, options?: TweenOptions<T>): this;
  }
}

function onCurve(start: number, middle: number, end: number, ratio: number): number {
  const a = start + (middle - start) * ratio;
  const b = middle + (end - middle) * ratio;
  return a + (b - a) * ratio;
}

Tween.prototype.bezierTo = function (durationS, way, options) {
  const { startPos, midPos, endPos, startAlpha = 0, midAlpha = 0, endAlpha = 0 } = way;
  const begin = (target: any) => (ratio: number) => {
    target.x = onCurve(startPos.x, midPos.x, endPos.x, ratio);
    target.y = onCurve(startPos.y, midPos.y, endPos.y, ratio);
    const alpha = onCurve(startAlpha, midAlpha, endAlpha, ratio);
    if (!Number.isNaN(alpha)) target.alpha = alpha;
  };
  return this.step(durationS, begin, options);
};
