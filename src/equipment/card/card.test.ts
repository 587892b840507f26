/*
 * Plays the equipment cards through a booted game: wearing, enhancing, locking, breaking down,
 * moving, the way to the forge and the note on a skill. Most steps are taps on paths of named
 * parts, and the results are read from texts, tips and open panels. Each test boots its own game
 * with the same account and seed, so the pieces and numbers it expects are those of that account.
 */
import { expect, test, vi } from 'vitest';
import { tapBeside } from '../../../tests/support/accountTaps';
import { bootGame } from '../../../tests/support/bootGame';
import { openPanel } from '../../../tests/support/openPanel';
import { word } from '../../../tests/support/tour';
import { GAME_MODE } from '../../config/Const';
import { db } from '../../config/db';
import type { PanelMainRole } from '../../home/PanelMainRole';
import type { CustomItem } from '../../items/CustomItem';
import type { CustomEquipmentEnchantAttr } from '../CustomEquipmentEnchantAttr';
import type { EquipmentData } from '../EquipmentData';

const ROLE_PAGE = 'PanelMainRole.nodePage';
const NEW = 'PanelEquipmentDetail.nodeNew';
const WORN = 'PanelEquipmentInfo.nodeCur';

/**
 * Boots and enters the game and returns shortcuts. The managers are imported after the boot, and
 * showDetail takes extra context fields that override its own.
 */
async function asVeteran() {
  const game = await bootGame({ account: 'veteran', seed: 1 });
  game.enter();
  const { mgrEquipment: gear } = await import('../mgrEquipment');
  const { mgrItems } = await import('../../items/mgrItems');
  const held = (itemId: string) => mgrItems.getItemByItemId(itemId) as EquipmentData;
  const showDetail = ({ itemId, param }: EquipmentData, more = {}) =>
    openPanel(game, 'PanelEquipmentDetail', { equipItemId: itemId, equipUuid: param.uuid, ...more });
  // Lets 1.2 of the host's time pass after a tap, so that what it set off can settle before the
  // next step looks at the screen.
  const tap = (path: string): void => {
    game.tap(path);
    game.host.advance(1.2);
  };
  return { game, gear, held, showDetail, tap };
}

test('a weapon is worn and enhanced by taps; the power rises with each, and the next battle has it', async () => {
  const { game, gear, held, tap } = await asVeteran();
  const { mgrRole } = await import('../../role/mgrRole');
  const power = () => mgrRole.calcFightPower(mgrRole.getBatchData());
  const weapon = held('equip_weapon_lie_di_zhan_5');
  // Holds the power at the start, after wearing and after enhancing; the three must rise strictly.
  const powers = [power()];

  tap('PanelMain.buttonRole');
  const { ViewManager } = await import('../../ui/views/ViewManager');
  const { listItems } = ViewManager.getPanelByViewName<PanelMainRole>('PanelMainRole')!.nodePage;
  // The cell is found by item id, so the test does not depend on how the bag is sorted.
  const cell = listItems.children.findIndex((one) => (one as CustomItem).cellData?.itemId === weapon.itemId);
  tap(`${ROLE_PAGE}.listItems.children.${cell}`);
  expect(game.screen.textsOf('PanelEquipmentDetail.nodeCur')).toContain('神话·蛟骨太刀+3');
  // The plus shows that the bag's weapon counts as a gain over the worn one.
  expect(game.screen.textsOf(`${NEW}.labelFightPower`)[0]).toMatch(/^评分: \+/);
  // A weapon is worn already, so the button is the one for changing, not the one for a first wear.
  tap(`${NEW}.groupBtns.buttonChange`);
  game.untilPanels('PanelMain', 'PanelMainRole');
  powers.push(power());

  tap(`${ROLE_PAGE}.nodePart2`);
  tap(`${WORN}.buttonSkillClick`);
  expect(game.screen.textsOf(`${WORN}.nodeSkillInfo`)[0]).toBe('裂地斩');
  tap(`${WORN}.groupEnhance.buttonEnhance`);
  // The tap on the enhance button fell beside the note and so closed it, and still did the
  // enhancing.
  expect(game.screen.textsOf(`${WORN}.nodeSkillInfo`)).toEqual([]);
  // The new weapon was at level 0, so one success gives +1. The rate shown is already that of the
  // next step.
  expect(game.screen.textsOf(WORN)).toEqual(expect.arrayContaining(['至尊·断岳+1', '成功率: 100%', '/2']));
  powers.push(power());
  // The powers are passed as the message, so a failure prints all three.
  expect(powers[0] < powers[1] && powers[1] < powers[2], `${powers}`).toBe(true);
  game.host.tap(5, 5);
  tap(`${ROLE_PAGE}.buttonBack`);
  game.untilPanels('PanelMain');

  const { mgrGameStage } = await import('../../battle/stage/mgrGameStage');
  const { ServerProxy } = await import('../../net/ServerProxy');
  // Taken before the spy is set, so that the spy can pass each request on to the real function. It
  // is called with ServerProxy as its this, which taking it out of the object has lost.
  const { send } = ServerProxy;
  let snap: any;
  vi.spyOn(ServerProxy, 'send').mockImplementation((cmd: any, param: any, answer: any, ...rest: any[]) => {
    const listen = (result: any) => {
      // Keeps the first snapshot that an answer carries, as a copy, so that later changes in the
      // battle cannot alter it.
      snap ??= structuredClone(result.data?.snap);
      answer?.(result);
    };
    return send.call(ServerProxy, cmd, param, listen, ...rest);
  });
  mgrGameStage.startOtherStage({ stageId: 1, mode: GAME_MODE.MAIN, title: '', endCallback: () => {} });
  game.until(() => game.serverLog.length, 300);
  expect(game.serverLog).toEqual([expect.stringMatching(/stage 1: won.*Both sides/)]);
  // The battle must start from the weapon just put on, at its new level, and below from the role's
  // present attributes and the entries of the weapon's skill.
  expect(snap.wearedEquipments.WEAPON.param).toMatchObject({ uuid: weapon.param.uuid, enhanceLvl: 1 });
  expect(snap.roleBatchData.baseData).toEqual(mgrRole.getBatchData().baseData);
  expect(snap.roleBatchData.entryIds).toEqual(
    expect.arrayContaining(db.get_from_weapon_skill_db('weapon_skill_lie_di_zhan')!.entryIds),
  );
  expect([gear.getWeaponAttributeType(), game.errors]).toEqual(['FIRE', []]);
});

