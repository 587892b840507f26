import { type MemberOf, numbers } from '../config/enumerations';

/** A player's own role, a preset of the training ground, or the trial role of a launch from a channel's feed. */
export const ROLE_TYPE = numbers({ NORMAL: 0, FIRING_RANGE: 1, HOUKE: 2 });
export type ROLE_TYPE = MemberOf<typeof ROLE_TYPE>;
