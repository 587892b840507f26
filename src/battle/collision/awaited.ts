import type { DETECTION_GROUP } from '../../config/Const';

/** Constants that are on their way; each line goes when its module has it. */
export const DETECTION_MAP: [DETECTION_GROUP, DETECTION_GROUP][] = [];
export const Const = { DETECTION_DEBUG: false };
