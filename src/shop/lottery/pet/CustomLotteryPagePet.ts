/*
 * Runs the pet wheel's page in the lottery hub. A tap on a draw button goes through hatch to the
 * draw of the base page, whose results come back to playDraw; the egg rocks and breaks there, and
 * showResult shows the prizes and the new luck. Messages about items, money, the record and the up
 * item redraw the parts that depend on them. The round kept by fillData ties these together: draws
 * are made for it, and an arriving record is compared with it.
 */
import { spanText } from '../../../activities/schedule/activityTexts';
import { db } from '../../../config/db';
import { Panels } from '../../../config/Panels';
import { MESSAGE } from '../../../core/bus/MESSAGE';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import { loadPrefab } from '../../../core/scene/assets';
import { CustomCoinBar } from '../../../items/CustomCoinBar';
import type { ItemStack } from '../../../items/itemTypes';
import type { Skeleton } from '../../../platform/engine/Skeleton';
import { tween } from '../../../platform/engine/Tween';
import { GButton } from '../../../platform/toolkit/GButton';
import { GComponent } from '../../../platform/toolkit/GComponent';
import { GImage } from '../../../platform/toolkit/GImage';
import { GLoader } from '../../../platform/toolkit/GLoader';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import { addSkeleton, playSkeleton } from '../../../ui/showSkeleton';
import { bound, own, pages, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import { ViewManager } from '../../../ui/views/ViewManager';
import { DrawPageBase } from '../DrawPageBase';
import { showDrawPrice } from '../drawCosts';
import { BREAK_EFFECTS, breakEffectOf, EGG_SKELETON } from './egg';
import { mgrPetWheel } from './mgrPetWheel';
import { petIdsAscendingBy } from './petWheelRules';

/**
 * In seconds. The prizes show 0.8 + 0.5 = 1.3 after the egg begins to rock.
 */
const ROCK_S = 0.8;
const BREAK_S = 0.5;
const EFFECT_S = 2;
/**
 * The name of the page that ctrlUp shows while no up item is chosen.
 */
const NO_UP_ITEM = '空';
const [NO_BUBBLE, BIG_BUBBLE, SMALL_BUBBLE] = [0, 1, 2];

/** The pet wheel: an egg that rocks and breaks. */
@view
export class CustomLotteryPagePet extends bound(
  DrawPageBase<ItemStack>,
  'ui://petWheel/CustomLotteryPagePet',
  {
    CC_buttonBaoDiB: [GButton, 'onClickBaoDiB'],
    CC_buttonBaoDiS: [GButton, 'onClickBaoDiS'],
    CC_buttonLotteryFive: [GButton, 'onClickMultiple'],
    CC_buttonLotteryOnce: [GButton, 'onClickOnce'],
    CC_buttonRatio: [GButton, 'onClickRatio'],
    CC_buttonRelease: [GButton, 'onClickRelease'],
    CC_buttonSkip: [GButton, 'onClickSkip'],
    CC_buttonTask: [GButton, 'onClickTask'],
    CC_buttonUp: [GButton, 'onClickUp'],
    CC_comBaoDiB: GComponent,
    CC_comBaoDiS: GComponent,
    CC_ctrlBaoDiBEmpty: pages(2),
    CC_ctrlSkip: pages(2),
    CC_ctrlUp: pages<string>(NO_UP_ITEM),
    CC_labelBigName: GTextField,
    CC_labelEggName: GTextField,
    CC_labelProgress: GTextField,
    CC_labelTime: GTextField,
    CC_loaderBaoDiB: GLoader,
    CC_nodeBaoDiB: GComponent,
    CC_nodeBaoDiS: GComponent,
    CC_nodeCoinBar: own(() => CustomCoinBar),
    CC_nodeEgg: GComponent,
    CC_nodeEggEff: GComponent,
    CC_spriteProgress: GImage,
  },
) {
  /** The pet that ascends with the up item. */
  bigPetId = '';
  /**
   * One value for both bubbles, so at most one of them can be open.
   */
  curShowBaodi = NO_BUBBLE;
  private egg: Skeleton | undefined;

  protected get manager(): typeof mgrPetWheel {
    return mgrPetWheel;
  }

  /**
   * A change of the purse redraws just the prices, while a new record can refill the whole page.
   */
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: () => this.refreshCosts(),
      [MESSAGE.MSG_PAY_CURRENCY_UPDATE_UI]: () => this.refreshCosts(),
      [MESSAGE.MSG_PET_WHEEL_UPDATE_UI]: () => this.onRecordArrived(),
      [MESSAGE.MSG_PET_WHEEL_UP_UI]: () => this.showUpItem(),
    });
  }

  /**
   * Runs again whenever onRecordArrived accepts a record, so it must be repeatable: it closes the
   * bubbles, and the egg is loaded only if there is none yet.
   */
  @CustomComponentBase.requireResourceLoaded
  fillData(_hub?: unknown): void {
    const config = mgrPetWheel.baseConfig;
    const { begin, end } = mgrPetWheel.getCurRoundBeginEndTime();
    this.round = mgrPetWheel.getRound();
    // The manager gives milliseconds and spanText is handed seconds.
    this.labelTime.text = spanText(begin / 1000, end / 1000);
    this.nodeCoinBar.fillData(config.consumeOneTimesSecondary[0]);
    this.showUpItem();
    for (const size of ['B', 'S'] as const) {
      this[`nodeBaoDi${size}`].getChild('text')!.text = config[`baodi${size}Desc`];
      this[`comBaoDi${size}`].getChild('text')!.text = String(config[`baodi${size}Count`]);
    }
    this.openBubble(NO_BUBBLE);
    this.refresh();
    if (!this.egg) this.loadEgg();
  }

  onClickOnce(): void {
    this.hatch(false);
  }

  onClickMultiple(): void {
    this.hatch(true);
  }

  /**
   * Shows the pet that belongs to the up item, or the chooser as long as nothing is chosen.
   */
  onClickUp(): void {
    if (mgrPetWheel.getCurUpItemId())
      ViewManager.openPanel(Panels.PanelPetGeDetail, { petId: this.bigPetId, geLv: 0 });
    else ViewManager.openPanel(Panels.PanelPetWheelUpChoose);
  }

  onClickRatio(): void {
    ViewManager.openPanel(Panels.PanelPetWheelDetail, { round: this.round });
  }

  onClickRelease(): void {
    ViewManager.openPanel(Panels.PanelPetRelease);
  }

  onClickTask(): void {
    ViewManager.openPanel(Panels.PanelPetWheelTask);
  }

  /**
   * A tap on the open bubble closes it, and a tap while the other is open switches over.
   */
  onClickBaoDiB(): void {
    this.openBubble(this.curShowBaodi === BIG_BUBBLE ? NO_BUBBLE : BIG_BUBBLE);
  }

  onClickBaoDiS(): void {
    this.openBubble(this.curShowBaodi === SMALL_BUBBLE ? NO_BUBBLE : SMALL_BUBBLE);
  }

  protected rewardsOf(result: ItemStack): ItemStack[] {
    return [result];
  }

  /**
   * The tween and not the skeleton sets the pace, so a draw comes to its end even if the egg has
   * not loaded.
   */
  protected playDraw(results: readonly ItemStack[]): void {
    this.playEgg('yao');
    tween(this.nodeEgg)
      .delay(ROCK_S)
      .call(() => {
        this.showEffect(breakEffectOf(results), this.nodeEggEff, EFFECT_S);
        this.playEgg('po');
      })
      .delay(BREAK_S)
      .call(() => {
        // Up to here records of the same round are dropped by onRecordArrived. The refresh in
        // showResult reads the manager afresh and so makes up for them.
        this.bEffIng = false;
        this.playEgg('idle');
        this.showResult();
      })
      .start();
  }

  protected showResult(): void {
    this.showRewards();
    this.refresh();
  }

  protected refreshSkip(): void {
    // Page 1 means that the animation plays, page 0 that it is skipped.
    this.ctrlSkip.selectedIndex = Number(!mgrPetWheel.isJumpEff());
  }

  protected onTick(): void {
    mgrTip.addRedPoint(this.buttonTask, Number(mgrPetWheel.isDailyRedPoint()));
    mgrTip.addRedPoint(this.buttonLotteryOnce, Number(mgrPetWheel.isCanLottery(false)));
    mgrTip.addRedPoint(this.buttonLotteryFive, Number(mgrPetWheel.isCanLottery(true)));
  }

  /**
   * While the device's zone is in another round than the server's, the same record arrives again and again. It must
   * neither close the bubble that the player reads nor tell his luck before the egg breaks.
   */
  private onRecordArrived(): void {
    // A record of another round is shown even while the egg rocks, because the page would
    // otherwise go on showing and drawing for the old one.
    const bSameRound = this.round === mgrPetWheel.getRound();
    if (bSameRound && this.bEffIng) return;
    const bubble = this.curShowBaodi;
    this.fillData();
    // fillData has closed the bubble, so it is opened again, except in a new round.
    if (bSameRound) this.openBubble(bubble);
  }

  /**
   * Takes no second draw while one is under way, and none without an up item: that tap leads to
   * the chooser. The draw names the round on the screen, which may differ from the manager's by
   * then.
   */
  private hatch(bMultiple: boolean): void {
    if (this.isDrawing()) return;
    if (mgrPetWheel.getCurUpItemId()) {
      this.draw((callback) => mgrPetWheel.doLottery(this.round, bMultiple, callback));
      return;
    }
    mgrTip.showMsgTip('暂未选定当期up');
    ViewManager.openPanel(Panels.PanelPetWheelUpChoose);
  }

  private refresh(): void {
    const { eggNames, baodiBCount } = mgrPetWheel.baseConfig;
    const luck = mgrPetWheel.getBaodiCount();
    this.labelEggName.text = eggNames[mgrPetWheel.getEggNameIdx()] ?? '';
    this.dressEgg();
    this.labelProgress.text = String(luck);
    // The share is held between 0 and 1: if baodiBCount were 80, a luck of 20 would fill 0.25 and
    // one of 90 would still fill 1.
    this.spriteProgress.fillAmount = Math.min(1, Math.max(0, luck / baodiBCount));
    this.refreshCosts();
    this.refreshSkip();
    this.onTick();
  }

  private refreshCosts(): void {
    showDrawPrice(this.buttonLotteryOnce, mgrPetWheel.baseConfig, false);
    showDrawPrice(this.buttonLotteryFive, mgrPetWheel.baseConfig, true);
  }

  /**
   * Without an up item the pet id and the icon are empty and the general name stands in. The name
   * also stands in if the item ascends no pet or the pet has no row.
   */
  private showUpItem(): void {
    const itemId = mgrPetWheel.getCurUpItemId();
    this.bigPetId = (itemId && petIdsAscendingBy(itemId).at(-1)) || '';
    this.loaderBaoDiB.url = itemId && db.get_from_item_db(itemId)?.icon;
    this.labelBigName.text = (this.bigPetId && db.get_from_pet_ge_db(this.bigPetId, 1)?.name) || '升格之魂';
    // The pages of this controller are named after item ids.
    this.ctrlUp.selectedPage = itemId || NO_UP_ITEM;
    this.ctrlBaoDiBEmpty.selectedIndex = Number(!itemId);
  }

  private openBubble(bubble: number): void {
    this.curShowBaodi = bubble;
    this.nodeBaoDiB.visible = bubble === BIG_BUBBLE;
    this.nodeBaoDiS.visible = bubble === SMALL_BUBBLE;
  }

  /** The effects are loaded ahead, so that the first break comes in time. */
  private loadEgg(): void {
    this.egg = addSkeleton(this.nodeEgg);
    // On the first fill refresh runs before the egg exists, so its skin can be set only here, once
    // the skeleton is loaded.
    playSkeleton(this.egg, EGG_SKELETON, 'idle', true, () => this.dressEgg());
    // The nodes themselves are not needed and are destroyed at once.
    for (const effect of BREAK_EFFECTS) loadPrefab(effect, (node) => node?.destroy());
  }

  private dressEgg(): void {
    const skin = mgrPetWheel.baseConfig.eggSpines[mgrPetWheel.getEggSpineIdx()];
    // Does nothing until the skeleton has its data, or if there is no skin for the index.
    if (skin && this.egg?.skeletonData) this.egg.setSkin(skin);
  }

  private playEgg(clip: 'idle' | 'yao' | 'po'): void {
    // Idle loops, while the two clips of a draw play once.
    if (this.egg?.skeletonData) this.egg.setAnimation(0, clip, clip === 'idle');
  }
}
