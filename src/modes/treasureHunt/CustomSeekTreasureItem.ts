/*
 * Draws what lies at one cell of the treasure grid: a figure, a door, a bomb, an item or nothing.
 * Each fill reads the block afresh from the manager, so the cell keeps no copy that could go
 * stale, only the note that its door effect has been made.
 */
import { db } from '../../config/db';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GLoader } from '../../platform/toolkit/GLoader';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { type Block, figureCellsOf, TREASURE_HUNT_BLOCK_CATEGORY } from './huntRules';
import { mgrTreasureHunt } from './mgrTreasureHunt';

/** The controller's pages, in the order of `TREASURE_HUNT_BLOCK_CATEGORY`. */
const LOOKS = ['NONE', 'FIGURE1', 'FIGURE2', 'FIGURE3', 'DOOR', 'BOMB', 'ITEM'] as const;

/** What lies under a block. */
@view
export class CustomSeekTreasureItem extends bound(
  CustomComponentBase,
  'ui://panelSeekTreasure/CustomSeekTreasureItem',
  {
    CC_stateCtrl: pages(...LOOKS),
    CC_loaderItemIcon: GLoader,
    CC_nodeDoorRoot: GComponent,
  },
) {
  /**
   * The effect is added once and never taken off here, so a refill with the same door must not
   * stack a second one.
   */
  private bHasDoor = false;

  @CustomComponentBase.requireResourceLoaded
  fillData(row: number, col: number): void {
    const block = mgrTreasureHunt.getBlock(row, col);
    // The category serves as an index into `LOOKS`: 6 with an amount of 3 gives ITEM, while an
    // amount of 0 gives NONE.
    const look = block && isShown(block, row, col) ? LOOKS[block.category] : 'NONE';
    this.stateCtrl.selectedPage = look;
    if (look === 'ITEM') this.loaderItemIcon.url = db.get_from_item_db(block!.itemId)?.icon;
    if (look === 'DOOR' && !this.bHasDoor) {
      this.bHasDoor = true;
      mgrTip.showLocalEffect('game/Chuansongmen_01', this.nodeDoorRoot);
    }
  }
}

/** A figure's upper left cell shows all of it. */
function isShown(block: Block, row: number, col: number): boolean {
  const [anchor] = figureCellsOf(block);
  // Must come before the amount test, because a figure's amount is a column and may be 0. With
  // itemId '1' and amount 2, only the cell at row 1, column 2 draws the figure.
  if (anchor) return anchor.row === row && anchor.col === col;
  return block.category === TREASURE_HUNT_BLOCK_CATEGORY.DOOR || block.amount > 0;
}
