import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';
import { PET_TALENTS } from './pets';

export const petGrowthTables: TableRows = {
  pet_base_config_db: { 1: { bagLimit: 50, mergeNeedCount: 3 } },
  pet_quality_db: {
    3: { name: '精良', release: [['302', 1]], gameShowEff: 'game/effPet/show_3' },
    4: { name: '史诗', release: [['302', 3]], gameShowEff: 'game/effPet/show_4' },
    5: { name: '传说', release: [['302', 8]], gameShowEff: 'game/effPet/show_5' },
  },
  pet_up_star_db: Object.fromEntries(
    range(0, 5).map((star) => [
      star,
      {
        petCost: 1,
        cost: [['2', 500 * (star + 1)]],
        upSuccessRatio: 1 - 0.15 * star,
        blessMax: 5,
        skillSlotNum: 1 + star,
      },
    ]),
  ),
  drop_db: {
    drop_pet_talent: [
      {
        dropIndex: 0,
        type: 'TABLE',
        dropProbability: 1,
        dropAmount: 1,
        noneRepeatMode: 'N',
        dropItems: PET_TALENTS.map((id) => [id, 1, 1, 1]),
      },
    ],
  },
};
