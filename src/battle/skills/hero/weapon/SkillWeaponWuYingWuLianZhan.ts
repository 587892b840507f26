/*
 * Slows time and whitens the hero while he charges, then runs five or seven dash strikes at a kept
 * target. startOnceAtk opens a strike: it sets strikeNo, empties the hit list and aims the dash;
 * doAtkMove then moves him and looks for hits until the step ends. strikeNo ties the strikes
 * together, since the dash processes, the rising factor and the effect art all read it. bSkilling,
 * set by startCast, makes him invincible and unsearchable, and a cast that is cut off is cleaned
 * up by onUpdate.
 */
import {
  DEFAULT_SEARCH_ANGLE,
  type DETECTION_GROUP,
  GAME_STATE,
  HURT_TYPE,
  MAX_SEARCH_RANGE,
  type SOUND_ID,
} from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import type { BTNode } from '../../../actors/tree/BTNode';
import { MeleeWeaponSkill } from './MeleeWeaponSkill';

const TRIGGER_DISTANCE = 300;
/** The rate of all its clips, multiplied by the hero's attack speed. */
const PACE = 0.8;
/**
 * Both marks of doAtkMove hang on this: the afterimage at half of it, 0.04, and the strike effect
 * at the full 0.08.
 */
const DASH_S = 0.08;
const DASH_PERIOD = [0, DASH_S] as const;

/** `art` numbers clip and effect. The strikes after the fifth are a pet's. */
const STRIKES: readonly { art: number; sound: SOUND_ID }[] = [
  { art: 1, sound: 'atk_1' },
  { art: 2, sound: 'atk_2' },
  { art: 3, sound: 'atk_1' },
  { art: 4, sound: 'atk_2' },
  { art: 5, sound: 'atk_3' },
  { art: 1, sound: 'atk_1' },
  { art: 3, sound: 'atk_1' },
];
const OWN_STRIKES = 5;

/** Shadowless five-fold slash: a slowed charge, then dash after dash through one enemy, out of everybody's reach. */
export class SkillWeaponWuYingWuLianZhan extends MeleeWeaponSkill {
  /** The running strike, from 1; 0 is none. */
  private strikeNo = 0;
  /** Whom all strikes chase while he lives. */
  private selectEnemy: FightActor | undefined;
  /** Whom the running strike has hit. */
  private readonly atkedEnemys: FightActor[] = [];

  private get fire() {
    return this.skillOf('SKILL_WEAPON_WU_YING_WU_LIAN_ZHAN_HUO');
  }
  private get lightning() {
    return this.skillOf('SKILL_WEAPON_WU_YING_WU_LIAN_ZHAN_LEI');
  }

  /**
   * Registers a process for each table entry, the pet's two included. `let` gives each closure its
   * own number, so at most one condition holds, and none while strikeNo is 0.
   */
  override onSetParam(): void {
    for (let no = 1; no <= STRIKES.length; no++) this.addDashProcess(() => this.strikeNo === no, this.factor);
  }

  override isInvincible(): boolean {
    return this.bSkilling;
  }
  isCanSearched(): boolean {
    return !this.bSkilling;
  }

  /**
   * Stricter than the search during the cast: an enemy must be within 300 to start it, while
   * getCanAtkEnemy looks as far as MAX_SEARCH_RANGE.
   */
  protected override findTriggerEnemy(): FightActor | undefined {
    return this.controller.findAttackEnemy(this.role, TRIGGER_DISTANCE, DEFAULT_SEARCH_ANGLE);
  }

  getCanAtkEnemy(): FightActor | undefined {
    const { controller, role, selectEnemy } = this;
    // The target is kept until he is dead or destroyed. Only then is the enemy nearest to the
    // hero's present place taken, or undefined if there is none.
    if (selectEnemy && !selectEnemy.bDead && !selectEnemy._bDestoryed) return selectEnemy;
    const distanceTo = (enemy: FightActor) => controller.calcFightActorDis(role, enemy);
    const enemies = controller.getEnemiesByRange(role, MAX_SEARCH_RANGE);
    this.selectEnemy = enemies.sort((a, b) => distanceTo(a) - distanceTo(b))[0];
    return this.selectEnemy;
  }

  /** A cast that is cut off must not leave the hero white, nor the camera with an enemy. */
  override onUpdate(): void {
    if (this.isInSkill()) return;
    this.endSlow();
    // bSkilling still set outside the skill means that endCast did not run. The flag is read
    // before it is cleared, so letGo runs once and not in later updates.
    if (this.bSkilling) this.letGo();
    this.bSkilling = false;
  }

  protected steps(): BTNode[] {
    const count = this.role.curEntryIds.includes('SkillPetWuLianZhan1') ? STRIKES.length : OWN_STRIKES;
    return [
      this.once(() => {
        this.startCast();
        this.strikeNo = 0;
        this.selectEnemy = undefined;
        this.charge(PACE);
      }),
      this.until(0, () => {
        // Closes 2% of the gap to full white in each run, whatever the time step: from 0 it goes
        // to 0.02, then to 0.98 * 0.02 + 0.02 = 0.0396.
        this.whiteness = 0.98 * this.whiteness + 0.02;
      }),
      ...STRIKES.slice(0, count).flatMap((_, i) => [
        this.once(() => {
          if (i === 0) this.endCharge();
          this.startOnceAtk(i + 1);
        }),
        this.until(0, (dt) => this.doAtkMove(dt)),
      ]),
      this.once(() => {
        this.endCast();
        this.letGo();
      }),
    ];
  }

