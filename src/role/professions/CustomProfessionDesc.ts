/*
 * Fills two labels with the name and description of a profession's core; where `coreRow` finds
 * nothing, both are blanked, so that no text of an earlier fill stays.
 */
import { GTextField } from '../../platform/toolkit/GTextField';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { coreRow } from './tree';

@view
export class CustomProfessionDesc extends bound(
  CustomComponentBase,
  'ui://panelProfession/CustomProfessionDesc',
  {
    CC_labelName: GTextField,
    CC_labelDesc: GRichTextField,
  },
) {
  @CustomComponentBase.requireResourceLoaded
  fillData(professionId: string | undefined): void {
    const core = coreRow(professionId);
    this.labelName.text = core?.name ?? '';
    this.labelDesc.text = core?.desc ?? '';
  }
}
