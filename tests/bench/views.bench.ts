import { ViewManager } from '../../src/ui/views/ViewManager';
import { startViews } from '../support/testViews';
import type { Figure } from './Figure';
import { HUNDRED, PanelHundred } from './PanelHundred';

const ROUNDS = 300;

/** Script time from the click that opens a screen to the one that has closed it; its package is loaded. */
export function figures(): Figure[] {
  const stage = startViews({ packages: [HUNDRED], views: [PanelHundred] });
  ViewManager.openPanelNamed('PanelHundred');
  stage.host.advance(0.1);
  ViewManager.closeAllPanels(true);
  const costs: number[] = [];
  for (let i = 0; i < ROUNDS; i++) {
    const begin = performance.now();
    ViewManager.openPanelNamed('PanelHundred')!.close(true);
    costs.push(performance.now() - begin);
    stage.host.advance(1 / 60);
  }
  costs.sort((a, b) => a - b);
  return [
    {
      name: 'open and close a panel of 100 bound children',
      value: costs[ROUNDS / 2],
      unit: 'ms',
      bound: 5.5,
    },
  ];
}
