/*
 * Forwards the engine's lifecycle calls on a node to plain callbacks, so that code which is not
 * itself a component can follow that node. Each setter fills one slot, and the matching override
 * reads the slot when the engine calls it. CCViewBase, for one, adds this component to itself and
 * hooks load, update and late update.
 */
import { Component } from '../../platform/engine/Component';

type Callback = () => void;
type FrameCallback = (dt: number) => void;

/** Calls back at each step of its node's life. */
export class CCLifeCycleMonitor extends Component {
  /**
   * An empty slot is skipped, so an owner sets just the steps it needs.
   */
  fOnLoad: Callback | undefined;
  fStart: Callback | undefined;
  fUpdate: FrameCallback | undefined;
  fLateUpdate: FrameCallback | undefined;
  fOnDestroy: Callback | undefined;
  fOnEnable: Callback | undefined;
  fOnDisable: Callback | undefined;

  /**
   * A slot holds a single callback: setting another replaces it, and undefined clears it.
   */
  setOnLoadCallback(callback: Callback | undefined): void {
    this.fOnLoad = callback;
  }
  setStartCallback(callback: Callback | undefined): void {
    this.fStart = callback;
  }
  setUpdateCallback(callback: FrameCallback | undefined): void {
    this.fUpdate = callback;
  }
  setLateUpdateCallback(callback: FrameCallback | undefined): void {
    this.fLateUpdate = callback;
  }
  setOnDestroyCallback(callback: Callback | undefined): void {
    this.fOnDestroy = callback;
  }
  setOnEnableCallback(callback: Callback | undefined): void {
    this.fOnEnable = callback;
  }
  setOnDisableCallback(callback: Callback | undefined): void {
    this.fOnDisable = callback;
  }

  /**
   * Nothing is replayed: a callback set after this step has run misses it.
   */
  override onLoad(): void {
    this.fOnLoad?.();
  }
  override start(): void {
    this.fStart?.();
  }
  override update(dt: number): void {
    this.fUpdate?.(dt);
  }
  override lateUpdate(dt: number): void {
    this.fLateUpdate?.(dt);
  }
  override onDestroy(): void {
    this.fOnDestroy?.();
  }
  override onEnable(): void {
    this.fOnEnable?.();
  }
  override onDisable(): void {
    this.fOnDisable?.();
  }
}
