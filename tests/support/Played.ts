import type { Game } from './bootGame';

/** What it takes to play a game by touches, also without the test runner. */
export type Played = Pick<Game, 'host' | 'screen' | 'tap' | 'until'>;
