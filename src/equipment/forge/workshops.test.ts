/*
 * Plays the forge and the entry workshop through taps on their panels, and checks the tips, the
 * commands sent and the data that the client holds afterwards. A test builds its pieces with
 * samplePiece, enters the game with them worn or in the bag, and then taps field paths below a
 * panel. The steps of a test build on each other: a chosen piece, a dialog or an entry's state
 * carries over to the next tap. Late or replaced server answers cover what happens between a
 * request and its result.
 */
import { describe, expect, test } from 'vitest';
import { tapBeside } from '../../../tests/support/accountTaps';
import { bootGame, type Game, RETURNING } from '../../../tests/support/bootGame';
import { openPanel } from '../../../tests/support/openPanel';
import { enterWith, samplePiece, tapAll } from '../../../tests/support/samplePieces';
import { EQUIPMENT_ENTRY_STATE as ENTRY, EQUIPMENT_GEMSTONE_SLOT_STATE as HOLE } from '../../config/Const';
import { db } from '../../config/db';
import type { EquipmentData } from '../EquipmentData';
import { mainValueRange } from '../equipmentAttributes';
import { topEnhanceLevel } from '../forgeRules';

const FORGE = 'PanelBlacksmith';
const WORKSHOP = 'PanelEquipEntrysMain';
const row = (index: number) => `listEquipmentBag.children.${index}`;
/**
 * A hole without a gem. The count is that of the failed attempts so far, which the rules subtract
 * from the hole's breakNum.
 */
const hole = (state: HOLE, openHoleCount = 0) => ({ gemstoneId: null, openHoleCount, state });
/**
 * Changes the piece it is given, and needs at least two entries, since it marks the second.
 */
const sealed = (piece: EquipmentData): EquipmentData => {
  piece.param.entrys[1].state = ENTRY.seal;
  piece.param.bSealed = true;
  return piece;
};
/**
 * Counts from the start of the game, so a limit in a loop also includes earlier sends of the same
 * command.
 */
const countOf = (game: Game, cmd: string) => game.sent.filter((sent) => sent === cmd).length;

/** A piece changes through a push while it is in the bag, and through the answer while it is worn. */
const PLACES = [
  { place: 'worn', holding: (piece: EquipmentData, ...bag: EquipmentData[]) => ({ worn: [piece], bag }) },
  { place: 'in the bag', holding: (...bag: EquipmentData[]) => ({ bag }) },
];

/** Answers a function that reads the piece as the client has it then. */
async function watch({ itemId, param }: EquipmentData) {
  const { mgrEquipment } = await import('../mgrEquipment');
  // The copy keeps a later change of the piece from reaching a value that was read before. A piece
  // that is gone gives undefined, which the check on the used-up material relies on.
  return () => structuredClone(mgrEquipment.getEquipmentData(itemId, param.uuid)?.param)!;
}

