/*
 * Expands a few compact plans into the tables of the forge. Series and parts make the pieces,
 * entry plans and qualities make the entries, `GRADES` with `FROM` makes the quality rows, and
 * `TRACKS` makes the steps of enhancing. The tables refer to each other by built ids, such as
 * `entry_attack` in a pool and `equip_weapon_1` in the fixed drop, so a changed name or pattern
 * must change on both sides. Lists by quality or level start at 1, and their index is one less.
 */
import type { ATTRIBUTE } from '../../src/config/Const';
import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { EQUIPMENT_PARTS, SERIES } from '../equipment';
import { GEM_TYPES } from '../gems';
import { MATERIAL } from './forgeMaterials';
import { carrying } from './weapons';

type Pairs = [itemId: string, amount: number][];

/**
 * `Object.entries` widens the keys to plain strings. The cast restores the part names and gives
 * each part the shape of the weapon's plan.
 */
const parts = Object.entries(EQUIPMENT_PARTS) as [
  Row<'equipment_db'>['part'],
  (typeof EQUIPMENT_PARTS)['WEAPON'],
][];
/**
 * `GRADES` and both growth lists need one element for each of these.
 */
const QUALITIES = range(1, 8);
const COIN = '2';

// ---- entries ----

/** By type: the attribute, and what an entry of the first quality gives on a piece of the first level. */
type EntryPlans = Readonly<Record<string, readonly [attribute: ATTRIBUTE, unit: number]>>;

/**
 * The size of the unit also decides how it grows: from 1 up it is a flat amount, below 1 a
 * percentage.
 */
const ANYWHERE: EntryPlans = { attack: ['ATTACK', 5], hp: ['HP', 40] };
const OFFENSIVE: EntryPlans = {
  critical: ['CRITICAL_RATIO', 0.005],
  critical_damage: ['CRITICAL_DAMAGE', 0.02],
  damage: ['DAMAGE_INCREASE', 0.006],
  steal: ['HPSTEAL', 0.0003],
  fire: ['FIRE_DAMAGE_INCREASE', 0.02],
  ice: ['ICE_DAMAGE_INCREASE', 0.02],
  electric: ['ELECTRIC_DAMAGE_INCREASE', 0.02],
  poison: ['POISON_DAMAGE_INCREASE', 0.02],
};
/**
 * These go to the parts whose own attribute is not `ATTACK`, and the offensive ones to the rest.
 */
const DEFENSIVE: EntryPlans = {
  defense: ['DEFENSE', 4],
  parry: ['PARRY', 0.003],
  reduction: ['DAMAGE_REDUCTION', 0.003],
  abnormal: ['ABNORMAL_RESISTANCE', 0.006],
  control: ['CONTROL_RESISTANCE', 0.006],
};
/** Only a blasphemy gives these. */
const BLASPHEMOUS: EntryPlans = {
  duling_attack: ['BASE_ATTACK_RATIO', 0.008],
  duling_hp: ['BASE_HP_RATIO', 0.01],
  duling_defense: ['BASE_DEFENSE_RATIO', 0.012],
  duling_damage: ['FINAL_DAMAGE_INCREASE', 0.005],
  duling_reduction: ['FINAL_DAMAGE_REDUCTION', 0.003],
  duling_penetration: ['ELEMENT_PENETRATION', 0.003],
};

/** By quality, as multiples of the unit. Percentages multiply each other, so they grow more slowly. */
const FLAT_GROWTH = [1, 1.8, 2.6, 3.4, 4.4, 5.4, 6.6, 8];
const PERCENT_GROWTH = [1, 1.4, 1.8, 2.2, 2.7, 3.2, 3.8, 4.5];
/** The card shows tenths of a per cent. */
const LEAST = 0.001;

/**
 * The prefix must match the `type` that `entriesOf` writes, or a pool would name types without
 * entries.
 */
const typesOf = (...plans: EntryPlans[]): string[] =>
  plans.flatMap(Object.keys).map((name) => `entry_${name}`);

const entriesOf = (plans: EntryPlans, bDuLingEntry = false) =>
  Object.entries(plans).flatMap(([name, [attribute, unit]]) =>
    QUALITIES.map((quality) => {
      const growth = (unit < 1 ? PERCENT_GROWTH : FLAT_GROWTH)[quality - 1];
      // Rounds to four decimals and lifts what is too small to be shown. The unit of `steal`,
      // 0.0003, therefore gives 0.001 up to quality 6 and first passes it at quality 7, with
      // 0.0011.
      const value = Math.max(LEAST, Math.round(1e4 * unit * growth) / 1e4);
      return [`entry_${name}_${quality}`, { type: `entry_${name}`, quality, attribute, value, bDuLingEntry }];
    }),
  );

