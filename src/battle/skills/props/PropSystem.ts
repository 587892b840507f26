import { PROP_ID, type PROP_TYPE, ROLE_STATE } from '../../../config/Const';
import { db } from '../../../config/db';
import type { Row } from '../../../config/tables';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import { links } from '../../../core/links';
import type { RoleBase } from '../../actors/heroes/RoleBase';
import type { GameController } from '../../runtime/GameController';
import type { PropLanPing } from './PropLanPing';

/** What the hand needs of its bar on the battle's screen. */
export interface PropBar {
  /** Shows a tap; with false no command is recorded for it. */
  clickProp(slot: number, bRecord: boolean): void;
  refreshProp(slot: number): void;
  refreshProps(): void;
}

const HAND_SIZE = 3;
const AUTO_GAP_S = 1;
const AUTO_HURT_RANGE = 480;

/** Whether a prop of the type would be of any use to the hero. */
const IS_NEEDED: Readonly<Record<PROP_TYPE, (role: RoleBase) => boolean>> = {
  HP: ({ hp, HP }) => hp < HP,
  MP: ({ mp, MP }) => mp < MP,
  SHIELD: (role) => role.getShield() < role.HP,
  HURT: () => true,
  SELF: () => true,
};

/** A hero's hand of battle props. Every draw here is one that replays repeat. */
export class PropSystem {
  controller!: GameController;
  role!: RoleBase;
  /** None for the ally and without a screen. */
  customProps: PropBar | undefined;
  /** The props that the hero has brought into the battle. */
  readonly propIds: string[] = [];
  /** The hand by slot; one prop may stand in several. */
  readonly curPropIds: string[] = [];
  /** The prop that takes the place of the next one that is used. */
  nextPropId: string | undefined;
  /** The prop that a blank page repeats. */
  lastUsePropId: string | undefined;
  /** Whether the next prop that is used is strengthened. */
  bStrengthenProp = false;
  bAutoProp = false;
  /** Seconds since the last automatic step. */
  passedAutoClickTime = 0;

  /** Empty slots are 0 or nothing. */
  init(propIds: readonly (string | 0 | null | undefined)[]): void {
    this.propIds.length = 0;
    for (const propId of propIds) if (propId) this.propIds.push(propId);
    this.drawHand();
    this.prepareNextProp(0);
    this.mp = this.curPropIds.length ? this.role.MP / 2 : 0;
  }

  get mp(): number {
    return this.role.mp;
  }
  set mp(value: number) {
    this.role.mp = value;
  }

  getPropId(slot: number): string | undefined {
    return this.curPropIds[slot];
  }
  getPropStar(propId: string): number {
    return this.controller.gameContext.playerSnapShot.propStarMap?.[propId] ?? 0;
  }

  // What things cost, in MP.

  /** 0 for a blank page with nothing to repeat, and for a prop that the tables do not know. */
  getMpCost(propId: string | undefined): number {
    const row = this.starRowOf(propId);
    if (!row) return 0;
    const cost = (this.bStrengthenProp && row.strengthenMp) || row.needMp;
    const { skillSystem } = this.role;
    const domain = skillSystem.getSkillByEntryLogicId('SKILL_WBOSS_SHI_XIN_LING_YU');
    return (this.blueVial?.getNextPropMpCost(cost) ?? cost) * (1 + (domain?.getPropCostRatio() ?? 0));
  }
  isCanReduceNextPropMpCost(): boolean {
    return this.blueVial?.isCanReduceNextPropMpCost() ?? false;
  }
  getStrengthenCost(): number | undefined {
    return this.controller.gameContext.playerSnapShot.propBaseConfig?.strengthenCost;
  }
  /** Grows with the copies of one prop in the hand. */
  getRefreshCostMp(): number {
    const hand = this.curPropIds;
    if (!hand.length) return 0;
    const copies = hand.map((propId) => hand.filter((other) => other === propId).length);
    return db.get_from_prop_refresh_cost_mp_db(Math.max(...copies))?.mp ?? 0;
  }

  // What the player does. Each answers whether it happened.

  tryUseProp(slot: number): boolean {
    const { role } = this;
    // The slot of a recorded command may be anything.
    const propId = Number.isInteger(slot) ? this.curPropIds[slot] : undefined;
    if (!propId || role.getFSMState() === ROLE_STATE.wait_boss_show) return false;
    const usedId = this.actualProp(propId);
    if (usedId && !this.starRowOf(usedId)) return false;
    const cost = this.getMpCost(usedId);
    if (this.mp < cost) return false;
    if (!usedId) {
      this.controller.gameContext.mgrTip_showMsgTip('先使用其他道具后，空白书页才会复制！');
      return false;
    }
    const bCopy = usedId !== propId;
    // A refused tap is not reported, so it may change nothing: the re-run would part from the battle.
    if (role.refusesProp(usedId)) return false;
    // Before the use, so that a blue vial grants its own discount to the next prop.
    this.blueVial?.useReduceNextPropMpCost();
    role.useProp(usedId, this.getPropStar(usedId), this.bStrengthenProp, bCopy);
    this.mp -= cost;
    if (!bCopy) {
      this.lastUsePropId = usedId;
      MsgHandler.sendMsg('MSG_REFRESH_KONG_BAI_PROP');
    }
    MsgHandler.sendMsg('MSG_REFRESH_MP_COST');
    this.curPropIds[slot] = this.nextPropId!;
    this.prepareNextProp(slot);
    this.bStrengthenProp = false;
    return true;
  }

