import type { DETECTION_GROUP } from '../../config/Const';

/** Types of classes that are on their way; each line goes when its class arrives. */
export type Actor = any;
export type FightActor = any;
export type GameController = any;
export type QVMath = any;
export const DETECTION_MAP: [DETECTION_GROUP, DETECTION_GROUP][] = [];
