/*
 * A tick either has finished its work or needs further ticks.
 */
import { type MemberOf, numbers } from '../../../config/enumerations';

export const BTResult = numbers({ Ended: 1, Running: 2 });
export type BTResult = MemberOf<typeof BTResult>;
