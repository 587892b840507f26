/*
 * Plays battles with their screen and checks what the screen shows and which commands its buttons
 * send. enterFight starts a battle and gives back the game, the screen, the battle and the hero;
 * the tests then tap by path, let frames or seconds pass and read the screen's controls. States
 * that a fight would be slow to reach are set by hand in the hero, the boss or a skill, some of
 * them with the battle's logic paused so that it cannot change them back.
 */
import { expect, test, vi } from 'vitest';
import { _GameContextDebuger } from '../../src/battle/runtime/_GameContextDebuger';
import type { PlayerCommandRecord } from '../../src/battle/runtime/controller/PlayerCommand';
import type { GameController } from '../../src/battle/runtime/GameController';
import type { CustomBloodPoint } from '../../src/battle/screen/bars/CustomBloodPoint';
import type { PanelGame } from '../../src/battle/screen/PanelGame';
import { GAME_MODE, ROLE_STATE } from '../../src/config/Const';
import { firstDifference } from '../replay/firstDifference';
import { fightLogicOnly } from '../replay/rerun';
import type { Game } from '../support/bootGame';
import { WITH_REALM } from '../support/bootGame';
import { enterFight, PRIVILEGED } from '../support/enterFight';

const FIGHT_S = 300;
const SLOTS = [1, 2, 3].map((slot) => `PanelGame.customProps.buttonProp${slot}`);
const STRENGTHEN = 'PanelGame.customProps.buttonStrengthenProp';
const REFRESH = 'PanelGame.customProps.buttonRefreshProp';

/** The commands that a tap leaves for the next step. */
function commandsOf(game: Game, battle: GameController, path: string): PlayerCommandRecord[] {
  // The spy still calls through, so the battle gets the command as usual. It is taken off before
  // the frames run, so the list leaves out whatever the battle's own steps might add.
  const add = vi.spyOn(battle, 'addPlayerCommand');
  game.tap(path);
  const added = add.mock.calls.map(([command, param]) => ({ command, param }));
  add.mockRestore();
  game.host.frames(3);
  return added;
}

/** Without equipment the player's fights last, and his first blow fells nobody. */
const UNARMED = { mgrEquipment: { wearedEquipments: {} } };
const holding = (...usingPropIds: string[]) => ({ mgrProp: { usingPropIds } });

