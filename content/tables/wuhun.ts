/*
 * Derives the table rows of two souls from one record, SOULS, as the module loads. Tables made
 * with bySoul are keyed by a soul's item id, while those of locks and talents are flat and keyed
 * by ids from lockId and treeOf. Texts and icons are looked up under ids composed of a soul's
 * entry and a suffix, so these must match the ids of the entries.
 */
import { type ATTRIBUTE, ITEM_ID } from '../../src/config/Const';
import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { SAMPLE_ENTRIES } from '../SampleEntry';
import { clothesOf } from './clothing';
import { descOf } from './entries';
import { item, loot } from './itemRow';
import { lookOf, treeOf } from './talentTrees';

const { WU_HUN_1, WU_HUN_2, WU_HUN_TALENT_UP_COIN: ESSENCE, WU_HUN_TALENT_RESET_COIN: RESET } = ITEM_ID;
export const SOUL_KEY = '118';
/**
 * Lock 3, for example, costs 2 * 3 - 1 = 5 keys and 500 * 3 = 1500 coins. With 0 put before them,
 * the same numbers key wuhun_level_db.
 */
const LOCKS = range(1, 5);
const TALENT_LEVELS = range(1, 5);
/** As many as the talents of one way through a tree have levels, at the most. */
const PROFICIENCY_LEVELS = range(1, 45);
/** Both trees have one shape; the numbers are those of the souls' talent entries. */
const LAYERS = [1, 2, [3, 4], 5, 6, 7, [8, 9], 10, [11, 12]] as const;

type Access = Row<'item_db'>['access'];

interface Soul {
  name: string;
  desc: string;
  /** Its own skill, with which the ids of its locks' and talents' entries begin. */
  entry: string;
  /** The beginning of its talents' ids. It holds no "_", which marks a branch. */
  stem: string;
  /** The second half of its skill, where the entry's text goes on. */
  finisher: string;
  /**
   * The position decides the lock: the first pair goes to lock 1 and the skill ending in Suo1.
   * There must be as many pairs as LOCKS, for wuhun_db names a lock for each number there, but
   * wuhun_suo_db gets its rows from these pairs.
   */
  bonuses: [ATTRIBUTE, number][];
}

const SOULS: Readonly<Record<string, Soul>> = {
  [WU_HUN_1]: {
    name: '炎龙',
    desc: '沉睡在刀中的火龙之魂。在武魂界面激活后随你出战。',
    entry: 'skillWuHunLongXi',
    stem: 'longXi',
    finisher: '结束时',
    bonuses: [
      ['HP', 600],
      ['ATTACK', 60],
      ['FIRE_DAMAGE_INCREASE', 0.1],
      ['DEFENSE', 80],
      ['CRITICAL_DAMAGE', 0.2],
    ],
  },
  [WU_HUN_2]: {
    name: '妖刀',
    desc: '饮雷而生、自行出鞘的妖刀之魂。在武魂界面激活后随你出战。',
    entry: 'skillWuHunYaoDao',
    stem: 'yaoDao',
    finisher: '每12次',
    bonuses: [
      ['ATTACK', 60],
      ['HP', 600],
      ['ELECTRIC_DAMAGE_INCREASE', 0.1],
      ['CRITICAL_RATIO', 0.05],
      ['DAMAGE_INCREASE', 0.08],
    ],
  },
};
const souls = Object.entries(SOULS);
const bySoul = <T>(rowOf: (soul: Soul, id: string) => T): Record<string, T> =>
  Object.fromEntries(souls.map(([id, soul]) => [id, rowOf(soul, id)]));

/**
 * Used for suoIds and for the keys of wuhun_suo_db alike, so that the two match.
 */
const lockId = (soulId: string, n: number): string => `${soulId}_suo_${n}`;
const titled = (entryId: string): string =>
  `[color=#ffd58a]${lookOf(entryId).name}[/color]\n${descOf(entryId)}`;

function skillTexts({ entry, finisher }: Soul): { skillDesc1: string; skillDesc2: string } {
  const text = descOf(entry);
  // The first occurrence is the cut, and the finisher opens the second text. It must occur: at -1
  // the slices would part just the last character from the rest.
  const at = text.indexOf(finisher);
  return { skillDesc1: text.slice(0, at), skillDesc2: text.slice(at) };
}

/**
 * The price grows with layer and level. Talent 4 comes with layer ceil(4 / 2) = 2, so its level 3
 * costs 5 * (2 + 3) = 25 ESSENCE.
 */
