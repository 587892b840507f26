import { beforeAll, expect, test } from 'vitest';
import { BuffSystem } from '../src/battle/effects/BuffSystem';
import { _ActorClassRegister } from '../src/battle/registry/_ActorClassRegister';
import { SkillSystem } from '../src/battle/skills/SkillSystem';
import { _AutoExportDb_init, db } from '../src/config/db';
import { readTables } from '../src/config/tableStore';
import { sampleTables } from './tables/packTables';

beforeAll(() => {
  readTables(sampleTables());
  _AutoExportDb_init();
  _ActorClassRegister.init();
});

test('every entry can be shown to a player', () => {
  // A place such as "{p3}" is left when there is no third parameter.
  const bare = Object.values(db.get_entry()).filter(
    ({ name, desc, icon }) => !name || !desc || !icon || /[{}]/.test(desc),
  );
  expect(bare.map(({ id }) => id)).toEqual([]);
});

test('the script of every entry is a registered class', () => {
  const missing = Object.values(db.get_entry()).flatMap(({ logic }) => {
    const { script, category, runtimeCategory } = db.get_from_entry_logic(logic)!;
    if (category !== 'RUNTIME' || runtimeCategory === 'CHILD_ENTRY') return [];
    const classes =
      runtimeCategory === 'BUFF' ? BuffSystem.registedBuffClass : SkillSystem.registedSkillClass;
    return Object.hasOwn(classes, script) ? [] : [script];
  });
  expect([...new Set(missing)]).toEqual([]);
});
