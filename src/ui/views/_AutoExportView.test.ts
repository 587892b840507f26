import { expect, test } from 'vitest';
import { Panels } from '../../config/Panels';
import { GUIObjectFactory } from '../../platform/toolkit/GUIObjectFactory';
import { _AutoExportView } from './_AutoExportView';
import { ViewManager } from './ViewManager';
import { PANEL_VIEWS } from './viewAddresses';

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
  expect(_AutoExportView.unlisted).toEqual(['ui://base/CustomCommonDesc']);
  if (missing.length) console.info(`${missing.length} views have no class yet:`, missing.join(' '));
});
