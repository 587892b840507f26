import type { Point } from '../../src/platform/math/points';
import type { GComponent } from '../../src/platform/toolkit/GComponent';
import type { GObject } from '../../src/platform/toolkit/GObject';
import { UI_EVENT } from '../../src/platform/toolkit/uiEvents';
import type { Program } from './program';

/** What reacts to a tap, and where it lies in the window. */
export interface Target extends Point {
  readonly panel: string;
  /** The way to it from its panel, the same for all rows of a list. */
  readonly key: string;
}

/** Where a player looks for a place beside a dialog. */
const BESIDE: readonly Point[] = [
  { x: 4, y: 640 },
  { x: 360, y: 4 },
  { x: 360, y: 1276 },
];

/** What leads out of a panel, the plainest first. */
const EXITS = [
  /^PanelLoading.*buttonEnter$/,
  /^PanelGame\..*buttonSetting$/,
  /^PanelGameSetting.*button1$/,
  /button(Close|Back)$/,
  /button(Return|Exit|Quit|Leave)$/,
  /button(Cancel|Ok|Sure|Skip|Continue)$/,
  /beside$/,
  /button[12]$/,
  /button/,
];

/** The middle of a node, in pixels of the window. */
export function placeOf({ Camera }: Program, node: GObject['node']): Point {
  const { centerX: x, centerY: y } = node.transform2D!.getBoundingBoxToWorld();
  return Camera.rendering(node)!.worldToScreen({ x, y });
}

/** All that a finger can reach now, in every open panel. */
export function targetsOf(run: Program): Target[] {
  const { GRoot, GComponent: Component, ViewManager } = run;
  const root = GRoot.inst;
  const targets: Target[] = [];
  const isReached = (object: GObject): boolean => {
    const { x, y } = object.localToGlobal(object.width / 2, object.height / 2);
    if (x < 0 || y < 0 || x > root.width || y > root.height) return false;
    return isWithin(root.hitTest(x, y), object);
  };
  const visit = (object: GObject, key: string, panel: string): void => {
    const { node } = object;
    if (!node?.activeInHierarchy) return;
    if (node.hasListener(UI_EVENT.CLICK) && isReached(object))
      targets.push({ ...pointOf(placeOf(run, node)), key, panel });
    if (object instanceof Component && object.touchable)
      for (const child of (object as GComponent).children) visit(child, `${key}.${nameOf(child)}`, panel);
  };
  const panels = ViewManager.getPanels().filter((panel) => panel.isResourceLoaded() && !panel.bClosing);
  for (const panel of panels) visit(panel, panel.viewName, panel.viewName);

  const top = panels.at(-1);
  const beside = BESIDE.find(({ x, y }) => root?.hitTest(x, root.height - y) === top?.graphShadow);
  if (top?.graphShadow && beside)
    targets.push({ ...beside, key: `${top.viewName}.beside`, panel: top.viewName });
  return targets;
}

/** The plainest way out of a panel, or with a choice of up to 1 another. */
export function exitOf(targets: readonly Target[], panel?: string, choice = 0): Target | undefined {
  const own = targets.filter((target) => target.panel === panel);
  const exits = EXITS.flatMap((exit) => own.find(({ key }) => exit.test(key)) ?? []);
  return exits[Math.floor(choice * exits.length)];
}

const pointOf = ({ x, y }: Point): Point => ({ x, y });

function nameOf({ name, viewName }: GObject & { viewName?: string }): string {
  return /^(row)?\d|^$/.test(name) ? (viewName ?? '*') : name;
}

function isWithin(object: GObject | undefined, holder: GObject): boolean {
  for (let at = object; at; at = at.parent) if (at === holder) return true;
  return false;
}
