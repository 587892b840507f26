/*
 * Shows another player in four tabs, all drawn from the snapshot inside his leaderboard entry.
 * Loading reads the snapshot, sets the lock on each tab button and opens the role tab. Every tab
 * change goes through `turnTo`, which refuses tabs with nothing to show and fills a page on its
 * first visit only.
 */
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, own, pages, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { showPlainText } from '../PlayerHead';
import type { RankEntry, RankSnapshot } from '../ranks/RankEntry';
import { readSnapshot } from '../ranks/readSnapshot';
import { CustomRankDetailPetPage } from './CustomRankDetailPetPage';
import { CustomRankDetailRolePage } from './CustomRankDetailRolePage';
import { CustomRankDetailRunePage } from './CustomRankDetailRunePage';
import { CustomRankDetailTalentPage } from './CustomRankDetailTalentPage';

declare module '../../ui/view' {
  interface Contexts {
    PanelRankRoleDetail: { rankData: RankEntry };
  }
}

/**
 * Ties a tab's button to its page. The literal names let the panel index itself with them in a
 * typed way.
 */
interface Tab {
  button: 'buttonBase' | 'buttonTalent' | 'buttonPet' | 'buttonRune';
  page: 'comRole' | 'comTalent' | 'comPet' | 'comRune';
  /** The tip for a player who has nothing to show there. */
  lacks?(snapshot: RankSnapshot): string | false;
}

/**
 * The keys double as page names of `ctrlPage`, so both must be changed together. `satisfies`
 * checks the entries yet keeps the keys literal for `turnTo`.
 */
const TABS = {
  role: { button: 'buttonBase', page: 'comRole' },
  talent: {
    button: 'buttonTalent',
    page: 'comTalent',
    lacks: ({ learnedTalentIds }) => !learnedTalentIds.length && '该玩家暂无天赋',
  },
  pet: { button: 'buttonPet', page: 'comPet', lacks: ({ petData }) => !petData && '该玩家暂无宠物' },
  rune: {
    button: 'buttonRune',
    page: 'comRune',
    // Puts the runes in use and those of all cores into one list and looks for a real id. Null
    // entries stand for empty holes: [null] and [null, 'a'] give [null, null, 'a'], which unlocks
    // the tab.
    lacks: ({ usingRuneIds, core2runeIds }) =>
      ![usingRuneIds, ...Object.values(core2runeIds)].flat().some(Boolean) && '该玩家暂无符文',
  },
} satisfies Record<string, Tab>;

/** Another player, drawn from his entry on a leaderboard alone. */
@view
export class PanelRankRoleDetail extends bound(PopupBase, 'ui://rankDetail/PanelRankRoleDetail', {
  CC_ctrlPage: pages('role', 'talent', 'pet', 'rune'),
  CC_comRole: own(() => CustomRankDetailRolePage),
  CC_comTalent: own(() => CustomRankDetailTalentPage),
  CC_comPet: own(() => CustomRankDetailPetPage),
  CC_comRune: own(() => CustomRankDetailRunePage),
  CC_buttonBase: [GButton, 'onClickBase'],
  CC_buttonTalent: [GButton, 'onClickTalent'],
  CC_buttonPet: [GButton, 'onClickPet'],
  CC_buttonRune: [GButton, 'onClickRune'],
  CC_labelUid: GTextField,
  CC_buttonCopy: [GButton, 'onClickCopy'],
}) {
  override PANEL_NAME = '关卡排行榜角色详情界面';
  private snapshot!: RankSnapshot;
  /**
   * Tabs whose page has been filled. The snapshot does not change while the panel is open, so one
   * filling is enough.
   */
  private readonly filled = new Set<Tab>();

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { rankData } = this.context;
    console.log('PanelRankRoleDetail.fillData', JSON.stringify(rankData));
    // Must come before the loop and `turnTo`, since both judge the tabs by this snapshot.
    this.snapshot = readSnapshot(rankData.batchUserData);
    // The pages of `bLock` are named "true" and "false", hence the boolean turned into text. Tabs
    // without `lacks` are never locked.
    for (const { button, lacks } of Object.values<Tab>(TABS))
      this[button].getController('bLock')!.selectedPage = `${!!lacks?.(this.snapshot)}`;
    showPlainText(this.labelUid, `角色UID:${rankData.uid}`);
    this.turnTo('role');
  }

  onClickBase(): void {
    this.turnTo('role');
  }

  onClickTalent(): void {
    this.turnTo('talent');
  }

  onClickPet(): void {
    this.turnTo('pet');
  }

  onClickRune(): void {
    this.turnTo('rune');
  }

  onClickCopy(): void {
    // Copies the bare uid, without the prefix shown in the label.
    SdkBridgeQVSDKV7.setClipboardData(this.context.rankData.uid);
    mgrTip.showMsgTip('角色UID已复制到粘贴板');
  }

  private turnTo(name: keyof typeof TABS): void {
    const tab: Tab = TABS[name];
    // A locked button still reacts to a tap: the tip says why, and the current page stays.
    const tip = tab.lacks?.(this.snapshot);
    if (tip) {
      mgrTip.showMsgTip(tip);
      return;
    }
    this.ctrlPage.selectedPage = name;
    // The uid is passed to whichever page is filled, though only the role page takes it.
    if (!this.filled.has(tab)) this[tab.page].fillData(this.snapshot, this.context.rankData.uid);
    this.filled.add(tab);
  }
}
