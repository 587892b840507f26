/*
 * Shows one martial soul at a time, with its lock buttons, its use or put-down button and a tip
 * for either of two skills. The panel itself remembers just the chosen soul and the open tip;
 * select() changes the soul, and fill() redraws the rest from mgrWuhun and the config tables.
 * Actions go through mgrWuhun and redraw on success, as does a change in the amount of a soul or
 * lock item. Locks and talents open in panels of their own.
 */
import { db } from '../config/db';
import { Panels } from '../config/Panels';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { GButton } from '../platform/toolkit/GButton';
import { GComponent } from '../platform/toolkit/GComponent';
import { UI_EVENT } from '../platform/toolkit/uiEvents';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { mgrTip } from '../ui/feedback/mgrTip';
import { addSkeleton, playSkeleton } from '../ui/showSkeleton';
import { bound, listOf, pages, view } from '../ui/view';
import { PageBase } from '../ui/views/PageBase';
import { ViewManager } from '../ui/views/ViewManager';
import { CustomWuhunItem } from './CustomWuhunItem';
import { mgrWuhun } from './mgrWuhun';
import { lockIdsOf } from './soulRules';

const CHAINS = '2d/spine/tielian_d/tielian';
const SLOTS = [1, 2, 3, 4, 5] as const;
const SKILL_TIP_TYPE = 3;
const LOCK = pages(2);