// ---- qualities ----

/** The lowest quality that each operation takes. */
const FROM = { inlay: 3, recast: 3, refine: 4, enchant: 5, seal: 5, corrupt: 6 };

/**
 * The pairs are lowest and highest numbers. The first two grades have no holes, in step with
 * `FROM.inlay`, and the track must be a key of `TRACKS`.
 */
const GRADES: readonly [name: string, entries: number[], holes: number[], track: keyof typeof TRACKS][] = [
  ['普通', [0, 1], [0, 0], 'enhance_1'],
  ['优秀', [1, 1], [0, 0], 'enhance_1'],
  ['精良', [1, 2], [1, 1], 'enhance_2'],
  ['史诗', [2, 3], [1, 2], 'enhance_2'],
  ['传说', [3, 4], [2, 2], 'enhance_3'],
  ['神话', [4, 4], [2, 3], 'enhance_3'],
  ['至尊', [4, 5], [3, 3], 'enhance_4'],
  ['永恒', [5, 5], [3, 3], 'enhance_4'],
];

function gradeOf(quality: number): Partial<Row<'equipment_quality_db'>> {
  const [name, entryNums, maxHoleNum, enhanceId] = GRADES[quality - 1];
  /** A cost that rises by `each` with every quality from `from` on. */
  const rising = (from: number, itemId: string, each = 1): Pairs =>
    quality >= from ? [[itemId, each * (1 + quality - from)]] : [];
  // Material and coins rise together from the same quality. Recasting starts at 3, so a piece of
  // quality 5 costs 3 materials and 300 coins.
  const price = (from: number, itemId: string, coins: number): Pairs => [
    ...rising(from, itemId),
    ...rising(from, COIN, coins),
  ];
  // The ratio runs from 1 at quality 1 to 2.4 at quality 8, and entries come from at most three
  // qualities below the piece's own: 3 to 6 for quality 6. Breaking follows the same thresholds,
  // so a piece returns a material only from the quality that can use it. Quality 5 returns 100
  // coins, 5 enhancing, 3 recasting, 2 refining and 2 enchanting materials.
  return {
    name,
    attributeRatio: (4 + quality) / 5,
    godBless: quality >= 3 ? 0.08 : 0,
    godBlessRatio: 1.3,
    openedHoleNum: [0, quality >= 4 ? 1 : 0],
    maxHoleNum,
    entryNums,
    entryTypeIdPool: typesOf(ANYWHERE, ...(quality >= 3 ? [OFFENSIVE, DEFENSIVE] : [])),
    entryQualityRanges: [Math.max(1, quality - 3), quality],
    enhanceId,
    bRecast: quality >= FROM.recast,
    costRecast: price(FROM.recast, MATERIAL.recast, 100),
    bRefined: quality >= FROM.refine,
    costRefined: price(FROM.refine, MATERIAL.refine, 150),
    bSeal: quality >= FROM.seal,
    costSeal: price(FROM.seal, MATERIAL.seal, 500),
    bEnchant: quality >= FROM.enchant,
    // The forge shows the cost by the material's quality, but takes the one by the enchanted piece's. So all
    // qualities cost the same.
    costEnchant:
      quality >= 3
        ? [
            [MATERIAL.enchant, 5],
            [COIN, 800],
          ]
        : [],
    bCorruption: quality >= FROM.corrupt,
    costCorruption: price(FROM.corrupt, MATERIAL.corrupt, 1000),
    breakItems: [
      ...rising(1, COIN, 20),
      ...rising(1, MATERIAL.enhance),
      ...rising(FROM.recast, MATERIAL.recast),
      ...rising(FROM.refine, MATERIAL.refine),
      ...rising(FROM.enchant, MATERIAL.enchant, 2),
    ],
  };
}

// ---- enhancing ----

/** The top level of each track, and the levels at which its enchant slots open. */
const TRACKS = {
  enhance_1: { top: 5, slotsAt: [] },
  enhance_2: { top: 10, slotsAt: [] },
  enhance_3: { top: 15, slotsAt: [3, 10] },
  enhance_4: { top: 20, slotsAt: [3, 10, 16] },
};

/**
 * A row describes the step up from its level, so the top level has no cost and a rate of 0.
 * Success is certain up to level 3, 0.95 at level 4, and never falls below 0.3, which it reaches
 * at level 17. `slotNum` is a running total: on `enhance_4`, level 12 has passed 3 and 10 and so
 * has 2 slots.
 */
