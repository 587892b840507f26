/*
 * Hands the data that battles share to the places where they look it up: server tables, math data,
 * collider shapes and the JSON loader. The caller has read the files already; a second call
 * replaces what the first one set.
 */
import { _GameContext } from './_GameContext';
import { battleData, type ServerJsonData } from './battleData';
import { QVMath } from './QVMath';

export interface BattleFiles {
  /** `cfg/all_server_data` */
  serverData: ServerJsonData;
  /** `cfg/all_server_math_data` */
  mathData: ArrayBuffer | ArrayBufferView;
  /** `cfg/AttackShape` */
  attackShapes: typeof _GameContext.colliderShapeDatas;
  loadJson: NonNullable<typeof _GameContext.loadJsonFun>;
}

/** What every program does once, before its first battle. */
export function prepareBattles({ serverData, mathData, attackShapes, loadJson }: BattleFiles): void {
  battleData.json = serverData;
  QVMath.setServerMathData(mathData);
  _GameContext.colliderShapeDatas = attackShapes;
  _GameContext.loadJsonFun = loadJson;
}
