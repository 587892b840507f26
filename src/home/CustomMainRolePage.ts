/*
 * Runs the hero's page: his figure and pet, worn gear, level, a bag in tabs and the breaking down
 * of gear. Messages about items, levels and gear only set `bNeedRefresh`, and the next `update`
 * answers them with one `fillData`, however many came in. `fillData` loads the current tab into
 * `itemDatas`, which the cells, the break button and the break guide then read. Buttons, growth
 * and power are renewed in every frame, as they can change without such a message.
 */
import { PetAvatar } from '../battle/view/avatars/PetAvatar';
import type { RoleAvatar } from '../battle/view/avatars/RoleAvatar';
import { CLOTHING_TYPE, ITEM_ID } from '../config/Const';
import { db } from '../config/db';
import { Panels } from '../config/Panels';
import { PLAY_METHOD } from '../config/PLAY_METHOD';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { formatSigal2Chinese } from '../core/helpers/numbers';
import { CustomOneKeyBreakSetting } from '../equipment/CustomOneKeyBreakSetting';
import { CustomWearEquipment } from '../equipment/CustomWearEquipment';
import { mgrEquipment } from '../equipment/mgrEquipment';
import { CustomItem } from '../items/CustomItem';
import type { ItemStack } from '../items/itemTypes';
import { mgrItems } from '../items/mgrItems';
import { openItemDetail } from '../items/openItemDetail';
import { mgrTitle } from '../looks/mgrTitle';
import { mgrPet } from '../pets/mgrPet';
import type { Skeleton } from '../platform/engine/Skeleton';
import { Color } from '../platform/math/Color';
import { GButton } from '../platform/toolkit/GButton';
import { GComponent } from '../platform/toolkit/GComponent';
import { GGroup } from '../platform/toolkit/GGroup';
import { GImage } from '../platform/toolkit/GImage';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { growthPercentOf } from '../role/levelRules';
import { mgrPlayMethod } from '../role/mgrPlayMethod';
import { mgrRole } from '../role/mgrRole';
import type { GEvent } from '../ui/controls/GEvent';
import { GProgressBar } from '../ui/controls/GProgressBar';
import { GuideManager } from '../ui/feedback/GuideManager';
import { mgrTip } from '../ui/feedback/mgrTip';
import { addSkeleton, playSkeleton } from '../ui/showSkeleton';
import { bound, FLAG, listOf, own, pages, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { ViewManager } from '../ui/views/ViewManager';
import { ButtonBoard, boardBindings, registerTargets } from './ButtonBoard';
import { BAG_CONTENTS, BAG_PAGES, type BagPage } from './bagContents';
import { BREAK_LIMITS, type BreakType, hasSparePieces, piecesToBreak } from './oneKeyBreak';
import { dressOwnHero, showOwnHero } from './ownFigure';
import { ROLE_BUTTONS, ROLE_TARGETS, type RoleButton, roleButtonRows } from './roleButtons';

const WEAPON_GUIDE = 110;
const BREAK_GUIDE = 220;
const TALENT_GUIDE = 140;
const TALENT_LEVEL = 5;
/** The title of those who have none. */
const NO_TITLE = '2999';
const LEVEL_UP_EFFECT = '2d/spine/shengji_d/shengji';
/**
 * Seconds of delay added for each diagonal of the grid when cells pop in.
 */
const POP_STEP_S = 0.1;
/**
 * These are page indices of `ctrlLevelUp`, so they have to follow the order of its pages in the
 * view.
 */
const LEVEL_BUTTON = { none: 0, levelUp: 1, awaken: 2 } as const;

/**
 * Ties each slot view to the part it shows. The literal types kept by `as const` let `this[slot]`
 * be checked as a bound view.
 */
const WORN_SLOTS = [
  ['nodePart2', 'WEAPON'],
  ['nodePart3', 'HAND_GUARD'],
  ['nodePart4', 'NECKLACE'],
  ['nodePart5', 'RING'],
  ['nodePart6', 'HEADWEAR'],
  ['nodePart7', 'TOP'],
  ['nodePart8', 'BOTTOMS'],
  ['nodePart9', 'BOOTS'],
] as const;
const WORN_SLOT = own(() => CustomWearEquipment);

/** The hero among his gear, his bag, and the ways to all that makes him grow. */
@view
export class CustomMainRolePage extends bound(CustomComponentBase, 'ui://mainRole/CustomMainRolePage', {
  ...boardBindings(ROLE_BUTTONS, GComponent),
  CC_buttonBack: [GButton, 'onClickBack'],
  CC_buttonBreakDown: [GButton, 'onClickBreakDown'],
  CC_buttonLevelLimit: [GButton, 'onClickLevelLimit'],
  CC_buttonQualityLimit: [GButton, 'onClickQualityLimit'],
  CC_controllerListEmpty: FLAG,
  CC_ctrlLevelUp: pages(3),
  CC_pageCtrl: pages(...BAG_PAGES),
  CC_pageCtrl2: pages(...BAG_PAGES),
  CC_labelExp: GTextField,
  CC_labelFightPower: GTextField,
  CC_labelLevel: GTextField,
  CC_labelLevelValue: GTextField,
  CC_labelLimit: GTextField,
  CC_labelTransferInfo: GTextField,
  CC_progressBarExp: GProgressBar,
  CC_progressLevelValue: GProgressBar,
  CC_imageLevelValueArrow: GImage,
  CC_listItems: listOf(() => CustomItem),
  CC_loderTitle: GLoader,
  CC_nodeBreakSetting: own(() => CustomOneKeyBreakSetting),
  CC_nodePart2: WORN_SLOT,
  CC_nodePart3: WORN_SLOT,
  CC_nodePart4: WORN_SLOT,
  CC_nodePart5: WORN_SLOT,
  CC_nodePart6: WORN_SLOT,
  CC_nodePart7: WORN_SLOT,
  CC_nodePart8: WORN_SLOT,
  CC_nodePart9: WORN_SLOT,
  CC_groupBreakNode: GGroup,
  CC_groupFunctions: GGroup,
  CC_nodeEffect: GComponent,
  CC_nodeRoleEffect: GComponent,
  CC_nodeTitleEff: GComponent,
  CC_nodeFunctions: GComponent,
  CC_nodePet: GComponent,
  CC_nodeSpine: GComponent,
}) {
  /**
   * Change it through `setCurPage`, which also fills the page; setting the field alone leaves the
   * old list on show.
   */
  curPage: BagPage = 'equipment';
  /**
   * The contents of the current tab in the order of the list, so a cell's index is also the index
   * in this array.
   */
  itemDatas: ItemStack[] = [];
  /**
   * Tells which list of limits is open, and 'none' while it is closed. It has to agree with the
   * visibility of `nodeBreakSetting`, since `toggleLimits` decides by it.
   */
  curBreakType: BreakType | 'none' = 'none';
  roleAvatar: RoleAvatar | undefined;
  petAvatar: PetAvatar | undefined;
  /** The tabs that have been shown: only the first showing starts at the top, and lets the cells pop in. */
  private readonly loadedPages = new Set<BagPage>();
  /**
   * Set by messages and cleared by `fillData`.
   */
  private bNeedRefresh = false;
  /**
   * Made at the first level gained and used again for later ones.
   */
  private levelUpSkeleton: Skeleton | undefined;
  private readonly board = new ButtonBoard<CustomMainRolePage, RoleButton>(
    this,
    ROLE_BUTTONS,
    roleButtonRows(),
  );

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.getTransition('in')?.play();
    mgrTip.showLocalEffect('game/effect/uiFireFightPower', this.nodeEffect);
    this.loadRole();
    // A virtual list uses its cells again for other items while scrolling, so `renderItem` has to
    // fill a cell completely each time. The renderer must be in place before `refreshPage` first
    // sets `numItems`.
    this.listItems.setVirtual();
    this.listItems.itemRenderer = (index, cell) => this.renderItem(index, cell);
    this.showTitle();
    this.loadPet();
    this.refreshButtons();
    // The first filling is left to the next `update`, by the same path that later changes take.
    this.bNeedRefresh = true;
    const refill = (): void => {
      this.bNeedRefresh = true;
    };
    // `fillData` does not touch the pet, so messages after which it may look different load it
    // separately, and at once.
    const refillWithPet = (): void => {
      refill();
      this.loadPet();
    };
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: refill,
      [MESSAGE.PLAY_METHOD_CHANGED]: refill,
      [MESSAGE.ROLE_LEVEL_UP]: refill,
      [MESSAGE.CUSTOM_EQUIP_LOCK_STATE_FREFRESH]: refill,
      [MESSAGE.MSG_CHANGE_EQUIPMENT_SUC]: refillWithPet,
      [MESSAGE.MSG_FOLLOW_PETCHANGE]: refillWithPet,
      [MESSAGE.MSG_REFRESH_PET]: refillWithPet,
      // A new weapon only dresses the figure that is already there, while a new skin goes through
      // `loadRole` and builds it afresh.
      [MESSAGE.MSG_CHANGE_WEAPON_SUC]: () => dressOwnHero(this.roleAvatar, CLOTHING_TYPE.BIG),
      [MESSAGE.MSG_UNLOCK_NEW_PLAYMENTHOD]: this.refreshButtons,
      [MESSAGE.MSG_ROLE_SKIN_UPDATE_UI]: this.loadRole,
    });
    registerTargets(this, ROLE_TARGETS);
  }

  override update(dt: number): void {
    // A quick finger can turn to another tab before the guide points at the first piece of gear, and holds him there.
    if (this.curPage !== 'equipment' && GuideManager.getRunnungGuideId() === WEAPON_GUIDE)
      this.setCurPage('equipment');
    // If the guide has just forced the equipment tab, `setCurPage` has already filled the page and
    // cleared the flag, so it is not filled twice in this frame.
    if (this.bNeedRefresh) this.fillData();
    this.refreshButtons();
    this.roleAvatar?.tryUpdate(dt);
    this.showGrowth();
    this.showPower();
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(): void {
    // Cleared before the work starts, so a change reported while the page is being filled leads to
    // another filling and is not lost.
    this.bNeedRefresh = false;
    this.showGrowth();
    this.showLevel();
    this.showPower();
    for (const [slot, part] of WORN_SLOTS) {
      this[slot].fillData(part, mgrEquipment.getWearedEquipmentByPart(part), () =>
        ViewManager.openPanel(Panels.PanelEquipmentInfo, {
          part,
          bShowEnhance: true,
          bShowMenu: true,
          bShowForge: true,
        }),
      );
    }
    // Has to come before the guide check, which looks for spare pieces in the `itemDatas` loaded
    // here.
    this.refreshPage();
    this.startBreakGuide();
  }

  setCurPage(page: BagPage): void {
    this.curPage = page;
    // Fills right away instead of setting the flag, so the list and the tab change together.
    this.fillData();
  }

  levelUp(): void {
    if (!mgrRole.isCanLevelUp()) return;
    // Remembered before the panel opens, because on closing it is the only way to tell whether a
    // level was gained.
    const before = mgrRole.getLevel();
    ViewManager.openPanel(Panels.PanelRoleLevelUp)?.onClose(() => {
      // Tried on every closing of the panel from level 5 on, until the guide is completed, whether
      // or not a level was gained this time. Someone who missed it at level 5 therefore still gets
      // it at level 8.
      if (mgrRole.getLevel() >= TALENT_LEVEL && !GuideManager.isGuideCompleted(TALENT_GUIDE)) {
        mgrPlayMethod.tryPlayUnlockPlayMethod(PLAY_METHOD.TALENT);
      }
      // The talent step above does not need this page, but the effect does, so it is left out if
      // the page is gone. It also stays away when the level is unchanged: 12 before and 12 after
      // plays nothing, 13 after does.
      if (this.isDisposed || mgrRole.getLevel() === before) return;
      this.levelUpSkeleton ??= addSkeleton(this.nodeRoleEffect);
      playSkeleton(this.levelUpSkeleton, LEVEL_UP_EFFECT, 'skill', false);
    });
  }

  onClickFeature(event: GEvent): void {
    this.board.onClick(event);
  }

  onClickBack(): void {
    this.getPanel()?.close();
  }

  onClickBreakDown(): void {
    // Chooses from the tab on display as it was last filled, and does not ask the bag again.
    const pieces = piecesToBreak(this.itemDatas);
    if (!pieces.length) {
      mgrTip.showMsgTip('暂无装备可分解');
      return;
    }
    mgrEquipment.breakEquipment(pieces, (ok, items) => {
      // Nothing needs to be undone or said here on failure; `breakEquipment` gives its request a
      // tip for that case.
      if (!ok) return;
      mgrTip.addGotItemTips(items);
      this.bNeedRefresh = true;
    });
  }

  onClickLevelLimit(): void {
    this.toggleLimits('level', this.buttonLevelLimit);
  }

  onClickQualityLimit(): void {
    this.toggleLimits('quality', this.buttonQualityLimit);
  }

  // ---- the hero ----

  private loadRole(): void {
    // Also runs when the skin changes, so the old figure has to go first, or two would stand in
    // the same place.
    this.roleAvatar?.destroy();
    this.roleAvatar = showOwnHero(this.nodeSpine, CLOTHING_TYPE.BIG);
  }

  private loadPet(): void {
    this.petAvatar?.destroy();
    const pet = mgrPet.getFollowPet();
    // Without a following pet the field becomes undefined: the old avatar is gone and the optional
    // calls below do nothing.
    this.petAvatar = pet ? new PetAvatar(pet, this.nodePet.node, null, true) : undefined;
    this.petAvatar?.playAnimation('idle');
    const ring = mgrPet.getPetEffCfg()?.petNormalEff;
    if (ring) this.petAvatar?.setEffHuanUrl(ring);
  }

  private showTitle(): void {
    const titleId = mgrTitle.getTitleId();
    // NO_TITLE is treated like having no title at all, so it is not looked up and the picture is
    // hidden.
    const title = titleId && titleId !== NO_TITLE ? db.get_from_title_db(titleId) : null;
    this.loderTitle.visible = !!title;
    this.loderTitle.url = title?.icon;
    mgrTip.showLocalEffect(title?.showEff, this.nodeTitleEff);
  }

  private showLevel(): void {
    const profession = db.get_from_role_profession_db(mgrRole.getProfession() ?? '', true);
    this.labelTransferInfo.text = profession ? `<${profession.name}>` : '';
    if (profession?.nameColor) this.labelTransferInfo.color = Color.fromHex(profession.nameColor);

    const awakening = mgrRole.getAwakeningLevel();
    // The awakening is named only from the first one on: level 35 with two awakenings reads
    // "2觉35级", with none just "35级".
    this.labelLevel.text = `${awakening > 0 ? `${awakening}觉` : ''}${mgrRole.getLevel()}级`;
    const exp = mgrItems.getItemAmount(ITEM_ID.EXP);
    const need = mgrRole.getNeedExp();
    const bMax = mgrRole.isLevelMax();
    // The maximum is set before the value, so the new experience is measured against the need of
    // the current level.
    this.progressBarExp.max = need;
    this.progressBarExp.value = exp;
    // At the top level the text says "Max", but the bar above still works with the plain number.
    this.labelExp.text = `${formatSigal2Chinese(exp)}/${bMax ? 'Max' : formatSigal2Chinese(need)}`;
    // At the top level awakening comes first, as long as one is left. If both are at their end,
    // the choice falls to `isCanLevelUp` like at any other level.
    if (bMax && !mgrRole.isAwakeningLevelMax()) this.ctrlLevelUp.selectedIndex = LEVEL_BUTTON.awaken;
    else this.ctrlLevelUp.selectedIndex = mgrRole.isCanLevelUp() ? LEVEL_BUTTON.levelUp : LEVEL_BUTTON.none;
  }

  private showGrowth(): void {
    const percent = growthPercentOf(mgrRole.getLevel(), mgrRole.getExtraAdAmount());
    this.progressLevelValue.value = percent;
    this.labelLevelValue.text = `${percent}%`;
    // The arrow disappears once growth has reached 100%.
    this.imageLevelValueArrow.visible = percent < 100;
  }

  /** Talents, martial souls and runes change the power without a message that the page hears. */
  private showPower(): void {
    this.labelFightPower.text = formatSigal2Chinese(mgrRole.calcFightPower(mgrRole.getBatchData()));
  }

  private refreshButtons(): void {
    this.board.refresh();
    // Centred after the board's refresh, because shown and hidden buttons can change the width of
    // the group. A group of 400 in a node of 600 is placed at x = 100.
    this.groupFunctions.x = (this.nodeFunctions.width - this.groupFunctions.width) / 2;
  }

  // ---- the bag ----

  private refreshPage(): void {
    const { curPage, listItems } = this;
    // Both controllers use the same page names and have to be turned together.
    this.pageCtrl.selectedPage = this.pageCtrl2.selectedPage = curPage;
    // Later fillings of a tab leave the list where it is, so a change of amount does not throw the
    // player back to the top.
    if (!this.loadedPages.has(curPage)) listItems.scrollTop();
    // Loaded before `numItems` is set, because that can render cells at once, and `renderItem`
    // reads this array.
    this.itemDatas = BAG_CONTENTS[curPage]();
    const count = this.itemDatas.length;
    listItems.numItems = count;
    // Added only after `numItems`, so cells rendered by that assignment still count the tab as new
    // and get their delay. Added earlier, it would stop them from popping in.
    this.loadedPages.add(curPage);
    this.controllerListEmpty.selectedPage = `${count === 0}`;
    // Only gear is counted against a number of places, for instance "37/100"; the other tabs leave
    // the label empty.
    this.labelLimit.text = curPage === 'equipment' ? `${count}/${mgrEquipment.getMaxGridAmount()}` : '';
    this.refreshBreakControls();
  }

  private renderItem(idx: number, cell: CustomItem): void {
    const stack = this.itemDatas[idx];
    // Falls back to 4 when the list reports no column count, which also keeps the division below
    // from running into zero.
    const columns = this.listItems.columnCount || 4;
    // Row plus column, so cells on one diagonal appear together. With 4 columns, index 6 is row 1
    // and column 2, which makes diagonal 3 and a delay of 0.3 seconds.
    const diagonal = Math.floor(idx / columns) + (idx % columns);
    cell.fillData({
      ...stack,
      type: 'item',
      idx,
      showDelayTime: this.loadedPages.has(this.curPage) ? 0 : POP_STEP_S * diagonal,
      // Holds the stack itself and not its index, so a tap opens what the cell was filled with
      // even if `itemDatas` has been replaced since.
      fOnClick: () => openDetail(stack),
    });
  }

  private startBreakGuide(): void {
    // Called at the end of every `fillData`, so it leaves early while a guide is running or when
    // this one is done.
    if (GuideManager.hasGuideRunning() || GuideManager.isGuideCompleted(BREAK_GUIDE)) return;
    // Under a card the guide would keep the card from closing; under a notice, the notice's guide from
    // starting.
    if (ViewManager.getTopPanel() !== this.getPanel() || !hasSparePieces(this.itemDatas)) return;
    GuideManager.tryStartGuide(BREAK_GUIDE);
    // `refreshPage` has set these controls before the guide was started, so they are set again for
    // the break buttons to follow it.
    this.refreshBreakControls();
  }

  private refreshBreakControls(): void {
    this.groupBreakNode.visible = GuideManager.isGuideReached(BREAK_GUIDE);
    // The two limit buttons appear together, from the first awakening on.
    this.buttonLevelLimit.visible = this.buttonQualityLimit.visible = mgrRole.getAwakeningLevel() >= 1;
    const { level, quality } = BREAK_LIMITS;
    this.buttonLevelLimit.title = level.nameOf(level.get());
    this.buttonQualityLimit.title = quality.nameOf(quality.get());
    // Closes an open list of limits. Since every `fillData` comes through here, a refill of the
    // page closes it as well.
    this.curBreakType = 'none';
    this.nodeBreakSetting.visible = false;
  }

  /** Opens the list of limits right above its button, or closes it. */
  private toggleLimits(type: BreakType, button: GButton): void {
    const list = this.nodeBreakSetting;
    // A second tap on the same button closes the list. With the level list open, a tap on the
    // quality button does not close it but fills it with the other limits and moves it.
    list.visible = this.curBreakType !== type;
    this.curBreakType = list.visible ? type : 'none';
    if (!list.visible) return;
    const limit = BREAK_LIMITS[type];
    // The values come first and 0, which stands for no limit, is put last: values of 1 and 2 give
    // the options 1, 2, 0.
    const options = [...limit.values(), 0].map((value) => ({ name: limit.nameOf(value), value }));
    list.fillData(options, limit.get(), (value) =>
      limit.set(value, (ok) => {
        // The answer may come after the page was closed, hence the check. The refresh writes the
        // new limit on its button and closes the list; after a failure the list stays open.
        if (ok && !this.isDisposed) this.refreshBreakControls();
      }),
    );
    // Takes the middle of the button's upper edge through global coordinates into those of the
    // page, so the place is right even if the button sits inside another container.
    const top = button.localToGlobal(button.width / 2, 0);
    const { x, y } = this.globalToLocal(top.x, top.y);
    // Centres the list on the button with its lower edge on the button's upper one, but not above
    // the page's top: with y at 300 and a height of 340 it is placed at 0 instead of -40.
    list.setPosition(x - list.width / 2, Math.max(0, y - list.height));
  }
}

function openDetail(stack: ItemStack): void {
  MsgHandler.sendMsg(MESSAGE.DO_TOUCH_BEGIN);
  // Eggs open no detail from here, though the touch message above is sent for them too.
  if (db.get_from_item_db(stack.itemId)?.category === 'EGG') return;
  openItemDetail(stack, {
    equipment: { bShowForge: true },
    rune: { bShowButton: true },
    other: { bShowMerge: true, bShowUse: true },
  });
}
