import type { PLAY_METHOD } from '../../config/PLAY_METHOD';
import { mgrPlayMethod } from '../../role/mgrPlayMethod';
import { pages, withChildren } from '../../ui/view';
import { CustomLabelBase } from '../../ui/views/CustomLabelBase';

/** The tab of a page that lies behind a feature's lock. Its screen takes the clicks. */
export abstract class WorkshopTabBase extends withChildren(CustomLabelBase, { CC_ctrlUnlock: pages(2) }) {
  fillData(feature: PLAY_METHOD): void {
    this.ctrlUnlock.selectedIndex = mgrPlayMethod.isPlayMethodUnlocked(feature) ? 0 : 1;
  }
}
