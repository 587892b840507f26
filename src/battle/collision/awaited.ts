import type { DETECTION_GROUP } from '../../config/Const';

export const DETECTION_MAP: [DETECTION_GROUP, DETECTION_GROUP][] = [];
