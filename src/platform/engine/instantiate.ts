/*
 * Makes node trees from prefab records or from nodes that exist already. Both ways take two
 * passes: first the whole tree with its empty components, then the members of those components. A
 * map filled in the first pass, from old object to new or from record index to new object, lets
 * the second turn references into the new tree's own objects. Members that came from a record are
 * noted in `_given`, so that later copies carry them as well.
 */
import { Color } from '../math/Color';
import { Quat } from '../math/Quat';
import { Rect } from '../math/Rect';
import { Size } from '../math/Size';
import { Vec2 } from '../math/Vec2';
import { Vec3 } from '../math/Vec3';
import { Asset } from './Asset';
import { Component } from './Component';
import { componentClass } from './componentRegistry';
import { type AssetRef, Prefab, type PrefabRecord, type RecordRef } from './Prefab';
import { SceneNode } from './SceneNode';
import { storedNames } from './stored';

/**
 * Small values that are cloned, never shared. A type added here needs `clone()` and a constructor
 * that works without arguments.
 */
const VALUES = [Vec2, Vec3, Quat, Color, Rect, Size] as const;
/**
 * Type names already reported, so a prefab built many times warns once for each.
 */
const warned = new Set<string>();

/** Stands in for a component whose class is not known: it keeps the data and does nothing. */
export class UnknownComponent extends Component {
  /**
   * Neither member is marked as stored, so `copyTree` hands both over itself.
   */
  typeName = '';
  data: Readonly<Record<string, unknown>> = {};
}

/**
 * A new node, without a parent, from a prefab or as a deep copy of a node.
 * What speaks of nodes and components inside the tree speaks of the new ones.
 */
export function ccInstantiate(source: Prefab | SceneNode): SceneNode {
  if (source instanceof SceneNode) return copyNode(source);
  // The prefab's own tree serves as the pattern and is copied each time, never handed out.
  if (source.data instanceof SceneNode) return copyNode(source.data);
  return buildNode(source);
}

// ---- copies ----

function copyNode(source: SceneNode): SceneNode {
  const twins = new Map<object, object>();
  const pairs: [Component, Component][] = [];
  const copy = copyTree(source, twins, pairs);
  // Starts only when `twins` is complete, because a member may point to a node or component that
  // comes later in the tree.
  for (const [from, to] of pairs) {
    // A name can be both stored and given; the set copies it once.
    for (const name of new Set([...storedNames(from.constructor as never), ...(from._given ?? [])])) {
      (to as any)[name] = copyValue((from as any)[name], twins);
    }
    to._given = from._given;
    to.enabled = from.enabled;
  }
  return copy;
}

/**
 * Copies nodes and attaches blank components, entering each in `twins` and each component pair in
 * `pairs`. Component classes must be constructible without arguments.
 */
function copyTree(source: SceneNode, twins: Map<object, object>, pairs: [Component, Component][]): SceneNode {
  const copy = new SceneNode(source.name);
  twins.set(source, copy);
  copy.layer = source.layer;
  copy.prefabPath = source.prefabPath;
  copy.__priority = source.__priority;
  copy.setPosition(source.position);
  copy.setScale(source.scale);
  copy.eulerAngles = source.eulerAngles;
  copy.rotation = source.rotation;
  copy.active = source.active;
  for (const component of source.components) {
    const twin = new (component.constructor as new () => Component)();
    if (component instanceof UnknownComponent && twin instanceof UnknownComponent) {
      twin.typeName = component.typeName;
      twin.data = component.data;
    }
    twins.set(component, twin);
    pairs.push([component, twin]);
    copy._attach(twin);
  }
  for (const child of source.children) copy.addChild(copyTree(child, twins, pairs));
  return copy;
}

/**
 * Assets are shared, inner nodes and components become their twins, and values, arrays and plain
 * objects are copied in depth. For a member holding `[inside, outside]` the copy gets the twin of
 * the first and the very same second node.
 */
function copyValue(value: any, twins: Map<object, object>): any {
  if (typeof value !== 'object' || value === null || value instanceof Asset) return value;
  const twin = twins.get(value);
  if (twin) return twin;
  if (VALUES.some((type) => value instanceof type)) return value.clone();
  if (Array.isArray(value)) return value.map((part) => copyValue(part, twins));
  // Nodes outside the tree and instances of other classes end here and stay shared with the
  // source.
  if (Object.getPrototypeOf(value) !== Object.prototype) return value;
  return Object.fromEntries(Object.entries(value).map(([key, part]) => [key, copyValue(part, twins)]));
}

// ---- records ----

