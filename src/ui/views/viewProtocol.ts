/*
 * Adds to a base class what views share: a name and context, a monitor for values that arrive
 * later, and an answer to finder requests. The constructor sets the identity first and the monitor
 * last; subclasses then call `listenToFinder` themselves, since its message is named after the
 * view.
 */
import { MsgHandler } from '../../core/bus/MsgHandler';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { type BoundChild, viewNameOf } from '../view';
import { SyncMonitor } from './SyncMonitor';
import type { ViewLocator } from './ViewLocator';
import type { View } from './viewTypes';

/**
 * Views of the same name listen to the same message, so one request can gather nodes from several
 * of them.
 */
export const finderMessageOf = (viewName: string): string => `MSG_VIEW_MANAGER_FIND_NODE_${viewName}`;
export interface FinderRequest {
  readonly locator?: ViewLocator;
  /**
   * Filled by the listeners: each view that matches pushes its node here.
   */
  readonly result: unknown[];
}

/** What every view has, whether it is made of toolkit objects or of engine nodes. */
export function viewProtocol<B extends new (...args: any[]) => { name: string; node?: SceneNode }>(Base: B) {
  abstract class ViewProtocol extends Base implements View {
    abstract readonly viewType: string;
    /** Its fields are those that the view declares in `Contexts`. */
    readonly context: object;
    readonly viewName: string;
    readonly monitor: SyncMonitor;
    /** The bus and the view events drop what belongs to a view that is gone. */
    bCallerValid = false;

    /**
     * Declared without a field, since an own field would start as undefined and hide the method
     * that the constructor needs.
     */
    declare _getResourceName: () => string;
    declare _getResourceBindingConfig: () => readonly BoundChild[];

    constructor(...args: any[]) {
      // The arguments stop here: the base class is built without them, and the first one becomes
      // the context.
      super();
      this.context = args[0] ?? {};
      this.viewName = viewNameOf(this._getResourceName());
      this.name = this.viewName;
      this.monitor = new SyncMonitor(this);
    }

    // ---- for views to override ----

    isTriggerOpenEventWhenResourceLoaded(): boolean {
      // A package view asks this in its base `onResourceLoaded`; false keeps it from reporting
      // itself as opened there.
      return true;
    }
    isNeedRegisterViewFinderMsg(): boolean {
      return true;
    }
    abstract onMsgViewManagerFindNode(request: FinderRequest | null | undefined): void;

    /**
     * Needs `viewName`, so it can run only after this constructor has finished.
     */
    protected listenToFinder(): void {
      if (!this.isNeedRegisterViewFinderMsg()) return;
      MsgHandler.registerListeners(this, {
        [finderMessageOf(this.viewName)]: (request) => this.onMsgViewManagerFindNode(request),
      });
    }

    // ---- values that come later ----

    registerAsyncValue(name: string, value: unknown): void {
      this.monitor.registerAsyncValue(name, value);
    }
    unregisterAsyncValue(name: string): void {
      this.monitor.unregisterAsyncValue(name);
    }
    getCurrentAsyncValue(name: string): any {
      return this.monitor.getCurrentAsyncValue(name);
    }
    monitorAsyncValue(name: string, expected: unknown, callback: (value: any) => void): void {
      this.monitor.monitorAsyncValue(name, expected, callback);
    }
    monitorAsyncValueExists(name: string, callback: (value: any) => void): void {
      this.monitor.monitorAsyncValueExists(name, callback);
    }
    monitorAsyncValueValid(name: string, callback: (value: any) => void): void {
      this.monitor.monitorAsyncValueValid(name, callback);
    }
  }
  return ViewProtocol;
}
