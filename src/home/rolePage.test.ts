/*
 * Plays the role page inside a booted game and judges it mainly by what the screen, the tips and
 * the panels show. `openRolePage` boots with a chosen role, walks in from the main screen and
 * returns helpers that press buttons and read texts. The host's clock is advanced after each
 * press, so that the page has settled before it is read. The last test boots by itself, because
 * there the guide has to lead the way in.
 */
import { expect, test } from 'vitest';
import { ALL_GUIDES, bootGame, type GameOptions, RETURNING } from '../../tests/support/bootGame';
import { EQUIPMENT_LOCK_STATE, ITEM_ID } from '../config/Const';
import type { EquipmentData } from '../equipment/EquipmentData';
import { makeEquipment } from '../equipment/equipmentGenerator';
import type { ItemStack } from '../items/itemTypes';
import type { PanelMainRole } from './PanelMainRole';

const PAGE = 'PanelMainRole.nodePage';

/** A ring without entries, which is known by its uuid. */
function ring(
  uuid: number,
  level: number,
  quality: number,
  more: Partial<EquipmentData['param']>,
): EquipmentData {
  // The generated uuid, entries and gem slots are overwritten, so a ring differs from the others
  // only by its arguments. `more` is applied last and could replace even these.
  const piece = makeEquipment({ itemId: `equip_ring_${level}`, quality })!;
  Object.assign(piece.param, { uuid, entrys: [], gemstoneSlots: [] }, more);
  return piece;
}

/**
 * The yardstick for the rings in the bag: 10 in the main attribute is below its 100, 500 is above.
 */
const WORN = ring(9000, 1, 1, { mainAttributeValue: 100 });
const WEAK = { mainAttributeValue: 10 };
/**
 * Each ring varies `weak` in its own way, by quality, strength, lock or level, so a result names
 * the rule that kept or took it.
 */
const RINGS = {
  weak: ring(9001, 1, 1, WEAK),
  weakButFine: ring(9002, 1, 5, WEAK),
  better: ring(9003, 2, 2, { mainAttributeValue: 500 }),
  locked: ring(9004, 2, 1, { ...WEAK, lockState: EQUIPMENT_LOCK_STATE.lock }),
  rare: ring(9005, 7, 1, WEAK),
};

/**
 * Groups the stacks by item id. `weak` and `weakButFine` are both `equip_ring_1` and land in one
 * list; `better` and `locked` share `equip_ring_2`.
 */
function holding(...stacks: ItemStack[]) {
  const itemDatas = Object.fromEntries(
    stacks.map(({ itemId }) => [itemId, stacks.filter((one) => one.itemId === itemId)]),
  );
  return { mgrItems: { itemDatas } };
}
const stack = (itemId: string, amount: number): ItemStack => ({ itemId, amount, param: null });
const withRings = (limits: object = {}) => ({
  ...holding(...Object.values(RINGS)),
  mgrEquipment: { wearedEquipments: { RING: WORN }, ...limits },
});

/**
 * The role is merged only at its top level: a manager given here replaces the whole record that
 * `RETURNING` has for it, without mixing the fields.
 */
async function openRolePage(role: GameOptions['role']) {
  const game = await bootGame({ role: { ...RETURNING, ...role } });
  const { ViewManager } = await import('../ui/views/ViewManager');
  game.enter();
  game.tap('PanelMain.buttonRole');
  game.host.advance(1);
  const page = ViewManager.getPanelByViewName<PanelMainRole>('PanelMainRole')!.nodePage;
  // A path that starts with "Panel" is taken as it stands; others are looked up inside the role
  // page.
  const press = (...paths: string[]): void => {
    for (const path of paths) {
      game.tap(path.startsWith('Panel') ? path : `${PAGE}.${path}`);
      game.host.advance(1);
    }
  };
  const read = (child: string): string => game.screen.textsOf(`${PAGE}.${child}`).join();
  // Turns the listed pieces back into their names in `RINGS`, in the order of the page.
  const rings = () =>
    page.itemDatas.map(
      ({ param }) => Object.entries(RINGS).find(([, one]) => one.param.uuid === param.uuid)?.[0],
    );
  return { game, page, press, read, rings };
}

