/*
 * Lets the player choose an equipment part: it opens with the part from its context marked, and a
 * choice calls back and closes the panel.
 */
import type { EQUIPMENT_PART } from '../../config/Const';
import { GButton } from '../../platform/toolkit/GButton';
import { bound, own, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { CustomDivineBlessingPart } from './CustomDivineBlessingPart';
import type { ChoosePart } from './CustomDivineBlessingPartItem';

/**
 * Declaration merging adds this panel's entry to the shared Contexts interface, which gives its
 * context a type.
 */
declare module '../../ui/view' {
  interface Contexts {
    PanelDivineBlessingSelectPart: { part: EQUIPMENT_PART; callback?: ChoosePart };
  }
}

@view
export class PanelDivineBlessingSelectPart extends bound(
  CustomPanelBase,
  'ui://divineBlessing/PanelDivineBlessingSelectPart',
  { CC_buttonClose: [GButton, 'onClickClose'], CC_compPart: own(() => CustomDivineBlessingPart) },
) {
  override PANEL_NAME = '神之赐福-选择部位';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.compPart.fillData(this.context.part, (part) => {
      // A tap on the part already marked calls back as well; PanelDivineBlessing ignores it in
      // setCurSelectPart.
      this.context.callback?.(part);
      this.close();
    });
  }
}
