import { ITEM_ID } from '../../../src/config/Const';
import { soulTreeOf } from '../../../src/wuhun/SoulTalents';
import { lockIdsOf } from '../../../src/wuhun/soulRules';
import type { Start } from '../Commands';

/** His first soul has all its locks and points to spend; the second has two locks. Neither is active yet. */
export const wuhunVeteran: Start = (call) => {
  const { WU_HUN_1, WU_HUN_2 } = ITEM_ID;
  const owned = [WU_HUN_1, WU_HUN_2, ...lockIdsOf(WU_HUN_1), ...lockIdsOf(WU_HUN_2).slice(0, 2)];
  call.grant(owned.map((itemId) => ({ itemId, amount: 1 })));
  const tree = soulTreeOf(WU_HUN_1);
  const [second] = tree.nextOf(tree.root!);
  call.record('mgrWuhun', {
    wuHunLearnedTalentLevel: { [WU_HUN_1]: { [tree.root!]: 5, [second]: 4 } },
    wuHunProficientLevel: { [WU_HUN_1]: 24 },
    wuHunProficientExp: { [WU_HUN_1]: 9 },
  });
};
