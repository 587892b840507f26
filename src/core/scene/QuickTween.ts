/*
 * Adds short tween builders to the prototypes of SceneNode, Sprite and Camera, so importing this
 * module for its side effect is what makes them callable. The interfaces and module declarations
 * give the compiler the signatures, while tables and loops produce most of the node builders at
 * load time. Plain moves become a single tween step, punches and shakes first compute waypoints
 * and then chain one leg for each, and jumps and opacity changes run a function of the elapsed
 * ratio. A builder returns its tween unstarted, and many take their starting values at the call,
 * so a tween that is built early and started late still works from the old values.
 */
import { Camera } from '../../platform/engine/Camera';
import { SceneNode } from '../../platform/engine/SceneNode';
import { Sprite } from '../../platform/engine/Sprite';
import { type Tween, type TweenOptions, tween } from '../../platform/engine/Tween';
import { Color } from '../../platform/math/Color';
import { easing } from '../../platform/math/easing';
import type { XYZ } from '../../platform/math/points';
import type { Quat } from '../../platform/math/Quat';
import { Vec3 } from '../../platform/math/Vec3';
import { punchWaypoints, shakeWaypoints, type Waypoints } from './waypoints';

type Build<T extends object, V> = (value: V, durationS: number, options?: TweenOptions<T>) => Tween<T>;
/**
 * Members that hold x, y and z, so `pointOf` can copy them. The quaternion members are left out
 * because they can't be handled by axis or as waypoints.
 */
type PointName = 'position' | 'worldPosition' | 'eulerAngles' | 'scale';
type Ends = Pick<TweenOptions, 'onStart' | 'onComplete'>;

/**
 * When left out, vibrato is 3 and elasticity 0.5; the defaults are applied in the punch builders.
 */
export interface PunchOptions extends Ends {
  vibrato?: number;
  elasticity?: number;
}

/**
 * When left out, vibrato is 10, randomness 90 and fadeOut true; `shake` applies them for nodes and
 * cameras alike.
 */
export interface ShakeOptions extends Ends {
  vibrato?: number;
  randomness?: number;
  fadeOut?: boolean;
}

type Punch = (punch: XYZ, durationS: number, options?: PunchOptions) => Tween<SceneNode>;
/**
 * One number shakes with that strength on each axis; a point gives every axis its own.
 */
type Shake = (strength: number | XYZ, durationS: number, options?: ShakeOptions) => Tween<SceneNode>;

/** Short builders of tweens; none starts what it builds. */
interface NodeTweens {
  qtPosition: Build<SceneNode, XYZ>;
  qtPositionX: Build<SceneNode, number>;
  qtPositionY: Build<SceneNode, number>;
  qtPositionZ: Build<SceneNode, number>;
  qtWorldPosition: Build<SceneNode, XYZ>;
  qtWorldPositionX: Build<SceneNode, number>;
  qtWorldPositionY: Build<SceneNode, number>;
  qtWorldPositionZ: Build<SceneNode, number>;
  qtRotation: Build<SceneNode, XYZ>;
  qtRotationQuat: Build<SceneNode, Quat>;
  qtWorldRotationQuat: Build<SceneNode, Quat>;
  qtScale: Build<SceneNode, number | XYZ>;
  qtScaleX: Build<SceneNode, number>;
  qtScaleY: Build<SceneNode, number>;
  qtScaleZ: Build<SceneNode, number>;
  qtPunchPosition: Punch;
  qtPunchRotation: Punch;
  qtPunchScale: Punch;
  qtShakePosition: Shake;
  qtShakeRotation: Shake;
  qtShakeScale: Shake;
  /**
   * The height is counted from where the node stands, not from zero. Easing is excluded from the
   * options because the path has its own curves.
   */
  qtJumpPosition(
    target: XYZ,
    jumpHeight: number,
    jumps: number,
    durationS: number,
    options?: Omit<TweenOptions<SceneNode>, 'easing'>,
  ): Tween<SceneNode>;
}

interface SpriteTweens {
  qtColor: Build<Sprite, Readonly<Color>>;
  /** Changes only the alpha, 0 to 255, at an even pace. */
  qtOpacity(alpha: number, durationS: number, options?: Ends & { onUpdate?: () => void }): Tween<Sprite>;
}

