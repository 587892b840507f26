import { GAME_MODE } from '../../../src/config/Const';
import type { Gates } from '../Commands';

/** He can be fought for nothing, and nothing is paid for it. */
export const worldBossGates: Gates = { [GAME_MODE.WORLD_BOSS]() {} };
