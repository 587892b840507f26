import { GComponent } from '../../platform/toolkit/GComponent';
import { GTextField } from '../../platform/toolkit/GTextField';
import { type ActivityDays, tipTextsOf } from './activityTexts';

/** The children of the tip that the list and the calendar show of one activity. */
export const TIP_BINDINGS = {
  CC_labelCurDesc: GTextField,
  CC_labelCurName: GTextField,
  CC_labelCurTime: GTextField,
  CC_nodeCurTip: GComponent,
} as const;

interface TipHolder extends Record<'labelCurName' | 'labelCurDesc' | 'labelCurTime', GTextField> {
  nodeCurTip: GComponent;
  /** The entry whose tip is shown; -1 for none. */
  curChooseIdx: number;
}

export function hideTip(holder: TipHolder): void {
  holder.curChooseIdx = -1;
  holder.nodeCurTip.visible = false;
}

/** Shows the tip of this entry, or hides it when it is the one that is shown. */
export function toggleTip(holder: TipHolder, index: number, days: ActivityDays, originS: number): void {
  if (holder.curChooseIdx === index) {
    hideTip(holder);
    return;
  }
  holder.curChooseIdx = index;
  holder.nodeCurTip.visible = true;
  [holder.labelCurName.text, holder.labelCurDesc.text, holder.labelCurTime.text] = tipTextsOf(days, originS);
}
