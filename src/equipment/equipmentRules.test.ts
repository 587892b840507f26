/*
 * Checks the generator, the attribute sums, the forge's verdicts, the refine bar and the number
 * texts against the sample tables. The tables are loaded once before the tests, and most tests
 * then build a ring with fixed draws and override just the fields that matter to them. The verdict
 * cases sit in one table of name, rule, overrides and expected code. Where a rule needs a role, a
 * small object with three methods plays that part.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { prepareSampleGame } from '../../stand-ins/game-server/sampleGame';
import { entryValueText, oneDecimalText } from '../config/attributes';
import { EQUIPMENT_ENTRY_STATE, EQUIPMENT_GEMSTONE_SLOT_STATE } from '../config/Const';
import { db } from '../config/db';
import { ERROR_CODE } from '../config/ERROR_CODE';
import type { RoleState } from '../role/RoleState';
import type { EquipmentData, GemstoneSlot } from './EquipmentData';
import { finalAttributes, mainValueRange, nextBaseAttributes } from './equipmentAttributes';
import { makeEquipment, plainEntry } from './equipmentGenerator';
import * as rules from './forgeRules';
import { showRefineBar } from './refineBar';

const { seal, blasphemying, corruption_seal } = EQUIPMENT_ENTRY_STATE;
const HOLE = EQUIPMENT_GEMSTONE_SLOT_STATE;

// The tables are loaded here, after the case lists in this file have been built. Those lists may
// therefore hold only overrides and functions, and must not call ring themselves.
beforeAll(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  prepareSampleGame();
});

function ring(more: Partial<EquipmentData['param']> = {}, itemId = 'equip_ring_1'): EquipmentData {
  // The constant draw makes every ring alike. The quality goes into the recipe as well as the
  // overrides, so that the rolled main value and holes fit it.
  const piece = makeEquipment(
    { itemId, quality: more.quality ?? 6, entryIds: ['entry_attack_3'] },
    () => 0.5,
  )!;
  // Overrides replace whole fields: a given entrys or gemstoneSlots list takes the place of the
  // rolled one.
  Object.assign(piece.param, more);
  return piece;
}
const entry = (id: string, state: EQUIPMENT_ENTRY_STATE) => ({ ...plainEntry(id), state });
const hole = (state: GemstoneSlot['state'], gemstoneId: string | null = null) => ({
  state,
  gemstoneId,
  openHoleCount: 1,
});
/**
 * The cast hides that only these three methods exist, so a rule that calls another one fails at
 * run time. amountOf counts the objects held and ignores their amount field.
 */
const roleWith = (record: object, ...held: { itemId: string }[]) =>
  ({
    record: () => record,
    itemsOf: (id: string) => held.filter(({ itemId }) => itemId === id),
    amountOf: (id: string) => held.filter(({ itemId }) => itemId === id).length,
  }) as unknown as RoleState;

test('every rolled piece stays within the ranges of its quality and the pools of its part', () => {
  for (const { id: itemId, part } of Object.values(db.get_equipment_db())) {
    for (const grade of Object.values(db.get_equipment_quality_db())) {
      // No draw is passed, so the rolls differ from run to run. That is why ranges are checked
      // here and not exact values.
      const piece = makeEquipment({ itemId, quality: grade.quality })!;
      const { mainAttributeValue, entrys, gemstoneSlots, skillId } = piece.param;
      const rows = entrys.map(({ id }) => db.get_from_equipment_entry_db(id)!);
      const within = (value: number, [low, high]: number[]) => value >= low && value <= high;
      const { entryTypeIdPool } = db.get_from_equipment_part_db(part)!;
      // The main value is floored because mainValueRange floors its ends: with a top of 24.9 cut
      // to 24, a value of 24.7 would otherwise seem too high. The lower bound for types is at
      // least the number of entries, so 3 entries of only 2 types fail, which proves that no type
      // comes twice.
      expect({
        main: within(Math.floor(mainAttributeValue), mainValueRange(piece)),
        holes: within(gemstoneSlots.length, grade.maxHoleNum),
        types: within(new Set(rows.map(({ type }) => type)).size, [
          Math.max(rows.length, grade.entryNums[0]),
          grade.entryNums[1],
        ]),
        entries: rows.every(
          (row) => entryTypeIdPool.includes(row.type) && within(row.quality, grade.entryQualityRanges),
        ),
        skill: !!skillId === (part === 'WEAPON'),
      }).toEqual({ main: true, holes: true, types: true, entries: true, skill: true });
    }
  }
});

