/*
 * Sends a wave along the ground, or with one pet a row of spikes in time at a single point. The
 * cast only starts them: onUpdate drives the hit areas, and delayed calls start the returning wave
 * or the next spike. Both kinds of window end in attack, which builds the blow, adds the pets'
 * bonuses and then tries burning and freezing.
 */
import { DEFAULT_SEARCH_ANGLE, MAX_SEARCH_RANGE } from '../../../../config/Const';
import type { XY } from '../../../../platform/math/points';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { BTNode } from '../../../actors/tree/BTNode';
import { AttackDetection, type DetectionCallback } from '../../../collision/AttackDetection';
import { effectSeconds } from './effectSeconds';
import { startGroundWave, type WaveLook, waveSkeleton } from './groundWave';
import { MeleeWeaponSkill } from './MeleeWeaponSkill';
import { variantElement } from './variants';

/** How far ahead of the hero the returning wave starts, and the spikes stand. */
const RETURN_DISTANCE = 890;
const SPIKE_DISTANCE = 300;

/** Earth-splitting slash: a wave that runs along the ground. Pets bring it back, or turn it into spikes. */
export class SkillWeaponLieDiZhan extends MeleeWeaponSkill {
  /** The wave or the latest spike, and the returning wave. Both outlast the cast. */
  private attackDetection: AttackDetection | undefined;
  private attackDetection2: AttackDetection | undefined;
  /** Whom the latest wave has hit. */
  private readonly atkedEnemies: FightActor[] = [];

  private get ice() {
    return this.skillOf('SKILL_WEAPON_LIE_DI_ZHAN_BING');
  }
  private get fire() {
    return this.skillOf('SKILL_WEAPON_LIE_DI_ZHAN_HUO');
  }
  private get look(): WaveLook {
    // Fire wins the look if both variants are there, though attack still tries both effects.
    return this.fire ? 'fire' : this.ice ? 'ice' : 'base';
  }

  getCanAtkEnemy(): FightActor | undefined {
    return this.controller.findAttackEnemy(this.role, MAX_SEARCH_RANGE, DEFAULT_SEARCH_ANGLE);
  }

  override onUpdate(dt: number): void {
    this.attackDetection?.update(dt);
    this.attackDetection2?.update(dt);
  }

  protected steps(): BTNode[] {
    return [
      this.once(() => {
        this.startCast();
        this.play('skill_liedizhan', { rate: this.role.RAPID });
        const enemy = this.getCanAtkEnemy();
        if (enemy) this.face(enemy);
        this.playAtkEff();
        this.playSound('groundWave');
      }),
      this.until(0),
      this.once(() => this.endCast()),
    ];
  }

  private playAtkEff(): void {
    const { role } = this;
    const { x, y, forward } = role;
    // Comes first, so the buff is asked for before any hit area exists, with waves and spikes
    // alike.
    this.skillOf('SKILL_PET_LIE_DI_ZHAN2')?.addBuff();
    const spikes = this.skillOf('SKILL_PET_LIE_DI_ZHAN5');
    // Spikes take the place of both waves, so with this pet no wave returns.
    if (spikes) {
      this.playAtkDiCi(spikes.getAtkCount(), { x: x + SPIKE_DISTANCE * forward, y });
      return;
    }
    this.attackDetection = this.startWave(x, forward);
    // The return uses the place and facing of the cast, even if the hero has moved since: from x
    // 100 facing right, it starts at 990 and runs left. Its pet is looked up only when the first
    // wave's time is over.
    this.after(this.attackDetection, () => {
      if (this.skillOf('SKILL_PET_LIE_DI_ZHAN1'))
        this.attackDetection2 = this.startWave(x + RETURN_DISTANCE * forward, -forward);
    });
  }

  private startWave(x: number, forward: number): AttackDetection {
    const { look, role } = this;
    // Lets the returning wave hit the enemies that the first one has already hit.
    this.atkedEnemies.length = 0;
    // The height is the hero's at the start of each wave, so the return may run on another line.
    return startGroundWave(role, { look, onWindow: this.onWaveWindow, at: { x, y: role.y }, forward });
  }

  /**
   * An enemy takes one hit per wave, with the multiplier of the window that first catches him. As
   * an arrow function it keeps `this` when passed as a callback.
   */
  private readonly onWaveWindow: DetectionCallback = (enemies, multiplier) => {
    for (const enemy of enemies) {
      if (this.atkedEnemies.includes(enemy)) continue;
      this.atkedEnemies.push(enemy);
      this.attack(enemy, multiplier * this.factor);
    }
  };

  /** Puts `count` spikes at the point, one after another. */
  private playAtkDiCi(count: number, pos: Readonly<XY>): void {
    // Ends the chain: a count of 3 goes through 3, 2 and 1, and stops at 0.
    if (count <= 0) return;
    const { look, role } = this;
    const prefab = `game/effRoleAtk/lieDiZhan_${look}_2`;
    this.playEffect({ prefab, pos, anim: 'skill_bottom', category: 'EFFECT_BACK_ADD' });
    this.playEffect({ prefab, pos, anim: 'skill_top', category: 'EFFECT_BACK' });
    // The top layer's clip sets how long the spike strikes, and so when the next one comes.
    const seconds = effectSeconds(role, `${waveSkeleton(look)}02`, 'skill_top');
    this.attackDetection = new AttackDetection('lie_di_zhan_2', role, seconds, this.onSpikeWindow, null, pos);
    this.after(this.attackDetection, () => this.playAtkDiCi(count - 1, pos));
  }

  private readonly onSpikeWindow: DetectionCallback = (enemies, multiplier) => {
    // No list is kept here, so one spike can hit the same enemy in several windows.
    for (const enemy of enemies) this.attack(enemy, multiplier * this.factor);
  };

  /** Slow motion does not stretch this wait. */
  private after({ animDuration }: AttackDetection, next: () => void): void {
    this.role.gameContext.callLater(animDuration, next, this);
  }

  private attack(enemy: FightActor, factor: number): void {
    const { role } = this;
    role.anger += role.ATTACK_GET_ANGER;
    const blow = this.weaponCut({ factor, element: variantElement(role, 'LieDiZhan') });
    const crushing = this.skillOf('SKILL_PET_LIE_DI_ZHAN3');
    // Asked before the blow lands, so toughness that this very blow breaks brings no bonus yet.
    if (crushing && enemy.isInBreakToughness()) crushing.strengthen(blow, crushing.getDamageRatio());
    const stronger = this.skillOf('SKILL_PET_LIE_DI_ZHAN4');
    // Comes on top of the crushing bonus when both pets are there.
    stronger?.strengthen(blow, stronger.getDamageRatio());
    role.attackProcess(enemy, blow);
    this.fire?.tryAddBurnLayer(enemy);
    this.ice?.tryFreeze(enemy);
  }
}
