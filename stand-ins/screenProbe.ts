import { Camera } from '../src/platform/engine/Camera';
import type { GComponent } from '../src/platform/toolkit/GComponent';
import type { GObject } from '../src/platform/toolkit/GObject';
import { ViewManager } from '../src/ui/views/ViewManager';

/** Eyes for tests, which cannot read a canvas: what is on the screen, and where. It changes nothing. */
export const screenProbe = {
  /** Names of the open panels, from the bottom to the top. */
  panels(): string[] {
    return ViewManager.getPanels()
      .filter((panel) => panel.isResourceLoaded() && !panel.bClosing)
      .map(({ viewName }) => viewName);
  },

  /** The middle of what is shown, in pixels of the window from its lower left corner. */
  placeOf(path: string): { x: number; y: number } | null {
    const node = shown(path)?.node;
    if (!node) return null;
    const { centerX: x, centerY: y } = node.transform2D!.getBoundingBoxToWorld();
    const place = Camera.rendering(node)?.worldToScreen({ x, y }) ?? { x, y };
    return { x: place.x, y: place.y };
  },

  /** The object itself, while it is shown. */
  objectAt: shown,

  /** All texts that are shown in it. */
  textsOf(path: string): string[] {
    const object = shown(path);
    return object ? textsIn(object) : [];
  },
};

/** @param path a panel's name, and the fields or children's names on the way down to the object: "PanelMain.buttonFighting" */
function shown(path: string): GObject | undefined {
  const [name, ...fields] = path.split('.');
  const panel = ViewManager.getPanels().findLast(({ viewName, bClosing }) => viewName === name && !bClosing);
  const object: GObject | undefined = fields.reduce(
    (holder: any, field) => holder?.[field] ?? holder?.getChild?.(field),
    panel,
  );
  return object?.node.activeInHierarchy ? object : undefined;
}

function textsIn(object: GObject): string[] {
  if (!object.node.activeInHierarchy) return [];
  const { children } = object as Partial<GComponent>;
  return children ? children.flatMap(textsIn) : object.text ? [object.text] : [];
}

Object.assign(globalThis, { screenProbe });
