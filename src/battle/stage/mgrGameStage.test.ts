/*
 * Takes stages from the start to the settlement against a faked server, loader and clock.
 * `beforeEach` sets up small tables and a player at stage 5, and empties the recorders for
 * requests, tips, opened views and loaded resources. A test starts something, plays the server
 * with `answer`, moves the clock on and compares the recorders. `answer` goes to the request sent
 * last, so each one has to be answered before the next is made.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { GAME_MODE } from '../../config/Const';
import { _AutoExportDb_init } from '../../config/db';
import { readTables } from '../../config/tableStore';
import { links } from '../../core/links';
import { GameManager } from '../../core/managers/GameManager';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { Storage } from '../../core/record/Storage';
import { mgrItems } from '../../items/mgrItems';
import { StatisticalManager } from '../../net/StatisticalManager';
import { mgrPet } from '../../pets/mgrPet';
import { mgrRole } from '../../role/mgrRole';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { ViewManager } from '../../ui/views/ViewManager';
import { _GameContext } from '../runtime/_GameContext';
import type { FriendInfo } from '../runtime/PlayerSnapShot';
import '../../social/ranks/mgrRank';
import { mgrGameStage } from './mgrGameStage';

/**
 * The least that `readTables` takes as a table. The rule `mm` is used where a row is found by two
 * keys, such as a pet and its star.
 */
const table = (datas: any, rule: 'm' | 'mm' = 'm') => ({ rule, name: 't', datas, fieldName_2_type: {} });
const monster = (prefabUrl: string) => ({ category: null, actorResData: { prefabUrl, components: [] } });
/**
 * `mon` stands in the waves three times, so that repeated loads would show. The `tree` has a
 * category that the preload has to pass over.
 */
const room = {
  actors: [
    {
      category: 'BACKGROUND',
      actorResData: { prefabUrl: '', components: [{ type: 1, data: { url: 'bg' } }] },
    },
    { category: 'DECORATE', actorResData: { prefabUrl: 'tree', components: [] } },
  ],
  fightPoses: [{ waves: [[monster('mon'), monster('mon')], [monster('mon')]] }],
};

/**
 * `answer` holds the callback of its request, so a test decides when the server replies and with
 * which code.
 */
let sent: { cmd: string; payload: any; answer: (code: number, data?: any) => void }[];
let tips: string[];
let opened: string[];
let loaded: string[];
let files: Record<string, any>;
const assets = new Map<string, { json: any; refs: number; addRef(): void; decRef(): void }>();

/**
 * Counts references, so a test can see what a run holds and lets go. A second load of a path
 * replaces its entry in `assets`.
 */
const assetOf = (path: string) => {
  const asset = {
    json: files[path],
    refs: 0,
    addRef: () => void asset.refs++,
    decRef: () => void asset.refs--,
  };
  assets.set(path, asset);
  return asset;
};

/** Answers the last request, whatever it was. */
const answer = (code: number, data?: any) => sent.at(-1)!.answer(code, data);
/**
 * Made anew for each answer, so that no run shares the object with another. It describes the first
 * monster of the first room.
 */
const snap = () => ({ allRoomMonsterInfos: [[{ idx: 0, dropItems: [] }]] });

