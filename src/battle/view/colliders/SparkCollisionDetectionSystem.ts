/*
 * Runs the logic system's hit tests on a tree of the view's own class. Only the creation of the
 * tree is overridden; everything else is inherited.
 */
import type { Rect } from '../../../platform/math/Rect';
import { LogicSparkCollisionDetectionSystem } from '../../collision/LogicSparkCollisionDetectionSystem';
import { QuadTreeCollisionDetection } from './QuadTreeCollisionDetection';

/** The battle's hit tests, for colliders on drawn nodes. */
export class SparkCollisionDetectionSystem extends LogicSparkCollisionDetectionSystem {
  protected override createTree(rect: Rect): QuadTreeCollisionDetection {
    return new QuadTreeCollisionDetection(null, rect);
  }
}
