// The stages of the dungeons, the secret realms and the tower. Their rooms and their rows both follow from these plans.

import { MONSTER_IDS } from './monsters/monsterIds';

export type Scenery = 'chaos' | 'element' | 'realm' | 'tower';

export interface ModeStage {
  id: number;
  scenery: Scenery;
  name: string;
  desc: string;
  /** The monsters of each wave before the boss. */
  waves: readonly (readonly string[])[];
  boss: string;
  /** The factor of `stageFigures`. */
  strength: number;
  equipLevel: number;
  /** The quality on which its equipment centres. */
  quality: number;
}

/** A boss and those who fight for him. Each asks something else of the hero. */
const HOSTS = {
  boars: {
    boss: 'boss01',
    waves: [
      ['boar', 'boar', 'boar', 'boar'],
      ['boar', 'boar', 'archer'],
      ['ogre', 'boar', 'archer'],
    ],
    desc: '野猪妖成群冲来，猪王压阵，范围招式最是管用。',
  },
  wolves: {
    boss: 'boss05',
    waves: [
      ['wolf', 'wolf', 'wolf'],
      ['ram', 'wolf', 'wolf'],
      ['ape', 'ram'],
    ],
    desc: '狼群与蛮羊轮番扑击，穿山甲卷起滚石。',
  },
  spores: {
    boss: 'boss03',
    waves: [
      ['puffball', 'puffball', 'sporeCap'],
      ['spider', 'puffball', 'sporeCap'],
      ['toad', 'soldier', 'boar'],
    ],
    desc: '毒菇遍地，龟将躲在盾后呼朋引伴，拖不得。',
  },
  stingers: {
    boss: 'boss04',
    waves: [
      ['spider', 'spider', 'soldier'],
      ['archer', 'archer', 'soldier'],
      ['scorpion', 'spider'],
    ],
    desc: '毒蝎与蛛群之后是火蜥的烈焰，带上血瓶。',
  },
  shadows: {
    boss: 'boss02',
    waves: [['wolf', 'wolf', 'archer'], ['crow'], ['tiger', 'archer']],
    desc: '刺客与虎卫出手极重，屠夫的铁钩不留情面。',
  },
  warband: {
    boss: 'boss06',
    waves: [
      ['soldier', 'soldier', 'archer'],
      ['ram', 'ram', 'ogre'],
      ['horse', 'soldier'],
    ],
    desc: '牛魔亲率大军，打得越久，他越狂暴。',
  },
  avalanche: {
    boss: 'boss08',
    waves: [
      ['snowball', 'snowball', 'wolf'],
      ['snowball', 'wolf', 'wolf'],
      ['ape', 'snowball'],
    ],
    desc: '雪球接连滚来，撞上就倒；白猿一跺脚，四周皆伤。',
  },
  mirages: {
    boss: 'boss09',
    waves: [
      ['bat', 'bat', 'bat'],
      ['crow', 'bat'],
      ['tiger', 'bat'],
    ],
    desc: '冰蝠一击即走，狐妖避开刀锋，却避不开道具。',
  },
  embers: {
    boss: 'boss10',
    waves: [
      ['imp', 'imp', 'soldier'],
      ['imp', 'soldier', 'soldier'],
      ['scorpion', 'imp'],
    ],
    desc: '焰灵在远处吐火，巨像合身撞来，脚下岩刺丛生。',
  },
  graves: {
    boss: 'boss11',
    waves: [
      ['skeleton', 'skeleton', 'skeleton'],
      ['skeleton', 'skeleton', 'bat'],
      ['toad', 'skeleton', 'skeleton'],
    ],
    desc: '白骨卒成群结队，鬼将的长刀横扫四方。',
  },
  demons: {
    boss: 'boss12',
    waves: [
      ['guard', 'imp'],
      ['horse', 'skeleton', 'imp'],
      ['guard', 'guard'],
    ],
    desc: '魔殿卫寸步不让，魔君的招式无所不有。',
  },
} satisfies Record<string, { boss: string; waves: (keyof typeof MONSTER_IDS)[][]; desc: string }>;

type Step = readonly [name: string, host: keyof typeof HOSTS, strength: number, equipLevel: number];

