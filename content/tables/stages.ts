import type { TableRows } from '../../src/config/tableDocument';

const ROOMS = { meadow: 1, ford: 2, den: 3, training: 4, gate: 5 };

/** 1 to 9999 are the stages of the road, 10001 on those of the element dungeons, 20001 on of the chaos dungeons. */
export const stageTables: TableRows = {
  stage_base_config_db: { 1: { energyId: '3', consume: 5 } },
  room_module_db: {
    [ROOMS.meadow]: { prefab: 'map/prefab/room1', filePath: 'content/map/room1', readPath: 'map/room1' },
    [ROOMS.ford]: { prefab: 'map/prefab/room2', filePath: 'content/map/room2', readPath: 'map/room2' },
    [ROOMS.den]: { prefab: 'map/prefab/room3', filePath: 'content/map/room3', readPath: 'map/room3' },
    [ROOMS.training]: {
      prefab: 'map/prefab/training',
      filePath: 'content/map/training',
      readPath: 'map/training',
    },
    [ROOMS.gate]: { prefab: 'map/prefab/room4', filePath: 'content/map/room4', readPath: 'map/room4' },
  },
  stage_db: {
    1: {
      name: '青石古道',
      nameColor: '#ffffff',
      nameStrokeColor: '#2b3a2e',
      desc: '商队常走的山道，近来盘踞着一群<u>mo_wu</u>。',
      roomModules: [ROOMS.meadow, ROOMS.den],
      baseRewards: [
        ['6', 10],
        ['2', 50],
      ],
      defensiveFactor: 500,
      bossBloodNum: 7,
      statistics: 50101,
    },
    2: {
      name: '雾隐渡口',
      nameColor: '#ffe9b0',
      nameStrokeColor: '#3a2b22',
      desc: '雾气里的弓手专射落单的旅人。',
      roomModules: [ROOMS.ford, ROOMS.den],
      baseRewards: [
        ['6', 20],
        ['2', 80],
      ],
      unlockLevels: [0, 2],
      defensiveFactor: 600,
      bossBloodNum: 7,
      statistics: 50102,
    },
    10001: {
      name: '元素秘境·一层',
      nameColor: '#b7e6ff',
      nameStrokeColor: '#1f3550',
      roomModules: [ROOMS.ford],
      defensiveFactor: 600,
      statistics: 51001,
    },
    20001: {
      name: '混沌秘境·一层',
      nameColor: '#e0b7ff',
      nameStrokeColor: '#38204a',
      roomModules: [ROOMS.den],
      defensiveFactor: 600,
      bossBloodNum: 7,
      statistics: 52001,
    },
    30001: {
      name: '天狱之门',
      nameColor: '#ffd0b0',
      nameStrokeColor: '#4a2020',
      roomModules: [ROOMS.gate],
      defensiveFactor: 800,
      statistics: 53001,
    },
    98001: { name: '初试锋芒', roomModules: [ROOMS.den], defensiveFactor: 500, bossBloodNum: 7 },
    99991: { name: '训练场', roomModules: [ROOMS.training], defensiveFactor: 500 },
    99999: { name: '演武场', roomModules: [ROOMS.training], defensiveFactor: 500 },
  },
  element_dungeons_db: { 1: { stageId: 10001 } },
  element_dungeons_base_config_db: { 1: { ticketId: '91' } },
  chaos_dungeons_db: { 1: { stageId: 20001 } },
  chaos_dungeons_base_config_db: {
    1: { ticketId: '92', ticketAdEventId: 'reward_chaos_coupen', adTicketAmount: 1 },
  },
  game_speed_level_db: { 1: { speed: 1 }, 2: { speed: 1.5 }, 3: { speed: 2 } },
};
