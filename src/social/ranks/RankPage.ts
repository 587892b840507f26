/*
 * Connects a view's leaderboard widgets with the cache in `mgrRank`. The constructor draws what is
 * already cached, listens for changes, and only then asks for the first page, so a reply finds the
 * listeners in place. Replies reach the screen through bus messages, while the callback `onAnswer`
 * merely allows the next pull. A view prepares its widgets with `rankChildren` and then hands
 * itself to `RankPage`.
 */
import { Panels } from '../../config/Panels';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { type ICaller, MsgHandler } from '../../core/bus/MsgHandler';
import type { GList } from '../../platform/toolkit/GList';
import { UI_EVENT } from '../../platform/toolkit/uiEvents';
import { listOf, own } from '../../ui/view';
import { ViewManager } from '../../ui/views/ViewManager';
import { mgrRank } from './mgrRank';
import type { RankBottomItem } from './RankBottomItem';
import type { RankEntry, RankId } from './RankEntry';
import type { RankTopItem } from './RankTopItem';
import { MEDALS } from './rankLooks';

type ClassOf<T> = () => abstract new (...args: any[]) => T;

/** The children that every view with a leaderboard binds. */
export function rankChildren(top: ClassOf<RankTopItem>, row: ClassOf<RankBottomItem>) {
  return {
    CC_com1: own(top),
    CC_com2: own(top),
    CC_com3: own(top),
    CC_itemMy: own(row),
    CC_list: listOf(row),
  };
}

interface RankView extends Readonly<Record<'com1' | 'com2' | 'com3', RankTopItem>> {
  readonly itemMy: RankBottomItem;
  readonly list: GList<RankBottomItem>;
}

function openDetail(rankData: RankEntry): void {
  ViewManager.openPanel(Panels.PanelRankRoleDetail, { rankData });
}

/** Works a view's podium, list and own row for as long as the view lives. A pull past the list's end reads on. */
export class RankPage {
  /**
   * True from the start, because the constructor asks at once. While it is true, pulls are
   * ignored, so that impatient pulling does not ask for the same places twice.
   */
  private bRequesting = true;

  /** @param onOwnEntry for a view that shows more by the player's place than his row */
  constructor(
    private readonly view: RankView & ICaller,
    private readonly rankId: RankId,
    private readonly onOwnEntry?: () => void,
  ) {
    view.list.setVirtual();
    view.list.scrollPane!.alwaysPullable = true;
    view.list.on(UI_EVENT.PULL_UP_RELEASE, () => this.onPullUpRelease());
    for (const place of [view.com1, view.com2, view.com3, view.itemMy]) place.fillClickCb(openDetail);
    this.showList();
    this.showOwn();
    MsgHandler.registerListeners(view, {
      [MESSAGE.MSG_RANK_LIST_REFRESH]: (news) => {
        // News of the previous period is ignored, since the page shows the current one.
        if (news.rankId === rankId && !news.bLast) this.showList();
      },
      [MESSAGE.MSG_RANK_USER_REFRESH]: (news) => {
        if (news.rankId === rankId) this.showOwn();
      },
    });
    mgrRank.requestCompletedRankInfos(rankId, this.onAnswer);
  }

  private readonly onAnswer = (): void => {
    this.bRequesting = false;
  };

  private onPullUpRelease(): void {
    console.log('onPullUpRelease');
    if (this.bRequesting) return;
    this.bRequesting = true;
    mgrRank.requestMoreRankRangeList(this.rankId, this.onAnswer);
  }

  private showList(): void {
    const { com1, com2, com3, list } = this.view;
    const entries = mgrRank.getRankInfos(this.rankId);
    [com1, com2, com3].forEach((podium, i) => {
      // A podium step is found by rank and not by index: if the ranks are 1, 3 and 4, the second
      // step is hidden and the third still gets its own player.
      const entry = entries.find(({ rank }) => rank === String(i + 1));
      podium.visible = !!entry;
      if (entry) podium.fillData(entry);
    });
    list.fill(entries.slice(MEDALS), (row, entry) => {
      row.fillClickCb(openDetail);
      row.fillData(entry, false, entry.uid === mgrRank.getMyRankUid());
    });
  }

  private showOwn(): void {
    const entry = mgrRank.getCurSelfInfo(this.rankId);
    this.view.itemMy.visible = !!entry;
    if (entry) this.view.itemMy.fillData(entry, true, true);
    // Runs even without an own entry, so that the view can also show that the player has no place.
    this.onOwnEntry?.();
  }
}
