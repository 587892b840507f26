import { Camera } from '../../src/platform/engine/Camera';
import { Canvas2D } from '../../src/platform/engine/Canvas2D';
import { LAYER } from '../../src/platform/engine/LAYER';
import { SceneNode } from '../../src/platform/engine/SceneNode';
import { scenes } from '../../src/platform/engine/scenes';
import { screen } from '../../src/platform/engine/screen';
import { Transform2D } from '../../src/platform/engine/Transform2D';
import {
  type HeadlessHost,
  type HeadlessOptions,
  startHeadless,
} from '../../src/platform/headless/startHeadless';
import type { GComponent } from '../../src/platform/toolkit/GComponent';
import type { GList } from '../../src/platform/toolkit/GList';
import type { GObject } from '../../src/platform/toolkit/GObject';
import { GRoot } from '../../src/platform/toolkit/GRoot';
import type { ChildForm, PackageForm } from '../../src/platform/toolkit/PackageForm';
import { UIPackage } from '../../src/platform/toolkit/UIPackage';
import '../../src/ui/controls/installControls';

/** The interface on the headless host, and the fingers of a player. Places are those of the interface. */
export class TestStage {
  constructor(
    readonly host: HeadlessHost,
    readonly root: GRoot,
  ) {}

  /** Builds one child as a package would, on the screen. */
  show<T extends GObject>(child: ChildForm): T {
    UIPackage.add({
      name: 'one',
      items: [{ name: 'Panel', size: [720, 1280], opaque: false, children: [child] }],
    });
    return this.open<GComponent>('ui://one/Panel').getChildAt<T>(0)!;
  }
  /** A component of a loaded package, on the screen. */
  open<T extends GObject>(url: string): T {
    const made = UIPackage.createObjectFromURL(url);
    if (!made) throw new Error(`No component at ${url}`);
    return this.root.addChild(made) as T;
  }

  press(x: number, y: number, touchId = 0): void {
    this.touch('start', x, y, touchId);
  }
  move(x: number, y: number, touchId = 0): void {
    this.touch('move', x, y, touchId);
  }
  release(x: number, y: number, touchId = 0): void {
    this.touch('end', x, y, touchId);
  }
  /** Moves in steps of a frame, as a finger does. */
  drag(fromX: number, fromY: number, toX: number, toY: number, steps = 5): void {
    this.press(fromX, fromY);
    for (let i = 1; i <= steps; i++) {
      this.host.frames();
      this.move(fromX + ((toX - fromX) * i) / steps, fromY + ((toY - fromY) * i) / steps);
    }
    this.release(toX, toY);
  }

  /** Taps the middle of an object. */
  click(object: GObject): void {
    const { x, y } = object.localToGlobal(object.width / 2, object.height / 2);
    this.press(x, y);
    this.release(x, y);
  }
  /** Taps the row that shows an item. */
  clickRow(list: GList, index: number): void {
    list.scrollToView(index);
    const row = list.rowOf(index);
    if (!row) throw new Error(`Item ${index} has no row`);
    this.click(row);
  }
  /** Taps an input and types a text in place of its own. */
  type(input: GObject, text: string): void {
    this.click(input);
    this.host.type(text, true);
  }

  private touch(phase: 'start' | 'move' | 'end', x: number, y: number, touchId: number): void {
    const { scale } = screen;
    this.host.touch(phase, x * scale, (this.root.height - y) * scale, touchId);
  }
}

/** Starts the headless host with a canvas and a root, and loads the packages handed in. */
export function startStage(packages: readonly PackageForm[] = [], options: HeadlessOptions = {}): TestStage {
  const files = Object.fromEntries(packages.map((form) => [`fgui/${form.name}`, form]));
  const host = startHeadless({ ...options, assets: { ...files, ...options.assets } });
  UIPackage.removeAllPackages();
  const canvas = new SceneNode('canvas');
  canvas.addComponent(Transform2D).setContentSize(screen.visibleWidth, screen.visibleHeight);
  scenes.current.addChild(canvas);
  const eye = new SceneNode('camera');
  canvas.addChild(eye);
  const camera = eye.addComponent(Camera);
  camera.visibility = LAYER.UI_2D;
  canvas.addComponent(Canvas2D).camera = camera;
  canvas.getComponent(Canvas2D)!.align();
  const stage = new TestStage(host, GRoot.create(canvas));
  for (const { name } of packages) UIPackage.loadPackageAndDependPackageFromResource('fgui', name);
  host.settle();
  return stage;
}
