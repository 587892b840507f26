import { pages, withChildren } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';

/** A head, a frame or a title in a list to choose from. On each of its controllers page 0 means yes. */
export class LookCellBase extends withChildren(CustomComponentBase, {
  CC_ctrlSelect: pages(2),
  CC_ctrlUnlock: pages(2),
  CC_ctrlUse: pages(2),
}) {
  bUnlock = false;
  bUse = false;

  protected showMarks({ bUnlock, bUse, bSelected }: Record<'bUnlock' | 'bUse' | 'bSelected', boolean>): void {
    this.bUnlock = bUnlock;
    this.bUse = bUse;
    this.ctrlUnlock.selectedIndex = bUnlock ? 0 : 1;
    this.ctrlUse.selectedIndex = bUse ? 0 : 1;
    this.ctrlSelect.selectedIndex = bSelected ? 0 : 1;
  }
}
