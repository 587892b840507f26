/*
 * Builds the release once and then tests what it hands over, apart from the sources. The verifier
 * is copied alone into a temporary folder and judges battles in a Node process of its own. The
 * client is copied to a hosted folder, joined with the sample host and game server from the docs,
 * and played in a browser. The server is stopped and started again during that play.
 */
import { type ChildProcess, spawn, spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { copyFileSync, cpSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Response } from 'playwright-core';
import { afterAll, beforeAll, describe, expect, test, vi } from 'vitest';
import type { VerifyTask } from '../../src/battle/runtime/VerifyTask';
import { fightLogicOnly } from '../replay/rerun';
import { prepareSample, snapshotOf } from '../replay/sampleStage';
import { bNoBrowser, TestBrowser } from './openBrowser';

/** What `npm run build` hands over. */
const RELEASE = 'dist/release';

function run(folder: string, ...args: string[]): string {
  // Runs the same Node that runs the tests. A failing status becomes an error with what the
  // process wrote, so the cause shows up in the test report.
  const { status, stdout, stderr } = spawnSync(process.execPath, args, { cwd: folder, encoding: 'utf8' });
  if (status !== 0) throw new Error(stderr || stdout);
  return stdout;
}

beforeAll(() => void run('.', 'tools/build.mjs'), 240_000);

describe('the verifier', () => {
  // The folder lies outside the project, so an import of a package or source file that was not
  // bundled would not be found from there.
  const folder = mkdtempSync(join(tmpdir(), 'game-server-'));
  afterAll(() => rmSync(folder, { recursive: true }));

  test('judges battles with nothing but its one module', () => {
    for (const level of ['log', 'info'] as const) vi.spyOn(console, level).mockImplementation(() => {});
    prepareSample();
    const snap = snapshotOf(1);
    // The fight is computed here first, and its result serves as the honest report that the
    // verifier must confirm.
    const rInfo = fightLogicOnly(snap, {}).result;
    const battleThatTells = (figures: typeof rInfo): VerifyTask[] => [
      { state: 1, snap },
      { state: 3, rInfo: figures },
    ];
    // The two battles differ by a single point of remaining health, the smallest lie that the
    // verifier has to notice.
    const battles = {
      honest: battleThatTells(rInfo),
      boasting: battleThatTells({ ...rInfo, remainHp: rInfo.remainHp + 1 }),
    };

    copyFileSync(join(RELEASE, 'verifier.mjs'), join(folder, 'verifier.mjs'));
    writeFileSync(join(folder, 'battles.json'), JSON.stringify(battles));
    // The script silences console.log, since its standard output has to be nothing but the JSON
    // that the test parses. It counts the kills in the snapshot after both steps have been judged.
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
    // The start of either battle is accepted, and the boasting one fails at its result. The kills
    // agree with the local fight in both.
    expect(JSON.parse(run(folder, 'server.mjs'))).toEqual({
      honest: { verdicts: [true, true], kills },
      boasting: { verdicts: [true, false], kills },
    });
  });
});

describe.skipIf(bNoBrowser)('the client', () => {
  const folder = 'dist/hosted';
  let browser: TestBrowser;
  let server: ChildProcess;
  beforeAll(async () => void (browser = await TestBrowser.start()), 120_000);
  // Either may be missing if the setup failed, hence the optional calls. The server is the one
  // started last.
  afterAll(() => Promise.all([browser?.close(), server?.kill()]));

  /** Answers its port. */
  async function startGameServer(port = 0): Promise<number> {
    // Port 0 lets the system choose a free port, which is then taken from the server's first
    // output. The port must be the first number in it.
    const env = { ...process.env, PORT: String(port), PAGE: browser.address };
    server = spawn(process.execPath, ['game-server.mjs'], { cwd: folder, env });
    const [line] = await once(server.stdout!, 'data');
    return Number(/\d+/.exec(String(line)));
  }

  test('plays its first stage with the sample host and game server, under the policy that the README gives', {
    timeout: 600_000,
  }, async () => {
    rmSync(folder, { recursive: true, force: true });
    cpSync(RELEASE, folder, { recursive: true });
    cpSync('docs/game-server.mjs', join(folder, 'game-server.mjs'));
    const port = await startGameServer();
    const here = (text: string) => text.replaceAll('https://game.example.com', `http://127.0.0.1:${port}`);
    const readme = readFileSync('README.md', 'utf8');
    // The script line and the policy are taken from the README itself, so the test fails if the
    // instructions stop working or can't be found.
    const [lineToCopy] = readme.match(/<script .*host\.js.*/)!;
    const [policy] = readme.match(/(?<=Content-Security-Policy: )[^`]*/)!;
    // The policy goes first in the head, because a policy in a meta element does not govern what
    // stands before it.
    const page = readFileSync(join(folder, 'client/index.html'), 'utf8')
      .replace('<head>', `<head><meta http-equiv="Content-Security-Policy" content="${here(policy)}">`)
      .replace('</body>', `${lineToCopy}</body>`);
    writeFileSync(join(folder, 'client/index.html'), page);
    writeFileSync(join(folder, 'client/host.js'), here(readFileSync('docs/host.js', 'utf8')));

    const opened = await browser.open('/hosted/client/index.html');
    const answerTo = async (cmd: string) => {
      // Requests are told apart by the command in their body. The first entry of the answer's data
      // is dropped.
      const isIt = (response: Response) => !!response.request().postData()?.includes(`"cmd":"${cmd}"`);
      const response = await opened.page.waitForResponse(isIt, { timeout: 300_000 });
      const { data } = await response.json();
      return data.slice(1);
    };
    // Waiting begins before the first click, so that a quick answer is not missed. The clicks go
    // on every second until the save has been answered.
    const saved = answerTo('request_game_save');
    const enter = setInterval(() => opened.page.mouse.click(360, 1130), 1000);
    await saved;
    clearInterval(enter);

    await answerTo('verrify_battle_process');
    // Waiting for the settlement starts before the server goes down. A refused request has no
    // response, so what counts is an attempt that gets through.
    const settled = answerTo('game_stage_end');
    server.kill();
    // The port is free again only after the old process has ended. The new one needs the same
    // port, since it is written into the page and the host script.
    await once(server, 'exit');
    await startGameServer(port);
    expect(await settled).toMatchObject([
      { cmd: 'item_add_response' },
      { code: 0, data: { bWin: true, curStageId: 2 } },
    ]);
    // Neither of these two names may exist as a global in the released page.
    expect(
      await opened.page.evaluate(() => ['hostSdk', 'screenProbe'].filter((name) => name in window)),
    ).toEqual([]);
    // Refused connections are expected while the server is down; any other error fails the test.
    expect(opened.errors.filter((text) => !text.includes('ERR_CONNECTION_REFUSED'))).toEqual([]);
  });
});
