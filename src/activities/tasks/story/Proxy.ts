import { ERROR_CODE } from '../../../config/ERROR_CODE';
import { names } from '../../../config/enumerations';
import { mgrTask } from './mgrTask';

export const PROXY_CMD = names('ACCEPT_LOGIC_TASK', 'ADD_ITEM', 'SKIP_TIME_TO', 'SKIP_HOUR');

/** The command's name, then its arguments. */
export type ScriptedCommand = readonly (string | number)[];

/** Runs the commands of a script. Nothing calls it yet. */
// biome-ignore lint/suspicious/noShadowRestrictedNames: scripts know it by this name
export class Proxy {
  static use([name, argument]: ScriptedCommand): ERROR_CODE {
    switch (name) {
      case PROXY_CMD.ACCEPT_LOGIC_TASK:
        mgrTask.unlockSeriesTask(String(argument));
        return ERROR_CODE.SUCCESS;
      // Items and the clock belong to the server, so these two commands succeed without an effect.
      case PROXY_CMD.ADD_ITEM:
      case PROXY_CMD.SKIP_HOUR:
        return ERROR_CODE.SUCCESS;
      default:
        return ERROR_CODE.PARAM_ERROR;
    }
  }

  static useGroups(commands: readonly ScriptedCommand[]): void {
    for (const command of commands) Proxy.use(command);
  }
}
