import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { iconOpenedBy } from './playMethods';

const ROOMS = { meadow: 1, ford: 2, den: 3, training: 4, gate: 5, targets: 99 };

export const roomModule = (file: string) => ({
  prefab: `map/prefab/${file}`,
  filePath: `resources/map/${file}`,
  readPath: `map/${file}`,
});
/** The module of the file "room<n>", from the fifth on. */
const moduleOf = (n: number): number => n + 1;

/** Up to the best quality; each step away from the centre is rarer. */
export const qualityWeights = (centre: number, best: number): number[] =>
  range(1, best).map((quality) => Math.round(1000 / 3 ** Math.abs(quality - centre)));

/**
 * The stage's equipment centres on a quality that rises by one every second stage.
 * The first stage has nothing better than its boss's weapon, which a guide expects at the head of the bag.
 */
const gearOf = (stageId: number): Partial<Row<'stage_db'>> => ({
  equipLevel: stageId,
  equipQualityWeights: qualityWeights(1 + stageId / 2, Math.min(8, stageId + 2)),
});

/** The road from its third stage on: a way and a boss's lair each, in the files from "room5" on. */
const ROAD = [
  ['狼嚎岭', '狼群从林间扑出，岭下传来隆隆的滚石声。'],
  ['毒菇泽', '沼泽里的蘑菇一碰就炸，龟将躲在盾后呼朋引伴。'],
  ['赤沙谷', '毒蝎潜伏在沙下，谷底的火蜥喷吐烈焰。'],
  ['夜鸦林', '刺客藏身暗影，林深处的屠夫正磨着铁钩。'],
  ['平天寨', '牛魔坐镇山寨，拖得越久，他越狂暴。'],
].map(([name, desc], i): [number, Partial<Row<'stage_db'>>] => {
  const id = 3 + i;
  return [
    id,
    {
      name,
      desc,
      nameColor: '#ffe9b0',
      nameStrokeColor: '#3a2b22',
      roomModules: [moduleOf(5 + 2 * i), moduleOf(6 + 2 * i)],
      baseRewards: [
        ['6', 60 * id],
        ['2', 20 + 30 * id],
      ],
      defensiveFactor: 600,
      bossBloodNum: 7,
      statistics: 50100 + id,
      ...gearOf(id),
      unlockFuncIcon: iconOpenedBy(id),
    },
  ];
});

/** 1 to 9999 are the stages of the road. Those of the other modes stand in `modeStages.ts`. */
export const stageTables: TableRows = {
  stage_base_config_db: { 1: { energyId: '3', consume: 5 } },
  room_module_db: {
    [ROOMS.meadow]: roomModule('room1'),
    [ROOMS.ford]: roomModule('room2'),
    [ROOMS.den]: roomModule('room3'),
    [ROOMS.training]: roomModule('training'),
    [ROOMS.targets]: roomModule('targets'),
    [ROOMS.gate]: roomModule('room4'),
    ...Object.fromEntries(range(5, 14).map((n) => [moduleOf(n), roomModule(`room${n}`)])),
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
      ...gearOf(1),
      unlockFuncIcon: iconOpenedBy(1),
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
      defensiveFactor: 600,
      bossBloodNum: 7,
      statistics: 50102,
      ...gearOf(2),
      unlockFuncIcon: iconOpenedBy(2),
    },
    ...Object.fromEntries(ROAD),
    30001: {
      name: '天狱之门',
      nameColor: '#ffd0b0',
      nameStrokeColor: '#4a2020',
      roomModules: [ROOMS.gate],
      defensiveFactor: 800,
      statistics: 53001,
    },
    98001: { name: '初试锋芒', roomModules: [ROOMS.den], defensiveFactor: 500, bossBloodNum: 7 },
    99991: { name: '训练场', roomModules: [ROOMS.targets], defensiveFactor: 500 },
    99998: { name: '训练场', roomModules: [ROOMS.targets], defensiveFactor: 500 },
    99999: { name: '演武场', roomModules: [ROOMS.training], defensiveFactor: 500 },
  },
  game_speed_level_db: { 1: { speed: 1 }, 2: { speed: 1.5 }, 3: { speed: 2 } },
};
