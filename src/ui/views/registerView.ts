import type { GObject } from '../../platform/toolkit/GObject';
import { GUIObjectFactory } from '../../platform/toolkit/GUIObjectFactory';
import type { SceneBase } from './SceneBase';
import { ViewManager } from './ViewManager';
import { declarationOf, type Panel, type ViewClassOf } from './viewTypes';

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
