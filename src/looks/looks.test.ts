/*
 * Drives a booted game from taps down to server commands to check how looks are chosen, timed,
 * refused and dropped as loot. Each test boots its own game and loads client modules by dynamic
 * import only after that boot. Outcomes are read from the commands sent, the tips, the screen and
 * the managers, so that a look has to agree in several places at once.
 */
import { expect, test } from 'vitest';
import { rollBossLoot } from '../../stand-ins/game-server/drops';
import { tapBeside, tapRow, tapThrough, writeInto } from '../../tests/support/accountTaps';
import { bootGame, type Game, RETURNING } from '../../tests/support/bootGame';
import { openPanel } from '../../tests/support/openPanel';
import { closeGotItems } from '../../tests/support/rewards';

/**
 * The imports run at the call, which the tests make only after bootGame; the first test calls it
 * after the restart and so reads the managers as they stand then.
 */
async function managers() {
  return {
    ...(await import('./mgrTitle')),
    ...(await import('./mgrRoleSkin')),
    ...(await import('./mgrClothing')),
    ...(await import('../role/mgrRole')),
  };
}

function redeem(game: Game, code: string): void {
  tapThrough(game, 'PanelPlayerInfo.buttonCdk');
  writeInto(game, 'PanelCdk.inputText', code);
  tapThrough(game, 'PanelCdk.buttonSure');
}

test('head, frame, title and skin are chosen by taps, stay over a restart and go into battle', async () => {
  const game = await bootGame({ account: 'veteran' });
  game.enter();
  tapThrough(game, 'PanelMain.buttonPlayerInfo', 'PanelPlayerInfo.buttonChange');
  for (const [page, field, id] of [
    ['Head', 'headId', 'touxiang_3'],
    ['Kuang', 'kuangId', '4003'],
    ['Title', 'titleId', '3003'],
  ]) {
    tapThrough(game, `PanelPlayerStyle.button${page}`);
    tapRow(game, `PanelPlayerStyle.list${page}`, field, id);
    // The second tap on the button must send nothing: six taps over three pages are to give the
    // three '_change' commands counted below.
    tapThrough(game, 'PanelPlayerStyle.buttonUse', 'PanelPlayerStyle.buttonUse');
  }
  expect(game.screen.objectAt('PanelPlayerInfo.loaderKuang')?.icon).toContain('4003');
  // The account lacks title 3005, so the tap opens the item's details instead of choosing it, and
  // the count of commands stays at three.
  tapRow(game, 'PanelPlayerStyle.listTitle', 'titleId', '3005');
  expect(game.screen.panels().at(-1)).toBe('PanelItemDetail');
  expect(game.sent.filter((cmd) => cmd.endsWith('_change'))).toHaveLength(3);

  await game.restart();
  game.enter();
  await openPanel(game, 'PanelRoleSkin');
  for (const skinId of ['skin_3', 'skin_2']) tapRow(game, 'PanelRoleSkin.listSkin', 'skinId', skinId);
  const standing = game.screen.objectAt('PanelRoleSkin.nodeSpine')!.node.children;
  expect(standing.filter(({ name }) => name === 'RoleAvatar')).toHaveLength(1);
  tapThrough(
    game,
    'PanelRoleSkin.buttonUse',
    'PanelRoleSkin.buttonTakeOff',
    'PanelRoleSkin.buttonUse',
    'PanelRoleSkin.buttonClose',
  );
  const { mgrTitle, mgrClothing, CLOTHING_TYPE } = await managers();
  expect([mgrTitle.getHeadSprId(), mgrTitle.getHeadFrameId()]).toEqual(['touxiang_3', '4003']);
  // The skin's clothing comes before the arms in the list, so the first id belongs to the worn
  // skin's set for the main screen.
  expect(mgrClothing.getClothingIds({ type: CLOTHING_TYPE.ZJM, bSelf: true })[0]).toBe('skin_2');

  const { mgrGameStage } = await import('../battle/stage/mgrGameStage');
  mgrGameStage.tryStartStage(1, 1);
  game.untilPanels('PanelGame');
  expect(mgrGameStage.curPlayerSnapData).toMatchObject({ roleSkinId: 'skin_2', titleId: '3003' });
  game.until(() => game.sent.includes('verrify_battle_process'), 40);
  game.host.advance(1);
  expect(game.screen.panels()).toEqual(['PanelGame']);
  expect(game.errors).toEqual([]);
});

