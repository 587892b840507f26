import { PropBingShuangShouHuHaoJiao } from '../skills/props/PropBingShuangShouHuHaoJiao';
import { PropGuiShenYin } from '../skills/props/PropGuiShenYin';
import { PropHanShuangDiShi } from '../skills/props/PropHanShuangDiShi';
import { PropKongBaiShuYe } from '../skills/props/PropKongBaiShuYe';
import { PropLanPing } from '../skills/props/PropLanPing';
import { PropXuePing } from '../skills/props/PropXuePing';
import { PropYingJiPingZhang } from '../skills/props/PropYingJiPingZhang';

/** Filled class by class: an import and a name each. */
export const propSkills = {
  PropXuePing,
  PropYingJiPingZhang,
  PropLanPing,
  PropGuiShenYin,
  PropBingShuangShouHuHaoJiao,
  PropKongBaiShuYe,
  PropHanShuangDiShi,
};
