/*
 * Holds the shared defaults of the controls as static fields, and a table of fonts by name. Code
 * may change a field at any time, but a control sees the change only when it next reads it: a
 * scroll pane takes its layer when it is constructed and its bar addresses in `setup`. Loading the
 * module also hands the class to `useSettings`.
 */
import type { Font } from '../../platform/engine/Font';
import { LAYER } from '../../platform/engine/LAYER';
import { Color } from '../../platform/math/Color';
import { useSettings } from '../../platform/toolkit/settings';

const fonts = new Map<string, Font>();

/** Settings that every control reads when it needs them. */
export class GUIConfig {
  static defaultFont = 'Arial';
  static modalLayerColor = new Color(51, 51, 51, 51);
  static buttonSoundVolumeScale = 1;
  static defaultScrollStep = 25;
  static defaultScrollDecelerationRate = 0.967;
  static defaultScrollBarDisplay: 'visible' | 'auto' | 'hidden' = 'visible';
  static defaultScrollTouchEffect = true;
  static defaultScrollBounceEffect = true;
  static defaultComboBoxVisibleItemCount = 10;
  static touchScrollSensitivity = 20;
  static touchDragSensitivity = 10;
  static clickDragSensitivity = 2;
  static bringWindowToFrontOnClick = true;
  static frameTimeForAsyncUIConstruction = 0.002;
  static linkUnderline = true;
  static defaultUILayer: number = LAYER.UI_2D;
  static windowModalWaiting: string | undefined;
  static globalModalWaiting: string | undefined;
  static buttonSound: string | undefined;
  /**
   * Stands in when a pane names no bar of its own. While it is undefined, such a pane gets no
   * horizontal bar.
   */
  static horizontalScrollBar: string | undefined;
  static verticalScrollBar: string | undefined;
  static popupMenu: string | undefined;
  static popupMenu_seperator: string | undefined;
  static loaderErrorSign: string | undefined;
  static tooltipsWin: string | undefined;

  private static _sortingLayer = -1;

  /** Below 0 no control takes a sorting order. */
  static get sortingLayer(): number {
    return GUIConfig._sortingLayer;
  }
  static get isSupportSorting2D(): boolean {
    return GUIConfig._sortingLayer >= 0;
  }
  /**
   * 0 is already a valid layer and turns sorting on; a negative number turns it off again.
   */
  static enableSorting2D(layer: number): void {
    GUIConfig._sortingLayer = layer;
  }

  static fontByName(name: string): Font | undefined {
    return fonts.get(name);
  }
}

/**
 * Registering a name again replaces its font for later lookups.
 */
export function fgui_registerFont(name: string, font: Font): void {
  fonts.set(name, font);
}
export function fgui_getFontByName(name: string): Font | undefined {
  return fonts.get(name);
}

useSettings(GUIConfig);
