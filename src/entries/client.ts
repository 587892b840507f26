import './game';
import { Panels } from '../config/Panels';
import { LOAD_FAILED, LoadingState, type PanelLoading } from '../login/PanelLoading';
import { roomServer } from '../net/roomServer';
import { startBrowser } from '../platform/browser/startBrowser';
import { assets } from '../platform/engine/assets';
import { scenes } from '../platform/engine/scenes';
import { ViewManager } from '../ui/views/ViewManager';

const splash = document.getElementById('splash')!;
const note = splash.querySelector('span')!;
const usualNote = note.textContent;

/** The splash stays until the loading panel can be drawn: without it there would be a black screen, and no word why. */
function keepSplash(): void {
  if (ViewManager.getPanelByViewName(Panels.PanelLoading)?.isResourceLoaded()) {
    splash.classList.add('over');
    setTimeout(() => splash.remove(), 500);
    return;
  }
  note.textContent = assets.bOffline ? LOAD_FAILED : usualNote;
  requestAnimationFrame(keepSplash);
}

/** While the player looks at the title, what the first fight needs comes into the browser's cache. */
function fetchAhead(): void {
  const panel = ViewManager.getPanelByViewName<PanelLoading>(Panels.PanelLoading);
  if (!panel || panel.loadingState <= LoadingState.pre) {
    requestAnimationFrame(fetchAhead);
    return;
  }
  for (const { href } of document.querySelectorAll<HTMLLinkElement>('link[rel=later]')) {
    // A file that fails is asked for again when the game comes to it.
    fetch(href, { priority: 'low' }).then(
      (response) => response.arrayBuffer(),
      () => {},
    );
  }
}

const { content } = document.querySelector<HTMLMetaElement>('meta[name=room-server]')!;
if (content) roomServer.address = content;

try {
  await startBrowser(document.querySelector('canvas')!);
  scenes.load('start');
  keepSplash();
  fetchAhead();
} catch (error) {
  console.error(error);
  splash.className = 'failed';
  note.textContent = '这个浏览器无法显示游戏：需要 WebGL。';
}
