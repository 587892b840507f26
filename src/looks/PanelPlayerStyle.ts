import { ITEM_ID } from '../config/Const';
import { db } from '../config/db';
import { Panels } from '../config/Panels';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { Timer } from '../core/flow/Timer';
import { formatCountdown } from '../core/helpers/timeTexts';
import { mgrGameTimer } from '../core/managers/mgrGameTimer';
import { mgrGame } from '../login/mgrGame';
import { GButton } from '../platform/toolkit/GButton';
import { GComponent } from '../platform/toolkit/GComponent';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { UI_EVENT } from '../platform/toolkit/uiEvents';
import { bound, listOf, pages, view } from '../ui/view';
import { PopupBase } from '../ui/views/PopupBase';
import { ViewManager } from '../ui/views/ViewManager';
import { CustomPlayerHead } from './CustomPlayerHead';
import { CustomPlayerKuang } from './CustomPlayerKuang';
import { CustomPlayerTitle } from './CustomPlayerTitle';
import { DEFAULT_FRAME_ID, DEFAULT_TITLE_ID, mgrTitle } from './mgrTitle';
import { showFrame, showHead } from './portrait';

declare module '../ui/view' {
  interface Contexts {
    PanelPlayerStyle: { curSelectPageIndex?: number };
  }
}

const PAGE = { frame: 0, title: 1, head: 2 } as const;

