import { leavePanel } from '../support/leavePanel';
import type { Played } from '../support/Played';
import { AT_HOME } from '../support/routes';
import { tour } from '../support/tour';
import { enterHome } from './enterHome';
import type { Figure } from './Figure';
import { heapUsed, stopCompilers } from './heapUsed';

/** A weekend, on which all that the tour visits is open. */
const SATURDAY = Date.parse('2026-06-27T20:00:00+08:00');

function fight(game: Played): void {
  game.tap('PanelMain.buttonFighting');
  game.tap('PanelStage.listStages.children.1');
  game.tap('PanelStage.buttonEnter');
  game.until(() => game.screen.panels().includes('PanelGameSettlement'), 300);
  while (String(game.screen.panels()) !== 'PanelMain') leavePanel(game);
}

/** The host here has neither notices nor a room server. */
const { PanelAnnounceMent, PanelInviteRoom, ...routes } = AT_HOME;

export async function figures(): Promise<Figure[]> {
  stopCompilers();
  const { sdk, ...game } = enterHome(SATURDAY);
  const round = async (): Promise<number> => {
    const faults = await tour(game, routes);
    if (faults.length) throw new Error(faults.join('\n'));
    fight(game);
    // The host of tests remembers all that it was asked.
    game.host.http.calls.length = 0;
    sdk.requests.length = 0;
    return heapUsed();
  };
  const first = await round();
  let last = first;
  for (let more = 0; more < 4; more++) last = await round();
  return [
    { name: 'the heap after a tour of the panels and a battle', value: first / 2 ** 20, unit: 'MB' },
    { name: 'the same after four more of each', value: (last / first - 1) * 100, unit: '% more', bound: 5 },
  ];
}
