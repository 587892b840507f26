/*
 * Boots the game as a developer, taps the entries of the gm menu and reads from the game whether
 * each did what its name says. The cases come in groups; a group has a boot of its own, and its
 * cases run in order in that one game, so a later case may build on an earlier one. For each case
 * the runner checks that the wanted state is not there yet, taps, waits for it and then looks at
 * the errors. The last test compares the menu with the cases, so an entry without a case fails.
 */
import { expect, test, vi } from 'vitest';
import { asDeveloper, type Developer } from '../../../tests/support/Developer';
import { GAME_MODE } from '../../config/Const';
import { db } from '../../config/db';

const DAY = 86400;

/** The classes of the game that has just been booted. */
async function classes() {
  // These are imported when called, after the boot, whereas an import at the top would be bound
  // once for all groups. The tables come from a top import because cases() already runs while the
  // tests are being listed.
  return {
    ...(await import('../../battle/runtime/_GameContext')),
    ...(await import('../../battle/stage/mgrGameStage')),
    ...(await import('../../battle/stage/mgrVerifyBattle')),
    ...(await import('../../config/Condition')),
    ...(await import('../../config/Const')),
    ...(await import('../../items/mgrItems')),
    ...(await import('../../login/mgrAccount')),
    ...(await import('../../login/mgrGame')),
    ...(await import('../../net/CopManager')),
    ...(await import('../../net/Server')),
    ...(await import('../../pets/mgrPet')),
    ...(await import('../../props/mgrProp')),
    ...(await import('../../role/mgrPlayMethod')),
    ...(await import('../../role/mgrRole')),
    ...(await import('../../shop/vip/mgrVip')),
    ...(await import('../../training/mgrFiringRange')),
    ...(await import('../../ui/views/ViewManager')),
    ...(await import('../../wuhun/mgrWuhun')),
    ...(await import('../mgrDebug')),
  };
}
type World = Awaited<ReturnType<typeof classes>> & { dev: Developer; game: Developer['game'] };

/**
 * A case gives either `is` or `by`; if both were there, `by` would win.
 */
interface Case {
  /** The entry, and what is chosen in the menus behind it. */
  taps: string[];
  /**
   * Runs before the old value is read, and is awaited.
   */
  before?(world: World): unknown;
  /**
   * Runs right after the taps and is not awaited, so it has to do its work synchronously.
   */
  after?(world: World): unknown;
  /** What the entry changes: it has to become `is`, or to move `by` so much. */
  read(world: World): unknown;
  is?: unknown;
  by?: number;
  /** What it logs as an error on purpose. */
  logs?: string;
}

const first = <Row>(table: Record<string, Row>): Row => Object.values(table)[0];
const idsOf = (table: object): string[] => Object.keys(table);
/**
 * Adds up the amounts of all ids in the table, so the clearing entries have to bring the whole sum
 * to 0.
 */
const held = (table: object) => (w: World) =>
  idsOf(table).reduce((sum, id) => sum + w.mgrItems.getItemAmount(id), 0);
const topPanel = (w: World) => w.game.screen.panels().at(-1);
const lastTip = (w: World) => w.game.tips.at(-1);
/**
 * Gives the second argument of the latest console.log call that began with the label, or undefined
 * if there was none. It needs console.log to be a mock.
 */
const logged = (label: string) => () =>
  vi.mocked(console.log).mock.calls.findLast(([text]) => text === label)?.[1];
const opens = (name: string, panel: string): Case => ({ taps: [name], read: topPanel, is: panel });
/**
 * The runner also demands that the value was not true before, so a switch that is already on fails
 * the case.
 */
const turnsOn = (name: string, read: Case['read']): Case => ({ taps: [name], read, is: true });
/**
 * The offset is divided by 1000 and rounded to whole seconds, the unit that DAY and the steps are
 * in.
 */
const clock = (w: World) => Math.round(w.Server.serverTimeOffset / 1000);
const launch = (w: World) => w.mgrAccount.serverLaunchTime;
/**
 * Makes two cases from each label: '服务器天±1' with DAY becomes '服务器天+1', which moves by 86400, and
 * '服务器天-1', which moves by -86400. Each pair ends where it began.
 */
const moves = (read: Case['read'], steps: Record<string, number>): Case[] =>
  Object.entries(steps).flatMap(([name, by]) => [
    { taps: [name.replace('±', '+')], read, by },
    { taps: [name.replace('±', '-')], read, by: -by },
  ]);
