/*
 * Passes the values of PANEL_VIEWS to sortedNames for the Panels enumeration.
 */
import { type MemberOf, sortedNames } from './enumerations';
import { PANEL_VIEWS } from './viewAddresses';

export const Panels = sortedNames(...Object.values(PANEL_VIEWS));
export type Panels = MemberOf<typeof Panels>;
