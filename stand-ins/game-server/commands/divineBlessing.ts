import { EQUIPMENT_PART } from '../../../src/config/Const';
import type { Commands } from '../Commands';
import { memberOf } from '../params';

/** The blessing is closed on this server. */
export const divineBlessingCommands: Commands = {
  divine_blessing_refresh: ({ nowS }) => ({
    isActive: false,
    isOpen: false,
    lastRefreshTime: nowS,
    selectedEntryIds: [],
  }),
  divine_blessing_cost_item: () => ({ code: 0 }),
  divine_blessing_active: () => ({ code: -2, isActive: false }),
  divine_blessing_set_part_select: (_, param) => ({
    part: memberOf(param.part, EQUIPMENT_PART),
    attributeEntryIds: [],
    selectEntryIds: [],
    isActive: false,
  }),
};