interface CameraTweens {
  /** Moves the camera's node, never towards the scene or away from it. */
  qtShakePosition: Shake;
}

/**
 * Only types are merged here; the functions arrive through the `Object.assign` calls at the end. A
 * builder declared here but not installed there compiles and then fails when it is called.
 */
declare module '../../platform/engine/SceneNode' {
  interface SceneNode extends NodeTweens {}
}
declare module '../../platform/engine/Sprite' {
  interface Sprite extends SpriteTweens {}
}
declare module '../../platform/engine/Camera' {
  interface Camera extends CameraTweens {}
}

/** From a builder to the member that it moves as a whole. */
const WHOLE: Readonly<Record<string, string>> = {
  qtPosition: 'position',
  qtWorldPosition: 'worldPosition',
  qtRotation: 'eulerAngles',
  qtRotationQuat: 'rotation',
  qtWorldRotationQuat: 'worldRotation',
  qtScale: 'scale',
};
/** Builders of one axis have its letter at their end; the other two stay as they are at the call. */
const BY_AXIS: Readonly<Record<string, PointName>> = {
  qtPosition: 'position',
  qtWorldPosition: 'worldPosition',
  qtScale: 'scale',
};
/**
 * The keys are the endings of builder names: `Rotation` yields `qtPunchRotation` and
 * `qtShakeRotation`, both working on `eulerAngles`.
 */
const BY_WAYPOINTS: Readonly<Record<string, PointName>> = {
  Position: 'position',
  Rotation: 'eulerAngles',
  Scale: 'scale',
};

/**
 * Gives a fresh vector in either case, so a caller may change the result without touching the node
 * or the argument. The number 2 becomes (2, 2, 2).
 */
function pointOf(value: number | XYZ): Vec3 {
  return typeof value === 'number' ? new Vec3(value, value, value) : new Vec3(value.x, value.y, value.z);
}

/**
 * Chains the waypoints as legs of one tween, with `values[i]` reached in `durations[i]`. The
 * callbacks belong to the whole path, so the start is reported by the first leg and the completion
 * by the last of several, not by every leg.
 */
function follow(node: SceneNode, member: PointName, { values, durations }: Waypoints, ends: Ends) {
  const path = tween(node);
  values.forEach((value, i) => {
    const options: TweenOptions = {};
    if (i === 0) options.onStart = ends.onStart;
    else if (i === values.length - 1) options.onComplete = ends.onComplete;
    // The result of `to` is dropped, so the chain relies on `path` itself collecting the legs.
    path.to(durations[i], { [member]: value }, options);
  });
  return path;
}

function shake(
  node: SceneNode,
  member: PointName,
  strength: number | XYZ,
  durationS: number,
  options: ShakeOptions,
  ignoreZ = false,
) {
  const { vibrato = 10, randomness = 90, fadeOut = true } = options;
  // The waypoints are laid around the place the member has now, at the call, not at the later
  // start of the tween.
  const waypoints = shakeWaypoints(pointOf(node[member]), {
    durationS,
    strength: pointOf(strength),
    byAxis: typeof strength !== 'number',
    vibrato,
    randomness,
    ignoreZ,
    fadeOut,
  });
  return follow(node, member, waypoints, options);
}

/**
 * The loose argument types let one loop fill builders of different signatures. Nothing checks
 * these keys against `NodeTweens`, so a new builder has to be added in both places.
 */
type Install = Record<string, (...args: any[]) => Tween<any>>;