/**
 * False unless the battle panel is on top, so it serves both as the stage's id and as the question
 * whether a battle is on.
 */
const stage = (w: World) => topPanel(w) === 'PanelGame' && w._GameContext.curStageData?.stageId;
const coins = (w: World) => w.mgrItems.getItemAmount(w.ITEM_ID.COIN);
const proficiency = (w: World) => w.mgrWuhun.getProficientLevel(w.ITEM_ID.WU_HUN_1);

/** Exports, spends a coin, and then has the import take that back. */
const imports = (name: string, exportName: string): Case => ({
  taps: [name],
  // With 100 coins at the export, 99 are left when the old value is read, and a working import
  // brings back 100, a change of 1.
  async before(w) {
    await w.dev.run(exportName);
    w.game.answerOf((done) => w.mgrItems.debugAddItems([{ itemId: w.ITEM_ID.COIN, amount: -1 }], done));
  },
  // What the server holds is the proof.
  after(w) {
    w.game.until(() => lastTip(w)?.startsWith('导入'));
    // Goes through the role's loading again, so the coins that are read afterwards are not merely
    // those the client still had in memory.
    w.ViewManager.openPanel('PanelChangeRoleLoading');
    w.game.host.advance(1);
    w.game.untilPanels('PanelMain');
  },
  read: coins,
  by: 1,
});

/**
 * Builds the cases anew on each call, once for the test names, once in each group's test and once
 * for the count. The order inside a group matters: the clearing entries, for instance, follow
 * those that add, since they need something to clear.
 */