  tryStrength(): boolean {
    if (this.bStrengthenProp) {
      this.controller.gameContext.mgrTip_showMsgTip('道具已强化，请先使用');
      return false;
    }
    const cost = this.getStrengthenCost();
    if (typeof cost !== 'number' || this.mp < cost) return false;
    this.mp -= cost;
    this.bStrengthenProp = true;
    MsgHandler.sendMsg('MSG_DO_REFRESH_PROP');
    return true;
  }

  doRefreshProp(): boolean {
    const cost = this.getRefreshCostMp();
    if (!this.curPropIds.length || this.mp < cost) return false;
    this.mp -= cost;
    this.drawHand();
    MsgHandler.sendMsg('MSG_DO_REFRESH_PROP');
    return true;
  }

  setAutoProp(bAuto: boolean): void {
    this.bAutoProp = bAuto;
  }

  // What the hand does by itself.

  tryUpdate(dt: number): void {
    const { role } = this;
    if (role.bDead) return;
    if (this.curPropIds.length) this.mp += role.MP_RECOVER_SPEED * dt;
    if (!this.bAutoProp) return;
    this.passedAutoClickTime += dt;
    if (this.passedAutoClickTime < AUTO_GAP_S) return;
    this.passedAutoClickTime = 0;
    this.playByItself();
  }

  private playByItself(): void {
    if (!this.curPropIds.some((propId) => this.isNeeded(propId))) {
      this.doRefreshProp();
      return;
    }
    const slots = [...this.curPropIds.keys()].filter((slot) => this.isWorthUsing(this.curPropIds[slot]));
    const slot = this.controller.gameContext.qvMath.randomOne(slots, '自动使用道具');
    if (slot === undefined) return;
    this.maybeStrengthenFor(this.curPropIds[slot]);
    this.customProps?.clickProp(slot, false);
    this.tryUseProp(slot);
    this.customProps?.refreshProp(slot);
  }

  private isNeeded(propId: string): boolean {
    const actual = this.actualProp(propId);
    const type = actual && db.get_from_prop_db(actual)?.type;
    return !!type && Object.hasOwn(IS_NEEDED, type) && IS_NEEDED[type](this.role);
  }

  /** Goes by the plain cost: neither strengthening nor a discount counts. */
  private isWorthUsing(propId: string): boolean {
    const actual = this.actualProp(propId);
    const row = this.starRowOf(actual);
    if (!actual || !row || this.mp < row.needMp || !this.isNeeded(actual)) return false;
    const bHurt = db.get_from_prop_db(actual)?.type === 'HURT';
    return !bHurt || !!this.controller.findAttackEnemy(this.role, AUTO_HURT_RANGE);
  }

  private maybeStrengthenFor(propId: string): void {
    const strengthenCost = this.getStrengthenCost();
    if (typeof strengthenCost !== 'number' || this.bStrengthenProp) return;
    // This sum is the rule, so the draw is also made when the MP cannot pay for both.
    if (this.mp + strengthenCost < this.getMpCost(propId)) return;
    const bStrengthen = this.controller.gameContext.qvMath.random('强化道具') < 0.5;
    if (bStrengthen && this.tryStrength()) this.customProps?.refreshProps();
  }

  // Dealing props into the hand.

  private drawHand(): void {
    const { qvMath } = this.controller.gameContext;
    const drawn = qvMath.randomGotArrayDatas(this.propIds, HAND_SIZE, false, '刷新使用道具');
    this.curPropIds.splice(0, this.curPropIds.length, ...drawn);
  }

  /** Chooses the next prop: another one than now stands in the slot, if there is another. */
  private prepareNextProp(slot: number): void {
    const { propIds } = this;
    const others = propIds.filter((propId) => propId !== this.curPropIds[slot]);
    this.nextPropId =
      propIds.length > 1
        ? this.controller.gameContext.qvMath.randomOne(others, '生成下一个道具')
        : propIds[0];
  }

  /** A blank page stands for the prop used last. */
  private actualProp(propId: string): string | undefined {
    return propId === PROP_ID.KongBaiShuYe ? this.lastUsePropId : propId;
  }
  private starRowOf(propId: string | undefined): Row<'prop_star_db'> | null | undefined {
    const actual = propId && this.actualProp(propId);
    return actual ? db.get_from_prop_star_db(actual, this.getPropStar(actual), true) : undefined;
  }
  private get blueVial(): PropLanPing | undefined {
    return this.role.skillSystem.getSkillByEntryLogicId('PROP_LAN_PING');
  }
}

declare module '../../runtime/controller/fieldClasses' {
  interface FieldClasses {
    PropSystem: typeof PropSystem;
  }
}
links.PropSystem = PropSystem;