test('a gift code gives once; its timed title counts while it lasts, and then goes with its bonus', async () => {
  const game = await bootGame({ role: RETURNING });
  const { mgrTitle, mgrRole } = await managers();
  game.enter();
  const attack = () => mgrRole.getBatchData().baseData.ATTACK;
  const before = attack();
  await openPanel(game, 'PanelPlayerInfo');
  for (const code of ['qingzhu888', 'JIANGHU777', 'JIANGHU777']) redeem(game, code);
  writeInto(game, 'PanelCdk.inputText', '');
  tapThrough(game, 'PanelCdk.buttonSure');
  // The first tip is cut off; the others are for JIANGHU777 accepted, the same code refused the
  // second time, and an empty input.
  expect(game.tips.slice(1)).toEqual(['已发起兑换请求，稍后会有邮件通知!', '兑换失败!', '请输入兑换码']);
  tapBeside(game);
  (await import('../social/mail/mgrEmail')).mgrEmail.obtainAllEmails();
  closeGotItems(game);
  // The timed title gives 20 of this and the other gifts 10; after the expiry below only the 10 is
  // left.
  expect(attack()).toBe(before + 10 + 20);

  tapThrough(game, 'PanelPlayerInfo.buttonChange', 'PanelPlayerStyle.buttonTitle');
  tapRow(game, 'PanelPlayerStyle.listTitle', 'titleId', '3004');
  tapThrough(game, 'PanelPlayerStyle.buttonUse', 'PanelPlayerStyle.buttonTitleAtt');
  expect(game.screen.textsOf('PanelTitleAddAtt.list').join()).toMatch(/攻击,\+?20,生命,\+?150/);
  expect(game.screen.textsOf('PanelPlayerStyle.labelTitleTime')[0]).toMatch(/^6天23时59分\d+秒$/);
  expect([mgrTitle.getTitleId(), game.sent.includes('title_expired')]).toEqual(['3004', false]);

  // The clock, in milliseconds, jumps seven days, past the end of a title that had just under
  // seven days left; advance then lets the expiry check run.
  game.host.clock.now += 7 * 86400_000;
  game.host.advance(5);
  expect([mgrTitle.getTitleId(), mgrTitle.isHaveTitle('3004'), attack()]).toEqual(['', false, before + 10]);
  expect(game.sent.filter((cmd) => cmd === 'title_expired')).toHaveLength(1);
  expect(game.screen.textsOf('PanelPlayerStyle.labelTitleTime')).toEqual([]);
});

test('what is not owned is refused by the client and by the server, and a failure leaves the look as it was', async () => {
  const game = await bootGame({ account: 'veteran' });
  const { mgrTitle, mgrRoleSkin } = await managers();
  const { request } = await import('../net/request');
  game.enter();
  mgrRoleSkin.doUseSkin('skin_6');
  mgrRoleSkin.doUninstallSkin();
  mgrTitle.changeTitle('3005');
  mgrTitle.changeHeadFrame('4004');
  mgrTitle.changeHeadSpr('touxiang_6');
  expect(game.tips).toEqual([
    '暂未拥有此皮肤！',
    '未激活任何皮肤',
    '暂未拥有称号或称号已过期！',
    '暂未拥有称号框！',
    '暂未拥有头像！',
  ]);
  // One payload with the fields of all four commands. Sent by request directly, it passes by the
  // managers' own checks, so the refusal must come from the server.
  const asked = { skinId: 'skin_6', titleId: '3005', headFrameId: '4004', headSprId: 'touxiang_6' };
  for (const cmd of ['role_skin_use', 'title_change', 'head_frame_change', 'head_spr_change'] as const)
    expect(game.answerOf((done) => request(cmd, asked, { done }))[0]).toBe(false);

  game.server.troubles.set('role_skin_use', { refuse: true });
  expect(game.answerOf((done) => mgrRoleSkin.doUseSkin('skin_1', done))).toEqual([false]);
  expect(mgrRoleSkin.getCurUseSkinId()).toBe('');
});

test('bosses leave a look only to a hero who has the level for it and lacks it', async () => {
  // The bag holds title 3002 already, so it must not drop. It lacks skin_1, which leaves the
  // hero's level of 5 as what keeps that one out.
  const itemDatas = { 3002: [{ itemId: '3002', amount: 1 }] };
  const found = new Set<string>();
  const game = await bootGame({
    role: { ...RETURNING, mgrRole: { level: 5 }, mgrItems: { itemDatas } },
    commands: {
      // This command serves as a way to roll loot on the server's side with its own call object:
      // fifty bosses are rolled, and found gathers the item ids.
      share_simple(call) {
        for (let boss = 0; boss < 50; boss++) for (const { itemId } of rollBossLoot(call)) found.add(itemId);
      },
    },
  });
  const { request } = await import('../net/request');
  game.enter();
  game.answerOf((done) => request('share_simple', {}, { done }));
  expect(['3002', '4002', 'skin_1'].filter((itemId) => found.has(itemId))).toEqual(['4002']);
});