  private endCharge(): void {
    this.endSlow();
    this.whiteness = 1;
    this.showAfterimage();
  }

  private startOnceAtk(no: number): void {
    const { role } = this;
    const { art, sound } = STRIKES[no - 1];
    this.strikeNo = no;
    // A new strike may hit the same enemies again; within one strike this list holds them to one
    // blow.
    this.atkedEnemys.length = 0;
    this.startMove(DASH_PERIOD);
    // Asked once per strike, so a target who falls is replaced at the next strike and not in the
    // middle of a dash.
    const enemy = this.getCanAtkEnemy();
    if (enemy) {
      this.follow(enemy);
      this.face(enemy);
      this.dashTo(this.pointBehind(enemy, role.RANGE - 0.1));
    } else {
      // Without a target the strike still plays, on the spot.
      this.stopDash();
    }
    this.play(`skill_wuyingzhan0${art}`, { rate: role.RAPID * PACE });
    this.playSound(sound);
  }

  private doAtkMove(dt: number): void {
    const { role, passedMoveTime: before } = this;
    this.move(dt);
    const now = this.passedMoveTime;
    // Comparing the time before and after the move makes each mark fire once per dash: a step from
    // 0.033 to 0.05 crosses 0.04 and shows the afterimage. A step long enough to cross both marks
    // fires both.
    if (before < DASH_S / 2 && now >= DASH_S / 2) this.showAfterimage();
    role.anger += role.ATTACK_GET_ANGER;
    const group = role.TARGET_DETECTION_GROUP as DETECTION_GROUP;
    this.controller.tryDetectionWithShape(group, role.position, role.forward, 'JU_HE', 100, this.attack);
    if (before < DASH_S && now >= DASH_S) this.showStrike();
  }

  /**
   * An arrow field, as the detection gets it as a callback. It can meet the same enemy in several
   * runs of one dash, hence the check against atkedEnemys. The debuff, burn and electricity follow
   * whatever came of the blow.
   */
  private readonly attack = (enemies: readonly FightActor[]): void => {
    for (let i = 0; i < enemies.length; i++) {
      const enemy = enemies[i];
      if (this.atkedEnemys.includes(enemy)) continue;
      this.role.attackProcess(enemy, this.strikeBlow(i === 0));
      this.skillOf('SKILL_PET_WU_LIAN_ZHAN2')?.addDebuff(enemy);
      this.fire?.tryAddBurnLayer(enemy);
      this.lightning?.tryAddElectroLayer(enemy);
      this.atkedEnemys.push(enemy);
    }
  };

  private strikeBlow(bFirstFound: boolean): FightParams {
    const blow = this.weaponCut({ factor: this.factor, hurtTypes: [HURT_TYPE.NORMAL_EFFECT] });
    const stronger = this.skillOf('SKILL_PET_WU_LIAN_ZHAN3');
    stronger?.strengthen(blow, stronger.getDamageRatio());
    const rising = this.skillOf('SKILL_PET_WU_LIAN_ZHAN4');
    rising?.strengthen(blow, rising.getDamageRatio(this.strikeNo));
    // With both variants the blow gets both elements, although showStrike draws the thunder look
    // alone.
    if (this.fire) blow.attackAttributeTypes.push('FIRE');
    if (this.lightning) blow.attackAttributeTypes.push('ELECTRIC');
    if (bFirstFound && this.skillOf('SKILL_PET_WU_LIAN_ZHAN5'))
      blow.hurtTypes.push(HURT_TYPE.PET_WU_LIAN_ZHAN5);
    return blow;
  }

  private letGo(): void {
    this.whiteness = 0;
    this.stopDash();
    // At 0 no dash process applies any more. showStrike must not run from here on, since it
    // indexes the table with strikeNo - 1.
    this.strikeNo = 0;
    this.selectEnemy = undefined;
    this.follow(this.controller.getCurFightingRole());
  }

  /**
   * The camera decides who is in sight, so it is moved in every run. A boss who enters during the cast
   * keeps it: his entrance gives it back to the hero.
   */
  private follow(fighter: FightActor): void {
    const { controller } = this;
    // While a boss is being shown, the camera moves only in the state camera_out_boss; in other
    // states the call is dropped, not put off.
    if (controller.isShowingBoss() && controller.getFSMState() !== GAME_STATE.camera_out_boss) return;
    controller.cameraSystem.setCameraFollowTarget(fighter);
  }

  // Presentation.

  private get whiteness(): number {
    // A hero without the shader controller reads as 0 and ignores writes, so the cast needs no
    // check of its own.
    return this.role.whiteShaderController?.whiteIntensity ?? 0;
  }
  private set whiteness(intensity: number) {
    const { whiteShaderController } = this.role;
    if (whiteShaderController) whiteShaderController.whiteIntensity = intensity;
  }

  private showAfterimage(): void {
    this.controller.addShadow(0, 1);
  }

  private showStrike(): void {
    const { role } = this;
    // Strike 6 takes table entry 5 and so art 1 again; strike 7 takes art 3.
    const look = this.lightning ? 'thunder' : this.fire ? 'fire' : 'base';
    this.playEffect({
      prefab: `game/effRoleAtk/wuLianZhan_${look}_${STRIKES[this.strikeNo - 1].art}`,
      anim: 'skill',
      animSpeed: role.RAPID * PACE,
      pos: role.position,
    });
    this.showAfterimage();
  }
}
