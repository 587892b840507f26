import { expect, test } from 'vitest';
import type { Commands } from '../../stand-ins/game-server/Commands';
import { bootGame, RETURNING } from '../../tests/support/bootGame';
import type { ItemStack } from '../items/itemTypes';
import type { RoleEntry } from './mgrAccount';

const HOUR_S = 3600;
/** 12:00 in China. */
const NOW = '2024-05-01T04:00:00Z';

/**
 * The modules are imported after bootGame has run. Commands given here let a test answer a request
 * in its own way.
 */
async function loggedIn(commands?: Commands) {
  const game = await bootGame({ account: 'gm', role: RETURNING, now: NOW, commands });
  const { mgrAccount } = await import('./mgrAccount');
  const { mgrItems } = await import('../items/mgrItems');
  const { db } = await import('../config/db');
  game.enter();
  game.host.advance(1);
  return { game, mgrAccount, mgrItems, db };
}

test('roles are created, switched and deleted as the server says', async () => {
  const { game, mgrAccount } = await loggedIn();
  const deleting = (id: number) => game.answerOf((done) => mgrAccount.deleteRole(id, done));
  const sent = game.sent.length;
  // The last remaining role cannot be deleted, and the unchanged length of game.sent shows that
  // the server was not even asked.
  expect([deleting(1), game.sent.length]).toEqual([[false], sent]);

  expect(game.answerOf((done) => mgrAccount.createRole(0, done))).toMatchObject([true, { id: 2 }, 1]);
  expect(game.answerOf((done) => mgrAccount.createRole(1, done))).toMatchObject([true, { id: 3 }, 1]);
  // Role 3 was created with type 1, a training preset, so getRoleList leaves it out although
  // roleList holds it.
  expect(mgrAccount.getRoleList().map(({ id }) => id)).toEqual([1, 2]);
  // The link takes eight commands a second, and the login has used some.
  game.host.advance(2);
  expect(game.answerOf((done) => mgrAccount.switchRole(2, done))).toEqual([true]);
  expect(game.answerOf((done) => mgrAccount.switchRole(9, done))).toEqual([false]);
  // The link takes only so many commands in a second.
  game.host.advance(1);
  // Unknown, still protected, and a preset of the training ground.
  expect([deleting(9), deleting(1), deleting(3)]).toEqual([[false], [false], [true]]);
  expect([mgrAccount.getCurRoleId(), mgrAccount.roleList.length]).toEqual([2, 2]);

  game.server.troubles.set('account_create_role', { refuse: true });
  expect(game.answerOf((done) => mgrAccount.createRole(0, done))).toEqual([false, undefined, -1]);
  // The tip says that requests come too fast. Its absence shows that the refusals above have their
  // own reasons and do not come from the limit on commands.
  expect(game.tips).not.toContain('请求频率过快，请稍后再试');
});

test('what waits while another role becomes the current one is dropped, and whoever waits hears of it', async () => {
  const { game, mgrAccount } = await loggedIn();
  const { mgrGame } = await import('./mgrGame');
  const { request } = await import('../net/request');
  const changes: ((done: () => void) => void)[] = [
    (done) => mgrAccount.createRole(0, done),
    (done) => mgrAccount.switchRole(2, done),
    (done) => mgrAccount.deleteRole(1, done),
    (done) => mgrGame.setHuoKeData('1', done),
  ];
  // A createTime of 0 means no protection, so the deletion of role 1 in the list above is not
  // refused because of its age.
  game.server.players.find('gm')!.accountStorage.mgrAccount!.roleList[0].createTime = 0;
  for (const change of changes) {
    const ends: boolean[] = [];
    // Whoever hears of the end may ask again at once.
    const ask = (): void => request('share_simple', {}, { done: (ok) => ends.push(ok) < 2 && ask() });
    // The change starts first, so the request is made while the change is still waiting for its
    // answer.
    game.answerOf((done) => {
      change(() => done());
      ask();
    });
    game.host.advance(2);
    expect([ends, game.sent.includes('share_simple')]).toEqual([[false, false], false]);
  }
});

test('a push changes the role that it names, and no other', async () => {
  const { game, mgrAccount } = await loggedIn({
    account_switch_role(call) {
      // Role 5 is not in the list. Only role 1 may change, to level 31, and it keeps its
      // profession, because a push replaces just the fields that it carries.
      for (const id of [1, 5]) call.push('role_info_sync', { roleData: { id, level: 30 + id } });
      return 1;
    },
  });
  game.answerOf((done) => mgrAccount.switchRole(1, done));
  expect(mgrAccount.roleList).toMatchObject([{ id: 1, level: 31, profession: 'profession' }]);
});

