/*
 * Takes rooms from their plans through the developer tools and back into the game: a room is
 * exported to a file, put in place of the shipped one, fought, and verified by the server.
 * enterGame boots the game together with a save server, whose folder is where the tests read the
 * results, and hands out helpers for the editor. `ship` swaps a room in the shared ROOMS table for
 * one test. Other tests cover zoom, drag and path drawing, rooms that cannot be exported, and the
 * older map editor.
 */
import { readdirSync } from 'node:fs';
import { expect, onTestFinished, test, vi } from 'vitest';
import { roomPrefabOf } from '../../content/battle/roomPrefabs';
import { PLANS, ROOMS, type RoomPlan } from '../../content/battle/rooms';
import { SKELETONS } from '../../content/battle/skeletons';
import { monsterPrefab, monsterSkeleton } from '../../content/monsters/allMonsters';
import { SAVED } from '../../content/savedFiles';
import { type NodePlan, recordsOf, ref } from '../../content/scenes';
import type { RoomJson } from '../../src/battle/runtime/RoomJson';
import { monstersOf } from '../../src/battle/runtime/stageRooms';
import type { PanelGame } from '../../src/battle/screen/PanelGame';
import { db } from '../../src/config/db';
import type { PanelGameEditor } from '../../src/developer/rooms/PanelGameEditor';
import { ROOM_SHEET, type SheetRow } from '../../src/developer/saveLink/saveMessages';
import { KEY } from '../../src/platform/engine/keys';
import { Vec2 } from '../../src/platform/math/Vec2';
import { bootGame, type Game, RETURNING } from '../support/bootGame';
import { connectSaveServer } from '../support/saveServer';

/** The first room of the second stage. */
const FORD = { id: 3, prefab: 'map/prefab/room3', path: 'map/room3', file: 'resources/map/room3.json' };
const BOAR = monsterPrefab('mon01');

/** The wall stands across the way from (-500, 400) to (500, 400). */
const WALLED: RoomPlan = {
  width: 1920,
  background: 'game/bg/meadow/way',
  obstacles: [
    [
      [-60, 150],
      [40, 130],
      [90, 700],
      [0, 560],
      [-120, 680],
    ],
  ],
  fights: [
    {
      x: -200,
      range: 200,
      waves: [[{ prefab: BOAR, x: 100, y: 0 }], [{ prefab: BOAR, x: 200, y: -60, after: 2 }]],
    },
  ],
};

/** The tools report their progress, and the time that a search took, as errors. */
const faultsOf = (game: Game) => game.errors.filter((text) => !/^(迭代|寻路耗时)/.test(text));

async function enterGame(room?: NodePlan) {
  const game = await bootGame({ role: RETURNING });
  const saved = connectSaveServer(game);
  // Takes the place of the prefab of the second stage's first room, so the editor opens the test's
  // room under the usual id.
  if (room) game.host.assets.add(FORD.prefab, recordsOf(room));
  game.enter();
  const { ViewManager } = await import('../../src/ui/views/ViewManager');
  // A function and not a value, because an automatic export replaces the panel with a new one for
  // each room.
  const editor = () => ViewManager.getPanelByViewName<PanelGameEditor>('PanelGameEditor');
  /** The panel imports its tools lazily, which takes real time. */
  const untilShown = async () => {
    // Three waits in a fixed order: the panel has its resources, its lazy import has settled in
    // real time, and then the stepped clock runs until the camera is there. Only after that can
    // the tools be used.
    game.until(() => editor()?.isResourceLoaded());
    await vi.dynamicImportSettled();
    game.until(() => editor()!.camera);
    return editor()!;
  };
  const openEditor = (roomModuleId = FORD.id, bAuto = false) => {
    ViewManager.closeAllPanels();
    ViewManager.openPanel('PanelGameEditor', { roomModuleId, bAuto });
    return untilShown();
  };
  const pressExport = () => {
    game.host.key(KEY.DIGIT_5);
    game.host.advance(3);
  };
  return { game, saved, ViewManager, editor, untilShown, openEditor, pressExport };
}

