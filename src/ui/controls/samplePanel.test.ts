/*
 * Takes one panel through its whole life by way of the view manager: opening, a row click, a drag,
 * typing and the OK button. What the panel and the open callback report lands in heard, so its
 * order is the main check.
 */
import { expect, test } from 'vitest';
import { PanelSample, SAMPLE_PANEL } from '../../../tests/support/samplePanel';
import { startViews } from '../../../tests/support/testViews';
import { UIPackage } from '../../platform/toolkit/UIPackage';
import { FguiViewBase } from '../views/FguiViewBase';
import { ViewManager } from '../views/ViewManager';

test('the sample panel loads its package, is used, and takes the package with it', () => {
  const stage = startViews({ packages: [SAMPLE_PANEL], views: [PanelSample] });
  FguiViewBase.openGUIPackageAutoRelease([]);
  const heard: string[] = [];
  const panel = ViewManager.openPanelNamed<PanelSample>('PanelSample', { heard }, () => heard.push('开'))!;
  stage.host.advance(0.25);
  expect(heard).toEqual(['2行字']);
  stage.host.advance(0.4);
  stage.clickRow(panel.list, 70);
  stage.drag(360, 550, 360, 400);
  stage.type(panel.input, '剑\n');
  // There is no new click: this text goes to the field that still has the focus, so the newline
  // before it must not end the typing.
  stage.host.type('圣');
  expect(heard).toEqual(['2行字', '开', '行70', '写 剑', '写 剑圣']);
  expect(panel.list.numChildren).toBeLessThan(9);
  stage.click(panel.buttonOk);
  expect([panel.isDisposed, UIPackage.getByName('sample'), stage.host.typing.current]).toEqual([
    true,
    undefined,
    null,
  ]);
});
