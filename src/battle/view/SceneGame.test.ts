/*
 * Runs whole battles through SceneGame on a headless host and checks their stepping, their
 * recorded lines, the hurt numbers and the developer's keys. enterScene builds the canvas,
 * replaces the view manager's panel calls and holds back their callbacks, so that a test decides
 * when each panel has opened. Time moves only when a test advances the host, which makes step
 * counts and fades exact.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  fightPos,
  monster,
  registerPlainClasses,
  room,
  run,
  snapOf,
  startBattle,
} from '../../../tests/support/plainBattle';
import { MONSTER_STATE } from '../../config/Const';
import { links } from '../../core/links';
import { Camera } from '../../platform/engine/Camera';
import { input } from '../../platform/engine/input';
import { KEY } from '../../platform/engine/keys';
import { SceneNode } from '../../platform/engine/SceneNode';
import { scenes } from '../../platform/engine/scenes';
import { type HeadlessHost, startHeadless } from '../../platform/headless/startHeadless';
import { ViewManager } from '../../ui/views/ViewManager';
import { _GameContextDebuger } from '../runtime/_GameContextDebuger';
import type { GameController } from '../runtime/GameController';
import { mgrGameStage } from '../stage/mgrGameStage';
import { ComponentGame } from './ComponentGame';
import { SceneGame } from './SceneGame';

let host: HeadlessHost;

/**
 * Has the fields that HurtNumbers sets, and keeps the last value it was filled with so that tests
 * can read it.
 */
class Widget {
  node = new SceneNode();
  x = 0;
  y = 0;
  scaleX = 1;
  scaleY = 1;
  alpha = 1;
  value = 0;
  fillData(value: number) {
    this.value = value;
  }
}

/** A battle screen that looks at everything, each step. */
class Screen {
  curGameSpeedLevel = 1;
  setedMaxGameSpeedLevel = 1;
  setedMaxGameSpeedValue = 1;
  numbers: Widget[] = [];
  layer = {
    width: 720,
    height: 1280,
    node: new SceneNode(),
    // A widget that is used again is listed a second time, so the length counts the numbers
    // placed, not the widgets made.
    addChild: (widget: Widget) => this.numbers.push(widget),
  };
  constructor(readonly battle: GameController) {}
  /**
   * These queries are made only for their possible side effects: if one of them changed the
   * battle, the comparison of recorded lines would fail.
   */
  updateUi() {
    this.battle.getStageProgress();
    this.battle.getAllShowFightActors();
    this.battle.findAttackEnemy(this.battle.role, 500);
  }
  getHurtValueRoot = () => this.layer;
  init() {}
  initRoleSomeUI() {}
  initProp() {}
  refreshProp() {}
  updatesetedMaxGameSpeedValue() {}
  playBossWarning() {}
  playBossWarningOut() {}
  addExp() {}
}

const rooms = () => [
  room(fightPos([monster('mon', { x: 100, y: 30 }), monster('slow')])),
  room(fightPos([monster('boss', { state: MONSTER_STATE.hide })])),
];

/** Enters the battle's scene as the view manager does, with a screen that opens when told. */
function enterScene(snap: ReturnType<typeof snapOf>) {
  // Callbacks in the order of the requests. A battle needs two calls of open: the first answers
  // the panel that comes before PanelGame, the second PanelGame itself.
  const opening: (() => void)[] = [];
  let screen!: Screen;
  // Set before the scene is bound, because the battle is started from this snapshot.
  mgrGameStage.curPlayerSnapData = snap;
  Object.assign(ViewManager, {
    closeAllPanels() {},
    openPanel(name: string, context: any, onOpened?: () => void) {
      if (name !== 'PanelGame') opening.push(context.callback);
      else {
        screen = new Screen(context.gamecontroller);
        context.gamecontroller.init(screen, context.comGame);
        opening.push(onOpened!);
      }
    },
  });
  const canvas = new SceneNode('CC_nodeCanvas');
  const game = canvas.addComponent(ComponentGame);
  game.root = new SceneNode('root');
  canvas.addChild(game.root);
  const eye = new SceneNode('camera');
  canvas.addChild(eye);
  game.camera = eye.addComponent(Camera);
  scenes.current.addChild(canvas);
  const scene = new SceneGame();
  scene.bindScene(scenes.current);
  return {
    scene,
    game,
    battle: scene.gameController!,
    open: () => opening.shift()!(),
    getScreen: () => screen,
  };
}

beforeEach(() => {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  host = startHeadless();
  registerPlainClasses();
  links.CustomValue1 = Widget as never;
});
// The debug switch is shared by all tests, so it is turned off even after a test that failed
// halfway.
afterEach(() => {
  _GameContextDebuger.enable = false;
  host.stop();
});