/** The game and its server both get the file in place of the room that they have. */
function ship(game: Game, room: RoomJson): void {
  // ROOMS is shared by the tests of this module, so the old room is kept and put back when the
  // test ends, also after a failure.
  const before = ROOMS[FORD.path];
  onTestFinished(() => void Object.assign(ROOMS, { [FORD.path]: before }));
  Object.assign(ROOMS, { [FORD.path]: room });
  // A copy, so that changes made by the game to its room cannot reach the one in ROOMS.
  game.host.assets.add(FORD.path, structuredClone(room));
}

function expectVerifiedWin(game: Game, room: RoomJson): void {
  game.until(() => game.screen.panels().includes('PanelGameSettlement'), 300);
  // The second stage consists of the given room and room4, so the server must count the monsters
  // of both.
  const kills = monstersOf(room).length + monstersOf(ROOMS['map/room4']).length;
  expect(game.serverLog).toEqual([
    expect.stringMatching(`stage 2: won, ${kills} kills verified. Both sides`),
  ]);
}

test('a new room is exported, fought and verified, and a path goes round its wall', async () => {
  const { game, saved, ViewManager, openEditor, pressExport } = await enterGame(
    roomPrefabOf('room3', WALLED),
  );
  await openEditor();
  pressExport();
  const room: RoomJson = saved.read(FORD.file);
  game.tap('PanelGameEditor.buttonClose');
  game.untilPanels('PanelMain');
  // Closing the editor has to take its scene root away too, before a battle is set up.
  expect(game.host.find('GameRoot')).toBeNull();

  ship(game, room);
  game.setOut();
  game.untilPanels('PanelGame');
  const battle = ViewManager.getPanelByViewName<PanelGame>('PanelGame')!.gameController;
  // The path finder is asked only after the battle has begun.
  game.until(() => battle.bGameStart);
  const paths = battle.pathfindingSystem;
  const way = paths.findPath({ x: -500, y: 400 }, { x: 500, y: 400 });
  // slice(1) shifts the list by one, so way[i] is the point before `to`. Each stretch is sampled
  // at 0, 0.01 and so on up to 0.99. Its end is the start of the next stretch, and the last end is
  // checked below.
  const steps = way
    .slice(1)
    .flatMap((to, i) => Array.from({ length: 100 }, (_, k) => Vec2.lerp(new Vec2(), way[i], to, k / 100)));
  expect(way.at(-1)).toMatchObject({ x: 500, y: 400 });
  // Proves that the wall lies on the straight line between the two points. Without this, the next
  // check could pass with no wall at all.
  expect(paths.findPolygon({ x: 0, y: 400 })?.bObstacle).toBe(true);
  // `!== false` also catches a step that lies in no polygon, where bObstacle would be undefined.
  expect(steps.filter((step) => paths.findPolygon(step)?.bObstacle !== false)).toEqual([]);
  expectVerifiedWin(game, room);
  expect(faultsOf(game)).toEqual([]);
});

