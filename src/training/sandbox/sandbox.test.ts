/*
 * Plays the sandbox from end to end: keys, taps and typed text go in, and the results are read
 * from screen texts, tips, battle state and sent frames. The tests enter through `inSandbox`, save
 * for the one on loading keys, which boots a game itself. Within a test the steps build on one
 * another, so moving one changes what the later expectations mean. Managers are imported inside
 * the tests, once the game is up.
 */
import { expect, test, vi } from 'vitest';
import { bootGame, RETURNING } from '../../../tests/support/bootGame';
import { inSandbox } from '../../../tests/support/sandbox';
import { db } from '../../config/db';

const PRESETS = 'PanelFiringPreset.list';

test('keys walk the hero and make him strike; the meter counts a streak until three seconds pass without a hit', async () => {
  const sandbox = await inSandbox();
  const { game, battle } = sandbox;
  // A function, so that each use reads the meter afresh.
  const combo = () => game.screen.textsOf('PanelGame.nodeFiringRangeRoot.children.0.labelComboCount');
  expect([battle.role.x, battle.enemies.items.map(({ x }) => x)]).toEqual([-60, [237]]);
  sandbox.press('d', 0.6);
  // Gives the hero a moment to come to rest; the full second after it must then leave x unchanged.
  game.host.advance(0.2);
  const { x } = battle.role;
  game.host.advance(1);
  expect([x > 0, battle.role.x, combo()]).toEqual([true, x, ['0']]);

  // Keeps the enemy alive while the streak is counted.
  (await import('../mgrFiringRange')).mgrFiringRange.bMonsterInvincible = true;
  sandbox.press('j', 2);
  expect(combo()).toEqual(['1']);
  sandbox.press('j', 2);
  expect(combo()).toEqual(['2']);
  // Part of the time without a hit has already passed during the last press, so two more seconds
  // go beyond the three.
  game.host.advance(2);
  expect(combo()).toEqual(['0']);

  // Turns off the flag that was set directly above, so that the enemy can die.
  sandbox.useTool('monsterInvincible');
  sandbox.tap('PanelFiringRange.buttonClose');
  sandbox.press('r');
  game.until(() => !battle.enemies.items.length, 60);
  // A preset made now must not bring back the killed monster.
  expect(battle.firingRangeSystem!.generateCurPreset().monsterDatas).toEqual([]);
  expect(game.errors).toEqual([]);
});

