import type { TableRows } from '../../src/config/tableDocument';

export const dropTables: TableRows = {
  /** One list for each way of rolling. */
  drop_db: {
    drop_normal: [
      {
        dropIndex: 0,
        type: 'NORMAL',
        dropProbability: 0.5,
        dropAmount: 1,
        noneRepeatMode: 'N',
        dropItems: [['21', 1, 3, 1]],
      },
      {
        dropIndex: 1,
        type: 'NORMAL',
        condition: 'ROLE_LEVEL>=2',
        dropProbability: 0.2,
        dropAmount: 1,
        noneRepeatMode: 'N',
        dropItems: [['101', 1, 1, 1]],
      },
    ],
    drop_table: [
      {
        dropIndex: 0,
        type: 'TABLE',
        dropProbability: 3,
        dropAmount: 1,
        noneRepeatMode: 'N',
        dropItems: [['2', 50, 100, 1]],
      },
      {
        dropIndex: 1,
        type: 'TABLE',
        dropProbability: 1,
        dropAmount: 1,
        noneRepeatMode: 'N',
        dropItems: [['1', 5, 10, 1]],
      },
    ],
    drop_ratio: [
      {
        dropIndex: 0,
        type: 'RATIOTABLE',
        dropProbability: 0.1,
        dropAmount: 1,
        noneRepeatMode: 'G',
        dropItems: [
          ['skin_1', 1, 1, 3],
          ['skin_2', 1, 1, 1],
        ],
      },
    ],
    drop_limit: [
      {
        dropIndex: 0,
        type: 'LIMITTABLE',
        dropProbability: 1,
        dropAmount: 1,
        count: 1,
        noneRepeatMode: 'L',
        dropItems: [['egg_1', 1, 1, 1]],
      },
    ],
    /** What it picks are drops again. */
    drop_chest: [
      {
        dropIndex: 0,
        type: 'TABLE',
        output_type: 'DROP',
        dropProbability: 1,
        dropAmount: 2,
        noneRepeatMode: 'N',
        dropItems: [
          ['drop_normal', 1, 1, 2],
          ['drop_table', 1, 1, 1],
        ],
      },
    ],
  },
};
