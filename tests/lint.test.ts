/*
 * Plants small modules in a temporary copy of `src`, runs the layer linter over that copy once,
 * and then checks for each planted file what the linter's error output says of it. The run comes
 * before the tests and leaves its lines in one shared list, which they only read.
 */
import { spawnSync } from 'node:child_process';
import { cpSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { beforeAll, expect, test } from 'vitest';

const HEAD = `import { links } from '../../core/links';
import { Vec2 } from '../../platform/math/Vec2';
import { CTools_server } from '../runtime/CTools_server';
import { QVMath } from '../runtime/QVMath';
`;

/** The text of a skill's module, and what lint says of it; nothing for what is sound. */
const SKILLS: readonly (readonly [code: string, fault?: string])[] = [
  ['Math.hypot(1, 2)', 'uses Math.hypot'],
  ["(Math as any)['sin'](1)", 'uses Math.sin'],
  ['const { floor, cos } = Math', 'uses Math.cos'],
  ['const maths = Math', 'uses Math'],
  ["const glob = '/*'; 2 ** 0.5; /* end */", 'uses **'],
  ['new Vec2().rotate(1)', 'uses .rotate'],
  ['new Date()', 'uses Date'],
  ['QVMath.log2(8)', 'uses QVMath.log2'],
  ['QVMath.randomRange(1, 2)', 'uses QVMath.randomRange'],
  ['const { randomNormal } = CTools_server', 'uses CTools_server.randomNormal'],
  ["import { degreesToVector as turn } from '../../core/helpers/geometry'; turn(1)", 'uses turn'],
  ["import * as all from '../../core/helpers/random'; all.shuffle([])", 'uses all.shuffle'],
  ["import { Quat } from '../../platform/math/Quat'; Quat.slerp", 'uses Quat.slerp'],
  ["import { easing } from '../../platform/math/easing'; easing.sineIn(1)", 'uses easing.sineIn'],
  ['const { mgrRole } = links', 'uses links.mgrRole'],
  ['// border: Math.sin\nMath.sin(1);\nMath.sin(2)', ':7 is of the battle core and uses Math.sin'],
  ['// border: Math.sin', 'excepts Math.sin'],
  ["import '../view/RangeDrawing'", 'the verifier loads battle/view/RangeDrawing.ts, through'],
  ['Math.sin(1); // border: Math.sin'],
  ['Math.sqrt(QVMath.sin(Math.PI)) + CTools_server.clamp(1, 2, 3) + new QVMath().randomRange(1, 2)'],
];

/**
 * `plant` receives the file's present text, empty for a new file, and returns the whole new text.
 * The last entry uses this to take out a single statement.
 */
const OTHERS: readonly (readonly [file: string, plant: (text: string) => string, fault: string])[] = [
  ['shop/reader.ts', () => 'const { mgrRole } = links', 'reads links.mgrRole'],
  ['shop/mgrSlip.ts', () => 'Date.now()', "reads the device's clock"],
  [
    'shop/mgrOther.ts',
    () => "import { time } from '../core/helpers/clock'; time()",
    "reads the device's clock",
  ],
  ['core/lunar/orphan.ts', () => 'export const orphan = 1;', 'is loaded by no program'],
  [
    'core/helpers/slip.ts',
    () => "import type { mgrPet } from '../../pets/mgrPet'; export type Pets = typeof mgrPet;",
    'names pets/mgrPet.ts',
  ],
  [
    'config/slip.ts',
    () => "export type Pets = typeof import('../pets/mgrPet').mgrPet;",
    'names pets/mgrPet.ts',
  ],
  ['shop/vip/mgrVip.ts', (text) => text.replace('links.mgrVip = mgrVip;', ''), 'nothing fills links.mgrVip'],
];

/**
 * The ending `.ts` keeps `slip1.ts` from matching a line about `slip10.ts`.
 */
const skillFile = (index: number) => `battle/skills/slip${index}.ts`;
let faults: string[];

beforeAll(() => {
  const folder = mkdtempSync(join(tmpdir(), 'lint-'));
  cpSync('src', folder, { recursive: true });
  for (const [index, [code]] of SKILLS.entries()) writeFileSync(join(folder, skillFile(index)), HEAD + code);
  for (const [file, plant] of OTHERS) {
    const path = join(folder, file);
    // The flag `a+` creates a missing file and reads it as empty, where a plain read would throw;
    // the folder has to exist already.
    writeFileSync(path, plant(readFileSync(path, { encoding: 'utf8', flag: 'a+' })));
  }
  const { stderr, status } = spawnSync(process.execPath, ['tools/lint-layers.mjs', folder], {
    encoding: 'utf8',
  });
  rmSync(folder, { recursive: true });
  // `spawnSync` does not throw when the process exits with a failure, so the status is checked
  // here, after the copy has been deleted.
  expect(status).toBe(1);
  faults = stderr.split('\n');
}, 60_000);

test.each([
  ...SKILLS.map(([code, fault], index) => ({ name: code, file: skillFile(index), fault })),
  ...OTHERS.map(([file, , fault]) => ({ name: fault, file, fault })),
])('lint judges $name', ({ file, fault }) => {
  const told = faults.filter((line) => line.includes(file)).join('\n');
  // A sample without a fault passes only if no line names its file.
  if (fault) expect(told).toContain(fault);
  else expect(told).toBe('');
});