function cases(): Record<string, Case[]> {
  const [gear, runes, gems, pets] = [
    db.get_equipment_db(),
    db.get_rune_db(),
    db.get_gemstone_db(),
    db.get_pet_db(),
  ];
  const level = first(db.get_equipment_level_db());
  const ring = Object.values(gear).find(({ skillId }) => !skillId)!;
  const profession = db.get_from_role_profession_db('profession_1_2')!;
  const hurt = first(db.get_hurt_type_db());
  const element = db.get_from_pet_element_base_db(2, 1)!.name;
  // Counts the stacks of pet_2 whose param fits, so pets that were there already drop out through
  // the difference that `by` measures.
  const petsOf = (w: World, fits: (pet: any) => boolean) =>
    w.mgrItems.getItemsByItemId('pet_2').filter(({ param }) => fits(param)).length;
  return {
    switches: [
      turnsOn('显示debug', (w) => w.Const.GAME_LAYER_DEBUG),
      turnsOn('打开战斗日志', (w) => w.Const.FIGHT_LOG_DEBUG && w.Const.DETECTION_DEBUG),
      turnsOn('韧性扣除打印开关', (w) => w._GameContext.bDebugLogCostToughness),
      turnsOn('蓄力无cd', (w) => w.mgrDebug.bDebugXuliNoCd),
      turnsOn('无敌', (w) => w.mgrFiringRange.bRoleInvincible),
      turnsOn('切换达人/正常', (w) => w.CopManager.getBooleanValue('b_douyin_material')),
      {
        taps: ['切换cdk 开关'],
        // Switched on first, because the entry turns the switch round and the case wants to see it
        // go off.
        before: (w) => w.CopManager.setRemoteCops({ b_show_cdk: 'true' }),
        read: (w) => w.CopManager.getBooleanValue('b_show_cdk'),
        is: false,
      },
      { taps: ['打印伤害', hurt.name], read: (w) => w.mgrDebug.logHurtTypes, is: [hurt.id] },
      ...[10, 100].map((is) => ({
        taps: ['十倍攻击血量(可重复叠加)'],
        // Each tap multiplies by ten, so the same entry gives 10 and then 100. The clearing entry
        // after it relies on a scale that is no longer 1.
        read: (w: World) => w._GameContext.attackHpScale,
        is,
      })),
      { taps: ['清除倍攻'], read: (w) => w._GameContext.attackHpScale, is: 1 },
      { taps: ['加速3倍'], read: (w) => w.mgrDebug.gameTimeScale, is: 3 },
      ...[5, 0].map((is) => ({ taps: ['加速5倍'], read: (w: World) => w.mgrDebug.gameTimeScale, is })),
      { taps: ['增加加速使用次数1'], read: (w) => w.mgrGame.getGameSpeedAdCount(), by: 1 },
      { taps: ['永久倍速'], read: (w) => w.mgrGame.getGameSpeedAdCount(), by: 10 },
      turnsOn('永久自动使用技能', (w) => w.mgrGame.bForeverProp),
      { taps: ['切换渠道', 'TAPTAP'], read: (w) => w.mgrAccount.channelId, is: 134 },
    ],
    clocks: [
      ...moves(clock, { '服务器天±1': DAY, '服务器小时±0.5': 1800, '服务器±5分钟': 300 }),
      { taps: ['重置服务器时间'], before: (w) => w.dev.run('服务器天-1'), read: clock, is: 0 },
      ...moves(launch, {
        '服务器开服天±30': 30 * DAY,
        '服务器开服天±7': 7 * DAY,
        '服务器开服天±1': DAY,
        '服务器开服小时±0.5': 1800,
        '服务器开服分钟±5分钟': 300,
      }),
      {
        taps: ['显示服务器开服时间'],
        // The shift of seven days is also what the next case needs, as it expects the reset to
        // move the launch back by exactly that much. The tips are emptied so that the last one
        // comes from the entry itself.
        async before(w) {
          await w.dev.run('服务器开服天+7');
          w.game.tips.length = 0;
        },
        read: (w) => lastTip(w)?.split('偏移: ')[1],
        is: '7 天，00:00:00',
      },
      { taps: ['重置服务器开服时间'], read: launch, by: -7 * DAY },
    ],
    items: [
      {
        taps: ['添加装备', ring.name, '3'],
        after: (w) => w.dev.tap('PanelFiringAddEquipment.buttonSkip'),
        read: held(gear),
        by: 1,
      },
      {
        taps: ['添加指定等级装备', level.equipLevel],
        read: held(gear),
        by: 17 * Object.values(gear).filter((piece) => piece.level === level.id).length,
      },
      { taps: ['添加符文', `${first(runes).name} `], read: held(runes), by: 1 },
      { taps: ['一键添加所有符文'], read: held(runes), by: idsOf(runes).length },
      { taps: ['添加所有宝石'], read: held(gems), by: idsOf(gems).length },
      {
        taps: ['获得指定品级宠物', '品级5', 'pet_2'],
        read: (w) => petsOf(w, ({ quality }) => quality === 5),
        by: 10,
      },
      { taps: ['获得指定满级宠物', 'pet_2'], read: (w) => petsOf(w, ({ star }) => star === 5), by: 3 },
      { taps: ['设置宠物元素'], read: (w) => w.game.errors.length, by: 1, logs: '请先选择宠物' },
      {
        taps: ['设置宠物元素', element, '重置元素', ...Array(6).fill(element), '确认设置元素'],
        // Chooses the pet that the case before had to do without, where the missing choice was the
        // expected error.
        before: (w) =>
          Object.assign(w.mgrDebug, { curPetId: 'pet_1', curPetUuid: w.mgrPet.getFollowPet()!.param.uuid }),
        // The first pick is undone by the reset, and of the six that follow only five remain,
        // which shows that a pet takes no more than five elements.
        read: (w) => w.mgrPet.getFollowPet()!.param.elements,
        is: [2, 2, 2, 2, 2],
      },
      { taps: ['清理装备'], read: held(gear), is: 0 },
      { taps: ['清理宠物'], read: held(pets), is: 0 },
      { taps: ['清理宝石'], read: held(gems), is: 0 },
      { taps: ['清理符文'], read: held(runes), is: 0 },
      { taps: ['清理材料'], read: coins, is: 0 },
    ],
    growth: [
      { taps: ['觉醒加1'], read: (w) => w.mgrRole.getAwakeningLevel(), by: 1 },
      { taps: ['觉醒减1'], read: (w) => w.mgrRole.getAwakeningLevel(), by: -1 },
      { taps: ['等级加10'], read: (w) => w.mgrRole.getLevel(), by: 10 },
      { taps: ['一键满级'], read: (w) => w.mgrRole.hasNextLevel(), is: false },
      { taps: ['设置当前职业', profession.name], read: (w) => w.mgrRole.getProfession(), is: profession.id },
      { taps: ['vip等级+1'], read: (w) => w.mgrVip.getVipLevel(), by: 1 },
      { taps: ['vip等级重置'], read: (w) => w.mgrVip.getVipLevel(), is: 0 },
      {
        taps: ['增加武魂熟练度等级'],
        // The weapon soul chosen here stays chosen for the two cases that follow, which read the
        // same proficiency.
        before: (w) => Object.assign(w.mgrWuhun, { curWuhunItemId: w.ITEM_ID.WU_HUN_1 }),
        read: proficiency,
        by: 1,
      },
      turnsOn('增加武魂熟练度等级最大', (w) => proficiency(w) === w.mgrWuhun.getMaxProficientLevel()),
      turnsOn('重置武魂熟练度等级', (w) => proficiency(w) <= 1),
      {
        ...turnsOn('尝试解锁道具', (w) => w.mgrProp.isUnlock('prop_3')),
        // The prop is taken away first; if it were unlocked already, the check before the taps
        // would fail.
        before: (w) =>
          w.game.answerOf((done) => w.mgrItems.debugAddItems([{ itemId: 'prop_3', amount: -1 }], done)),
      },
      {
        ...turnsOn('解锁新功能', (w) => w.game.screen.panels().includes('PanelUnlockNewPlayMethod')),
        // The main screen would play the notice by itself.
        before(w) {
          w.ViewManager.closeAllPanels();
          const { playedUnlockPlayMethodIds: played } = w.mgrPlayMethod;
          // Only this one id is dropped from those already played, so the entry has a notice left
          // to show.
          w.mgrPlayMethod.playedUnlockPlayMethodIds = played.filter((id) => id !== 'WORLD_BOSS');
        },
      },
      {
        ...turnsOn('解锁所有功能', (w) => w.mgrPlayMethod.isPlayedUnlock('PET')),
        before(w) {
          w.ViewManager.closeAllPanels();
          // With nothing marked as played, 'PET' can only be there afterwards if the entry has put
          // it in.
          w.mgrPlayMethod.playedUnlockPlayMethodIds = [];
        },
      },
      { taps: ['切换当前最新关卡', '关卡3'], read: (w) => w.mgrGameStage.curStage, is: 3 },
    ],
    screens: [
      opens('打开添加物品弹窗', 'PanelPickerAddItem'),
      opens('PanelTestLabelAtlas', 'PanelTestLabelAtlas'),
      opens('正态分布', 'PanelDebugNormalDistribution'),
      opens('转职成功流程', 'PanelProfession'),
      opens('转职失败流程', 'PanelProfession'),
      opens('世界boss界面', 'PanelWorldBoss'),
      opens('打开订阅', 'PanelSubscribe'),
      opens('进入武魂抽奖', 'PanelWuHunLottery'),
      opens('神之赐福', 'PanelDivineBlessing'),
      { taps: ['资源释放相关', 'loader测试界面'], read: topPanel, is: 'PanelTestAssetsRelease' },
      { taps: ['房间配置', '房间模版1'], read: (w) => w.game.screen.panels(), is: ['PanelGameEditor'] },
      {
        ...turnsOn('解锁条件展示', (w) =>
          vi
            .mocked(w.Condition.tryAnalysisCondition)
            .mock.calls.some(
              ([asked]) => String(asked) === String(db.get_from_play_method_db('SEAL')!.unlockCondition),
            ),
        ),
        before(w) {
          w.ViewManager.closeAllPanels();
          // The entry is judged by the condition that it asks about, so the calls have to be
          // recorded. The spy must be set here, since the first read already looks at them.
          vi.spyOn(w.Condition, 'tryAnalysisCondition');
        },
      },
    ],
    verification: [
      {
        taps: ['直接运行当前关卡1', '关卡1'],
        // Before the run there is no such line, and undefined > 0 is false, so the check before
        // the taps holds.
        read: () => logged('-----运行结果=')()?.result.killCount > 0,
        is: true,
      },
      { taps: ['直接运行当前关卡1', '关卡50'], read: lastTip, is: '生成playerSnapShot失败' },
      {
        taps: ['战斗验证'],
        after(w) {
          // The text can be typed only now, since the entry first has to open the input. The line
          // break at its end sends it.
          const snap = { ...w.mgrDebug.createPlayerSnapShot(), stageId: 2 };
          w.game.host.type(`${JSON.stringify({ state: 1, snap })}\n`);
        },
        read: (w) => w.game.screen.textsOf('PanelPrompt.labeContent'),
        is: ['当前结果:true'],
      },
      {
        taps: ['下载验证数据', '../a'],
        before(w) {
          // The slash in the name shows that file names are cleaned: '../a' has to arrive as
          // '..-a'. The part after the bar is the key of the frame log.
          w.mgrVerifyBattle.verify_debug_data = { '../a|1': {} };
          w.mgrDebug.fileWriteHost = 'files';
          w.game.host.http.reply('http://files:3456/', { status: 200, text: '' });
        },
        // Requests without a file are dropped by the empty list, which leaves the tip and the two
        // names in the order in which they were sent.
        read: (w) => [
          lastTip(w),
          ...w.game.host.http.calls.flatMap(({ body }) => JSON.parse(body!).file ?? []),
        ],
        is: ['保存成功', '验证数据..-a.txt', '验证数据..-a_日志.txt'],
      },
      {
        taps: ['验证上一场战斗'],
        // The runner empties the errors after each case, so this goes from 0 to 1, and `logs` then
        // checks which error it was.
        read: (w) => w.game.errors.length,
        by: 1,
        logs: '没有快照信息，跑一次关卡就有了',
      },
    ],
    records: [
      { taps: ['导出角色存档'], read: lastTip, is: '导出当前角色数据成功' },
      { taps: ['导出存档'], read: lastTip, is: '导出所有角色数据成功' },
      imports('导入存档', '导出存档'),
      imports('导入角色存档', '导出角色存档'),
      {
        taps: ['重置存档'],
        after(w) {
          w.dev.tap('PanelPrompt.button1');
          w.ViewManager.openPanel('PanelChangeRoleLoading');
        },
        // The level counts only once a battle is on: the reset role is led into a stage, and until
        // then this reads false instead of 1.
        read: (w) => stage(w) && w.mgrRole.getLevel(),
        is: 1,
      },
    ],
    'a new role': [{ taps: ['创建角色'], read: (w) => [w.mgrAccount.getCurRoleId(), stage(w)], is: [2, 1] }],
    'the sandbox': [{ taps: ['靶场'], read: stage, is: 99999 }],
    'the damage test': [{ taps: ['玩家靶场'], read: stage, is: 99998 }],
    'the first trial': [{ taps: ['进入获客关卡'], read: stage, is: 98001 }],
    'the second trial': [
      {
        taps: ['进入获客关卡2'],
        read: (w) => stage(w) && w._GameContext.curStageData?.mode,
        is: GAME_MODE.HOUKE,
      },
    ],
    'the first stage': [{ taps: ['测试2'], read: stage, is: 1 }],
  };
}

