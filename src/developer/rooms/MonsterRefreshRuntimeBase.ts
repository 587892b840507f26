import type { GameController } from '../../battle/runtime/GameController';
import { db } from '../../config/db';
import type { Row } from '../../config/tables';

/** A base for ways of bringing monsters into a stage. None stands on it: rooms place their monsters themselves. */
export class MonsterRefreshRuntimeBase {
  readonly stageCfg: Row<'stage_db'> | null;

  constructor(
    readonly stageId: number,
    readonly controller: GameController,
  ) {
    this.stageCfg = db.get_from_stage_db(stageId);
  }
}
