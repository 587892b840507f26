// Without it PixiJS makes code from text, which strict policies and the hosts of mini-games forbid.
import 'pixi.js/unsafe-eval';
import { Container, extensions, Matrix, WebGLRenderer } from 'pixi.js';
import { Camera, CLEAR_FLAG } from '../../engine/Camera';
import type { SceneNode } from '../../engine/SceneNode';
import { scenes } from '../../engine/scenes';
import { screen } from '../../engine/screen';
import { LabelPainter } from './LabelPainter';
import { Pages } from './Pages';
import { PaintBatcher } from './PaintBatcher';
import { pictures } from './Pictures';
import { Scenery } from './Scenery';
import { Shapes } from './Shapes';
import { SheetPipe } from './Sheet';
import { SkeletonPainter } from './SkeletonPainter';
import { Strips } from './Strips';

extensions.add(PaintBatcher, SheetPipe);

const BLACK = [0, 0, 0, 1] as [number, number, number, number];

/**
 * Draws what the cameras see. A camera of the screen takes whole trees: those whose top lies on one of its layers.
 * One that draws into a texture looks for its layers everywhere.
 */
export class Stage {
  readonly renderer = new WebGLRenderer();
  private readonly container = new Container();
  private readonly sceneries = new Map<Camera, Scenery>();
  private readonly onScreen = new Set<Camera>();
  private readonly view = new Matrix();

  async start(canvas: HTMLCanvasElement): Promise<void> {
    await this.renderer.init({
      canvas,
      width: screen.windowWidth,
      height: screen.windowHeight,
      antialias: false,
      manageImports: false,
      backgroundColor: 0,
      preferWebGLVersion: 2,
      powerPreference: 'high-performance',
    });
    // PixiJS itself forgets the textures of the first 16 units only.
    this.renderer.runners.contextChange.add({ contextChange: () => this.renderer.texture.resetState() });
    const pages = new Pages(this.renderer);
    LabelPainter.strips = new Strips(pages);
    SkeletonPainter.shapes = new Shapes(pages);
  }

  draw(): void {
    const { renderer, container } = this;
    const { windowWidth: width, windowHeight: height } = screen;
    if (renderer.width !== width || renderer.height !== height) renderer.resize(width, height);
    const cameras = Camera.all.filter((camera) => camera.enabledInHierarchy);
    for (const camera of cameras) if (camera.targetTexture) this.capture(camera);

    const shown = this.camerasOfScreen(cameras);
    const roots = rootsOf(shown);
    let changed = shown.length !== container.children.length;
    for (const [index, camera] of shown.entries()) {
      const scenery = this.sceneryOf(camera);
      scenery.update(roots.get(camera) ?? []);
      const { container: own } = scenery.layers;
      changed ||= container.children[index] !== own;
      const { a, tx, ty } = this.aim(camera, width, height, false);
      own.position.set(tx, ty);
      own.scale.set(a, -a);
    }
    if (changed) {
      container.removeChildren();
      for (const camera of shown) {
        const own = this.sceneryOf(camera).layers.container;
        own.isRenderGroup = true;
        container.addChild(own);
      }
    }
    this.forgetCameras(cameras);
    renderer.render({ container, clear: true, clearColor: backgroundOf(shown[0]) });
  }

  /** A camera that draws into a texture for one frame goes on being seen, so that nothing flashes. */
  private camerasOfScreen(cameras: readonly Camera[]): Camera[] {
    const shown = cameras.filter((camera) => !camera.targetTexture || this.onScreen.has(camera));
    this.onScreen.clear();
    for (const camera of shown) if (!camera.targetTexture) this.onScreen.add(camera);
    // A camera that fills the whole window with a colour hides those before it.
    const last = shown.findLastIndex(
      ({ clearFlags, clearColor, rect }) =>
        (clearFlags & CLEAR_FLAG.COLOR) !== 0 && clearColor.a === 255 && rect.width >= 1 && rect.height >= 1,
    );
    return last > 0 ? shown.slice(last) : shown;
  }

  private capture(camera: Camera): void {
    const target = camera.targetTexture!;
    const scenery = this.sceneryOf(camera);
    const roots: SceneNode[] = [];
    collect(scenes.current, camera.visibility, roots);
    scenery.update(roots);
    const { r, g, b, a } = camera.clearColor;
    const alpha = a / 255;
    this.renderer.render({
      container: scenery.layers.container,
      target: pictures.of(target),
      transform: this.aim(camera, target.width, target.height, true),
      clear: (camera.clearFlags & CLEAR_FLAG.COLOR) !== 0,
      clearColor: [(r / 255) * alpha, (g / 255) * alpha, (b / 255) * alpha, alpha],
    });
  }

  /** From the world to the pixels of what is drawn on, whose rows run downward, or upward in a texture. */
  private aim(camera: Camera, width: number, height: number, rising: boolean): Matrix {
    const { rect, orthoHeight, node } = camera;
    const scale = (rect.height * height) / (2 * orthoHeight);
    const m = node.worldMatrix.m;
    const x = rect.centerX * width - m[12] * scale;
    const y = rect.centerY * height - m[13] * scale;
    if (rising) return this.view.set(scale, 0, 0, scale, x, y);
    return this.view.set(scale, 0, 0, -scale, x, height - y);
  }

  private sceneryOf(camera: Camera): Scenery {
    let scenery = this.sceneries.get(camera);
    if (!scenery) this.sceneries.set(camera, (scenery = new Scenery()));
    return scenery;
  }
  private forgetCameras(cameras: readonly Camera[]): void {
    if (this.sceneries.size === cameras.length) return;
    for (const [camera, scenery] of this.sceneries) {
      if (cameras.includes(camera)) continue;
      scenery.destroy();
      this.sceneries.delete(camera);
    }
  }
}

function backgroundOf(camera: Camera | undefined): [number, number, number, number] {
  if (!camera || !(camera.clearFlags & CLEAR_FLAG.COLOR)) return BLACK;
  const { r, g, b } = camera.clearColor;
  return [r / 255, g / 255, b / 255, 1];
}

/** For each camera the trees that it draws; a tree belongs to the first camera that sees its top. */
function rootsOf(cameras: readonly Camera[]): Map<Camera, SceneNode[]> {
  const roots = new Map<Camera, SceneNode[]>(cameras.map((camera) => [camera, []]));
  const look = (node: SceneNode): void => {
    if (!node.active) return;
    const camera = cameras.find(({ visibility }) => (visibility & node.layer) !== 0);
    if (camera) roots.get(camera)!.push(node);
    else for (const child of node.children) look(child);
  };
  for (const node of scenes.current.children) look(node);
  return roots;
}

/** The topmost nodes on one of the layers. */
function collect(node: SceneNode, layers: number, out: SceneNode[]): void {
  for (const child of node.children) {
    if (!child.active) continue;
    if (child.layer & layers) out.push(child);
    else collect(child, layers, out);
  }
}
