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
import { PanelPrompt } from './dialogs/PanelPrompt';
import { TestStage } from './testStage';
import { offerPlainLayouts, registerView } from './views/registerView';
import { ViewManager } from './views/ViewManager';

interface Options extends HeadlessOptions {
  packages?: readonly PackageForm[];
  tables?: Parameters<typeof readTables>[0];
  /** Classes that are made by name, or by the toolkit as parts of others. */
  views?: readonly Parameters<typeof registerView>[0][];
}

/** The view manager with all packages of the game and the views handed in, as start-up leaves it. */
export function startViews({ packages = [], tables = {}, views = [], ...options }: Options = {}): TestStage {
  const files = packUI().map(({ path, data }) => [path, data]);
  const own = packages.map((form) => [`fgui/${form.name}`, form]);
  // Later spreads win on equal paths: the caller's assets replace the packages handed in, and
  // those replace the packed files.
  const host = startHeadless({
    ...options,
    assets: { ...Object.fromEntries([...files, ...own]), ...options.assets },
  });
  // Packages are held globally, so those of an earlier start in the same process would otherwise
  // remain.
  UIPackage.removeAllPackages();
  // A guide_db in the caller's tables replaces this empty one.
  readTables({ guide_db: { rule: 'ma', name: 'guide_db', datas: {}, fieldName_2_type: {} }, ...tables });
  _AutoExportDb_init();
  Object.assign(links, { mgrAccount: { isNoAd: () => false, getRoleData: () => undefined } });
  FrameworkAdapter.PanelBase_isShadowEnabled = () => true;
  // The size is read at each call, so the rectangle follows ViewManager even though this is
  // assigned before init.
  FrameworkAdapter.getSafeAreaRect = () => new Rect(0, 0, ViewManager.width, ViewManager.height);
  ViewManager.init(Global.RESOLUTION_CONFIG);
  ViewManager.setDefaultPanelSingle(true);
  // PanelPrompt is exempted from the single-panel default set just above.
  ViewManager.setCanOpenMultiPanel('PanelPrompt', true);
  for (const one of [PanelPrompt, ...views]) registerView(one);
  offerPlainLayouts();
  return new TestStage(host, GRoot.inst);
}
