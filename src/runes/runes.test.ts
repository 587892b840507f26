import { expect, test, vi } from 'vitest';
import { CORES, coreSkillId } from '../../content/cores';
import { FAMILIES } from '../../content/SampleEntry';
import { Refusal } from '../../stand-ins/game-server/Refusal';
import { runeGame } from '../../tests/support/runeGame';
import { word } from '../../tests/support/tour';
import { ERROR_CODE } from '../config/ERROR_CODE';

const COSTS = { 401: 100, 2: 5000 };

test('every skill of lightning and plague that has an effect is a core or one of its runes, once', () => {
  const offered = Object.values(CORES).flatMap(({ skill, runes }) => [skill, ...runes].map(coreSkillId));
  const skills = Object.keys({ ...FAMILIES.lightning, ...FAMILIES.plague }).filter(
    (id) => id.startsWith('Skill') && id !== 'SkillBDJuDuZengFu',
  );
  // Sorted lists are compared rather than sets, so a skill listed twice among the cores fails the
  // test just as a missing one does.
  expect(offered.toSorted()).toEqual(skills.toSorted());
});

test('a player extracts a rune and lets it resonate; it is in his next battle, which drops more', async () => {
  const { game, held, taps, tapShade, fight } = await runeGame({
    bag: { ...COSTS, rune_HongLei_1: 1 },
  });
  taps(
    'PanelMain.buttonRole',
    'PanelMainRole.nodePage.buttonRune',
    'PanelMainRole.nodePage.buttonExtraction',
  );
  taps(
    'PanelRuneMain.buttonPageUseRune',
    'PanelRuneMain.buttonExtractionCore2',
    'PanelRuneMain.listRuneExtraction.children.0',
  );
  // Tapped by itself so that only 0.4 of game time passes before the next tap, which therefore
  // lands while the extraction is still running.
  game.tap('PanelRuneMain.buttonExtraction');
  game.host.advance(0.4);
  taps('PanelRuneMain.buttonPageUseRune');
  expect(game.screen.textsOf('PanelExtractionSuc')).toContain('1阶·轰雷');
  // The rune itself is used up, and 5 of the 100 pieces of item 401 are spent.
  expect([held('rune_HongLei_1'), held('401')]).toEqual([0, 95]);
  tapShade();

  taps('PanelRuneMain.buttonPageUseRune', 'PanelRuneMain.runeItem2');
  // The tips so far, in order: nothing extracted yet, core not unlocked, extraction still running,
  // hole not active. The list is exact, so a stray tip fails the test.
  expect(game.tips).toEqual(['暂无已萃取的符文', '该职业核心尚未解锁', '请等待萃取完成', '共鸣孔位暂未激活']);
  const resonate = ['PanelRuneMain.listRuneUse.children.0', 'PanelRuneResonance.itemResonance2.buttonEquip'];
  // Equips and unequips once before equipping for good, so that the hole is seen to empty and fill
  // again.
  taps(...resonate, 'PanelRuneMain.runeItem1', 'PanelRuneResonance.itemResonance2.buttonUnequip');
  expect(game.screen.textsOf('PanelRuneMain.runeItem1')).toEqual(['未激活']);
  taps(...resonate);
  expect(game.screen.textsOf('PanelRuneMain.runeItem1')).toEqual(['1阶·轰雷']);

  expect(fight()).toEqual(expect.arrayContaining(['SkillBDLeiJi', 'SkillBDHongLei1']));
  expect(game.serverLog).toEqual([expect.stringMatching(/won.*Both sides/)]);
  const { db } = await import('../config/db');
  const heldOf = <Row extends { id: string }>(table: Record<string, Row>) =>
    Object.values(table).filter(({ id }) => held(id));
  // The one rune from the bag was used up by the extraction, so runes held now were gained later.
  // An empty set would not match, so at least one must be held, and each must belong to core_1.
  expect(new Set(heldOf(db.get_rune_db()).map(({ withCoreId }) => withCoreId))).toEqual(new Set(['core_1']));
  expect(heldOf(db.get_gemstone_db())).not.toEqual([]);
  expect(game.errors).toEqual([]);
});

