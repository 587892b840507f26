/*
 * Plays professions through against a simulated server: trials won, left and interrupted, a change
 * of line, rune holes and the breaking of runes. `enterTrial` takes a traveller through a door
 * into battle and adds `comeBack`, which waits for the result popup, closes it and returns its
 * texts once the profession screen is back. Tests that need no trial start from `runeGame`
 * directly. They judge by panels, tips, sent commands and the state of the managers.
 */
import { expect, test } from 'vitest';
import type { Commands } from '../../../stand-ins/game-server/Commands';
import { professionCommands } from '../../../stand-ins/game-server/commands/professions';
import { Refusal } from '../../../stand-ins/game-server/Refusal';
import { runeGame } from '../../../tests/support/runeGame';
import { ERROR_CODE } from '../../config/ERROR_CODE';
import { SERVER_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';

/**
 * This profession has no core yet, so `PanelProfession` opens on the choice between two doors.
 */
const TRAVELLER = { profession: 'profession', level: 12 };

/**
 * The completed guides leave out 230, the one that `PanelProfession` starts after the first core
 * is activated.
 */
async function enterTrial(door: 'nodeDoor1' | 'nodeDoor2', commands?: Commands) {
  const play = await runeGame({
    commands,
    hero: TRAVELLER,
    role: { mgrGuide: { completedGuideIds: [130, 160, 190, 220] } },
  });
  play.taps('PanelMain.buttonRole', 'PanelMainRole.nodePage.buttonProfession');
  play.taps(`PanelProfession.${door}`, 'PanelProfession.buttonProfession');
  play.game.untilPanels('PanelGame');
  const comeBack = (): string[] => {
    const { game } = play;
    game.until(() => game.screen.panels().includes('PanelProfessionSuccess'), 300);
    const result = game.screen.textsOf('PanelProfessionSuccess');
    play.tapShade();
    game.until(() => game.screen.panels().at(-1) === 'PanelProfession');
    game.host.advance(3);
    return result;
  };
  return { ...play, comeBack };
}

test('a traveller wins a trial, slots the rune that comes with his core, and fights with both', async () => {
  const { game, mgrRole, held, taps, comeBack, fight } = await enterTrial('nodeDoor2');
  expect(comeBack()).toEqual(expect.arrayContaining(['转职成功', '旅人', '猎手']));
  expect(game.serverLog).toEqual([expect.stringMatching(/stage 40011: won.*Both sides/)]);
  expect(held('3')).toBeGreaterThanOrEqual(60);
  // The reveal page hides the close button, so the core has to be activated first.
  expect(game.screen.placeOf('PanelProfession.buttonClose')).toBeNull();

  taps('PanelProfession.buttonActivate');
  expect(mgrRole.isHaveRuneCanInstall()).toBe(true);
  expect(game.screen.textsOf('PanelGuide')).toContain('点这里，装配第一枚符文');
  taps('PanelProfession.nodeRune1', 'PanelChangeRune.listRune.children.0.buttonUse');
  expect(game.screen.textsOf('PanelProfession.nodeRune1')).toEqual(['1阶·波动叠层']);
  expect([held('rune_BoDongDieCeng_1'), mgrRole.isHaveRuneCanInstall()]).toEqual([0, false]);

  // The sixth hole is still locked and the door of the next tier refuses, which gives the two tips
  // below in this order.
  taps('PanelProfession.nodeRune6', 'PanelProfession.buttonNext', 'PanelProfession.buttonProfession2');
  expect(game.tips).toEqual(['孔位未解锁', '请先觉醒']);
  const skills = ['SkillBDWenYiZhiYuan', 'SkillBDBoDongDieCeng1'];
  expect(mgrRole.getBatchData().entryIds).toEqual(expect.arrayContaining(skills));
  expect(fight()).toEqual(expect.arrayContaining(skills));
  expect(game.serverLog[1]).toMatch(/stage 1: won.*Both sides/);
  expect(game.errors).toEqual([]);
});

// Rows without `leftAt` stay in the session until the server's trouble has passed. Rows with it
// wait for the named panel and restart the game there, so the verdict has to come after the new
// login.
test.each([
  { when: 'the server is too busy to hear of it', busy: 'verrify_end_battle', times: 22 },
  { when: 'the server is too busy to settle it', busy: 'role_profession', times: 12 },
  { when: 'the server is still verifying', waits: 3, leftAt: 'PanelProfession' },
  { when: 'the line dies at its settlement', offlineS: 60, leftAt: 'PanelPrompt' },
  { when: 'the player closes the game', leftAt: 'PanelGame' },
])(
  'a trial that is won while $when gets no verdict until it brings the profession, which is told',
  async ({ busy, times, waits = 0, offlineS = 0, leftAt }) => {
    let answers = 0;
    const { game } = await enterTrial('nodeDoor2', {
      role_profession(call, param) {
        // With `waits` at 3, the first three calls are refused and the fourth is answered; at 0,
        // none is refused here.
        if (answers++ < waits) throw new Refusal(SERVER_ERROR_CODE.STAGE_VERIFY_WAITTING);
        return professionCommands.role_profession!(call, param);
      },
    });
    const { mgrVerifyBattle } = await import('../../battle/stage/mgrVerifyBattle');
    if (busy) game.server.troubles.set(busy, { refuse: true, times });
    game.until(() => mgrVerifyBattle.verifyInfo.isEnd, 300);
    game.until(() => game.sent.includes('verrify_end_battle'));
    game.cutLine(offlineS);
    if (leftAt) {
      game.until(() => game.screen.panels().at(-1) === leftAt, 100);
      expect(game.screen.panels()).not.toContain('PanelProfessionSuccess');
      // Moves past the end of the cut before the restart: 60 seconds offline are followed by 60.1
      // seconds of waiting.
      game.host.advance(offlineS + 0.1);
      await game.restart();
      game.tap('PanelLoading.buttonEnter');
    }
    // The array turns into its items joined by commas, so this waits for exactly these two panels
    // in this order.
    game.until(() => String(game.screen.panels()) === 'PanelMain,PanelProfessionSuccess', 60);
    expect(game.screen.textsOf('PanelProfessionSuccess')).toEqual(
      expect.arrayContaining(['转职成功', '旅人', '猎手']),
    );
    const { mgrRole } = await import('../mgrRole');
    expect(mgrRole.getProfession()).toBe('profession_2_1');
    expect(game.errors).toEqual([]);
  },
);

test('who leaves a trial stays what he was, and stands before the same door again', async () => {
  const { game, mgrRole, taps, comeBack } = await enterTrial('nodeDoor2');
  game.host.advance(2);
  taps('PanelGame.buttonSetting', 'PanelGameSetting.button1');
  expect(comeBack()).toContain('试炼失败');
  expect(mgrRole.getProfession()).toBe('profession');
  // This core belongs to the second door; had the lost trial been forgotten, the screen would have
  // chosen the first.
  expect(game.screen.textsOf('PanelProfession.nodeChooseProfessionDesc')).toContain('瘟疫核心');
  expect(game.errors).toEqual([]);
});

test('the win of another stage is no trial', async () => {
  const { game, mgrRole, fight } = await runeGame({ hero: TRAVELLER });
  fight();
  expect(game.answerOf((done) => mgrRole.transferProfession(null, 'profession_1_1', {}, 1, done))).toEqual([
    false,
  ]);
  // Shows that the client let the request through, so the false above comes from the server and
  // not from `checkTransfer`.
  expect(game.sent).toContain('role_profession');
  expect(mgrRole.getProfession()).toBe('profession');
});

test('a change of the line gives back the runes of core and bench, and cools down', async () => {
  const { game, mgrRole, runes, held, open, taps, tapShade } = await runeGame({
    bag: { 407: 2, rune_MaBi_1: 1 },
    hero: { core2runeIds: { core_1: ['rune_HongLei_3'] } },
  });
  game.answerOf((done) => runes.addMergeRune('rune_MaBi_1', 0, done));
  open('PanelProfession');
  taps('PanelProfession.buttonTransfer', 'PanelTransfer.buttonCore2', 'PanelTransfer.buttonTransfer');
  expect(game.tips).toEqual(['暂未达到该职级！']);
  expect(game.screen.panels()).toEqual(['PanelMain', 'PanelProfessionSuccess']);
  expect(mgrRole.getProfessionEntryIds()).toEqual(['SkillBDWenYiZhiYuan']);
  // Of two tickets one is spent, both runes are in the bag again, and nothing is left among the
  // merge materials.
  expect([held('407'), held('rune_HongLei_3'), held('rune_MaBi_1'), runes.getMaterialAmount()]).toEqual([
    1, 1, 1, 0,
  ]);

  tapShade();
  open('PanelProfession');
  taps('PanelProfession.buttonTransfer', 'PanelTransfer.buttonTransfer');
  expect(game.tips.at(-1)).toMatch(/^职业转换冷却中！6天23时59分\d+秒后可重新转职！$/);
  expect(game.screen.panels()).toContain('PanelTransfer');

  // Shifts the last change so that 119.5 seconds of the cooldown remain; rounded up to 120, they
  // give the two minutes expected below.
  mgrRole.lastProfessionTransferTime -= mgrRole.getReTransferRestCd() - 119.5;
  mgrRole.tryReTransferProfession('profession_1');
  expect(game.tips.at(-1)).toContain('0天0时2分0秒');
  expect(game.errors).toEqual([]);
});

test('a hole refuses by its first failing check, and a replaced rune goes back into the bag', async () => {
  const { game, mgrRole, held } = await runeGame({
    bag: { rune_HongLei_2: 1, rune_DuNai_1: 1 },
    hero: { level: 10, core2runeIds: { core_1: ['rune_HongLei_1'] } },
  });
  const place = (idx: number, runeId: string) =>
    game.answerOf((done) => mgrRole.setRuneHole('core_1', idx, runeId, false, done))[0];
  // Each order gets past the checks before the one it fails. At level 10, holes 0 and 1 are open
  // and 2 is not. The second rune belongs to another core, the third shares its category with the
  // rune in hole 0, the fourth already sits where it is put, and the last is not in the bag.
  expect([
    place(2, 'rune_HongLei_2'),
    place(1, 'rune_DuNai_1'),
    place(1, 'rune_HongLei_2'),
    place(0, 'rune_HongLei_1'),
    place(1, 'rune_MaBi_1'),
  ]).toEqual([
    ERROR_CODE.LOCKED,
    ERROR_CODE.INVALID_PARAM,
    ERROR_CODE.SAME_CATEGORY,
    ERROR_CODE.ALREADY_EQUIP,
    ERROR_CODE.NO_ITEM,
  ]);
  expect(game.sent).not.toContain('role_set_rune');
  // The category check passes over the hole being filled, so a rune may replace one of its own
  // category.
  expect(place(0, 'rune_HongLei_2')).toBe(ERROR_CODE.SUCCESS);
  expect([held('rune_HongLei_1'), held('rune_HongLei_2')]).toEqual([1, 0]);

  // Two entries for the same rune ask for 2 while 1 is held; the second entry alone can be met.
  const twice = [1, 1].map((amount) => ({ itemId: 'rune_HongLei_1', amount }));
  expect(game.answerOf((done) => mgrRole.breakRune(twice, done))).toEqual([false, []]);
  expect(game.answerOf((done) => mgrRole.breakRune(twice.slice(1), done))).toEqual([
    true,
    [{ itemId: '401', amount: 2 }],
  ]);
});

test('a remembered profession that the tree no longer has counts as none', async () => {
  const { game, mgrRole, open } = await runeGame();
  mgrRole.setLastEnterProfessionId('gone');
  open('PanelProfession');
  // `nodeOf` finds nothing for the remembered id, so the screen falls back to the player's own
  // profession and shows its core.
  expect(game.screen.textsOf('PanelProfession.labelCoreName')).toEqual(['惊雷核心']);
});
