import { FightActor } from '../actors/fight/FightActor';
import { BaiGui } from '../effects/fieldobjects/BaiGui';
import { DianHuoHua } from '../effects/fieldobjects/DianHuoHua';
import { FengBaoQiZhi } from '../effects/fieldobjects/FengBaoQiZhi';
import { YanWuDan } from '../effects/fieldobjects/YanWuDan';
import { ZhiYuTuTeng } from '../effects/fieldobjects/ZhiYuTuTeng';
import { ZuZhouWaWa } from '../effects/fieldobjects/ZuZhouWaWa';
import type { FieldClasses } from '../runtime/controller/fieldClasses';
import { GeneratorForMonster } from '../runtime/GeneratorForMonster';

/** What the battle makes or tells apart by itself, without a key of any table. */
export const ownClasses: Partial<FieldClasses> = {
  BaiGui,
  DianHuoHua,
  FengBaoQiZhi,
  FightActor,
  GeneratorForMonster,
  YanWuDan,
  ZhiYuTuTeng,
  ZuZhouWaWa,
};
