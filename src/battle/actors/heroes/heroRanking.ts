import { ROLE_STATE } from '../../../config/Const';

type Groups = readonly (readonly ROLE_STATE[])[];

const S = ROLE_STATE;

/** What a hero would rather do, the least first. */
export const HERO_RANKING: Groups = [
  [S.wait],
  [S.retract_knife_back, S.retract_knife_front],
  [S.go_down, S.go_up, S.go_left, S.go_right],
  [S.go_to_box],
  [S.go_to_enemy],
  [S.atk],
  [S.ju_he_zhan, S.shuang_dao_liu],
  [S.weapon_skill],
  [S.go_to_fight_pos],
  [S.go_to_end_pos],
  [S.wait_boss_show],
];

/** An ally follows the hero when he has nothing better to do. */
export const ALLY_RANKING: Groups = [HERO_RANKING[0], [S.follow], ...HERO_RANKING.slice(1)];
