import { test } from 'vitest';
import { Newcomer } from '../support/Newcomer';
test('x', async () => {
  const p = await Newcomer.arrives();
  const o = p.game.host.tap.bind(p.game.host);
  p.fight('PanelLoading.buttonEnter');
  p.game.host.tap=(x,y)=>{process.stdout.write(`tap ${x|0},${y|0} ${p.game.screen.panels()} ${p.game.screen.textsOf('PanelGuide')}\n`);o(x,y)};
  try{p.goBack(); p.fight();} finally{ process.stdout.write(`${p.met} ${p.game.tips} ${p.game.sent.slice(-12)}\n`)}
});