// With a quality limit of 2, `better` goes in spite of its strength and `rare` because its quality
// is 1, while `weakButFine` stays with 5. Adding a level limit of 2 saves `rare`, which is of
// level 7. The locked ring stays in all four cases, though its quality of 1 and level of 2 meet
// both limits.
test.each([
  {
    name: 'without awakening, limits do not count',
    awakeningLevel: 0,
    limits: { qualityLimit: 2 },
    left: ['rare', 'better', 'locked'],
  },
  {
    name: 'without limits, power decides',
    awakeningLevel: 1,
    limits: {},
    left: ['rare', 'better', 'locked'],
  },
  {
    name: 'a quality limit takes better pieces too',
    awakeningLevel: 1,
    limits: { qualityLimit: 2 },
    left: ['locked', 'weakButFine'],
  },
  {
    name: 'both limits must hold',
    awakeningLevel: 1,
    limits: { qualityLimit: 2, levelLimit: 2 },
    left: ['rare', 'locked', 'weakButFine'],
  },
])('one-key break-down: $name', async ({ awakeningLevel, limits, left }) => {
  const { game, press, read, rings } = await openRolePage({
    ...withRings(limits),
    mgrRole: { awakeningLevel },
  });
  // The order before the break-down falls by level and then by quality: level 7, the two of level
  // 2, the two of level 1.
  expect([rings(), read('labelLimit')]).toEqual([
    ['rare', 'better', 'locked', 'weakButFine', 'weak'],
    '5/240',
  ]);
  press('buttonBreakDown');
  expect(rings()).toEqual(left);
  (await import('../ui/views/ViewManager')).ViewManager.closeAllPanelsFliter(
    ['PanelMain', 'PanelMainRole'],
    true,
  );
  // A second press finds nothing more to take: the pieces that were left stay, and the player gets
  // a tip.
  press('buttonBreakDown');
  expect([game.tips, game.errors]).toEqual([['暂无装备可分解'], []]);
});

test('a limit is shown only once the server has taken it', async () => {
  const { game, press, read } = await openRolePage({ ...withRings(), mgrRole: { awakeningLevel: 1 } });
  // Pressing the same limit button twice opens its options and closes them again, so nothing is
  // left to read.
  press('buttonLevelLimit', 'buttonLevelLimit');
  expect(read('nodeBreakSetting')).toBe('');
  // Pressing the other limit button while options are open swaps the list for its own, which ends
  // with the choice of no limit.
  press('buttonLevelLimit', 'buttonQualityLimit');
  const options = read('nodeBreakSetting').split(',');
  expect(options.at(-1)).toBe('品质不限制');

  // Only the first request is refused. The label must then keep its old text and the options must
  // stay open, since the next press picks from the same list. Once the choice is accepted, the
  // label changes and the list closes.
  game.server.troubles.set('equipment_set_quality_limit', { refuse: true, times: 1 });
  press('nodeBreakSetting.listArr.children.0');
  expect(read('buttonQualityLimit')).toBe('品质不限制');
  press('nodeBreakSetting.listArr.children.0');
  expect([read('buttonQualityLimit'), read('nodeBreakSetting')]).toEqual([options[0], '']);
});

test('the break-down comes with its guide, once two pieces are to spare', async () => {
  // Guide 220 is left out of the completed ones, so it is still due when the page opens.
  const mgrGuide = { completedGuideIds: RETURNING.mgrGuide.completedGuideIds.filter((id) => id !== 220) };
  // The later `holding` replaces the five rings but leaves the worn one. Of these three only
  // `weak` is to spare: one is locked and one is stronger than the worn ring.
  const few = await openRolePage({
    ...withRings(),
    ...holding(RINGS.weak, RINGS.locked, RINGS.better),
    mgrGuide,
  });
  expect([few.game.screen.panels().at(-1), few.read('buttonBreakDown')]).toEqual(['PanelMainRole', '']);
  // The first game is stopped before the second one boots in the same test.
  few.game.stop();

  // With all five rings, `weak` and `weakButFine` are to spare, which is enough for the guide.
  // Breaking them down leaves three and ends the guide.
  const { game, press, rings } = await openRolePage({ ...withRings(), mgrGuide });
  expect(game.screen.panels().at(-1)).toBe('PanelGuide');
  press('buttonBreakDown');
  expect([rings().length, game.screen.panels().includes('PanelGuide')]).toEqual([3, false]);
});

