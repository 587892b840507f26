import type { Component, ComponentClass } from '../../platform/engine/Component';
import { NODE_EVENT } from '../../platform/engine/NODE_EVENT';
import { SceneNode } from '../../platform/engine/SceneNode';
import { ccIsValid } from '../../platform/engine/validity';
import { viewNameOf } from '../view';
import { CCLifeCycleMonitor } from './CCLifeCycleMonitor';
import { CCViewContext } from './CCViewContext';
import { requireValue } from './requireResourceLoaded';
import { ViewManager } from './ViewManager';
import { type FinderRequest, viewProtocol } from './viewProtocol';
import type { ViewContext } from './viewTypes';

/** A view that is bound to a tree of engine nodes instead of a UI package. */
export abstract class CCViewBase extends viewProtocol(SceneNode) {
  static readonly requireResourceLoaded = requireValue('nodeResource', ccIsValid);
  static readonly requireAsyncValue = requireValue;
  override readonly viewType: string = 'CCViewBase';
  /** The root that the view is bound to. */
  nodeResource: SceneNode | undefined;

  constructor(context?: ViewContext | null) {
    super(context as never);
    const monitor = this.addComponent(CCLifeCycleMonitor);
    monitor.setOnLoadCallback(() => this.onLoad());
    monitor.setUpdateCallback((dt) => this.update(dt));
    monitor.setLateUpdateCallback((dt) => this.lateUpdate(dt));
  }

  /** Runs when the view's node first becomes active. */
  onLoad(): void {
    this.bCallerValid = true;
    this.listenToFinder();
    this._loadResource();
  }
  /** How this kind of view comes to its root. */
  _loadResource(): void {}
  onResourceLoaded(): void {
    if (this.isTriggerOpenEventWhenResourceLoaded()) ViewManager.onViewOpen(this);
  }
  /** These two run from the start, even while the view is not bound. */
  update(_dt: number): void {}
  lateUpdate(_dt: number): void {}
  /** Runs when the bound root ends. */
  onDestroy(): void {
    this.bCallerValid = false;
    ViewManager.onViewClose(this);
  }

  _bindNodeResource(root: SceneNode): void {
    convertPrefabViews(root);
    const nodes = namedNodes(root);
    this.takeContext(root);
    for (const { key, field, kind } of this._getResourceBindingConfig()) {
      const node = nodes.get(key);
      if (!node) {
        console.warn('ViewBase._loadResource node not found!', key);
        continue;
      }
      const bound =
        kind === SceneNode || ViewManager.isPrefabViewClass(kind)
          ? node
          : componentOf(node, kind as ComponentClass);
      if (bound) Object.assign(this, { [field]: bound });
    }
    root.once(NODE_EVENT.DESTROYED, () => this.onDestroy());
    this.nodeResource = root;
    try {
      this.onResourceLoaded();
    } catch (error) {
      console.error('CCViewBase call view.onResourceLoaded has exception', error);
    }
    this.registerAsyncValue('nodeResource', root);
  }

  isResourceLoaded(): boolean {
    return ccIsValid(this.nodeResource);
  }
  waitResourceLoaded(callback: () => void): void {
    this.monitorAsyncValueValid('nodeResource', callback);
  }

  /** Gives the objects that a locator names. */
  override onMsgViewManagerFindNode(request: FinderRequest | null | undefined): void {
    if (!request?.locator?.matchRoot(this)) return;
    let found: any = this;
    for (const step of request.locator.paths ?? []) found = found?.[step];
    if (ccIsValid(found)) request.result.push(found);
  }

  private takeContext(root: SceneNode): void {
    const given = root.getComponent(CCViewContext);
    for (const key of given?.getPropertyKeys() ?? [])
      (this.context as ViewContext)[key] ??= (given as any)[key];
  }
}

/** An instance of a prefab that has a view of its own gives way to that view. */
function convertPrefabViews(root: SceneNode): void {
  if (!ViewManager.prefabName_2_prefabViewClass.size) return;
  const found: SceneNode[] = [];
  root.walk((node) => {
    if (node !== root && node.prefabPath) found.push(node);
  });
  for (const node of found) {
    const viewClass = ViewManager.getPrefabViewClass(viewNameOf(node.prefabPath!));
    if (viewClass) new viewClass().takePlaceOf(node);
  }
}

/** What lies inside a prefab that is part of the tree belongs to that prefab. */
function namedNodes(root: SceneNode): Map<string, SceneNode> {
  const nodes = new Map<string, SceneNode>();
  const add = (node: SceneNode): void => {
    if (node.name) nodes.set(node.name, node);
    if (node !== root && node.prefabPath) return;
    for (const child of node.children) add(child);
  };
  add(root);
  return nodes;
}

function componentOf(node: SceneNode, kind: ComponentClass): Component | null {
  const found = node.getComponent(kind);
  if (found) return found;
  try {
    return node.addComponent(kind as new () => Component);
  } catch {
    return null;
  }
}
