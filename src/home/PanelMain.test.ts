/*
 * Boots the whole game on a simulated host and drives the main screen as a player would, by taps
 * and by letting time pass. The assertions read what is on the screen: open panels, tips, texts,
 * red points, clips and music. Game modules are imported dynamically inside the tests once
 * bootGame has resolved, with just their types imported at the top. Where a condition is hard to
 * reach by play, a spy on the manager concerned sets it, and frames or seconds must then pass
 * before the panel shows the result.
 */
import { expect, test, vi } from 'vitest';
import { bootGame, type Game, type GameOptions, RETURNING } from '../../tests/support/bootGame';
import type { GComponent } from '../platform/toolkit/GComponent';
import type { PanelMain } from './PanelMain';

/**
 * Enters the game and lets half a second pass, so that the main panel is open before it is looked
 * up. Tests that must change something before the panel is built call bootGame themselves instead.
 */
async function comeHome(options: GameOptions = { account: 'veteran' }) {
  const game = await bootGame(options);
  const { ViewManager } = await import('../ui/views/ViewManager');
  const { MsgHandler } = await import('../core/bus/MsgHandler');
  game.enter();
  game.host.advance(0.5);
  return { game, ViewManager, MsgHandler, main: ViewManager.getPanelByViewName<PanelMain>('PanelMain')! };
}

/** A player who has lost his first fight. */
const BEGINNER = {
  ...RETURNING,
  mgrGameStage: { curStageId: 1, stageRevengeCount: 1 },
  mgrRole: { level: 1 },
  mgrPlayMethod: {},
};

const isShown = (game: Game, path: string): boolean => !!game.screen.placeOf(path);
/**
 * A red point is recognised by its labelAmount member, not by its name, and one that exists but is
 * invisible counts as no point.
 */
const hasPoint = (button: GComponent): boolean =>
  button.children.some((child) => 'labelAmount' in child && child.visible);

// With stage 1 not yet passed, the role page is open while shop, prop and explore carry a lock.
// The warehouse shows the other way of being closed: its button is not on the screen at all. Taps
// on locked buttons leave PanelMain as the sole panel and give one tip each.
test('a closed feature is hidden, or locked and tells what opens it', async () => {
  const { game, main } = await comeHome({ role: BEGINNER });
  const buttons = [main.buttonShop, main.buttonRole, main.buttonProp, main.buttonExplore];
  expect(buttons.map((button) => button.getChild('lock')!.visible)).toEqual([true, false, true, true]);
  expect(isShown(game, 'PanelMain.buttonWarehouse')).toBe(false);
  game.tap('PanelMain.buttonProp');
  game.tap('PanelMain.buttonExplore');
  expect([game.tips, game.screen.panels()]).toEqual([['通过第1关后解锁', '通过第8关后解锁'], ['PanelMain']]);

  // Developers get into the camp, but not into its workshop.
  (await import('../channel/ChannelManager')).ChannelManager.bDebugWhiteUser = true;
  game.tap('PanelMain.buttonExplore');
  game.tap('PanelMainCamp.nodePage.buttonForge1');
  // The third tip comes from the forge: the explore button now opens the camp without adding one
  // to the two from before.
  expect([game.tips.length, game.screen.panels()]).toEqual([3, ['PanelMain', 'PanelMainCamp']]);
  expect(isShown(game, 'PanelMainCamp.nodePage.nodeTitleForge1Lock')).toBe(true);
  const signOf = (place: string) => game.screen.textsOf(`PanelMainCamp.nodePage.${place}`);
  // The sign on a closed building carries the same words as the tip that a tap on it gives.
  expect(signOf('buttonForge1')).toEqual(['混沌之主', game.tips[2]]);
  expect(signOf('buttonChaos')).toEqual(['混沌秘境', '通过第10关后解锁']);
  game.tap('PanelMainCamp.nodePage.buttonChaos');
  expect(game.tips[3]).toBe('通过第10关后解锁');
});

test.each([
  { channel: undefined, bPoint: true },
  { channel: 'oppo', bPoint: false },
] as const)(
  'the card has a red point only where it can be cleared: $channel',
  async ({ channel, bPoint }) => {
    // Both cases use the same player, so the channel alone decides whether the card has its point.
    const { main } = await comeHome({ channel, role: RETURNING });
    expect(hasPoint(main.buttonPlayerInfo)).toBe(bPoint);
  },
);

