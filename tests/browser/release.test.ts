import { spawnSync } from 'node:child_process';
import { copyFileSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, describe, expect, test, vi } from 'vitest';
import type { VerifyTask } from '../../src/battle/runtime/VerifyTask';
import { fightLogicOnly } from '../replay/rerun';
import { prepareSample, snapshotOf } from '../replay/sampleStage';
import { bNoBrowser } from './openBrowser';
import { serveGame } from './servedGame';

/** What `npm run build` hands over. */
const RELEASE = 'dist/release';

function run(folder: string, ...args: string[]): string {
  const { status, stdout, stderr } = spawnSync(process.execPath, args, { cwd: folder, encoding: 'utf8' });
  if (status !== 0) throw new Error(stderr || stdout);
  return stdout;
}

beforeAll(() => void run('.', 'tools/build.mjs'), 240_000);

describe('the verifier', () => {
  const folder = mkdtempSync(join(tmpdir(), 'game-server-'));
  afterAll(() => rmSync(folder, { recursive: true }));

  test('judges battles with nothing but its one module', () => {
    for (const level of ['log', 'info'] as const) vi.spyOn(console, level).mockImplementation(() => {});
    prepareSample();
    const snap = snapshotOf(1);
    const rInfo = fightLogicOnly(snap, {}).result;
    const battleThatTells = (figures: typeof rInfo): VerifyTask[] => [
      { state: 1, snap },
      { state: 3, rInfo: figures },
    ];
    const battles = {
      honest: battleThatTells(rInfo),
      boasting: battleThatTells({ ...rInfo, remainHp: rInfo.remainHp + 1 }),
    };

    copyFileSync(join(RELEASE, 'verifier.mjs'), join(folder, 'verifier.mjs'));
    writeFileSync(join(folder, 'battles.json'), JSON.stringify(battles));
    writeFileSync(
      join(folder, 'server.mjs'),
      `import { readFileSync } from 'node:fs';
      import { onBattleVerify_Test } from './verifier.mjs';
      console.log = () => {};
      const judge = ([name, steps]) => {
        const verdicts = steps.map((step) => onBattleVerify_Test(name, step));
        return [name, { verdicts, kills: steps[0].snap.curStageData.killRoomMonsterIdxes.flat().length }];
      };
      const battles = Object.entries(JSON.parse(readFileSync('battles.json', 'utf8')));
      process.stdout.write(JSON.stringify(Object.fromEntries(battles.map(judge))));`,
    );
    const kills = rInfo.killCount;
    expect(JSON.parse(run(folder, 'server.mjs'))).toEqual({
      honest: { verdicts: [true, true], kills },
      boasting: { verdicts: [true, false], kills },
    });
  });
});

describe.skipIf(bNoBrowser)('the client', () => {
  const { standIns, browser } = serveGame();

  test("starts a fight in the page of a host that has only its own script beside the game's", {
    timeout: 600_000,
  }, async () => {
    const host = readFileSync('docs/host.js', 'utf8').replace(
      /(?<=GAME_SERVER = )'.*'/,
      `'http://127.0.0.1:${standIns().port}'`,
    );
    const [lineToCopy] = readFileSync('README.md', 'utf8').match(/<script .*host\.js.*/)!;
    const page = readFileSync(join(RELEASE, 'client/index.html'), 'utf8')
      .replace('<head>', '<head><base href="/release/client/">')
      .replace('</body>', `${lineToCopy.replace('host.js', '/hosted/host.js')}</body>`);
    mkdirSync('dist/hosted', { recursive: true });
    writeFileSync('dist/hosted/host.js', host);
    writeFileSync('dist/hosted/index.html', page);

    const opened = await browser().open('/hosted/index.html');
    await opened.page.waitForRequest((request) => !!request.postData()?.includes('verrify_begin_battle'), {
      timeout: 300_000,
    });
    expect(
      await opened.page.evaluate(() => ['hostSdk', 'screenProbe'].filter((name) => name in window)),
    ).toEqual([]);
    expect(opened.errors).toEqual([]);
  });
});