test('what a recipe gives is taken as it is, and a blessing multiplies the main value', () => {
  const recipe = {
    itemId: 'equip_ring_1',
    quality: 6,
    entryIds: ['entry_parry_8'],
    mainValue: 100,
    holeAmount: 2,
  };
  // One constant serves for every draw: 0.5 misses the chance of a blessing and 0.01 meets it. The
  // quality doubles the given 100 to 200, and the blessing multiplies that by 1.3 to 260.
  const [plain, blessed] = [0.5, 0.01].map((luck) => makeEquipment(recipe, () => luck)!.param);
  expect(plain).toMatchObject({
    uuid: -1,
    mainAttributeValue: 200,
    bGodBless: false,
    entrys: [{ id: 'entry_parry_8' }],
  });
  expect(plain.gemstoneSlots.map(({ state }) => state)).toEqual([HOLE.opened, HOLE.opened]);
  expect(blessed).toMatchObject({ mainAttributeValue: 260, bGodBless: true });
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect(makeEquipment({ itemId: 'nothing', quality: 1 })).toBeUndefined();
});

test('a gem counts in a broken hole too, and there is no value above the top level', () => {
  // Without entries, only the main value and the gem are left in the sum. Level 15 lifts 10 to 25,
  // and the gem's value is added unscaled.
  const piece = ring({
    mainAttributeValue: 10,
    entrys: [],
    enhanceLvl: 15,
    gemstoneSlots: [hole(HOLE.breaked, 'gem_1_1')],
  });
  expect(finalAttributes(piece)).toEqual({ ATTACK: 25 + db.get_from_gemstone_db('gem_1_1')!.attributeValue });
  expect(nextBaseAttributes(piece)).toEqual({ ATTACK: 0 });
});

// The first two rows set the limit for equip_ring_5 at exactly level 40. The third shows that one
// awakening outweighs the level, even at level 0.
test.each([
  [0, 39, 'equip_ring_5', false],
  [0, 40, 'equip_ring_5', true],
  [1, 0, 'equip_ring_5', true],
  [0, 60, 'equip_ring_6', false],
])('at awakening %i and level %i, %s can be worn: %s', (awakeningLevel, level, itemId, bCan) => {
  expect(rules.canWear(roleWith({ awakeningLevel, level }), itemId)).toBe(bCan);
});

/**
 * Rules that need more than the piece are wrapped to this shape, so one test body can run them
 * all.
 */
type Verdict = (piece: EquipmentData) => ERROR_CODE;
/**
 * Some pieces break two rules at once to pin down which code wins: corruption is reported before
 * the top level when enhancing, and the recast limit before the seal. Enchant slots go by the
 * highest level ever reached, so slot 1 opens at 10 although the ring itself is at level 0.
 */
const CASES: [string, Verdict, Partial<EquipmentData['param']>, keyof typeof ERROR_CODE][] = [
  ['enhance at the top', rules.enhanceVerdict, { enhanceLvl: 15 }, 'HAVE_NO_NEXT_LEVEL'],
  [
    'enhance when corrupted',
    rules.enhanceVerdict,
    { enhanceLvl: 15, bCorruptioned: true },
    'ALREADY_CORRUPTED',
  ],
  [
    'open without a closed hole',
    (p) => rules.openHoleVerdict(p, '102'),
    { gemstoneSlots: [hole(HOLE.breaked)] },
    'FULL',
  ],
  ['repair a missing hole', (p) => rules.repairVerdict(p, 7), {}, 'NOT_BREAKED'],
  [
    'inlay when corrupted',
    (p) => rules.inlayVerdict(p, 0),
    { bCorruptioned: true, gemstoneSlots: [hole(HOLE.corruption_opened)] },
    'SUCCESS',
  ],
  ['recast a sealed entry', rules.recastVerdict, { entrys: [entry('entry_hp_3', seal)] }, 'SEALING'],
  ['recast at the top', rules.recastVerdict, { entrys: [entry('entry_hp_6', seal)] }, 'MAX_RECAST'],
  ['recast an entry without a row', rules.recastVerdict, { entrys: [entry('', blasphemying)] }, 'SUCCESS'],
  ['refine a common piece', rules.refineVerdict, { quality: 1 }, 'CONDITION_NOT_MEET'],
  ['seal twice', (p) => rules.sealVerdict(p, 9), { bSealed: true }, 'ALREADY_SEALED'],
  ['seal no entry', (p) => rules.sealVerdict(p, -1), {}, 'INVALID_PARAM'],
  [
    'blaspheme when corrupted',
    (p) => rules.blasphemyVerdict(p, 0),
    { bCorruptioned: true, entrys: [entry('', corruption_seal)] },
    'SUCCESS',
  ],
  ['confirm a plain entry', (p) => rules.confirmVerdict(p, 0, 0), {}, 'NOT_BLASPHEMYING'],
  [
    'enchant a slot that was once reached',
    (p) => rules.enchantSlotVerdict(p, 1),
    { historyMaxEnhanceLvl: 10 },
    'SUCCESS',
  ],
  ['enchant a locked slot', (p) => rules.enchantSlotVerdict(p, 1), { historyMaxEnhanceLvl: 9 }, 'LOCKED'],
  [
    'enchant beyond the slots',
    (p) => rules.enchantSlotVerdict(p, 2),
    { historyMaxEnhanceLvl: 15 },
    'INVALID_IDX',
  ],
  [
    'enchant a piece with itself',
    (p) =>
      rules.enchantWithVerdict(roleWith({}, p), p, {
        slot: 0,
        materialId: p.itemId,
        materialUuid: p.param.uuid,
      }),
    { historyMaxEnhanceLvl: 3 },
    'MATERIAL_INVAILD',
  ],
  ['corrupt a lesser piece', rules.corruptVerdict, { quality: 5, bCorruptioned: true }, 'NOT_SUPPORT'],
];
test.each(CASES)('%s', (_, verdict, param, code) => {
  expect(verdict(ring(param))).toBe(ERROR_CODE[code]);
});