test('a category works in the core or in the resonance: the player is asked, and no rune is lost', async () => {
  const { game, mgrRole, runes, held, open, taps } = await runeGame({
    hero: { core2runeIds: { core_1: ['rune_HongLei_3'] } },
    role: { mgrRuneExtraction: { extractionRuneIds: { HongLei: 2 }, usingRuneCategorys: [] } },
  });
  const state = () => [mgrRole.getRuneHole('core_1', 0), runes.getUsingRuneIds(), held('rune_HongLei_3')];
  open('PanelRuneMain');
  taps('PanelRuneMain.buttonPageUseRune', 'PanelRuneMain.listRuneUse.children.0');
  taps('PanelRuneResonance.itemResonance2.buttonEquip', 'PanelPrompt.button1');
  // Agreeing empties the hole of the core, lets quality 2 resonate and puts the rune of quality 3
  // back in the bag.
  expect(state()).toEqual([undefined, ['rune_HongLei_2'], 1]);
  expect(mgrRole.getBatchData().entryIds).not.toContain('SkillBDHongLei3');

  open('PanelProfession');
  const use = 'PanelChangeRune.listRune.children.0.buttonUse';
  taps('PanelProfession.nodeRune1', use, 'PanelPrompt.button2');
  // The second button declines, so nothing may have changed.
  expect(state()).toEqual([undefined, ['rune_HongLei_2'], 1]);
  taps(use, 'PanelPrompt.button1');
  // Agreeing in the other direction moves the rune from the bag into the core and ends the
  // resonance.
  expect(state()).toEqual(['rune_HongLei_3', [], 0]);
  expect(game.errors).toEqual([]);
});

test('the chooser offers the best first, and nothing of other cores, other holes or its own', async () => {
  const { game, open, taps } = await runeGame({
    bag: { rune_HongLei_1: 1, rune_HongLei_2: 1, rune_MaBi_5: 1, rune_LeiBao_3: 1, rune_ZiMuHuoHua_4: 1 },
    hero: { core2runeIds: { core_1: ['rune_HongLei_1', 'rune_MaBi_1'] } },
  });
  open('PanelProfession');
  taps('PanelProfession.nodeRune1');
  const names = game.screen.textsOf('PanelChangeRune.listRune').filter((text) => text.includes('阶·'));
  // Of five runes in the bag two remain, higher quality first. HongLei_1 equals the rune already
  // in this hole, MaBi shares its category with the other hole, and ZiMuHuoHua belongs to another
  // core.
  expect(names).toEqual(['3阶·雷爆', '2阶·轰雷']);
  word('雷击')(game, 'PanelChangeRune.listRune');
  game.untilPanels('PanelMain', 'PanelProfession', 'PanelChangeRune', 'PanelEntryDesc');
});

test('red points come with what an extraction costs and with a new hole, and go when the player is done', async () => {
  const { game, mgrRole, runes, taps } = await runeGame({
    account: 'veteran-gm',
    bag: { 2: 5000, 6: 1e7, rune_LeiBao_1: 1, rune_MaBi_2: 1 },
    hero: { level: 9, core2runeIds: { core_1: ['rune_HongLei_1'] } },
  });
  const points = () => [runes.hasExtractRune(), runes.hasResonanceRune(), mgrRole.isHaveRuneCanInstall()];
  // LeiBao_1 could be extracted but for its cost, as the bag has no item 401 yet.
  expect(points()).toEqual([false, false, false]);
  taps('PanelMain.buttonRole', 'PanelMainRole.nodePage.buttonLevelUp', 'PanelRoleLevelUp.buttonLevelUp');
  // The level-up opens a hole in a core, so only the point for installing runes appears.
  expect(points()).toEqual([false, false, true]);

  const { mgrItems } = await import('../items/mgrItems');
  game.answerOf((done) => mgrItems.debugAddItems([{ itemId: '401', amount: 100, param: null }], done));
  expect(points()).toEqual([true, false, true]);
  game.answerOf((done) => runes.extractRune('rune_LeiBao_1', done));
  // The other rune is not of the next tier.
  expect(points()).toEqual([false, true, true]);
  game.answerOf((done) => runes.equipRune('LeiBao', 0, false, done));
  // The resonance point goes because no open hole is empty any more; the core's new hole is still
  // unfilled, so its point stays.
  expect(points()).toEqual([false, false, true]);
});

