/*
 * Follows the config tables as a player would and checks where they lead: notices to a live
 * button, item sources to their page, and the side entrances of a closed shop to nothing but a
 * tip. The first two tests run many rows through one game, so `goHome` closes what the previous
 * row left open before the next is tried. Both end by comparing what they gathered, together with
 * the game's errors.
 */
import { expect, test } from 'vitest';
import { db } from '../../src/config/db';
import { bootGame, type Game, RETURNING } from '../support/bootGame';
import { openPanel } from '../support/openPanel';

/** A Wednesday, when the world boss is open. */
const NOON = Date.parse('2026-06-24T12:00:00+08:00');
const SATURDAY = Date.parse('2026-06-27T12:00:00+08:00');

async function atHome(): Promise<{ game: Game; goHome(): void }> {
  const game = await bootGame({ account: 'veteran', now: NOON });
  game.enter();
  const { ViewManager } = await import('../../src/ui/views/ViewManager');
  const goHome = (): void => {
    ViewManager.closeAllPanelsFliter(['PanelMain'], true);
    game.host.advance(0.2);
  };
  return { game, goHome };
}

test('the icon of each notice finds its button on the screen that the notice leaves open', async () => {
  const { game, goHome } = await atHome();
  const { CMD } = await import('../../src/config/CMD');
  const { mgrPlayMethod } = await import('../../src/role/mgrPlayMethod');
  // The filter keeps the rows that fail, so a failure prints their ids. Rows without a target
  // pass, as they have no button to find.
  const lost = Object.values(db.get_play_method_db()).filter(({ target, bAuto, cmds }) => {
    if (!target) return false;
    goHome();
    // Only automatic rows run their commands; for the others the button has to be on the main
    // screen already.
    if (bAuto) CMD.exec(cmds);
    game.host.advance(0.5);
    const button = mgrPlayMethod.getRegisteredObj(target);
    return !button || button.isDisposed || !button.node.activeInHierarchy;
  });
  expect([lost.map(({ id }) => id), game.errors]).toEqual([[], []]);
});

test('each source that an item names leads to the page that gives it', async () => {
  const SHOP = 'PanelMainShop.nodePage';
  /** A source whose parameter only names a stage stands here by its kind. */
  const PLACES: Readonly<Record<string, string>> = {
    'SHOP BOX': `${SHOP}.pageBox`,
    'SHOP CHILING': `${SHOP}.pageChiLing`,
    'SHOP DIAMOND': `${SHOP}.pageDiamond`,
    'SHOP DIVINE_BLESSING': `${SHOP}.pageDivineBlessing`,
    'SHOP FIRE_PHOENIX': `${SHOP}.pageVip`,
    'SHOP STAR': 'PanelPropShop',
    'LOTTERY PET': 'PanelLottery.pagePet',
    'LOTTERY SKIN': 'PanelLottery.pageSkin',
    'LOTTERY SKIN2': 'PanelLottery.pageSkin2',
    'LOTTERY WUHUN': 'PanelLottery.pageWuhun',
    CHAOS: 'PanelStageChaos',
    DAILY_GIFT: 'PanelGetItemDialog',
    ELEMENT: 'PanelStageElement',
    EQUIP_BREAK: 'PanelMainRole',
    GEMSTONEMERGE: 'PanelGemstoneMerge',
    GOD_DEMON_TOWER: 'PanelTeamStage',
    MATERIAL_MERGE: 'PanelItemDetail',
    PAY_SHOP: 'PanelPayCurrency',
    PET_ELEMENT_MERGE: 'PanelPetEleMerge',
    PET_RELEASE: 'PanelPetRelease',
    PRIVILEGE_SHOP: 'PanelPay',
    RUNE_MERGE: 'PanelRuneMerge',
    STAGE: 'PanelStage',
    WORLD_BOSS: 'PanelWorldBoss',
  };
  const { game, goHome } = await atHome();
  const { ITEM_SOURCES } = await import('../../src/items/sources/itemSources');
  const { mgrAccess } = await import('../../src/items/sources/mgrAccess');
  const reached = new Set<string>();
  for (const { id: itemId, access } of Object.values(db.get_item_db())) {
    for (const [kind, param] of access ?? []) {
      // A kind that the table lists by itself drops its parameter: any `STAGE` row becomes
      // `STAGE`, while `SHOP` with `BOX` becomes `SHOP BOX`. Each source is then tried once,
      // however many items name it.
      const source = PLACES[kind] ? kind : `${kind} ${param}`;
      if (reached.has(source) || !ITEM_SOURCES[kind].go) continue;
      goHome();
      mgrAccess.showAccessWay(kind, param, { itemId });
      game.host.advance(1);
      expect(game.screen.placeOf(PLACES[source] ?? ''), source).toBeTruthy();
      reached.add(source);
    }
  }
  // Compared both ways: a place in the table that no item leads to fails as well.
  expect([[...reached].sort(), game.errors]).toEqual([Object.keys(PLACES).sort(), []]);
});

test('no side way leads into the shop before it opens', async () => {
  // The spread replaces the whole `mgrPlayMethod` record, so the ids listed are these two, without
  // `SHOP`.
  const role = { ...RETURNING, mgrPlayMethod: { playedUnlockPlayMethodIds: ['PROP', 'TALENT'] } };
  const game = await bootGame({ role, now: SATURDAY });
  game.enter();
  const sideWays = [
    ['PanelPayCurrency', 'list.children.0.buttonFreeEnter'],
    ['PanelDivineBlessing', 'buttonShop'],
    ['PanelBuffCL', 'buttonGo'],
  ] as const;
  for (const [panel, button] of sideWays) {
    await openPanel(game, panel);
    game.tap(`${panel}.${button}`);
    game.host.advance(1);
  }
  expect(game.screen.panels()).not.toContain('PanelMainShop');
  // One tip for each of the three taps, and no other in the list.
  expect(game.tips).toEqual(sideWays.map(() => db.get_from_play_method_db('SHOP')!.unlockDesc));
});
