/*
 * Gathers the samples from the files beside it and shows a view by its name. A panel gets its
 * sample's result as a constructor argument; a widget, whose name starts with Custom, is created
 * bare, put on a PanelStand and handed to its sample once loaded.
 */
import { Panels } from '../../src/config/Panels';
import { exportsNamed, joined } from '../../src/core/helpers/gather';
import type { GComponent } from '../../src/platform/toolkit/GComponent';
import { _AutoExportView } from '../../src/ui/views/_AutoExportView';
import type { FguiViewBase } from '../../src/ui/views/FguiViewBase';
import { ViewManager } from '../../src/ui/views/ViewManager';
import { declarationOf } from '../../src/ui/views/viewTypes';
import { KitDialog } from './kit/KitDialog';
import { KitForm } from './kit/KitForm';
import { KitPage } from './kit/KitPage';
import { PanelStand } from './kit/PanelStand';

/**
 * Eager loading makes SAMPLES complete as soon as this module has run. Only exports whose names
 * end in "Samples" are gathered, so a new file needs that ending.
 */
const modules = import.meta.glob<Record<string, unknown>>('./samples/*.ts', { eager: true });
export const SAMPLES = joined(
  'samples',
  exportsNamed<Record<string, (widget?: GComponent) => any>>(modules, /Samples$/),
);

/**
 * Built anew at each call, so views that joined _AutoExportView.built in the meantime are found.
 * On equal names the later entry wins.
 */
export const viewClasses = () =>
  new Map(
    [..._AutoExportView.built, KitDialog, KitForm, KitPage].map((one) => [declarationOf(one).VIEW_NAME, one]),
  );

/** Shows a panel or a widget over the main screen, in place of the last one. */
export function showView(name: string): FguiViewBase {
  const viewClass = viewClasses().get(name);
  if (!viewClass || name.startsWith('Scene')) throw new Error(`There is no panel or widget "${name}"`);
  // PanelMain stays open beneath the others, but is closed when it is itself asked for, so that it
  // is not opened twice.
  ViewManager.closeAllPanelsFliter(name === Panels.PanelMain ? [] : [Panels.PanelMain], true);
  if (!name.startsWith('Custom')) return ViewManager.openPanel(new viewClass(SAMPLES[name]?.()))!;
  const widget: FguiViewBase = new viewClass();
  const stand = Object.assign(ViewManager.openPanel(new PanelStand())!, { widget });
  stand.waitResourceLoaded(() => stand.addChild(widget));
  // Runs after the return, if the resource is still loading; until then the caller holds a widget
  // that is neither filled nor centred.
  widget.waitResourceLoaded(() => {
    SAMPLES[name]?.(widget);
    widget.setCenter(stand.width / 2, stand.height / 2);
  });
  return widget;
}