test('extraction and resonance refuse by their first failing check, and take a refusal without data', async () => {
  const { game, runes } = await runeGame({
    bag: { ...COSTS, rune_HongLei_2: 1, rune_HongLei_3: 1, rune_HongLei_8: 1 },
    role: {
      mgrRuneExtraction: { extractionRuneIds: { HongLei: 2, MaBi: 1 }, usingRuneCategorys: ['HongLei'] },
    },
    commands: {
      // Refuses without any data, to show that the callback then gets no code.
      extract_rune() {
        throw new Refusal();
      },
    },
  });
  const {
    NOT_FOUND,
    LOCKED,
    NO_ITEM,
    ALREADY_EXTRACTED,
    CONSUME_NOT_ENOUGH,
    NOT_SUPPORT,
    ALREADY_EQUIP,
    INVALID_IDX,
  } = ERROR_CODE;
  // Each id passes the checks before its own and fails at the next: not a rune, off the path, not
  // held, quality already extracted, too costly.
  const ids = ['401', 'rune_DuNai_1', 'rune_HongLei_1', 'rune_HongLei_2', 'rune_HongLei_8'];
  expect(ids.map((id) => runes.canExtract(id))).toEqual([
    NOT_FOUND,
    LOCKED,
    NO_ITEM,
    ALREADY_EXTRACTED,
    CONSUME_NOT_ENOUGH,
  ]);
  // Ordered like the checks in the same way: unknown category, nothing extracted, already
  // resonating, no such hole, hole still locked.
  const holes = [
    ['none', 0],
    ['LeiBao', 0],
    ['HongLei', 2],
    ['MaBi', 3],
    ['MaBi', 1],
  ] as const;
  expect(holes.map(([category, idx]) => runes.equipRune(category, idx, false))).toEqual([
    NOT_FOUND,
    NOT_SUPPORT,
    ALREADY_EQUIP,
    INVALID_IDX,
    LOCKED,
  ]);
  expect(game.answerOf((done) => runes.extractRune('rune_HongLei_3', done))).toEqual([false, undefined]);
  // A refused extraction must leave the extracted quality untouched.
  expect(runes.getCurQuality('HongLei')).toBe(2);
});

test('a resonance fights until the line changes, and one key then takes runes of the new line', async () => {
  const { game, mgrRole, runes, fight } = await runeGame({
    bag: { 407: 1, rune_HongLei_1: 3, rune_ChuanRan_1: 3 },
    role: { mgrRuneExtraction: { extractionRuneIds: { MaBi: 2 }, usingRuneCategorys: ['MaBi'] } },
  });
  const { TaskManager } = await import('../core/flow/TaskManager');
  // The spy has to be in place before the fight, since it records the resources queued for it.
  const preload = vi.spyOn(TaskManager.prototype, 'addResource');
  expect(fight()).toContain('SkillBDMaBi2');
  expect(preload.mock.calls.map(([path]) => path)).toContain('2d/animNode/prefab/517_lightning_mb');
  expect(game.serverLog).toEqual([expect.stringMatching(/won.*Both sides/)]);

  game.answerOf((done) => mgrRole.tryReTransferProfession('profession_2', done));
  // The hole is empty after the change of line, and no resonance is offered, as MaBi is not on the
  // new path.
  expect([runes.getRuneIdByIndex(0), runes.hasResonanceRune()]).toEqual([undefined, false]);
  game.answerOf((done) => runes.oneKeyAddMergeRune(done));
  // Both runes are held three times, so the amount cannot explain the choice; the new line does.
  expect(runes.getCurMaterialId()).toBe('rune_ChuanRan_1');
  expect(game.errors).toEqual([]);
});
