/*
 * Fills a list with options, marks the selected one and hands the value of a tapped row to the
 * caller's callback. The tap listener is added once, when the resource has loaded, and reads the
 * callback at the time of the tap, so a later fill replaces it.
 */
import { UI_EVENT } from '../platform/toolkit/uiEvents';
import { bound, listOf, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import type { LimitOption } from './CustomOneKeyBreakSettingItem';
import { CustomOneKeyBreakSettingItem } from './CustomOneKeyBreakSettingItem';

/** A pop-up list of limits, as high as its options. Its caller places it, and hides it after a choice. */
@view
export class CustomOneKeyBreakSetting extends bound(
  CustomComponentBase,
  'ui://mainRole/CustomOneKeyBreakSetting',
  {
    CC_listArr: listOf(() => CustomOneKeyBreakSettingItem),
  },
) {
  private clickCallback: ((value: any) => void) | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.listArr.on(UI_EVENT.CLICK_ITEM, (row: CustomOneKeyBreakSettingItem) =>
      this.clickCallback?.(row.value),
    );
  }

  @CustomComponentBase.requireResourceLoaded
  fillData<Value extends LimitOption['value']>(
    options: readonly LimitOption<Value>[],
    selectedValue: NoInfer<Value> | undefined,
    callback: (value: Value) => void,
  ): void {
    const { listArr } = this;
    this.clickCallback = callback;
    // Without a selected value the rows compare with 0, so an option whose value is 0 shows as
    // selected.
    listArr.fill(options, (row, option) => row.fillData(option, selectedValue ?? 0));
    listArr.resizeToFit();
    // The list's top offset counts twice, as an equal margin above and below: a list 200 high at y
    // 10 makes a height of 220.
    this.height = listArr.height + 2 * listArr.y;
  }
}
