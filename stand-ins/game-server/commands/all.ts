import type { Commands } from '../Call';
import { accountCommands } from './account';
import { gameCommands } from './game';
import { itemCommands } from './items';
import { secretRealmCommands } from './secretRealm';
import { stageCommands } from './stages';

/** By wire name. A feature brings a file of its own and one line here. */
export const COMMANDS: Commands = {
  ...accountCommands,
  ...gameCommands,
  ...itemCommands,
  ...secretRealmCommands,
  ...stageCommands,
};
