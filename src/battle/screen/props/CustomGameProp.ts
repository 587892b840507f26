/*
 * Draws one prop of the hand with its icon, name, cost and effects. `init` must hand over the prop
 * system before `fillData` names a prop, because star, icon and cost are all looked up there.
 * After that `update` follows what changes by the moment, such as mana and strengthening, while
 * two messages renew the cost and the copied prop.
 */
import { PROP_ID } from '../../../config/Const';
import { db } from '../../../config/db';
import type { Row } from '../../../config/tables';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import type { Skeleton } from '../../../platform/engine/Skeleton';
import { GLoader } from '../../../platform/toolkit/GLoader';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { GTransition } from '../../../platform/toolkit/GTransition';
import { bound, FLAG, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import type { GameController } from '../../runtime/GameController';
import type { PropSystem } from '../../skills/props/PropSystem';
import { hostPrefab, hostSkeleton, particlesOf } from '../hostedEffects';

/** One slot of the hand. */
@view
export class CustomGameProp extends bound(CustomComponentBase, 'ui://game/CustomGameProp', {
  CC_loaderIcon: GLoader,
  CC_loaderCopyIcon: GLoader,
  CC_labelName: GTextField,
  CC_labelNeedMp: GTextField,
  CC_ctrlLock: FLAG,
  CC_ctrlCanUse: FLAG,
  CC_ctrlReduceCost: FLAG,
  CC_nodeStrong: GLoader,
  CC_nodeKongBaiRefresh: GLoader,
  CC_nodePropRefresh: GLoader,
  CC_showProp: GTransition,
}) {
  propSystem!: PropSystem;
  gameController!: GameController;
  /** The prop that the slot showed last; it stays when the slot is locked. */
  propId = '';
  propStarConfig: Row<'prop_star_db'> | null | undefined;
  /**
   * Starts as false, so the effect node stays hidden until the first strengthening.
   */
  private bGlowing = false;
  private refreshAnimation!: Skeleton;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    hostPrefab(this.nodeStrong, '2d/animNode/prefab/517_ui_qianghua');
    hostPrefab(this.nodeKongBaiRefresh, '2d/animNode/prefab/517_dj_16');
    this.refreshAnimation = hostSkeleton(this.nodePropRefresh, '2d/spine/ui_shuaxin_d/ui_shuaxin', false);
    MsgHandler.registerListeners(this, {
      MSG_REFRESH_KONG_BAI_PROP: () => this.refreshCopy(),
      MSG_REFRESH_MP_COST: () => this.showCost(),
    });
  }

  init(propSystem: PropSystem): void {
    this.propSystem = propSystem;
    this.gameController = propSystem.controller;
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(propId: string | undefined): void {
    // The pages are named 'true' and 'false'; no prop means locked.
    this.ctrlLock.selectedPage = `${!propId}`;
    if (!propId) return;
    this.propId = propId;
    this.propStarConfig = this.starRowOf(propId);
    this.loaderIcon.url = this.propStarConfig?.icon;
    this.labelName.text = db.get_from_prop_db(propId)?.name ?? '';
    this.showCost();
    // This one prop shows the prop used last in a second icon. For other props, or before any has
    // been used, the value is falsy and the icon is hidden.
    const copiedId = propId === PROP_ID.KongBaiShuYe && this.propSystem.lastUsePropId;
    this.loaderCopyIcon.visible = !!copiedId;
    if (copiedId) this.loaderCopyIcon.url = this.starRowOf(copiedId)?.icon;
  }

  @CustomComponentBase.requireResourceLoaded
  playRefreshEff(): void {
    // The skeleton is hosted switched off, so it has to be turned on before its first run.
    this.refreshAnimation.node.active = true;
    this.refreshAnimation.setAnimation(0, 'skill', false);
    this.showProp.play();
  }

  override update(): void {
    const { propId, propSystem: hand } = this;
    // `propId` is tested first: it is empty until the slot has been filled, and before `init`
    // there is no controller to ask for a role.
    if (!propId || !this.gameController.role) return;
    this.ctrlCanUse.selectedPage = `${hand.mp >= hand.getMpCost(propId)}`;
    this.showGlow(hand.bStrengthenProp);
    this.ctrlReduceCost.selectedPage = `${hand.isCanReduceNextPropMpCost()}`;
  }

  private showGlow(bGlowing: boolean): void {
    // Called at every update, but acts only on a change; otherwise the sparks would be started
    // over and over.
    if (bGlowing === this.bGlowing) return;
    this.bGlowing = bGlowing;
    // The hand announces its costs before it ends a strengthening, so they are shown anew here.
    this.showCost();
    // The node also stays visible when the glow ends, for the last sparks to fade.
    this.nodeStrong.visible = true;
    // Looked up each time, since the prefab is hung on the node by a load callback and may not be
    // there yet.
    for (const sparks of particlesOf(this.nodeStrong)) {
      if (bGlowing) sparks.play();
      else sparks.stop();
    }
  }

  private refreshCopy(): void {
    // A locked slot keeps its `propId`, so the id alone is not enough: the `fillData` below would
    // unlock the slot again.
    if (this.propId !== PROP_ID.KongBaiShuYe || this.ctrlLock.selectedPage === 'true') return;
    this.nodeKongBaiRefresh.visible = true;
    for (const sparks of particlesOf(this.nodeKongBaiRefresh)) sparks.resetSystem();
    // Filling in the same prop again picks up the new last used one for the second icon.
    this.fillData(this.propId);
  }

  private showCost(): void {
    // A cost message may come before the slot is filled; the test for `propId` then also keeps the
    // unset prop system from being used. Costs are rounded up for display, so 2.4 reads 3, while
    // `update` compares the exact cost.
    if (this.propId) this.labelNeedMp.text = String(Math.ceil(this.propSystem.getMpCost(this.propId)));
  }

  private starRowOf(propId: string): Row<'prop_star_db'> | null | undefined {
    return db.get_from_prop_star_db(propId, this.propSystem.getPropStar(propId));
  }
}