// Plays a battle through its buttons, gathers the commands from what was sent to the server, then
// runs the same snapshot again with these commands and no screen. Result and lines must agree, so
// a screen that changed the battle other than by a command would show here.
test('a battle with its screen, every button in use, leaves the record that it leaves without one', async () => {
  const { game, battle, snap } = await enterFight({
    role: { ...PRIVILEGED, ...UNARMED, mgrGuide: { completedGuideIds: [110, 130] } },
    flags: { DEBUG: true },
  });
  const seen = new Set<string>();
  // Both buttons need mana, which the automatic props would spend first. Using a prop ends its strengthening.
  for (const button of [STRENGTHEN, SLOTS[0]]) {
    // The first round ends when a prop is strengthened, the second when that prop has been used:
    // bStrengthenProp must turn true, then false again. While a guide is open, the tap goes to the
    // first slot instead.
    game.until(() => {
      for (const panel of game.screen.panels()) seen.add(panel);
      game.tap(game.screen.panels().includes('PanelGuide') ? SLOTS[0] : button);
      return battle.role.propSystem.bStrengthenProp === (button === STRENGTHEN);
    }, FIGHT_S);
  }
  const others = [STRENGTHEN, REFRESH, 'PanelGame.buttonGameSpeed', 'PanelGame.buttonAdAuto'];
  for (let turn = 0; turn < FIGHT_S && !battle.resultCompareInfo; turn++) {
    // Even turns use the slots, odd ones the other buttons: turns 0, 2, 4, 6 tap slots 1, 2, 3, 1,
    // and turns 1, 3, 5, 7 tap strengthen, refresh, speed and automatic props.
    game.tap(turn % 2 ? others[(turn >> 1) % 4] : SLOTS[(turn >> 1) % 3]);
    if (turn === 3) game.tap('PanelGame.buttonBag');
    game.host.advance(1);
    for (const panel of game.screen.panels()) seen.add(panel);
    if (turn !== 3) continue;
    game.host.tap(10, 10);
    game.until(() => !battle.bGameLogicPause);
  }
  game.until(() => game.screen.panels().includes('PanelGameSettlement'));
  expect([...seen]).toEqual(expect.arrayContaining(['PanelGameBag', 'PanelGuide', 'PanelRoomLoading']));

  const commands: Record<string, PlayerCommandRecord[]> = {};
  for (const { cmd, param } of game.host.http.calls.map(({ body }) => JSON.parse(body!))) {
    if (cmd !== 'verrify_battle_process') continue;
    // Frames without commands are left out, so the object maps a frame's number to what was done
    // in it.
    for (const { frame, commands: done } of param.verifyList) if (done) commands[frame] = done;
  }
  expect(new Set(Object.values(commands).flatMap((done) => done.map(({ command }) => command)))).toEqual(
    new Set(['UseProp', 'TryStrengthenProp', 'DoRefreshProp', 'ChangeTimeScale', 'AutoProp']),
  );
  // The running game and this test may hold different copies of the class. The switch is set on
  // the one imported at the top, for the rerun, and the live lines are read from the one that
  // import() gives now.
  const live = await import('../../src/battle/runtime/_GameContextDebuger');
  _GameContextDebuger.enable = true;
  const again = fightLogicOnly(snap, commands);
  _GameContextDebuger.enable = false;
  expect(again.result).toEqual(battle.resultCompareInfo);
  // The live battle goes on while its boss falls.
  const lines = live._GameContextDebuger.getFrameInfo(snap.battleId)!;
  // The bar after the number keeps frame 120 from matching frame 1200. The lines are compared up
  // to and with this one.
  const end = lines.findIndex((line) => line.startsWith(`frame:${again.result.totalFrame}|`));
  expect(firstDifference(lines.slice(0, end + 1), again.lines)).toBeNull();
  expect(game.errors).toEqual([]);
});

/**
 * The order matters: the test filters this list, so the expected parts must be named in the same
 * order, and ON_THE_ROAD takes the first four.
 */
const PARTS = [
  'nodeTitle',
  'nodeRevenge',
  'customGameProgress',
  'buttonBag',
  'buttonSetting',
  'buttonHurtStatis',
];
const ON_THE_ROAD = PARTS.slice(0, 4);

// The losses are those before this battle: 3 make it the fourth attempt, still without
// buttonSetting, and 4 the fifth, which has it. The adventure and the trial show fewer parts, even
// after 9 losses.
test.each([
  { name: 'a fourth attempt', mode: GAME_MODE.MAIN, losses: 3, shown: ON_THE_ROAD },
  { name: 'a fifth attempt', mode: GAME_MODE.MAIN, losses: 4, shown: [...ON_THE_ROAD, 'buttonSetting'] },
  { name: 'an adventure', mode: GAME_MODE.ADVENTURE, losses: 9, shown: ['nodeTitle', 'buttonBag'] },
  { name: 'a trial', mode: GAME_MODE.HOUKE, losses: 9, shown: [] },
])('$name shows its own parts', async ({ mode, losses, shown }) => {
  const { game, hud } = await enterFight({
    role: { mgrGameStage: { curStageId: 2, stageRevengeCount: losses }, ...WITH_REALM },
    stage: { mode, stageId: mode === GAME_MODE.ADVENTURE ? 50101 : 2 },
  });
  expect(PARTS.filter((part) => game.screen.placeOf(`PanelGame.${part}`))).toEqual(shown);
  expect(hud.labelStageName.text).toBe('试炼');
  if (mode === GAME_MODE.MAIN) expect(hud.labelRevengeCount.text).toBe(String(losses + 1));
  expect(hud.buttonGameSpeed.visible).toBe(false);
});