test('all rooms are exported in turn, and the files that ship are those of their plans', async () => {
  const { game, saved, editor, untilShown, openEditor } = await enterGame();
  const rows = Object.values(db.get_room_module_db());
  (await import('../../src/developer/mgrDebug')).mgrDebug.roomModuleIds = rows.map(({ id }) => id);
  // The list of ids has to be set before the panel opens, for with bAuto the tool goes on from
  // room to room by itself.
  await openEditor(rows[0].id, true);
  for (const { id, filePath, readPath } of rows) {
    const shown = await untilShown();
    // The panel changes once its room is done, so this waits for the next one, or for none after
    // the last. `shown` still holds the old panel, whose id is checked then.
    game.until(() => editor() !== shown);
    expect(shown.context.roomModuleId).toBe(id);
    const room = saved.read(`${filePath}.json`);
    // A room with obstacles ships as its exported file. If this fails, export the room again.
    if (SAVED[readPath] || PLANS[readPath].obstacles) expect(SAVED[readPath], readPath).toEqual(room);
    // The replacer sets each `uid` to 0 at any depth, and the navigation is blanked as a whole.
    // What remains has to agree with the plan exactly.
    const apartFromUids = (file: RoomJson) =>
      JSON.parse(JSON.stringify({ ...file, navigation: 0 }, (key, value) => (key === 'uid' ? 0 : value)));
    expect(apartFromUids(room)).toEqual(apartFromUids(ROOMS[readPath]));
  }
  expect([game.screen.panels(), faultsOf(game)]).toEqual([[], []]);
  // One message announces each room but the last, which is followed by the closing message
  // instead.
  expect(
    vi
      .mocked(console.warn)
      .mock.calls.flat()
      .filter((text) => /^自动导出/.test(text)),
  ).toEqual([...rows.slice(0, -1).map(({ id }) => `自动导出房间${id}`), '自动导出结束！']);

  const sheet: SheetRow[] = saved.read(`${ROOM_SHEET.filePath}.${ROOM_SHEET.sheetName}.json`);
  // The first cell of a row is the room's id, which is how the row is found. A room without a row
  // throws here.
  const cellsOf = (id: number) =>
    Object.values(sheet.find(({ data }) => Object.values(data)[0] === id)!.data);
  const speed = db.get_from_role_attribute_db('SPEED')!.defaultValue!;
  const boss = monsterPrefab('boss01');
  // The part of the appearing animation that counts: an animation of 2 seconds with a progress of
  // 0.5 would add 1 second to the time expected below.
  const appearS =
    SKELETONS[monsterSkeleton('boss01')].appear * db.get_from_monster_prefab_db(boss)!.appearProgress;
  expect(cellsOf(1)).toEqual([1, 'pig;pig;archer;pig;pig;archer', expect.any(Number), '']);
  expect(cellsOf(2).slice(2)).toEqual([expect.closeTo(700 / speed + 1 + appearS + 1.3), `boss;${boss}`]);
});

test('the editor zooms within its bounds, follows a drag, and draws a path between two clicks', async () => {
  const { game, openEditor, pressExport } = await enterGame(roomPrefabOf('room3', WALLED));
  const panel = await openEditor();
  const { camera, graphics } = panel.comGame!;
  // The calls go on from each other's height, so their order matters. Scrolling by -1 widens the
  // view until it stops at 5000, and scrolling by 1 narrows it down to 640. The last call leaves
  // it there, and the numbers in the rest of the test rest on that height.
  const heightAfter = (scroll: number, times: number) => {
    for (let i = 0; i < times; i++) game.host.wheel(360, 640, scroll);
    return camera.orthoHeight;
  };
  expect([heightAfter(1, 1), heightAfter(-1, 9), heightAfter(1, 40)]).toEqual([3600, 5000, 640]);
  // Before an export a click leaves no path point. The same click counts at the end of the test.
  game.host.tap(360, 640);
  expect(panel.pathPoints).toEqual([]);

  game.host.touch('start', 360, 900);
  game.host.touch('move', 460, 500);
  game.host.touch('end', 460, 500);
  // The finger went 100 to the right and 400 down the scale, and the camera moves the opposite way
  // by the same amounts, which shows that one unit of touch is one unit of the room at this
  // height.
  expect([camera.node.x, camera.node.y]).toEqual([-100, 400]);
  pressExport();
  graphics!.clear();
  // With the camera at (-100, 400) and the middle of the screen at (360, 640), this click means x
  // = 60 - 360 - 100 = -400 and y = 400. The next one means x = 700 - 360 - 100 = 240. The wall
  // stands between them.
  game.host.tap(60, 640);
  game.host.tap(700, 640);
  expect(graphics!.calls).toEqual(
    expect.arrayContaining([
      ['move', -400, 400],
      ['line', 240, 400],
    ]),
  );
  // A single line would run straight through the wall, so the path must have at least one bend.
  expect(graphics!.calls.filter(([name]) => name === 'line').length).toBeGreaterThan(1);
  // A third click begins a new path, so only its own point is left: x = 360 - 360 - 100 = -100.
  game.host.tap(360, 640);
  expect(panel.pathPoints).toMatchObject([{ x: -100, y: 400 }]);
});

