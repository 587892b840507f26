import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { SERIES } from '../equipment';
import { ROAD, type RoadStage } from '../road';
import { iconOpenedBy } from './playMethods';

/** The rooms that are not on the road. Its own have the numbers of their files: "room1" is the first stage's way. */
const ROOMS = { targets: 99, training: 100, gate: 101 };
/** The way of the nth stage is room 2n - 1, and its boss's lair 2n. */
export const lairOf = (boss: string): number => 2 * (1 + ROAD.findIndex((stage) => stage.boss === boss));

export const roomModule = (file: string) => ({
  prefab: `map/prefab/${file}`,
  filePath: `resources/map/${file}`,
  readPath: `map/${file}`,
});
/** The weights of the qualities up to the best. Each step away from the centre is rarer. */
export const qualityWeights = (centre: number, best: number): number[] =>
  range(1, best).map((quality) => Math.round(1000 / 3 ** Math.abs(quality - centre)));

/**
 * The stage's equipment centres on a quality that rises by one every second stage.
 * The first stage has nothing better than its boss's weapon, which a guide expects at the head of the bag.
 */
const gearOf = (stageId: number): Partial<Row<'stage_db'>> => ({
  equipLevel: Math.min(stageId, SERIES.length),
  equipQualityWeights: qualityWeights(1 + stageId / 2, Math.min(8, stageId + 2)),
});

/** What a win brings besides the loot. */
const rewardsOf = (stageId: number): Row<'stage_db'>['baseRewards'] => [
  ['6', stageId < 3 ? 10 * stageId : 60 * stageId],
  ['2', 40 + 10 * stageId * stageId],
];

const roadRow = ({ name, desc }: RoadStage, id: number): Partial<Row<'stage_db'>> => ({
  name,
  desc,
  nameColor: '#ffe9b0',
  nameStrokeColor: '#3a2b22',
  roomModules: [2 * id - 1, 2 * id],
  baseRewards: rewardsOf(id),
  defensiveFactor: id === 1 ? 500 : 600,
  bossBloodNum: 7,
  statistics: 50100 + id,
  ...gearOf(id),
  unlockFuncIcon: iconOpenedBy(id),
});

/** 1 to 9999 are the stages of the road. Those of the other modes stand in `modeStages.ts`. */
export const stageTables: TableRows = {
  stage_base_config_db: { 1: { energyId: '3', consume: 5 } },
  room_module_db: {
    ...Object.fromEntries(range(1, 2 * ROAD.length).map((n) => [n, roomModule(`room${n}`)])),
    [ROOMS.targets]: roomModule('targets'),
    [ROOMS.training]: roomModule('training'),
    [ROOMS.gate]: roomModule('gate'),
  },
  stage_db: {
    ...Object.fromEntries(ROAD.map((stage, i) => [i + 1, roadRow(stage, i + 1)])),
    30001: {
      name: '天狱之门',
      nameColor: '#ffd0b0',
      nameStrokeColor: '#4a2020',
      roomModules: [ROOMS.gate],
      defensiveFactor: 800,
      statistics: 53001,
    },
    98001: { name: '初试锋芒', roomModules: [lairOf('boss01')], defensiveFactor: 500, bossBloodNum: 7 },
    99991: { name: '训练场', roomModules: [ROOMS.targets], defensiveFactor: 500 },
    99998: { name: '训练场', roomModules: [ROOMS.targets], defensiveFactor: 500 },
    99999: { name: '演武场', roomModules: [ROOMS.training], defensiveFactor: 500 },
  },
  game_speed_level_db: { 1: { speed: 1 }, 2: { speed: 1.5 }, 3: { speed: 2 } },
};
