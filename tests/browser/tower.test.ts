import { describe, expect, test } from 'vitest';
import type { screenProbe as probe } from '../../stand-ins/screenProbe';
import { bNoBrowser } from './openBrowser';
import { Player } from './Player';
import { serveGame } from './servedGame';

declare const screenProbe: typeof probe;

/** Small, since every pixel is drawn by the processor. */
const PHONE = { viewport: { width: 270, height: 480 } };

describe.skipIf(bNoBrowser)('the tower', () => {
  const { serverLog, openGame } = serveGame();

  async function arrive(user: string) {
    const { page, errors } = await openGame(`&user=${user}`, PHONE);
    const player = new Player(page, errors);
    await player.pressFor('PanelLoading.buttonEnter', 'PanelMain');
    await player.pressFor('PanelMain.buttonTeam', 'PanelTeamStage');
    const hasFriend = () =>
      page.evaluate(() => !!(screenProbe.objectAt('PanelGame') as any)?.gameController.roleFriend);
    const says = async (path: string, words: string) => (await player.read(path)).join().includes(words);
    return { player, errors, hasFriend, says };
  }

  test('two players meet in a room by its number, and each wins with the other’s hero beside him', {
    timeout: 900_000,
  }, async () => {
    const both = await Promise.all([arrive('veteranA'), arrive('veteranB')]);
    const [owner, helper] = both;
    await owner.player.pressFor('PanelTeamStage.buttonTeam', 'PanelInviteRoom');
    const [roomId] = await owner.player.read('PanelInviteRoom.labelRoomId');

    await helper.player.pressFor('PanelTeamStage.buttonNum', 'PanelTeamNum');
    await helper.player.until(
      () => helper.says('PanelTeamNum.labelInput', roomId),
      async () => {
        // Clean goes first, so a second round starts from an empty field instead of adding digits
        // to the last try. Room 407 is typed as Clean, Num4, Num0, Num7.
        for (const key of ['Clean', ...[...roomId].map((digit) => `Num${digit}`)])
          await helper.player.press(`PanelTeamNum.button${key}`);
      },
    );
    await helper.player.pressFor('PanelTeamNum.buttonJoin', 'PanelInviteRoom');
    await owner.player.until(() => owner.says('PanelInviteRoom.nodePersonRight', 'veteranB'));
    await owner.player.until(
      async () => !(await owner.player.panels()).includes('PanelInviteRoom'),
      () => owner.player.press('PanelInviteRoom.buttonStart'),
    );

    // The fights go on in both pages at once, so they are followed together: one after the other,
    // the second page's friend could be gone before anyone looked.
    await Promise.all(
      both.map(async ({ player, hasFriend }) => {
        await player.until(hasFriend);
        await player.until(async () => (await player.read('PanelGameSettlement.listItems')).length);
        await player.pressFor('PanelGameSettlement.buttonOk', 'PanelTeamStage');
      }),
    );
    const verified = expect.stringMatching(/stage 60002: won, \d+ kills verified\. Both sides/);
    // The log must hold two verified wins and nothing else, so one more line of any kind fails the
    // test.
    expect(serverLog).toEqual([verified, verified]);
    const helpsLeft = await Promise.all(
      both.map(({ player }) => player.read('PanelTeamStage.labelTodayCount')),
    );
    // The lists keep the order of both: the owner has 3 left, the helper 2.
    expect([helpsLeft, owner.errors, helper.errors]).toEqual([[['3'], ['2']], [], []]);
  });
});
