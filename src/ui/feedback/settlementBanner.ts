/*
 * Plays a one-shot win or loss animation on the tip layer. The first call loads the skeleton and
 * builds its node; later calls replay on that node for as long as it is valid. Each play ends with
 * a timer that hides the node.
 */
import { Timer } from '../../core/flow/Timer';
import { assets } from '../../platform/engine/assets';
import { SceneNode } from '../../platform/engine/SceneNode';
import { Skeleton } from '../../platform/engine/Skeleton';
import { ViewManager } from '../views/ViewManager';
import { putOnTipLayer } from './tipLayer';

const SKELETON = '2d/spine/jiesuan_d/jiesuan';

let settlementSkeleton: Skeleton | undefined;
let loading = false;
let hiding: Timer | undefined;

/** Plays "won" or "lost" once, over the middle of the screen. */
export function showSettlementBanner(success: boolean, offsetY: number): void {
  // A call made during the load is dropped, not queued: the banner shows the outcome passed by the
  // call that began the load.
  if (loading) return;
  if (settlementSkeleton?.isValid) {
    play(settlementSkeleton, success, offsetY);
    return;
  }
  loading = true;
  assets.load(SKELETON, 'skeleton', (error, data) => {
    loading = false;
    if (error || !data) {
      console.warn('mgrTip.showSettlementSkeleton error:', error);
      return;
    }
    const node = new SceneNode('settlement');
    // Without a tip layer settlementSkeleton stays as it was, so the next call loads again.
    if (!putOnTipLayer(node)) return;
    settlementSkeleton = node.addComponent(Skeleton);
    settlementSkeleton.skeletonData = data;
    settlementSkeleton.loop = false;
    play(settlementSkeleton, success, offsetY);
  });
}

function play(skeleton: Skeleton, success: boolean, offsetY: number): void {
  const { node } = skeleton;
  // Here y points up from the top edge: with a height of 1000 and an offsetY of 100, y is -400,
  // which is 100 above the middle.
  node.setPosition(ViewManager.width / 2, offsetY - ViewManager.height / 2);
  node.active = true;
  const animation = success ? 'chenggong' : 'shibai';
  skeleton.setAnimation(0, animation, false);
  // A timer left from the previous play would hide this one partway through.
  hiding?.stop();
  hiding = Timer.callLater(skeleton.skeletonData?.durationOf(animation) ?? 0, () => {
    if (node.isValid) node.active = false;
  });
}
