import { ViewManager } from '../../../src/ui/views/ViewManager';
import { PanelSample, SAMPLE_PANEL } from '../../support/samplePanel';
import { startInterface } from './interface';

/** What the player did, one line each. */
declare global {
  var heard: string[];
}

/** The sample panel, to be used with mouse, finger and keyboard. */
export function show(): void {
  startInterface(SAMPLE_PANEL, [PanelSample]);
  const heard: string[] = [];
  globalThis.heard = heard;
  ViewManager.openPanelNamed('PanelSample', { heard }, () => heard.push('开'));
}
