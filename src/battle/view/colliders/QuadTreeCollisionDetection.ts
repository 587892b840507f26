/*
 * Gives the logic quad tree a view-side class without changing its behaviour.
 */
import { LogicQuadTreeCollisionDetection } from '../../collision/LogicQuadTreeCollisionDetection';

export class QuadTreeCollisionDetection extends LogicQuadTreeCollisionDetection {}
