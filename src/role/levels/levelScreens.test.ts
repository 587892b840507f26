/*
 * Runs the level-up, growth, awakening and attribute screens in a booted game with a simulated
 * server and host. Each test sets the role's growth and items through openAs, taps buttons by
 * their path, and then compares texts, tips, open panels and mgrRole's state. Time moves only when
 * a test advances it or waits for a condition, which lets a test place several taps within one
 * pending request.
 */
import { expect, test, vi } from 'vitest';
import { bootGame, type GameOptions, RETURNING } from '../../../tests/support/bootGame';
import { openPanel } from '../../../tests/support/openPanel';
import { ITEM_ID } from '../../config/Const';
import { db } from '../../config/db';
import { range } from '../../config/enumerations';
import type { PanelRoleLevelAd } from './PanelRoleLevelAd';

/**
 * The first material's id is read from the row of awakening 0, so the tests need not repeat it.
 */
const [[AWAKENING_STONE]] = db.get_from_role_awakening_db(0)!.needMaterials;
/**
 * Meets both conditions of an awakening: the highest level, and the extras of every level up to
 * it.
 */
const GROWN = { level: 60, extraObtainedLevels: range(1, 60) };

/**
 * Boots a returning role with the given growth and items, opens the panel and lets half a second
 * pass. Items are given as amounts by id, and each becomes a list with a single stack.
 */
async function openAs(
  panel: string,
  growth: object,
  { items = {}, ...options }: GameOptions & { items?: Record<string, number> } = {},
) {
  const itemDatas = Object.fromEntries(
    Object.entries(items).map(([itemId, amount]) => [itemId, [{ itemId, amount }]]),
  );
  const game = await bootGame({
    ...options,
    role: { ...RETURNING, mgrRole: growth, mgrItems: { itemDatas } },
  });
  const { ViewManager } = await import('../../ui/views/ViewManager');
  const { mgrRole } = await import('../mgrRole');
  game.enter();
  const opened = ViewManager.openPanelNamed(panel);
  game.host.advance(0.5);
  // Lets a second pass after the tap. Tests that need a second tap before anything is answered
  // call game.tap directly.
  const tap = (path: string): void => {
    game.tap(`${panel}.${path}`);
    game.host.advance(1);
  };
  const texts = (path: string): string => game.screen.textsOf(`${panel}.${path}`).join(' ');
  return { game, mgrRole, opened, tap, texts };
}

test('a plain level-up gives the attribute whose turn it is, and a double tap takes one level', async () => {
  const { game, mgrRole, tap, texts } = await openAs(
    'PanelRoleLevelUp',
    { level: 4 },
    { items: { 6: 9000 } },
  );
  expect(['labelLevel', 'nodeAttribute1', 'nodeAttributeAd3'].map(texts)).toEqual([
    '5',
    '攻击 +5',
    '防御 +3',
  ]);
  // One refusal shows that a failed request releases the button, since the next tap must reach the
  // server again.
  game.server.troubles.set('role_level_up', { refuse: true, times: 1 });
  tap('buttonLevelUp');
  game.server.troubles.set('role_level_up', { late: 300 });
  // No time passes between these two taps, and the answer is late, so the second one falls into
  // the pending request. Level 4 must become 5, not 6, and no extras may be counted.
  game.tap('PanelRoleLevelUp.buttonLevelUp');
  tap('buttonLevelUp');
  expect([game.tips.slice(1), mgrRole.getLevel(), mgrRole.getExtraAdAmount()]).toEqual([['升级失败'], 5, 0]);
  expect(game.screen.panels()).toEqual(['PanelMain']);
});

// On this channel, the way to the extras depends on the level aimed at: level 2 asks for an ad,
// level 3 for a share.
test.each([
  { level: 1, button: '看广告升级', tip: '视频触发失败！' },
  { level: 2, button: '分享升级', tip: '分享失败' },
])('"$button" gives all three attributes only when it is completed', async ({ level, button, tip }) => {
  const { game, mgrRole, tap, texts } = await openAs(
    'PanelRoleLevelUp',
    { level },
    { items: { 6: 9000 }, channel: 'weixin' },
  );
  expect(texts('buttonAdLevelUp')).toBe(button);
  // The first attempt is broken off and must change nothing but show its tip. The second uses the
  // same button, so it also proves that the panel did not stay blocked.
  game.hostScreen.bCompletes = false;
  tap('buttonAdLevelUp');
  game.until(() => game.tips.includes(tip));
  expect(mgrRole.getLevel()).toBe(level);
  game.hostScreen.bCompletes = true;
  tap('buttonAdLevelUp');
  game.untilPanels('PanelMain');
  expect(mgrRole.isLevelExtraObtianed(level + 1)).toBe(true);
});

