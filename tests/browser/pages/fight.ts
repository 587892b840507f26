/** The real game in a fight of the arena, with the clock in the hand of whoever opened the page. */
import '../../../stand-ins/host-sdk/page';
import '../../../stand-ins/screenProbe';
import '../../../src/entries/game';
import { _GameContext } from '../../../src/battle/runtime/_GameContext';
import type { GameController } from '../../../src/battle/runtime/GameController';
import { LOGIC_STEP } from '../../../src/battle/runtime/QuickBattleSimulator';
import type { PanelGame } from '../../../src/battle/screen/PanelGame';
import { mgrGameStage } from '../../../src/battle/stage/mgrGameStage';
import { GAME_STATE } from '../../../src/config/Const';
import { links } from '../../../src/core/links';
import { Camera } from '../../../src/platform/engine/Camera';
import { doors } from '../../../src/platform/engine/doors';
import { frame } from '../../../src/platform/engine/frame';
import { scenes } from '../../../src/platform/engine/scenes';
import { ViewManager } from '../../../src/ui/views/ViewManager';
import { type FightPlan, openArena } from '../../replay/arena';

export interface Shots {
  /** Script over `battle` and `hero`: run before every step, and awaited before the first picture. */
  each?: string;
  when?: string;
  /** In seconds as the player lives them. */
  from: number;
  every: number;
  count: number;
  /** Shows the whole screen in place of the field's middle. */
  bWhole?: boolean;
}

const MOST_STEPS = 60 * 120;
const tick = frame.tick.bind(frame);
let loading = 0;

const battleOnScreen = (): GameController | undefined =>
  ViewManager.getPanelByViewName<PanelGame>('PanelGame')?.gameController;
const later = () => new Promise((resolve) => setTimeout(resolve));

/** One logic step, once everything that was asked for has loaded. */
async function step(bDraw = false): Promise<number> {
  while (loading) await later();
  const { draw } = frame;
  // What a camera captures is seen in later pictures, so such a frame is never skipped.
  if (!bDraw) frame.draw = () => Camera.all.some((camera) => camera.targetTexture) && draw?.();
  const began = performance.now();
  tick(LOGIC_STEP);
  frame.draw = draw;
  return performance.now() - began;
}

async function stepUntil(holds: () => unknown, each?: () => void): Promise<void> {
  for (let steps = 0; !holds(); steps++) {
    if (steps > MOST_STEPS) throw new Error(`Never came: ${holds}`);
    each?.();
    await step();
    if (steps % 10 === 0) await later();
  }
}

const arenaPage = {
  /** Puts the fight in the place of a new player's first stage, and stops the clock there. */
  prepare(plan: FightPlan): void {
    mgrGameStage.startStage = ({ title }) => {
      const { snapshot, friendInfo, rooms } = openArena(plan);
      const { loadResource } = links.engine;
      links.engine.loadResource = (path, kind, answer) => {
        if (!rooms[path]) loadResource(path, kind, answer);
        else setTimeout(() => answer(null, { json: rooms[path], addRef() {}, decRef() {} }));
      };
      // The server knows nothing of this fight.
      for (const hook of Object.keys(_GameContext).filter((name) => name.startsWith('mgrVerifyBattle_'))) {
        Reflect.set(_GameContext, hook, () => {});
      }
      frame.tick = () => {};
      const { stageId, mode } = snapshot;
      Reflect.get(mgrGameStage, 'doStartStage').call(mgrGameStage, snapshot, {
        stageId,
        mode,
        title,
        friendInfo,
      });
      document.body.dataset.fight = 'true';
    };
  },

  async untilFighting(): Promise<GameController> {
    await stepUntil(() => battleOnScreen()?.getFSMState() === GAME_STATE.fighting);
    return battleOnScreen()!;
  },

  /** One sheet of pictures, as a data address. */
  async pictures({ each = '', when = 'true', from, every, count, bWhole }: Shots): Promise<string> {
    const battle = await this.untilFighting();
    const script = (text: string) => {
      const run = new Function('battle', 'hero', text);
      return () => run(battle, battle.role);
    };
    const before = script(each);
    const pass = (seconds: number) => {
      const end = frame.time + seconds - LOGIC_STEP * 1.5;
      return stepUntil(() => frame.time >= end, before);
    };
    await stepUntil(script(`return ${when}`), before);
    await pass(from);

    const screen = document.querySelector('canvas')!;
    const [width, height, columns] = bWhole ? [360, 640, 6] : [480, 480, 4];
    const sheet = document.createElement('canvas');
    sheet.width = width * Math.min(columns, count);
    sheet.height = height * Math.ceil(count / columns);
    const pen = sheet.getContext('2d')!;
    const cut = (screen.width * height) / width;
    for (let i = 0; i < count; i++) {
      if (i) await pass(every);
      before();
      await step(true);
      const [x, y] = [(i % columns) * width, Math.floor(i / columns) * height];
      pen.drawImage(screen, 0, (screen.height - cut) / 2, screen.width, cut, x, y, width - 2, height - 2);
      Object.assign(pen, { font: 'bold 16px sans-serif', fillStyle: '#fff' });
      pen.fillText(`${battle.gameLogicTime.toFixed(2)} s`, x + 6, y + 18);
    }
    return sheet.toDataURL();
  },

  /** Milliseconds of script in each of so many frames. */
  async frameCosts(count: number): Promise<number[]> {
    await this.untilFighting();
    const costs: number[] = [];
    while (costs.length < count) {
      await new Promise(requestAnimationFrame);
      costs.push(await step(true));
    }
    return costs;
  },
};

declare global {
  var arena: typeof arenaPage;
}

export function show(): void {
  const load = doors.assets.load.bind(doors.assets);
  doors.assets.load = (path, kind, answer, progress) => {
    loading++;
    const done: typeof answer = (...result) => {
      loading--;
      answer(...result);
    };
    load(path, kind, done, progress);
  };
  globalThis.arena = arenaPage;
  scenes.load('start');
}
