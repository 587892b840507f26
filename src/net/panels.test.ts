/*
 * Opens two panels by name on a headless host and checks what they show and do while the test
 * moves time on with `host.advance`. Each test gets a fresh host that holds the packed UI files,
 * and stops it at the end.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { packUI } from '../../content/ui/packUI';
import { Panels } from '../config/Panels';
import { FrameworkAdapter } from '../core/FrameworkAdapter';
import { Global } from '../core/Global';
import { links } from '../core/links';
import '../entries/boot/linkEngine';
import { type HeadlessHost, startHeadless } from '../platform/headless/startHeadless';
import '../ui/controls/installControls';
import { _AutoExportView } from '../ui/views/_AutoExportView';
import { ViewManager } from '../ui/views/ViewManager';
import type { PanelSkipAd } from './PanelSkipAd';
import type { PanelTimeout } from './PanelTimeout';

let host: HeadlessHost;
beforeEach(() => {
  host = startHeadless({ assets: Object.fromEntries(packUI().map(({ path, data }) => [path, data])) });
  host.assets.makeUp = true;
  FrameworkAdapter.PanelBase_isShadowEnabled = () => true;
  ViewManager.init(Global.RESOLUTION_CONFIG);
  _AutoExportView.registerViewClass();
});
afterEach(() => host.stop());

test('the waiting overlay turns once a second', () => {
  const panel = ViewManager.openPanelNamed<PanelTimeout>(Panels.PanelTimeout)!;
  host.advance(0.1);
  // The numbers, from 1 to 12, of the nodes whose blue channel is 0xaf at this moment.
  const lit = (): number[] =>
    Array.from({ length: 12 }, (_, i) => i + 1).filter((i) => (panel as any)[`node${i}`].color.b === 0xaf);
  const first = lit();
  expect(first).toHaveLength(3);
  host.advance(0.5);
  expect(lit()).not.toEqual(first);
  // Two halves make a full second, so the nodes lit at 0.1 s are lit again at 1.1 s.
  host.advance(0.5);
  expect(lit()).toEqual(first);
  panel.close();
  expect(ViewManager.getPanels()).toEqual([]);
});

test('the offer of a ticket does what was asked for and closes', () => {
  // The panel's amount comes from this stub, hence the '3' below.
  Object.assign(links, { mgrItems: { getItemAmount: () => 3 } });
  const clicks: number[] = [];
  const context = { fonClick1: () => clicks.push(1), fonClick2: () => clicks.push(2) };
  const panel = ViewManager.openPanelNamed<PanelSkipAd>(Panels.PanelSkipAd, context)!;
  host.advance(0.5);
  expect(panel.labelAmount.text).toBe('3');
  panel.onClickButton2();
  host.advance(0.5);
  // The test never closes the panel itself, so the empty list shows that the click did.
  expect([clicks, ViewManager.getPanels()]).toEqual([[2], []]);
});