test('speed and automatic props go as commands, and are kept for the next battle', async () => {
  const { game, hud, battle } = await enterFight({ role: { ...PRIVILEGED, mgrGame: { gameSpeedType: 2 } } });
  const faster = () => commandsOf(game, battle, 'PanelGame.buttonGameSpeed');
  expect([...faster(), ...faster()]).toEqual([3, 1].map((param) => ({ command: 'ChangeTimeScale', param })));
  // From the saved speed 2 the taps went to 3 and round to 1, yet the highest level set stays 3.
  expect(battle.getEncryptVerifyData()).toEqual({ setedMaxGameSpeedLevel: 3, setedMaxGameSpeedValue: 2 });
  expect(commandsOf(game, battle, 'PanelGame.buttonAdAuto')).toEqual([{ command: 'AutoProp', param: true }]);
  expect([hud.ctrlGameSpeed.selectedPage, hud.controllerAuto.selectedPage]).toEqual(['1', 'open']);

  hud.close();
  // A screen that goes before it has read the settings leaves them alone.
  new (hud.constructor as typeof PanelGame)({ gamecontroller: battle }).dispose();
  game.host.advance(1);
  const { mgrGame } = await import('../../src/login/mgrGame');
  expect([mgrGame.getGameSpeedType(), mgrGame.isAutoProp(), battle.panel]).toEqual([1, true, undefined]);
});

test('what is locked says when it opens, and sends nothing', async () => {
  const { game, battle } = await enterFight({
    role: { mgrRole: { level: 1 }, ...holding('prop_1', 'prop_2') },
    stage: {},
  });
  const locked = [SLOTS[2], STRENGTHEN, REFRESH, 'PanelGame.buttonAdAuto'];
  // Two props leave the third slot locked, and level 1 is below the 3, 2 and 5 that the other
  // buttons need. The tips come in the order of the taps.
  expect(locked.flatMap((path) => commandsOf(game, battle, path))).toEqual([]);
  expect(game.tips).toEqual([
    '装备3个道具后解锁',
    '等级达到3级后解锁',
    '等级达到2级后解锁',
    '等级达到5级后解锁',
  ]);
});

test('a card that cannot be used says why', async () => {
  const { game, hero } = await enterFight({ role: holding('prop_1') });
  game.until(() => hero.getFSMState() === ROLE_STATE.wait_boss_show, FIGHT_S);
  game.tap(SLOTS[0]);
  hero.hp = 0;
  // With the hand emptied too, the first slot has nothing to use, yet the tip must still name the
  // hero's fall.
  hero.propSystem.curPropIds.length = 0;
  for (const path of [SLOTS[0], REFRESH, STRENGTHEN]) game.tap(path);
  expect(game.tips).toEqual(['首领登场时不能使用道具', ...Array(3).fill('倒下后不能使用道具')]);
});

test('a slot shows what its prop costs now, and whether the hero can pay', async () => {
  const { game, hud, battle, hero } = await enterFight({ role: holding('prop_1', 'prop_16') });
  const hand = hero.propSystem;
  // Replaces the first two cards in place, so the test does not depend on what was dealt;
  // refreshProps() then makes the screen read them.
  hand.curPropIds.splice(0, 2, 'prop_1', 'prop_16');
  hud.customProps.refreshProps();
  const [vial, page] = hud.customProps.curProps;
  const costs = () => [vial!.labelNeedMp.text, page!.labelNeedMp.text];
  expect([...costs(), page!.loaderCopyIcon.visible]).toEqual(['30', '0', false]);

  hero.mp = 20;
  // The tap sends a command even with 20 mana for a cost of 30. It has no effect in the battle, as
  // the card is still there afterwards.
  expect(commandsOf(game, battle, SLOTS[0])).toEqual([{ command: 'UseProp', param: 0 }]);
  expect([vial!.propId, vial!.ctrlCanUse.selectedPage]).toEqual(['prop_1', 'false']);

  hero.mp = 100;
  commandsOf(game, battle, STRENGTHEN);
  expect([costs()[0], vial!.ctrlCanUse.selectedPage]).toEqual(['38', 'true']);
  commandsOf(game, battle, SLOTS[0]);
  // The second card takes after the prop used last: it shows prop_1's icon and costs its plain 30,
  // not the 38 of the strengthened one.
  expect([costs()[1], page!.loaderCopyIcon.url]).toEqual(['30', '2d/icon/prop/prop_1']);

  hand.curPropIds.length = 0;
  hud.roleDie();
  expect(hud.customProps.curProps.map(({ ctrlLock }) => ctrlLock.selectedPage)).toEqual([
    'true',
    'true',
    'true',
  ]);
});

