/*
 * Shows one item that can be chosen as the up item, with its frame and a mark if it is selected.
 */
import { showQualityFrame } from '../../../items/qualityLook';
import { GLoader } from '../../../platform/toolkit/GLoader';
import { bound, pages, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import { ascensionBy } from './petWheelRules';

const FRAME_QUALITY = 5;

@view
export class CustomPetWheelUpChoose extends bound(
  CustomComponentBase,
  'ui://petWheel/CustomPetWheelUpChoose',
  {
    CC_ctrlBSelect: pages(2),
    CC_loaderBg: GLoader,
    CC_loaderIcon: GLoader,
  },
) {
  /**
   * Public, so that the row can be asked which item it shows.
   */
  itemId = '';

  fillData(itemId: string, bSelected: boolean): void {
    this.itemId = itemId;
    this.ctrlBSelect.selectedIndex = Number(bSelected);
    // The icon comes from the ascension; without one the loader gets no address.
    this.loaderIcon.url = ascensionBy(itemId)?.icon2;
    showQualityFrame(this.loaderBg, FRAME_QUALITY);
  }
}