test('a role’s age and protection go by the server’s clock, the launch day by the device’s', async () => {
  const { mgrAccount } = await loggedIn();
  const ageOf = (hours: number | null) => {
    const role = { createTime: hours === null ? 0 : Date.now() / 1000 - hours * HOUR_S } as RoleEntry;
    return [mgrAccount.getRoleCreateDay(role), mgrAccount.isRoleInProtected(role)];
  };
  // It is noon, and the day turns between 04:00 and 06:00: a role made 6 hours ago (06:00) is 0
  // days old, one made 8 hours ago (04:00) is already 1. Protection counts hours instead: 71 and
  // 72.01 hours both give day 3, but the second is past the end. A role without a createTime gives
  // -1.
  expect([null, 6, 8, 71, 72.01].map(ageOf)).toEqual([
    [-1, false],
    [0, true],
    [1, true],
    [3, true],
    [3, false],
  ]);

  // Months count from 0, so 2 is March, and day 0 is the last day of February.
  const localS = (day: number, hour: number) => new Date(2024, 2, day, hour).getTime() / 1000;
  const launchDayOf = (hour: number) => {
    mgrAccount.handleGameSave({ data: { serverLaunchTime: localS(1, hour) } });
    return mgrAccount.getServerLaunchTime5AM();
  };
  // A launch at 03:00 comes before the turn of the day at 5 and belongs to the day before; 05:00
  // itself already counts as the new day.
  expect([3, 5, 23].map(launchDayOf)).toEqual([localS(0, 5), localS(1, 5), localS(1, 5)]);
});

test('the warehouse takes only what the bag holds, and gives only what it holds itself', async () => {
  const { game, mgrAccount, mgrItems, db } = await loggedIn();
  const coins = (amount: number): ItemStack => ({ itemId: '2', amount });
  const RING = 'equip_ring_1';
  const ring = (amount: number, uuid?: number): ItemStack => ({ itemId: RING, amount, param: { uuid } });
  game.answerOf((done) => mgrItems.debugAddItems([{ itemId: RING, amount: 1 }], done));
  // The uuid tells this ring from others with the same itemId, and the warehouse looks for it by
  // both.
  const { uuid } = mgrItems.getItemByItemId(RING)!.param;
  const put = (...items: ItemStack[]) => game.answerOf((done) => mgrAccount.putWarehouseItem(items, done))[0];
  const take = (item: ItemStack) => game.answerOf((done) => mgrAccount.removeWarehouseItem([item], done))[0];
  // Counts the warehouse commands sent, to show below which attempts stopped on the device.
  const moves = () => game.sent.filter((cmd) => cmd.startsWith('account_warehouse')).length;

  // In turn: nothing at all, one coin more than the bag's 1000, two of a ring that exists once,
  // and a uuid that the bag does not hold.
  for (const item of [coins(0), coins(1001), ring(2, uuid), ring(1, -5)]) expect(put(item)).toBe(false);
  expect(put(coins(400), ring(1, uuid))).toBe(true);
  expect([mgrItems.getItemAmount('2'), mgrAccount.getItemAmount('2')]).toEqual([600, 400]);
  expect([mgrAccount.getItemAmount(RING, uuid), mgrAccount.getItemAmount(RING, -5)]).toEqual([1, 0]);

  // Coins and ring now fill both cells. Even a single coin is refused, although coins already lie
  // there.
  db.get_from_warehouse_level_db(1)!.gridAmount = 2;
  expect(put(coins(1))).toBe(false);
  // Amounts to take are negative, so 0 and 5 are refused; the others ask for more than is there or
  // for an unknown uuid.
  for (const item of [coins(0), coins(5), coins(-401), ring(-2, uuid), ring(-1, -5)])
    expect(take(item)).toBe(false);
  // The one command is the put that succeeded; every refused attempt ended before the request.
  expect(moves()).toBe(1);
  expect([take(ring(-1, uuid)), mgrItems.getItemAmount(RING)]).toEqual([true, 1]);
  expect(mgrAccount.getWarehouseItems()).toMatchObject([coins(400)]);
});