beforeEach(() => {
  // The clock has to be faked before `onLoad` starts its repeating timer, or the tests could not
  // move that timer on.
  vi.useFakeTimers();
  for (const method of ['log', 'warn', 'error'] as const) {
    vi.spyOn(console, method).mockImplementation(() => {});
  }
  [sent, tips, opened, loaded] = [[], [], [], []];
  files = { room1: room };
  assets.clear();
  // Stage 5 is the one stage with a row, so it is both the current and the last of the chain.
  readTables({
    stage_db: table({ 5: { name: 'five', roomModules: [1], unlockLevels: [2, 30] } }),
    stage_base_config_db: table({ 1: { energyId: 'energy', consume: 5 } }),
    item_db: table({ energy: { name: '体力' } }),
    room_module_db: table({ 1: { readPath: 'room1' } }),
    monster_prefab_db: table({ mon: { effPrefabs: ['eff', 'eff'], entryIds: ['e'] } }),
    entry: table({ e: { logic: 'l' } }),
    entry_logic: table({ l: { preloadPrefabs: ['entryEff'] } }),
    role_profession_db: table({ 1: { skin: 'hero', category: 'default' } }),
    prop_db: table({}),
    shop_db: table({ goods_special_1: { buyLimitCount: 3 } }),
  });
  _AutoExportDb_init();
  const nothing = () => {};
  // Stage 4 is passed but its reward is still open. The selection of 9 stored below lies beyond
  // the current stage.
  GameManager.serverRoleStorage = { mgrGameStage: { curStageId: 5, obtainedFirstStageIds: [1, 2, 3] } };
  vi.spyOn(Storage, 'getLocalRoleData').mockReturnValue({ curSelectStageId: 9 });
  vi.spyOn(Storage, 'setLocalRoleData').mockImplementation(nothing);
  vi.spyOn(Storage, 'requestFlush').mockImplementation(nothing);
  Object.assign(links, {
    engine: {
      DEBUG: false,
      // The callback runs at once, before `loadResource` returns. The path `gone` is the one that
      // fails.
      loadResource: (path: string, kind: string, done: (error: unknown, asset?: any) => void) => {
        loaded.push(`${kind} ${path}`);
        if (path === 'gone') done(new Error('gone'));
        else done(null, assetOf(path));
      },
    },
    ServerProxy: {
      send: (cmd: string, payload: any, callback: (result: any) => void) =>
        sent.push({ cmd, payload, answer: (code, data = null) => callback({ cmd, code, data }) }),
    },
  });
  // Seven decimals are more than the start request keeps, so its rounding to 720.12346 can be
  // seen.
  vi.spyOn(ViewManager, 'fullWidth', 'get').mockReturnValue(720.1234567);
  vi.spyOn(ViewManager, 'openPanel').mockImplementation((name) => void opened.push(String(name)));
  vi.spyOn(ViewManager, 'enterScene').mockImplementation((name) => void opened.push(String(name)));
  vi.spyOn(mgrTip, 'showMsgTip').mockImplementation((text) => void tips.push(text));
  vi.spyOn(mgrTip, 'alertPrompt2').mockReturnValue(undefined);
  vi.spyOn(mgrRole, 'getBatchData').mockReturnValue({ baseData: { HP: 100 }, entryIds: ['e'] });
  // Ten units pay for a multiple of 2 at 5 each, but not for 3.
  vi.spyOn(mgrItems, 'getItemAmount').mockReturnValue(10);
  // 7200 seconds are more than an hour after the initial upload time of 0, so a first power report
  // is due.
  vi.spyOn(mgrGameTimer, 'getRealWorldTime').mockReturnValue(7200);
  vi.spyOn(StatisticalManager, 'onStageStart').mockImplementation(nothing);
  Object.assign(mgrRole, { awakeningLevel: 3, level: 1, profession: '1' });
  // The manager is static and would otherwise carry a run over from the test before.
  mgrGameStage.cleanCurStageData();
  mgrGameStage.onLoad();
});

/** A run of the main chain up to the battle scene. */
const enter = () => {
  mgrGameStage.startMainStage({ stageId: 5, multiple: 2 });
  answer(0, { code: 0 });
  answer(0, { snap: snap() });
};

describe('progress', () => {
  test.each([
    { awakening: 3, level: 1, unlocked: true },
    { awakening: 2, level: 30, unlocked: true },
    { awakening: 2, level: 29, unlocked: false },
    { awakening: 1, level: 99, unlocked: false },
  ])('the next stage needs awakening 2 with level 30: $awakening, $level', (role) => {
    Object.assign(mgrRole, { awakeningLevel: role.awakening, level: role.level });
    expect(mgrGameStage.isStageUnlock(5)).toBe(role.unlocked);
    // Stage 4 is passed and stays open in each case, while stage 6 comes after the current one and
    // stays closed.
    expect([mgrGameStage.isStageUnlock(4), mgrGameStage.isStageUnlock(6)]).toEqual([true, false]);
  });

  test('selection and current stage stay within the chain', () => {
    expect([mgrGameStage.getSelectStage(), mgrGameStage.curStage]).toEqual([5, 5]);
    mgrGameStage.curStageId = 6;
    // The stored 9 is cut to the new current stage, 6. As stage 6 has no row, `curStage` stays at
    // 5.
    expect([mgrGameStage.getSelectStage(), mgrGameStage.curStage]).toEqual([6, 5]);
  });

  test('a first reward is claimed once, and its red point goes with the last', () => {
    const answers: boolean[] = [];
    const claim = (id: number) => mgrGameStage.obtainFirstStageReward(id, (ok) => answers.push(ok));
    expect(mgrGameStage.isHaveRedPoint()).toBe(true);
    claim(4);
    answer(0, { itemDatas: [] });
    // The second claim of 4 and the claim of 5 are refused without a request, so neither needs an
    // answer.
    claim(4);
    claim(5);
    expect([answers, tips]).toEqual([
      [true, false, false],
      ['已领取', '未通关'],
    ]);
    expect(mgrGameStage.isHaveRedPoint()).toBe(false);
  });

  test('the fight power goes out once an hour, and a refusal blocks no later report', () => {
    // The timer ticks several times in these 3 seconds, but an unanswered report holds back the
    // next.
    vi.advanceTimersByTime(3000);
    expect(sent.map(({ cmd }) => cmd)).toEqual(['RANK_STAGE_UPLOAD_TIME']);
    answer(1);
    vi.advanceTimersByTime(1000);
    expect(sent).toHaveLength(2);
    // The upload time now equals the faked present, so the following ticks find the hour not yet
    // over.
    answer(0, { curPower: 100, lastTimerUploadRankTime: 7200 });
    vi.advanceTimersByTime(5000);
    expect(sent).toHaveLength(2);
  });
});

