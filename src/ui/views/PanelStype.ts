import { type MemberOf, numbers } from '../../config/enumerations';

/** How a panel lies on the screen: over the safe area, or in the middle. */
export const PanelStype = numbers({ full: 1, dialog: 2, special: 3 });
export type PanelStype = MemberOf<typeof PanelStype>;
