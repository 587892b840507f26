/*
 * Turns lists of command-line arguments into picture sheets of a fight. Each list is parsed into a
 * fight plan and into settings for the shots; the page plays the plan and answers one picture as a
 * data address, which is written to the file that the arguments name. One browser serves all
 * sheets, one after another.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { parseArgs } from 'node:util';
import type { FightPlan } from '../replay/arena';
import { TestBrowser } from './openBrowser';
import { withFight } from './openFight';

/**
 * The literal types let parseArgs tell which values are strings and which are booleans.
 */
const text = (fallback = '') => ({ type: 'string', default: fallback }) as const;
const flag = { type: 'boolean', default: false } as const;
const OPTIONS = {
  out: text('.cache/fight.png'),
  entries: text(),
  attributes: text(),
  monsters: text('mon01,mon01,mon02'),
  skills: text(),
  landscape: text(),
  affixes: text(),
  domains: text(),
  each: text(),
  when: text('true'),
  from: text('0'),
  every: text('0.25'),
  count: text('12'),
  seed: text('1'),
  auto: flag,
  pet: flag,
  whole: flag,
  mortal: flag,
};

/**
 * Splitting an empty text gives one empty name, which the filter drops, so an option left out
 * means an empty list.
 */
const list = (names: string): string[] => names.split(',').filter(Boolean);
/** Nobody falls before the pictures are taken. */
const KEEP_ALIVE =
  'for (const one of [hero, ...battle.enemies.items]) if (one.hpRatio < 0.6) one.hp = one.HP;';

/** Saves a sheet for each list of arguments; answers how many errors the page has logged. */
export async function fightPictures(sheets: string[][]): Promise<number> {
  const browser = await TestBrowser.start();
  let faults = 0;
  try {
    for (const args of sheets) {
      const { values } = parseArgs({ args, options: OPTIONS });
      // The caller's own statements are appended to KEEP_ALIVE in one script, so that text has to
      // end with a semicolon.
      const shots = {
        each: (values.mortal ? '' : KEEP_ALIVE) + values.each,
        when: values.when,
        from: Number(values.from),
        every: Number(values.every),
        count: Number(values.count),
        bWhole: values.whole,
      };
      const { value, errors } = await withFight(browser, planOf(values), (page) =>
        page.evaluate((wanted) => arena.pictures(wanted), shots),
      );
      mkdirSync(dirname(values.out), { recursive: true });
      // What follows the comma is the picture in base64; the comma itself is passed over by Node's
      // decoder.
      writeFileSync(values.out, Buffer.from(value.slice(value.indexOf(',')), 'base64'));
      // Prints each different error once under the file's path, while the count below includes
      // repeats.
      process.stdout.write(`${[values.out, ...new Set(errors)].join('\n  ✗ ')}\n`);
      faults += errors.length;
    }
  } finally {
    await browser.close();
  }
  return faults;
}

function planOf(values: ReturnType<typeof parseArgs<{ options: typeof OPTIONS }>>['values']): FightPlan {
  const prefabs = list(values.monsters).map((name) => `game/monster/${name}_d`);
  // "a=1,b=2" ends up as { a: 1, b: 2 }, with the values as numbers.
  const attributes = list(values.attributes).map((pair) => pair.split('='));
  // At least one monster has to be named, since the first prefab receives the skills and decides
  // whether this is a world boss fight. The three default monsters stand at (-100, 0), (-50, 110)
  // and (0, -110).
  return {
    name: 'pictures',
    seed: Number(values.seed),
    hero: {
      entryIds: list(values.entries),
      attributes: Object.fromEntries(attributes.map(([name, value]) => [name, Number(value)])),
      bPet: values.pet,
    },
    bAutoProp: values.auto,
    landscape: values.landscape,
    rooms: [[prefabs.map((prefab, i) => ({ prefab, x: -100 + 50 * i, y: [0, 110, -110][i % 3], after: 0 }))]],
    monsterSkills: values.skills ? { [prefabs[0]]: list(values.skills) } : {},
    worldBoss: prefabs[0].includes('w_boss')
      ? { phase: 9, bossEntryIds: list(values.affixes), heroEntryIds: list(values.domains) }
      : undefined,
  };
}
