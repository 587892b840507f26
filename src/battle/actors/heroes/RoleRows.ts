import { ROLE_ANIM_STATE } from '../../../config/Const';
import { db } from '../../../config/db';
import type { Row } from '../../../config/tables';

const NO_CLIPS: Row<'role_anim_db'> = {
  id: ROLE_ANIM_STATE.DEFAULT,
  idle: '',
  run: '',
  dizzy: '',
  dead: '',
  down1: '',
  down2: '',
  downIdle: '',
  stand: '',
  retractKnifeFront: '',
  retractKnifeBack: '',
  shiPo1: '',
  shiPo2: '',
  atkCd: 0,
  repelDistance: 0,
};

const NO_STRIKE: Row<'role_normal_atk_db'> = {
  id: 0,
  knife: 0,
  anim: '',
  detectionId: '',
  moveTimePeriod: [],
  moveDis: 0,
  stance: 0,
  balance: 0,
  toughness: 0,
  atkEff: '',
  atkEffAnim: '',
  atkSound: '',
  atkCount: 0,
  fuWenZhiLiScale1: [],
  fuWenZhiLiScale2: [],
};

/** A hero's rows for one or two blades, each looked up once: a missing one warns once and counts as empty. */
export class RoleRows {
  private clipRow: Row<'role_anim_db'> | undefined;
  private readonly strikes: Row<'role_normal_atk_db'>[] = [];

  constructor(readonly bDoubleKnife: boolean) {}

  get clips(): Row<'role_anim_db'> {
    const { DEFAULT, DOUBLE_KNIFE } = ROLE_ANIM_STATE;
    return (this.clipRow ??=
      db.get_from_role_anim_db(this.bDoubleKnife ? DOUBLE_KNIFE : DEFAULT) ?? NO_CLIPS);
  }

  /** A step of the combo, from 1. */
  strike(count: number): Row<'role_normal_atk_db'> {
    const knife = this.bDoubleKnife ? 2 : 1;
    return (this.strikes[count] ??= db.get_from_role_normal_atk_db(count, knife) ?? NO_STRIKE);
  }
}
