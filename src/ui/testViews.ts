import { packUI } from '../../content/ui/packUI';
import { _AutoExportDb_init } from '../config/db';
import { readTables } from '../config/tableStore';
import { FrameworkAdapter } from '../core/FrameworkAdapter';
import { Global } from '../core/Global';
import { links } from '../core/links';
import { type HeadlessOptions, startHeadless } from '../platform/headless/startHeadless';
import { Rect } from '../platform/math/Rect';
import { GRoot } from '../platform/toolkit/GRoot';
import type { PackageForm } from '../platform/toolkit/PackageForm';
import { UIPackage } from '../platform/toolkit/UIPackage';
import './controls/installControls';
import { TestStage } from './testStage';
import { _AutoExportView } from './views/_AutoExportView';
import { ViewManager } from './views/ViewManager';

interface Options extends HeadlessOptions {
  packages?: readonly PackageForm[];
  tables?: Parameters<typeof readTables>[0];
}

/** The view manager with all views and packages of the game, as start-up leaves it. */
export function startViews({ packages = [], tables = {}, ...options }: Options = {}): TestStage {
  const files = packUI().map(({ path, data }) => [path, data]);
  const own = packages.map((form) => [`fgui/${form.name}`, form]);
  const host = startHeadless({
    ...options,
    assets: { ...Object.fromEntries([...files, ...own]), ...options.assets },
  });
  UIPackage.removeAllPackages();
  readTables({ guide_db: { rule: 'ma', name: 'guide_db', datas: {}, fieldName_2_type: {} }, ...tables });
  _AutoExportDb_init();
  Object.assign(links, { mgrAccount: { isNoAd: () => false, getRoleData: () => undefined } });
  FrameworkAdapter.PanelBase_isShadowEnabled = () => true;
  FrameworkAdapter.getSafeAreaRect = () => new Rect(0, 0, ViewManager.width, ViewManager.height);
  ViewManager.init(Global.RESOLUTION_CONFIG);
  ViewManager.setDefaultPanelSingle(true);
  ViewManager.setCanOpenMultiPanel('PanelPrompt', true);
  _AutoExportView.registerViewClass();
  return new TestStage(host, GRoot.inst);
}
