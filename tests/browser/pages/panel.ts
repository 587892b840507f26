import { screen } from '../../../src/platform/engine/screen';
import type { GComponent } from '../../../src/platform/toolkit/GComponent';
import type { GList } from '../../../src/platform/toolkit/GList';
import { GRoot } from '../../../src/platform/toolkit/GRoot';
import { UIPackage } from '../../../src/platform/toolkit/UIPackage';
import type { GRichTextField } from '../../../src/ui/controls/GRichTextField';
import '../../../src/ui/controls/installControls';
import { SAMPLE_PANEL } from '../../../src/ui/controls/samplePanel';
import { makeCanvas } from '../../../src/ui/views/makeCanvas';
import { newWorld } from './world';

/** What the player did, one line each. */
declare global {
  var heard: string[];
}

/** The sample panel, to be used with mouse and keyboard. */
export function show(): void {
  newWorld();
  screen.fullWidth = 720;
  screen.fullHeight = 1280;
  GRoot.create(makeCanvas().node);
  UIPackage.add(SAMPLE_PANEL);
  const panel = GRoot.inst.addChild(UIPackage.createObjectFromURL('ui://sample/PanelSample') as GComponent);
  const heard: string[] = [];
  globalThis.heard = heard;

  panel.getController('CC_ctrlPage')!.selectedPage = 'second';
  const list = panel.getChild<GList>('CC_list')!;
  list.itemRenderer = (index, row) => (row.getChild('title').text = `行${index}`);
  list.numItems = 100;
  list.on('fui_click_item', (row: GComponent) => heard.push(row.getChild('title')!.text!));
  panel.getChild<GRichTextField>('CC_desc')!.text = '一二三四五六七';
  const input = panel.getChild('CC_input')!;
  input.on('text-changed', () => heard.push(`写 ${input.text}`));
  panel.getTransition('in')!.play(() => heard.push('开'));
  panel.getChild('CC_buttonOk')!.onClick(() => {
    panel.dispose();
    UIPackage.removePackage('sample');
    heard.push(`关 ${UIPackage.getItemByURL('ui://sample/PanelSample')}`);
  });
}
