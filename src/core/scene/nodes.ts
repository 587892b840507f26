import { NODE_EVENT } from '../../platform/engine/NODE_EVENT';
import type { MouseNodeEvent, TouchNodeEvent } from '../../platform/engine/PointerEvents';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { screen } from '../../platform/engine/screen';
import type { Transform2D } from '../../platform/engine/Transform2D';
import type { Point } from '../../platform/math/points';
import type { Rect } from '../../platform/math/Rect';
import { Vec2 } from '../../platform/math/Vec2';
import { Vec3 } from '../../platform/math/Vec3';
import { ENVENT_TOUCH_NAME } from './ENVENT_TOUCH_NAME';

type MaybeNode = SceneNode | null | undefined;

const OUT_OF_SCENE = 10000;
/** Where nodes stood before they were put out of the scene. */
const originalPositions = new WeakMap<SceneNode, Vec3>();

/** By the names on the way down, joined by "/"; null as soon as one is missing. */
export function findChild(node: MaybeNode, path: string): SceneNode | null {
  return node?.getChildByPath(path) ?? null;
}

/** Every valid node below, depth first; each before its own children, or after them. */
export function recursionChildren(
  node: MaybeNode,
  visit: ((child: SceneNode) => void) | null | undefined,
  childrenFirst = false,
): void {
  if (!node?.isValid || !visit) return;
  for (const child of node.children) {
    if (!child.isValid) continue;
    if (!childrenFirst) visit(child);
    recursionChildren(child, visit, childrenFirst);
    if (childrenFirst) visit(child);
  }
}

export function findChildrenByName(node: MaybeNode, name: string): SceneNode[] {
  const found: SceneNode[] = [];
  recursionChildren(node, (child) => child.name === name && found.push(child));
  return found;
}

/** The render layer of the node and of all below it. */
export function setLayer(node: MaybeNode, layer: number): void {
  node?.walk((each) => {
    each.layer = layer;
  });
}

export function changeParentAndKeepPos(node: SceneNode, parent: SceneNode): void {
  const position = node.worldPosition;
  node.parent = parent;
  node.setWorldPosition(position);
}

export function setNodesOutScene(nodes: readonly SceneNode[]): void {
  for (const node of nodes) {
    originalPositions.set(node, node.position.clone());
    node.setPosition(OUT_OF_SCENE, OUT_OF_SCENE);
  }
}

export function setNodesOriginalPos(nodes: readonly SceneNode[]): void {
  for (const node of nodes) node.setPosition(originalPositions.get(node) ?? Vec3.ZERO);
}

export function calcRecursiveScale(node: SceneNode): number {
  return node.worldScale.x;
}

export function calcRecursiveScale3D(node: SceneNode, out = new Vec3()): Vec3 {
  return out.copy(node.worldScale);
}

/** 0 to 255, with all above it that carry an opacity. */
export function calcRecursiveOpacity(node: SceneNode): number {
  let share = 1;
  for (let up: SceneNode | null = node; up; up = up.parent) share *= (up.opacity2D?.opacity ?? 255) / 255;
  return 255 * share;
}

export function calcBoundingBoxToWorldWithoutChild(transform: Transform2D): Rect {
  return transform.getBoundingBoxToWorld();
}

export function _debug_calcNodePathByName(node: MaybeNode): string {
  return pathByName(node);
}

/** As `_debug_calcNodePathByName`, for an object of the UI toolkit. */
export function _debug_calcGobjPathByName(object: Named | null | undefined): string {
  return pathByName(object);
}

interface Named {
  readonly name: string;
  readonly parent: Named | null;
}

function pathByName(item: Named | null | undefined): string {
  const names: string[] = [];
  for (let up = item; up; up = up.parent) names.unshift(up.name);
  return names.join('/');
}

/** From UI coordinates (origin top left, y down) to pixels of the viewport (y up). */
export function convertFguiPosToViewPortPos(x: number, y: number, out = new Vec2()): Vec2 {
  const { designWidth, designHeight, viewport } = screen;
  return out.set(
    (x / designWidth) * viewport.width + viewport.x,
    ((designHeight - y) / designHeight) * viewport.height + viewport.y,
  );
}

