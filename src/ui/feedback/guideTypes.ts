/*
 * Gives the codes and shapes that guide steps share; each constant has a type of the same name, so
 * one import serves as value and type.
 */
import { type MemberOf, numbers } from '../../config/enumerations';
import type { Row } from '../../config/tables';
import type { Point } from '../../platform/math/points';

export const MaskType = numbers({
  none: 0,
  black_holeCanClick: 1,
  black_blockAll: 2,
  white_holeCanClick: 3,
  white_blockAll: 4,
});
export type MaskType = MemberOf<typeof MaskType>;

/** What the finger does. */
export const GuideType = numbers({ talk: 0, click: 1, drag: 2 });
export type GuideType = MemberOf<typeof GuideType>;

export const GuideState = numbers({
  idle: 1,
  stepWaitStart: 2,
  stepWaitNode: 3,
  stepRunning: 4,
  stepCompleted: 5,
  completed: 6,
});
export type GuideState = MemberOf<typeof GuideState>;

export type GuideRow = Row<'guide_db'>;

/** What the overlay of a step shows. */
export interface GuideContext {
  id: number;
  stepIndex: number;
  maskType: MaskType;
  guideType: GuideType;
  ndoeUrls?: readonly string[];
  cameraUrl?: string;
  /**
   * A single number grows the area on all four sides: [8] makes 100 wide into 116.
   */
  nodeAreaExt?: readonly number[];
  /**
   * Here y runs up: [5, 3] moves the area 5 right and 3 up.
   */
  nodeAreaOffset?: readonly number[];
  tipContent?: string;
  tipDir?: string;
  /** y runs down. */
  tipOffset?: Point;
}
