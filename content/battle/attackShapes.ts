/** A blow in front of the attacker, from `near` to `far` and `half` up and down; he looks right. */
const front = (near: number, far: number, half: number) => ({
  type: 2,
  points: [
    { x: near, y: -half },
    { x: far, y: -half },
    { x: far, y: half },
    { x: near, y: half },
  ],
});
/** All round the attacker. */
const around = (radius: number) => ({ type: 0, radius });
/** A wide field on the ground; who stands too far up or down is spared. */
const ground = (width: number, height: number) => ({
  type: 1,
  width,
  height,
  rangeY: [-height / 2, height / 2],
});

/** `cfg/AttackShape`: the shapes that skills and the hit windows of attacks name. */
export const ATTACK_SHAPES = {
  ROLE_NORAML_1: front(-20, 200, 70),
  ROLE_NORMAL_2: front(-20, 220, 80),
  ROLE_NORMAL_3: front(-40, 240, 90),
  ROLE_NORMAL_4: front(-60, 280, 110),
  JU_HE: front(-60, 420, 120),
  SHENG_LONG_JI: front(-60, 260, 160),
  // As far as the ground wave has come in each of its windows.
  LIE_DI_ZHAN_1: front(-40, 320, 110),
  LIE_DI_ZHAN_2: front(-40, 620, 110),
  LIE_DI_ZHAN_3: front(-40, 890, 110),
  LIE_DI_ZHAN_DI_CI: ground(520, 300),
  GUI_YING_SHAN: around(260),
  ROLE_LONG_XI_BOOM: around(320),

  MON_1: front(0, 170, 70),
  MON_1_BOOM: around(200),
  MON_2: front(0, 150, 60),
  MON_8_SKILL: front(0, 260, 90),
  MON_12_SKILL: around(240),
  MON_14: front(0, 200, 80),
  ELITE_1: front(0, 230, 100),
  BOSS_1: front(0, 320, 140),
  BOSS_1_SKILL_1: front(0, 400, 140),
  BOSS_2: front(0, 320, 140),
  BOSS_4_SKILL_1: around(170),
  BOSS_4_SKILL_2: front(0, 480, 110),
  BOSS_4_SKILL_3: front(-60, 460, 110),
  BOSS_5_SKILL_1: front(0, 560, 100),
  BOSS_5_SKILL_GUN_DONG: around(160),
  BOSS_6_SKILL_1: front(0, 360, 120),
  BOSS_6_SKILL_2: front(0, 360, 140),
  BOSS_6_SKILL_3: around(300),
  BOSS_6_SKILL_5: ground(600, 240),
  S_MON_1_SKILL: front(0, 260, 100),
  S_MON_3_TIAO_CHUI: around(240),
  S_MON_4_SKILL_2: front(0, 260, 100),
  S_MON_5_SKILL_2: front(0, 300, 100),
  S_MON_6_SKILL: front(0, 260, 100),
  W_BOSS_1: front(0, 360, 160),
  W_BOSS_1_ATK2: around(150),
  W_BOSS_SKILL_2: front(0, 560, 100),
  W_BOSS_SKILL_3: front(0, 600, 110),
  W_BOSS_SKILL_4_3: front(-60, 440, 180),
  W_BOSS_SKILL_5: around(360),
} as const;
