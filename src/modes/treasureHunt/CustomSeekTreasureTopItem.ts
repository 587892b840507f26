/*
 * Draws the cover over one cell of the treasure grid: whole, cracked or gone. The page comes from
 * the block's click counts at each fill, which also stores the cell's place. That stored place is
 * what a tap is sent with, what picks out the cover's own blast message, and what delays its
 * regrowth on a new floor.
 */
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import type { Skeleton } from '../../platform/engine/Skeleton';
import { tween } from '../../platform/engine/Tween';
import { addSkeleton, playSkeleton } from '../../ui/showSkeleton';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { type Cell, isOpen } from './huntRules';
import { mgrTreasureHunt } from './mgrTreasureHunt';

const BLAST = '2d/spine/ui_baokai_d/ui_baokai';

/** The block that covers a cell. */
@view
export class CustomSeekTreasureTopItem extends bound(
  CustomComponentBase,
  'ui://panelSeekTreasure/CustomSeekTreasureTopItem',
  {
    CC_stateCtrl: pages('COMPLETE', 'BREAK', 'NONE'),
  },
) {
  row = 0;
  col = 0;
  /**
   * Made at the first blast and used again for later ones.
   */
  private blast: Skeleton | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, {
      // The message reaches the covers with no addressee, so each compares the place with its own.
      [MESSAGE.TRESURE_HUNT_BOOM]: ({ row, col }: Cell) =>
        row === this.row && col === this.col && this.explode(),
    });
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(row: number, col: number): void {
    this.row = row;
    this.col = col;
    const block = mgrTreasureHunt.getBlock(row, col);
    // With 2 clicks needed, 0 gives COMPLETE, 1 gives BREAK and 2 gives NONE. Without a block the
    // page stays as it was.
    if (block) this.stateCtrl.selectedPage = isOpen(block) ? 'NONE' : block.clickCount ? 'BREAK' : 'COMPLETE';
  }

  /** The old block fades, and that of the next floor grows in its place, row after row. */
  regrow(done: () => void): void {
    tween(this.getChildAt(0)!)
      .to(0.3, { alpha: 0 })
      .set({ scaleX: 0.4, scaleY: 0.4 })
      .call(() => {
        // Swapped while the old cover is fully transparent, so the change is not seen. Row 0 then
        // waits 0.3 s and row 5 waits 0.8 s before growing.
        this.stateCtrl.selectedPage = 'COMPLETE';
      })
      .delay(0.3 + 0.1 * this.row)
      .to(0.2, { alpha: 1, scaleX: 1, scaleY: 1 }, { easing: 'sineOut' })
      .call(done)
      .start();
  }

  private explode(): void {
    this.blast ??= addSkeleton(this);
    this.blast.node.setPosition(this.width / 2, 35 - this.height);
    this.blast.node.setScale(1.25, 1.25);
    playSkeleton(this.blast, BLAST, 'skill', false);
  }
}