export function convertFguiPosToScreenPos(position: Point, out?: Vec2): Vec2 {
  return convertFguiPosToViewPortPos(position.x, position.y, out);
}

/** From pixels of the viewport to UI coordinates. */
export function convertScreenPosToFguiPos(position: Point, out = new Vec2()): Vec2 {
  const { designWidth, designHeight, viewport } = screen;
  return out.set(
    ((position.x - viewport.x) / viewport.width) * designWidth,
    designHeight - ((position.y - viewport.y) / viewport.height) * designHeight,
  );
}

/** From pixels of the viewport to design units, without offset or flip. */
export function convertViewportPos2ScreenPos(position: Point, out = new Vec2()): Vec2 {
  const { designWidth, designHeight, viewport } = screen;
  return out.set((position.x / viewport.width) * designWidth, (position.y / viewport.height) * designHeight);
}

interface TouchNames {
  readonly start: string;
  readonly move: string;
  readonly end: string;
  readonly cancel: string;
}

const TOOLS_NAMES: TouchNames = {
  start: ENVENT_TOUCH_NAME.began,
  move: ENVENT_TOUCH_NAME.moved,
  end: ENVENT_TOUCH_NAME.ended,
  cancel: ENVENT_TOUCH_NAME.cancelled,
};
const CTOOLS_NAMES: TouchNames = { start: 'BEGIN', move: 'MOVE', end: 'END', cancel: 'CANCEL' };
const MOUSE_NAMES = [
  [NODE_EVENT.MOUSE_DOWN, 'MOUSE_DOWN'],
  [NODE_EVENT.MOUSE_MOVE, 'MOUSE_MOVE'],
  [NODE_EVENT.MOUSE_UP, 'MOUSE_UP'],
  [NODE_EVENT.MOUSE_WHEEL, 'MOUSE_WHEEL'],
] as const;
const TOUCH_EVENTS = [
  NODE_EVENT.TOUCH_START,
  NODE_EVENT.TOUCH_MOVE,
  NODE_EVENT.TOUCH_END,
  NODE_EVENT.TOUCH_CANCEL,
];

function followTouches(
  node: SceneNode,
  names: TouchNames,
  callback: (event: any) => void,
  allTouches: boolean,
): void {
  const follows = (event: TouchNodeEvent) => allTouches || event.touchId === node.__touch_id;
  const end = (name: string) => (event: TouchNodeEvent) => {
    if (!follows(event)) return;
    event.name = name;
    node.__touch_id = null;
    callback(event);
  };
  node.on(NODE_EVENT.TOUCH_START, (event: TouchNodeEvent) => {
    // 0 is a touch like any other: the first finger.
    if (!allTouches && node.__touch_id != null) return;
    event.name = names.start;
    event.stopPropagation();
    node.__touch_id = event.touchId ?? 0;
    callback(event);
  });
  node.on(NODE_EVENT.TOUCH_MOVE, (event: TouchNodeEvent) => {
    if (!follows(event)) return;
    event.name = names.move;
    callback(event);
  });
  node.on(NODE_EVENT.TOUCH_END, end(names.end));
  node.on(NODE_EVENT.TOUCH_CANCEL, end(names.cancel));
}

/** The callback gets each phase of one touch at a time, or of all touches. */
export function registerTouchHandler(
  node: MaybeNode,
  callback: ((event: TouchNodeEvent) => void) | null | undefined,
  allTouches = false,
): void {
  if (node && callback) followTouches(node, TOOLS_NAMES, callback, allTouches);
}

/** As `registerTouchHandler`, with other names for the phases and with the mouse's own events. */
export function registerPointerHandler(
  node: MaybeNode,
  callback: ((event: TouchNodeEvent | MouseNodeEvent) => void) | null | undefined,
  allTouches = false,
): void {
  if (!node || !callback) return;
  followTouches(node, CTOOLS_NAMES, callback, allTouches);
  for (const [type, name] of MOUSE_NAMES) {
    node.on(type, (event: MouseNodeEvent) => {
      event.name = name;
      callback(event);
    });
  }
}

/** Every listener of the touch phases goes, whoever added it; those of the mouse stay. */
export function unregisterTouchHandler(node: MaybeNode): void {
  for (const type of TOUCH_EVENTS) node?.off(type);
}