function buildNode(prefab: Prefab): SceneNode {
  const records = (prefab.data ?? []) as readonly PrefabRecord[];
  const built = new Map<number, SceneNode | Component>();
  const components: [Component, PrefabRecord][] = [];
  // Only an explicit null marks the root; a node record that lacks `_parent` does not count.
  const root = records.findIndex((record) => record.__type__ === 'Node' && record._parent === null);
  if (root < 0) {
    // The caller still gets a node, though an empty one.
    console.error(`Prefab "${prefab.path}" has no root node`);
    return new SceneNode(prefab.name);
  }
  const node = buildTree(records, root, built, components);
  // Waits for the whole tree, since a record may refer to an index that is built after it.
  for (const [component, record] of components) fillComponent(component, record, prefab, built);
  return node;
}

/**
 * Builds the node at `index` and, by recursion, those below it. Nodes and components are entered
 * in `built` under their record index, which is what an `__id__` names.
 */
function buildTree(
  records: readonly PrefabRecord[],
  index: number,
  built: Map<number, SceneNode | Component>,
  components: [Component, PrefabRecord][],
): SceneNode {
  const record = records[index];
  const node = new SceneNode(record._name ?? 'Unnamed');
  built.set(index, node);
  if (record._layer) node.layer = record._layer;
  if (record._prefabPath) node.prefabPath = record._prefabPath;
  if (record._lpos) node.setPosition(record._lpos);
  if (record._lscale) node.setScale(record._lscale);
  // Angles win when a record has both forms of rotation.
  if (record._euler) node.eulerAngles = record._euler;
  else if (record._lrot) node.rotation = record._lrot;
  node.active = record._active ?? true;
  for (const { __id__ } of (record._components ?? []) as RecordRef[]) {
    const own = records[__id__];
    if (!own) continue;
    const component = makeComponent(own);
    built.set(__id__, component);
    components.push([component, own]);
    node._attach(component);
  }
  for (const { __id__ } of (record._children ?? []) as RecordRef[]) {
    // References to a missing record or to one that is no node are passed over.
    if (records[__id__]?.__type__ === 'Node') node.addChild(buildTree(records, __id__, built, components));
  }
  return node;
}

function makeComponent(record: PrefabRecord): Component {
  const type = componentClass(record.__type__);
  if (type) return new type();
  if (!warned.has(record.__type__)) {
    warned.add(record.__type__);
    console.warn(`No component is registered as "${record.__type__}"`);
  }
  const unknown = new UnknownComponent();
  unknown.typeName = record.__type__;
  // The record is kept raw: its `__id__` and `__path__` references stay unresolved.
  unknown.data = record;
  return unknown;
}

function fillComponent(
  component: Component,
  record: PrefabRecord,
  prefab: Prefab,
  built: ReadonlyMap<number, SceneNode | Component>,
): void {
  // A fresh list for each component, as copies share the list of their source.
  component._given = [];
  if (!(component instanceof UnknownComponent)) {
    for (const [key, value] of Object.entries(record)) {
      // These three are handled elsewhere: the type chose the class, the node comes with
      // attaching, and `enabled` is set below.
      if (key === '__type__' || key === 'node' || key === '_enabled') continue;
      // Some members are stored with a leading line, as the battle's reader knows them.
      const name = key.startsWith('_') && key.slice(1) in component ? key.slice(1) : key;
      // The value that the constructor left tells `readValue` which type to make. `_text` fills
      // `text` if the component has such a member, else `_text` itself.
      (component as any)[name] = readValue(value, (component as any)[name], prefab, built);
      component._given.push(name);
    }
  }
  component.enabled = record._enabled ?? true;
}

/**
 * Turns stored data into a member's value. `present` is only a hint of the type; a reference that
 * finds nothing gives null.
 */
function readValue(
  value: any,
  present: unknown,
  prefab: Prefab,
  built: ReadonlyMap<number, SceneNode | Component>,
): any {
  if (typeof value !== 'object' || value === null) {
    return present instanceof Color && typeof value === 'string' ? Color.fromHex(value) : value;
  }
  if (typeof value.__id__ === 'number') return built.get(value.__id__) ?? null;
  if (typeof value.__path__ === 'string')
    return prefab.assets.get(Prefab.assetKey(value as AssetRef)) ?? null;
  const type = VALUES.find((known) => present instanceof known);
  // Fields that the record omits keep what the constructor gives them.
  if (type) return Object.assign(new type(), value);
  // Parts have no present value to go by, so a hex string in an array stays a string and a stored
  // vector stays a plain object.
  if (Array.isArray(value)) return value.map((part) => readValue(part, undefined, prefab, built));
  return Object.fromEntries(
    Object.entries(value).map(([key, part]) => [key, readValue(part, undefined, prefab, built)]),
  );
}
