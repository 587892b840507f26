/*
 * Holds the clips of every skeleton with their lengths in seconds, as data that needs no drawn
 * asset. The hero, the pet and the effects are listed by path; monsters get theirs from
 * `byMonster`, which layers a monster's own clips over two shared tables. `skeletonId` keeps just
 * the last part of a path, so `2d/spine/role_d/role` becomes `skeleton:role`, and two paths with
 * the same last part would share one id.
 */
import { byMonster, monsterSkeleton } from '../monsters/allMonsters';

/** Clip → its length in seconds. */
export type Clips = Readonly<Record<string, number>>;

/**
 * Changing a length here changes the pace of a fight and not just its looks. An attack in several
 * steps has a clip for each: the five cuts of `skill_wuyingzhan` take 4 × 0.3 + 0.5 = 1.7 seconds,
 * besides 0.8 for `skill_wuyingzhan_xuli`. The `double_` clips are as long as their plain
 * counterparts except `double_atk3`, and there is none for `atk4`.
 */
const HERO: Clips = {
  idle: 1.2,
  run: 0.6,
  dizzy: 1,
  dead: 1.5,
  down1: 0.3,
  down2: 0.3,
  downidle: 0.5,
  stand: 0.6,
  retract_front: 0.5,
  retract_back: 0.5,
  atk1: 0.4,
  atk2: 0.4,
  atk3: 0.5,
  atk4: 0.7,
  double_idle: 1.2,
  double_run: 0.6,
  double_retract_front: 0.5,
  double_retract_back: 0.5,
  double_atk1: 0.4,
  double_atk2: 0.4,
  double_atk3: 0.6,
  throw: 0.5,
  throw_down: 0.5,
  explore: 0.8,
  shipo1: 0.8,
  shipo2: 0.8,
  skill_shenglongji01: 0.35,
  skill_shenglongji02: 0.8,
  skill_wuyingzhan_xuli: 0.8,
  skill_wuyingzhan01: 0.3,
  skill_wuyingzhan02: 0.3,
  skill_wuyingzhan03: 0.3,
  skill_wuyingzhan04: 0.3,
  skill_wuyingzhan05: 0.5,
  skill_guiyingzhan: 0.8,
  skill_liedizhan: 0.9,
  skill_baiguiyexing: 1.2,
  skill_juhe01: 0.5,
  skill_juhe02: 0.6,
  skill_shuangdaozhan: 1,
};

/**
 * The lowest layer for every monster. `SKELETONS` spreads this table first, then `MONSTER_SKILLS`,
 * then the monster's own clips, and the last one wins: a monster that lists `atk: 1.2` loses the
 * 0.9 from here but keeps the rest. `idle` has to stay, because the room prefabs play it on each
 * monster.
 */
const MONSTER: Clips = {
  idle: 1,
  move: 0.8,
  atk: 0.9,
  appear: 0.8,
  hit: 0.3,
  dizzy: 1,
  down1: 0.3,
  down2: 0.3,
  downidle: 0.5,
  stand: 0.5,
  dead: 0.8,
  downdead: 0.6,
};

/** Every clip that a monster's active skill asks for. */
const MONSTER_SKILLS: Clips = {
  skill1: 1,
  skill1_1: 0.6,
  skill1_2: 0.6,
  skill1_3: 0.6,
  skill2: 1,
  skill2_1: 0.6,
  skill2_2: 0.6,
  skill2_3: 0.6,
  skill3: 1,
  skill3_1: 0.6,
  skill3_2: 0.6,
  skill4: 1.2,
  skill5: 1.2,
  /** Before a charge. */
  xuli: 0.6,
  anger: 1,
  specialDead: 1,
};

/**
 * `SKELETONS` uses this very object for the pet, so importers and battles work with the same
 * lengths.
 */
export const PET_CLIPS: Clips = { idle: 3.2, move: 0.8, atk: 0.6 };

/**
 * Shared by the effects whose one clip is called `skill`; a new length here reaches all of them.
 * To change a single effect, give its path an object of its own, as those with `skill_top` have.
 */
const SKILL: Clips = { skill: 0.8 };

/** Path of a skeleton → its clips. Battles take their timing from here, drawn or not. */
export const SKELETONS: Readonly<Record<string, Clips>> = {
  '2d/spine/role_d/role': HERO,
  '2d/spine/pet_01_d/pet_01': PET_CLIPS,
  ...byMonster(monsterSkeleton, ({ clips }) => ({ ...MONSTER, ...MONSTER_SKILLS, ...clips })),
  '2d/spine/box_d/box': { idle: 1, open: 0.6 },
  '2d/spine/tielian_d/tielian': { idle: 60 },
  '2d/spine/door_d/door': { idle: 1, open: 0.8, blue_chuxian: 1, blue_xunhuan: 1 },
  '2d/spine/doorBoss_d/doorBoss': { purple_chuxian: 1, purple_xunhuan: 1 },

  '2d/spine/duShe_d/duShe': { come: 0.5, idle: 1, atk: 0.6, out: 0.5 },
  '2d/spine/huoKuLou_d/huoKuLou': { idle: 1, move: 0.8, atk: 0.5 },
  '2d/spine/baiGui_base_d/baiGui_base': { idle: 0.6 },
  '2d/spine/baiGui_poison_d/baiGui_poison': { idle: 0.6 },
  '2d/spine/baiGui_thunder_d/baiGui_thunder': { idle: 0.6 },
  '2d/spine/yaoDao_d/yaoDao': { idle: 1 },
  '2d/spine/dianHuoHua_d/dianHuoHua': { idle: 1, xunhuan: 1 },
  '2d/spine/prop4_d/prop4': { xunhuan: 1 },
  '2d/spine/prop6_d/prop6': { nianye: 1 },
  '2d/spine/prop10_d/prop10': { chuxian: 0.5, xiaoshi: 0.5, zzguanghuan: 1, baozha: 0.6 },
  '2d/spine/prop13_d/prop13': { idle: 1, move: 0.6 },
  '2d/spine/prop13_pig_d/prop13_pig': { idle: 1, move: 0.6 },
  '2d/spine/prop14_d/prop14': SKILL,
  '2d/spine/prop15_d/prop15': SKILL,

  '2d/spine/role_xuli_d/role_xuli': SKILL,
  '2d/spine/guiyingshan_jichu_d/guiyingshan_jichu': SKILL,
  '2d/spine/guiyingshan_du_d/guiyingshan_du': SKILL,
  '2d/spine/guiyingshan_fire_d/guiyingshan_fire': SKILL,
  '2d/spine/liedizhan_jichu_d/liedizhan_jichu': SKILL,
  '2d/spine/liedizhan_ice_d/liedizhan_ice': SKILL,
  '2d/spine/liedizhan_fire_d/liedizhan_fire': SKILL,
  '2d/spine/liedizhan_jichu02_d/liedizhan_jichu02': { skill_top: 0.8 },
  '2d/spine/liedizhan_ice02_d/liedizhan_ice02': { skill_top: 0.8 },
  '2d/spine/liedizhan_fire02_d/liedizhan_fire02': { skill_top: 0.8 },
  '2d/spine/skill_sl_01_d/skill_sl_01': { atk01: 1.5 },
  '2d/spine/dj_12_d/dj_12': { xishou: 0.6, baokai: 0.6 },
};

/** The asset's id, which battle data and drawn skeleton share. */
export const skeletonId = (path: string): string => `skeleton:${path.slice(path.lastIndexOf('/') + 1)}`;
