import { type MemberOf, names } from '../../config/enumerations';

/** The phases of a touch, as a touch handler finds them in the event's `name`. */
export const ENVENT_TOUCH_NAME = names('began', 'moved', 'ended', 'cancelled');
export type ENVENT_TOUCH_NAME = MemberOf<typeof ENVENT_TOUCH_NAME>;
