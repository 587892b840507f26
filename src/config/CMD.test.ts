/*
 * Checks through a listener on the bus which page changes CMD.exec sends.
 */
import { expect, test } from 'vitest';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { CMD } from './CMD';

test('commands open their pages in order, and what is no command is passed over', () => {
  const pages: string[] = [];
  MsgHandler.registerListeners(null, { [MESSAGE.MSG_CHANGE_MAIN_PAGE]: ({ page }) => pages.push(page) });
  // Wrong case, a leading space and an inherited object name all miss, as the map matches keys
  // exactly.
  CMD.exec(['OPEN_ROLE', 'open_camp', ' OPEN_PROP', 'constructor', 'OPEN_SHOP']);
  expect(pages).toEqual(['ROLE', 'SHOP']);
});