describe('starting', () => {
  test('too little energy opens the way to more', () => {
    // Three times 5 makes 15, which is more than the 10 in stock.
    mgrGameStage.tryStartStage(5, 3);
    expect([tips, opened, sent.length]).toEqual([['体力不足'], ['PanelEnergy'], 0]);
    mgrGameStage.tryStartStage(6, 1);
    expect(tips).toContain('未解锁');
  });

  test('a second tap spends no second offering and starts no second run', () => {
    mgrGameStage.tryStartStage(5, 2);
    mgrGameStage.tryStartStage(5, 2);
    answer(0, { code: 0 });
    // The first two taps come before the offering is settled and the third while the start is
    // still unanswered. One request of each kind goes out.
    mgrGameStage.tryStartStage(5, 2);
    expect(sent.map(({ cmd }) => cmd)).toEqual(['divine_blessing_cost_item', 'game_stage_start']);
    expect(sent[1].payload).toMatchObject({ stageId: 5, multiple: 2, screenWidth: 720.12346 });
    answer(1);
    // A refused start sets the running stage back to 0, so that another attempt is possible.
    expect([mgrGameStage.runingStageId, tips]).toEqual([0, ['开始关卡失败']]);
  });

  test('short offerings ask first, and only going on starts', () => {
    mgrGameStage.startMainStage({ stageId: 5 });
    // The request itself succeeds with 0; the -1 inside its data is what leads to the question.
    answer(0, { code: -1 });
    expect(sent).toHaveLength(1);
    // The fifth argument of the prompt is the callback for going on. Until it is called, no start
    // is sent.
    const [, , , , goOn] = vi.mocked(mgrTip.alertPrompt2).mock.lastCall!;
    goOn!();
    expect(sent[1].cmd).toBe('game_stage_start');
  });

  test('the first room’s resources are loaded once each, entries each time, and let go at the end', () => {
    enter();
    expect([mgrGameStage.runingStageId, opened]).toEqual([5, ['SceneGame']]);
    const done = vi.fn();
    mgrGameStage.generateRoomJson(done);
    vi.advanceTimersByTime(1000);
    expect(done).toHaveBeenCalled();
    const amounts = Object.fromEntries(loaded.map((path) => [path, loaded.filter((p) => p === path).length]));
    // `mon` is named three times and `eff` six times, yet each is loaded once. `entryEff` comes
    // once for the hero and once for each of three monsters, because entries are not filtered by
    // path.
    expect(amounts).toMatchObject({
      'spriteFrame bg/spriteFrame': 1,
      'prefab mon': 1,
      'prefab eff': 1,
      'prefab entryEff': 1 + 3,
      'skeleton hero': 1,
    });
    expect(amounts['prefab tree']).toBeUndefined();
    const kept = _GameContext.curStageData!.roomJsons[0].fightPoses[0].waves[0][0];
    expect(kept.monsterResultInfo?.idx).toBe(0);
    // The run holds one reference to the prefab. The hero's skeleton is added without `keep`, so
    // its count stays 0.
    expect([assets.get('mon')!.refs, assets.get('hero')!.refs]).toEqual([1, 0]);
    mgrGameStage.endChangeScene();
    expect(assets.get('mon')!.refs).toBe(0);
    expect(_GameContext.curStageData).toBeNull();
  });

  // A first game leaves out the door effects, of which there are two. With `geLv` 0 the pet has no
  // ascended row and shows the look of its star.
  test.each([
    { bFirstGame: true, geLv: 0, doors: 0, pet: 'small' },
    { bFirstGame: false, geLv: 1, doors: 2, pet: 'grown' },
  ])('a first run $bFirstGame loads $doors doors, the partner and a $pet pet', (run) => {
    readTables({
      role_skin_db: table({ 7: { skin: 'partner' } }),
      pet_star_db: table({ cat: { 2: { url2: 'small' } } }, 'mm'),
      pet_ge_db: table({ cat: { 1: { url2: 'grown' } } }, 'mm'),
    });
    const { bFirstGame, geLv } = run;
    vi.spyOn(mgrPet, 'getFollowPet').mockReturnValue({
      itemId: 'cat',
      amount: 1,
      param: { star: 2, geLv } as never,
    });
    vi.spyOn(mgrPet, 'getPetEffCfg').mockReturnValue(null);
    const friendInfo = { profession: 1, useSkinId: '7' } as FriendInfo;
    mgrGameStage.startStage({ stageId: 5, mode: GAME_MODE.TEAM_STAGE, title: '', bFirstGame, friendInfo });
    // One answer is enough here, since `startStage` asks for no offering first.
    answer(0, { snap: snap() });
    mgrGameStage.generateRoomJson(() => {});
    vi.advanceTimersByTime(1000);
    expect(loaded.filter((path) => path.includes('room_kqq'))).toHaveLength(run.doors);
    expect(loaded.filter((path) => /small|grown|partner/.test(path))).toEqual([
      'skeleton partner',
      `prefab ${run.pet}`,
    ]);
  });

  test('a room that does not load leads back and locks nobody out', () => {
    readTables({ room_module_db: table({ 1: { readPath: 'gone' } }) });
    enter();
    const done = vi.fn();
    mgrGameStage.generateRoomJson(done);
    // `done` is not called after the failure, and the running stage is 0 again, so a new start is
    // not blocked.
    expect([done.mock.calls.length, mgrGameStage.runingStageId]).toEqual([0, 0]);
    expect(opened.slice(-4)).toEqual(['SceneEmpty', 'PanelMain', 'PanelGameLoading', 'PanelPrompt']);
  });
});

