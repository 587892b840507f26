/*
 * Opens and closes two panels again and again, and compares what is alive at the end with what was
 * alive after a single round. Package references and the set of panel views must be back at zero
 * as well.
 */
import { expect, test } from 'vitest';
import { alive } from '../../../tests/support/alive';
import { startViews } from '../../../tests/support/testViews';
import { UIPackage } from '../../platform/toolkit/UIPackage';
import { PanelEntryDesc } from '../dialogs/PanelEntryDesc';
import { CustomPanelBase } from './CustomPanelBase';
import { FguiViewBase } from './FguiViewBase';
import { packageReferences } from './packageReferences';
import { ViewManager } from './ViewManager';

test('five hundred openings leave nothing behind', async () => {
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
  // The first round makes whatever is created once and then kept; counting before it would take
  // that for a leak.
  round();
  const before = await alive(stage.host);
  for (let i = 0; i < 500; i++) round();
  expect(await alive(stage.host)).toEqual(before);
  expect(UIPackage.getByName('panelRuneExtraction')).toBeUndefined();
  // The count has to be 0 and not undefined, which shows that the package was counted at all.
  expect([packageReferences.counts.get('panelRuneExtraction'), CustomPanelBase.views.size]).toEqual([0, 0]);
}, 20_000);