test('the bag holds the battle, and a refusal by the server holds it for good', async () => {
  const { game, battle } = await enterFight();
  const { MsgHandler } = await import('../../src/core/bus/MsgHandler');
  const { ViewManager } = await import('../../src/ui/views/ViewManager');
  const stepsOfASecond = () => {
    const before = battle.totalFrame;
    game.host.advance(1);
    return battle.totalFrame - before;
  };
  game.tap('PanelGame.buttonBag');
  expect(stepsOfASecond()).toBe(0);
  ViewManager.closePanel('PanelGameBag', true);
  expect(stepsOfASecond()).toBeGreaterThan(50);

  game.tap('PanelGame.buttonBag');
  game.host.advance(1);
  // Two refusals must still give one PanelPrompt, and closing the bag, which let the battle go on
  // above, must not do so now.
  MsgHandler.sendMsg('MSG_VERIFY_BATTLE_FAIL');
  MsgHandler.sendMsg('MSG_VERIFY_BATTLE_FAIL');
  ViewManager.closePanel('PanelGameBag', true);
  expect(stepsOfASecond()).toBe(0);
  expect(game.screen.panels()).toEqual(['PanelGame', 'PanelPrompt']);
  expect(game.readPrompt()).toEqual(['检测到数据异常!', '退出']);
});

test('a tap on a buff describes it until the next tap, or until the buff ends', async () => {
  const { game, hud, hero } = await enterFight();
  const buffs = ['mo_hua', 'len_jing'].map((id) => ({
    id,
    value: 2,
    restTimeProgress: 0.5,
    bActive: true,
    skillParams: ['0.25'],
  }));
  // The screen gets the same array at each call, so taking an entry out of buffs later ends that
  // buff for the screen.
  hero.getAllShowBuffParams = () => buffs;
  const tapBuff = (index: number) => {
    game.host.frames(2);
    game.tap(`PanelGame.buffList.children.${index}`);
    return hud.buffDesc.visible && [hud.labelBuffName.text, hud.labelBuffDesc.text];
  };
  expect(tapBuff(0)).toEqual(['魔化', '{m2}秒内伤害提高25%。']);
  expect(tapBuff(0)).toBe(false);
  tapBuff(0);
  expect(tapBuff(1)).toEqual(['冷静', '每层使识破冷却缩短0.25秒。']);
  expect(hud.labelBuffName.x).toBeGreaterThan(hud.buffList.x + hud.buffList.rowOf(1)!.x);
  const { y, height } = hud.buffDesc;
  expect(y + height).toBeLessThanOrEqual(hud.buffList.y);
  const [icon, card] = ['buffList.children.0', 'customProps.buttonProp1'].map(
    (part) => game.screen.placeOf(`PanelGame.${part}`)!,
  );
  // A card, a point 250 to the right of the first buff and the middle of the screen: a tap on any
  // of them closes the description. tapBuff(1) opens it again, so the next turn has one to close.
  for (const tap of [card, { x: icon.x + 250, y: icon.y }, { x: 360, y: 640 }]) {
    game.host.tap(tap.x, tap.y);
    expect(hud.buffDesc.visible).toBe(false);
    expect(tapBuff(1)).toBeTruthy();
  }
  buffs.pop();
  game.host.frames(2);
  expect(hud.buffDesc.visible).toBe(false);
});