test('the card leads to the forge with its piece, where only an open enchant slot can be chosen', async () => {
  const { game, gear, showDetail, tap } = await asVeteran();
  const slots = 'PanelBlacksmith.listEnchantBaseAttr.children';
  // Reads the selection mark of one enchant slot, 1 for chosen and 0 for not.
  const isChosen = (slot: number) =>
    (game.screen.objectAt(`${slots}.${slot}`) as CustomEquipmentEnchantAttr).ctrlSelect.selectedIndex;
  await showDetail(gear.getWearedEquipmentByPart('NECKLACE')!, { bShowForge: true });
  tap('PanelEquipmentDetail.nodeCur.buttonForge');
  expect(game.screen.panels()).toEqual(['PanelMain', 'PanelBlacksmith']);
  tap('PanelBlacksmith.buttonEnchantPage');
  // The first slot is chosen to begin with. Tapping the second moves the choice there; the tap on
  // the third is refused with a tip and leaves the choice alone.
  expect([0, 1, 2].map(isChosen)).toEqual([1, 0, 0]);
  for (const slot of [1, 2]) tap(`${slots}.${slot}`);
  expect([[0, 1, 2].map(isChosen), game.tips]).toEqual([[0, 1, 0], ['该槽位未解锁，不可附魔']]);
});

test('a locked piece is not broken down, and one above the level is not worn', async () => {
  const { game, gear, held, showDetail, tap } = await asVeteran();
  const hat = held('equip_headwear_6');
  await showDetail(hat);
  // The order matters: wearing fails on the level, locking works, breaking fails because of the
  // lock, and unlocking clears the way for the breakdown below. The four tips prove each step in
  // turn.
  for (const button of ['groupBtns.buttonChange', 'buttonLock', 'groupBtns.buttonBreak', 'buttonUnlcok'])
    tap(`${NEW}.${button}`);
  expect(game.tips).toEqual(['等级不足', '锁定成功', '装备已锁定，无法分解！', '解锁成功']);
  tap(`${NEW}.groupBtns.buttonBreak`);
  expect(game.screen.panels()).not.toContain('PanelEquipmentDetail');
  // The piece is gone from the player's data, not just from the screen.
  expect([gear.getEquipmentData(hat.itemId, hat.param.uuid), game.errors]).toEqual([null, []]);
});

