import { expect, test } from 'vitest';
import { startViews } from '../../../tests/support/testViews';
import { globalHub } from '../../core/bus/EventHub';
import { frame } from '../../platform/engine/frame';
import { scenes } from '../../platform/engine/scenes';
import { screen } from '../../platform/engine/screen';
import { UIPackage } from '../../platform/toolkit/UIPackage';
import { PanelEntryDesc } from '../dialogs/PanelEntryDesc';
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
  const stage = startViews({
    views: [PanelEntryDesc],
    tables: {
      entry_desc_db: {
        rule: 'm',
        name: 'entry_desc_db',
        fieldName_2_type: { id: 'S', name: 'S', desc: 'S' },
        datas: { a: { id: 'a', name: '词条', desc: '说明' } },
      },
    },
  });
  FguiViewBase.openGUIPackageAutoRelease(['fgui/base']);
  const round = (): void => {
    ViewManager.openPanel('PanelEntryDesc', { entryId: 'a' });
    ViewManager.openPanel('PanelPrompt', { btnTexts: ['好'] });
    stage.host.advance(0.05);
    ViewManager.closeAllPanels(true);
    stage.host.advance(0.05);
  };
  round();
  const before = held();
  for (let i = 0; i < 500; i++) round();
  expect(held()).toEqual(before);
  expect(UIPackage.getByName('panelRuneExtraction')).toBeUndefined();
  expect([packageReferences.counts.get('panelRuneExtraction'), CustomPanelBase.views.size]).toEqual([0, 0]);
}, 20_000);
