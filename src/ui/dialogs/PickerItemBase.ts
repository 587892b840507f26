/*
 * Shows one row of a picker, with its name in green when selected, and passes a click on the
 * background to the callback of the latest fill.
 */
import { Color } from '../../platform/math/Color';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GGraph } from '../controls/GGraph';
import { withChildren } from '../view';
import { CustomComponentBase } from '../views/CustomComponentBase';

const SELECTED = new Color(0, 255, 0, 255);

export abstract class PickerItemBase extends withChildren(CustomComponentBase, {
  CC_buttonBg: [GGraph, 'onClickBg'],
  CC_labelName: GTextField,
}) {
  private onPick: (() => void) | null | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(
    name: unknown,
    selected: unknown,
    callback?: (() => void) | null,
    _type?: unknown,
    _param?: unknown,
  ): void {
    this.labelName.text = String(name);
    this.labelName.color = selected ? SELECTED : Color.WHITE;
    // Replaced even by nothing, so a reused item can't call the row it showed before.
    this.onPick = callback;
  }
  onClickBg(): void {
    this.onPick?.();
  }
}