test('a monster has a bar over its head from its first wound to its death, and the next one gets it', async () => {
  const { game, hud, battle } = await enterFight({ role: UNARMED });
  const bars = hud.bars!.curShowBloodBars.shown;
  game.until(() => bars.size);
  const [{ actor: monster, bar }] = bars.values();
  expect(bar.visible).toBe(false);

  game.until(() => bar.visible);
  expect(bar.progressBarRed.value).toBeCloseTo(100 * monster.hpRatio);
  expect(bar.progressBarBloodSlow.value).toBeGreaterThan(bar.progressBarRed.value);
  const { x, y } = bar.localToGlobal(bar.width / 2, bar.height);
  const { shownPos, shownScale } = battle.cameraSystem;
  const head = monster.y + monster.bloodHeight;
  // The camera's place is shown at (360, 640), and distances are divided by the scale: a monster
  // 100 to the right at scale 2 belongs at x 410. In the world y grows upwards, on the screen
  // downwards, so a head 300 up lands at 640 - 150 = 490.
  expect(Math.abs(x - (360 + (monster.x - shownPos.x) / shownScale))).toBeLessThan(10);
  expect(Math.abs(y - (640 - (head - shownPos.y) / shownScale))).toBeLessThan(10);

  game.until(() => monster.bDead);
  game.host.frames(2);
  expect([bar.parent, bars.has(monster.uuid)]).toEqual([undefined, false]);
  game.until(() => bar.parent);
  // The same bar object is given out again for another monster, so a reference to it says nothing
  // about whose bar it is now.
  expect(bar.actor).not.toBe(monster);
  expect([hud.bars!.curShowBloodBarFriend, hud.bars!.rolePointer]).toEqual([undefined, undefined]);
});

test('a monster that counts hits has pips, and an ally has a bar beside a mark on the hero', async () => {
  const batchData = { baseData: { HP: 500, MP: 100, DETECTION_GROUP: 1000 }, entryIds: [] };
  const { game, hud, hero } = await enterFight({
    stage: { friendInfo: { batchData, usingPropIds: [], profession: 1, equipmentDatas: {} } },
    async prepare() {
      const { db } = await import('../../src/config/db');
      db.get_from_monster_prefab_db('game/monster/mon01_d')!.bloodType = 1;
      // Read before the spy takes the method's place. From then on any id gets this entry.
      const hits = db.get_from_monster_special_hp_db('game/monster/mon_muzhuang_d');
      vi.spyOn(db, 'get_from_monster_special_hp_db').mockReturnValue(hits);
    },
  });
  const { curShowBloodBarPoints, curShowBloodBarFriend, rolePointer } = hud.bars!;
  expect([curShowBloodBarFriend!.progressBarRed.value, rolePointer!.actor]).toEqual([100, hero]);

  game.until(() => curShowBloodBarPoints.shown.size);
  const [{ actor: monster, bar }] = curShowBloodBarPoints.shown.values();
  game.until(() => monster.hp < monster.HP);
  game.host.frames();
  const pips = bar.list.children as CustomBloodPoint[];
  // One pip for each point of HP, of which the first hp are visible: with HP 5 and hp 3, three are
  // shown and two hidden.
  expect(pips.map(({ nodeBlood }) => nodeBlood.visible)).toEqual(
    Array.from({ length: monster.HP }, (_, i) => i < monster.hp),
  );
  expect(pips[0].ctrlColor.selectedPage).toBe('red');
});

