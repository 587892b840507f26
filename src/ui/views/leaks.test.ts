import { expect, test } from 'vitest';
import { globalHub } from '../../core/EventHub';
import { frame } from '../../platform/engine/frame';
import { scenes } from '../../platform/engine/scenes';
import { screen } from '../../platform/engine/screen';
import { UIPackage } from '../../platform/toolkit/UIPackage';
import { HUNDRED, PanelHundred } from '../samplePanel';
import { startViews } from '../testViews';
import { CustomPanelBase } from './CustomPanelBase';
import { FguiViewBase } from './FguiViewBase';
import { packageReferences } from './packageReferences';
import { ViewManager } from './ViewManager';

/** Everything that listens, by hub and event, and everything that gets frames. */
function held(): unknown {
  let nodes = 0;
  scenes.current.walk(() => nodes++);
  const { components, runners } = frame as any;
  const listeners = [globalHub, frame.events, screen.events].map((hub) => countIn(hub));
  return { nodes, listeners, components: components.length, runners: runners.length };
}
function countIn(hub: any): number {
  const lists = Object.values(hub).find((member) => member instanceof Map) as Map<string, any> | undefined;
  return [...(lists?.values() ?? [])].reduce((sum, list) => sum + (list.length ?? list.size ?? 1), 0);
}

test('five hundred openings leave no package, listener or node behind', () => {
  const stage = startViews({ packages: [HUNDRED], views: [PanelHundred] });
  FguiViewBase.openGUIPackageAutoRelease(['fgui/base']);
  const round = (): void => {
    ViewManager.openPanel('PanelHundred');
    stage.host.advance(0.05);
    ViewManager.closeAllPanels();
    stage.host.advance(0.05);
  };
  round();
  const before = held();
  for (let i = 0; i < 500; i++) round();
  expect(held()).toEqual(before);
  expect(UIPackage.getByName('hundred')).toBeUndefined();
  expect([packageReferences.counts.get('hundred'), CustomPanelBase.views.size]).toEqual([0, 0]);
});