test.each(Object.keys(cases()))('each entry does what it says: %s', async (group) => {
  const dev = await asDeveloper();
  const { game } = dev;
  const world: World = { ...(await classes()), dev, game };
  for (const { taps, before, after, read, is, by, logs } of cases()[group]) {
    const name = taps.join(' > ');
    await before?.(world);
    // A copy, because a reader may return a live object that the entry then changes, and old and
    // new would look alike.
    const old = structuredClone(read(world));
    const wanted = by === undefined ? is : Number(old) + by;
    // If the wanted state were there already, the case would pass without the entry doing
    // anything.
    expect(old, `${name}, before`).not.toEqual(wanted);
    await dev.run(...taps);
    after?.(world);
    // Waits up to twenty seconds of game time, since some entries work in steps: the permanent
    // speed-up sends its ads 0.2 s apart. Comparing as JSON lets lists match by content.
    for (let s = 0; s < 20 && JSON.stringify(read(world)) !== JSON.stringify(wanted); s++)
      game.host.advance(1);
    expect(read(world), name).toEqual(wanted);
    // One more second, so that an error that comes late is counted to this case and not to the
    // next.
    game.host.advance(1);
    // Lines of the server's log that match count as errors too. The splice also empties the list
    // for the next case.
    expect(
      [...game.errors.splice(0), ...game.serverLog.filter((line) => /Nobody|developers/.test(line))],
      name,
    ).toEqual(logs ? [logs] : []);
    // A case that ends in a battle stays there, so it has to be the last of its group.
    if (stage(world)) continue;
    // The next case starts from the main panel, whatever this one has left open.
    world.ViewManager.closeAllPanels();
    world.ViewManager.openPanel('PanelMain');
    game.host.advance(0.5);
  }
});

// The first tap of a case is the entry's name. The length is checked apart from the set, because a
// set would hide two entries of the same name.
test('the menu has ninety entries, and none that is not tried above', async () => {
  await asDeveloper();
  const names = (await import('./gmMenu')).gmEntries().map(({ name }) => name);
  const tried = Object.values(cases()).flatMap((group) => group.map(({ taps }) => taps[0]));
  expect([names.length, new Set(names)]).toEqual([90, new Set(tried)]);
});