describe('the forge', () => {
  test.each(PLACES)('a piece that is $place goes through every operation', async ({ holding }) => {
    // One hole is broken and one is open, so the piece has to go through repair, boring and
    // inlaying in that order.
    const gemstoneSlots = [hole(HOLE.breaked, 9), hole(HOLE.opened)];
    const [piece, material] = [samplePiece(9001, { gemstoneSlots }), samplePiece(9002)];
    const game = await enterWith(holding(piece, material));
    const [now, materialNow] = [await watch(piece), await watch(material)];
    const tap = (...fields: string[]) => tapAll(game, FORGE, ...fields);
    const texts = (field: string) => game.screen.textsOf(`${FORGE}.${field}`);
    tapAll(game, 'PanelMain', 'buttonRole');
    tapAll(game, 'PanelMainRole', 'nodePage.buttonForge1');

    tap(row(0), 'listInlaySlot.children.0.buttonRepair');
    tapAll(game, 'PanelInlayRepair', 'buttonRepair');
    // A repair only closes the hole. It still has to be bored open before it takes a gem.
    expect(now().gemstoneSlots[0].state).toBe(HOLE.close);
    // Tapping a closed hole gives just a tip. The third stone is then chosen, and the rate on the
    // label has to be that of stone 104.
    tap('listInlaySlot.children.0', 'listInlayStone.children.2');
    expect(game.tips).toEqual(['未开孔！']);
    expect(texts('labelInlayRate')).toEqual([
      `${100 * db.get_from_equipment_bore_hole_stone_db('104')!.successRate}%`,
    ]);
    // An attempt may fail by chance, so it is repeated while the hole stays closed. The limit of 9
    // commands ends the loop if nothing ever changes, and a hole that broke would fail the next
    // check.
    while (now().gemstoneSlots[0].state === HOLE.close && countOf(game, 'equipment_hole_open') < 9)
      tap('buttonInlay');
    expect(now().gemstoneSlots[0].state).toBe(HOLE.opened);
    // With no closed hole left there is nothing to bore, so the button is gone.
    expect(game.screen.placeOf(`${FORGE}.buttonInlay`)).toBeNull();

    // Both holes take the first gem that the dialog offers. The second dialog must leave out the
    // type that the first hole now holds, which is why two different types are expected.
    for (const index of [0, 1]) {
      tap(`listInlaySlot.children.${index}`);
      tapAll(game, 'PanelGemstoneSelect', 'list.children.0.buttonInlay');
    }
    const types = now().gemstoneSlots.map(({ gemstoneId }) => db.get_from_gemstone_db(gemstoneId!)!.type);
    expect(new Set(types).size).toBe(2);
    tap('listInlaySlot.children.1');
    tapAll(game, 'PanelGemstoneSelect', 'gemstoneCur.buttonTakeOff');
    expect(now().gemstoneSlots[1].gemstoneId).toBeNull();

    tap('buttonRecastPage', 'buttonRecast');
    expect(now().entrys).not.toEqual(piece.param.entrys);
    tap('buttonRefinePage', 'buttonRefine');
    expect(now().mainAttributeValue).not.toBe(piece.param.mainAttributeValue);

    // The piece is still chosen from the pages before, so this row is the material. The piece has
    // not reached the level that opens its first enchant slot, hence the refusal.
    tap('buttonEnchantPage', row(0), 'buttonEnchant');
    expect(game.tips.at(-1)).toBe('槽位未解锁');
    const { enhanceId } = db.get_from_equipment_quality_db(piece.param.quality)!;
    tap('buttonEnhancePage');
    // Enhances until the row of the present level grants a slot. Attempts can fail without raising
    // the level, so the limit is on commands and not on levels.
    while (
      !db.get_from_equipment_enhance_db(enhanceId, now().enhanceLvl)!.slotNum &&
      countOf(game, 'equipment_enhance') < 40
    )
      tap('buttonEnhance');
    expect(texts('labelLevelInfo')).toEqual([
      `[color=#da6161]${now().enhanceLvl}[/color]/${topEnhanceLevel(enhanceId)}`,
    ]);
    // The material that was chosen before the enhancing is still in place, so it is not tapped
    // again.
    tap('buttonEnchantPage', 'buttonEnchant');
    expect(material.param.entrys.map(({ id }) => id)).toContain(now().enchantEntryIds[0]);
    // Undefined stands for the material, which the enchantment has used up.
    expect([game.tips.at(-1), materialNow(), game.errors]).toEqual(['附魔成功', undefined, []]);
    expect(game.screen.placeOf(`${FORGE}.nodeEnchantMaterialTip`)).not.toBeNull();
  });

  test('the list has the worn pieces first, and the chosen piece shows only while the filter passes it', async () => {
    const holes = { gemstoneSlots: [hole(HOLE.opened)] };
    // Piece 3 has no holes, and the expected lists leave it out. The others differ in part or
    // quality, so that both the order and the filter can be seen.
    const bag = [
      samplePiece(1, { ...holes, quality: 4 }),
      samplePiece(2, holes, 'RING'),
      samplePiece(3, { gemstoneSlots: [] }),
    ];
    const worn = [samplePiece(4, holes, 'BOOTS'), samplePiece(5, { ...holes, quality: 3 })];
    const game = await enterWith({ bag, worn });
    // Opens the forge with the ring, piece 2, already chosen.
    await openPanel(game, FORGE, { selectEquipmentData: bag[1] });
    const { ViewManager } = await import('../../ui/views/ViewManager');
    const { listEquipmentBag } = ViewManager.getPanelByViewName<any>(FORGE);
    // Pairs the uuids in the order of the list with whether the page shows a chosen piece.
    const state = () => [
      listEquipmentBag.children.map(({ cellData }: any) => cellData.param.uuid),
      !!game.screen.placeOf(`${FORGE}.nodeCurInlayEquipment`),
    ];
    expect(state()).toEqual([[5, 4, 2, 1], true]);
    tapAll(game, FORGE, 'listEquipmentType.children.1');
    // The filter leaves pieces 5 and 1, so the ring disappears from the page. The next step shows
    // that the choice was hidden and not dropped, because it returns with the full list.
    expect(state()).toEqual([[5, 1], false]);
    tapAll(game, FORGE, 'listEquipmentType.children.0');
    expect(state()).toEqual([[5, 4, 2, 1], true]);
  });

  test('what a page cannot work on is refused with a tip, and nothing is sent', async () => {
    // Without entries a piece counts as fully recast, since no entry is below the top quality.
    const top = samplePiece(1, { entrys: [] });
    // A value half a point over the upper bound still has to read as 100% and must not be refined
    // again.
    top.param.mainAttributeValue = mainValueRange(top)[1] + 0.5;
    const bag = [top, samplePiece(2, { bCorruptioned: true }), samplePiece(3, { lockState: 1 })];
    const game = await enterWith({ bag });
    await openPanel(game, FORGE);
    // These taps give the first three tips in order: enhancing with no piece chosen, choosing the
    // corrupted piece for a recast, and recasting the piece that is already at the top.
    tapAll(
      game,
      FORGE,
      'buttonEnhancePage',
      'buttonEnhance',
      'buttonRecastPage',
      row(1),
      row(0),
      'buttonRecast',
    );
    tapAll(game, FORGE, 'buttonRefinePage', 'buttonRefine');
    expect(game.screen.textsOf(`${FORGE}.labelProgress`)).toEqual(['100%']);
    tapAll(game, FORGE, 'buttonEnchantPage', row(1));
    expect(game.tips).toEqual([
      '请放入装备',
      '装备已腐化，不可重铸',
      '所有词条已达最高品级，无需重铸',
      '已达最高属性，无需洗练',
      '装备已锁定，请解锁后作为材料',
    ]);
    // The refusals come from the client alone, so no equipment command may appear among those
    // sent.
    expect(game.sent.filter((cmd) => cmd.startsWith('equipment_'))).toEqual([]);
  });

  test('a material that is locked after it was chosen is no material any more', async () => {
    const [base, material] = [samplePiece(1), samplePiece(2)];
    const game = await enterWith({ bag: [base, material] });
    const { mgrEquipment } = await import('../mgrEquipment');
    await openPanel(game, FORGE);
    // The first tap chooses the base and the second the material, although both hit the top row.
    tapAll(game, FORGE, 'buttonEnchantPage', row(0), row(0));
    expect(game.screen.placeOf(`${FORGE}.buttonEnchant`)).not.toBeNull();
    // The uuid 2 is the material's. The lock changes while the page is open, and the page has to
    // drop the choice without another tap.
    game.answerOf((done) => mgrEquipment.changeEquipmentLockState(material.itemId, 2, done));
    expect(game.screen.placeOf(`${FORGE}.buttonEnchant`)).toBeNull();
  });

  test('a piece that leaves the bag leaves the page and the repair dialog; a late answer finds the forge closed', async () => {
    const bag = [samplePiece(1, { gemstoneSlots: [hole(HOLE.breaked)] }), samplePiece(2)];
    const game = await enterWith({ bag });
    const { mgrEquipment } = await import('../mgrEquipment');
    await openPanel(game, FORGE);
    tapAll(game, FORGE, row(0), 'listInlaySlot.children.0.buttonRepair');
    // The piece is broken down while its repair dialog is open. The dialog must close by itself
    // and leave the forge on top.
    game.answerOf((done) => mgrEquipment.breakEquipment([bag[0]], done));
    game.untilPanels('PanelMain', FORGE);
    game.host.advance(1);
    // The first tap on the button finds no piece and gives the tip, which proves that the page let
    // go of the broken-down one. The row then chooses piece 2.
    tapAll(game, FORGE, 'buttonEnhancePage', 'buttonEnhance', row(0));
    expect(game.tips).toEqual(['请放入装备']);

    // The answer is held back so that the second tap and the closing both happen before it
    // arrives. One command goes out, and the level still rises to 1 without an error from the
    // closed panel.
    game.server.troubles.set('equipment_enhance', { late: 500 });
    game.tap(`${FORGE}.buttonEnhance`);
    game.tap(`${FORGE}.buttonEnhance`);
    tapAll(game, FORGE, 'buttonClose');
    expect([(await watch(bag[1]))().enhanceLvl, countOf(game, 'equipment_enhance'), game.errors]).toEqual([
      1,
      1,
      [],
    ]);
  });

  test('the tab of a locked feature says what opens it, and the page stays', async () => {
    // The role is at level 1 and enchanting is not among the announced features, so its tab is
    // still locked.
    const announced = RETURNING.mgrPlayMethod.playedUnlockPlayMethodIds.filter((id) => id !== 'ENCHANTMENT');
    const game = await bootGame({
      role: { ...RETURNING, mgrRole: { level: 1 }, mgrPlayMethod: { playedUnlockPlayMethodIds: announced } },
    });
    game.enter();
    await openPanel(game, FORGE);
    tapAll(game, FORGE, 'buttonEnchantPage');
    expect(game.tips).toEqual([db.get_from_play_method_db('ENCHANTMENT')!.unlockDesc]);
    // The hole list belongs to the page the forge opened with, so finding it shows that the page
    // did not change.
    expect(game.screen.placeOf(`${FORGE}.listInlaySlot`)).not.toBeNull();
  });
});