/** The player chooses his head picture, its frame and his title. */
@view
export class PanelPlayerStyle extends bound(PopupBase, 'ui://playerInfo/PanelPlayerStyle', {
  CC_ctrlPage: pages(3),
  CC_buttonKuang: [GButton, 'onClickKuang'],
  CC_buttonTitle: [GButton, 'onClickTitle'],
  CC_buttonHead: [GButton, 'onClickHead'],
  CC_buttonUse: [GButton, 'onClickUse'],
  CC_buttonTitleAtt: [GButton, 'onClickTitleAtt'],
  CC_listKuang: listOf(() => CustomPlayerKuang),
  CC_listTitle: listOf(() => CustomPlayerTitle),
  CC_listHead: listOf(() => CustomPlayerHead),
  CC_labelTitleName: GTextField,
  CC_labelAttDesc: GTextField,
  CC_ctrlTitleWorldBoss: pages(2),
  CC_labelTitleTime: GTextField,
  CC_labelHeadName: GTextField,
  CC_labelKuangName: GTextField,
  CC_loaderHead: GLoader,
  CC_ctrlHaveHead: pages(2),
  CC_loaderKuang: GLoader,
  CC_nodeEff: GComponent,
}) {
  override PANEL_NAME = '角色个性化界面';

  curSelectPageIndex: number = PAGE.head;
  titleIds: string[] = [];
  kuangIds: string[] = [];
  headIds: string[] = [];
  curSelectTitleId: string | undefined;
  curSelectKuangId: string | undefined;
  curSelectHeadId: string | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.listKuang.on(UI_EVENT.CLICK_ITEM, ({ kuangId }: CustomPlayerKuang) =>
      this.choose('curSelectKuangId', kuangId, mgrTitle.isHaveHeadFrame(kuangId)),
    );
    this.listTitle.on(UI_EVENT.CLICK_ITEM, ({ titleId }: CustomPlayerTitle) =>
      this.choose('curSelectTitleId', titleId, mgrTitle.isHaveTitle(titleId)),
    );
    this.listHead.on(UI_EVENT.CLICK_ITEM, ({ headId }: CustomPlayerHead) =>
      this.choose('curSelectHeadId', headId, mgrTitle.isHaveHeadSpr(headId)),
    );
    this.turnTo(this.context.curSelectPageIndex === PAGE.title ? PAGE.title : PAGE.head);
    Timer.callLoop(1, () => this.showTitleTime(), this.node);
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_TITLE_UPDATE_UI]: this.fillData,
      [MESSAGE.MSG_HEAD_FRAME_UPDATE_UI]: this.fillData,
      [MESSAGE.MSG_HEAD_SPR_UPDATE_UI]: this.fillData,
    });
  }

  fillData(): void {
    this.ctrlPage.selectedIndex = this.curSelectPageIndex;
    this.fillTitleData();
    this.fillHeadData();
    this.fillKuangData();
  }

  onClickKuang(): void {
    this.turnTo(PAGE.frame);
  }

  onClickTitle(): void {
    this.turnTo(PAGE.title);
  }

  onClickHead(): void {
    this.turnTo(PAGE.head);
  }

  onClickUse(): void {
    const { curSelectKuangId = '', curSelectTitleId = '', curSelectHeadId = '' } = this;
    if (this.curSelectPageIndex === PAGE.frame) {
      if (curSelectKuangId !== mgrTitle.getHeadFrameId()) mgrTitle.changeHeadFrame(curSelectKuangId);
    } else if (this.curSelectPageIndex === PAGE.title) {
      if (curSelectTitleId !== mgrTitle.getTitleId()) mgrTitle.changeTitle(curSelectTitleId);
    } else if (curSelectHeadId !== mgrTitle.getHeadSprId()) mgrTitle.changeHeadSpr(curSelectHeadId);
  }

  onClickTitleAtt(): void {
    ViewManager.openPanel(Panels.PanelTitleAddAtt);
  }

  private turnTo(page: number): void {
    this.curSelectPageIndex = page;
    this.fillData();
  }

  private choose(
    selection: `curSelect${'Kuang' | 'Title' | 'Head'}Id`,
    itemId: string,
    bOwned: boolean,
  ): void {
    if (!bOwned) {
      ViewManager.openPanel(Panels.PanelItemDetail, { itemId, bNotShowGo: true });
      return;
    }
    this[selection] = itemId;
    this.fillData();
  }

  private fillTitleData(): void {
    this.titleIds = ownedFirst(bestFirst(db.get_title_db()), (id) => mgrTitle.isHaveTitle(id));
    this.curSelectTitleId ??= mgrTitle.getTitleId() || DEFAULT_TITLE_ID;
    this.listTitle.fill(this.titleIds, (cell, id) => cell.fillData(id, this.curSelectTitleId));
    const title = db.get_from_title_db(this.curSelectTitleId, true);
    this.labelTitleName.text = title?.name ?? '';
    this.labelAttDesc.text = title ? title.desc2 || '无加成' : '';
    this.showTitleTime();
  }

  private fillHeadData(): void {
    const offered = Object.keys(db.get_head_spr_db()).filter(
      (id) => id !== ITEM_ID.HEAD_CHGANNEL || mgrGame.avatarUrl,
    );
    this.headIds = ownedFirst(offered, (id) => mgrTitle.isHaveHeadSpr(id));
    this.curSelectHeadId ??= this.headIds[0] ?? '';
    this.listHead.fill(this.headIds, (cell, id) => cell.fillData(id, this.curSelectHeadId));
    this.labelHeadName.text = db.get_from_head_spr_db(this.curSelectHeadId, true)?.name ?? '';
    showHead(this, this.curSelectHeadId);
  }

  private fillKuangData(): void {
    this.kuangIds = ownedFirst(bestFirst(db.get_head_frame_db()), (id) => mgrTitle.isHaveHeadFrame(id));
    const frameId = (this.curSelectKuangId ??= mgrTitle.getHeadFrameId());
    this.listKuang.fill(this.kuangIds, (cell, id) => cell.fillData(id, frameId || DEFAULT_FRAME_ID));
    this.labelKuangName.text = frameId
      ? (db.get_from_head_frame_db(frameId, true)?.name ?? '')
      : '默认头像框';
    showFrame(this.loaderKuang, this.nodeEff, frameId);
  }

  private showTitleTime(): void {
    const titleId = this.curSelectTitleId ?? '';
    const bOwned = mgrTitle.isHaveTitle(titleId);
    const endTime = bOwned ? mgrTitle.getTitleEndTime(titleId) : undefined;
    const leftS = endTime ? endTime - mgrGameTimer.getRealWorldTime() : 0;
    this.ctrlTitleWorldBoss.selectedIndex = leftS > 0 ? 1 : 0;
    if (leftS > 0) this.labelTitleTime.text = formatCountdown(leftS);
    else this.labelTitleTime.text = bOwned && !endTime ? '永久有效' : '';
  }
}

function bestFirst(table: Readonly<Record<string, { quality: number }>>): string[] {
  return Object.keys(table).sort((a, b) => table[b].quality - table[a].quality);
}

function ownedFirst(ids: string[], isOwned: (id: string) => boolean): string[] {
  return ids.sort((a, b) => Number(isOwned(b)) - Number(isOwned(a)));
}
