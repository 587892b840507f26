import { ATTACK_SHAPES } from './attackShapes';
import { mathTables } from './mathTables';
import { PREFABS, prefabRecords, serverData } from './prefabs';
import { ROOMS } from './rooms';

/** One resource in the form in which it is loaded: bytes, text, or a document. */
export interface PackedResource {
  path: string;
  kind: 'binary' | 'text' | 'json' | 'prefab';
  data: any;
}

/** Everything that battles load by path, with or without a screen. */
export function packBattle(): PackedResource[] {
  return [
    { path: 'cfg/all_server_math_data', kind: 'binary', data: mathTables() },
    { path: 'cfg/all_server_data', kind: 'text', data: JSON.stringify(serverData()) },
    { path: 'cfg/AttackShape', kind: 'json', data: ATTACK_SHAPES },
    ...Object.entries(ROOMS).map(([path, data]): PackedResource => ({ path, kind: 'json', data })),
    ...Object.entries(PREFABS).map(
      ([path, plan]): PackedResource => ({
        path,
        kind: 'prefab',
        data: prefabRecords(path.slice(path.lastIndexOf('/') + 1), plan),
      }),
    ),
  ];
}
