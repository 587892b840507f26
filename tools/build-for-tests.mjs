/*
 * Builds the game with the defaults of `buildGame`, whatever arguments its caller passes.
 */
import { buildGame } from './build.mjs';

export default () => buildGame();
