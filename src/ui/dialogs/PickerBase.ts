/*
 * Fills a virtual list with the rows of the context and places the panel around a point. A click
 * on an item reaches pick through the closure that the renderer made for the row; pick closes the
 * panel unless staysOpen objects, then runs the row's callback.
 */
import type { Point } from '../../platform/math/points';
import { GTextField } from '../../platform/toolkit/GTextField';
import { listOf, withChildren } from '../view';
import { PanelBase } from '../views/PanelBase';
import { ViewManager } from '../views/ViewManager';
import { PickerItemBase } from './PickerItemBase';

export interface PickerRow {
  name: string | number;
  bSelect?: boolean;
  callback?: (() => void) | null;
  type?: unknown;
  param?: unknown;
  /** Keeps the big picker open. */
  bBanClose?: boolean;
}
export interface PickerContext {
  title?: string;
  /** Where the picker opens, on the whole screen. */
  location?: Point;
  datas?: readonly PickerRow[];
}

/** A list to choose from, near a place of the screen. A click beside it closes it. */
export abstract class PickerBase extends withChildren(PanelBase, {
  CC_labelTitle: GTextField,
  CC_listItems: listOf(() => PickerItemBase),
}) {
  declare context: PickerContext;
  PANEL_NAME = '无效';

  override getShadowAlpha(): number {
    return 0;
  }
  override isClickShadowClose(): boolean {
    return true;
  }
  protected staysOpen(_row: PickerRow): boolean {
    return false;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { title, datas = [] } = this.context;
    this.labelTitle.text = title ?? '';
    const { listItems } = this;
    listItems.setVirtual();
    // A virtual list reuses its items for other rows, so each call hands over a new closure.
    listItems.itemRenderer = (index, item) => {
      const row = datas[index];
      item.fillData(row.name, row.bSelect, () => this.pick(row), row.type, row.param);
    };
    listItems.numItems = datas.length;
  }

  private pick(row: PickerRow): void {
    // The close comes first, so whatever the callback opens comes after it.
    if (!this.staysOpen(row)) this.close(true);
    row.callback?.();
  }

  /** The picker stays whole on the screen. */
  override adapterResolution(): void {
    super.adapterResolution();
    const { location } = this.context;
    if (!location) return;
    const { fullWidth, fullHeight, margin } = ViewManager;
    // A panel 360 wide on a screen 720 wide, opened at x 700, would start at 520 and is held at
    // 360.
    const x = clamp(location.x - this.width / 2, fullWidth - this.width);
    const y = clamp(location.y - this.height / 5, fullHeight - this.height);
    this.setCorner(x - margin.x, y - margin.y);
    this.placeShadow();
  }
}

/**
 * A negative `most`, from a panel larger than the screen, gives 0.
 */
function clamp(value: number, most: number): number {
  return Math.max(0, Math.min(value, most));
}