test('each tab lists its own things, best first, and says when there is nothing to merge', async () => {
  const { game, page, press } = await openRolePage(
    holding(
      stack('gem_1_1', 2),
      stack('gem_2_3', 1),
      stack('rune_HongLei_1', 5),
      stack(ITEM_ID.COIN, 9),
      stack(ITEM_ID.EXP, 1),
      stack(ITEM_ID.ENERGY, 1),
    ),
  );
  const listed = () => page.itemDatas.map(({ itemId }) => itemId);
  // Two gems of the first kind do not suffice for a merge, and neither gem reaches quality 8, so
  // both presses end in tips.
  press('buttonGemstone', 'buttonMerge', 'buttonReshape');
  expect(listed()).toEqual(['gem_2_3', 'gem_1_1']);
  // His profession has no core for that rune.
  press('buttonRune', 'buttonMerge', 'buttonReshape');
  expect([listed(), page.controllerListEmpty.selectedPage]).toEqual([[], 'true']);
  // Experience and energy are held but not listed among the materials, while the pay currency is
  // listed without any stack of it.
  press('buttonMaterial', 'buttonPet');
  expect(listed()).toEqual([ITEM_ID.PAY_CURRENCY, ITEM_ID.COIN]);
  expect(game.tips).toEqual([
    '暂无宝石可以合成',
    '8级宝石可进行重塑',
    '暂无符文可以合成',
    '8级符文可进行重塑',
    '暂无宠物，请先在材料背包中打开宠物蛋',
  ]);
});

test('the runes of a new profession can be merged at once', async () => {
  const { game, press } = await openRolePage(holding(stack('rune_HongLei_1', 3)));
  const { db } = await import('../config/db');
  const { mgrRole } = await import('../role/mgrRole');
  // Looks up a profession whose core fits the rune, so the test does not depend on a fixed
  // profession id.
  const { withCoreId } = db.get_from_rune_db('rune_HongLei_1')!;
  const { id } = Object.values(db.get_role_profession_db()).find((row) => row.unlockCoreId === withCoreId)!;
  // The profession changes after the page has opened, so an answer about merging that was cached
  // before would still be that of the old one.
  mgrRole.profession = id;
  press('buttonRune', 'buttonMerge');
  expect(game.screen.panels().at(-1)).toBe('PanelRuneMerge');
});

test('the fifth level raises his power and brings the talents', async () => {
  const playedUnlockPlayMethodIds = ['PROP'];
  const { game, press, read } = await openRolePage({
    ...holding(stack(ITEM_ID.EXP, 9000)),
    mgrRole: { level: 4 },
    mgrPlayMethod: { playedUnlockPlayMethodIds },
  });
  const power = Number(read('labelFightPower'));
  expect([read('labelLevel'), read('buttonTalent')]).toEqual(['4级', '']);
  // The button on the page only opens the level-up panel; the button inside that panel raises the
  // level.
  press('buttonLevelUp', 'PanelRoleLevelUp.buttonLevelUp');
  // The whole list is compared, which also proves that the level-up panel has closed by itself.
  expect(game.screen.panels()).toEqual(['PanelMain', 'PanelMainRole', 'PanelUnlockNewPlayMethod']);
  game.dismissNotices();
  expect([read('labelLevel'), read('buttonTalent')]).toEqual(['5级', '天赋']);
  expect(Number(read('labelFightPower'))).toBeGreaterThan(power);
  expect(game.errors).toEqual([]);
});

test('at the highest level the way leads to the awakening', async () => {
  // Level 60 is the highest: the experience text ends in "/Max", and the level-up button shows no
  // text.
  const { game, press, read } = await openRolePage({ mgrRole: { level: 60 } });
  expect([read('labelExp'), read('buttonLevelUp')]).toEqual([expect.stringMatching(/\/Max$/), '']);
  press('buttonAwakening');
  expect(game.screen.panels().at(-1)).toBe('PanelRoleLevelAd');
});

test('a newcomer who has turned to his materials still finds the weapon to which the guide leads him', async () => {
  // The blade lies in the bag and no equipment is worn, so guide 110 has a weapon to lead to.
  const blade = makeEquipment({ itemId: 'equip_weapon_1', quality: 1 })!;
  const game = await bootGame({
    role: {
      ...RETURNING,
      ...holding(blade, stack(ITEM_ID.DIAMOND, 9)),
      mgrEquipment: { wearedEquipments: {} },
      mgrGuide: { completedGuideIds: ALL_GUIDES.filter((id) => id !== 110) },
    },
  });
  const { ViewManager } = await import('../ui/views/ViewManager');
  game.tap('PanelLoading.buttonEnter');
  game.tap('PanelGuide.graphHole');
  // Yields the number of listed items, so the wait ends only when the page exists and its list is
  // filled.
  game.until(
    () => ViewManager.getPanelByViewName<PanelMainRole>('PanelMainRole')?.nodePage?.itemDatas.length,
  );
  // The materials do not include the blade, so the guide's next tap can reach it only if the page
  // shows the equipment again.
  game.tap(`${PAGE}.buttonMaterial`);
  game.host.advance(1);
  game.tap('PanelGuide.graphHole');
  game.until(() => game.screen.panels().includes('PanelEquipmentDetail'));
});
