/*
 * Defines two permanent cards: the items, what each one grants, its daily rewards and the lines
 * that show its benefits. Each benefit list is used twice, with its plain keys in `benefits` and
 * with prefixed keys in `showBenefits`.
 */
import { ITEM_ID } from '../../src/config/Const';
import type { TableRows } from '../../src/config/tableDocument';
import { item } from './itemRow';

/**
 * The cast is needed because the bare literal would widen to `string[][]`, which loses the pair
 * type.
 */
const card = (name: string, quality: number, icon: string, desc: string) => ({
  ...item(name, 'NONE', quality, icon, desc),
  maxAmount: 1,
  access: [['PRIVILEGE_SHOP', '']] as ['PRIVILEGE_SHOP', string][],
});

type Benefits = [key: string, value: number][];
const MOON: Benefits = [
  ['MAIN_GAME_SPEED', 2],
  ['MAX_MULTIPLE', 2],
];
const SUN: Benefits = [
  ['MAIN_GAME_SPEED', 3],
  ['MAX_MULTIPLE', 3],
  ['ENERGY_UP_LIMIT_ADD_VALUE', 20],
  ['ENERGY_RECOVER_SPEED_ADD_RATIO', 0.5],
];
/**
 * Feeds both the config row and the line shown for the first card, so the two cannot drift apart.
 */
const FREE_AD_COUNT = 10;

/** The page words each benefit in its own way, so these rows stand beside those that VIP shows. */
const LINES = {
  MAIN_GAME_SPEED: { name: '战斗加速', desc: '战斗可开启第%value档速度' },
  MAX_MULTIPLE: { name: '多倍挑战', desc: '关卡最高可%value倍挑战' },
  ENERGY_UP_LIMIT_ADD_VALUE: { name: '体力上限', desc: '体力上限+%value' },
  ENERGY_RECOVER_SPEED_ADD_RATIO: { name: '体力恢复', desc: '体力恢复速度+%value', bPercent: true },
  AD_FREE_BENEFITS_1: { name: '当日免广告', desc: '每日看满%value个广告，当日不必再看' },
};
/**
 * The prefix must match the one that `role_attribute_db` puts before the keys of `LINES`:
 * `MAX_MULTIPLE` becomes `GOD_CARD_MAX_MULTIPLE` in both.
 */
const shown = (benefits: Benefits): Benefits => benefits.map(([key, value]) => [`GOD_CARD_${key}`, value]);

/**
 * The uuids run from 501 in the order of `LINES`, so a new line belongs at the end to leave the
 * others as they are. `AD_FREE_BENEFITS_2` stays outside `shown` because `LINES` has no entry for
 * it, and a prefixed key would find no row here.
 */
export const godCardTables: TableRows = {
  item_db: {
    [ITEM_ID.GOD_CARD_1]: card('皓月神王', 5, 'god_card_1', '永久特权：战斗加速、多倍挑战，每日还有奖励。'),
    [ITEM_ID.GOD_CARD_2]: card('曜日神王', 6, 'god_card_2', '永久特权：终生免广告，更快的战斗与更多的体力。'),
  },
  role_attribute_db: Object.fromEntries(
    Object.entries(LINES).map(([key, line], i) => [`GOD_CARD_${key}`, { ...line, uuid: String(501 + i) }]),
  ),
  gad_card_base_config_db: { 1: { freeAdCount: FREE_AD_COUNT } },
  god_card_db: {
    1: {
      benefits: MOON,
      showBenefits: shown([['AD_FREE_BENEFITS_1', FREE_AD_COUNT], ...MOON]),
      dailyRewards: [
        [ITEM_ID.DIAMOND, 30],
        [ITEM_ID.ENERGY, 20],
      ],
    },
    2: {
      benefits: SUN,
      showBenefits: [['AD_FREE_BENEFITS_2', 1], ...shown(SUN)],
      dailyRewards: [
        [ITEM_ID.DIAMOND, 80],
        [ITEM_ID.ENERGY, 40],
      ],
    },
  },
};
