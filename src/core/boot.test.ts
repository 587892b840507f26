/*
 * Boots the program on the headless host and checks what start-up leaves behind: the loading
 * panel, the registered managers, the local record and the filled slots. The UI classes are
 * replaced by recorders that write their calls to `asked`, and time moves only when a test
 * advances the host. Managers register in static lists that outlive a boot, so the lists named in
 * the clean-up are emptied after each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { sampleTables } from '../../content/tables/packTables';
import { _AutoExportDb_init } from '../config/db';
import { readTables } from '../config/tableStore';
import { flags } from '../platform/engine/flags';
import { SceneNode } from '../platform/engine/SceneNode';
import { scenes } from '../platform/engine/scenes';
import { screen } from '../platform/engine/screen';
import { type HeadlessHost, startHeadless } from '../platform/headless/startHeadless';
import { Rect } from '../platform/math/Rect';
import { FrameworkAdapter } from './FrameworkAdapter';
import { GameManager } from './GameManager';
import { gameManagers } from './gameManagers';
import { links } from './links';
import { Manager } from './Manager';
import { main } from './main';
import { Storage } from './Storage';
import { start } from './start';

const asked: string[] = [];
let host: HeadlessHost;
let pressButton = () => {};

/** Stands for a class of the UI: notes what is asked of it, and answers nothing. */
function noted(className: string, members: Record<string, unknown> = {}): any {
  // Own members are returned as they are and leave no trace. Any other name, even a misspelt one,
  // yields a function that notes its call, so `openPanel('PanelLoading')` on the view manager
  // becomes "ViewManager openPanel PanelLoading".
  return new Proxy(members, {
    get: (own, name) =>
      Object.hasOwn(own, name)
        ? own[name as string]
        : (...args: unknown[]) => void asked.push([className, String(name), ...args].join(' ')),
  });
}

function sceneWith(name: string, component: typeof start | typeof main): SceneNode {
  const scene = new SceneNode(name);
  const node = new SceneNode('boot');
  node.parent = scene;
  node.addComponent(component);
  return scene;
}

/**
 * The caller owns `storage`: passing the same map to a second boot plays a restart on the same
 * device.
 */
function boot(storage: Map<string, string>): void {
  host = startHeadless({
    storage,
    assets: { 'scenes/start': sceneWith('start', start), 'scenes/main': sceneWith('main', main) },
  });
  scenes.load('start');
  host.advance(0.5);
}

beforeEach(() => {
  // The spies keep the output quiet and also let the tests check what was reported.
  for (const level of ['log', 'info', 'warn', 'error'] as const) {
    vi.spyOn(console, level).mockImplementation(() => {});
  }
  links.ViewManager = noted('ViewManager', {
    width: 720,
    height: 1280,
    // Keeps the handler that start-up hands over, so a test can set off a button press without a
    // button.
    setButtonClickSoundHandler: (handler: () => void) => (pressButton = handler),
  });
  links.FguiViewBase = noted('FguiViewBase');
  links.PanelBase = noted('PanelBase');
  links.ServerProxy = { registerGameLogic() {} };
  links._AutoExportView = noted('_AutoExportView');
  links.GRichTextField = {};
  // The amount held equals the id read as a number, so item '7' answers 7.
  Object.assign(links, { mgrItems: { getItemAmount: (id: string) => Number(id) } });
  links.mgrTip = noted('mgrTip');
});
afterEach(() => {
  host.stop();
  // Setting the length empties the arrays in place, so everything that holds a reference to them
  // sees the empty list.
  Manager._managerInstances.length = GameManager._managerInstances.length = asked.length = 0;
  globalThis.qv_splash = undefined;
  vi.restoreAllMocks();
});

test('the program comes up to the loading panel, and a restart finds the local record', () => {
  const end = vi.fn();
  globalThis.qv_splash = { end };
  const device = new Map<string, string>();
  boot(device);
  expect(end).toHaveBeenCalledOnce();
  expect(asked.at(-1)).toBe('ViewManager openPanel PanelLoading');
  expect(asked.indexOf('_AutoExportView registerViewClass')).toBeGreaterThan(-1);
  expect(GameManager._managerInstances).toEqual(gameManagers);
  // Checked before the second boot, because managers derived from `WillResetRecordManager` stay in
  // its list and report a repeated registration as an error.
  expect(console.error).not.toHaveBeenCalled();

  // The tables are read before the managers load, since a manager may look things up in them.
  readTables(sampleTables());
  _AutoExportDb_init();
  Manager.loadAllManagers();
  GameManager.loadAllManagers();
  pressButton();
  host.advance(0.1);
  // `runPasses` catches what a manager throws and logs it, so a failing manager shows up only
  // through this spy.
  expect(console.error).not.toHaveBeenCalled();

  Storage.setData('music_volume', 0.25);
  // The flush is given host time to reach `device` before the next boot reads from it.
  Storage.requestFlush();
  host.advance(0.1);
  // `init` appends without looking for duplicates, so the second boot would otherwise list the
  // game's managers twice.
  GameManager._managerInstances.length = 0;
  boot(device);
  expect(Storage.getData('music_volume')).toBe(0.25);
});

test('a main scene that cannot be loaded is reported, and the splash screen goes all the same', () => {
  const end = vi.fn();
  globalThis.qv_splash = { end };
  // Builds its own host instead of using `boot`, which would supply the main scene. The failures
  // are set before the load begins.
  host = startHeadless({ assets: { 'scenes/start': sceneWith('start', start) } });
  host.assets.fail('scenes/main');
  host.assets.fail('scripts');
  scenes.load('start');
  host.advance(0.5);
  expect(end).toHaveBeenCalledOnce();
  expect(console.error).toHaveBeenCalledOnce();
  expect(console.log).not.toHaveBeenCalledWith('游戏加载完毕！');
});

test('the framework reaches the game through the slots, and changes no items', () => {
  boot(new Map());
  // The refused grant answers with an empty list rather than undefined.
  expect(FrameworkAdapter.ItemManager_addItems([{ id: '1', amount: 1 }])).toEqual([]);
  expect(FrameworkAdapter.ItemManager_getItemAmount('7')).toBe(7);
  FrameworkAdapter.RecordManager_setData('StatisticalManager', { a: 1 });
  expect(Storage.getData('StatisticalManager')).toEqual({ a: 1 });
  FrameworkAdapter.TipManager_showMsgTip('text', 'place', '#ff0000', '#000000');
  expect(asked.at(-1)).toBe('mgrTip showMsgTip text place');
});

test('the safe area leaves out the notch, and fixed margins where nobody tells of one', () => {
  boot(new Map());
  // Asks through the slot each time, so changes to `screen` and `flags` show without another boot.
  // It gives corners, not a width and height.
  const area = () => {
    const { x, y, xMax, yMax } = FrameworkAdapter.getSafeAreaRect();
    return [x, y, xMax, yMax];
  };
  expect(area()).toEqual([0, 0, 720, 1280]);
  screen.safeArea = new Rect(0, 20, 720, 1200);
  // The area spans y 20 to 1220 counted from the bottom, so its top is 1280 - 1220 = 60 and its
  // bottom 1280 - 20 = 1260.
  expect(area()).toEqual([0, 60, 720, 1260]);
  flags.harmony = true;
  // The flag wins over the area set above: 50 off the top and 50 off the bottom leave y from 50 to
  // 1230.
  expect(area()).toEqual([0, 50, 720, 1230]);
});