const trackOf = ({ top, slotsAt }: { top: number; slotsAt: number[] }) =>
  Object.fromEntries(
    range(0, top).map((level) => [
      level,
      {
        addPercent: level / 10,
        successRate: level < top ? Math.min(20, Math.max(6, 23 - level)) / 20 : 0,
        cost:
          level < top
            ? ([
                [MATERIAL.enhance, 1 + level],
                [COIN, 50 * (1 + level)],
              ] as Pairs)
            : [],
        slotNum: slotsAt.filter((from) => from <= level).length,
      },
    ]),
  );

/**
 * The place of a series in `SERIES` becomes its level, its icon number and part of the piece's id,
 * so inserting one in the middle renumbers all that follow. For gems, an attacking part refuses
 * those of `DEFENSE` and the other parts those of `ATTACK`; gems of any other attribute fit both.
 */
export const equipmentTables: TableRows = {
  /** "equip_weapon_1" is the plain weapon of level 1. */
  equipment_db: Object.fromEntries(
    SERIES.flatMap((series, i) =>
      parts.map(([part, { piece }]) => {
        const icon = `2d/icon/equip/${part.toLowerCase()}_${i + 1}`;
        // For other parts this is false, and spreading false adds no fields.
        const skill = part === 'WEAPON' && carrying('weapon_skill_sheng_long_ji');
        return [
          `equip_${part.toLowerCase()}_${i + 1}`,
          { name: series.name + piece, icon, dropIcon: icon, part, level: i + 1, ...skill },
        ];
      }),
    ),
  ),
  equipment_part_db: Object.fromEntries(
    parts.map(([part, { name, attribute }]) => [
      part,
      {
        name,
        ATTRIBUTE: attribute,
        entryTypeIdPool: typesOf(ANYWHERE, attribute === 'ATTACK' ? OFFENSIVE : DEFENSIVE),
        gemstoneTypeIdPool: Object.keys(GEM_TYPES).filter(
          (type) => GEM_TYPES[type].attribute !== (attribute === 'ATTACK' ? 'DEFENSE' : 'ATTACK'),
        ),
      },
    ]),
  ),
  equipment_level_db: Object.fromEntries(
    SERIES.map(({ from: [limitReinLvl, limitLvl], strength, entryRatio }, i) => {
      // Scales both ends of a range and rounds them: a strength of 2.5 would turn 10 and 15 into
      // 25 and 38.
      const scaled = (...ends: number[]) => ends.map((end) => Math.round(end * strength));
      return [
        i + 1,
        {
          equipLevel: limitLvl ? `${limitReinLvl ? `${limitReinLvl}觉` : ''}${limitLvl}级` : '无',
          limitReinLvl,
          limitLvl,
          entryAttributeRatio: entryRatio,
          ATTACK: scaled(10, 15),
          DEFENSE: scaled(5, 8),
          HP: scaled(60, 90),
        },
      ];
    }),
  ),
  equipment_quality_db: Object.fromEntries(QUALITIES.map((quality) => [quality, gradeOf(quality)])),
  equipment_entry_db: Object.fromEntries([
    ...entriesOf({ ...ANYWHERE, ...OFFENSIVE, ...DEFENSIVE }),
    ...entriesOf(BLASPHEMOUS, true),
  ]),
  equipment_enhance_db: Object.fromEntries(Object.entries(TRACKS).map(([id, track]) => [id, trackOf(track)])),
  equipment_hole_db: { 1: { breakNum: 4 }, 2: { breakNum: 3 }, 3: { breakNum: 2 }, 4: { breakNum: 2 } },
  divine_blessing_db: { 1: { itmes: [['122', 1]] }, 2: { itmes: [['122', 3]] }, 3: { itmes: [['122', 6]] } },
  epuip_base_config_db: {
    1: {
      refineNormalDistrabutionId: 'refine',
      reBlasphemyCount: 3,
      holeRepairItemId: MATERIAL.repair,
      inlayUnlcokQuality: FROM.inlay,
      recastUnlcokQuality: FROM.recast,
      refineUnlcokQuality: FROM.refine,
      enchantUnlcokQuality: FROM.enchant,
      sealUnlcokQuality: FROM.seal,
      corruptUnlcokQuality: FROM.corrupt,
    },
  },
  normal_distrabution_param_db: {
    /** Where a main value lies in its range, in per cent. */
    refine: {
      min: 0,
      max: 100,
      mu: 0,
      sigma: 1,
      totalSampleAmount: 120,
      partSampleStart: -40,
      partSampleEnd: 40,
    },
  },
  stage_fix_drop_db: {
    /** The first boss leaves a weapon that is worth wearing and has a hole for the first gem. */
    1: {
      condition: 'HAVE_HOLE_EQUIP_AMOUNT<1',
      equipmentId: 'equip_weapon_1',
      quality: 3,
      entryIds: ['entry_attack_3', 'entry_critical_2'],
      mainValue: 14,
      holeAmount: 1,
    },
  },
};
