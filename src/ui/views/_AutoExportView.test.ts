import { expect, test } from 'vitest';
import { Panels } from '../../config/Panels';
import { GUIObjectFactory } from '../../platform/toolkit/GUIObjectFactory';
import { packageNameOf } from '../../platform/toolkit/packages';
import { viewNameOf } from '../view';
import { _AutoExportView } from './_AutoExportView';
import { ViewManager } from './ViewManager';
import { CUSTOM_VIEWS, PANEL_VIEWS } from './viewAddresses';

type Listing = Readonly<Record<string, readonly string[]>>;

test('every view that has been built is registered under its address', () => {
  _AutoExportView.registerViewClass();
  expect(Object.values(PANEL_VIEWS).flat().sort()).toEqual(Object.keys(Panels).sort());
  const { missing } = _AutoExportView;
  const { sceneName_2_sceneViewClass: scenes, viewName_2_panelViewClass: panels } = ViewManager;
  const customs = ViewManager.viewName_2_customViewClass;
  expect(scenes.size + panels.size + customs.size + missing.length).toBe(4 + 183 + 257);
  expect(ViewManager.isPanelViewName('PanelPrompt')).toBe(true);
  expect(GUIObjectFactory.extensions.get('ui://base/CustomMsgTip')?.name).toBe('CustomMsgTip');
  // A wrong address would leave a view out without a word.
  expect(_AutoExportView.unlisted.sort()).toEqual([
    'ui://base/CustomCommonDesc',
    'ui://base/CustomGoldBar',
    'ui://game/CustomGameSettlementItem',
    'ui://gotItem/CustomGetItem',
    'ui://growthFund/PanelGrowthFund',
    'ui://levelUp/PanelSwordLevelUp',
    'ui://mainFight/CustomMainTask',
    'ui://mainRank/CustomRankChallengeItem',
    'ui://mainRankRank/CustomRankChallengeRankItem',
    'ui://panelSeekTreasure/PanelGodSculptureReward',
    'ui://shop/CustomChessCardAmountPreview',
    'ui://shop/CustomShopModuleChessShop',
    'ui://shop/CustomShopModuleGoldShop',
    'ui://shop/CustomShopPageDaily',
    'ui://shop/CustomShopPvpPage',
    'ui://shop/PanelChessShopDetail',
    'ui://task/PanelTask',
    'ui://vip/CustomVIPPrivilege',
    'ui://worldBoss/CustomWorldBossDamageBox',
  ]);
  if (missing.length) console.info(`${missing.length} views have no class yet: ${summaryOf(missing)}`);
});

/** A package without any view is named as a whole; of one that is begun, each view that it lacks. */
function summaryOf(missing: readonly string[]): string {
  const listed = (name: string) => [PANEL_VIEWS, CUSTOM_VIEWS].flatMap((views: Listing) => views[name] ?? []);
  const byPackage = new Map<string, string[]>();
  for (const url of missing) {
    const name = packageNameOf(url) ?? 'scenes';
    byPackage.set(name, [...(byPackage.get(name) ?? []), viewNameOf(url)]);
  }
  const untouched: string[] = [];
  const begun: string[] = [];
  for (const [name, views] of byPackage) {
    if (views.length === listed(name).length) untouched.push(name);
    else begun.push(`${name}: ${views.join(' ')}`);
  }
  const lines = [`all of ${untouched.join(' ')}`, ...begun].flatMap(
    (line) => line.match(/\S.{0,116}(?= |$)/g)!,
  );
  return ['', ...lines].join('\n  ');
}
