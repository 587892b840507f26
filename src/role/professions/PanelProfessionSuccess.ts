/*
 * Shows in a popup what a trial or a line change led to: the former profession beside the present
 * one, a won or lost page, and a figure of the present profession. The former one has to come in
 * with the context, while the present one is read from `mgrRole`.
 */
import { Figure } from '../../looks/Figure';
import { Color } from '../../platform/math/Color';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, pages, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { mgrRole } from '../mgrRole';
import { professionRow } from './tree';

declare module '../../ui/view' {
  interface Contexts {
    PanelProfessionSuccess: { bSuccess: boolean; lastProfessionId: string | null; endCallback?: () => void };
  }
}

/** How a trial, or a change of the line, has ended. */
@view
export class PanelProfessionSuccess extends bound(PopupBase, 'ui://panelProfession/PanelProfessionSuccess', {
  CC_labelCurProfession: GTextField,
  CC_labelNextProfession: GTextField,
  CC_ctrlSuc: pages(2),
  CC_nodeSpine: GComponent,
}) {
  override PANEL_NAME = '转生结算界面';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { bSuccess, lastProfessionId, endCallback } = this.context;
    const profession = mgrRole.getProfession();
    // Handed over before the early return, so the callback is in place even when no former
    // profession was given.
    this.onClose(endCallback);
    if (!lastProfessionId) return;
    showName(this.labelCurProfession, lastProfessionId);
    showName(this.labelNextProfession, profession);
    this.ctrlSuc.selectedIndex = bSuccess ? 0 : 1;
    new Figure(this.nodeSpine).show({ profession });
  }
}

/**
 * A profession without a row blanks the label and leaves its colour as it was.
 */
function showName(label: GTextField, profession: string | null): void {
  const row = professionRow(profession);
  label.text = row?.name ?? '';
  if (row) label.color = Color.fromHex(row.nameColor);
}
