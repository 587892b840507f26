/*
 * Shows the hero's rage on one of five bars, chosen by the talent's number of layers, with a glow
 * to match. `init` fetches the talent and hangs up the glow; `update` then reads the layers and
 * the rage anew each time. Only the bar in use is filled, while the others are drawn empty but
 * keep their last value in `bars`.
 */
import { db } from '../../../config/db';
import type { Skeleton } from '../../../platform/engine/Skeleton';
import { GImage } from '../../../platform/toolkit/GImage';
import { GObject } from '../../../platform/toolkit/GObject';
import { GProgressBar } from '../../../ui/controls/GProgressBar';
import { bound, pages, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import type { GameController } from '../../runtime/GameController';
import type { SkillTalentQiRen } from '../../skills/hero/talent/SkillTalentQiRen';
import { hostSkeleton } from '../hostedEffects';
import { glide, QUICK } from '../trailing';

/** The glow for each number of layers. */
const GLOWS = [undefined, 'bai', 'huang', 'hong', 'jin'];

/** Blade energy: the hero's rage fills another bar for each number of layers. */
@view
export class CustomQiRen extends bound(CustomComponentBase, 'ui://game/CustomQiRen', {
  CC_ctrlQiRenLayer: pages(4),
  CC_layer0: GImage,
  CC_layer1: GProgressBar,
  CC_layer2: GProgressBar,
  CC_layer3: GProgressBar,
  CC_layer4: GProgressBar,
  CC_layer5: GProgressBar,
  cc_nodeQiRen: GObject,
}) {
  gameController: GameController | undefined;
  /**
   * Without the talent the count is 0, which means the first bar and no glow.
   */
  private talent: SkillTalentQiRen | undefined;
  private glow: Skeleton | undefined;
  /** Each bar goes on from where it last stood. */
  private bars: { bar: GProgressBar; value: number }[] = [];

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.bars = [this.layer1, this.layer2, this.layer3, this.layer4, this.layer5].map((bar) => ({
      bar,
      value: 0,
    }));
  }

  @CustomComponentBase.requireResourceLoaded
  init(controller: GameController): void {
    this.gameController = controller;
    this.talent = controller.role.skillSystem.getSkillByEntryLogicId(db.ENTRY_LOGIC_ID.SKILL_QI_REN);
    // Made once and kept, so a second `init` does not hang another skeleton on the node.
    this.glow ??= hostSkeleton(this.nodeQiRen, '2d/spine/ui_qiren_d/ui_qiren', true);
  }

  override update(): void {
    const role = this.gameController?.role;
    if (!role) return;
    // Mastery brings more layers than there are bars: they show like the last one.
    const layers = Math.min(this.talent?.getQiRenLayer() ?? 0, this.bars.length - 1);
    // The `!` holds because `role` comes from the controller, and `init` sets that together with
    // the glow. Seven layers arrive here as 4: the fifth bar and the last glow.
    this.showGlow(this.glow!, layers);
    this.ctrlQiRenLayer.selectedIndex = layers;
    this.bars.forEach((layer, i) => {
      if (i === layers) {
        // Glides the stored record, not the bar, which is set to 0 while another is in use. A bar
        // left at 60 goes on from 60.
        glide(layer, role.anger, QUICK);
        // The rage is shown in its own points, not as a percentage.
        layer.bar.max = role.ANGER_LIMIT;
      }
      layer.bar.value = i === layers ? layer.value : 0;
    });
  }

  private showGlow(glow: Skeleton, layers: number): void {
    glow.node.active = layers > 0;
    const animation = GLOWS[layers];
    // Set only on a change, so that a running loop is not assigned again at every update. For 0
    // layers there is no animation, and the hidden node keeps its last one.
    if (animation && glow.animation !== animation) glow.animation = animation;
  }
}
