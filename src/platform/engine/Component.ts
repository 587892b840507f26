import { frame } from './frame';
import { guard } from './guard';
import { nextId } from './ids';
import type { SceneNode } from './SceneNode';
import { DESTROYED } from './validity';

export type ComponentClass<T = Component> = abstract new (...args: any[]) => T;

/**
 * A part of a node. The engine calls, each at most once in its turn: `onLoad` and `onEnable` inside the call that
 * makes the node active, `start` before the first `update`, `onDisable` and `onDestroy` inside the call that ends it.
 */
export class Component {
  [DESTROYED] = false;
  readonly uuid: string = nextId('c');
  /** Set before `onLoad`, and kept after the end. */
  node!: SceneNode;

  /** Place in the frame's list while it gets updates, else -1. */
  _slot = -1;
  _started = false;
  /** Members that came with its stored form; a copy takes them over. */
  _given: string[] | null = null;
  private _enabled = true;
  private _loaded = false;
  private _running = false;
  private _waiting = false;

  get name(): string {
    return this.node?.name ?? '';
  }
  get isValid(): boolean {
    return !this[DESTROYED];
  }

  get enabled(): boolean {
    return this._enabled;
  }
  set enabled(value: boolean) {
    if (this._enabled === value) return;
    this._enabled = value;
    if (this[DESTROYED] || !this.node?.activeInHierarchy) return;
    if (value) this._enable();
    else this._disable();
  }
  get enabledInHierarchy(): boolean {
    return this._enabled && !this[DESTROYED] && !!this.node?.activeInHierarchy;
  }

  onLoad(): void {}
  start(): void {}
  onEnable(): void {}
  update(_dt: number): void {}
  lateUpdate(_dt: number): void {}
  onDisable(): void {}
  onDestroy(): void {}

  getComponent<T>(type: ComponentClass<T>): T | null;
  getComponent<T = Component>(type: string): T | null;
  getComponent<T>(type: ComponentClass<T> | string): T | null {
    return this.node.getComponent<T>(type as ComponentClass<T>);
  }

  /** Takes it off its node, for good. */
  destroy(): void {
    if (this[DESTROYED]) return;
    this[DESTROYED] = true;
    this._disable();
    this._end();
    this.node?._forgetComponent(this);
  }

  /** Called once the node is known, also when it is not active. */
  _attached(): void {}

  _load(): void {
    if (this._loaded || this[DESTROYED]) return;
    this._loaded = true;
    guard(() => this.onLoad());
  }

  _enable(): void {
    if (this._running || !this._loaded || this[DESTROYED] || !this._enabled || !this.node.activeInHierarchy)
      return;
    this._running = true;
    const updates =
      this.update !== Component.prototype.update || this.lateUpdate !== Component.prototype.lateUpdate;
    if (updates) frame._addComponent(this);
    if (!this._started && !this._waiting) {
      this._waiting = true;
      frame._requestStart(this);
    }
    guard(() => this.onEnable());
  }

  _disable(): void {
    if (!this._running) return;
    this._running = false;
    frame._removeComponent(this);
    guard(() => this.onDisable());
  }

  /** Called by the frame; one that was switched off meanwhile asks again when it is switched on. */
  _start(): void {
    this._waiting = false;
    if (!this._running || this._started) return;
    guard(() => this.start());
    this._started = true;
  }

  _end(): void {
    guard(() => this.onDestroy());
  }
}
