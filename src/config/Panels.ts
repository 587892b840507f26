import { type MemberOf, names } from './enumerations';
import { PANEL_VIEWS } from './viewAddresses';

export const Panels = names(...Object.values(PANEL_VIEWS).flat());
export type Panels = MemberOf<typeof Panels>;
