import type { BattleDocument } from '../../src/entries/verifier';
import { sampleTables } from '../tables/packTables';
import { ATTACK_SHAPES } from './attackShapes';
import { mathTables } from './mathTables';
import { serverData } from './prefabs';
import { ROOMS } from './rooms';

/** What the verifier is prepared with; the client gets the same in files of its own. */
export function battleDocument(): BattleDocument {
  return {
    tables: sampleTables(),
    serverData: serverData(),
    mathData: [...mathTables()],
    attackShapes: ATTACK_SHAPES,
    rooms: ROOMS,
  };
}
