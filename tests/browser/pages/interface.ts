import { sampleTables } from '../../../content/tables/packTables';
import { _AutoExportDb_init } from '../../../src/config/db';
import { readTables } from '../../../src/config/tableStore';
import { FrameworkAdapter } from '../../../src/core/FrameworkAdapter';
import { Global } from '../../../src/core/Global';
import { FrameworkInitializer } from '../../../src/entries/boot/FrameworkInitializer';
import { doors } from '../../../src/platform/engine/doors';
import { Label } from '../../../src/platform/engine/Label';
import { scenes } from '../../../src/platform/engine/scenes';
import type { Point } from '../../../src/platform/math/points';
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { UIPackage } from '../../../src/platform/toolkit/UIPackage';
import '../../../src/ui/controls/installControls';
import { _AutoExportView } from '../../../src/ui/views/_AutoExportView';
import { FguiViewBase } from '../../../src/ui/views/FguiViewBase';
import { PanelBase } from '../../../src/ui/views/PanelBase';
import { registerView } from '../../../src/ui/views/registerView';
import { ViewManager } from '../../../src/ui/views/ViewManager';

/** The eyes of a test: it finds what a player would read, and then uses mouse and finger like one. */
const probe = {
  /** The panels that have come to rest, from the bottom up; "…" for the others. */
  panels: (): string[] =>
    ViewManager.getPanels().map((panel) =>
      panel.isResourceLoaded() && !panel.bClosing && !panel.bOpening ? panel.viewName : '…',
    ),
  texts: (): string[] => shownLabels().map(({ text }) => text),
  /** The middle of the topmost text that reads so, or of what a view's address names, on the page. */
  placeOf(what: string): Point | undefined {
    const node = what.startsWith('view://')
      ? ViewManager.findNode(what)
      : shownLabels().findLast(({ text }) => text === what)?.node;
    if (!node) return undefined;
    const { centerX, centerY } = node.transform2D!.getBoundingBoxToWorld();
    const scale = innerWidth / ViewManager.fullWidth;
    return { x: centerX * scale, y: innerHeight - centerY * scale };
  },
  hasPackage: (name: string): boolean => !!UIPackage.getByName(name),
};
export type Probe = typeof probe;

function shownLabels(): Label[] {
  return scenes.current.getComponentsInChildren(Label).filter((label) => label.enabledInHierarchy);
}

/** The view manager as start-up leaves it, with one more package beside those of the game. */
export function startInterface(form: PackageForm, views: Parameters<typeof registerView>[0][]): void {
  const content = doors.assets;
  doors.assets = {
    load(path, kind, answer, progress) {
      if (path === `fgui/${form.name}`) setTimeout(() => answer(null, form), 0);
      else content.load(path, kind, answer, progress);
    },
  };
  readTables(sampleTables());
  _AutoExportDb_init();
  FrameworkInitializer.adapterFrameworkManager();
  FrameworkAdapter.RecordManager_getData = () => undefined;
  FrameworkAdapter.RecordManager_setData = () => {};
  FguiViewBase.openGUIPackageAutoRelease(['fgui/base']);
  PanelBase.setShadowAlpha(0.9);
  ViewManager.init(Global.RESOLUTION_CONFIG);
  ViewManager.setDefaultPanelSingle(true);
  ViewManager.setCanOpenMultiPanel('PanelPrompt', true);
  _AutoExportView.registerViewClass();
  for (const view of views) registerView(view);
  Object.assign(globalThis, { probe });
}
