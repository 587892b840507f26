/*
 * Draws one level of a track: its two lists of rewards and how the level stands to the highest one
 * reached. Filling it also stores the level and the two click handlers, which the list listeners
 * look up at the time of a tap.
 */
import { UI_EVENT } from '../../platform/toolkit/uiEvents';
import { listOf, pages, withChildren } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import type { RewardTrackManager } from './RewardTrackManager';
import { TrackCellBase } from './TrackCellBase';

export type RewardClick = (level: number, index: number) => void;

/** One level of a track, with the rewards of both lanes. */
export abstract class TrackRowBase extends withChildren(CustomComponentBase, {
  CC_list1: listOf(() => TrackCellBase),
  CC_list2: listOf(() => TrackCellBase),
  CC_ctrlBCurLv: pages(2),
  CC_ctrlBUnlock: pages(2),
  CC_ctrlBNextUnlock: pages(2),
  CC_ctrlBLast: pages(2),
}) {
  protected abstract get manager(): typeof RewardTrackManager;
  level = 0;
  private onNormal: RewardClick | undefined;
  private onExtra: RewardClick | undefined;

  protected abstract showLevel(level: number): void;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Attached once, on load. They read the fields at each tap, so a row that is filled again for
    // another level reports the new one.
    this.list1.on(UI_EVENT.CLICK_ITEM, ({ index }: TrackCellBase) => this.onNormal?.(this.level, index));
    this.list2.on(UI_EVENT.CLICK_ITEM, ({ index }: TrackCellBase) => this.onExtra?.(this.level, index));
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(level: number, onNormal: RewardClick, onExtra: RewardClick, bLast: boolean): void {
    const row = this.manager.track.levels().find((one) => one.level === level);
    // An unknown level leaves the row as it was, old handlers included.
    if (!row) return;
    const reached = this.manager.getCurUnlockMaxLevel();
    this.level = level;
    this.onNormal = onNormal;
    this.onExtra = onExtra;
    this.showLevel(level);
    // With 5 reached, level 4 gives 0, 1, 1 on these three controllers, level 5 gives 1, 1, 0 and
    // level 6 gives 0, 0, 0.
    this.ctrlBCurLv.selectedIndex = Number(reached === level);
    this.ctrlBUnlock.selectedIndex = Number(reached >= level);
    this.ctrlBNextUnlock.selectedIndex = Number(reached > level);
    this.ctrlBLast.selectedIndex = Number(bLast);
    this.list1.fill(row.rewardItems, (cell, pair, i) => cell.fillData(level, true, i, ...pair));
    this.list2.fill(row.extraItems, (cell, pair, i) => cell.fillData(level, false, i, ...pair));
  }
}
