import { ClassClientReplace } from '../../core/_ClassReplace';
import { getTimeByParam } from '../../core/helpers/calendar';
import { deepClone } from '../../core/helpers/deepClone';
import { format, formatTemplateString } from '../../core/helpers/format';
import {
  approximationVec2,
  approximationZero,
  calc2OrderDermination,
  calcIntersectPointForLine,
  calcLineEquation,
  calcParabolaParam,
  fuzzyEquals,
  isSegmentIntersect,
  simulateParabola,
  soluteBinaryLinerEquationGroup,
  tempVec2,
} from '../../core/helpers/geometry';
import { getRandomNormal, randomNormal } from '../../core/helpers/normalSampler';
import { _chineseAAUs_, formatSigal2Chinese, getAAU } from '../../core/helpers/numbers';
import { getPrice, getPriceIcon } from '../../core/helpers/prices';
import { grandom, RoundTableProbability } from '../../core/helpers/random';
import { sortArrayByField } from '../../core/helpers/sorting';
import { clamp, isArray } from '../../core/helpers/values';
import type { XY } from '../../platform/math/points';
import { Vec2 } from '../../platform/math/Vec2';
import { QVMath } from './QVMath';

const sharedPoint = new Vec2();

/** The quadratic Bézier point at t, in a shared point that the next call overwrites. */
function bezierTo(p0: XY, p1: XY, p2: XY, t: number): Vec2 {
  const u = 1 - t;
  return sharedPoint.set(
    (p0.x * u + p1.x * t) * u + (p1.x * u + p2.x * t) * t,
    (p0.y * u + p1.y * t) * u + (p1.y * u + p2.y * t) * t,
  );
}

/** The point at t on a line, in the same shared point. */
function lineTo(p0: XY, p1: XY, t: number): Vec2 {
  return sharedPoint.set(p0.x + (p1.x - p0.x) * t, p0.y + (p1.y - p0.y) * t);
}

/**
 * The angle from the reference direction to the direction between the points, positive to the left. It is
 * calculated with `QVMath`: the platform's own arccosine may end in other digits elsewhere.
 */
function getAngleBetweenDirectionAndCompareDir(from: XY, to: XY, reference: XY): number {
  const x = to.x - from.x;
  const y = to.y - from.y;
  if (x === 0 && y === 0) return 0;
  const cross = reference.x * y - reference.y * x;
  const dot = reference.x * x + reference.y * y;
  const degrees = QVMath.radiansToDegrees(QVMath.atan2(Math.abs(cross), dot));
  return cross > 0 ? degrees : -degrees;
}

/**
 * The helpers that need no screen, under one name; battles may use them in every run. The random draws
 * among them are not reproducible: they serve managers, never a battle.
 */
export const CTools_server = {
  approximationZero,
  approximationVec2,
  calc2OrderDermination,
  calcLineEquation,
  soluteBinaryLinerEquationGroup,
  tempVec2,
  calcIntersectPointForLine,
  isSegmentIntersect,
  bezierTo,
  lineTo,
  fuzzyEquals,
  getAngleBetweenDirectionAndCompareDir,
  calcParabolaParam,
  simulateParabola,
  clamp,
  round5: QVMath.roundToPrecision,

  deepClone,
  sortArrayByField,
  isArray,

  RoundTableProbability,
  grandom,
  randomNormal,
  getRandomNormal,

  format,
  formatSigal2Chinese,
  getAAU,
  _chineseAAUs_,
  formatTemplateString,
  getPrice,
  getPriceIcon,
  getTimeByParam,

  // These work on drawn nodes, which only runs with a screen have.
  get setLayer() {
    return ClassClientReplace.CTools.setLayer;
  },
  get copyMaterial() {
    return ClassClientReplace.CTools.copyMaterial;
  },
  get setSkeletonMix() {
    return ClassClientReplace.CTools.setSkeletonMix;
  },
};
