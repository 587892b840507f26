/*
 * Checks the sample tables against the battle code: entries must have complete texts, and their
 * scripts must exist as classes. Each test collects the offenders and compares them with an empty
 * list, so a failure names them all at once.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { beforeAll, expect, test } from 'vitest';
import { BuffSystem } from '../src/battle/effects/BuffSystem';
import { _ActorClassRegister } from '../src/battle/registry/_ActorClassRegister';
import { SkillSystem } from '../src/battle/skills/SkillSystem';
import { _AutoExportDb_init, db } from '../src/config/db';
import { readTables } from '../src/config/tableStore';
import { formatTemplateString } from '../src/core/helpers/format';
import { sampleTables } from './tables/packTables';

// Every test reads `db`, and the last one also the class registers, so all of this has to be done
// before the first.
beforeAll(() => {
  readTables(sampleTables());
  _AutoExportDb_init();
  _ActorClassRegister.init();
});

/** A place such as "{p3}" is left when there is no third parameter, and is no number when that is a word. */
const UNFILLED = /[{}]|NaN/;

test('every entry can be shown to a player', () => {
  const bare = Object.values(db.get_entry()).filter(
    ({ name, desc, icon }) => !name || !desc || !icon || UNFILLED.test(desc),
  );
  expect(bare.map(({ id }) => id)).toEqual([]);
});

test('the signs beside the hero are explained with figures of the skills that show them', () => {
  const unfilled = readdirSync('src/battle/skills', { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts'))
    .flatMap((file) => {
      // A skill's file name is taken as its script name, which links the source to the entries
      // that run it.
      const script = basename(file, '.ts');
      const entries = Object.values(db.get_entry()).filter(
        ({ logic }) => db.get_from_entry_logic(logic)!.script === script,
      );
      // Finds only signs written as a literal in single quotes; one passed in a variable goes
      // unchecked.
      const shown = readFileSync(`src/battle/skills/${file}`, 'utf8').matchAll(/showIcon\('(\w+)'/g);
      return [...shown].flatMap(([, sign]) =>
        entries.map(({ params }) => formatTemplateString(db.get_from_role_buff_db(sign)!.desc, params)),
      );
    })
    .filter((text) => UNFILLED.test(text));
  expect(unfilled).toEqual([]);
});

test('the script of every entry is a registered class', () => {
  const missing = Object.values(db.get_entry()).flatMap(({ logic }) => {
    const { script, category, runtimeCategory } = db.get_from_entry_logic(logic)!;
    // Other categories and child entries aren't looked up in the two registers.
    if (category !== 'RUNTIME' || runtimeCategory === 'CHILD_ENTRY') return [];
    const classes =
      runtimeCategory === 'BUFF' ? BuffSystem.registedBuffClass : SkillSystem.registedSkillClass;
    // Own keys only, so a script called `constructor` wouldn't pass by inheritance.
    return Object.hasOwn(classes, script) ? [] : [script];
  });
  expect([...new Set(missing)]).toEqual([]);
});
