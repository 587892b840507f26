/*
 * Runs a prompt through its whole life on a test stage: opened, loaded as time advances, answered
 * by a click, and removed from the open panels.
 */
import { expect, test } from 'vitest';
import type { PanelPrompt } from '../dialogs/PanelPrompt';
import { startViews } from '../testViews';
import { ViewManager } from './ViewManager';

test('a prompt is opened, answered and gone', () => {
  const stage = startViews();
  const answered: number[] = [];
  // Both callbacks return false: push gives the new length, here 1, which is not above 9.
  const panel = ViewManager.openPanel<PanelPrompt>('PanelPrompt', {
    content: '确定要离开吗？',
    btnTexts: ['取消', '确定'],
    callbacks: [() => answered.push(1) > 9, () => answered.push(2) > 9],
  })!;
  expect(panel.isResourceLoaded()).toBe(false);
  stage.host.advance(1);
  expect(panel.isResourceLoaded()).toBe(true);
  expect(panel.labeContent.text).toBe('确定要离开吗？');
  console.log(
    panel.x,
    panel.y,
    panel.width,
    panel.height,
    panel.button1.localToGlobal(),
    panel.graphShadow!.width,
  );
  stage.click(panel.button2);
  stage.host.advance(1);
  expect(answered).toEqual([2]);
  expect(ViewManager.getPanels()).toEqual([]);
});
