import { Vec2 } from '../math/Vec2';
import { Camera } from './Camera';
import { EventHub } from './EventHub';
import { NODE_EVENT } from './NODE_EVENT';
import { MouseNodeEvent, TouchNodeEvent } from './PointerEvents';
import type { SceneNode } from './SceneNode';
import { scenes } from './scenes';
import { ccIsValid } from './validity';

export type TouchPhase = 'start' | 'move' | 'end' | 'cancel';
export type MousePhase = 'down' | 'move' | 'up' | 'wheel';
export type KeyPhase = 'down' | 'up' | 'pressing';

const TOUCH_TYPE = {
  start: NODE_EVENT.TOUCH_START,
  move: NODE_EVENT.TOUCH_MOVE,
  end: NODE_EVENT.TOUCH_END,
  cancel: NODE_EVENT.TOUCH_CANCEL,
} as const;
const MOUSE_TYPE = {
  down: NODE_EVENT.MOUSE_DOWN,
  move: NODE_EVENT.MOUSE_MOVE,
  up: NODE_EVENT.MOUSE_UP,
  wheel: NODE_EVENT.MOUSE_WHEEL,
} as const;

interface Touch {
  readonly start: Vec2;
  readonly last: Vec2;
  /** The node below the interface on which the touch began. It gets the rest of the touch too. */
  holder: SceneNode | null;
}

/** Brings what the host feels to the nodes. Locations are pixels of the window from its lower left corner. */
class Input {
  /** 'key-down', 'key-up' and 'key-pressing' with the code of the key. */
  readonly events = new EventHub();
  /** The node of the interface's root: it gets everything first. */
  root: SceneNode | null = null;
  /** Button of the pointer event that is being handled; none where the host has no such events. */
  pointerButton: number | null = null;

  private readonly touches = new Map<number, Touch>();
  private readonly mouseStart = new Vec2();
  private readonly mouseLast = new Vec2();
  private mousePressed = false;

  touch(phase: TouchPhase, touchId: number, x: number, y: number, button = 0): void {
    let touch = this.touches.get(touchId);
    if (phase === 'start' || !touch) {
      touch = { start: new Vec2(x, y), last: new Vec2(x, y), holder: null };
      this.touches.set(touchId, touch);
    }
    const event = new TouchNodeEvent(TOUCH_TYPE[phase], true);
    event.touchId = touchId;
    event.button = button;
    event.startLocation.copy(touch.start);
    event.previousLocation.copy(touch.last);
    event.location.set(x, y);
    touch.last.set(x, y);
    if (phase === 'end' || phase === 'cancel') this.touches.delete(touchId);

    const { root } = this;
    if (ccIsValid(root) && root.activeInHierarchy) {
      root.dispatchEvent(event);
      if (phase === 'start' && !event.letThrough) return;
    }
    this.touchBelow(phase, touch, event);
  }

  /** A mouse that is pressed is a touch too, and the touch event comes first. */
  mouse(phase: MousePhase, x: number, y: number, button = 0, scrollY = 0): void {
    this.pointerButton = button;
    if (phase === 'down') {
      this.mouseStart.set(x, y);
      this.mousePressed = true;
      this.touch('start', 0, x, y, button);
    } else if (phase !== 'wheel' && this.mousePressed) {
      this.mousePressed = phase !== 'up';
      this.touch(phase === 'up' ? 'end' : 'move', 0, x, y, button);
    }
    this.sendMouse(phase, x, y, button, scrollY);
    this.pointerButton = null;
  }

  private sendMouse(phase: MousePhase, x: number, y: number, button: number, scrollY: number): void {
    const event = new MouseNodeEvent(MOUSE_TYPE[phase], true);
    event.button = button;
    event.scrollY = scrollY;
    event.startLocation.copy(this.mouseStart);
    event.previousLocation.copy(this.mouseLast);
    event.location.set(x, y);
    this.mouseLast.set(x, y);
    const { root } = this;
    if (ccIsValid(root) && root.activeInHierarchy) root.dispatchEvent(event);
    const below = this.nodeAt(event.location, event.type);
    if (below) below.dispatchEvent(event.reset());
  }

  key(phase: KeyPhase, code: number): void {
    this.events.emit(`key-${phase}`, code);
  }

  reset(): void {
    this.events.offAll();
    this.root = null;
    this.pointerButton = null;
    this.mousePressed = false;
    this.touches.clear();
  }

  private touchBelow(phase: TouchPhase, touch: Touch, event: TouchNodeEvent): void {
    if (phase === 'start') touch.holder = this.nodeAt(event.location, event.type);
    if (ccIsValid(touch.holder)) touch.holder.dispatchEvent(event.reset());
  }

  /** The topmost node outside the interface that listens to an event and lies under a place. */
  private nodeAt(location: Vec2, type: string): SceneNode | null {
    let found: SceneNode | null = null;
    const look = (node: SceneNode): void => {
      if (node === this.root || !node.activeInHierarchy) return;
      if (node.hasListener(type) && node.transform2D) {
        const at = Camera.rendering(node)?.screenToWorld(location);
        if (at && node.transform2D.hits(at.x, at.y)) found = node;
      }
      for (const child of node.children) look(child);
    };
    look(scenes.current);
    return found;
  }
}

export const input = new Input();