// With only the first callback answered no step is taken, and the frames spent waiting are not
// made up for later. One sixtieth of a second then gives one step, and two seconds in a single
// frame give 120 more, hence 121. After the scene is left the count stands still and the enemies
// are gone.
test('the battle waits for its screen, then takes a step for each that a frame owes', () => {
  const { battle, open } = enterScene(snapOf({ rooms: rooms() }));
  host.frames(5);
  open();
  host.frames(5);
  expect(battle.totalFrame).toBe(0);
  open();
  host.advance(1 / 60);
  expect(battle.totalFrame).toBe(1);
  host.advance(2, 2);
  expect(battle.totalFrame).toBe(121);
  scenes.reset();
  host.frames(5);
  expect([battle.totalFrame, battle.enemies.items.length]).toEqual([121, 0]);
});

// The same rooms are played twice, once through the scene in coarse frames and once step by step
// without a screen. Neither the watching screen nor the size of the frames may change what is
// recorded.
test('with a screen that looks on, a battle writes the same lines as without any', () => {
  _GameContextDebuger.enable = true;
  const linesOf = (id: string, battle: GameController, advance: () => void) => {
    while (battle.endBattleVerifyState !== 2) advance();
    battle.gameContext.leave();
    return _GameContextDebuger.getFrameInfo(id)!.slice(3);
  };
  const { battle, open } = enterScene(snapOf({ rooms: rooms(), snap: { battleId: 'live' } }));
  open();
  open();
  const live = linesOf('live', battle, () => host.advance(0.07, 0.07));
  const again = startBattle({ rooms: rooms(), snap: { battleId: 'again' } });
  const lines = linesOf('again', again, () => run(again, 1));
  // A frame of 0.07 s holds about four steps and the end is noticed only between frames, so the
  // live battle may write some lines more. Only the common length is compared.
  expect(live.slice(0, lines.length)).toEqual(lines);
  // Guards against a comparison that passes because hardly anything was recorded.
  expect(lines.length).toBeGreaterThan(500);
});

test('a step shows its largest direct hit and every other number, and they fade away', () => {
  const { battle, open, getScreen } = enterScene(
    snapOf({ rooms: rooms(), snap: { stageShowFightWord: true } }),
  );
  open();
  open();
  host.advance(0.1);
  const { numbers } = getScreen();
  const { role } = battle;
  // Without a drawn node the fighter would get no numbers at all.
  role.resNode = { isValid: true, setPosition() {}, destroy() {} } as never;
  battle.showHurtValue(role, 10, ['NORMAL']);
  battle.showHurtValue(role, 25, ['CRITICAL']);
  battle.showHurtValue(role, 0.4, ['POISON']);
  host.frames(1);
  // The poison is placed at once and its 0.4 is raised to 1, so it comes first. Of the direct hits
  // 10 and 25 only the larger follows, at the end of the step.
  expect(numbers.map(({ value }) => value)).toEqual([1, 25]);
  const [poison, hit] = numbers;
  const { y } = hit;
  host.advance(0.35);
  // At 0.35 of the 0.4 s rise the eased curve is almost at its end, so nearly all of the 120 is
  // covered.
  expect([hit.y < y - 80, hit.alpha > 0.9]).toEqual([true, true]);
  host.advance(0.7);
  expect(poison.alpha).toBe(0);
  // Altogether 1.65 s have passed, more than the 1.4 s that these numbers last, so both widgets
  // are idle and the next number has to reuse one.
  host.advance(0.6);
  battle.showHurtValue(role, 7, ['BURN']);
  expect(numbers).toHaveLength(3);
  expect([poison, hit]).toContain(numbers[2]);
  // Still the same step and the same first type, so 5 is added to the 7 shown. After the next
  // frame another 5 stands as a number of its own.
  battle.showHurtValue(role, 5, ['BURN']);
  expect([numbers.length, numbers[2].value]).toEqual([3, 12]);
  host.frames(1);
  battle.showHurtValue(role, 5, ['BURN']);
  expect(numbers.map(({ value }) => value)).toContain(5);
});

// W is only pressed, so it stays held, while D is pressed and released. The digit 4 sets left when
// pressed but has no entry among the keys that release, so left stays on. Pressing and releasing W
// after the scene is left would clear bUp if the canvas still listened.
test('a held key is known until the scene is left', () => {
  const { game } = enterScene(snapOf());
  input.events.emit('key-down', KEY.KEY_W);
  host.key(KEY.KEY_D);
  host.key(KEY.DIGIT_4);
  expect([game.bUp, game.bRight, game.bLeft]).toEqual([true, false, true]);
  scenes.reset();
  host.frames(1);
  host.key(KEY.KEY_W);
  expect(game.bUp).toBe(true);
});
