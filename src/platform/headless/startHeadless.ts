import { assets } from '../engine/assets';
import { Camera } from '../engine/Camera';
import { doors, roughWidth } from '../engine/doors';
import { flags } from '../engine/flags';
import { frame } from '../engine/frame';
import { input } from '../engine/input';
import type { SceneNode } from '../engine/SceneNode';
import { scenes } from '../engine/scenes';
import { screen } from '../engine/screen';
import { stopAllTweens } from '../engine/Tween';
import { Clock } from './Clock';
import { HeadlessAssets } from './HeadlessAssets';
import { HeadlessHttp } from './HeadlessHttp';
import { HeadlessSockets } from './HeadlessSockets';
import { HeadlessSound } from './HeadlessSound';
import { HeadlessStorage } from './HeadlessStorage';
import { HeadlessTyping } from './HeadlessTyping';

export interface HeadlessOptions {
  /** Kept between two starts to play a restart. */
  storage?: Map<string, string>;
  assets?: Readonly<Record<string, unknown>>;
  /** Size of the window in pixels. */
  width?: number;
  height?: number;
  /** The clock's first time, as `Date` takes it. */
  now?: number | string;
  flags?: Partial<typeof flags>;
}

const STEP = 1 / 60;
const plainFlags = { ...flags };
let running: HeadlessHost | null = null;

/** The engine without a screen, stepped by its caller. Places are pixels of the window from its lower left corner. */
export class HeadlessHost {
  readonly clock: Clock;
  readonly storage: HeadlessStorage;
  readonly assets: HeadlessAssets;
  readonly sound = new HeadlessSound();
  readonly http = new HeadlessHttp();
  readonly sockets = new HeadlessSockets();
  readonly typing = new HeadlessTyping();

  constructor(options: HeadlessOptions) {
    this.storage = new HeadlessStorage(options.storage ?? new Map());
    this.assets = new HeadlessAssets(options.assets ?? {});
    this.clock = new Clock(new Date(options.now ?? '2024-05-01T12:00:00').getTime());
    this.clock.install();
    Object.assign(doors, {
      storage: this.storage,
      assets: this.assets,
      sound: this.sound,
      http: this.http,
      sockets: this.sockets,
      typing: this.typing,
      text: { measure: (text: string, face: { size: number }) => roughWidth(text) * face.size },
    });
    Object.assign(flags, plainFlags, options.flags);
    stopAllTweens();
    frame.reset();
    assets.reset();
    input.reset();
    screen.reset();
    screen.setWindowSize(options.width ?? 720, options.height ?? 1280);
    scenes.reset();
  }

  /** Lets time pass: in each step the timers that are due, then one frame. */
  advance(seconds: number, step = STEP): void {
    for (let left = seconds; left > 1e-9; left -= step) {
      const dt = Math.min(step, left);
      this.clock.pass(dt * 1000);
      frame.tick(dt);
    }
  }
  /** Only what is due now, such as the answers of loads; no time passes and no frame. */
  settle(): void {
    this.clock.pass(0);
  }
  /** So many frames. */
  frames(count = 1): void {
    for (let i = 0; i < count; i++) this.advance(STEP);
  }

  resize(width: number, height: number): void {
    screen.setWindowSize(width, height);
  }

  touch(phase: 'start' | 'move' | 'end' | 'cancel', x: number, y: number, touchId = 0): void {
    input.touch(phase, touchId, x, y);
  }
  tap(x: number, y: number, touchId = 0): void {
    this.touch('start', x, y, touchId);
    this.touch('end', x, y, touchId);
  }
  mouse(phase: 'down' | 'move' | 'up', x: number, y: number, button = 0): void {
    input.mouse(phase, x, y, button);
  }
  wheel(x: number, y: number, scrollY: number): void {
    input.mouse('wheel', x, y, 0, scrollY);
  }
  key(code: number): void {
    input.key('down', code);
    input.key('up', code);
  }

  /** Taps the middle of a node: of the topmost one shown with a name, or with names on the way down joined by "/". */
  click(target: string | SceneNode): void {
    const node = typeof target === 'string' ? this.find(target) : target;
    if (!node?.activeInHierarchy) throw new Error(`Nothing is shown as "${node?.name ?? target}"`);
    const box = node.transform2D!.getBoundingBoxToWorld();
    const middle = { x: box.centerX, y: box.centerY };
    const at = Camera.rendering(node)?.worldToScreen(middle) ?? middle;
    this.tap(at.x, at.y);
  }
  /** Writes at the end of the edit box that the player is in; with `replace`, in place of its text. */
  type(text: string, replace = false): void {
    this.typing.write(text, replace);
  }

  /** The topmost node shown under a name, or none. */
  find(path: string): SceneNode | null {
    const names = path.split('/');
    const last = names.pop()!;
    let found: SceneNode | null = null;
    scenes.current.walk((node) => {
      if (node.name !== last || !node.activeInHierarchy) return;
      let left = names.length;
      for (let up = node.parent; up && left; up = up.parent) if (up.name === names[left - 1]) left--;
      if (!left) found = node;
    });
    return found;
  }

  /** Gives back the real clock. The next start does it too. */
  stop(): void {
    this.clock.uninstall();
    if (running === this) running = null;
  }
}

/** Starts the engine anew, with an empty scene; what ran before is gone. */
export function startHeadless(options: HeadlessOptions = {}): HeadlessHost {
  running?.stop();
  running = new HeadlessHost(options);
  return running;
}
