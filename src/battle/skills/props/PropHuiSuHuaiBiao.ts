import type { XY } from '../../../platform/math/points';
import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import { param } from '../param';
import { SkillPropBase } from './SkillPropBase';

/** How far back the watch remembers. */
const MEMORY_S = 4;
const SKELETON = '2d/spine/dj_12_d/dj_12';
const UNKNOWN_DELAY_S = 0.1;

interface Footprint extends XY {
  time: number;
}

/**
 * The rewind pocket watch heals the hero, sends him back to where he stood a while ago and blasts the spot that
 * he leaves. Once in a battle it does so by itself, in place of his death.
 */
export class PropHuiSuHuaiBiao extends SkillPropBase {
  @param(0) recoverRatio = 0;
  @param(1) blastRange = 0;
  @param(2) damageFactor = 0;
  @param(3) recoverPerLostPercent = 0;
  /** These two hold for `duration` after the blast. */
  @param(4) parry = 0;
  @param(5) rapid = 0;
  @param(6) duration = 0;
  @param(7) saveRecoverRatio = 0;
  @param(8) recoverScale = 0;
  @param(9) damageScale = 0;
  override onDeathBeforeWeight = 1;
  private bSaveUsed = false;
  /** Where the hero has been in each step, the oldest first. */
  private readonly trail: Footprint[] = [];
  private readonly freeFootprints: Footprint[] = [];
  /** Only a new hit makes the watch forget old ones. */
  private readonly losses: { value: number; time: number }[] = [];

  protected override adds = {
    PARRY: () => (this.isActive() ? this.parry : 0),
    RAPID: () => (this.isActive() ? this.rapid : 0),
  };

  override onUpdate(): void {
    const { role, trail, freeFootprints } = this;
    const now = this.controller._curTime_;
    const footprint = freeFootprints.pop() ?? { x: 0, y: 0, time: 0 };
    footprint.x = role.x;
    footprint.y = role.y;
    footprint.time = now;
    trail.push(footprint);
    while (trail[0].time < now - MEMORY_S) freeFootprints.push(trail.shift()!);
  }

  override onHitAfterEffect(_attacker: FightActor, { costHp = 0 }: FightParams): void {
    const { losses } = this;
    const now = this.controller._curTime_;
    losses.push({ value: costHp, time: now });
    while (losses[0].time <= now - MEMORY_S) losses.shift();
  }

  /** Runs at the start of every room: the places of the last one mean nothing in it. */
  override clearSkillEff(): void {
    this.freeFootprints.push(...this.trail.splice(0));
  }

  override triggerSkill(): boolean {
    if (this.startRewind()) this.role.recoverHp(this.role.HP * this.getRecoverRatio());
    return super.triggerSkill();
  }

  override onDeathBeforeEffect(): void {
    if (this.saveRecoverRatio <= 0 || this.bSaveUsed) return;
    this.bSaveUsed = true;
    if (this.startRewind()) this.role.recoverHp(this.role.HP * this.saveRecoverRatio, true);
  }

  private getRecoverRatio(): number {
    const lostRatio = this.losses.reduce((sum, { value }) => sum + value, 0) / this.role.HP;
    const ratio =
      this.copyScaled(this.recoverRatio) + Math.floor(100 * lostRatio) * this.recoverPerLostPercent;
    return ratio * (this.bStrengthen ? this.recoverScale : 1);
  }

  /** Answers false when there is no place to go back to. */
  private startRewind(): boolean {
    if (!this.trail.length) return false;
    const { gameContext } = this.role;
    this.playSound('pocket_watch');
    this.show('xishou', this.role);
    const delay = gameContext.getSpineAnimTime(SKELETON, 'xishou') || UNKNOWN_DELAY_S;
    gameContext.callLater(delay, () => this.rewind(), this);
    return true;
  }

  private rewind(): void {
    const { role } = this;
    const left = { x: role.x, y: role.y };
    // A new room may have begun in this very step.
    const { x, y } = this.trail[0] ?? left;
    role.setPosition(x, y);
    this.blast(left);
    if (this.duration > 0) this.setActive(true, this.duration);
  }

  private blast(point: Readonly<XY>): void {
    this.playSound('pocket_watch_2');
    this.show('baokai', point);
    const factor =
      this.damageFactor * (1 + this.getCopyDamageRatio()) * (this.bStrengthen ? this.damageScale : 1);
    for (const enemy of this.controller.getEnemiesByRange(point, this.blastRange)) {
      this.role.elementalAttackProcess(enemy, this.blow({ factor, origin: 'HUAIBIAO' }));
    }
  }

  private show(anim: string, { x, y }: Readonly<XY>): void {
    const { role } = this;
    role.spineEffect({
      prefab: 'game/effProp/prop12',
      pos: { x, y: y + role.height / 2 },
      anim,
      loop: false,
    });
  }
}
