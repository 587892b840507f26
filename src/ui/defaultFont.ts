import { assets } from '../platform/engine/assets';
import { fgui_registerFont, GUIConfig } from './controls/GUIConfig';

const DEFAULT_FONT = 'font_default';

export const hasDefaultFont = (): boolean => GUIConfig.defaultFont === DEFAULT_FONT;

/** Calls back also when the load fails; texts then keep the font that they had. */
export function loadDefaultFont(done?: () => void): void {
  assets.load(`font/${DEFAULT_FONT}`, 'font', (error, font) => {
    if (font) {
      fgui_registerFont(DEFAULT_FONT, font);
      GUIConfig.defaultFont = DEFAULT_FONT;
    } else console.error(error);
    done?.();
  });
}
