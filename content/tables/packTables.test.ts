/*
 * Checks the sample tables as a whole, after loading them into the db through the same reader that
 * the game's config code offers. The tests share that db and only read from it. They collect
 * offenders in a list and expect it to be empty, so one failing run names them all rather than the
 * first.
 */
import { beforeAll, expect, test } from 'vitest';
import { monstersOf } from '../../src/battle/runtime/stageRooms';
import { Condition } from '../../src/config/Condition';
import { _AutoExportDb_init, db } from '../../src/config/db';
import { AD_EVENT_DB_ID } from '../../src/config/ids/AD_EVENT_DB_ID';
import { CHANNEL_MODULE_DB_ID } from '../../src/config/ids/CHANNEL_MODULE_DB_ID';
import { COLLISION_DETECTION_DB_ID } from '../../src/config/ids/COLLISION_DETECTION_DB_ID';
import { ROLE_BUFF_DB_ID } from '../../src/config/ids/ROLE_BUFF_DB_ID';
import { SHOP_DB_ID } from '../../src/config/ids/SHOP_DB_ID';
import { readTables } from '../../src/config/tableStore';
import { TABLES } from '../../src/config/tables';
import { ROOMS } from '../battle/rooms';
import { sampleTables } from './packTables';

// The document has to be in the table store before the db is initialised. The hook runs after the
// `test.each` list is evaluated, so that list can hold table names but no rows.
beforeAll(() => {
  readTables(sampleTables());
  _AutoExportDb_init();
});

const rows = (table: string): Record<string, any>[] => {
  const found: Record<string, any>[] = [];
  // The row is taken as the last argument, so it does not matter how many keys are passed before
  // it.
  db.getDataBase(table)!._foreachData2((...args) => {
    found.push(args.at(-1));
  });
  return found;
};

test('every table is there, and every value is of the kind that its field says', () => {
  // A failed calculation leaves NaN, whose `typeof` is still "number", hence the extra check for
  // `I`.
  const kinds: Record<string, (value: any) => boolean> = {
    S: (value) => typeof value === 'string',
    I: (value) => typeof value === 'number' && !Number.isNaN(value),
    B: (value) => typeof value === 'boolean',
  };
  const wrong: string[] = [];
  for (const table of Object.keys(TABLES)) {
    const { fieldName_2_type } = db.getDataBase(table)!;
    for (const row of rows(table)) {
      for (const [name, type] of Object.entries(fieldName_2_type)) {
        // A type without an entry in `kinds` counts as a list. Only the outer array is checked,
        // not its elements.
        const fits = kinds[type] ?? Array.isArray;
        // Rows may leave fields out, so undefined passes; null does not.
        if (row[name] !== undefined && !fits(row[name])) wrong.push(`${table}.${name}: ${row[name]}`);
      }
    }
  }
  expect(wrong).toEqual([]);
});

/** Field → the table whose rows it names. */
const REFERENCES: readonly [table: string, field: string, target: string][] = [
  ['entry', 'logic', 'entry_logic'],
  ['standard_abnormal_debuff_db', 'entryId', 'entry'],
  ['monster_prefab_db', 'entryIds', 'entry'],
  ['monster_prefab_db', 'detectionId', 'collision_detection_db'],
  ['monster_special_hp_db', 'id', 'monster_prefab_db'],
  ['skill_zhao_huan_db', 'prefab', 'monster_prefab_db'],
  ['world_boss_db', 'PREFAB', 'monster_prefab_db'],
  ['world_boss_db', 'stageId', 'stage_db'],
  ['role_normal_atk_db', 'detectionId', 'collision_detection_db'],
  ['weapon_skill_db', 'entryIds', 'entry'],
  ['equipment_db', 'skillId', 'weapon_skill_db'],
  ['equipment_db', 'level', 'equipment_level_db'],
  ['stage_db', 'roomModules', 'room_module_db'],
  ['stage_db', 'baseRewards', 'item_db'],
  ['element_dungeons_db', 'stageId', 'stage_db'],
  ['chaos_dungeons_db', 'stageId', 'stage_db'],
  ['prop_star_db', 'propId', 'prop_db'],
  ['prop_star_db', 'entryId', 'entry'],
  ['pet_ge_db', 'skillId', 'entry'],
  ['pet_ge_db', 'costs', 'item_db'],
  ['pet_element_base_db', 'skillId', 'entry'],
  ['pet_element_combo_db', 'skillId', 'entry'],
  ['pet_skill_db', 'attribute', 'role_attribute_db'],
  ['pet_talent_skill_db', 'entryIds', 'entry'],
  ['pet_db', 'weaponEntryLogicId', 'entry_logic'],
  ['pet_db', 'talentSkillDropId', 'drop_db'],
  ['talent_db', 'entryId', 'entry'],
  ['rune_db', 'skillId', 'entry'],
  ['rune_db', 'withCoreId', 'role_core_db'],
  ['role_profession_db', 'unlockCoreId', 'role_core_db'],
  ['role_profession_db', 'category', 'role_profession_category_db'],
  ['role_level_db', 'attributeNames', 'role_attribute_db'],
  ['item_db', 'quality', 'universal_quality_db'],
  ['item_merge_db', 'mergedItemId', 'item_db'],
  ['item_recover_db', 'id', 'item_db'],
  ['shop_db', 'mainCoinId', 'item_db'],
  ['panel_db', 'triggerAdEventId', 'ad_event_db'],
  ['panel_db', 'deamonAdEventId', 'ad_event_db'],
  ['ad_event_db', 'cdCopId', 'cop_db'],
  ['channel_slot_db', 'moduleId', 'channel_module_db'],
  ['play_method_db', 'guideId', 'guide_db'],
];