test('the ad for all three attributes shows while a guide runs, too', async () => {
  const { game, mgrRole, tap } = await openAs('PanelRoleLevelUp', { level: 1 }, { items: { 6: 9000 } });
  const { GuideManager } = await import('../../ui/feedback/GuideManager');
  // Whatever asks for a running guide now hears yes, and the ad must still earn the extras of
  // level 2.
  vi.spyOn(GuideManager, 'hasGuideRunning').mockReturnValue(true);
  tap('buttonAdLevelUp');
  game.until(() => mgrRole.isLevelExtraObtianed(2));
});

test('an ad ticket is lost neither to a tap on the plain button nor to a busy link', async () => {
  const { game, mgrRole } = await openAs(
    'PanelRoleLevelUp',
    { level: 1 },
    { items: { 6: 9000, [ITEM_ID.AD_FREE]: 2 } },
  );
  const { request } = await import('../../net/request');
  game.host.advance(2);
  // The plain tap comes while the ad is pending and must be ignored. Had it counted, level 2 would
  // have been taken without extras and the list below would be empty.
  for (const button of ['buttonAdLevelUp', 'buttonLevelUp']) game.tap(`PanelRoleLevelUp.${button}`);
  // These use up the sends that the link allows in a second.
  for (let send = 0; send < 9; send++) request('item_get_for_client', { itemId: '6' });
  game.untilPanels('PanelMain');
  // The extras of level 2 prove that the level came from the ticket and not from the plain button.
  expect([mgrRole.getLevel(), mgrRole.extraObtainedLevels]).toEqual([2, [2]]);
});

test('where the channel wants a shortcut, adding one gives all three attributes', async () => {
  const { game, mgrRole, opened, tap } = await openAs(
    'PanelRoleLevelUp',
    { level: 2 },
    { items: { 6: 9000 }, channel: 'douyin' },
  );
  const { CopManager } = await import('../../net/CopManager');
  CopManager.setRemoteCops({ b_open_douyin_about: 'true' });
  // The dialog picks its page while loading, before the setting above was made, so it is closed
  // and opened anew.
  opened!.close(true);
  await openPanel(game, 'PanelRoleLevelUp');
  tap('buttonAdLevelUp');
  game.tap('PanelShortcut.buttonInstall');
  game.until(() => mgrRole.getLevel() === 3);
  expect([mgrRole.extraObtainedLevels, game.errors]).toEqual([[3], []]);
});

test("the host's list of more games is shown as long as the level-up dialog", async () => {
  const { game, tap } = await openAs('PanelRoleLevelUp', { level: 1 }, { channel: 'toutiao' });
  const captions = () => [...game.hostScreen.widgets.values()].map(({ caption }) => caption);
  expect([captions(), game.hostScreen.sheets]).toEqual([['更多游戏'], []]);
  // Counting the earlier requests first leaves only those sent from the closing on to be searched.
  const asked = game.sdk.requests.length;
  tap('buttonClose');
  expect(game.sdk.requests.slice(asked).map(({ cmd }) => cmd)).toContain('/c/hideChannelMoreGame');
});

test('the growth screen opens at the first level that lacks its extras, and follows when they are made up for', async () => {
  const growth = { level: 10, extraObtainedLevels: [1, 2, 3, 4] };
  const { game, opened, tap, texts } = await openAs('PanelRoleLevelAd', growth);
  const { listItems } = opened as PanelRoleLevelAd;
  // The list is virtual, so a row's place among the children differs from its index in the data.
  // Level 5 of 60, highest first, has data index 55.
  const row = `listItems.children.${listItems.itemIndexToChildIndex(60 - 5)}`;
  expect([texts(row), texts('labelProgress')]).toEqual(['Lv.5 5 40 3 补领', '60%']);
  // With growth at 60% this tap may only show the tip. The extras of level 5 then lift the growth
  // to 66%.
  tap('buttonZhuanshen');
  tap(`${row}.buttonWatchAd`);
  game.until(() => texts('labelProgress') === '66%');
  expect([texts(row), game.tips, game.errors]).toEqual(['Lv.5 5 40 3 已领取', ['成长值不足！'], []]);
});

