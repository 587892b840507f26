/*
 * Shows one step of a guide: a mask that may have a hole, a finger that taps or drags, and a tip.
 * When the panel's resources are loaded, the masks get their click handler, and fillMask and
 * fillGuide turn the context into visible parts. From then on update looks the targets up again on
 * each call and moves hole, finger and tip after them, so a target may move, vanish or turn up
 * late. Two kinds of coordinates meet here: calcBounds counts y upwards from the bottom, while
 * calcNodeCenterPos and the toolkit's positions count it downwards from the top.
 */
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Camera } from '../../platform/engine/Camera';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { tween } from '../../platform/engine/Tween';
import { ccIsValid } from '../../platform/engine/validity';
import type { Point } from '../../platform/math/points';
import { Rect } from '../../platform/math/Rect';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GImage } from '../../platform/toolkit/GImage';
import type { GObject } from '../../platform/toolkit/GObject';
import { GGraph } from '../controls/GGraph';
import { GRichTextField } from '../controls/GRichTextField';
import { bound, pages, view } from '../view';
import { FguiViewBase } from '../views/FguiViewBase';
import { PanelBase } from '../views/PanelBase';
import { PanelStype } from '../views/PanelStype';
import { ViewManager } from '../views/ViewManager';
import { type GuideContext, GuideType, MaskType } from './guideTypes';

/**
 * Hole and fingers are parked here while their targets are not found. The fingers are not hidden
 * instead, because updateFinger reads their visible flag to learn which guide runs, and a hidden
 * finger would not come back with its target.
 */
const OFF_SCREEN = -2048;
/** Free space between the tip and its target, and between the tip and the edges of the screen. */
const GAP = 10;
/**
 * Units a second: an update of 0.05 seconds moves the finger by 20.
 */
const DRAG_SPEED = 400;
const FADE_S = 0.3;

/** On which side of the target the tip stands: across and down. */
const TIP_SIDES: Readonly<Record<string, readonly [across: -1 | 0 | 1, down: -1 | 0 | 1]>> = {
  leftTop: [-1, -1],
  top: [0, -1],
  rightTop: [1, -1],
  left: [-1, 0],
  center: [0, 0],
  right: [1, 0],
  leftBottom: [-1, 1],
  bottom: [0, 1],
  rightBottom: [1, 1],
};

/**
 * Merges the context type of this panel into the shared Contexts interface. It is a matter of
 * types and does nothing at run time.
 */
declare module '../view' {
  interface Contexts {
    PanelGuide: GuideContext;
  }
}