test("a boss's bars count down through their colours, and a later boss takes them over", async () => {
  const { game, hud, battle } = await enterFight();
  game.until(() => hud.bars!.bloodBoss, FIGHT_S);
  // The hp set below must hold while the bars move, so the fight is stopped; the screen still
  // follows.
  battle.bGameLogicPause = true;
  const [bar, boss] = [hud.bars!.bloodBoss!, battle.boss!];
  expect(hud.customGameProgress.visible).toBe(false);
  const shownAt = (bars: number) => {
    // This boss has seven bars, each a seventh of HP. At 2.5 bars the count rounds up to 3, the
    // top bar is half full, and the colour pages are 2 and, beneath it, 1. From one bar down
    // nothing lies beneath.
    boss.hp = (boss.HP * bars) / 7;
    game.host.advance(3);
    const below = bar.progressBarHpBottom.visible && bar.ctrlBloodColor2.selectedPage;
    return [bar.bloodNum.text, Math.round(bar.progressBarHp.value), bar.ctrlBloodColor.selectedPage, below];
  };
  expect([7, 2.5, 1, 0].map(shownAt)).toEqual([
    ['x7', 100, '6', '5'],
    ['x3', 50, '2', '1'],
    ['x1', 100, '0', false],
    ['x0', 0, '0', false],
  ]);

  // Inherits the rest from the boss in the fight, but has a uuid of its own, full hp and a
  // bossBloodNum of 0, for which the bar counts nine.
  const later = Object.create(boss, {
    uuid: { value: -1 },
    hp: { value: boss.HP },
    bossBloodNum: { value: 0 },
  });
  battle.getAllShowFightActors = () => [later];
  hud.updateUi(0);
  expect([bar.bloodNum.text, bar.ctrlBloodColor.selectedPage]).toEqual(['x9', '8']);
});

test("the world boss's endless bars come in blocks of nine", async () => {
  const { game, hud, battle } = await enterFight({
    role: { mgrRole: { level: 40 } },
    stage: { stageId: 30001, mode: GAME_MODE.WORLD_BOSS, ext: { worldBossCurPhase: 1 } },
    snapshot: { worldBossCurPhase: 9 },
  });
  expect(PARTS.filter((part) => game.screen.placeOf(`PanelGame.${part}`))).toEqual(['buttonSetting']);
  const { mgrWorldBoss } = await import('../../src/modes/worldBoss/mgrWorldBoss');
  mgrWorldBoss.curChallengingPhase = 9;
  game.until(() => hud.bars!.bloodWorldBoss);
  battle.bGameLogicPause = true;
  const bar = hud.bars!.bloodWorldBoss!;
  const shownAt = (curBloodIdx: number, frames: number) => {
    bar.boss!.curBloodIdx = curBloodIdx;
    game.host.frames(frames);
    const pages = [bar.ctrlBloodColor, bar.ctrlBloodColor2].map(({ selectedPage }) => selectedPage);
    return [bar.bloodNum.text, Math.round(bar.progressBarHp.value), ...pages];
  };
  // The count is the index less one, and the colour pages repeat after nine: index 1 and index 10
  // both show page 0 over page 8, while index 9 shows page 1 over page 0.
  expect(shownAt(1, 1)).toEqual(['x0', 100, '0', '8']);
  expect(shownAt(9, 200)).toEqual(['x8', 100, '1', '0']);
  expect(shownAt(10, 1)).toEqual(['x9', 100, '0', '8']);
  expect(bar.ctrlBKuangBao.selectedPage).toBe('false');
  expect(bar.labelPhase.text).toBe('9重境');
});

test('the gauge of a martial soul is its button only while the soul is ready', async () => {
  const { game, hud, battle, hero } = await enterFight();
  const wear = (entryId: string) => {
    // The old soul's skill has to go first, so that initRoleSomeUI() finds the new soul alone and
    // the other gauge is hidden.
    hero.skillSystem.clearSkill();
    hero.skillSystem.createSkill(entryId);
    hud.initRoleSomeUI();
  };
  /** The page that the gauge showed, and what the tap sent. */
  const tap = (name: 'customLongHun' | 'customYaoDao') => {
    game.host.frames(3);
    const page = hud[name]!.ctrlState.selectedIndex;
    return [page, ...commandsOf(game, battle, `PanelGame.${name}`).map(({ param }) => param)];
  };
  wear('skillWuHunLongXi');
  const dragon = hero.skillSystem.getSkillByEntryLogicId('SKILL_WU_HUN_LONG_XI')!;
  expect(tap('customLongHun')).toEqual([0]);
  dragon.curLongHunLayer = dragon.phase1NeedLayer;
  // With enough layers the gauge shows page 1 and the tap sends 1; the second tap finds page 2 and
  // sends nothing more.
  expect([tap('customLongHun'), tap('customLongHun')]).toEqual([[1, 1], [2]]);
  dragon.passedTime = dragon.phase2NeedTime / 4;
  hud.updateUi(0);
  // The gauge shows what is left: after a quarter of the time, 75.
  expect(hud.customLongHun!.progressBarCd.value).toBe(75);

  wear('skillWuHunYaoDao');
  expect([tap('customYaoDao'), tap('customYaoDao')]).toEqual([[1, 2], [2]]);
  expect([hud.customLongHun!.visible, hud.customQiRen.visible]).toEqual([false, false]);
});

