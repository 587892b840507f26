import type { TaskManager } from '../../core/flow/TaskManager';
import { SceneNode } from '../../platform/engine/SceneNode';
import { ccIsValid } from '../../platform/engine/validity';
import type { GComponent } from '../../platform/toolkit/GComponent';
import { GList } from '../../platform/toolkit/GList';
import { packageNameOf } from '../../platform/toolkit/packages';
import { UIPackage } from '../../platform/toolkit/UIPackage';
import { bindChildren } from './bindChildren';
import { CCLifeCycleMonitor } from './CCLifeCycleMonitor';
import { ConstructType } from './ConstructType';
import { packageReferences } from './packageReferences';
import { ViewManager } from './ViewManager';
import { type FinderRequest, viewProtocol } from './viewProtocol';
import type { ViewContext } from './viewTypes';

const LOAD_ERROR = 'FguiViewBase.constructFromUrl loadPackage error:';

/**
 * Makes a view out of a toolkit class: it is built from its package when it first comes onto the screen, or by the
 * toolkit as a part of another view; it binds its named children, says that it is loaded, and answers the finder.
 */
export function packageView<B extends new (...args: any[]) => GComponent>(Base: B) {
  class PackageView extends viewProtocol(Base) {
    override readonly viewType: string = 'FguiViewBase';
    readonly lifeCycle: CCLifeCycleMonitor;
    constructorType: ConstructType = ConstructType.unknown;
    override bCallerValid = true;

    constructor(...args: any[]) {
      super(...args);
      this.lifeCycle = this.node.addComponent(CCLifeCycleMonitor);
      this.lifeCycle.setOnLoadCallback(() => this.onLoad());
      this.listenToFinder();
    }

    // ---- for views to override ----

    /** Called when the children are bound. An override calls the base first. */
    onResourceLoaded(): void {
      if (this.isTriggerOpenEventWhenResourceLoaded()) ViewManager.onViewOpen(this);
    }
    /** Called every frame once the view has loaded, with the seconds that have passed. */
    update(_dt: number): void {}
    /** What has to be there before the package is loaded. */
    createPreloadTaskManager(): TaskManager | null | undefined {
      return undefined;
    }
    onPreloadRes(_tasks: TaskManager): void {}
    /** What has to be there between the binding and `onResourceLoaded`. */
    createCustomLoadTaskManager(): TaskManager | null | undefined {
      return undefined;
    }

    // ---- life ----

    /** Called when the view's node is active for the first time. */
    onLoad(): void {
      this.bCallerValid = true;
      if (this.constructorType !== ConstructType.unknown) return;
      this.constructorType = ConstructType.script;
      const tasks = this.createPreloadTaskManager();
      if (!tasks) {
        this.loadPackage();
        return;
      }
      this.onPreloadRes(tasks);
      tasks.start(() => {
        if (this.bCallerValid) this.loadPackage();
      });
    }

    private loadPackage(): void {
      const name = packageNameOf(this._getResourceName());
      if (!name) this.bindEmpty('pkgName not found!');
      else if (UIPackage.isComplete(name)) this.build();
      else {
        UIPackage.loadPackageAndDependPackageFromResource('fgui', name, (error) => {
          if (!this.bCallerValid) return;
          if (error) this.bindEmpty(error);
          else this.build();
        });
      }
    }

    private build(): void {
      const url = this._getResourceName();
      this.packageItem = UIPackage.getItemByURL(url);
      if (this.packageItem) this.constructFromResource();
      else this.bindEmpty(new Error(`No component at ${url}`));
    }

    /** The view stays empty, but its life goes on: it opens, and can be closed. */
    private bindEmpty(reason: Error | string): void {
      if (typeof reason === 'string') console.warn(`${LOAD_ERROR} ${reason}`);
      else console.warn(LOAD_ERROR, reason);
      this.bind();
    }

    override constructFromResource(): void {
      packageReferences.add(this.packageItem);
      super.constructFromResource();
      if (this.constructorType === ConstructType.unknown) this.constructorType = ConstructType.fgui;
      this.bind();
    }

    private bind(): void {
      this.readUserData();
      bindChildren(this, this._getResourceBindingConfig());
      this.startCustomLoad(() => {
        if (this.bCallerValid) this.completeLoading();
      });
    }

    startCustomLoad(callback: () => void): void {
      const tasks = this.createCustomLoadTaskManager();
      if (tasks) tasks.start(callback);
      else callback();
    }

    private completeLoading(): void {
      try {
        this.onResourceLoaded();
      } catch (error) {
        console.error('FguiViewBase call view.onResourceLoaded has exception', error);
      }
      this.registerAsyncValue('bResourceLoaded', true);
      this.lifeCycle.setUpdateCallback((dt) => this.update(dt));
    }

    /** What the caller gave goes before what the package says. */
    private readUserData(): void {
      const text = this.data || this.baseUserData;
      if (!text || typeof text !== 'string') return;
      try {
        for (const [name, value] of Object.entries(JSON.parse(text) ?? {})) {
          if (value !== null) (this.context as ViewContext)[name] ??= value;
        }
      } catch (error) {
        console.log('FguiViewBase._bindNodeResource 从baseUserData加载context出错：', this.viewName, error);
      }
    }

    override onDestroy(): void {
      this.bCallerValid = false;
      ViewManager.onViewClose(this);
      packageReferences.remove(this.packageItem);
    }

    isResourceLoaded(): boolean {
      return this.getCurrentAsyncValue('bResourceLoaded') === true;
    }
    waitResourceLoaded(callback: () => void): void {
      this.monitorAsyncValueExists('bResourceLoaded', callback);
    }

    // ---- helpers ----

    stopAllTransitions(): void {
      for (const transition of this.transitions) transition.stop();
    }

    /** Gives the nodes that a locator names. */
    override onMsgViewManagerFindNode(request: FinderRequest | null | undefined): void {
      if (!request?.locator?.matchRoot(this)) return;
      let found: any = this;
      for (const step of request.locator.paths ?? []) {
        found = found instanceof GList ? found.getChildAt(Number(step) || 0) : found?.[step];
      }
      if (!ccIsValid(found)) return;
      const node = found instanceof SceneNode ? found : found.node;
      if (node) request.result.push(node);
    }
  }
  return PackageView;
}
