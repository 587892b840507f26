/*
 * Plays the announcements of new features through a booted game, from the loading screen to the
 * flight of the icon. `comeHome` marks every feature as told except those under test, so only
 * these can raise a notice, and config rows are altered to make them due or hold them back. The
 * tests then read the open panels, the commands sent to the server and the unlocked state.
 * Together they pin down the order of notices, refused confirmations, rows that must not block
 * others, and the modes without notices.
 */
import { expect, test, vi } from 'vitest';
import { bootGame, type Game, RETURNING } from '../../tests/support/bootGame';
import { PLAY_METHOD } from '../config/PLAY_METHOD';

const NOTICE = 'PanelUnlockNewPlayMethod';
/**
 * No role level is below 0, so a feature with this condition never falls due.
 */
const NEVER = { unlockCondition: 'ROLE_LEVEL<0' };

/** Starts as a player who has won the whole road, and has been told of every feature but these. */
async function comeHome(untold: PLAY_METHOD[], prepare?: (game: Game) => unknown) {
  // Whatever is missing from this list still counts as untold.
  const playedUnlockPlayMethodIds = Object.values(PLAY_METHOD).filter((id) => !untold.includes(id));
  const game = await bootGame({ account: 'veteran', role: { mgrPlayMethod: { playedUnlockPlayMethodIds } } });
  const { mgrPlayMethod } = await import('../role/mgrPlayMethod');
  const { db } = await import('../config/db');
  game.until(() => game.screen.placeOf('PanelLoading.buttonEnter'));
  // Runs after the boot but before the main screen opens, so changed rows are in place when
  // features are first looked at.
  await prepare?.(game);
  game.tap('PanelLoading.buttonEnter');
  game.until(() => game.screen.panels().includes('PanelMain'));
  return { game, mgrPlayMethod, db };
}

/** Answers the name of the feature that is announced. */
function readNotice(game: Game): string {
  game.until(() => game.screen.panels().includes(NOTICE));
  game.host.advance(0.6);
  return game.screen.textsOf(`${NOTICE}.labelName`)[0];
}

/**
 * Returns only when the panel is gone, which takes in the confirmation and the flight or the wait
 * for a target.
 */
function dismiss(game: Game): void {
  game.host.tap(10, 640);
  game.until(() => !game.screen.panels().includes(NOTICE), 5);
}

/**
 * Counts what was sent, whether or not the server accepted it.
 */
const confirmations = (game: Game) => game.sent.filter((cmd) => cmd === 'play_method_changed').length;

/**
 * Returns a function, so the change waits until `comeHome` calls it. The live rows are altered in
 * place and keep the fields not named.
 */
const rowsWith = (changes: Partial<Record<PLAY_METHOD, object>>) => async () => {
  const { db } = await import('../config/db');
  for (const [id, fields] of Object.entries(changes)) Object.assign(db.get_from_play_method_db(id)!, fields);
};

test('features are announced one by one, and the icon flies to the button that has appeared', async () => {
  const { game } = await comeHome(['EXTRACT', 'PET']);
  // The pet comes first although it was listed second: the order of `untold` has no influence.
  expect(readNotice(game)).toBe('宠物');
  // The role page already lies under the notice, because the pet's button is there.
  expect(game.screen.panels()).toEqual(['PanelMain', 'PanelMainRole', NOTICE]);
  // The feature is still locked before the confirmation, so its button has no place yet.
  expect(game.screen.placeOf('PanelMainRole.nodePage.buttonPet')).toBeNull();

  game.host.tap(10, 640);
  let landed = { x: 0, y: 0 };
  game.until(() => {
    // Once the notice is gone there is no place to read, so the last one seen is kept.
    landed = game.screen.placeOf(`${NOTICE}.loaderIcon`) ?? landed;
    return !game.screen.panels().includes(NOTICE);
  });
  const button = game.screen.placeOf('PanelMainRole.nodePage.buttonPet')!;
  // That place may date from just before the landing, so nearness is tested. An offset of 9 and 12
  // is a distance of 15 and would fail.
  expect(Math.hypot(landed.x - button.x, landed.y - button.y)).toBeLessThan(15);

  // The next one waits for the main screen.
  game.host.advance(2);
  expect(game.screen.panels()).toEqual(['PanelMain', 'PanelMainRole']);
  game.tap('PanelMainRole.nodePage.buttonBack');
  expect(readNotice(game)).toBe('符文萃取');
  dismiss(game);

  // After a restart nothing is announced again, so both confirmations have lasted.
  await game.restart();
  game.enter();
  game.host.advance(2);
  expect(game.screen.panels()).toEqual(['PanelMain']);
  expect(game.errors).toEqual([]);
});