test('a rune that could be slotted marks the way to the professions', async () => {
  const { game, main } = await comeHome({ role: { ...RETURNING, mgrItems: { itemDatas: {} } } });
  const { mgrRole } = await import('../role/mgrRole');
  const { mgrTalent } = await import('../talents/mgrTalent');
  // The talents can light the same button, so they are silenced here; otherwise the first pair
  // could be true without any rune.
  vi.spyOn(mgrTalent, 'isHaveTalentRedPoint').mockReturnValue(false);
  // Sets the answer about runes, lets two frames pass so that the panel's update refreshes its
  // points, then reads the role button and the explore button in that order.
  const points = (bRune: boolean): boolean[] => {
    vi.spyOn(mgrRole, 'isHaveRuneCanInstall').mockReturnValue(bRune);
    game.host.frames(2);
    return [main.buttonRole, main.buttonExplore].map(hasPoint);
  };
  expect([points(false), points(true)]).toEqual([
    [false, false],
    [true, false],
  ]);
});

// The rows are replaced before game.enter(), because PanelMain reads mainButtonRows() once, while
// it is being constructed. A spy set after that would not reach its board.
test('a feature brings its button, its red point and its place in the camp by a row', async () => {
  const game = await bootGame({ account: 'veteran' });
  const mainButtons = await import('./mainButtons');
  const campButtons = await import('./campButtons');
  const rows = mainButtons.mainButtonRows();
  const tap = vi.fn();
  // The row's points function reads this variable anew at each refresh, so raising it from 0 to 2
  // lights the point without any message.
  let letters = 0;
  // Each real row is kept but reports itself as not shown, which empties the column above the sign
  // button.
  const closed = Object.entries(rows).map(([name, row]) => [name, { ...row, shown: () => false }]);
  vi.spyOn(mainButtons, 'mainButtonRows').mockReturnValue({
    ...(Object.fromEntries(closed) as typeof rows),
    buttonExplore: rows.buttonExplore,
    buttonSign: { points: [() => letters], tap },
  });
  vi.spyOn(campButtons, 'campButtonRows').mockReturnValue({
    ...campButtons.campButtonRows(),
    buttonWorldBoss: { tap },
    buttonChaos: { tap },
  });
  const { ViewManager } = await import('../ui/views/ViewManager');
  game.enter();
  const main = ViewManager.getPanelByViewName<PanelMain>('PanelMain')!;
  game.host.frames(2);
  expect([hasPoint(main.buttonSign), isShown(game, 'PanelMain.buttonPay')]).toEqual([false, false]);
  // The button has moved up into the place of those that are hidden.
  expect(main.buttonSign.y).toBe(main.layoutRightTop.y);
  // Guards the comparison above, which would also hold if group and button were both far down the
  // screen.
  expect(main.buttonSign.y).toBeLessThan(200);
  letters = 2;
  game.host.frames(2);
  expect(hasPoint(main.buttonSign)).toBe(true);
  game.tap('PanelMain.buttonSign');

  game.tap('PanelMain.buttonExplore');
  game.tap('PanelMainCamp.nodePage.buttonChaos');
  // One call comes from the sign button and one from the chaos building, since they share the same
  // mock.
  expect(tap).toHaveBeenCalledTimes(2);
  const camp = ViewManager.getPanelByViewName<any>('PanelMainCamp').nodePage;
  game.host.advance(1);
  expect(camp.boss.getCurrent(0).animation.name).toBe('intro');
  expect(camp.nodeEffChaos.node.getChildByName('517_ts_02_d')).toBeTruthy();
  game.host.advance(1);
  expect(camp.boss.getCurrent(0).animation.name).toBe('idle');
  expect(game.errors).toEqual([]);
});