test('a piece of the warehouse offers only its move, and a piece that is gone closes the panel', async () => {
  const { game, gear, held, showDetail, tap } = await asVeteran();
  const steps: string[] = [];
  // Both callbacks write their name into one list, which shows their order and that each ran once.
  const [moveFunc, onClose] = ['move', 'close'].map((step) => () => steps.push(step));
  const weapon = held('equip_weapon_lie_di_zhan_5');
  await showDetail(weapon, {
    bOhter: true,
    equipmentData: weapon,
    bNotShowCur: true,
    moveState: 'take',
    moveFunc,
    onClose,
  });
  // Neither the worn card, nor the wear and break buttons, nor the lock is on show for a piece of
  // the warehouse.
  expect(
    ['PanelEquipmentDetail.nodeCur', `${NEW}.groupBtns`, `${NEW}.buttonLock`].map(game.screen.placeOf),
  ).toEqual([null, null, null]);
  tap(`${NEW}.buttonSkillClick`);
  expect(game.screen.textsOf(`${NEW}.nodeSkillInfo`)[0]).toBe('裂地斩');
  tap(`${NEW}.buttonCloseSkillInfo`);
  // The move group is the third row here, after the entries and the gem holes; this weapon has no
  // enchant row before it.
  tap(`${NEW}.list.children.2.buttonTake`);
  expect([steps, game.screen.panels()]).toEqual([['move', 'close'], ['PanelMain']]);

  await showDetail(weapon);
  // The weapon is broken down behind the open panel. The tap on the worn card's lock then brings a
  // lock message, the refresh no longer finds the weapon, and the panel closes.
  game.answerOf((done) => gear.breakEquipment([weapon], done));
  tap('PanelEquipmentDetail.nodeCur.buttonUnlcok');
  expect([game.screen.panels(), game.errors]).toEqual([['PanelMain'], []]);
});

test('a word in the note on a skill is explained, and the note stays', async () => {
  const { game, gear, showDetail, tap } = await asVeteran();
  // Works on a copy, so that giving it another skill does not change the worn weapon.
  const weapon = structuredClone(gear.getWearedEquipmentByPart('WEAPON')!);
  weapon.param.skillId = 'weapon_skill_sheng_long_ji';
  await showDetail(weapon, { bOhter: true, equipmentData: weapon, bNotShowCur: true });
  tap(`${NEW}.buttonSkillClick`);
  const note = game.screen.textsOf(`${NEW}.nodeSkillInfo`);
  word('冻结')(game, `${NEW}.nodeSkillInfo`);
  game.host.advance(1);
  expect(game.screen.textsOf('PanelEntryDesc')).toContain('冻结');
  // The tap beside closes the explanation on top and not the panel below; the note must still have
  // the same two texts.
  tapBeside(game);
  expect([game.screen.panels().at(-1), note.length, game.screen.textsOf(`${NEW}.nodeSkillInfo`)]).toEqual([
    'PanelEquipmentDetail',
    2,
    note,
  ]);
});

test('a worn slot follows the lock of its piece, and shows less of another player’s', async () => {
  const { game, gear } = await asVeteran();
  const { CustomWearEquipment } = await import('../CustomWearEquipment');
  // Two slots get the same weapon, one as the player's own and one as another's with a different
  // uuid, so that changing the lock of the first cannot be taken for a change of the second.
  const [own, other] = [new CustomWearEquipment(), new CustomWearEquipment()];
  const weapon = gear.getWearedEquipmentByPart('WEAPON')!;
  const { ViewManager } = await import('../../ui/views/ViewManager');
  for (const slot of [own, other]) ViewManager.getPanels()[0].addChild(slot);
  own.fillData('WEAPON', weapon);
  other.fillDataOther('WEAPON', { ...weapon, param: { ...weapon.param, uuid: 'his' } });
  game.host.advance(1);
  // Reduces a slot to its lock page, whether the level is visible, and the last part of each gem
  // picture's name.
  const lookOf = ({ nodeItem: cell }: typeof own) => [
    cell.ctrlLock.selectedIndex,
    cell.labelEnhanceLevel.visible,
    [cell.nodeStone1, cell.nodeStone2, cell.nodeStone3].map(({ url }) => url?.split('_').at(-1)),
  ];
  expect(lookOf(own)).toEqual([1, true, ['3', 'null', 'lock']]);
  own.nodeItem.onClickLock();
  game.host.advance(1);
  // The own slot's lock page went from 1 to 2 without a new fill. The other slot shows its set gem
  // but no picture for empty or locked holes.
  expect([own, other].map(lookOf)).toEqual([
    [2, true, ['3', 'null', 'lock']],
    [2, true, ['3', undefined, undefined]],
  ]);

  // Fills the slot with or without corruption and names the colour of the effect: red if green is
  // weaker than red, else white.
  const glintOf = (bCorruptioned: boolean) => {
    own.fillData('WEAPON', { ...weapon, param: { ...weapon.param, bCorruptioned } });
    const { r, g } = own.nodeItem.loadEffLiZi.component!.children[0].getProp('Color');
    return g < r ? 'red' : 'white';
  };
  expect([true, false].map(glintOf)).toEqual(['red', 'white']);
});