test('a monster is placed, saved with a new preset, and there again when that is used; leaving leads to the own role', async () => {
  const sandbox = await inSandbox();
  const { game } = sandbox;
  const { mgrAccount } = await import('../../login/mgrAccount');
  // Rounded so that a fraction from placing or restoring does not upset the comparison.
  const placed = () => sandbox.battle.enemies.items.map(({ id, x }) => [id, Math.round(x)]);
  sandbox.useTool('monster');
  sandbox.tapField(100, 150);
  // The stage has to come before the monster id, because picking a stage resets the id to that
  // stage's first.
  sandbox.tap('PanelFiringMonster.buttonSelectStage');
  sandbox.pick('3');
  sandbox.tap('PanelFiringMonster.buttonSelectMonsterId');
  sandbox.pick('elite');
  sandbox.tap('PanelFiringMonster.buttonSelectPrefab', 'PanelFiringMonsterSelectPrefab.list');
  sandbox.tap(
    sandbox.row('PanelFiringMonsterSelectPrefab.list', '灰鬃狼'),
    'PanelFiringMonsterSelectPrefab.buttonSave',
  );
  // Saving without a choice keeps the prefab.
  sandbox.tap('PanelFiringMonster.buttonSelectPrefab', 'PanelFiringMonsterSelectPrefab.buttonSave');
  sandbox.tap('PanelFiringMonster.buttonSave');
  // The monster that was there from the start comes first, then the new one at the tapped x of
  // 100.
  const both = [
    ['monster101', 237],
    ['elite', 100],
  ];
  expect(placed()).toEqual(both);
  expect(sandbox.battle.enemies.items[1].actorResData?.prefabUrl).toBe('game/monster/mon08_d');

  sandbox.press('p');
  sandbox.tap('PanelFiringPreset.buttonSaveNew');
  // Saving as new also makes the new preset the one in use.
  expect(game.screen.textsOf(sandbox.row(PRESETS, '使用中'))).toContain('预设3');
  // 预设2 dates from before the second monster, so it holds one and 预设3 holds both. Going from one
  // to the other shows that the field is rebuilt from the preset, not left over.
  for (const [name, monsters] of [
    ['预设2', both.slice(0, 1)],
    ['预设3', both],
  ] as const) {
    sandbox.tap(`${sandbox.row(PRESETS, name)}.buttonUse`);
    sandbox.untilPresetApplied();
    expect(placed()).toEqual(monsters);
    // Applying a preset closed the panel, so it is opened again for the next step.
    sandbox.press('p');
  }

  // Refuses a single time: the first attempt to leave brings up the prompt, and the retry from it
  // goes through.
  game.server.troubles.set('account_switch_role', { refuse: true, times: 1 });
  sandbox.tap('PanelFiringPreset.buttonClose', 'PanelGame.buttonSetting', 'PanelGameSetting.button1');
  expect(game.readPrompt()).toEqual(['退出靶场失败', '重试']);
  sandbox.tap('PanelPrompt.button1');
  game.untilPanels('PanelMain');
  // The key that opened the presets must do nothing on the main page, where PanelMain stays the
  // only panel.
  sandbox.press('p');
  expect([mgrAccount.getCurRoleId(), game.screen.panels(), game.errors]).toEqual([1, ['PanelMain'], []]);
});

test('presets are renamed and deleted, and a refusal loses neither a preset nor the battle', async () => {
  const sandbox = await inSandbox();
  const { game } = sandbox;
  const { mgrAccount } = await import('../../login/mgrAccount');
  const { mgrFiringRange } = await import('../mgrFiringRange');
  const { _GameContext } = await import('../../battle/runtime/_GameContext');
  const remove = (name: string) =>
    sandbox.tap(`${sandbox.row(PRESETS, name)}.buttonDelete`, 'PanelPrompt.button1');
  const state = () => [mgrFiringRange.getAllFiringRangePresetNames(), mgrAccount.getCurRoleId()];
  sandbox.press('p');
  // Adds 预设3 and 预设4 beside 预设2, and leaves role 4 as the current one.
  sandbox.tap('PanelFiringPreset.buttonSaveNew', 'PanelFiringPreset.buttonSaveNew');
  sandbox.tap(`${sandbox.row(PRESETS, '预设3')}.buttonChangeName`);
  game.tips.length = 0;
  // Three tries in the same dialog: the preset's own name, a taken one, and one that is accepted.
  // ' Boss ' is cleaned to 'boss', the name looked up from here on.
  for (const name of ['预设3', '预设2', ' Boss ']) {
    sandbox.type('PanelFiringChangeName.labelNewName', name);
    sandbox.tap('PanelFiringChangeName.buttonSave');
  }
  expect(game.tips.splice(0)).toEqual(['新名称不能与旧名称相同', '新名称已存在']);

  // After a refused switch the current stage must still be the one that was running.
  game.server.troubles.set('account_switch_role', { refuse: true, times: 1 });
  sandbox.tap(`${sandbox.row(PRESETS, 'boss')}.buttonUse`);
  expect(_GameContext.curStageData?.stageId).toBe(99999);
  // A deletion can be refused at either of these commands. In both cases the three presets and
  // role 4 must remain.
  for (const cmd of ['account_switch_role', 'account_delete_role']) {
    game.server.troubles.set(cmd, { refuse: true, times: 1 });
    remove('boss');
    expect(state()).toEqual([['预设2', 'boss', '预设4'], 4]);
  }
  remove('boss');
  expect(state()).toEqual([['预设2', '预设4'], 4]);
  // Removing 预设4, the one in use, makes the default take over. Deleting 预设2 after that only resets
  // it, so its name stays and uid 2 is in use.
  remove('预设4');
  remove('预设2');
  expect([...state(), sandbox.battle.firingRangeSystem!.usingFiringPresetUid]).toEqual([['预设2'], 2, 2]);
  expect(game.tips.filter((tip) => tip.includes('预设'))).toEqual([
    '预设已删除',
    '预设已删除',
    '默认预设已重置',
  ]);

  // The game is closed in the sandbox.
  game.host.advance(5);
  // After a restart the player is back on role 1, not on the preset's role, and the remaining
  // preset is still listed.
  await game.restart();
  game.enter();
  expect((await import('../../login/mgrAccount')).mgrAccount.getCurRoleId()).toBe(1);
  expect((await import('../mgrFiringRange')).mgrFiringRange.getAllFiringRangePresetUids()).toEqual([2]);
});

