import { game_getAttributeName } from '../config/attributes';
import { ATTRIBUTE } from '../config/Const';

/** What the stars of all props raise. */
export const bonusName = (): string => game_getAttributeName(ATTRIBUTE.FINAL_DAMAGE_INCREASE) ?? '';

export const bonusText = (ratio: number): string => `+${(100 * ratio).toFixed(1)}%`;

export const LOCKED_TIP = '道具未解锁';
