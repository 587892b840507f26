import { PreloadAllResource } from '../../login/preload/PreloadAllResource';
import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';
import { scenes } from '../../platform/engine/scenes';

declare global {
  /** The splash screen of the native shell, where there is one. */
  var qv_splash: { end(): void } | undefined;
}

/** The start scene's component: goes on to the main scene, with the scripts or without them. */
export class start extends Component {
  override start(): void {
    PreloadAllResource.init();
    scenes.loadBundle('scripts', () => {
      scenes.load('main', (error) => {
        if (error) console.error(error);
        else console.log('游戏加载完毕！');
        globalThis.qv_splash?.end();
      });
    });
  }
}

registerComponent('start', start);
