/*
 * Checks that whatever tables, prefabs, skeletons and battle code refer to by name exists in the
 * packed content. The tables are loaded first, then all resources are packed and their names
 * gathered into sets. Names in tables are found by walking every row, names in code by searching
 * the source text with patterns. Each case of the test then pairs a list of such names with the
 * check they have to pass.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { SOUND_ID } from '../src/config/Const';
import { _AutoExportDb_init, db } from '../src/config/db';
import { readTables } from '../src/config/tableStore';
import { TABLES } from '../src/config/tables';
import type { PackageForm } from '../src/platform/toolkit/PackageForm';
import { effectSkeletons } from './art/effectClips';
import { ATTACK_SHAPES } from './battle/attackShapes';
import { SKELETONS } from './battle/skeletons';
import { allResources } from './pack';
import { sampleTables } from './tables/packTables';

/** Where something is named, and its name. */
type Naming = readonly [place: string, name: string];

const PATH = /^(ui:\/)?\w*(\/[\w-]+)+$/;
/** This field says where the room editor writes, and not what the game loads. */
const EDITOR_FIELDS = ['room_module_db.filePath'];

// The tables have to be read before `db` is set up, and both before the rows are walked below.
readTables(sampleTables());
_AutoExportDb_init();

const resources = allResources();
const paths = new Set(
  resources.flatMap(({ path, parts = {}, data }) => [
    path,
    ...Object.keys(parts),
    ...(path.startsWith('fgui/') ? ((data as PackageForm).items ?? []) : []).map(
      ({ name }) => `ui://${data.name}/${name}`,
    ),
  ]),
);
const clips = new Set(Object.values({ ...effectSkeletons(), ...SKELETONS }).flatMap(Object.keys));
const hasPath = (path: string) => paths.has(path.replace(/\/spriteFrame$/, ''));
const hasShape = (name: string) => Object.hasOwn(ATTACK_SHAPES, name);

function textsIn(value: unknown): string[] {
  // An empty text names nothing, such as the `detectionId` of a SHOOTER row.
  if (typeof value === 'string') return value ? [value] : [];
  return value && typeof value === 'object' ? Object.values(value).flatMap(textsIn) : [];
}

const inTables: Naming[] = [];
for (const table of Object.keys(TABLES)) {
  // The row is taken as the last argument, however many keys come before it.
  db.getDataBase(table)!._foreachData2((...args) => {
    for (const [field, value] of Object.entries(args.at(-1) as object))
      for (const text of textsIn(value)) inTables.push([`${table}.${field}`, text]);
  });
}
const inFields = (field: RegExp) => inTables.filter(([place]) => field.test(place));

/** The first group of every match in the battle's source. */
function inBattleCode(pattern: RegExp): Naming[] {
  // The path is relative, so the tests have to run from the project's root. Test files are left
  // out.
  return readdirSync('src/battle', { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.test)\.ts$/.test(file))
    .flatMap((file) =>
      [...readFileSync(`src/battle/${file}`, 'utf8').matchAll(pattern)].map(
        ([, name]): Naming => [file, name],
      ),
    );
}

test.each<{ name: string; named: Naming[]; has: (name: string) => boolean }>([
  {
    name: 'pictures, prefabs and skeletons that tables name',
    named: inTables.filter(([place, text]) => PATH.test(text) && !EDITOR_FIELDS.includes(place)),
    has: hasPath,
  },
  {
    name: 'assets that prefabs and skeletons name',
    named: resources
      .filter(({ kind }) => kind === 'prefab' || kind === 'skeleton')
      .flatMap(({ path, data }) =>
        [...JSON.stringify(data).matchAll(/"(?:__path__|picture)":"(.+?)"/g)].map(
          ([, name]): Naming => [path, name],
        ),
      ),
    has: hasPath,
  },
  {
    name: 'sounds that tables and code can name',
    named: [...inFields(/sound\w*$|^sound_db\.id/i), ...Object.entries(SOUND_ID)],
    has: (id) => paths.has(`sound/${id}`),
  },
  { name: 'attack shapes that tables name', named: inFields(/\.detectionProgress$/), has: hasShape },
  {
    name: 'attack shapes that the battle quotes',
    named: [
      ...inBattleCode(/(?:(?:[sS]hape|SHAPE)\w*(?::| =) |(?:strike|attackDetection)\w*\(\s*)'(\w+)'/g),
      ...inBattleCode(/'([A-Z]\w+)',\s*100,/g),
    ],
    has: hasShape,
  },
  {
    name: 'clips that the battle plays on effects',
    named: inBattleCode(/\banim: '(\w+)'/g),
    has: (clip) => clips.has(clip),
  },
  {
    // The engine makes materials by their names. A path that the code finishes needs at least one ending.
    name: 'paths that the battle quotes',
    named: inBattleCode(/['`]((?:game|2d(?!\/materials))\/[\w/-]*(?:\$|(?=['`])))/g),
    // A template such as `game/a/${id}` is found as `game/a/$`; it passes if any path begins with
    // `game/a/`. A path quoted whole has to exist exactly.
    has: (path) =>
      /[$_/]$/.test(path) ? [...paths].some((one) => one.startsWith(path.replace('$', ''))) : hasPath(path),
  },
])('the content has the $name', ({ named, has }) => {
  // Without this, a pattern that no longer finds anything would let its case pass unnoticed.
  expect(named.length).toBeGreaterThan(0);
  expect([...new Set(named.filter(([, name]) => !has(name)).map((naming) => naming.join(': ')))]).toEqual([]);
});
