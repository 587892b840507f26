import type { PanelLoading } from '../../src/login/PanelLoading';
import { LOGIN_STATE } from '../../src/net/loginStates';
import { Server } from '../../src/net/Server';
import { ViewManager } from '../../src/ui/views/ViewManager';
import { screenProbe } from '../screenProbe';
import { showView, viewClasses } from './showView';

/** Beside the game in the showroom's page: it walks through the title, and shows the view that `?view=` names. */

async function until(holds: () => unknown): Promise<void> {
  while (!holds()) await new Promise((resolve) => setTimeout(resolve, 50));
}

async function enter(): Promise<void> {
  await until(() => screenProbe.placeOf('PanelLoading.buttonEnter'));
  ViewManager.getPanelByViewName<PanelLoading>('PanelLoading')!.onClickEnter();
  await until(() => String(screenProbe.panels()) === 'PanelMain');
}

const entered = enter();

/** Ends once the view has loaded. */
async function show(name: string): Promise<void> {
  await entered;
  const shown = showView(name);
  await until(() => shown.isResourceLoaded() || shown.isDisposed);
}

async function offerChoice(chosen: string): Promise<void> {
  await entered;
  const choice = document.body.appendChild(document.createElement('select'));
  choice.style.cssText = 'position: fixed; left: 0; top: 0';
  for (const name of [...viewClasses().keys()].sort())
    choice.add(new Option(name, name, false, name === chosen));
  choice.onchange = () => show(choice.value);
  await show(chosen);
}

const wanted = new URLSearchParams(location.search).get('view');
if (wanted) offerChoice(wanted);
/** The loading screens log in anew, and leave the game without a login when they are closed early. */
const isLoggedIn = (): boolean => Server.loginState === LOGIN_STATE.LOGINED;

Object.assign(globalThis, { entered, show, isLoggedIn });
