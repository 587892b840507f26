// The stages of the road, in order. Their rooms and their rows both follow from these plans.

/** The landscape of each stage: a way and the arena at its end, drawn in `art/grounds.ts`. */
export type Landscape =
  | 'meadow'
  | 'ford'
  | 'ridge'
  | 'marsh'
  | 'desert'
  | 'nightwood'
  | 'fortress'
  | 'snow'
  | 'icecave'
  | 'lava'
  | 'graves'
  | 'hall';

export interface RoadStage {
  landscape: Landscape;
  name: string;
  desc: string;
  boss: string;
}

export const ROAD: readonly RoadStage[] = [
  {
    landscape: 'meadow',
    name: '青石古道',
    desc: '商队常走的山道，近来盘踞着一群魔物。',
    boss: 'boss01',
  },
  {
    landscape: 'ford',
    name: '雾隐渡口',
    desc: '弓手藏在雾里，铁钳蟹守着浅滩，鳄霸潜在水下。',
    boss: 'boss07',
  },
  {
    landscape: 'ridge',
    name: '狼嚎岭',
    desc: '狼群从乱石间扑出，岭上传来隆隆的滚石声。',
    boss: 'boss05',
  },
  {
    landscape: 'marsh',
    name: '毒菇泽',
    desc: '沼泽里的蘑菇一碰就炸，龟将躲在盾后呼朋引伴。',
    boss: 'boss03',
  },
  {
    landscape: 'desert',
    name: '赤沙谷',
    desc: '毒蝎潜伏在沙下，谷底的火蜥喷吐烈焰。',
    boss: 'boss04',
  },
  {
    landscape: 'nightwood',
    name: '夜鸦林',
    desc: '刺客藏身暗影，林深处的屠夫正磨着铁钩。',
    boss: 'boss02',
  },
  {
    landscape: 'fortress',
    name: '平天寨',
    desc: '牛魔坐镇山寨，拖得越久，他越狂暴。',
    boss: 'boss06',
  },
  {
    landscape: 'snow',
    name: '落雪关',
    desc: '雪团精滚着雪球撞来，白猿跺脚，满山皆震。',
    boss: 'boss08',
  },
  {
    landscape: 'icecave',
    name: '玄冰窟',
    desc: '冰蝠一击即走，狐妖总能避开你最得意的一刀。',
    boss: 'boss09',
  },
  {
    landscape: 'lava',
    name: '熔火渊',
    desc: '焰灵退一步便吐一团火，熔岩巨像脚下岩刺丛生。',
    boss: 'boss10',
  },
  {
    landscape: 'graves',
    name: '枯骨陵',
    desc: '鬼将一声号令，白骨卒便越战越勇，先斩谁由你。',
    boss: 'boss11',
  },
  {
    landscape: 'hall',
    name: '万魔殿',
    desc: '一路上见过的招式，魔君大多都会。',
    boss: 'boss12',
  },
];
