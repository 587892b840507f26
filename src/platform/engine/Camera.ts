import { Color } from '../math/Color';
import type { Point } from '../math/points';
import { Rect } from '../math/Rect';
import { Vec3 } from '../math/Vec3';
import { Component } from './Component';
import { registerComponent } from './componentRegistry';
import { LAYER } from './LAYER';
import type { RenderTexture } from './RenderTexture';
import { Scene } from './Scene';
import type { SceneNode } from './SceneNode';
import { screen } from './screen';
import { stored } from './stored';

/** Bits of `clearFlags`. */
export const CLEAR_FLAG = {
  NONE: 0,
  COLOR: 1,
  DEPTH: 2,
  STENCIL: 4,
  SKYBOX: 8,
  DEPTH_ONLY: 6,
  SOLID_COLOR: 7,
} as const;

const all: Camera[] = [];

/** Draws the layers that it sees. Cameras of higher priority draw later, so above the others. */
export class Camera extends Component {
  @stored priority = 0;
  /** Bits of the render layers it draws. */
  @stored visibility: number = LAYER.DEFAULT;
  @stored clearFlags: number = CLEAR_FLAG.SOLID_COLOR;
  @stored clearColor: Color = new Color(0, 0, 0, 255);
  @stored clearDepth = 1;
  @stored clearStencil = 0;
  /** Half the height that it shows, in world units. */
  @stored orthoHeight = 640;
  @stored near = 1;
  @stored far = 2000;
  /** Its part of the window, in fractions. */
  @stored rect: Rect = new Rect(0, 0, 1, 1);
  /** Draws there instead of on the screen. */
  targetTexture: RenderTexture | null = null;

  /** The cameras of the running scene, switched on or not, by rising priority. */
  static get all(): readonly Camera[] {
    return all.filter((camera) => inRunningScene(camera.node)).sort((a, b) => a.priority - b.priority);
  }
  /** The first camera that draws a node. */
  static rendering(node: SceneNode): Camera | null {
    return (
      Camera.all.find((camera) => camera.enabledInHierarchy && (camera.visibility & node.layer) !== 0) ?? null
    );
  }

  override onLoad(): void {
    all.push(this);
  }
  override onDestroy(): void {
    const index = all.indexOf(this);
    if (index >= 0) all.splice(index, 1);
  }

  /** From pixels of the window, y up, to the world. */
  screenToWorld(point: Point, out = new Vec3()): Vec3 {
    const { x, y, unit } = this.view();
    const at = this.node.worldPosition;
    return out.set(at.x + (point.x - x) * unit, at.y + (point.y - y) * unit, 0);
  }
  worldToScreen(point: Point, out = new Vec3()): Vec3 {
    const { x, y, unit } = this.view();
    const at = this.node.worldPosition;
    return out.set((point.x - at.x) / unit + x, (point.y - at.y) / unit + y, 0);
  }
  /** A point that this camera sees, in the space of a node that the interface's camera draws. */
  convertToUINode(point: Point, node: SceneNode, out = new Vec3()): Vec3 {
    const on = this.worldToScreen(point, out);
    const ui = Camera.rendering(node);
    if (ui) ui.screenToWorld(on, on);
    else on.scale(1 / screen.scale);
    return node.convertToNodeSpaceAR(on, out);
  }

  /** The middle of its view in pixels, and the world units of one pixel. */
  private view(): { x: number; y: number; unit: number } {
    const { rect } = this;
    const width = this.targetTexture?.width ?? screen.windowWidth;
    const height = this.targetTexture?.height ?? screen.windowHeight;
    return {
      x: rect.centerX * width,
      y: rect.centerY * height,
      unit: (2 * this.orthoHeight) / (rect.height * height),
    };
  }
}

function inRunningScene(node: SceneNode): boolean {
  let root = node;
  while (root.parent) root = root.parent;
  return root instanceof Scene && root.running;
}

registerComponent('Camera', Camera);
