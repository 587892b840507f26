import type { Component, ComponentClass } from '../../platform/engine/Component';
import { NODE_EVENT } from '../../platform/engine/NODE_EVENT';
import { SceneNode } from '../../platform/engine/SceneNode';
import { type BoundChild, viewNameOf } from '../view';
import { CCLifeCycleMonitor } from './CCLifeCycleMonitor';

/** A view that is bound to a tree of engine nodes instead of a UI package. */
export abstract class CCViewBase extends SceneNode {
  readonly viewType: string = 'CCViewBase';
  readonly viewName: string;
  /** The root that the view is bound to. */
  nodeResource: SceneNode | undefined;
  bCallerValid = false;

  declare _getResourceName: () => string;
  declare _getResourceBindingConfig: () => BoundChild[];

  constructor(readonly context: Record<string, any> = {}) {
    super();
    this.viewName = viewNameOf(this._getResourceName());
    this.name = this.viewName;
    const monitor = new CCLifeCycleMonitor();
    monitor.view = this;
    this._attach(monitor);
  }

  /** Runs when the view's node first becomes active. */
  onLoad(): void {
    this.bCallerValid = true;
    this._loadResource();
  }
  _loadResource(): void {}
  onResourceLoaded(): void {}
  update(_dt: number): void {}
  lateUpdate(_dt: number): void {}
  /** Runs when the bound root ends. */
  onDestroy(): void {
    this.bCallerValid = false;
  }

  _bindNodeResource(root: SceneNode): void {
    const nodes = new Map<string, SceneNode>();
    root.walk((node) => {
      if (node.name) nodes.set(node.name, node);
    });
    for (const { key, field, kind } of this._getResourceBindingConfig()) {
      const node = nodes.get(field) ?? nodes.get(key);
      if (node) Object.assign(this, { [field]: bind(node, kind) });
      else console.warn('ViewBase._loadResource node not found!', key);
    }
    root.once(NODE_EVENT.DESTROYED, () => this.onDestroy());
    this.nodeResource = root;
    try {
      this.onResourceLoaded();
    } catch (error) {
      console.error('CCViewBase call view.onResourceLoaded has exception', error);
    }
  }
}

function bind(node: SceneNode, kind: unknown): SceneNode | Component {
  if (kind === SceneNode) return node;
  return node.getComponent(kind as ComponentClass) ?? node.addComponent(kind as new () => Component);
}
