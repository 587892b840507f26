import { readdirSync, readFileSync } from 'node:fs';
import { beforeAll, expect, test } from 'vitest';
import { BuffSystem } from '../src/battle/effects/BuffSystem';
import { _ActorClassRegister } from '../src/battle/registry/_ActorClassRegister';
import { SkillSystem } from '../src/battle/skills/SkillSystem';
import { _AutoExportDb_init, db } from '../src/config/db';
import { readTables } from '../src/config/tableStore';
import { TABLES } from '../src/config/tables';
import { allResources } from './pack';
import { sampleTables } from './tables/packTables';
test('x', () => {
  readTables(sampleTables());
  _AutoExportDb_init();
  const all = allResources();
  const known = new Set(all.flatMap((r) => [r.path, ...Object.keys(r.parts ?? {})]));
  const out: string[] = [];
  for (const t of Object.keys(TABLES)) db.getDataBase(t)!._foreachData2((...a) => {
    for (const [f, v] of Object.entries(a.at(-1) as any)) for (const s of [v].flat(9)) if (typeof s === 'string' && (/^[\w:]+\/[\w/]/.test(s) || /sound|shape|icon|url|path|spine|prefab|img|pic|bg/i.test(f)) && s && !known.has(s)) out.push(`${t}.${f}: ${s}`);
  });
  for (const f of readdirSync('src/battle', { recursive: true, encoding: 'utf8' })) if (/(?<!test)\.ts$/.test(f))
    for (const [, s] of readFileSync(`src/battle/${f}`, 'utf8').matchAll(/['`]((?:game|2d|art|cfg)\/[^'`]*)['`]/g)) if (!known.has(s)) out.push(`${f}: ${s}`);
  throw new Error([...new Set(out)].join('\n'));
});
