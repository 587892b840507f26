import { type MemberOf, numbers } from '../../config/enumerations';

/** How a view came about: not yet, as a part of another component, or by the program. */
export const ConstructType = numbers({ unknown: 0, fgui: 1, script: 2 });
export type ConstructType = MemberOf<typeof ConstructType>;
