/*
 * Opening arguments for the wuhun panels; the first two get an empty one.
 */
import { ITEM_ID } from '../../../src/config/Const';
import { lockIdsOf } from '../../../src/wuhun/soulRules';
import type { Samples } from '../Samples';

export const wuhunSamples: Samples = {
  PanelTalent: () => ({}),
  PanelWuhun: () => ({}),
  // The position in the lock list and the index passed on are both 2 and have to change together.
  PanelWuhunSuo: () => ({ suoId: lockIdsOf(ITEM_ID.WU_HUN_2)[2], index: 2 }),
  PanelWuhunTalent: () => ({ wuhunItemId: ITEM_ID.WU_HUN_1 }),
};
