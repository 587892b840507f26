/*
 * Describes the loot dialog: one well holds the item list and, layered on the same place, the
 * words for an empty bag.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { dialog, itemRoom, nothing, well } from '../kit';
import { layers } from '../layout';

const gameBag: PackageForm = {
  name: 'gameBag',
  items: [
    dialog({ name: 'PanelGameBag', title: '战利品', hint: '点击空白处继续战斗' }, [
      well(layers([itemRoom('CC_listItems', 3.4), nothing('CC_nodeNoneReward', '还没有战利品')])),
    ]),
  ],
};
export default gameBag;
