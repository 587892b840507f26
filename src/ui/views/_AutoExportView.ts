import { links } from '../../core/links';
import { GUIObjectFactory } from '../../platform/toolkit/GUIObjectFactory';
import type { ObjectClass } from '../../platform/toolkit/kinds';
import { offerBindings } from '../../platform/toolkit/packages';
import type { PanelBase } from './PanelBase';
import type { SceneBase } from './SceneBase';
import { ViewManager } from './ViewManager';
import { CUSTOM_VIEWS, PANEL_VIEWS, SCENE_VIEWS } from './viewAddresses';
import { declarationOf, type View, type ViewClassOf } from './viewTypes';

/** Views live in files of their own name, so a new one is registered by being there. */
const modules = import.meta.glob<Record<string, unknown>>(
  [
    '../../**/Panel*.ts',
    '../../**/Custom*.ts',
    '../../**/Scene*.ts',
    '!../../platform/**',
    '!../../**/*.test.ts',
  ],
  { eager: true },
);

const exported = new Map<string, unknown>(Object.values(modules).flatMap((module) => Object.entries(module)));

/** Those that are built, in the order of their list. */
function* classesOf<T>(names: readonly string[]): Generator<ViewClassOf<T>> {
  for (const name of names) {
    const found = exported.get(name) as ViewClassOf<T> | undefined;
    if (found && Object.hasOwn(found, 'VIEW_NAME')) yield found;
  }
}

/** Tells the view manager and the toolkit of every view. */
export class _AutoExportView {
  static registerViewClass(): void {
    for (const scene of classesOf<SceneBase>(SCENE_VIEWS)) ViewManager.registerSceneViewClass(scene);
    const panels = Object.values(PANEL_VIEWS).flat().sort();
    for (const panel of classesOf<PanelBase>(panels)) ViewManager.registerPanelViewClass(panel);
    const customs = [...classesOf<InstanceType<ObjectClass>>(Object.values(CUSTOM_VIEWS).flat())];
    for (const custom of customs) ViewManager.registerCustomViewClass(custom);
    for (const custom of customs)
      GUIObjectFactory.extensions.set(declarationOf(custom).getResourceName(), custom);
    offerBindings(bindingsAt);
  }
}

/** A component that nobody has drawn yet gets a plain layout from what its view binds. */
function bindingsAt(url: string) {
  const name = url.slice(url.lastIndexOf('/') + 1);
  const viewClass =
    ViewManager.viewName_2_panelViewClass.get(name) ?? ViewManager.viewName_2_customViewClass.get(name);
  if (!viewClass || declarationOf(viewClass).getResourceName() !== url) return undefined;
  const children = (viewClass.prototype as View)._getResourceBindingConfig();
  return { children, viewClass, ...declarationOf(viewClass).VIEW_HINTS };
}

links._AutoExportView = _AutoExportView;
