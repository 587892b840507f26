import type { XYZ } from '../../platform/math/points';
import { Vec3 } from '../../platform/math/Vec3';

/** Where something goes, one after the other, and how long each way takes in seconds. */
export interface Waypoints {
  readonly values: Vec3[];
  readonly durations: number[];
}

export interface PunchForm {
  readonly durationS: number;
  readonly punch: XYZ;
  /** Swings a second. */
  readonly vibrato: number;
  /** How far it swings to the other side, 0 to 1. */
  readonly elasticity: number;
}

export interface ShakeForm {
  readonly durationS: number;
  readonly strength: XYZ;
  /** The strength is given for each axis, and not as one for all. */
  readonly byAxis: boolean;
  readonly vibrato: number;
  /** How far each swing turns aside at most, in degrees. */
  readonly randomness: number;
  readonly ignoreZ: boolean;
  readonly fadeOut: boolean;
}

/** The steps grow longer towards the end, and sum up to the duration. */
function stepsOf(durationS: number, vibrato: number): number[] {
  const count = Math.max(2, Math.floor(vibrato * durationS));
  const sum = (count * (count + 1)) / 2;
  return Array.from({ length: count }, (_, i) => ((i + 1) / sum) * durationS);
}

function from(start: XYZ, way: XYZ, factor: number): Vec3 {
  return new Vec3(start.x + way.x * factor, start.y + way.y * factor, start.z + way.z * factor);
}

/** Swings out to the punch and back, less each time, and ends where it began. */
export function punchWaypoints(start: XYZ, { durationS, punch, vibrato, elasticity }: PunchForm): Waypoints {
  const durations = stepsOf(durationS, vibrato);
  const last = durations.length - 1;
  const values = durations.map((_, i) => {
    const side = i % 2 ? -elasticity : 1;
    return from(start, punch, i === last ? 0 : side * (1 - i / last));
  });
  return { values, durations };
}

/** Jerks to alternating sides around the start, and ends there. */
export function shakeWaypoints(start: XYZ, form: ShakeForm): Waypoints {
  const { strength, byAxis, randomness, ignoreZ, fadeOut } = form;
  const durations = stepsOf(form.durationS, form.vibrato);
  const last = durations.length - 1;
  let angleDeg = Math.random() * 360;
  const values = durations.map((_, i) => {
    const share = i === last ? 0 : fadeOut ? 1 - i / last : 1;
    const angle = (angleDeg * Math.PI) / 180;
    angleDeg += 180 + (Math.random() * 2 - 1) * randomness;
    const lift = ignoreZ ? 0 : byAxis ? Math.random() * 2 - 1 : Math.sin(angle * 2);
    const way = {
      x: Math.cos(angle) * strength.x,
      y: Math.sin(angle) * strength.y,
      z: lift * strength.z,
    };
    return from(start, way, share);
  });
  return { values, durations };
}
