/*
 * Plays the opening of the chest that comes with a figure, then asks the manager to claim it. The
 * start button appears once the chest prefab is in place. A click queues the whole show for the
 * three gems on a single tween, whose last step opens the chest and starts the timers for the
 * shine and for the claim. The colours come from the figure data that the manager already holds,
 * so the animation decides nothing.
 */
import { Timer } from '../../core/flow/Timer';
import { randomOne } from '../../core/helpers/random';
import { loadSkeleton } from '../../core/scene/assets';
import { Skeleton } from '../../platform/engine/Skeleton';
import { tween } from '../../platform/engine/Tween';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { addSkeleton, placePrefab } from '../../ui/showSkeleton';
import { bound, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { mgrTreasureHunt } from './mgrTreasureHunt';

const GEM_SOURCE = '2d/spine/baoxiang_tansuo_stone_d/baoxiang_tansuo_stone';
const GEMS = ['sbs', 'ybs', 'zbs'];
/** By `eyeIdx`, the colours of the three gems. */
const PATTERNS = ['rrr', 'yyy', 'bbb', 'rry', 'yyb', 'bbr', 'rby'];
/**
 * Each flicker takes 0.2 s, so a gem needs 1.6 s of them and 0.6 s around its final colour: 2.2 s,
 * or 6.6 s for all three.
 */
const FLICKERS = 8;

/** The chest's gems flicker and settle, one after another, on what the server has chosen. Then it opens. */
@view
export class PanelGodSculpture extends bound(CustomPanelBase, 'ui://panelSeekTreasure/PanelGodSculpture', {
  CC_nodeSpine: GComponent,
  CC_buttonStart: [GButton, 'onClickStart'],
}) {
  override PANEL_NAME = '邪神宝箱';
  chest: Skeleton | null = null;
  private gems!: Skeleton;

  override useOpenTween(): boolean {
    return true;
  }

  override getShadowAlpha(): number {
    return 0.88;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // The button's visibility is also the lock that `onClickStart` checks: hidden means that the
    // chest is not ready or the show has begun.
    this.buttonStart.visible = false;
    placePrefab('game/BoxGod', this.nodeSpine, (chest) => {
      this.chest = chest.getComponent(Skeleton);
      chest.children[0].active = false;
      this.buttonStart.visible = true;
    });
    // This skeleton only lends its pictures, and goes with the panel.
    this.gems = addSkeleton(this.nodeSpine);
    this.gems.premultipliedAlpha = true;
    loadSkeleton(this.gems, GEM_SOURCE, (gems) => gems.setSkin('normal'));
  }

  onClickStart(): void {
    const { chest } = this;
    if (!chest || !this.buttonStart.visible) return;
    this.buttonStart.visible = false;
    // An `eyeIdx` of 6 gives 'rby': the first gem ends red, the second blue, the third yellow.
    const pattern = PATTERNS[mgrTreasureHunt.getFigureData()?.eyeIdx ?? 0];
    const show = tween(this.nodeSpine);
    GEMS.forEach((gem, i) => {
      const slot = chest.findSlot(`${gem}_g`)!;
      // Remembered before the tween runs, since `light` overwrites the slot's attachment and the
      // flicker has to return to it.
      const unlit = slot.getAttachment();
      const light = (colour: string | null): void =>
        slot.setAttachment(this.gems.getAttachment(`${gem}_${colour}`, `${gem}_${colour}`));
      // The loop only queues steps. As all gems share one tween, the next gem starts when the
      // previous one has settled.
      for (let flicker = 0; flicker < FLICKERS; flicker++) {
        show.delay(0.1).call(() => light(randomOne([...'rby'])));
        show.delay(0.1).call(() => slot.setAttachment(unlit));
      }
      show
        .delay(0.3)
        .call(() => light(pattern[i]))
        .delay(0.3);
    });
    show.call(() => this.openChest(chest)).start();
  }

  private openChest(chest: Skeleton): void {
    const shine = (): void => {
      chest.node.children[0].active = true;
    };
    chest.setAnimation(0, 'open', false);
    Timer.callLater(0.35, shine, this.node);
    // The result is ignored on purpose of the flow: the panel closes after a refusal too, and its
    // opener finds out whether the chest still waits.
    Timer.callLater(0.8, () => mgrTreasureHunt.openTreeEye(() => this.close()), this.node);
  }
}
