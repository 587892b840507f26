/*
 * Maps keys to the classes that `_ActorClassRegister.init` registers as link actors with
 * `GameController`. Some stand under their class name, the others under a prop id.
 */
import { PROP_ID } from '../../config/Const';
import { BaiGui } from '../effects/fieldobjects/BaiGui';
import { DianHuoHua } from '../effects/fieldobjects/DianHuoHua';
import { DuBaoGuoShi } from '../effects/fieldobjects/DuBaoGuoShi';
import { DuShe } from '../effects/fieldobjects/DuShe';
import { DuWu } from '../effects/fieldobjects/DuWu';
import { FengBaoQiZhi } from '../effects/fieldobjects/FengBaoQiZhi';
import { HuoKuLou } from '../effects/fieldobjects/HuoKuLou';
import { JiDongBaoDan } from '../effects/fieldobjects/JiDongBaoDan';
import { LeiZhouFu } from '../effects/fieldobjects/LeiZhouFu';
import { RongYanMoPing } from '../effects/fieldobjects/RongYanMoPing';
import { Sheep } from '../effects/fieldobjects/Sheep';
import { YanWuDan } from '../effects/fieldobjects/YanWuDan';
import { ZhiYuTuTeng } from '../effects/fieldobjects/ZhiYuTuTeng';
import { ZuZhouWaWa } from '../effects/fieldobjects/ZuZhouWaWa';
import { YaoDao } from '../skills/hero/demonBlade/YaoDao';

/**
 * A computed key is the value of the `PROP_ID` constant, not its name: `ZhiYuTuTeng` is registered
 * as 'prop_14'. If two ids had the same value, the later class would silently replace the earlier
 * one.
 */
export const linkActors = {
  HuoKuLou,
  DuShe,
  DianHuoHua,
  Sheep,
  [PROP_ID.JiDongBaoDan]: JiDongBaoDan,
  [PROP_ID.RongYanMoPing]: RongYanMoPing,
  [PROP_ID.DuBaoGuoShi]: DuBaoGuoShi,
  [PROP_ID.LeiZhouFu]: LeiZhouFu,
  [PROP_ID.YanWuDan]: YanWuDan,
  [PROP_ID.ZuZhouWaWa]: ZuZhouWaWa,
  [PROP_ID.ZhiYuTuTeng]: ZhiYuTuTeng,
  [PROP_ID.FengBaoQiZhi]: FengBaoQiZhi,
  DuWu,
  BaiGui,
  YaoDao,
};
