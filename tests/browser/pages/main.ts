/*
 * Starts the engine on the page's canvas, then imports only the module that the query names and
 * waits for its scene. The ready mark is set last, and the tests wait for it; if any step throws,
 * it never appears.
 */
import { startBrowser } from '../../../src/platform/browser/startBrowser';

/** Each page builds a scene; `?page=` names it. */
const PAGES: Readonly<Record<string, () => Promise<{ show(): unknown }>>> = {
  renderers: () => import('./renderers'),
  tryouts: () => import('./tryouts'),
  crowd: () => import('./crowd'),
  fight: () => import('./fight'),
  figures: () => import('./figures'),
  views: () => import('./views'),
  panel: () => import('./panel'),
  avatars: () => import('./avatars'),
};

const name = new URLSearchParams(location.search).get('page') ?? 'renderers';
await startBrowser(
  document.querySelector('canvas')!,
  new URLSearchParams(location.search).get('content') ?? '/dist/client/content/',
);
const page = await PAGES[name]();
await page.show();
document.body.dataset.ready = 'true';