/** Shared by all nodes, so each builder reads its node as `this`. */
function nodeTweens(): Install {
  const builders: Install = {};
  for (const [name, member] of Object.entries(WHOLE)) {
    // A `function` and not an arrow, since `this` must be the node on which the builder is called.
    builders[name] = function (this: SceneNode, value: object | number, durationS, options) {
      return tween(this).to(
        durationS,
        { [member]: typeof value === 'number' ? pointOf(value) : value },
        options,
      );
    };
  }
  for (const [name, member] of Object.entries(BY_AXIS)) {
    for (const axis of ['x', 'y', 'z'] as const) {
      builders[name + axis.toUpperCase()] = function (this: SceneNode, value: number, durationS, options) {
        // The goal is a whole point: on a node at (5, 6, 7), `qtPositionY(60)` aims at (5, 60, 7).
        // Two such tweens of one member running together are therefore not independent, as each
        // also has a goal for the other's axis.
        const goal = pointOf(this[member]);
        goal[axis] = value;
        return tween(this).to(durationS, { [member]: goal }, options);
      };
    }
  }
  for (const [name, member] of Object.entries(BY_WAYPOINTS)) {
    builders[`qtPunch${name}`] = function (
      this: SceneNode,
      punch: XYZ,
      durationS,
      options: PunchOptions = {},
    ) {
      const { vibrato = 3, elasticity = 0.5 } = options;
      const waypoints = punchWaypoints(pointOf(this[member]), { durationS, punch, vibrato, elasticity });
      return follow(this, member, waypoints, options);
    };
    builders[`qtShake${name}`] = function (this: SceneNode, strength, durationS, options: ShakeOptions = {}) {
      return shake(this, member, strength, durationS, options);
    };
  }
  return builders;
}

/**
 * Kept apart from the generated builders because it needs a running state between frames instead
 * of a fixed goal or waypoints.
 */
const JUMP: Pick<NodeTweens, 'qtJumpPosition'> = {
  qtJumpPosition(this: SceneNode, target, jumpHeight, jumps, durationS, options = {}) {
    // x and z are read at the call, whereas the height is read inside `begin`.
    const { x, z } = this;
    const { onStart, onUpdate, onComplete } = options;
    // A jump is a rise and a fall, so two jumps make four halves, each a quarter of the duration.
    const halves = 2 * jumps;
    const begin = () => {
      const way = target.y - this.y;
      let base = this.y;
      let half = 0;
      let offset = 0;
      return (ratio: number) => {
        // Each half of a jump starts where the last one ended, with the way that was covered by then.
        for (; half < Math.min(Math.floor(ratio * halves), halves - 1); half++) {
          base += (half % 2 ? -jumpHeight : jumpHeight) + offset;
          offset = 0;
        }
        // With two jumps and a target at the starting height, ratio 0.375 gives 1.5 halves: `half`
        // is 1, `inHalf` 0.5 and `hop` -0.25, so the node is at three quarters of the jump height.
        // At ratio 1 the cap keeps `half` at 3, so `inHalf` is 1 and the last fall is completed
        // rather than a fifth half begun.
        const inHalf = ratio * halves - half;
        const hop = half % 2 ? -easing.quadIn(inHalf) : easing.quadOut(inHalf);
        offset = easing.quadOut(ratio) * way;
        // At the end x and z are taken straight from the target, because the interpolated sum
        // could miss it by a rounding error.
        this.setPosition(
          ratio === 1 ? target.x : x + (target.x - x) * ratio,
          base + hop * jumpHeight + offset,
          ratio === 1 ? target.z : z + (target.z - z) * ratio,
        );
      };
    };
    return tween(this).step(durationS, begin, { onStart, onUpdate, onComplete });
  },
};

const SPRITE: SpriteTweens = {
  qtColor(this: Sprite, color, durationS, options) {
    return tween(this).to(durationS, { color }, options);
  },
  qtOpacity(this: Sprite, alpha, durationS, { onStart, onUpdate, onComplete } = {}) {
    // The colour is captured at the call and its r, g and b are written back on every step, so a
    // change of colour made meanwhile is overwritten.
    const { r, g, b, a } = this.color;
    const begin = () => (ratio: number) => {
      // From alpha 255 to 55, ratio 0.5 gives 255 - 200 * 0.5 = 155. A new colour is assigned each
      // time instead of changing the current one in place.
      this.color = new Color(r, g, b, a + (alpha - a) * ratio);
    };
    return tween(this).step(durationS, begin, { onStart, onUpdate: () => onUpdate?.(), onComplete });
  },
};

const CAMERA: CameraTweens = {
  qtShakePosition(this: Camera, strength, durationS, options = {}) {
    // The last argument is `ignoreZ`, which keeps the shake out of the depth axis.
    return shake(this.node, 'position', strength, durationS, options, true);
  },
};

// The prototypes are extended, so nodes that were created before this module loaded get the
// builders too.
Object.assign(SceneNode.prototype, nodeTweens(), JUMP);
Object.assign(Sprite.prototype, SPRITE);
Object.assign(Camera.prototype, CAMERA);
