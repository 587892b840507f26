/*
 * Places a doll that monsters are drawn to and that lives on a count of blows. It comes up, waits
 * until its time or its hit points run out, explodes if it has a damage ratio, and then plays its
 * last clip before it is destroyed. `setParams` must come before `start`, since the states use the
 * sizes, times and hit points it sets. The explosion is dealt through the owner's attack, so the
 * doll itself has no attack value.
 */
import { type ATTRIBUTE, DETECTION_GROUP } from '../../../config/Const';
import { db } from '../../../config/db';
import { type MemberOf, numbers } from '../../../config/enumerations';
import { links } from '../../../core/links';
import type { SpineEffect } from '../../actors/EffectParams';
import type { AttributeRecord } from '../../actors/fight/attributes';
import { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import { fillBlow } from '../blow';
import { type PropSkill, readParam } from './PropObject';

export const ZU_ZHOU_WA_WA_STATE = numbers({ come: 0, wait: 1, explode: 2, disappear: 3 });
export type ZU_ZHOU_WA_WA_STATE = MemberOf<typeof ZU_ZHOU_WA_WA_STATE>;

const PREFAB = 'game/effProp/prop10';
/**
 * Width and height of the art at scale 1. Sizes are turned into scales by the width, and the
 * height follows in the ratio 160 to 80.
 */
const BASE_WIDTH = 160;
const BASE_HEIGHT = 80;
/** The halo's share of the reach in which the doll draws monsters. */
const REACH_SCALE = 0.6;
/** The doll draws monsters once no more than this share of its first clip is left. */
const READY_AT = 0.7;

const nothing = (): void => {};

/** The curse doll: monsters in its reach attack it, and it counts their blows, not the damage. */
export class ZuZhouWaWa extends FightActor {
  rangeSize = 0;
  duration = 0;
  hitCount = 0;
  explodeDamageRatio = 0;
  explodeRangeSize = 0;
  guangHuanScale = 0;
  explodeScale = 0;
  restDuration = 0;
  skillDuration = 0;
  leftSkillDuration = 0;
  /**
   * Monsters that have already been drawn once. The list keeps a monster from getting a second
   * mark when it is asked about again.
   */
  attractedActors: FightActor[] = [];
  /**
   * Marks still playing, kept so that `destroy` can remove those whose clip has not ended.
   */
  private effs: SpineEffect[] = [];
  private effBack: SpineEffect | undefined;

  constructor(
    readonly actor: FightActor,
    parent: FightActor['parent'],
  ) {
    super(actor.name, 'NONE', '0', parent, 0);
  }

  override loadBaseData(): void {
    super.loadBaseData();
    this.type = 'DYNAMIC';
    this.category = 'NONE';
    const record: AttributeRecord = {};
    // The doll starts from the table's default attributes, not from its owner's; an attribute
    // without a default becomes 0. The lines below then overwrite the few that matter here.
    db.foreach_from_role_attribute_db((_key, { attributeId, defaultValue }) => {
      record[attributeId as ATTRIBUTE] = defaultValue ?? 0;
    });
    record.DETECTION_GROUP = DETECTION_GROUP.ROLE;
    record.TARGET_DETECTION_GROUP = DETECTION_GROUP.ENEMY;
    record.PREFAB_URL = '';
    this.setBaseAttribute(record);
  }

  override createFSM(): void {
    const { come, wait, explode, disappear } = ZU_ZHOU_WA_WA_STATE;
    this.FSM.rgState(come, nothing, this.exeCome, nothing, this);
    this.FSM.rgState(wait, this.inWait, this.exeWait, nothing, this);
    this.FSM.rgState(explode, this.inExplode, nothing, nothing, this);
    this.FSM.rgState(disappear, this.inDisappear, this.exeDisappear, nothing, this);
  }

  override loadRes(): void {
    const { name } = this;
    this.actorResData = { name, prefabUrl: PREFAB, components: [] };
    this.createResNode((node) => this.setSkeletonUrl(node, name, { outline: false }));
    this.setLogicSkeletonUrl(this.createLogicNode(), name, () => {
      // Both times take the length of the first clip: one stays as the whole, the other is counted
      // down in `exeCome`.
      this.skillDuration = this.leftSkillDuration = this.setAnimation('chuxian', true, 1, false);
    });
  }

  setParams(propSkill: PropSkill): void {
    const { bStrengthen, bCopy } = propSkill;
    this.rangeSize = readParam(propSkill, [0, 6]);
    this.duration = readParam(propSkill, [1, 7]);
    const hits = readParam(propSkill, [2, 8]);
    // Strengthening can give a fraction, but blows are counted whole: 5 * 1.5 = 7.5 becomes 7.
    this.hitCount = bStrengthen ? Math.floor(hits) : hits;
    this.explodeDamageRatio = readParam(propSkill, [3]) * (bCopy ? 1 + propSkill.getCopyDamageRatio() : 1);
    this.explodeRangeSize = readParam(propSkill, [4]);
    // The count of blows becomes the maximum hit points, so `hp` tells how much the doll can still
    // take. `hitCount` must be set before this.
    this.updateBaseAttribute('HP', this.hitCount);
    this.restDuration = this.duration;
    // A range size of 100 gives 200 / 160 = 1.25 for the halo.
    this.guangHuanScale = (2 * this.rangeSize) / BASE_WIDTH;
    this.explodeScale = (2 * this.explodeRangeSize) / BASE_WIDTH;
  }

  start(): void {
    this.setFSMState(ZU_ZHOU_WA_WA_STATE.come);
  }

  getRealXRange(): number {
    // The reach is wider than the halo drawn: a range size of 100 gives 200 / 0.6, about 333, or
    // 167 to either side.
    return (2 * this.rangeSize) / REACH_SCALE;
  }
  getRealYRange(): number {
    return (((2 * this.rangeSize) / BASE_WIDTH) * BASE_HEIGHT) / REACH_SCALE;
  }
  getRealExplodeXRange(): number {
    return 2 * this.explodeRangeSize;
  }
  getRealExplodeYRange(): number {
    return ((2 * this.explodeRangeSize) / BASE_WIDTH) * BASE_HEIGHT;
  }

  /** Whether the doll draws the monster to itself. */
  isActorInRange(monster: FightActor): boolean {
    if (this._bDestoryed) return false;
    // Half the monster's width is taken off, so it is enough that its edge touches the reach. The
    // vertical check below goes by its position alone.
    if (Math.abs(this.x - monster.x) - monster.width / 2 > this.getRealXRange() / 2) return false;
    if (Math.abs(this.y - monster.y) > this.getRealYRange() / 2) return false;
    // Asking has a side effect: the first positive answer for a monster also shows the mark over
    // it.
    if (!this.attractedActors.includes(monster)) {
      this.attractedActors.push(monster);
      this.showMark(monster);
    }
    return true;
  }

  override getAttack(): number {
    return 0;
  }

  override getHit(_attacker: FightActor, fightParams: FightParams): void {
    const { category } = fightParams.attackSource;
    // The cost depends on the category of the attacker, not on the attack value. A category
    // without a row costs 1, and a row with 0 makes its blows free.
    const cost = db.get_from_zu_zhou_wa_wa_hurt_count_db(category, true)?.count ?? 1;
    this.hp -= cost;
    console.log('getHit', this.hp);
    this.sharkRed();
    const { hurtTypes, attackAttributeTypes } = fightParams;
    if (cost > 0) this.controller.showHurtValue(this, cost, hurtTypes, attackAttributeTypes[0]);
  }

  override destroy(): void {
    super.destroy();
    this.effBack?.destroy();
    for (const effect of this.effs) effect.destroy();
    this.effBack = undefined;
    this.effs = [];
    this.attractedActors = [];
  }

  private exeCome(dt: number): void {
    this.leftSkillDuration -= dt;
    // The doll is ready after 30% of the clip. If the length is 0, the quotient is not above the
    // limit either, and the doll goes on at its first step.
    if (this.leftSkillDuration / this.skillDuration > READY_AT) return;
    this.setFSMState(ZU_ZHOU_WA_WA_STATE.wait);
  }

  private inWait(): void {
    const halo = this.spineEffect({
      prefab: PREFAB,
      category: 'EFFECT_BACK',
      pos: this.position,
      anim: 'zzguanghuan',
      loop: true,
    });
    halo?.setScale(this.guangHuanScale, this.guangHuanScale);
    this.effBack = halo;
  }

  private exeWait(dt: number): void {
    this.restDuration -= dt;
    // Either limit ends the wait: the time, or the blows.
    if (this.restDuration > 0 && this.hp > 0) return;
    const { explode, disappear } = ZU_ZHOU_WA_WA_STATE;
    // Without a damage ratio the explosion is skipped altogether, with its effect and sound.
    this.setFSMState(this.explodeDamageRatio > 0 ? explode : disappear);
  }

  private inExplode(): void {
    this.showExplosion();
    const { actor, controller } = this;
    const width = this.getRealExplodeXRange();
    const height = this.getRealExplodeYRange();
    for (const enemy of controller.getEnemiesByRangeXAndY(this.position, width, height, false)) {
      // Enemies that cannot be searched are spared, such as an animal that is turning back.
      if (!enemy.isCanSearch()) continue;
      const blow = fillBlow(actor, { key: 'ZuZhouWaWa', factor: this.explodeDamageRatio, origin: 'DOLL' });
      actor.elementalAttackProcess(enemy, blow);
    }
    // The explosion has no step of its own, so it must leave its state here or the doll would stay
    // for good.
    this.setFSMState(ZU_ZHOU_WA_WA_STATE.disappear);
  }

  private inDisappear(): void {
    // The countdown is used again, now for the closing clip; `exeDisappear` destroys the doll when
    // it runs out.
    this.leftSkillDuration = this.setAnimation('xiaoshi', true, 1, false);
  }

  private exeDisappear(dt: number): void {
    this.leftSkillDuration -= dt;
    if (this.leftSkillDuration <= 0) this.destroy();
  }

  private showMark(monster: FightActor): void {
    const mark = this.spineEffect({
      prefab: 'game/effProp/propGanTanHao',
      followActor: monster,
      offsetY: this.actor.height,
      anim: 'gantanhao',
      loop: false,
      onEnd: () => {
        // Builds a new array instead of changing the old one, so a loop over the marks, as in
        // `destroy`, is not disturbed.
        this.effs = this.effs.filter((effect) => effect !== mark);
        mark?.destroy();
      },
    });
    if (!mark) return;
    mark.scaleX = this.actor.forward;
    this.effs.push(mark);
  }

  private showExplosion(): void {
    const effect = this.spineEffect({ prefab: PREFAB, pos: this.position, anim: 'baozha', loop: false });
    effect?.setScale(this.explodeScale, this.explodeScale);
    this.gameContext.mgrSound_play('curse_doll_2');
  }
}

declare module '../../runtime/controller/fieldClasses' {
  interface FieldClasses {
    ZuZhouWaWa: typeof ZuZhouWaWa;
  }
}
// Runs when the module is loaded; the declaration above gives the entry its type.
links.ZuZhouWaWa = ZuZhouWaWa;