/** The martial souls: one at a time, amid its five locks. */
@view
export class PanelWuhun extends bound(PageBase, 'ui://wuhun/PanelWuhun', {
  CC_list: listOf(() => CustomWuhunItem),
  CC_button1: GButton,
  CC_button2: GButton,
  CC_button3: GButton,
  CC_button4: GButton,
  CC_button5: GButton,
  CC_ctrlLock1: LOCK,
  CC_ctrlLock2: LOCK,
  CC_ctrlLock3: LOCK,
  CC_ctrlLock4: LOCK,
  CC_ctrlLock5: LOCK,
  CC_ctrlItemId: pages<string>('wuhun_1', 'wuhun_2'),
  CC_ctrlEff1: pages(6),
  CC_ctrlBtn: pages('putDown', 'use', 'noOwn'),
  CC_ctrlTipType: pages(4),
  CC_buttonUse: [GButton, 'onClickUse'],
  CC_buttonPutDown: [GButton, 'onClickPutDown'],
  CC_buttonNoOwn: [GButton, 'onClickNoOwn'],
  CC_buttonSkill1: [GButton, 'onClickSkill1'],
  CC_buttonSkill2: [GButton, 'onClickSkill2'],
  CC_buttonAdd: [GButton, 'onClickBonuses'],
  CC_buttonTalent: [GButton, 'onClickTalent'],
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_buffDesc: GComponent,
  CC_labelCurDesc: GRichTextField,
  CC_nodeSuoLianRoot: GComponent,
}) {
  override PANEL_NAME = '武魂界面';
  private soulId = '';
  private openSkill: 1 | 2 | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.list.on(UI_EVENT.CLICK_ITEM, ({ itemId }: CustomWuhunItem) => this.select(itemId));
    // Slots count from 1 to match the control names, lock ids from 0: button3 opens the lock at
    // index 2.
    for (const slot of SLOTS) this[`button${slot}`].onClick(() => this.openLock(slot - 1));
    playSkeleton(addSkeleton(this.nodeSuoLianRoot), CHAINS, 'idle', true);
    // Opens on the active soul, or on the first row of the soul table when none is active.
    this.select(mgrWuhun.getCurWuhunItemId() ?? Object.keys(db.get_wuhun_db())[0]);
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: ({ itemId }) => {
        // Souls and locks are owned as items, so a change to one of theirs can alter what is shown
        // here; other items are ignored.
        if (db.get_from_wuhun_db(itemId, true) || db.get_from_wuhun_suo_db(itemId, true)) this.fill();
      },
    });
  }

  onClickUse(): void {
    mgrWuhun.activeWuhun(this.soulId, (ok) => ok && this.fill());
  }

  onClickPutDown(): void {
    mgrWuhun.uninstallWuhun((ok) => ok && this.fill());
  }

  onClickNoOwn(): void {
    mgrTip.showMsgTip('未拥有');
  }

  onClickSkill1(): void {
    // A second click on the same button closes the tip, while a click on the other button switches
    // it to that skill.
    this.showSkill(this.openSkill === 1 ? undefined : 1);
  }

  onClickSkill2(): void {
    this.showSkill(this.openSkill === 2 ? undefined : 2);
  }

  onClickBonuses(): void {
    if (mgrWuhun.isHaveAnySuo()) ViewManager.openPanel(Panels.PanelWuhunAttributeDetail);
    else mgrTip.showMsgTip('解锁天赋锁后，获得属性加成');
  }

  onClickTalent(): void {
    // The talent screen stays shut until each lock of the soul shown is owned, whether or not that
    // soul is the active one.
    if (mgrWuhun.isOwnOneWuhunAllSuo(this.soulId))
      ViewManager.openPanel(Panels.PanelWuhunTalent, { wuhunItemId: this.soulId });
    else mgrTip.showMsgTip('解锁全部武魂锁后开放');
  }

  private openLock(index: number): void {
    this.showSkill(undefined);
    ViewManager.openPanel(Panels.PanelWuhunSuo, { suoId: lockIdsOf(this.soulId)[index], index });
  }

  private select(soulId: string): void {
    // Clicking the soul already shown changes nothing, so an open skill tip stays open.
    if (soulId === this.soulId) return;
    this.soulId = soulId;
    // The tip's text belongs to the previous soul, so it is closed before the new one is drawn.
    this.showSkill(undefined);
    this.fill();
  }

  private fill(): void {
    // The callback of a request can run after the panel has been closed, when its controls must no
    // longer be touched.
    if (this.isDisposed) return;
    const { soulId } = this;
    for (const slot of SLOTS) {
      const lockId = lockIdsOf(soulId)[slot - 1];
      const bOwned = mgrWuhun.isOwnWuhunSuo(lockId);
      const button = this[`button${slot}`];
      button.getChild('tex')!.icon = db.get_from_wuhun_suo_db(lockId)?.icon ?? '';
      button.getController('unlock')!.selectedIndex = Number(bOwned);
      // This page runs opposite to the button's own: an owned lock sets unlock to 1 and ctrlLock
      // to 0.
      this[`ctrlLock${slot}`].selectedIndex = Number(!bOwned);
    }
    this.ctrlItemId.selectedPage = soulId;
    // Counts the owned locks, 0 to 5, which is why the controller has six pages.
    this.ctrlEff1.selectedIndex = mgrWuhun.getUnlockedLockNum(soulId);
    const bActive = soulId === mgrWuhun.getCurWuhunItemId();
    // Being active is tested before being owned, so the active soul offers putDown and never use.
    this.ctrlBtn.selectedPage = bActive ? 'putDown' : mgrWuhun.isOwnWuhun(soulId) ? 'use' : 'noOwn';
    this.list.fill(Object.keys(db.get_wuhun_db()), (row, id) => row.fillData(id, id === soulId));
  }

  private showSkill(skill: 1 | 2 | undefined): void {
    this.openSkill = skill;
    this.buffDesc.visible = !!skill;
    if (!skill) return;
    const { x, y, height } = this[`buttonSkill${skill}`];
    // Moves the tip up by half the button's height: a button at y 400 with height 80 puts it at
    // 360.
    this.buffDesc.setPosition(x, y - height / 2);
    this.ctrlTipType.selectedIndex = SKILL_TIP_TYPE;
    this.labelCurDesc.text = db.get_from_wuhun_db(this.soulId)?.[`skillDesc${skill}`] ?? '';
  }
}