function talentRows({ entry }: Soul, talent: number, layer: number) {
  const id = `${entry}Talent${talent}`;
  // What does not grow has one level.
  const levels = typeof SAMPLE_ENTRIES[id].params === 'function' ? TALENT_LEVELS : [1];
  return Object.fromEntries(
    levels.map((level) => {
      const entryId = `${id}_lv${level}`;
      return [
        level,
        {
          entryId,
          icon: lookOf(entryId).icon,
          desc: titled(entryId),
          costItems: [[ESSENCE, 5 * (layer + level)]] as [string, number][],
          costPointNum: 1,
        },
      ];
    }),
  );
}

const STAGES: Access = [['STAGE', '']];
const WHEEL: Access = [['LOTTERY', 'WUHUN']];
/**
 * The three materials take both ways. The first soul has STAGES alone, in step with its row in
 * stage_loot_wuhun, and the second has WHEEL and no row there.
 */
const fromBoth = { access: [...WHEEL, ...STAGES] };
/**
 * The first soul's own loot row asks for fewer than 1 of it, so that row and the rows with this
 * condition never apply at the same time.
 */
const withSoul = { condition: `ITEM_AMOUNT(${WU_HUN_1})>0` };

export const wuhunTables: TableRows = {
  wuhun_db: bySoul((soul, id) => ({
    skillId: soul.entry,
    suoIds: LOCKS.map((n) => lockId(id, n)),
    suoCosts: LOCKS.map((n): [string, number][] => [
      [SOUL_KEY, 2 * n - 1],
      [ITEM_ID.COIN, 500 * n],
    ]),
    ...skillTexts(soul),
  })),
  wuhun_suo_db: Object.fromEntries(
    souls.flatMap(([id, { entry, bonuses }]) =>
      bonuses.map(([attributeId, addAttriValue], i) => {
        const skillId = `${entry}Suo${i + 1}`;
        // The spread stands first, so that the fields written after it win over any of the same
        // name.
        return [
          lockId(id, i + 1),
          { ...lookOf(skillId), attributeId, addAttriValue, skillId, skillDesc: titled(skillId) },
        ];
      }),
    ),
  ),
  wuhun_level_db: bySoul((_, id) =>
    Object.fromEntries([0, ...LOCKS].map((locks) => [locks, { clothingIds: [id], bigClothingIds: [id] }])),
  ),
  clothing_db: bySoul((_, id) => ({
    part: 'weapon',
    partSpine: clothesOf(id),
    attachments: [['weapon', 'weapon', 'weapon']] as [string, string, string][],
  })),
  wuhun_talent_tree_db: bySoul(({ stem }) => treeOf<number>(stem, LAYERS).rows),
  wuhun_talent_db: Object.fromEntries(
    souls.flatMap(([, soul]) =>
      treeOf<number>(soul.stem, LAYERS).talents.map(([id, talent]) => [
        id,
        talentRows(soul, talent, Math.ceil(talent / 2)),
      ]),
    ),
  ),
  wuhun_proficient_level_db: bySoul(() =>
    Object.fromEntries(PROFICIENCY_LEVELS.map((level) => [level, { needExp: 2 + level }])),
  ),
  item_db: {
    ...bySoul(({ name, desc }, id) => ({
      ...item(name, 'WUHUN', 7, id, desc),
      access: id === WU_HUN_1 ? STAGES : WHEEL,
      maxAmount: 1,
      repeatItem: [SOUL_KEY, 10],
    })),
    [SOUL_KEY]: { ...item('魂钥', 'MATERIALS', 5, 'soul_key', '解开一道武魂锁。'), ...fromBoth },
    [ESSENCE]: { ...item('魂晶', 'MATERIALS', 4, 'soul_essence', '淬炼武魂的天赋。'), ...fromBoth },
    [RESET]: {
      ...item('魂路重置券', 'MATERIALS', 5, 'soul_reset', '放弃武魂的一条天赋分支，改走另一条。'),
      ...fromBoth,
    },
  },
  drop_db: {
    stage_loot_wuhun: [
      loot(WU_HUN_1, 1, { condition: `CUR_STAGE_ID>=6&&ITEM_AMOUNT(${WU_HUN_1})<1` }),
      loot(SOUL_KEY, 0.5, withSoul),
      loot(ESSENCE, 0.8, { ...withSoul, amounts: [10, 30] }),
      loot(RESET, 0.05, withSoul),
    ].map((row, dropIndex) => ({ ...row, dropIndex })),
  },
};
