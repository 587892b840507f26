import type { EQUIPMENT_PART } from '../src/config/Const';

interface PartPlan {
  name: string;
  /** What its pieces are called behind the name of their series. */
  piece: string;
  attribute: 'ATTACK' | 'DEFENSE' | 'HP';
}

export const EQUIPMENT_PARTS: Readonly<Record<EQUIPMENT_PART, PartPlan>> = {
  WEAPON: { name: '武器', piece: '太刀', attribute: 'ATTACK' },
  HAND_GUARD: { name: '护手', piece: '护手', attribute: 'ATTACK' },
  NECKLACE: { name: '项链', piece: '项链', attribute: 'ATTACK' },
  RING: { name: '戒指', piece: '戒指', attribute: 'ATTACK' },
  HEADWEAR: { name: '头饰', piece: '斗笠', attribute: 'DEFENSE' },
  TOP: { name: '上衣', piece: '上衣', attribute: 'HP' },
  BOTTOMS: { name: '下装', piece: '下裳', attribute: 'HP' },
  BOOTS: { name: '鞋子', piece: '长靴', attribute: 'DEFENSE' },
};

export interface SeriesPlan {
  name: string;
  /** The awakening, and the level within it, from which it can be worn. */
  from: readonly [awakening: number, level: number];
  /** Its main values and its entries, as multiples of the first series'. */
  strength: number;
  entryRatio: number;
  cloth: string;
  trim: string;
  jewel: string;
}

/** One for each level of equipment, from 1. */
export const SERIES: readonly SeriesPlan[] = [
  {
    name: '行者',
    from: [0, 0],
    strength: 1,
    entryRatio: 1,
    cloth: '#5f93c9',
    trim: '#e8dcc0',
    jewel: '#6fd6b8',
  },
  {
    name: '斩妖',
    from: [0, 10],
    strength: 2.4,
    entryRatio: 1.5,
    cloth: '#c9403c',
    trim: '#f5c04a',
    jewel: '#ff6b7e',
  },
  {
    name: '青岚',
    from: [0, 20],
    strength: 4,
    entryRatio: 2,
    cloth: '#3f9e74',
    trim: '#d8f0d0',
    jewel: '#ffe07a',
  },
  {
    name: '夜行',
    from: [0, 30],
    strength: 6,
    entryRatio: 2.5,
    cloth: '#4a3d78',
    trim: '#b9c2e0',
    jewel: '#c58bff',
  },
  {
    name: '霜华',
    from: [0, 40],
    strength: 8.4,
    entryRatio: 3,
    cloth: '#d6ecfa',
    trim: '#5fa8e0',
    jewel: '#7fe9ff',
  },
  {
    name: '焚天',
    from: [1, 10],
    strength: 12,
    entryRatio: 3.5,
    cloth: '#ee7a2c',
    trim: '#4a2a2a',
    jewel: '#fff09a',
  },
  {
    name: '龙魂',
    from: [1, 30],
    strength: 16,
    entryRatio: 4,
    cloth: '#2b2a3a',
    trim: '#ffd24d',
    jewel: '#ff4a4a',
  },
];