test('the growth screen awakens, and then shows the next awakening', async () => {
  // The awakening uses 5 of the 7 stones, and the next one asks for 10, hence "2 /10" below.
  const { game, tap, texts } = await openAs('PanelRoleLevelAd', GROWN, { items: { [AWAKENING_STONE]: 7 } });
  tap('buttonZhuanshen');
  const shown = ['labelCurLevel', 'labelNextLevel', 'labelCurValue1', 'labelNextValue1', 'nodeEnchantCost'];
  expect(shown.map(texts)).toEqual(['1觉', '2觉', '伤害提高:10%', '20%', '2 /10']);
  // The extras of the earlier awakening do not carry over, so no visible row may still read as
  // claimed.
  expect([texts('listItems').includes('已领取'), game.errors]).toEqual([false, []]);
});

// The cases follow the order of the checks. Lacking extras swaps the dialog for the growth panel,
// even with enough stones. One stone too few opens the item's details over the dialog. A role at
// level 1 with its extras passes the growth check and is turned away for its level. Only the last
// case awakens and closes the dialog.
test.each([
  { growth: { level: 60 }, stones: 5, tip: '成长值不足！', open: ['PanelRoleLevelAd'] },
  { growth: GROWN, stones: 4, tip: '【觉醒石】不足！', open: ['PanelZhuanshen', 'PanelItemDetail'] },
  {
    growth: { level: 1, extraObtainedLevels: [1] },
    stones: 5,
    tip: '请升级至60级！',
    open: ['PanelZhuanshen'],
  },
  { growth: GROWN, stones: 5, tip: '觉醒成功', open: [] },
])('the awakening dialog says "$tip"', async ({ growth, stones, tip, open }) => {
  const { game, tap } = await openAs('PanelZhuanshen', growth, { items: { [AWAKENING_STONE]: stones } });
  tap('buttonReincarnation');
  expect([game.tips, game.screen.panels()]).toEqual([[tip], ['PanelMain', ...open]]);
});

test('at the last awakening only the present value is left to see', async () => {
  // Awakening 5 has no successor, so the value label shows 50% alone and the text for the maximum
  // follows it.
  const { game } = await openAs('PanelZhuanshen', { ...GROWN, awakeningLevel: 5 });
  expect(game.screen.textsOf('PanelZhuanshen').slice(0, 3)).toEqual([
    '当前等级:5觉60级',
    '伤害提高:50%',
    '已达最高觉醒',
  ]);
});

test('the attribute details show what the ratios make of attack, and no hidden attribute', async () => {
  const { game, mgrRole, opened } = await openAs('PanelRoleAttributeDetail', { level: 0 });
  const { ViewManager } = await import('../../ui/views/ViewManager');
  // Attack is read before the ratios are set. They multiply it by (1 + 1) × (1 + 0.5) = 3, the
  // factor expected below.
  const attack = mgrRole.getBatchData().baseData.ATTACK;
  opened!.close(true);
  // In floating point 0.29 × 100 falls just short of 29, so plain flooring would show 28% instead
  // of the expected 29%.
  mgrRole.setHuoKeSpecialAttr({ BASE_ATTACK_RATIO: 1, FINAL_ATTACK_RATIO: 0.5, PARRY: 0.29 });
  ViewManager.openPanel('PanelRoleAttributeDetail');
  game.host.advance(0.5);
  const shown = game.screen.textsOf('PanelRoleAttributeDetail.list').join(' ');
  expect(shown).toMatch(
    new RegExp(`基础属性 .*攻击 ${Math.floor(3 * attack)} .*进阶属性 .*闪避 29% .*特殊属性`),
  );
  // Two capitals in a row would mean that an attribute's key was shown in place of its name.
  expect(shown).not.toMatch(/攻击范围|[A-Z]{2}/);
});
