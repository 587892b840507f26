import type { ITEM_CATEGORY } from '../../config/Const';
import { db } from '../../config/db';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { levelRowOf } from '../../equipment/equipmentAttributes';
import { mgrEquipment } from '../../equipment/mgrEquipment';
import type { CustomItem } from '../../items/CustomItem';
import { fitItems } from '../../items/fitItems';
import type { ItemStack } from '../../items/itemTypes';
import { mgrPet } from '../../pets/mgrPet';
import type { GList } from '../../platform/toolkit/GList';

/** Figures that are compared in turn; the higher comes first. */
type Rank = (stack: ItemStack) => number[];

const byItemQuality: Rank = ({ itemId }) => [db.get_from_item_db(itemId)?.quality ?? 0];

// A reward that the full bag has not taken is ranked by its own record.
const byPetQuality: Rank = ({ itemId, param }) => [
  (mgrPet.getPetData(itemId, param?.uuid)?.param ?? param)?.quality ?? 0,
];

const byEquipmentWorth: Rank = ({ itemId, param }) => {
  const level = levelRowOf(itemId);
  const held = mgrEquipment.getEquipmentData(itemId, param?.uuid)?.param ?? param;
  return [level?.limitReinLvl ?? 0, level?.limitLvl ?? 0, held?.quality ?? 0];
};

/** The groups in the order in which they are shown; items of other categories are not shown. */
const GROUPS: readonly (readonly [categories: readonly ITEM_CATEGORY[], rank: Rank])[] = [
  [['PET'], byPetQuality],
  [['MATERIALS', 'COIN', 'RUNE'], byItemQuality],
  [['EQUIPMENT'], byEquipmentWorth],
  [['GEMSTONE'], byItemQuality],
];

export function orderRewards(stacks: readonly ItemStack[]): ItemStack[] {
  return GROUPS.flatMap(([categories, rank]) =>
    stacks
      .filter(({ itemId }) => categories.includes(db.get_from_item_db(itemId, true)?.category ?? 'NONE'))
      .map((stack) => ({ stack, figures: rank(stack) }))
      .sort((a, b) => b.figures.map((figure, i) => figure - a.figures[i]).find(Boolean) ?? 0)
      .map(({ stack }) => stack),
  );
}

/** Adds the extra items to the rewards; single pieces such as equipment are never doubled. */
export function mergeRewards(rewards: ItemStack[], extra: readonly ItemStack[]): void {
  for (const { itemId, amount, param } of extra) {
    if (param) continue;
    const same = rewards.find((stack) => stack?.itemId === itemId);
    if (same) same.amount += amount;
    else rewards.push({ itemId, amount });
  }
}

interface RewardRows {
  /** Whether the items do not belong to the role yet. */
  bOhter?: boolean;
  /** Seconds until a row pops in. */
  delayOf?: (idx: number) => number;
}

/** Fills a list of item cells; a tap on one opens the item's details. */
export function showRewards(
  list: GList,
  stacks: readonly ItemStack[],
  { bOhter, delayOf }: RewardRows,
): void {
  list.itemRenderer = (idx, cell: CustomItem) => {
    const { itemId, amount, param } = stacks[idx];
    const fOnClick = (): void => {
      MsgHandler.sendMsg(MESSAGE.DO_TOUCH_BEGIN);
      cell.showDetail(bOhter);
    };
    cell.fillData({ itemId, type: 'item', amount, param, idx, fOnClick, showDelayTime: delayOf?.(idx) });
  };
  list.numItems = stacks.length;
  fitItems(list);
}