test('blade energy beyond the last bar still shows the rage', async () => {
  const { game, hud, battle, hero } = await enterFight();
  hero.skillSystem.createSkill('SkillTalentQiRen');
  hud.customQiRen.init(battle);
  battle.bGameLogicPause = true;
  hero.anger = 50;
  const shownAt = (layers: number) => {
    hero.skillSystem.getSkillByEntryLogicId('SKILL_QI_REN')!.curQiRenLayer = layers;
    game.host.frames(100);
    const { ctrlQiRenLayer, layer1, layer5 } = hud.customQiRen;
    return [ctrlQiRenLayer.selectedIndex, ...[layer1, layer5].map(({ value }) => Math.round(value))];
  };
  // Four and six layers look the same: the page stops at 4, and the rage of 50 fills half of the
  // fifth bar. With no layers it shows in the first bar.
  expect([0, 4, 6].map(shownAt)).toEqual([
    [0, 50, 0],
    [4, 0, 50],
    [4, 0, 50],
  ]);
});

test('a floating number is worded and coloured by its first type', async () => {
  const { hud } = await enterFight();
  const { CustomValue1 } = await import('../../src/battle/screen/gauges/CustomValue1');
  const number = hud.getHurtValueRoot().addChild(new CustomValue1());
  // The order in the list does not decide: CRITICAL after SKILL and BURN after NORMAL both win.
  // 12345 is 1.2345万 and is cut to 1.23万. One object is filled again for each case, so nothing of
  // an earlier one may stay behind.
  const cases: [Parameters<typeof number.fillData>, text: string, page: string][] = [
    [[12345, ['SKILL', 'CRITICAL'], 'FIRE'], '暴1.23万', 'CRITICAL_FIRE'],
    [[7, ['SKILL'], 'ICE'], '7', 'NORMAL_ICE'],
    [[7, ['NORMAL'], 'NONE'], '7', 'NORMAL'],
    [[7, ['NORMAL', 'BURN'], 'FIRE'], '灼7', 'BURN'],
    [[1, ['HP_RESUME']], '+1', 'HP_RESUME'],
    [[-5, ['MP_RESUME']], '-5', 'MP_RESUME'],
    [[9, ['SHIELD']], '盾-9', 'SHIELD'],
    [[0, ['PARRY']], '闪', 'PARRY'],
  ];
  for (const [hurt, ...shown] of cases) {
    number.fillData(...hurt);
    expect([number.labelValue.text, number.getController('type')!.selectedPage]).toEqual(shown);
  }
});

test('the experience of those who fall together is one number', async () => {
  const { game, hud, hero } = await enterFight();
  const { CustomExp } = await import('../../src/battle/screen/gauges/CustomExp');
  const shown = () =>
    hud
      .getHurtValueRoot()
      .children.flatMap((child) => (child instanceof CustomExp ? child.labelExp.text : []));
  hud.addExp(hero, 10);
  hud.addExp(hero, 15);
  expect(shown()).toEqual(['+25e']);
  game.host.advance(0.8);
  hud.addExp(hero, 5);
  // After 0.8 seconds the first number is still seen but takes nothing more, so the 5 gets its
  // own. Another 0.8 seconds later the first has gone and the younger one remains.
  expect(shown()).toEqual(['+25e', '+5e']);
  game.host.advance(0.8);
  expect(shown()).toEqual(['+5e']);
});
