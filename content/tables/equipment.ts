import type { EQUIPMENT_PART } from '../../src/config/Const';
import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';
import { carrying } from './weapons';

const PARTS: Readonly<Record<EQUIPMENT_PART, { name: string; attribute: 'ATTACK' | 'DEFENSE' | 'HP' }>> = {
  WEAPON: { name: '太刀', attribute: 'ATTACK' },
  HAND_GUARD: { name: '护手', attribute: 'ATTACK' },
  NECKLACE: { name: '项链', attribute: 'ATTACK' },
  RING: { name: '戒指', attribute: 'ATTACK' },
  HEADWEAR: { name: '斗笠', attribute: 'DEFENSE' },
  TOP: { name: '上衣', attribute: 'HP' },
  BOTTOMS: { name: '下裳', attribute: 'HP' },
  BOOTS: { name: '布靴', attribute: 'DEFENSE' },
};
const parts = Object.entries(PARTS) as [EQUIPMENT_PART, (typeof PARTS)[EQUIPMENT_PART]][];
const SERIES = ['行者', '斩妖'];

export const equipmentTables: TableRows = {
  /** "equip_weapon_1" is the weapon of level 1. */
  equipment_db: Object.fromEntries(
    SERIES.flatMap((series, i) =>
      parts.map(([part, { name }]) => [
        `equip_${part.toLowerCase()}_${i + 1}`,
        {
          name: `${series}${name}`,
          icon: `2d/icon/equip/${part.toLowerCase()}_${i + 1}`,
          dropIcon: `2d/icon/equip/${part.toLowerCase()}_${i + 1}`,
          part,
          level: i + 1,
          ...(part === 'WEAPON' && carrying('weapon_skill_sheng_long_ji')),
        },
      ]),
    ),
  ),
  equipment_part_db: Object.fromEntries(
    parts.map(([part, { attribute }]) => [
      part,
      { ATTRIBUTE: attribute, entryTypeIdPool: ['entry_attack', 'entry_hp'], gemstoneTypeIdPool: ['1'] },
    ]),
  ),
  equipment_level_db: {
    1: { equipLevel: '1级', entryAttributeRatio: 1, ATTACK: [10, 15], DEFENSE: [5, 8], HP: [60, 90] },
    2: {
      equipLevel: '10级',
      limitLvl: 10,
      entryAttributeRatio: 1.5,
      ATTACK: [25, 35],
      DEFENSE: [12, 18],
      HP: [150, 210],
    },
  },
  equipment_quality_db: Object.fromEntries(
    range(1, 5).map((quality) => [
      quality,
      {
        quality,
        name: ['', '普通', '优秀', '精良', '史诗', '传说'][quality],
        attributeRatio: 1 + 0.2 * (quality - 1),
        godBless: 0,
        godBlessRatio: 0.1,
        openedHoleNum: [0, quality > 3 ? 1 : 0],
        maxHoleNum: [quality > 2 ? 1 : 0, quality > 3 ? 2 : 1],
        entryNums: [Math.max(0, quality - 2), quality - 1],
        entryTypeIdPool: ['entry_attack', 'entry_hp'],
        entryQualityRanges: [1, quality],
        enhanceId: 'enhance_1',
        bRefined: quality > 2,
        bSeal: quality > 3,
        bCorruption: quality > 4,
      },
    ]),
  ),
  equipment_entry_db: {
    entry_attack_1: {
      id: 'entry_attack_1',
      type: 'entry_attack',
      quality: 1,
      attribute: 'ATTACK',
      value: 5,
      bDuLingEntry: false,
    },
    entry_attack_2: {
      id: 'entry_attack_2',
      type: 'entry_attack',
      quality: 2,
      attribute: 'ATTACK',
      value: 9,
      bDuLingEntry: false,
    },
    entry_hp_1: {
      id: 'entry_hp_1',
      type: 'entry_hp',
      quality: 1,
      attribute: 'HP',
      value: 40,
      bDuLingEntry: false,
    },
    entry_hp_2: {
      id: 'entry_hp_2',
      type: 'entry_hp',
      quality: 2,
      attribute: 'HP',
      value: 70,
      bDuLingEntry: false,
    },
  },
  equipment_enhance_db: {
    enhance_1: Object.fromEntries(
      range(0, 10).map((level) => [
        level,
        {
          enhanceId: 'enhance_1',
          level,
          addPercent: 0.05 * level,
          successRate: Math.min(1, 1.05 - 0.05 * level),
          cost: [['101', level]],
        },
      ]),
    ),
  },
  divine_blessing_db: { 1: { itmes: [['122', 1]] }, 2: { itmes: [['122', 3]] }, 3: { itmes: [['122', 6]] } },
  epuip_base_config_db: {
    1: {
      id: 1,
      refineNormalDistrabutionId: 'refine',
      sealUnlcokQuality: 4,
      corruptUnlcokQuality: 5,
      reBlasphemyCount: 3,
    },
  },
  normal_distrabution_param_db: {
    refine: {
      min: 80,
      max: 120,
      mu: 0,
      sigma: 1,
      totalSampleAmount: 120,
      partSampleStart: -40,
      partSampleEnd: 40,
    },
  },
};