describe('the end', () => {
  test('is settled once, and a waiting verifier is asked three times in all', () => {
    enter();
    const { endCallback } = _GameContext.curStageData!;
    endCallback!([], { killRoomMonsterIdxes: [[0]] });
    // The second ending comes with no kills. It has to be ignored, and the last payload below
    // still carries those of the first.
    endCallback!([], {});
    expect(mgrGameStage.runingStageId).toBe(0);
    // Each answer of 116 makes the manager ask again after a wait. The third one ends in the
    // timeout tip instead of a fourth request.
    for (let i = 0; i < 3; i++) {
      answer(116);
      vi.advanceTimersByTime(1000);
    }
    const settlements = sent.filter(({ cmd }) => cmd === 'game_stage_end');
    expect(settlements).toHaveLength(3);
    expect(settlements[2].payload).toMatchObject({ curSelectStageId: 5, killRoomMonsterIdxes: [[0]] });
    expect([tips, opened.includes('PanelMain')]).toEqual([['结算超时'], true]);
  });

  test('takes the server’s progress', () => {
    enter();
    _GameContext.curStageData!.endCallback!([], {});
    answer(0, { curStageId: 6, bWin: true, bChangeSelectStageId: true });
    // The selection follows to stage 6 because the answer asks for it. The 2 is the multiple with
    // which `enter` started the run.
    expect([mgrGameStage.curStageId, mgrGameStage.getSelectStage(), mgrGameStage.getLastMultiple()]).toEqual([
      6, 6, 2,
    ]);
    expect(opened.at(-1)).toBe('PanelGameSettlement');
  });

  test('a failing settlement of a mode blocks no later start', () => {
    mgrGameStage.startOtherStage({
      stageId: 5,
      mode: GAME_MODE.ADVENTURE,
      title: '',
      endCallback: () => {
        throw new Error('broken');
      },
    });
    answer(0, { snap: snap() });
    // The error still reaches the caller, but the running stage has been cleared all the same.
    expect(() => _GameContext.curStageData!.endCallback!([], {})).toThrow('broken');
    expect(mgrGameStage.runingStageId).toBe(0);
  });
});
