/*
 * Plays the opening of drawn boxes, reveals their items and lets the player draw again from within
 * the dialog. A round starts in `playOpening`, which fills the texts and items and starts the
 * skeletons, and after LID_S goes on to `showResults`, whose transition ends with the message that
 * frees the shop page. The first round takes its items from the context, later ones come from
 * `drawBoxes`. A new draw needs `bCanOpen` raised and `bDrawing` lowered.
 */
import { ITEM_ID, SOUND_ID } from '../../config/Const';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Timer } from '../../core/flow/Timer';
import { mgrSound } from '../../core/managers/mgrSound';
import { loadSkeleton } from '../../core/scene/assets';
import { CustomCoinBar } from '../../items/CustomCoinBar';
import { CustomItem } from '../../items/CustomItem';
import type { ItemStack } from '../../items/itemTypes';
import { mgrAccount } from '../../login/mgrAccount';
import type { Skeleton } from '../../platform/engine/Skeleton';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GTransition } from '../../platform/toolkit/GTransition';
import type { GEvent } from '../../ui/controls/GEvent';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { addSkeleton } from '../../ui/showSkeleton';
import { bound, listOf, own, pages, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import {
  BOX_DRAWS,
  type BoxDraw,
  type BoxPanelType,
  DRAW_BUTTONS,
  drawBoxes,
  drawOfButton,
  fillDrawButton,
} from './boxDraws';

export { BoxPanelType } from './boxDraws';

declare module '../../ui/view' {
  interface Contexts {
    PanelOpenBox: { boxPanelType: BoxPanelType; itemDatas: ItemStack[] };
  }
}

const BOX = '2d/spine/xiangzi_d/xiangzi';
const LIGHT = '2d/spine/ui_xiangzi_d/ui_xiangzi';
/** How long the lid takes to open. */
const LID_S = 0.8;
/**
 * The skin of the box and the key shown in the bar, by category. The light has no entry, as it
 * uses the same skin for both kinds.
 */
const LOOKS = {
  GEMSTONE: { skin: 'normal', key: ITEM_ID.GEM_BOX_KEY },
  RUNE: { skin: 'normal2', key: ITEM_ID.RUNE_BOX_KEY },
} as const;

/** Opens the boxes that were drawn, and offers more of their kind. */
@view
export class PanelOpenBox extends bound(CustomPanelBase, 'ui://shop/PanelOpenBox', {
  ...DRAW_BUTTONS,
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_ctrlButton: pages('one', 'ten', 'ad'),
  CC_ctrlType: pages('GEMSTONE', 'RUNE'),
  CC_listBoxItem: listOf(() => CustomItem),
  CC_nodeBoxEff: GComponent,
  CC_nodeBoxSpine: GComponent,
  CC_nodeDiamondBar: own(() => CustomCoinBar),
  CC_nodeKeyBar: own(() => CustomCoinBar),
  CC_transHideButton: GTransition,
  CC_transOpenBox: GTransition,
}) {
  override PANEL_NAME = '打开宝箱界面';
  /**
   * It starts raised, so in the first round a new draw is accepted as soon as `showResults` has
   * made the buttons touchable, even before the reveal has ended.
   */
  bCanOpen = true;
  /** A draw waits for its answer. Meanwhile the end of earlier results may set `bCanOpen` again. */
  private bDrawing = false;
  /** By their paths. */
  private readonly skeletons = new Map<string, Skeleton>();

  /** The dialog has no frame, so the shop must not shine through. */
  override getShadowAlpha(): number {
    return 0.98;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { boxPanelType, itemDatas } = this.context;
    // The search finds an entry for each value of BoxPanelType, since BOX_DRAWS lists all six.
    this.playOpening(BOX_DRAWS.find(({ type }) => type === boxPanelType)!, itemDatas);
  }

  onClickDraw({ currentNode }: GEvent): void {
    if (!this.bCanOpen || this.bDrawing) {
      mgrTip.showMsgTip('开启中，请稍后');
      return;
    }
    const draw = drawOfButton(this, currentNode);
    // Both flags are set before the request, because a refused draw calls back while `drawBoxes`
    // is still running and resets them.
    this.bCanOpen = false;
    this.bDrawing = true;
    drawBoxes(this, draw, (itemDatas) => {
      this.bDrawing = false;
      this.bCanOpen = !itemDatas.length;
      // Nothing was drawn, so the earlier results stay in view and the buttons remain usable.
      if (this.bCanOpen) return;
      this.transHideButton.play();
      this.playOpening(draw, itemDatas);
    });
  }

  private playOpening({ category, way }: BoxDraw, itemDatas: readonly ItemStack[]): void {
    mgrSound.playSound(SOUND_ID.openBox1);
    // The draw buttons and the close button stay locked until `showResults`, so a tap on them
    // cannot interrupt the lid.
    this.setButtonsTouchable(false);
    // The buttons of the kind are refilled in each round, because the draw may have changed the
    // held keys, the ads left and the level that sets the prices.
    for (const draw of BOX_DRAWS.filter((one) => one.category === category)) {
      fillDrawButton(this[draw.button], draw);
      const noAd = this[draw.button].getController('ctrlBNoAd');
      // Pages are chosen by name, so the flag becomes 'true' or 'false'. Buttons without this
      // controller are passed over.
      if (noAd) noAd.selectedPage = String(mgrAccount.isNoAd());
    }
    this.ctrlType.selectedPage = category;
    this.ctrlButton.selectedPage = way;
    this.nodeDiamondBar.fillData(ITEM_ID.DIAMOND);
    this.nodeKeyBar.fillData(LOOKS[category].key);
    this.listBoxItem.fill(itemDatas, (cell, item) =>
      cell.fillData({ ...item, fOnClick: () => cell.showDetail() }),
    );
    // A draw may be made before the last results have come in fully.
    this.transOpenBox.stop();
    // The list is already filled at this point. At scale 0 it gives nothing away while the lid
    // opens.
    this.listBoxItem.setScale(0, 0);
    this.playOpen(this.nodeBoxSpine, BOX, LOOKS[category].skin);
    this.playOpen(this.nodeBoxEff, LIGHT, 'normal2');
    // The results wait for a fixed time and not for the animation, so they also come when a
    // skeleton is still loading.
    Timer.callLater(LID_S, () => this.showResults(), this.node);
  }

  private showResults(): void {
    this.setButtonsTouchable(true);
    // The message goes out only when the reveal has played to its end. If the dialog is closed
    // earlier, the shop page relies on the message of the closed view instead.
    this.transOpenBox.play(() => {
      this.bCanOpen = true;
      const light = this.skeletons.get(LIGHT);
      // The light may not have loaded by now. Without its data there is nothing to set to idle.
      if (light?.skeletonData) light.setAnimation(0, 'idle', true);
      MsgHandler.sendMsg(MESSAGE.MSG_OPEN_SHOP_BOX_SUC);
    });
  }

  private playOpen(holder: GComponent, path: string, skin: string): void {
    const play = (skeleton: Skeleton): void => {
      skeleton.setSkin(skin);
      skeleton.setAnimation(0, 'open', false);
    };
    const known = this.skeletons.get(path);
    // A loaded skeleton is played again with the wanted skin. One that is known but still loading
    // is left alone, since its load callback will play it.
    if (known?.skeletonData) play(known);
    if (known) return;
    const skeleton = addSkeleton(holder);
    // It is stored before the loading starts, so that another round in the meantime finds it and
    // does not add a second skeleton to the holder.
    this.skeletons.set(path, skeleton);
    loadSkeleton(skeleton, path, () => skeleton.skeletonData && play(skeleton));
  }

  private setButtonsTouchable(bTouchable: boolean): void {
    for (const { button } of BOX_DRAWS) this[button].touchable = bTouchable;
    this.buttonClose.touchable = bTouchable;
  }
}