// A round is 8 seconds of standing, 8 of reading, which include the clip 'show', and then the clip
// 'end'. The 19 seconds watched therefore reach the second 'idle' but not the second 'show'.
test('the hero sits down to read and gets up again, also when his skin changes meanwhile', async () => {
  const { game, main, MsgHandler } = await comeHome();
  const clips = [main.roleAvatar!.animation];
  // Steps frame by frame, 60 to the second, and notes a clip just when it differs from the last
  // one noted. A long advance would skip over the short clips.
  const watch = (seconds: number): void => {
    for (let frame = 0; frame < seconds * 60; frame++) {
      game.host.frames();
      const { animation } = main.roleAvatar!;
      if (animation && animation !== clips.at(-1)) clips.push(animation);
    }
  };
  watch(19);
  expect(clips).toEqual(['idle', 'show', 'idle2', 'end', 'idle']);

  // This wait does not go through watch, so the second 'end' is not noted and the list still
  // finishes with 'idle'.
  game.until(() => main.roleAvatar!.animation === 'end');
  MsgHandler.sendMsg('MSG_ROLE_SKIN_UPDATE_UI');
  watch(9);
  // The new avatar's 'idle' equals the last entry and adds nothing. After 8 seconds of standing
  // comes 'show', which proves that the cycle did not hang on the lost end of the old clip.
  expect(clips.slice(5)).toEqual(['show']);
  expect(main.nodeSpine.node.children.filter(({ name }) => name === 'RoleAvatar')).toHaveLength(1);
});

test('a page that is asked for opens once and comes to the front, but not during a guide', async () => {
  const { game, MsgHandler } = await comeHome();
  // Gives the names of the open pages from back to front, leaving out PanelMain at index 0.
  const ask = (page: string): string[] => {
    MsgHandler.sendMsg('MSG_CHANGE_MAIN_PAGE', { page });
    game.host.advance(0.5);
    return game.screen.panels().slice(1);
  };
  expect(ask('ROLE')).toEqual(['PanelMainRole']);
  expect(ask('EXPLORE')).toEqual(['PanelMainRole', 'PanelMainCamp']);
  expect(ask('ROLE')).toEqual(['PanelMainCamp', 'PanelMainRole']);
  // Both pages stay open, but the one in front hides the one beneath.
  expect(['PanelMainCamp', 'PanelMainRole'].map((page) => isShown(game, page))).toEqual([false, true]);

  const { GuideManager } = await import('../ui/feedback/GuideManager');
  vi.spyOn(GuideManager, 'hasGuideRunning').mockReturnValue(true);
  expect(ask('PROP')).toEqual(['PanelMainCamp', 'PanelMainRole']);
});

test("after a battle the camp's music plays, and the card follows the hero's power", async () => {
  const { game } = await comeHome();
  const { mgrSound } = await import('../core/managers/mgrSound');
  const { mgrRole } = await import('../role/mgrRole');
  game.setOut();
  game.untilPanels('PanelGame');
  game.host.advance(3);
  expect(mgrSound.getPlayingMusicSoundId()).toBe('bgm_battle');
  game.tap('PanelGame.buttonSetting');
  game.host.advance(1);
  game.tap('PanelGameSetting.button1');
  game.until(() => game.screen.panels().includes('PanelGameSettlement'));
  game.host.advance(2);
  game.tap('PanelGameSettlement.buttonOk');
  game.untilPanels('PanelMain');
  expect(mgrSound.getPlayingMusicSoundId()).toBe('bgm_home');

  // The new power is set while the panel is already open, so the card has to pick it up by itself
  // as time passes.
  vi.spyOn(mgrRole, 'calcFightPower').mockReturnValue(1234);
  game.host.advance(1.1);
  expect(game.screen.textsOf('PanelMain.buttonPlayerInfo')).toEqual(['玩家veteran', '1234']);
});

// The level arrives as text and must be passed on as the number 3. '__proto__' is a name that a
// careless lookup in a plain object would find, though no floor has it.
test.each([
  { level: '3', entered: [[3]] },
  { level: '__proto__', entered: [] },
])('an invitation to floor $level is followed only if that is a floor', async ({ level, entered }) => {
  const { game, ViewManager } = await comeHome();
  const { mgrTeamStage } = await import('../modes/tower/mgrTeamStage');
  const { SdkBridgeQVSDKV7: bridge } = await import('../net/SdkBridgeQVSDKV7');
  const tryEnterInviteRoom = vi.spyOn(mgrTeamStage, 'tryEnterInviteRoom').mockReturnValue(true);
  bridge.shareQuery = { bRoomShare: true, roomId: '__proto__', level };
  ViewManager.closeAllPanels(true);
  ViewManager.openPanel('PanelMain');
  game.untilPanels('PanelMain');
  // The room's id is '__proto__' too: on an ordinary object that assignment would be ignored and
  // leave no key, so the record has to hold it as an own key in both cases.
  expect([tryEnterInviteRoom.mock.calls, Object.keys(bridge.joinedShareRoom)]).toEqual([
    entered,
    ['__proto__'],
  ]);
});
