/*
 * Builds the rows of a digging game: the item that pays for a knock and how it recovers, the ad
 * that grants more of it, and what can be found at each depth. dropsAt makes three drop rows for a
 * depth, and the floor row of that depth refers to them by name, so a renamed drop must change in
 * both places.
 */
import { ITEM_ID } from '../../src/config/Const';
import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { GEM_TYPES, gemIdOf } from '../gems';
import { item, loot } from './itemRow';

type Odds = Row<'drop_db'>['dropItems'];

/** The item that pays for a knock. */
export const PICK = '41';
/**
 * Serves as the default amount and as the limit of recovery, so that the two stay equal. At one
 * pick every 1200 seconds, an empty stock takes ten hours to fill.
 */
const MOST_PICKS = 30;
const AD_VIEWS = '561';
const DAILY_AD_VIEWS = 3;

const {
  COIN,
  DIAMOND,
  ENHANCEMENT_STONE,
  SLOTSTONE_1,
  SLOTSTONE_2,
  SLOTSTONE_3,
  PET_UP_STONE_PIECES,
  GEM_BOX_KEY,
  RUNE_BOX_KEY,
} = ITEM_ID;

/** A new depth begins every ten floors: the finds grow, and more blocks take two knocks. */
const DEPTHS = range(1, 4);

/**
 * Each type gets the full weight, so the types are equally likely among themselves, and another
 * type makes gems as a whole more likely.
 */
const gems = (quality: number, weight: number): Odds =>
  Object.keys(GEM_TYPES).map((type) => [gemIdOf(type, quality), 1, 1, weight]);
const oneOf = (dropItems: Odds) => [loot('', 1, { dropItems })];

/**
 * The weights of a find add up to 100 and read as percent; at depth 3 it can be 300 to 900 coins
 * or 3 to 14 diamonds. In the other two lists the weight of the rarer slot stone grows with the
 * depth, which slightly lowers the chance of all the rest.
 */
const dropsAt = (depth: number) => ({
  [`hunt_find_${depth}`]: oneOf([
    [COIN, 100 * depth, 300 * depth, 40],
    [ENHANCEMENT_STONE, depth, 2 * depth, 25],
    [PET_UP_STONE_PIECES, depth, 3 * depth, 15],
    [DIAMOND, 3, 5 + 3 * depth, 12],
    [PICK, 2, 4, 8],
  ]),
  [`hunt_figure_${depth}`]: oneOf([
    ...gems(depth, 10),
    [SLOTSTONE_1, 1, 2, 15],
    [SLOTSTONE_2, 1, 1, 2 * depth],
  ]),
  [`hunt_chest_${depth}`]: oneOf([
    [DIAMOND, 20, 40, 40],
    [GEM_BOX_KEY, 1, 1, 30],
    [RUNE_BOX_KEY, 1, 1, 20],
    [SLOTSTONE_3, 1, 1, 2 * depth],
  ]),
});

/**
 * Floor rows are keyed by the floor where a depth begins: 10 * depth - 9 gives 1, 11, 21 and so
 * on.
 */
export const treasureHuntTables: TableRows = {
  item_db: {
    [PICK]: {
      ...item('矿镐', 'MATERIALS', 2, 'pick', '寻宝时，一把敲击一次。每20分钟恢复一把。'),
      defaultAmount: MOST_PICKS,
      access: [['SHOP', 'DIAMOND']],
    },
    [AD_VIEWS]: {
      ...item('矿镐领取次数', 'COIN', 1, 'pick', '今天还能看广告领取矿镐的次数。'),
      defaultAmount: DAILY_AD_VIEWS,
    },
  },
  item_recover_db: {
    [PICK]: { mode: 1, maxAmount: MOST_PICKS, recoverTime: 1200, recoverAmount: 1 },
    [AD_VIEWS]: { mode: 2, maxAmount: DAILY_AD_VIEWS, recoverAmount: DAILY_AD_VIEWS },
  },
  ad_event_db: { reward_explore_times: { name: '寻宝矿镐', advId: '1001', remainCountItemId: AD_VIEWS } },
  explore_base_config_db: {
    1: { energyItemId: PICK, consumeEnergy: 1, energyAdEventId: 'reward_explore_times', adEnergyAmount: 10 },
  },
  explore_floor_db: Object.fromEntries(
    DEPTHS.map((depth) => [
      10 * depth - 9,
      {
        hardChance: 0.1 * depth,
        findDropId: `hunt_find_${depth}`,
        figureDropId: `hunt_figure_${depth}`,
        chestDropId: `hunt_chest_${depth}`,
        doorRewards: [[DIAMOND, 5 * depth]],
      },
    ]),
  ),
  drop_db: Object.assign({}, ...DEPTHS.map(dropsAt)),
};
