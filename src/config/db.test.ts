import { expect, test } from 'vitest';
import { _AutoExportDb_init, db } from './db';
import { readTables } from './tableStore';

test('x', () => {
  readTables({
    monster_db: { rule: 'mm', name: 'm', datas: { 1: { a: { monsterId: 3 } } }, fieldName_2_type: {} },
  });
  _AutoExportDb_init();
  expect(db.get_from_monster_db(1, 'a')!.monsterId).toBe(3);
  // @ts-expect-error no second key
  db.get_from_monster_db(1);
  // @ts-expect-error no such table
  expect(() => db.get_from_monsterx_db(1)).toThrow();
});