test('a room whose outlines cross ends in an error, and nothing is written', async () => {
  // The added triangle runs from x = -130 to 133 at a height of about 300, where the wall reaches
  // only from about -77 to 55. It therefore cuts through both of its sides.
  const obstacles: RoomPlan['obstacles'] = [
    ...WALLED.obstacles!,
    [
      [-130, 301],
      [133, 317],
      [120, 340],
    ],
  ];
  const { game, saved, openEditor, pressExport } = await enterGame(
    roomPrefabOf('room3', { ...WALLED, obstacles }),
  );
  await openEditor();
  pressExport();
  // Both halves matter: the error is reported once, and the folder of the save server stays empty,
  // so no half-made room is left behind.
  expect([faultsOf(game), readdirSync(saved.folder)]).toEqual([[expect.stringMatching('轮廓相交')], []]);
});

/**
 * The default id applies only when the argument is left out. An empty string is passed on as it
 * is, which one test uses to make a monster without an id.
 */
const boar = (name: string, x: number, monsterId = 'monster'): NodePlan => ({
  name,
  prefab: BOAR,
  at: [x, 0],
  components: { ComponentMonster: { state: 2, monsterId } },
});

/** A room of the plan above, with these parts in place of its own. */
function roomWith(parts: Record<string, NodePlan[]>, plan = WALLED): NodePlan {
  // A part replaces the child of the same name as a whole. Children that are kept come first and
  // the parts after them, so a replaced child moves to the end of the order.
  const own = roomPrefabOf('room3', plan).children!.filter(({ name }) => !parts[name]);
  return {
    name: 'room3',
    children: [...own, ...Object.entries(parts).map(([name, children]) => ({ name, children }))],
  };
}

test('the export leaves out what is inactive, nameless or empty, and says so', async () => {
  // Four members, of which one can be exported: 'a' has an empty id, 'bare' has no monster
  // component, 'b' is inactive, and 'c' is complete.
  const wave = [boar('a', 10, ''), { name: 'bare' }, { ...boar('b', 20), active: false }, boar('c', 30)];
  const { game, openEditor } = await enterGame(
    roomWith({
      actors: [
        { name: 'idle', children: [{ name: 'wave' }] },
        { name: 'fight', at: [100, 5], children: [{ name: 'wave', at: [1, 2], children: wave }] },
      ],
      foreground: [{ name: 'door', prefab: 'game/effect/DoorBoss' }],
      decorate: [{ name: 'box', prefab: 'game/mapBox', at: [7, 8] }],
      pathPoints: [{ name: 'startPos', at: [1, 0] }, { name: 'startPos' }],
      roadPath: [{ name: 'roadPoint1' }, { name: 'note' }, { name: 'roadPoint2', at: [3, 4] }],
    }),
  );
  // The positions add up along the parents: 'c' has x = 100 + 1 + 30 = 131 and y = 5 + 2 + 0 = 7.
  // The group with an empty wave gives no fight. Of two points called startPos the first one
  // stays, with x = 1. The road skips 'note' and links uid 7 with 8, where 0 marks either end.
  expect((await openEditor()).comGame!.mapJsonData).toMatchObject({
    actors: [
      { uid: 1, category: 'BACKGROUND', zIndex: 1 },
      {
        uid: 2,
        category: 'FOREGROUND',
        zIndex: 2,
        actorResData: { prefabUrl: 'game/effect/DoorBoss', components: [] },
      },
      { uid: 6, category: 'DECORATE', x: 7, y: 8 },
    ],
    fightPoses: [{ name: 'fight', waves: [[{ uid: 5, x: 131, y: 7 }]] }],
    pathPoints: { startPos: { x: 1 } },
    roadPath: {
      elements: [
        { uid: 7, lastUid: 0, nextUid: 8 },
        { uid: 8, lastUid: 7, nextUid: 0, pos: { x: 3, y: 4 } },
      ],
    },
  });
  // The inactive monster and the empty wave are left out without a word. The missing id, the
  // missing component and the repeated name are each reported.
  expect(faultsOf(game)).toEqual([
    '没有设置monsterId a',
    '没有componentMonster',
    'pathPoints出现重复的节点名 startPos',
  ]);
});

