import { battleData, type PrefabRecord } from './battleData';
import { LogicComponentFactory } from './LogicComponentFactory';
import { LogicNode } from './LogicNode';
import type { LogicUUID } from './LogicUUID';
import { PREFAB_TYPE } from './PREFAB_TYPE';
// Their classes must be registered before the first prefab is read.
import './LogicSkeleton';
import './LogicTransform';

/**
 * Builds the headless nodes of a prefab. Each node draws one id of the battle, a node before its
 * children: leaving one out would number everything after it differently.
 */
export class PrefabJsonParser {
  node: LogicNode | null = null;
  private records: PrefabRecord[];
  private readonly nodes = new Map<number, LogicNode>();

  constructor(
    private uuid: LogicUUID | null,
    path: string,
  ) {
    this.records = battleData.getPrefabJson(path) ?? [];
    const root = this.records.findIndex((record) => isNode(record) && record._parent === null);
    if (root < 0) console.error('Root node not found', path);
    else this.node = this.build(root);
  }

  getRootNode(): LogicNode | null {
    return this.node;
  }

  getNodeById(id: number): LogicNode | null {
    return this.nodes.get(id) ?? null;
  }

  /** In the order in which they were built. */
  getAllNodes(): LogicNode[] {
    return [...this.nodes.values()];
  }

  /** Looks only among the children of the root. */
  getChildByName(name: string): LogicNode | null {
    return this.node?.getChildByName(name) ?? null;
  }

  /** An indented text with one line for each node and each component. */
  printTree(): string {
    return this.node ? linesOf(this.node).join('\n') : '';
  }

  /** Lets go of the document; the nodes stay with whoever holds them. */
  clear(): void {
    this.records = [];
    this.nodes.clear();
    this.node = null;
    this.uuid = null;
  }

  private build(id: number): LogicNode | null {
    const record = this.records[id];
    if (!isNode(record)) return null;
    const name = record._name ?? 'Unnamed';
    const node = new LogicNode(id, name);
    node.uuid = String(this.uuid!.getUUID(`node:${name}`));
    node.active = record._active ?? true;
    node.layer = record._layer ?? 0;
    if (record._lpos) node.position = record._lpos;
    if (record._lrot) node.rotation = record._lrot;
    if (record._lscale) node.scale = record._lscale;
    if (record._euler) node.eulerAngles = record._euler;
    for (const reference of record._components ?? []) this.addComponent(node, reference?.__id__);
    this.nodes.set(id, node);
    for (const reference of record._children ?? []) {
      const child = this.build(reference?.__id__);
      if (child) node.addChild(child);
    }
    return node;
  }

  private addComponent(node: LogicNode, id: number): void {
    const record = this.records[id];
    if (!record) return;
    const component = LogicComponentFactory.createComponent(
      record.__type__ ?? 'Unknown',
      record._enabled ?? true,
    );
    component.initializeFromJSON(record);
    node.addComponent(component);
  }
}

function isNode(record: PrefabRecord | undefined): record is PrefabRecord {
  return record?.__type__ === PREFAB_TYPE.NODE;
}

function linesOf(node: LogicNode): string[] {
  const below = [...node.components.map((component) => `- ${component}`), ...node.children.flatMap(linesOf)];
  return [node.name, ...below.map((line) => `  ${line}`)];
}