test('what rows name is there', () => {
  const missing: string[] = [];
  for (const [table, field, target] of REFERENCES) {
    for (const row of rows(table)) {
      // `flat` lets a single id and a list of ids be treated alike, and the filter drops ids that
      // are unset or empty.
      const named = [row[field]].flat().filter((id) => id);
      // Lists of pairs need their own path, or amounts would be looked up as ids: [['401', 20],
      // ['402', 1]] has to yield 401 and 402, without 20 and 1. An empty list has no first element
      // and ends up as no ids.
      const ids = Array.isArray(row[field]?.[0]) ? row[field].map(([id]: [string]) => id) : named;
      for (const id of ids) {
        if (!db.getDataBase(target)!._get1(id, true)) missing.push(`${table}.${field}: ${id}`);
      }
    }
  }
  expect(missing).toEqual([]);
});

test.each([
  ['ad_event_db', AD_EVENT_DB_ID],
  ['channel_module_db', CHANNEL_MODULE_DB_ID],
  ['collision_detection_db', COLLISION_DETECTION_DB_ID],
  ['role_buff_db', ROLE_BUFF_DB_ID],
  ['shop_db', SHOP_DB_ID],
])('the ids of %s are those that hosts and servers know', (table, known) => {
  const ids = Object.keys((db as any)[`get_${table}`]());
  // Checks one direction only: a known id may lack a row, but a row may not have an unknown id.
  // `Object.hasOwn` keeps inherited names such as `toString` from counting as known.
  expect(ids.filter((id) => !Object.hasOwn(known, id))).toEqual([]);
});

test('the texts of skills have their figures filled in', () => {
  const texts = ['entry', 'weapon_skill_db', 'pet_ge_db']
    .flatMap(rows)
    .map((row) => row.desc ?? row.skillDesc);
  // A brace or bracket still in the text is a placeholder that was not replaced, and NaN is a
  // figure that could not be worked out.
  expect(texts.filter((text) => /[{[]|NaN/.test(text))).toEqual([]);
  // One text is compared in full, tags included, because the pattern above cannot tell a wrong
  // figure from a right one. Changing this entry's 16% or 210% means changing it here too.
  expect(db.get_from_entry('SkillBDHongLei2')?.desc).toBe(
    '<u>lei_ji</u>有16%的概率化为<u>hong_lei</u>，造成雷击的210%伤害。',
  );
});

test('every level that is paid for says something new', () => {
  const texts = ['rune_db', 'prop_star_db', 'wuhun_talent_db'].flatMap(rows).map(({ desc }) => desc);
  // `indexOf` finds the first equal text, so each later repeat is reported. The three tables are
  // compared as one list; a rune may not repeat the text of a prop either.
  expect(texts.filter((text, i) => texts.indexOf(text) !== i)).toEqual([]);
});

test('a stage with the bars of a boss ends in his lair', () => {
  const guarded = rows('stage_db').filter(({ bossBloodNum }) => bossBloodNum);
  const empty = guarded.filter(({ roomModules }) => {
    // Only the last room counts, so a boss in an earlier room does not satisfy the test. The room
    // module's `readPath` is the key into `ROOMS`.
    const lair = ROOMS[db.get_from_room_module_db(roomModules.at(-1))!.readPath];
    return !monstersOf(lair).some(({ id }) => id === 'boss');
  });
  expect(empty.map(({ name }) => name)).toEqual([]);
});

test('conditions of the tables are well-formed', () => {
  const operands: string[] = [];
  // Stands in for the lookup of real values: it records each operand it is asked for and answers
  // 1, so no role or stage state is needed.
  const note = (operand: string) => {
    operands.push(operand);
    return 1;
  };
  for (const table of Object.keys(TABLES)) {
    for (const row of rows(table)) {
      for (const [name, value] of Object.entries(row)) {
        // The `$` keeps out texts such as `conditionDesc`, while ignoring case lets in both
        // `condition` and `unlockCondition`.
        if (/condition$/i.test(name) && table !== 'ad_event_db') Condition.tryAnalysisCondition(value, note);
      }
    }
  }
  // An operand is a number or a name in capitals with at most one argument: `ROLE_LEVEL` and
  // `ITEM_AMOUNT(skin_2)` pass, while a lower-case name or empty parentheses are reported.
  expect(operands.filter((operand) => !/^(\d+|[A-Z_]+(\(\w+\))?)$/.test(operand))).toEqual([]);
});