/** Lays a mask with a hole, a finger and a tip over the screen, and keeps them at the targets of a guide's step. */
@view
export class PanelGuide extends bound(PanelBase, 'ui://guide/PanelGuide', {
  cc_maskBlack: GComponent,
  cc_maskBlackHole: GComponent,
  cc_maskWhite: GComponent,
  cc_maskWhiteHole: GComponent,
  cc_graphBlackHole: GGraph,
  cc_graphWhiteHole: GGraph,
  cc_fingerClick: GComponent,
  cc_fingerDrag: GImage,
  cc_tip: GComponent,
  cc_textTipContent: GRichTextField,
  cc_ctrlGuideType: pages(1),
}) {
  /** The hole of the mask that is shown. */
  graphHole: GGraph | undefined;
  /** -1: the finger starts again, 1: it is on its way to the second target, -2: it fades out. */
  dragTargetNodeIndex = -1;

  override _getPanelStyle(): PanelStype {
    return PanelStype.full;
  }
  override isIgnoreSafeArea(): boolean {
    return true;
  }
  /** The masks take the place of a panel's usual shadow. */
  override isShadowEnabled(): boolean {
    return false;
  }

  private get masks(): GComponent[] {
    return [this.maskBlack, this.maskBlackHole, this.maskWhite, this.maskWhiteHole];
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    for (const mask of this.masks) mask.onClick(() => this.onClickMask());
    this.fillMask();
    this.fillGuide();
    MsgHandler.registerListeners(this, { MSG_CANCEL_GUIDE: () => this.close() });
  }
  private onClickMask(): void {
    console.log('PanelGuide.onClickMask');
    ViewManager.triggerViewEvent(this, 'mask', 'click');
  }

  /** The masks also cover what lies beside the design area. */
  override adapterResolution(): void {
    // With a margin of 40 on the left, a mask starts at x = -40 and is as wide as the full screen.
    // Whatever is placed inside a mask must therefore have the margin added, as updateHole does.
    super.adapterResolution();
    const { x, y } = ViewManager.margin;
    for (const mask of this.masks) {
      mask.setSize(ViewManager.fullWidth, ViewManager.fullHeight);
      mask.setPosition(-x, -y);
    }
  }

  @FguiViewBase.requireResourceLoaded
  fillMask(): void {
    const { maskType, ndoeUrls } = this.context;
    for (const mask of this.masks) mask.visible = false;
    // Without a hole this stays undefined, which makes updateHole return at once.
    this.graphHole = undefined;
    if (maskType) {
      // The blockAll types differ from those with holeCanClick in the opaque flag alone. Whether a
      // hole is drawn depends on the target urls, not on the type, and each type that is not black
      // gets a white mask.
      const black = maskType === MaskType.black_holeCanClick || maskType === MaskType.black_blockAll;
      this.opaque = maskType === MaskType.black_blockAll || maskType === MaskType.white_blockAll;
      if (ndoeUrls?.length) {
        this.graphHole = black ? this.graphBlackHole : this.graphWhiteHole;
        (black ? this.maskBlackHole : this.maskWhiteHole).visible = true;
      } else (black ? this.maskBlack : this.maskWhite).visible = true;
    }
    this.updateHole();
  }

  @FguiViewBase.requireResourceLoaded
  fillGuide(): void {
    const { guideType, tipContent } = this.context;
    this.fingerClick.visible = guideType === GuideType.click;
    this.fingerDrag.visible = guideType === GuideType.drag;
    this.tip.visible = !!tipContent;
    if (tipContent) this.fillTip(tipContent);
    // No time has passed yet, so a drag finger is put at its start without travelling. The tip
    // must have its text and height before updateTip, which reckons with its size.
    this.updateFinger(0);
    this.updateTip();
  }
  /** The tip is as high as its text needs. */
  private fillTip(content: string): void {
    const { tip, textTipContent } = this;
    textTipContent.text = content;
    // The space above the text is repeated below it: a text 60 high that starts at 12 makes a tip
    // 84 high.
    tip.height = textTipContent.height + 2 * textTipContent.top;
  }

  override update(dt: number): void {
    this.updateHole();
    this.updateFinger(dt);
    this.updateTip();
  }

  private findTargets(): SceneNode[] {
    return ViewManager.findNodes(this.context.ndoeUrls);
  }
  private findCamera(): Camera | undefined {
    const { cameraUrl } = this.context;
    return cameraUrl ? ViewManager.findComponent(cameraUrl, Camera) : undefined;
  }

  @FguiViewBase.requireResourceLoaded
  updateHole(): void {
    const { graphHole } = this;
    if (!graphHole) return;
    const targets = this.findTargets();
    if (!targets.length) {
      graphHole.setCenter(OFF_SCREEN, OFF_SCREEN);
      return;
    }
    const area = this.calcBounds(targets, this.findCamera());
    const { x, y } = ViewManager.margin;
    // calcBounds counts y from the bottom, hence the height minus centerY. The margin is added
    // because the masks start that far outside the design area.
    graphHole.setSize(area.width, area.height);
    graphHole.setCenter(area.centerX + x, ViewManager.height - area.centerY + y);
  }

  @FguiViewBase.requireResourceLoaded
  updateFinger(seconds: number): void {
    const { fingerClick, fingerDrag } = this;
    if (fingerClick.visible) {
      const [target] = this.findTargets();
      if (target) {
        const { x, y } = this.calcNodeCenterPos(target, this.findCamera());
        fingerClick.setPosition(x, y);
      } else {
        console.warn('PanelGuide 点击引导更新失败，至少需要1个节点才能拖动');
        fingerClick.setPosition(OFF_SCREEN, OFF_SCREEN);
      }
    }
    if (!fingerDrag.visible) return;
    const [from, to] = this.findTargets();
    if (from && to) this.drag(from, to, seconds);
    else {
      console.warn('PanelGuide 拖动引导更新失败，至少需要2个节点才能拖动');
      fingerDrag.setPosition(OFF_SCREEN, OFF_SCREEN);
      this.dragTargetNodeIndex = -1;
    }
  }

  /** The finger glides from the first target to the second, fades, and begins again. */
  private drag(from: SceneNode, to: SceneNode, seconds: number): void {
    const finger: GObject = this.fingerDrag;
    const camera = this.findCamera();
    // Runs once a round. The start is read here, but the goal is worked out again on each call, so
    // the finger also reaches a second target that moves.
    if (this.dragTargetNodeIndex === -1) {
      const start = this.calcNodeCenterPos(from, camera);
      finger.alpha = 0;
      tween(finger).to(FADE_S, { alpha: 1 }).start();
      finger.setPosition(start.x, start.y);
      this.dragTargetNodeIndex = 1;
    }
    // While the finger fades out the index is -2 and nothing moves; the end of that tween sets it
    // to -1, and the next update starts a new round.
    if (this.dragTargetNodeIndex !== 1) return;
    const goal = this.calcNodeCenterPos(to, camera);
    const dx = goal.x - finger.x;
    const dy = goal.y - finger.y;
    const distance = Math.hypot(dx, dy);
    const step = DRAG_SPEED * seconds;
    // The step is shared out along the line to the goal: with dx 60, dy 80 and a step of 20, the
    // distance is 100 and the finger moves by 12 and 16. A rest no longer than the step ends in a
    // jump to the goal, which prevents overshooting and a division by zero.
    if (distance > step) {
      finger.setPosition(finger.x + (dx * step) / distance, finger.y + (dy * step) / distance);
      return;
    }
    finger.setPosition(goal.x, goal.y);
    this.dragTargetNodeIndex = -2;
    tween(finger)
      .to(FADE_S, { alpha: 0 })
      .call(() => {
        this.dragTargetNodeIndex = -1;
      })
      .start();
  }

  @FguiViewBase.requireResourceLoaded
  updateTip(): void {
    const { tip } = this;
    if (!tip.visible) return;
    const { width, height } = ViewManager;
    const { tipDir, tipOffset } = this.context;
    let x = width / 2;
    let y = height / 2;
    const targets = this.findTargets();
    if (targets.length) {
      const area = this.calcBounds(targets, this.findCamera());
      // An unknown or absent direction counts as bottom. For right, a target 100 wide around x =
      // 300 and a tip 200 wide give 300 + 50 + 10 + 100 = 460, so the tip begins at 360, 10 beyond
      // the target's edge.
      const [across, down] = TIP_SIDES[tipDir ?? ''] ?? TIP_SIDES.bottom!;
      x = area.centerX + across * (area.width / 2 + GAP + tip.width / 2);
      y = height - area.centerY + down * (area.height / 2 + GAP + tip.height / 2);
    }
    x += tipOffset?.x ?? 0;
    y += tipOffset?.y ?? 0;
    // The offset is added before this limit, so it cannot push the tip over the edge. On a screen
    // 720 wide, a tip 200 wide keeps its centre between 110 and 610. If a tip is too large to fit,
    // the outer Math.max wins and its left or top edge stays at the gap.
    const marginX = GAP + tip.width / 2;
    const marginY = GAP + tip.height / 2;
    tip.setCenter(
      Math.max(marginX, Math.min(x, width - marginX)),
      Math.max(marginY, Math.min(y, height - marginY)),
    );
  }

  /** The area that the targets take. Unlike places on the screen, its y counts upwards from the bottom. */
  calcBounds(nodes: readonly SceneNode[], camera: Camera | undefined): Rect {
    const { width, height, margin } = ViewManager;
    // The limits start inside out so that the boxes can pull them into place. Pass at least one
    // node, as the callers here do: an empty list would leave them inside out.
    let [left, right, bottom, top] = [width, 0, height, 0];
    for (const node of nodes) {
      let box: Readonly<{ x: number; y: number; xMax: number; yMax: number }>;
      if (node.transform2D) {
        const { x, y, xMax, yMax } = node.transform2D.getBoundingBoxToWorld();
        box = { x: x - margin.x, y: y - margin.y, xMax: xMax - margin.x, yMax: yMax - margin.y };
      } else if (ccIsValid(camera)) {
        // A node without a 2D transform counts as a single point, so its area has no size until
        // nodeAreaExt widens it. The converted y is negative below the panel's top; adding the
        // height makes it count from the bottom.
        const at = camera.convertToUINode(node.worldPosition, this.node);
        box = { x: at.x, y: at.y + height, xMax: at.x, yMax: at.y + height };
      } else {
        console.error('PanelGuide.calcBounds camera not found! return screen center pos');
        // The area shrinks to the middle of the screen, and what earlier nodes added to it is
        // dropped.
        [left, right, bottom, top] = [width / 2, width / 2, height / 2, height / 2];
        continue;
      }
      left = Math.min(left, box.x);
      right = Math.max(right, box.xMax);
      bottom = Math.min(bottom, box.y);
      top = Math.max(top, box.yMax);
    }
    // One extension serves both directions. With [20], an area from 100 to 200 across and 300 to
    // 350 up becomes x 80, y 280, width 140, height 90. An offset then shifts it without changing
    // its size.
    const { nodeAreaExt = [], nodeAreaOffset = [] } = this.context;
    const across = nodeAreaExt[0] ?? 0;
    const down = nodeAreaExt.length > 1 ? nodeAreaExt[1] || 1 : across;
    const [dx = 0, dy = 0] = nodeAreaOffset;
    return new Rect(
      left - across + dx,
      bottom - down + dy,
      right - left + 2 * across,
      top - bottom + 2 * down,
    );
  }

  /** A place on the screen: y counts down. */
  calcNodeCenterPos(node: SceneNode | undefined, camera: Camera | undefined): Point {
    // The offset counts upwards, as in calcBounds, so it is subtracted here: a centre at y 500
    // with an offset of 30 ends at 470. The extension is not needed, as it widens both sides alike
    // and leaves the centre where it is.
    const [dx = 0, dy = 0] = this.context.nodeAreaOffset ?? [];
    const { x, y } = this.centreOf(node, camera);
    return { x: x + dx, y: y - dy };
  }
  private centreOf(node: SceneNode | undefined, camera: Camera | undefined): Point {
    const { width, height, margin } = ViewManager;
    if (node?.transform2D) {
      const { centerX, centerY } = node.transform2D.getBoundingBoxToWorld();
      // Turns a height above the bottom into a distance from the top: with a height of 1280 and a
      // margin of 40, a centerY of 340 becomes 980.
      return { x: centerX - margin.x, y: height + margin.y - centerY };
    }
    if (!node || !ccIsValid(camera)) return { x: width / 2, y: height / 2 };
    const at = camera.convertToUINode(node.worldPosition, this.node);
    return { x: at.x, y: -at.y };
  }
}
