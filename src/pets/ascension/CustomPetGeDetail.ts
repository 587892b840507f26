/*
 * Shows one ascension level in the detail list, with its title, its effect and whether it counts
 * as reached.
 */
import type { Row } from '../../config/tables';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

@view
export class CustomPetGeDetail extends bound(CustomComponentBase, 'ui://petGe/CustomPetGeDetail', {
  CC_ctrlBUnlock: pages(2),
  CC_labelDesc: GTextField,
  CC_labelName: GTextField,
}) {
  @CustomComponentBase.requireResourceLoaded
  fillData({ geDesc, skillDesc }: Row<'pet_ge_db'>, bReached: boolean): void {
    this.labelName.text = geDesc;
    this.labelDesc.text = skillDesc;
    // The caller decides what counts as reached; true selects page 1, false page 0.
    this.ctrlBUnlock.selectedIndex = Number(bReached);
  }
}
