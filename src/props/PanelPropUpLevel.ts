/*
 * Shows a prop with its stars, the bonus and cost of the next one, and buttons to raise or unequip
 * it. `fillData` works everything out from the context and `mgrProp`, on opening and after each
 * successful change. Between fills just `shownStar` is carried over, to tell a star gained from
 * one already there. A change of item amounts touches the red point alone.
 */
import { SOUND_ID } from '../config/Const';
import { db } from '../config/db';
import { ERROR_CODE } from '../config/ERROR_CODE';
import { range } from '../config/enumerations';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { mgrSound } from '../core/managers/mgrSound';
import { CustomConsumeItemList } from '../items/CustomConsumeItemList';
import type { ItemStack } from '../items/itemTypes';
import { GButton } from '../platform/toolkit/GButton';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { mgrTip } from '../ui/feedback/mgrTip';
import { react } from '../ui/feedback/reactions';
import { bound, listOf, own, pages, view } from '../ui/view';
import { PageBase } from '../ui/views/PageBase';
import { CustomPropLevelInfo } from './CustomPropLevelInfo';
import { mgrProp } from './mgrProp';
import { bonusName, bonusText, LOCKED_TIP } from './propTexts';

declare module '../ui/view' {
  interface Contexts {
    /** Another player's prop comes with its stack, and can only be looked at. */
    PanelPropUpLevel: { propId: string; propData?: ItemStack; bOther?: boolean };
  }
}

/** Shown for a star whose row names no bonus. */
const USUAL_BONUS = 0.005;

/** One prop with all its stars. Here it is raised, and taken out of its slot. */
@view
export class PanelPropUpLevel extends bound(PageBase, 'ui://mainProp/PanelPropUpLevel', {
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_buttonDown: [GButton, 'onClickDown'],
  CC_buttonLevelUp: [GButton, 'onClickLevelUp'],
  CC_ctrlShowSpeAtt: pages('shown', 'hidden'),
  CC_labelAttName: GTextField,
  CC_labelAttValue: GTextField,
  CC_labelMaxTip: GTextField,
  CC_labelPropDesc: GRichTextField,
  CC_labelPropName: GTextField,
  CC_listLevel: listOf(() => CustomPropLevelInfo),
  CC_loaderPropIcon: GLoader,
  CC_loaderPropIcon2: GLoader,
  CC_nodeMaterialList: own(() => CustomConsumeItemList),
}) {
  override PANEL_NAME = '道具等级界面';
  /** The star at the last fill: a higher one is new. */
  private shownStar: number | undefined;
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.fillData();
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: () => this.showRedPoint() });
  }

  /** An answer that comes after the panel has closed fills nothing. */
  @PageBase.requireResourceLoaded
  fillData(): void {
    const { propId, propData, bOther } = this.context;
    if (!propId) return;
    const prop = propData ?? mgrProp.getPropData(propId) ?? { itemId: propId, amount: 0 };
    const star: number = prop.param?.star ?? 0;
    const maxStar = mgrProp.getMaxStar(propId);
    const rowOf = (at: number) => db.get_from_prop_star_db(propId, at);
    this.labelPropName.text = db.get_from_prop_db(propId)?.name ?? '';
    this.labelPropDesc.text = rowOf(0)?.desc ?? '';
    this.loaderPropIcon.url = this.loaderPropIcon2.url = rowOf(star)?.icon;

    // With a maximum of 10, star 9 can be raised and star 10 cannot; another player's prop cannot
    // at any star.
    const bRaisable = !bOther && star < maxStar;
    this.ctrlShowSpeAtt.selectedPage = bRaisable ? 'shown' : 'hidden';
    this.labelMaxTip.visible = star >= maxStar;
    this.buttonLevelUp.visible = bRaisable;
    if (bRaisable) {
      this.labelAttName.text = bonusName();
      // The bonus is that of the star to come, while the materials below stand in the row of the
      // present one: at star 2, rows 3 and 2. `||` makes a bonus of 0 fall back to the usual one
      // too.
      this.labelAttValue.text = bonusText(rowOf(star + 1)?.levelUpSpeAttValue?.[1] || USUAL_BONUS);
      this.nodeMaterialList.fillData(rowOf(star)?.upgradeMaterials ?? []);
      this.showRedPoint();
    }

    // On the first fill the star is compared with itself, so nothing is new. Going from 3 to 4
    // makes row 4, and no other, play its effect.
    const bNew = star > (this.shownStar ?? star);
    this.shownStar = star;
    this.listLevel.fill(range(1, maxStar), (row, level) => row.fillData(prop, level, bNew && level === star));
    // The list counts from 0 and stars from 1, so star 4 is item 3. Star 0 is held at item 0. The
    // scroll is animated for a new star.
    this.listLevel.scrollToView(Math.max(0, star - 1), bNew, true);
    this.buttonDown.visible = !bOther && mgrProp.isUsing(propId);
  }

  onClickLevelUp(): void {
    if (this.context.bOther) return;
    mgrProp.upgradeStar(this.context.propId, (_, code) =>
      react(code, {
        [ERROR_CODE.SUCCESS]: () => {
          mgrSound.playSound(SOUND_ID.propLevelUpEx);
          // Tells other views, such as the prop page, to refill. This panel does not listen to it
          // and so fills itself next.
          MsgHandler.sendMsg(MESSAGE.MSG_PROP_UP_STAR_SUC);
          this.fillData();
        },
        [ERROR_CODE.LOCKED]: LOCKED_TIP,
        [ERROR_CODE.STAR_MAX]: '道具已达最大星级',
      }),
    );
  }

  onClickDown(): void {
    const { propId } = this.context;
    // The slot is looked up at the time of the click, as the prop may have been moved since the
    // last fill. A refusal shows its text and leaves the panel as it is.
    mgrProp.unequip(propId, mgrProp.getUsingPropIdx(propId), (_, code) =>
      react(code, {
        [ERROR_CODE.SUCCESS]: () => {
          mgrTip.showMsgTip('卸下成功');
          this.fillData();
        },
        [ERROR_CODE.NOT_FOUND]: '道具未装备',
        [ERROR_CODE.AMOUNT_NOT_ENOUGH]: '至少携带1个道具',
        [ERROR_CODE.LOCKED]: LOCKED_TIP,
        [ERROR_CODE.INVALID_IDX]: '无效索引',
      }),
    );
  }

  private showRedPoint(): void {
    // The count is 1 if the prop can be raised now and 0 if not.
    mgrTip.addRedPoint(this.buttonLevelUp, Number(mgrProp.isCanUpgradeStar(this.context.propId)), -20, 20);
  }
}