test('an enchant entry must be new to the other slots, and better than the one that it replaces', () => {
  const base = ring({ enchantEntryIds: ['entry_attack_3', 'entry_fire_1'] });
  // For slot 0, entry_attack_4 beats the entry_attack_3 there, and entry_hp_1 is of a new type.
  // The rest fail in turn: equal to the present entry, of the type already in slot 1, and without
  // a row.
  const ids = ['entry_attack_4', 'entry_hp_1', 'entry_attack_3', 'entry_fire_8', 'no_row'];
  expect(rules.sortEnchantEntries(base, 0, ring({ entrys: ids.map(plainEntry) }))).toEqual({
    vaildEntryIds: ids.slice(0, 2),
    invalidEntryIds: ids.slice(2),
  });
});

test('a hole waits only for a gem of a type that the part takes and the piece lacks', () => {
  const piece = ring({ gemstoneSlots: [hole(HOLE.opened, 'gem_1_1'), hole(HOLE.opened), hole(HOLE.close)] });
  const holesFor = (itemId: string) => rules.fillableHoles(roleWith({}, { itemId }), piece);
  // The piece already has a gem of the first one's type, and the part does not take the second.
  // The third fits, but only in hole 1, as hole 0 is filled and hole 2 is closed.
  expect(['gem_1_5', 'gem_3_1', 'gem_4_1'].map(holesFor)).toEqual([[], [], [1]]);
  // Each of the three holes has an openHoleCount of 1, yet only one is taken off, so the counts
  // are not added together.
  expect(rules.failuresLeft(piece)).toBe(db.get_from_equipment_hole_db(3)!.breakNum - 1);
});

// Each of the five bars stands for 20 percent: 25 is halfway from 20 to 30, which fills two bars
// and half of the third. A value of 30.4 still shows 100%, not more.
test.each([
  [24, [1, 1, 0, 0, 0], '40%'],
  [25, [1, 1, 0.5, 0, 0], '50%'],
  [30.4, [1, 1, 1, 1, 1], '100%'],
])('a main value of %d between 20 and 30 fills the refine bar to %j', (mainAttributeValue, filled, text) => {
  // The bars start at -1, so a bar that should be empty must really be set to 0.
  const bars = filled.map(() => ({ value: -1 }));
  const label = { text: '' };
  showRefineBar(bars as never, label, ring({ mainAttributeValue }));
  expect([bars.map(({ value }) => value), label.text]).toEqual([filled, text]);
});

test('values are rounded to two decimals before the second is dropped', () => {
  // 0.09999 is 9.999%, which rounds to 10.00 and shows as 10.0%. 0.0999 is 9.99% and loses its
  // last digit, giving 9.9%.
  const percents = [0.09999, 0.0999, 0.06].map((value) => entryValueText('CRITICAL_RATIO', value));
  expect([...percents, entryValueText('HP', 12.9), oneDecimalText(12.36)]).toEqual([
    '10.0%',
    '9.9%',
    '6.0%',
    '12',
    '12.3',
  ]);
});
