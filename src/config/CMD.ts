import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { MAIN_PAGE } from './Const';

/** The page of the main screen that each command opens. */
const PAGES = new Map<string, MAIN_PAGE>([
  ['OPEN_SHOP', MAIN_PAGE.SHOP],
  ['OPEN_ROLE', MAIN_PAGE.ROLE],
  ['OPEN_EXPLORE', MAIN_PAGE.EXPLORE],
  ['OPEN_PROP', MAIN_PAGE.PROP],
  ['OPEN_CAMP', MAIN_PAGE.CAMP],
]);

/** Carries out the commands that tables give for an unlocked feature. */
export class CMD {
  static exec(commands: readonly string[]): void {
    for (const command of commands) {
      const page = PAGES.get(command);
      if (page) MsgHandler.sendMsg(MESSAGE.MSG_CHANGE_MAIN_PAGE, { page });
    }
  }
}
