import { assets } from '../engine/assets';
import { doors } from '../engine/doors';
import { flags } from '../engine/flags';
import { frame } from '../engine/frame';
import { hostPage } from '../engine/hostPage';
import { scenes } from '../engine/scenes';
import { screen } from '../engine/screen';
import { Rect } from '../math/Rect';
import { BrowserAssets } from './BrowserAssets';
import { BrowserInput } from './BrowserInput';
import { BrowserSound } from './BrowserSound';
import { BrowserText } from './BrowserText';
import { BrowserTyping } from './BrowserTyping';
import { browserCanvas } from './browserCanvas';
import { browserHttp } from './browserHttp';
import { browserPage } from './browserPage';
import { browserStorage } from './browserStorage';
import { encodePicture } from './draw/encodePicture';
import { Stage } from './draw/Stage';

/** Pixels along one unit of the page. No eye tells apart more, but every device would have to draw them. */
const MOST_POINTS = 2;

/** Starts the engine on a canvas that fills the window. Scenes are to be loaded afterwards. */
export async function startBrowser(canvas: HTMLCanvasElement, content = 'content/'): Promise<void> {
  const sound = new BrowserSound();
  Object.assign(doors, {
    storage: browserStorage,
    assets: new BrowserAssets(content, (bytes) => sound.decode(bytes)),
    sound,
    http: browserHttp,
    sockets: { open: (url: string) => new WebSocket(url) },
    text: new BrowserText(),
    typing: new BrowserTyping(canvas),
    canvas: browserCanvas,
  });
  Object.assign(hostPage, browserPage);
  const agent = navigator.userAgent;
  Object.assign(flags, {
    browser: true,
    mobile: /Android|iPhone|iPad|Mobile/i.test(agent),
    android: /Android/i.test(agent),
    ios: /iPhone|iPad|iPod/i.test(agent),
    harmony: /HarmonyOS|OpenHarmony/i.test(agent),
    windows: /Windows/i.test(agent),
  });
  assets.reset();
  fitWindow(canvas);
  window.addEventListener('resize', () => fitWindow(canvas));
  scenes.reset();
  const stage = new Stage();
  await stage.start(canvas);
  frame.draw = () => stage.draw();
  doors.encodePicture = (texture, form) => encodePicture(stage.renderer, texture, form);
  new BrowserInput(canvas);
  runFrames(canvas);
}

function fitWindow(canvas: HTMLCanvasElement): void {
  const ratio = Math.min(MOST_POINTS, window.devicePixelRatio || 1);
  const area = canvas.getBoundingClientRect();
  screen.safeArea = safeArea(ratio, area);
  screen.setWindowSize(
    Math.max(1, Math.round(area.width * ratio)),
    Math.max(1, Math.round(area.height * ratio)),
  );
}

/** What notches and bars leave free, as the page's own style names it; none when they cover nothing. */
function safeArea(ratio: number, area: DOMRect): Rect | null {
  const style = getComputedStyle(document.documentElement);
  const edge = (name: string): number =>
    (Number.parseFloat(style.getPropertyValue(`--safe-${name}`)) || 0) * ratio;
  // The canvas may stand off the window's sides already.
  const left = Math.max(0, edge('left') - area.left * ratio);
  const right = Math.max(0, edge('right') - (window.innerWidth - area.right) * ratio);
  const [top, bottom] = [edge('top'), edge('bottom')];
  if (!left && !top && !right && !bottom) return null;
  return new Rect(left, bottom, area.width * ratio - left - right, area.height * ratio - top - bottom);
}

/** A battle would catch up with all of it at once, and without the player. */
const LONGEST_FRAME_S = 1;

/** Time without frames doesn't count: the page was hidden, or the device has slept or is held sideways. */
function runFrames(canvas: HTMLCanvasElement): void {
  const look = getComputedStyle(canvas);
  let last = performance.now();
  document.addEventListener('visibilitychange', () => {
    last = performance.now();
  });
  const run = (): void => {
    requestAnimationFrame(run);
    const now = performance.now();
    const dt = Math.min((now - last) / 1000, LONGEST_FRAME_S);
    last = now;
    if (look.visibility === 'visible') frame.tick(dt);
  };
  requestAnimationFrame(run);
}