/** The stages of one mode. The quality of their equipment rises evenly from `least` to `most`. */
function ladder(
  scenery: Scenery,
  firstId: number,
  [least, most]: [number, number],
  steps: readonly Step[],
): ModeStage[] {
  return steps.map(([name, host, strength, equipLevel], i) => ({
    ...HOSTS[host],
    id: firstId + i,
    scenery,
    name,
    waves: HOSTS[host].waves.map((wave) => wave.map((kind) => MONSTER_IDS[kind])),
    strength,
    equipLevel,
    quality: least + ((most - least) * i) / (steps.length - 1),
  }));
}

export const CHAOS_STAGES = ladder(
  'chaos',
  20001,
  [6, 8],
  [
    ['裂隙边缘', 'boars', 5.5, 4],
    ['嚎风回廊', 'wolves', 5.5, 4],
    ['腐孢深井', 'spores', 7, 4],
    ['紫焰沙海', 'stingers', 8.5, 5],
    ['无光之林', 'shadows', 10, 5],
    ['崩坏王座', 'warband', 11.5, 5],
    ['倒悬兽巢', 'mirages', 14, 6],
    ['碎星荒原', 'wolves', 15.5, 6],
    ['万毒之渊', 'spores', 17, 6],
    ['焚界熔炉', 'embers', 19, 7],
    ['永夜屠场', 'shadows', 21, 7],
    ['混沌之心', 'demons', 24, 7],
  ],
);

export const ELEMENT_STAGES = ladder(
  'element',
  10001,
  [6, 8],
  [
    ['霜纹石径', 'wolves', 5, 5],
    ['雷鸣兽径', 'boars', 7.5, 5],
    ['瘴气冰湖', 'spores', 9.5, 6],
    ['冰火两仪', 'stingers', 12, 6],
    ['惊电寒林', 'shadows', 14, 6],
    ['四象祭坛', 'warband', 16, 7],
    ['极光之巅', 'avalanche', 19, 7],
    ['元素本源', 'embers', 22, 7],
  ],
);

export const TOWER_STAGES = ladder(
  'tower',
  60001,
  [4.5, 8],
  [
    ['神魔塔·蛮牙', 'boars', 2.7, 3],
    ['神魔塔·撼地', 'wolves', 3.8, 3],
    ['神魔塔·玄甲', 'spores', 5, 4],
    ['神魔塔·赤焰', 'stingers', 7, 4],
    ['神魔塔·铁钩', 'shadows', 9, 5],
    ['神魔塔·平天', 'warband', 11, 5],
    ['神魔塔·山崩', 'avalanche', 15, 6],
    ['神魔塔·劫火', 'embers', 18, 6],
    ['神魔塔·修罗', 'graves', 22, 7],
    ['神魔塔·齐天', 'demons', 27, 7],
  ],
);

/** A realm for every two stages of the road from the fourth on, and weaker than they are: it is a gift. */
export const REALM_STAGES = ladder(
  'realm',
  50101,
  [4, 6.5],
  [
    ['桃源秘境', 'boars', 1.2, 4],
    ['藏金秘境', 'wolves', 1.7, 5],
    ['灵芝秘境', 'spores', 2.2, 6],
    ['龙脉秘境', 'stingers', 3, 7],
  ],
);
const FIRST_STAGE_WITH_REALM = 4;

export const MODE_STAGES = [...CHAOS_STAGES, ...ELEMENT_STAGES, ...TOWER_STAGES, ...REALM_STAGES];

/** The id of the row that names a realm. The stage that is fought has an id of its own. */
export const realmIdOf = ({ id }: ModeStage): number => id - 100;

/** The realm that a win on this stage of the road may open. */
export function realmAfter(stageId: number): number | undefined {
  const step = Math.floor((stageId - FIRST_STAGE_WITH_REALM) / 2);
  const stage = REALM_STAGES[Math.min(step, REALM_STAGES.length - 1)];
  return stage && realmIdOf(stage);
}

/** A floor of the tower is one hall. Every other stage has a way that leads to its boss's lair. */
export const roomNamesOf = ({ id, scenery }: ModeStage): string[] =>
  scenery === 'tower' ? [`hall${id}`] : [`way${id}`, `lair${id}`];
