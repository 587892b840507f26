import type { GObject } from '../../platform/toolkit/GObject';
import { GUIObjectFactory } from '../../platform/toolkit/GUIObjectFactory';
import { offerBindings } from '../../platform/toolkit/packages';
import { viewNameOf } from '../view';
import type { SceneBase } from './SceneBase';
import { ViewManager } from './ViewManager';
import { declarationOf, type Panel, type View, type ViewClassOf } from './viewTypes';

/** Makes a view known by its name. Widgets are from then on built wherever their component is part of another one. */
export function registerView(viewClass: ViewClassOf<SceneBase | Panel | GObject>): void {
  const { VIEW_NAME, getResourceName } = declarationOf(viewClass);
  if (VIEW_NAME.startsWith('Scene')) ViewManager.registerSceneViewClass(viewClass as ViewClassOf<SceneBase>);
  else if (VIEW_NAME.startsWith('Panel')) ViewManager.registerPanelViewClass(viewClass as ViewClassOf<Panel>);
  else {
    ViewManager.registerCustomViewClass(viewClass as ViewClassOf<GObject>);
    GUIObjectFactory.extensions.set(getResourceName(), viewClass as ViewClassOf<GObject>);
  }
}

/** A component that nobody has drawn yet gets a plain layout from what its view binds. */
export function offerPlainLayouts(): void {
  offerBindings((url) => {
    const name = viewNameOf(url);
    const { viewName_2_panelViewClass: panels, viewName_2_customViewClass: customs } = ViewManager;
    const viewClass = panels.get(name) ?? customs.get(name);
    if (!viewClass || declarationOf(viewClass).getResourceName() !== url) return undefined;
    const children = (viewClass.prototype as View)._getResourceBindingConfig();
    return { children, viewClass };
  });
}
