/*
 * Runs the registration of views once over the real modules, then looks at one panel, one custom
 * component and the two lists of mismatches between classes and configured addresses. Both lists
 * are compared in full, so a class or an address that gains or loses its counterpart fails the
 * test until the list here is changed too.
 */
import { expect, test } from 'vitest';
import { GUIObjectFactory } from '../../platform/toolkit/GUIObjectFactory';
import { _AutoExportView } from './_AutoExportView';
import { ViewManager } from './ViewManager';

test('every view that has been built is registered under its address', () => {
  // The static lists stay empty until this call fills them.
  _AutoExportView.registerViewClass();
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
  // Configured addresses without a class; registration passes over them.
  expect(_AutoExportView.missing.sort()).toEqual([
    'ui://account/CustomWarehouseType',
    'ui://blacksmith/CustomEquipmentBlacksmithItem',
    'ui://mainProp/CustomPropLine',
    'ui://mainRole/PanelTitle',
    'ui://yaoDaoBreak/CustomYaoDaoBreak',
  ]);
});