describe('the entry workshop', () => {
  test.each(PLACES)('a piece that is $place is sealed, blasphemed and corrupted', async ({ holding }) => {
    const piece = samplePiece(9001);
    const game = await enterWith(holding(piece));
    const now = await watch(piece);
    const tap = (...fields: string[]) => tapAll(game, WORKSHOP, ...fields);
    tapAll(game, 'PanelMain', 'buttonExplore');
    tapAll(game, 'PanelMainCamp', 'nodePage.buttonForge1');

    // The second entry is chosen, and the later steps all work on that same index 1.
    tap(row(0), 'listSealAttr.children.1', 'buttonSeal');
    expect([now().entrys[1].state, game.screen.panels().at(-1)]).toEqual([
      ENTRY.seal,
      'PanelEquipmentDetail',
    ]);
    // Closes the detail panel that shows the sealed piece, so that the workshop can be tapped
    // again.
    tapBeside(game);
    // The piece stays chosen across the tabs. The second cost is stone 112, whose row says how
    // many candidates are drawn.
    tap('buttonBlasphemyPage', 'listBlasphemyCost.children.1', 'buttonBlasphemy');
    expect(game.screen.panels()).toEqual(['PanelMain', 'PanelMainCamp', WORKSHOP, 'PanelBlasphemy']);
    expect(now().entrys[1].blasphemyEntryIds).toHaveLength(
      db.get_from_equipment_duling_material_db('112')!.dulingChooseNum,
    );

    // The candidates wait while the dialog is closed, and a fresh draw forgets the choice.
    tapAll(game, 'PanelBlasphemy', 'buttonClose');
    tap(row(0));
    tapAll(game, 'PanelBlasphemy', 'listAttr.children.0', 'buttonReDo', 'buttonSelect');
    // The two successes are the first draw and the fresh one. The last tip comes from confirming
    // after the fresh draw had cleared the choice of candidate 0.
    expect(game.tips).toEqual(['渎灵成功', '渎灵成功', '索引无效']);
    // Read only after the fresh draw, because that replaces the candidates.
    const candidates = now().entrys[1].blasphemyEntryIds;
    tapAll(game, 'PanelBlasphemy', 'listAttr.children.2', 'buttonSelect');
    expect(now().entrys[1]).toMatchObject({ id: candidates[2], state: ENTRY.blasphemyed });
    game.untilPanels('PanelMain', 'PanelMainCamp', WORKSHOP, 'PanelEquipmentDetail');
    tapBeside(game);

    // The tap on the close button falls while the corruption is still running, so it brings the
    // tip to wait, and the success follows.
    tap('buttonCorruptPage', row(0), 'buttonCorrupt', 'buttonClose');
    game.until(() => game.tips.includes('腐化成功'));
    expect([now().bCorruptioned, game.tips.at(-2), game.errors]).toEqual([true, '腐化中，请稍后', []]);
  });

  test('the roulette stops on the outcome, and shows the corrupted piece also when another was chosen', async () => {
    // The replaced command fixes the outcome at changeType 3, which would otherwise be drawn by
    // chance.
    const game = await enterWith({
      bag: [samplePiece(1), samplePiece(2)],
      commands: { equipment_corrupt: () => ({ errorCode: 0, changeType: 3 }) },
    });
    await openPanel(game, WORKSHOP);
    const { ViewManager } = await import('../../ui/views/ViewManager');
    const { ctrlShowCorruptNum } = ViewManager.getPanelByViewName<any>(WORKSHOP);
    // The last tap chooses piece 2 while the roulette for piece 1 is still turning.
    tapAll(game, WORKSHOP, 'buttonCorruptPage', row(0), 'buttonCorrupt', row(1));
    game.until(() => game.screen.panels().at(-1) === 'PanelEquipmentDetail');
    const { context } = ViewManager.getPanelByViewName<any>('PanelEquipmentDetail');
    // The controller counts from 0, so outcome 3 is index 2. The detail panel belongs to piece 1,
    // the corrupted one.
    expect([ctrlShowCorruptNum.selectedIndex, game.tips, context.equipUuid]).toEqual([2, ['腐化成功'], 1]);
    game.host.advance(0.6);
    tapBeside(game);
    const { page } = ViewManager.getPanelByViewName<any>(WORKSHOP);
    // The later choice survives the result of the earlier piece.
    expect(page.shown.uuid).toBe(2);
    tapAll(game, WORKSHOP, 'buttonClose');
    expect(game.screen.panels()).toEqual(['PanelMain']);
  });

  test('no candidate is confirmed while a fresh draw is on its way, and the draws run out', async () => {
    const game = await enterWith({ bag: [sealed(samplePiece(1))] });
    await openPanel(game, WORKSHOP);
    tapAll(game, WORKSHOP, 'buttonBlasphemyPage', row(0), 'buttonBlasphemy');
    tapAll(game, 'PanelBlasphemy', 'listAttr.children.0');
    // Delays the next fresh draw only, so the tap on the select button comes before its answer.
    game.server.troubles.set('equipment_re_blasphemy', { late: 300, times: 1 });
    game.tap('PanelBlasphemy.buttonReDo');
    tapAll(game, 'PanelBlasphemy', 'buttonSelect');
    expect(game.sent).not.toContain('equipment_blasphemy_confirm');

    const { reBlasphemyCount } = db.get_from_epuip_base_config_db(1)!;
    // One fresh draw has already been sent, so this is one tap more than the limit allows. The
    // last tap gets the tip and sends nothing, which keeps the count of commands at the limit.
    tapAll(game, 'PanelBlasphemy', ...Array(reBlasphemyCount).fill('buttonReDo'));
    expect(game.screen.textsOf('PanelBlasphemy.labelRestReDoCount')).toEqual(['0']);
    expect([game.tips.at(-1), countOf(game, 'equipment_re_blasphemy')]).toEqual([
      '渎灵次数已用完',
      reBlasphemyCount,
    ]);
  });
});