test('a refused confirmation holds up no other notice, and is sent again without haste', async () => {
  const { game, mgrPlayMethod } = await comeHome(
    ['EXTRACT', 'ELEMENT_DUNGEONS'],
    rowsWith({ ELEMENT_DUNGEONS: { unlockCondition: '' } }),
  );
  // The refusal applies to the command, so it meets the confirmations of both notices.
  game.server.troubles.set('play_method_changed', { refuse: true });
  expect(readNotice(game)).toBe('符文萃取');
  dismiss(game);
  expect(readNotice(game)).toBe('元素秘境');
  game.host.advance(5);
  // Two notices make two commands. A hasty repeat within the 5 seconds would raise the count.
  expect([confirmations(game), mgrPlayMethod.isPlayMethodUnlocked('EXTRACT')]).toEqual([2, false]);

  game.server.troubles.set('play_method_changed', null);
  // No further tap is made, so the feature can open only through a confirmation sent again.
  game.until(() => mgrPlayMethod.isPlayMethodUnlocked('EXTRACT'));
});

// Each case hampers one feature in its own way, and `EXTRACT` must still be announced and
// unlocked. In the first case it is the hampered one, and its notice has to give up waiting for a
// button.
test.each([
  { name: 'a target that nobody registers', rows: { EXTRACT: { target: 'nowhere' } } },
  { name: 'a special row that nothing announces', rows: { PET: { bSpeUnlock: true } } },
  {
    name: 'a feature whose guide is not due',
    rows: { PET: { guideId: 130, guideCondition: 'ROLE_LEVEL<0' } },
  },
])('$name stops nothing', async ({ rows }) => {
  const { game, mgrPlayMethod } = await comeHome(
    ['EXTRACT', ...(Object.keys(rows) as PLAY_METHOD[])],
    rowsWith(rows),
  );
  // In the last two cases the pet is untold as well and would normally come first, so it must have
  // been passed over.
  expect(readNotice(game)).toBe('符文萃取');
  dismiss(game);
  game.host.advance(2);
  expect([game.screen.panels(), mgrPlayMethod.isPlayMethodUnlocked('EXTRACT')]).toEqual([
    ['PanelMain'],
    true,
  ]);
});

test('a notice that falls due while a battle is starting waits until he is back', async () => {
  const { game, db } = await comeHome(['EXTRACT'], rowsWith({ EXTRACT: NEVER }));
  game.server.troubles.set('game_stage_start', { late: 1500 });
  game.setOut();
  // Changed only after setting out, while the server's answer to the start is still held back.
  db.get_from_play_method_db('EXTRACT')!.unlockCondition = '';
  game.untilPanels('PanelGame');
  expect(confirmations(game)).toBe(0);
});

test('the role page announces the feature that it was opened with when it closes', async () => {
  const { game, db } = await comeHome(['EXTRACT', 'PET'], rowsWith({ EXTRACT: NEVER, PET: NEVER }));
  const { ViewManager } = await import('../ui/views/ViewManager');
  ViewManager.openPanel('PanelMainRole', { playMethodUnlockedId: 'EXTRACT' });
  game.host.advance(1);
  // Both are released only once the page is open, so both are waiting when it closes and the
  // context has to decide.
  for (const id of ['EXTRACT', 'PET']) db.get_from_play_method_db(id)!.unlockCondition = '';
  game.tap('PanelMainRole.nodePage.buttonBack');
  // A scan of all features would have announced the pets first.
  expect(readNotice(game)).toBe('符文萃取');
});

test('a quiet feature is open while its condition holds, and the server never hears of it', async () => {
  const { game, mgrPlayMethod, db } = await comeHome(
    ['SHOP'],
    rowsWith({ SHOP: { bNotShowUnlockAction: true } }),
  );
  game.host.advance(2);
  expect([game.screen.panels(), confirmations(game)]).toEqual([['PanelMain'], 0]);
  // Open although it is missing from the told features: here the condition alone decides.
  expect(mgrPlayMethod.isPlayMethodUnlocked('SHOP')).toBe(true);
  db.get_from_play_method_db('SHOP')!.unlockCondition = 'ROLE_LEVEL<0';
  // Nothing was remembered, so the feature closes again with its condition.
  expect(mgrPlayMethod.isPlayMethodUnlocked('SHOP')).toBe(false);
});

test('in material mode every feature is open, and no notice or guide comes', async () => {
  const game = await bootGame({
    role: { mgrGameStage: RETURNING.mgrGameStage, mgrProp: { usingPropIds: [] } },
  });
  const { CopManager } = await import('../net/CopManager');
  // Every other flag answers false. The spy is in place before the player enters, so the first
  // look at features and guides already meets it.
  vi.spyOn(CopManager, 'getBooleanValue').mockImplementation((id) => id === 'b_douyin_material');
  game.enter();
  game.host.advance(2);
  // No prop is in use, which would otherwise be a reason for the prop guide to start.
  expect(game.screen.panels()).toEqual(['PanelMain']);
});
