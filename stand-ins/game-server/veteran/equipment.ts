/*
 * Equips a role with a fixed set of pieces and fills its bag with more. Each plan names an item, a
 * quality and the params that matter; make rolls an ordinary piece and lays those params over it.
 * WORN goes into the equipment slots, while HELD and the loot are granted together. All rolls are
 * taken in turn from one seeded source, so a plan that is added or moved changes the rolls of the
 * pieces made after it.
 */
import {
  EQUIPMENT_ENTRY_STATE,
  EQUIPMENT_GEMSTONE_SLOT_STATE,
  EQUIPMENT_LOCK_STATE,
  EQUIPMENT_PART,
} from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import type { EquipmentData, GemstoneSlot } from '../../../src/equipment/EquipmentData';
import { scaledMainValue } from '../../../src/equipment/equipmentAttributes';
import { plainEntry, randomEquipmentId, rollLevelValue } from '../../../src/equipment/equipmentGenerator';
import { entryRowOf } from '../../../src/equipment/forgeRules';
import type { Start } from '../Commands';
import { equipmentFrom } from '../newThings';
import { Players } from '../Players';
import { wornOf } from '../pieces';

const ENTRY = EQUIPMENT_ENTRY_STATE;
const HOLE = EQUIPMENT_GEMSTONE_SLOT_STATE;
/** Every veteran has the same pieces. */
const SEED = 15;
const LOOT = 24;

type Param = EquipmentData['param'];
/** `entries` come first, in place of as many of the rolled ones. */
type Plan = readonly [itemId: string, quality: number, more?: Partial<Param> & { entries?: Param['entrys'] }];

const hole = (state: GemstoneSlot['state'], gemstoneId: string | null = null): GemstoneSlot => ({
  state,
  gemstoneId,
  openHoleCount: 0,
});
/**
 * With null the hole is open but empty.
 */
const gem = (gemstoneId: string | null) => hole(HOLE.opened, gemstoneId);
const entry = (id: string, state: EQUIPMENT_ENTRY_STATE) => ({ ...plainEntry(id), state });
const LOCKED = { lockState: EQUIPMENT_LOCK_STATE.lock };

/**
 * At most one plan for each part: the slot is found by the part in the item's row, and a later
 * piece would replace an earlier one.
 */
const WORN: readonly Plan[] = [
  [
    'equip_weapon_4',
    6,
    {
      ...LOCKED,
      enhanceLvl: 3,
      enchantEntryIds: ['entry_critical_4'],
      gemstoneSlots: [gem('gem_1_3'), gem(null), hole(HOLE.close)],
    },
  ],
  ['equip_hand_guard_4', 5, { enhanceLvl: 6, gemstoneSlots: [gem('gem_4_2'), hole(HOLE.breaked)] }],
  [
    'equip_necklace_4',
    7,
    {
      enhanceLvl: 11,
      bGodBless: true,
      enchantEntryIds: [null, 'entry_attack_5'],
      gemstoneSlots: [gem('gem_5_5'), gem('gem_1_4'), gem('gem_6_6')],
    },
  ],
  ['equip_ring_3', 3],
  ['equip_headwear_4', 4, { enhanceLvl: 10 }],
  [
    'equip_top_4',
    5,
    { enhanceLvl: 4, bSealed: true, entries: [entry('entry_duling_hp_4', ENTRY.blasphemyed)] },
  ],
  ['equip_bottoms_3', 4, { enhanceLvl: 2 }],
  ['equip_boots_2', 2],
];

const HELD: readonly Plan[] = [
  ['equip_weapon_lie_di_zhan_5', 7, { bGodBless: true }],
  ['equip_weapon_gui_ying_shan_4', 5, { gemstoneSlots: [gem('gem_1_2'), hole(HOLE.close)] }],
  ['equip_weapon_bai_gui_ye_xing_7', 8, LOCKED],
  ['equip_ring_5', 6],
  ['equip_necklace_5', 6, { bSealed: true, entries: [entry('entry_steal_3', ENTRY.seal)] }],
  ['equip_headwear_6', 8],
  [
    'equip_boots_4',
    5,
    {
      bSealed: true,
      entries: [
        {
          ...entry('entry_control_2', ENTRY.blasphemying),
          blasphemyEntryIds: ['entry_duling_attack_4', 'entry_duling_hp_5', 'entry_duling_damage_3'],
        },
      ],
    },
  ],
  [
    'equip_bottoms_5',
    7,
    {
      enhanceLvl: 5,
      bSealed: true,
      bCorruptioned: true,
      entries: [
        entry('entry_duling_defense_6', ENTRY.corruption_blasphemyed),
        entry('entry_parry_5', ENTRY.corruption),
      ],
      gemstoneSlots: [
        hole(HOLE.corruption_opened, 'gem_2_4'),
        hole(HOLE.corruption_opened),
        hole(HOLE.corruption_breaked),
      ],
    },
  ],
  [
    'equip_hand_guard_5',
    6,
    {
      bCorruptioned: true,
      entries: [entry('entry_fire_4', ENTRY.corruption_seal)],
      gemstoneSlots: [hole(HOLE.corruption_opened), hole(HOLE.close)],
    },
  ],
];

/** His pieces show every state and allow every operation; beside them lies the loot of a few runs. */
export const equipmentVeteran: Start = (call) => {
  // Used only as a source of seeded numbers. Being separate from call.players, it gives the same
  // rolls whatever has been drawn there before.
  const dice = new Players(undefined, SEED);
  const draw = () => dice.random();
  const make = ([itemId, quality, { entries = [], ...more } = {}]: Plan): EquipmentData => {
    const piece = equipmentFrom(call.players, { itemId, quality }, draw);
    const { param } = piece;
    // The plans are constants shared by all calls, so their slots and lists are cloned; otherwise
    // a change to one role's piece would alter the plan for the next. The plan's params come last
    // and win over the rolled ones.
    Object.assign(param, { skillId: db.get_from_equipment_db(itemId)?.skillId ?? '' }, structuredClone(more));
    const givenTypes = entries.map(({ id }) => entryRowOf(id)?.type);
    // Drops rolled entries of a type that the plan already gives, so that the given ones do not
    // double a type.
    const others = param.entrys.filter(({ id }) => !givenTypes.includes(entryRowOf(id)?.type));
    // The piece keeps the number of entries it was rolled with. With four rolled, two given and
    // one of the rolled dropped for its type, five remain and the last is cut. Given entries
    // beyond the rolled number would be cut too.
    param.entrys = [...structuredClone(entries), ...others].slice(0, param.entrys.length);
    param.historyMaxEnhanceLvl = param.enhanceLvl;
    // Has to follow the overrides, because bGodBless from the plan enters into the value.
    param.mainAttributeValue = scaledMainValue(rollLevelValue(itemId, draw), quality, param.bGodBless);
    return piece;
  };
  const parts = Object.values(EQUIPMENT_PART);
  // Item, part and quality run in cycles of different lengths to give a mixture. For i = 7 the
  // first argument is 1 + 2 = 3 and the quality is 1 + 1 = 2. The ids are drawn here, before any
  // piece is made.
  const loot = Array.from(
    { length: LOOT },
    (_, i): Plan => [randomEquipmentId(1 + (i % 5), parts[i % parts.length], draw)!, 1 + (i % 6)],
  );
  for (const plan of WORN) wornOf(call)[db.get_from_equipment_db(plan[0])!.part] = make(plan);
  call.grant([...HELD, ...loot].map(make));
};
