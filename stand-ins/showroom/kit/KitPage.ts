/*
 * Shows the kit's full-screen page with two coin bars, tabs for day and week, and a list of sample
 * tasks. The list is filled once, after loading; the tab buttons only change the controller's page
 * and leave the tasks as they are.
 */
import { ITEM_ID } from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import { CustomCoinBar } from '../../../src/items/CustomCoinBar';
import { GButton } from '../../../src/platform/toolkit/GButton';
import { GComponent } from '../../../src/platform/toolkit/GComponent';
import type { GProgressBar } from '../../../src/ui/controls/GProgressBar';
import { bound, listOf, own, pages, view } from '../../../src/ui/view';
import { PanelStype } from '../../../src/ui/views/PanelStype';
import { KitBase } from './KitBase';
import { GOODS } from './kitPackage';

@view
export class KitPage extends bound(KitBase, 'ui://kit/KitPage', {
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_buttonDay: [GButton, 'onClickDay'],
  CC_buttonWeek: [GButton, 'onClickWeek'],
  CC_coins: own(() => CustomCoinBar),
  CC_ctrlPage: pages('day', 'week'),
  CC_energy: own(() => CustomCoinBar),
  CC_listTasks: listOf(() => GComponent),
}) {
  override _getPanelStyle(): PanelStype {
    return PanelStype.full;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.coins.fillData(ITEM_ID.PAY_CURRENCY, true);
    this.energy.fillData(ITEM_ID.ENERGY, true);
    this.listTasks.fill(GOODS, (task, itemId, i) => {
      // Positions start at 0 and the frames' names at 1, so the six goods use quality_1 to
      // quality_6.
      task.getChild('frame')!.icon = `ui://base/quality_${i + 1}`;
      task.getChild('icon')!.icon = db.get_from_item_db(itemId)?.icon;
      // Agrees with the state below: positions 0 and 3 are open and show 0 and 18, while the done
      // and taken ones show a full bar.
      task.getChild<GProgressBar>('bar')!.value = i % 3 ? 100 : 6 * i;
      task.getController('state')!.selectedIndex = i % 3;
    });
  }

  onClickDay(): void {
    this.ctrlPage.selectedPage = 'day';
  }
  onClickWeek(): void {
    this.ctrlPage.selectedPage = 'week';
  }
}
