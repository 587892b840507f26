/*
 * Lists the role buff ids as a frozen map in which each name is its own value, with the union of
 * those names as a type.
 */
import { type MemberOf, names } from '../enumerations';

export const ROLE_BUFF_DB_ID = names(
  'bai_gui_ye_xing',
  'bu_mie_de_fen_nu',
  'dong_jie',
  'dong_shang',
  'du_su_biao_ji',
  'fu_wen_zhi_li',
  'gan_dian',
  'han_shuang_di_shi',
  'jian_zhao_chai_zhao',
  'lei_dian_guo_zai',
  'lei_dian_hu_dun',
  'len_jing',
  'mo_hua',
  'shi_po_yi_ji',
  'shuang_chong_da_ji',
  'shuang_dao_liu',
  'yi_nu',
  'zhong_du',
  'zhuo_shao',
);
export type ROLE_BUFF_DB_ID = MemberOf<typeof ROLE_BUFF_DB_ID>;