test('a new key works only once it is saved, and may serve two actions', async () => {
  const sandbox = await inSandbox();
  const { role, firingRangeSystem } = sandbox.battle;
  // Closing has to be tried before saving: once 'x' is saved, it would work in the first round
  // too.
  for (const [leave, bWorks] of [
    ['buttonClose', false],
    ['buttonSave', true],
  ] as const) {
    sandbox.useTool('keyBindingSetting');
    // Both actions get the same key, so a single press has to switch on both kinds of automatic
    // attack.
    for (const action of ['角色自动战斗', '怪物自动战斗']) {
      sandbox.tap(`${sandbox.row('PanelKeyBindingSetting.list', action)}.buttonChange`);
      sandbox.press('x');
    }
    sandbox.tap(`PanelKeyBindingSetting.${leave}`);
    sandbox.press('x');
    expect([role.bAtkAuto, firingRangeSystem!.monsterAtkAuto]).toEqual([bWorks, bWorks]);
  }
  sandbox.game.host.advance(1);
  const [frame] = sandbox.game.host.sockets.opened.at(-1)!.sent;
  // The frame opens with a header that ends at the first `}`; what follows it is the JSON message.
  expect(JSON.parse(frame.slice(frame.indexOf('}') + 1))).toMatchObject({
    route: 'keepInFile',
    data: { filePath: 'resources/cfg/keyBinding.json', data: { LEFT: 'a', ROLE_ATK_AUTO: 'x' } },
  });
});

test("a load puts the table's keys in force, and lays over them those that the project's file names", async () => {
  const game = await bootGame({ role: RETURNING });
  const { mgrFiringRange } = await import('../mgrFiringRange');
  const { assets } = await import('../../platform/engine/assets');
  game.enter();
  // Spoils a key in force, so that 'a' can only come back through the load.
  mgrFiringRange.curUsingKeyBindingSetting!.LEFT = 'x';
  // Answers a single load with the content of a key file, in place of the real one.
  vi.spyOn(assets, 'load').mockImplementationOnce((_path, _kind, loaded) =>
    loaded?.(null, { json: { ATTACK: 'q', SKILL: '' } } as never),
  );
  mgrFiringRange.onLoad();
  // LEFT returns to the table's 'a' and ATTACK takes the file's 'q', while SKILL keeps the table's
  // 'k' because the file gives it no key.
  expect(mgrFiringRange.curUsingKeyBindingSetting).toMatchObject({ LEFT: 'a', ATTACK: 'q', SKILL: 'k' });
  // The file is laid over the keys in force only; the defaults keep 'j'.
  expect(mgrFiringRange.defaultKeyBindingSetting).toMatchObject({ ATTACK: 'j' });
});

