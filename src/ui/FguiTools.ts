import { MsgHandler } from '../core/bus/MsgHandler';
import { links } from '../core/links';
import type { SceneNode } from '../platform/engine/SceneNode';
import { type Tween, tween } from '../platform/engine/Tween';
import { ccIsValid } from '../platform/engine/validity';
import type { Point } from '../platform/math/points';
import { Rect } from '../platform/math/Rect';
import { Vec2 } from '../platform/math/Vec2';
import { GComponent } from '../platform/toolkit/GComponent';
import type { GObject } from '../platform/toolkit/GObject';
import { GRoot } from '../platform/toolkit/GRoot';
import { objectOf } from '../platform/toolkit/ObjectTransform';
import { GEvent } from './controls/GEvent';
import { GInputProcessor } from './controls/GInputProcessor';
import type { FguiScaleButton } from './views/FguiScaleButton';

type TouchHandler = (event: GEvent) => void;

/** Touches that began on an object and have not ended there. */
const bTouchObj = new WeakMap<GObject, Set<number>>();

/** Follows touches on objects, and answers where objects are. Some of it waits for its first caller. */
export class FguiTools {
  /**
   * One handler for begin, moves and end of each touch on an object. The end goes only to the handler
   * that was registered first.
   */
  static registerTouchHandler(object: GObject | null | undefined, handler: TouchHandler): void {
    if (!ccIsValid(object) || !ccIsValid(object.node)) return;
    if (typeof handler !== 'function') {
      console.warn('FguiTools.registerTouchHandler callback not function!');
      return;
    }
    object.touchable = true;
    const began = bTouchObj.get(object) ?? new Set<number>();
    bTouchObj.set(object, began);
    const last = new Vec2();
    let button = 0;
    const describe = (event: GEvent, name: string, bInComArea: boolean): void => {
      event.name = name;
      event.bInComArea = bInComArea;
      event.bClicked = false;
      event._deltaX = event.pos.x - last.x;
      event._deltaY = event.pos.y - last.y;
      event.button = button;
      last.copy(event.pos);
    };

    object.on(GEvent.TOUCH_BEGIN, (event: GEvent) => {
      began.add(event.touchId);
      last.copy(event.pos);
      button = event.button;
      describe(event, 'BEGAN', true);
      MsgHandler.sendMsg('DO_TOUCH_BEGIN');
      event.captureTouch();
      handler(event);
    });
    object.on(GEvent.TOUCH_MOVE, (event: GEvent) => {
      describe(event, 'MOVED', FguiTools.isGlobalPosInCom(object, event.pos));
      handler(event);
    });
    object.on(GEvent.TOUCH_END, (event: GEvent) => {
      if (!began.delete(event.touchId)) return;
      const inside = FguiTools.isGlobalPosInCom(object, event.pos);
      describe(event, inside ? 'ENDED' : 'CANCELLED', inside);
      event.bClicked = inside && FguiTools.isTap(event.touchId);
      handler(event);
    });
  }

  /** Whether a finger on the glass would still click if it let go now. */
  static isTap(touchId: number): boolean {
    return GRoot.inst.node.getComponent(GInputProcessor)?.isTap(touchId) ?? false;
  }

  /** Takes away every touch listener of the object, whoever added it. */
  static unregisterTouchHandler(object: GObject | null | undefined): void {
    if (!ccIsValid(object) || !ccIsValid(object.node)) return;
    object.draggable = false;
    object.off(GEvent.TOUCH_BEGIN);
    object.off(GEvent.TOUCH_MOVE);
    object.off(GEvent.TOUCH_END);
  }

  static registerDragHandler(object: GObject, handler: TouchHandler): void {
    object.draggable = true;
    const phases = { [GEvent.DRAG_START]: 'BEGAN', [GEvent.DRAG_MOVE]: 'MOVED', [GEvent.DRAG_END]: 'ENDED' };
    for (const [type, name] of Object.entries(phases)) {
      object.on(type, (event: GEvent) => {
        event.name = name;
        handler(event);
      });
    }
  }
  /** The object stays inside the component as it lies now. */
  static setDragBounds(object: GObject, component: GObject): void {
    object.dragBounds = FguiTools.getGlobalBoundingBox(component);
  }
  static registerMouseWheelHandler(object: GObject, handler: TouchHandler): void {
    if (!GInputProcessor.EnableMouseWheelEvent) return;
    object.on(GEvent.MOUSE_WHEEL, (event: GEvent) => {
      event.name = 'MOUSE-WHEEL';
      event.bInComArea = FguiTools.isGlobalPosInCom(object, event.pos);
      event.button = 1;
      handler(event);
    });
  }

  /** The object's box in the root's space, with a positive size also for a mirrored object. */
  static getGlobalBoundingBox(object: GObject, out = new Rect()): Rect {
    object.localToGlobalRect(0, 0, object.width, object.height, out);
    const { x, y, width, height } = out;
    return out.set(Math.min(x, x + width), Math.min(y, y + height), Math.abs(width), Math.abs(height));
  }
  static isGlobalPosInCom(object: GObject, position: Point, margin = 0): boolean {
    const { x, y, xMax, yMax } = FguiTools.getGlobalBoundingBox(object);
    return (
      position.x >= x - margin &&
      position.x <= xMax + margin &&
      position.y >= y - margin &&
      position.y <= yMax + margin
    );
  }

  /** Visits each child before its own children. */
  static recursionChildren(component: GComponent, visit: (child: GObject) => void): void {
    for (const child of component.children) {
      if (!ccIsValid(child)) continue;
      visit(child);
      if (child instanceof GComponent && ccIsValid(child)) FguiTools.recursionChildren(child, visit);
    }
  }

  /** The object stays where it is on the screen. */
  static changeParent(object: GObject, parent: GComponent): void {
    const corner = object.localToGlobal();
    parent.addChild(object);
    const at = parent.globalToLocal(corner.x, corner.y);
    object.setCorner(at.x, at.y);
  }

  /** Makes a tween that moves the object along an arc. Start it with `start`. */
  static jumpTo(object: GObject, to: Point, height: number, duration: number): Tween<GObject> {
    return tween(object).step(duration, () => {
      const { x, y } = object;
      return (ratio) => {
        const lift = height * 4 * ratio * (1 - ratio);
        object.setPosition(x + (to.x - x) * ratio, y + (to.y - y) * ratio - lift);
      };
    });
  }

  static setScaleButtonAudioEnabled(object: GObject, on: boolean): void {
    object.node?.getComponent<FguiScaleButton>('FguiScaleButton')?.setClickAudioEnabled(on);
  }

  /** The opacity that the object has on the screen, from 0 to 1. */
  static getGlobalAlpha(object: GObject): number {
    let alpha = 1;
    for (let at: GObject | undefined = object; at; at = at.parent) alpha *= at.alpha;
    return alpha;
  }

  static getGObject(node: SceneNode | null | undefined): GObject | undefined {
    return objectOf(node);
  }
}

declare module '../core/links' {
  interface Links {
    FguiTools: typeof FguiTools;
  }
}
links.FguiTools = FguiTools;