test('the warehouse grows while there are materials and levels', async () => {
  const { game, mgrAccount, mgrItems, db } = await loggedIn();
  const { ERROR_CODE } = await import('../config/ERROR_CODE');
  // A refusal on the device is returned at once as an error code, while success is reported
  // through the callback.
  expect(mgrAccount.tryLevelUpWarehouse()).toBe(ERROR_CODE.MATERIAL_NOT_ENOUGH);
  // The cost of level 2 is read from the table, so the test holds when the amounts there change.
  const materials = db
    .get_from_warehouse_level_db(2)!
    .unlockMaterial.map(([itemId, amount]) => ({ itemId, amount }));
  game.answerOf((done) => mgrItems.debugAddItems(materials, done));
  expect(game.answerOf((done) => mgrAccount.tryLevelUpWarehouse(done))).toEqual([true]);
  // Level 2 is the last one in the table, so the next attempt fails for the level and not for the
  // materials.
  expect([mgrAccount.getWarehouseLevel(), mgrAccount.tryLevelUpWarehouse()]).toEqual([
    2,
    ERROR_CODE.MAX_LEVEL,
  ]);
});

test('a game save rewrites the tables for its channel and edition, and an empty one gives the defaults', async () => {
  const { game, mgrAccount, db } = await loggedIn();
  const { GameManager } = await import('../core/managers/GameManager');
  const good = db.get_from_shop_db('goods_special_1')!;
  // The phrase stands here twice to show that only its first occurrence is replaced.
  good.costTip = '观看任意广告，观看任意广告';
  mgrAccount.handleGameSave({ data: { channelId: 134, bNoAdVersion: true } });
  expect(good.costTip).toBe('任意造物，观看任意广告');
  expect(db.get_from_item_db('5')).toMatchObject({ id: '5', name: '造物券' });
  expect(db.get_from_play_method_db('PRIVILEGE_SHOP')!.unlockCondition).toBe('B_MAIN_STAGE_PASS(1)');

  // A save without data must still let the managers load; the empty list of errors at the end
  // confirms it.
  mgrAccount.handleGameSave({ data: null });
  GameManager.loadAllManagers();
  game.host.advance(1);
  expect([mgrAccount.getRoleList(), mgrAccount.isNoAd(), mgrAccount.getRoleData('mgrRole')]).toEqual([
    [],
    false,
    undefined,
  ]);
  expect(game.errors).toEqual([]);
});

test('exports come back as they went: all roles, one role, and a record file', async () => {
  const imports: any[] = [];
  const { game, mgrAccount } = await loggedIn({
    debug_export_all_role_data: ({ player, account }) => ({ ...player, curRoleId: account.curRoleId }),
    // The imports are kept in order of arrival: 0 for all roles, 1 for the single role, 2 for the
    // record file.
    debug_import_all_role_data: (_, all) => void imports.push(all),
    debug_import_cur_role_data: (_, role) => void imports.push(role),
  });
  const { mgrRole } = await import('../role/mgrRole');
  const until = (tip: string) => game.until(() => game.tips.includes(tip));
  // Sets the level to 1 as well, so that a 10 after an import proves the managers were loaded
  // again from the records.
  const note = (text: string) => {
    mgrAccount.setLocalRoleData('note', text);
    mgrRole.level = 1;
  };
  const state = () => [mgrAccount.getLocalRoleData('note'), mgrRole.getLevel()];
  const exported = (start: () => void): string => {
    // Emptied first, since the text of an earlier export would end the wait at once.
    game.sdk.clipboard = '';
    start();
    game.until(() => game.sdk.clipboard);
    return game.sdk.clipboard;
  };

  note('勇者');
  const all = exported(() => mgrAccount.debugExportRecord());
  // Changed between the two exports, so each import can be recognised by the note that it brings
  // back.
  note('侠客');
  const one = exported(() => mgrAccount.debugExportRoleRecord());
  // The text of one role is not packed, so the import of all roles refuses it before anything is
  // sent.
  expect(mgrAccount.debugImportRecord(one)).toBe(false);
  expect(mgrAccount.debugImportRecord(all)).toBe(true);
  until('导入所有角色数据成功');
  expect(state()).toEqual(['勇者', 10]);
  mgrAccount.debugImportRoleRecord(all);
  until('导入当前角色数据，解析失败');
  mgrAccount.debugImportRoleRecord(one);
  until('导入当前角色数据成功');
  expect(state()).toEqual(['侠客', 10]);

  const role = { ...imports[1].roleData, mgrRole: { level: 7, profession: 'profession' } };
  mgrAccount.debugImportRecord_onRecordJson({
    account: imports[0].accountStorage,
    role_1: role,
    old_role_2: {},
  });
  until('导入onGameSave数据成功');
  game.untilPanels('PanelMain');
  // old_role_2 has two underscores and is skipped, which leaves role 1. The level 7 comes from the
  // file, but the note stays, because a record file carries nothing for the device.
  expect([Object.keys(imports[2].roleStorages), state()]).toEqual([['1'], ['侠客', 7]]);
  expect(game.errors).toEqual([]);
});
