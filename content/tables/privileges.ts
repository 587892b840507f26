import type { TableRows } from '../../src/config/tableDocument';

export const privilegeTables: TableRows = {
  gad_card_base_config_db: { 1: { freeAdCount: 10 } },
  god_card_db: {
    1: {
      benefits: [
        ['MAIN_GAME_SPEED', 2],
        ['MAX_MULTIPLE', 2],
      ],
    },
    2: {
      benefits: [
        ['MAIN_GAME_SPEED', 3],
        ['MAX_MULTIPLE', 3],
        ['ENERGY_UP_LIMIT_ADD_VALUE', 20],
        ['ENERGY_RECOVER_SPEED_ADD_RATIO', 0.5],
      ],
    },
  },
};