test("the map editor writes its waves, leaves the author's nodes alone, and its room can be fought", async () => {
  const { game, saved, ViewManager } = await enterGame();
  await import('../../src/developer/rooms/roomTools');
  const { MapEditerController } = await import('../../src/developer/rooms/MapEditerController');
  const { loadPrefab } = await import('../../src/core/scene/assets');
  // The name is read in parts: the first gives the category, the second the id 'Point', and the
  // third does not appear in the result. The child 'from' at [4, 5] supplies the generator's
  // start, hence the expected _g_monsterY of 5.
  const generator: NodePlan = {
    name: 'GENERATOR_Point_about',
    components: {
      ComponentMonsterGenerator: {
        monsterPrefab: { __path__: BOAR, __kind__: 'prefab' },
        fromNode: ref('from'),
        amount: 3,
      },
    },
    children: [{ name: 'from', at: [4, 5] }],
  };
  // One member for each case. In the result the inactive monster is gone and takes no number.
  // 'note' gives no entry but does take one, so monster1 has idx 0 and the generator idx 2.
  const members = [
    { ...boar('MONSTER_off', 0), active: false },
    boar('MONSTER_monster1', 50),
    { name: 'note' },
    generator,
    { name: 'BOSS_bare' },
    { name: 'DOOR_1' },
  ];
  const components = {
    Graphics: {},
    MapEditerController: {
      graphics: ref('tool/Graphics'),
      root: ref('room3'),
      roomId: '3',
      pathNode1: ref('startPos'),
      pathNode2: ref('endPos'),
    },
  };
  const authored = roomWith({
    actors: [{ name: 'group', at: [100, 0], children: members }, { name: 'empty' }],
  });
  // The prefab has to be among the assets before loadPrefab asks for it. The authored room is a
  // child of the tool, so that the references by name can find its nodes.
  game.host.assets.add('authoring', recordsOf({ name: 'tool', components, children: [authored] }));
  game.answerOf((done) => ViewManager.enterScene('SceneMapEditer', done));
  const [tool] = game.answerOf<[any]>((done) => loadPrefab('authoring', done));
  game.host.find('CC_nodeRoot')!.addChild(tool);
  const controller: InstanceType<typeof MapEditerController> = tool.getComponent(MapEditerController);
  // The flags ask for work that is done as the clock moves on, so nothing is exported before the
  // next line.
  Object.assign(controller, { bExport: true, bDrawPath: true });
  game.host.advance(1);

  const room = saved.read(FORD.file);
  // One list for each group under `actors`. The group without children still gives an empty list
  // of its own.
  expect(room.waves).toMatchObject([
    [
      { category: 'MONSTER', id: 'monster1', idx: 0, x: 50, state: 2 },
      {
        category: 'GENERATOR',
        id: 'Point',
        idx: 2,
        _g_monsterPrefabPath: BOAR,
        _g_monsterY: 5,
        _g_monsterAmount: 3,
      },
      { category: 'BOSS', id: 'bare' },
      { category: 'DOOR', zIndex: 2 },
    ],
    [],
  ]);
  // The export reads the author's nodes and must not remove any, not even those that it leaves out
  // of the file.
  expect(tool.getChildByPath('room3/actors/group').childCount).toBe(members.length);
  expect(controller.graphics!.calls.at(-2)).toEqual(['line', 830, 0]);
  expect([game.tips, faultsOf(game)]).toEqual([['ctrl+1可导出寻路配置'], ['没有componentMonster']]);

  // The first child now ends at 20 + 2850 / 2 = 1445, and the navigation is expected to reach
  // 1450, so it has to grow along with the room.
  Object.assign(controller.root!.children[0], { width: 2850, x: 20 });
  // Set again, since the flag asks for one export and the first has been done.
  controller.bExport = true;
  game.host.advance(1);
  const wider: RoomJson = saved.read(FORD.file);
  expect([Math.max(...wider.navigation!.allPointDatas.map(({ x }) => x)), wider.actors[0].zIndex]).toEqual([
    1450, 3,
  ]);

  // The editor's scene is left before the battle begins. What is shipped is the first export,
  // `room`, and not the wider one.
  game.answerOf((done) => ViewManager.enterScene('SceneEmpty', done));
  ship(game, room);
  game.setOut();
  expectVerifiedWin(game, room);
});
