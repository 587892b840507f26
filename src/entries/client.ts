import './game';
import { startBrowser } from '../platform/browser/startBrowser';
import { scenes } from '../platform/engine/scenes';

const splash = document.getElementById('splash')!;
globalThis.qv_splash = {
  end() {
    splash.classList.add('over');
    setTimeout(() => splash.remove(), 500);
  },
};

try {
  await startBrowser(document.querySelector('canvas')!);
  scenes.load('start');
} catch (error) {
  console.error(error);
  splash.querySelector('span')!.textContent = '这个浏览器无法显示游戏：需要 WebGL。';
}
