/*
 * Starts a headless host on the packed UI files and the test's own packages, loads the tables,
 * stubs the account and adapter hooks, and only then sets up the view manager and registers the
 * views. Links, adapter and view manager are shared by the whole process, so a later call
 * overwrites what an earlier one set.
 */
import { packUI } from '../../content/ui/packUI';
import { _AutoExportDb_init } from '../../src/config/db';
import { readTables } from '../../src/config/tableStore';
import { FrameworkAdapter } from '../../src/core/FrameworkAdapter';
import { Global } from '../../src/core/Global';
import { links } from '../../src/core/links';
import { type HeadlessOptions, startHeadless } from '../../src/platform/headless/startHeadless';
import { Rect } from '../../src/platform/math/Rect';
import { GRoot } from '../../src/platform/toolkit/GRoot';
import type { PackageForm } from '../../src/platform/toolkit/PackageForm';
import { UIPackage } from '../../src/platform/toolkit/UIPackage';
import '../../src/ui/controls/installControls';
import { PanelPrompt } from '../../src/ui/dialogs/PanelPrompt';
import { registerView } from '../../src/ui/views/registerView';
import { ViewManager } from '../../src/ui/views/ViewManager';
import { TestStage } from './testStage';

interface Options extends HeadlessOptions {
  packages?: readonly PackageForm[];
  tables?: Parameters<typeof readTables>[0];
  /** Classes that are made by name, or by the toolkit as parts of others. */
  views?: readonly Parameters<typeof registerView>[0][];
}

/** The view manager with all packages of the game and the views handed in, as start-up leaves it. */
export function startViews({ packages = [], tables = {}, views = [], ...options }: Options = {}): TestStage {
  const files = packUI().map(({ path, data }) => [path, data]);
  // A form named `Foo` becomes the asset `fgui/Foo`. On equal keys it replaces a packed file, and
  // `options.assets` replaces both.
  const own = packages.map((form) => [`fgui/${form.name}`, form]);
  const host = startHeadless({
    ...options,
    assets: { ...Object.fromEntries([...files, ...own]), ...options.assets },
  });
  UIPackage.removeAllPackages();
  // `guide_db` is there without rows by default; a test that hands in its own replaces it whole.
  readTables({ guide_db: { rule: 'ma', name: 'guide_db', datas: {}, fieldName_2_type: {} }, ...tables });
  _AutoExportDb_init();
  Object.assign(links, { mgrAccount: { isNoAd: () => false, getRoleData: () => undefined } });
  FrameworkAdapter.PanelBase_isShadowEnabled = () => true;
  // The size is read at each call, so this can be set before `init`.
  FrameworkAdapter.getSafeAreaRect = () => new Rect(0, 0, ViewManager.width, ViewManager.height);
  ViewManager.init(Global.RESOLUTION_CONFIG);
  ViewManager.setDefaultPanelSingle(true);
  ViewManager.setCanOpenMultiPanel('PanelPrompt', true);
  for (const one of [PanelPrompt, ...views]) registerView(one);
  return new TestStage(host, GRoot.inst);
}
