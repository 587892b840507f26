import { Server } from '../../net/Server';
import { mgrTip } from '../../ui/feedback/mgrTip';

/** Offers another server, where there is one to choose. */
export function reportFailedLogin(message: string, chooseServer: () => void): void {
  if (Server.serverList.length) mgrTip.alertPrompt('警告', message, '切换服务器', () => void chooseServer());
  else mgrTip.alertPrompt0('警告', message);
}