test('copies of a piece are made with the chosen entries; one is worn, and saving brings it into the battle', async () => {
  const sandbox = await inSandbox();
  const { game, battle } = sandbox;
  const { mgrItems } = await import('../../items/mgrItems');
  const { mgrEquipment } = await import('../../equipment/mgrEquipment');
  const { id: itemId, name } = db.get_from_equipment_db('equip_ring_3')!;
  const { entryNums, canDropEntryTypes, canDropEntryIds } = mgrEquipment.getCanUseEquipmentEntryIds(
    itemId,
    3,
  )!;
  // The maker opens with the least number of slots, so this is one type for each of them.
  const types = canDropEntryTypes.slice(0, entryNums[0]);
  const MAKER = 'PanelFiringAddEquipment';

  sandbox.useTool('equip');
  sandbox.tap('PanelFiringEquipment.buttonAdd');
  sandbox.pick(name, '3');
  sandbox.type(`${MAKER}.labelAddNum`, '2.5');
  game.tips.length = 0;
  // No entry is chosen yet, so this try gives the first of the two tips and makes nothing.
  sandbox.tap(`${MAKER}.buttonAdd`);
  for (const [slot, type] of types.entries()) {
    sandbox.tap(`${MAKER}.buttonEntryId${slot + 1}`);
    // Types held by other slots drop out of the picker, so the next unused one heads the list each
    // time.
    expect(game.screen.textsOf('PanelPickerBig.listItems')[0]).toBe(type);
    sandbox.pick(type, canDropEntryIds[type][0]);
  }
  sandbox.tap(`${MAKER}.buttonAdd`);
  // The uuid is evened out so that the copies can be compared by everything else.
  const made = mgrItems.getItemsByItemId(itemId).map(({ param }) => ({ ...param, uuid: 0 }));
  expect(game.tips).toEqual(['有效词条数量错误', '装备添加成功']);
  // The typed 2.5 is rounded up to three copies.
  expect(made).toEqual([made[0], made[0], made[0]]);
  expect(made[0]).toMatchObject({
    quality: 3,
    entrys: types.map((type) => ({ id: canDropEntryIds[type][0] })),
  });

  // A copy, so that later changes to the role's figures cannot alter what is compared against.
  const before = { ...battle.role.getBaseAttribute() };
  // With everything taken off, the ring slot is empty; tapping it must still list the rings.
  sandbox.tap('PanelFiringEquipment.buttonUnWear', 'PanelFiringEquipment.nodePart5');
  sandbox.tap('PanelFiringEquipment.listItems.children.0');
  expect(mgrEquipment.getWornPieces()).toMatchObject([{ itemId }]);
  // The ring is already worn, yet the battle keeps its old figures until the save.
  expect(battle.role.getBaseAttribute()).toEqual(before);
  sandbox.tap('PanelFiringEquipment.buttonSave');
  const { baseData } = (await import('../../role/mgrRole')).mgrRole.getBatchData();
  expect(battle.role.getBaseAttribute()).toEqual(baseData);
  // The ring alone gives less ATTACK than the gear worn before, which proves that the save really
  // changed the figures.
  expect([baseData.ATTACK < before.ATTACK!, game.errors]).toEqual([true, []]);
});

test('the tool panel clears the field, and brings changed talents into the battle when their page closes', async () => {
  const sandbox = await inSandbox();
  const { game, battle } = sandbox;
  const entryIds = () => battle.gameContext.playerSnapShot.roleBatchData.entryIds;
  sandbox.useTool('clearMonster');
  expect(battle.enemies.items).toEqual([]);

  const before = entryIds();
  sandbox.tap('PanelFiringRange.talent');
  // Empties the learned talents directly while the page is open; the battle must not notice until
  // the page closes.
  (await import('../../talents/mgrTalent')).mgrTalent._refreshLearnedTalentIds([]);
  expect(entryIds()).toEqual(before);
  sandbox.tap('PanelTalent.buttonBack');
  // Fewer entry ids than before show that closing the page reloaded the role's data.
  expect([entryIds().length < before.length, game.errors]).toEqual([true, []]);
});
