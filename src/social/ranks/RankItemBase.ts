/*
 * Keeps the entry that a leaderboard cell shows, so that a tap on its detail button can hand the
 * whole entry to the callback given beforehand. A subclass calls `showPlayer` while it fills
 * itself: this shows the head, lets `showScore` add a score, and returns the snapshot, so that the
 * subclass need not read the raw data again.
 */
import { GButton } from '../../platform/toolkit/GButton';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { withChildren } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { PlayerHead } from '../PlayerHead';
import type { RankEntry, RankSnapshot } from './RankEntry';
import { readSnapshot } from './readSnapshot';

/** One place of a leaderboard. */
export class RankItemBase extends withChildren(CustomComponentBase, {
  CC_labelName: GTextField,
  CC_labelAtt: GTextField,
  CC_loaderVip: GLoader,
  CC_buttonDetail: [GButton, 'onClickDetail'],
}) {
  private entry: RankEntry | undefined;
  private head: PlayerHead | undefined;
  private clickCb: ((entry: RankEntry) => void) | undefined;

  fillClickCb(clickCb: (entry: RankEntry) => void): void {
    this.clickCb = clickCb;
  }

  onClickDetail(): void {
    if (this.entry) this.clickCb?.(this.entry);
  }

  protected showPlayer(entry: RankEntry): RankSnapshot {
    const snapshot = readSnapshot(entry.batchUserData);
    this.entry = entry;
    // A cell may be filled again for another entry; its head is built once and then only shown
    // anew.
    this.head ??= new PlayerHead(this);
    this.head.show(entry.batchUserData, entry.uid);
    this.showScore(entry, snapshot);
    return snapshot;
  }

  /** For a leaderboard that is about something else than the fight power. */
  protected showScore(_entry: RankEntry, _snapshot: RankSnapshot): void {}
}
