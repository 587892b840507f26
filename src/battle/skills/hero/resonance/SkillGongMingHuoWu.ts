import type { FightActor } from '../../../actors/fight/FightActor';
import type { AttackDetection } from '../../../collision/AttackDetection';
import { param } from '../../param';
import { startGroundWave } from '../weapon/groundWave';
import { ResonancePair } from './ResonancePair';

export class SkillGongMingHuoWu extends ResonancePair {
  @param(1) layerAdd = 0;
  @param(2) factor = 0;

  /** Set when a weapon skill starts, until a hit of it finds an enemy that passes the gate. */
  canTriggerLieDiZhan = false;
  private attackDetection: AttackDetection | undefined;
  private readonly atkedEnemies = new Set<FightActor>();

  protected readonly gateState = 'BURN';
  protected override factors = [this.onWeaponHit('FIRE', { after: () => this.tryStartWave() })];

  /** How many more layers a burn that the hero causes can have. */
  getLayerAdd(): number {
    return this.layerAdd;
  }

  setCanTriggerLieDiZhan(bCan: boolean): void {
    this.canTriggerLieDiZhan = bCan;
  }

  override onUpdate(dt: number): void {
    this.attackDetection?.update(dt);
  }

  private tryStartWave(): void {
    if (!this.canTriggerLieDiZhan) return;
    this.canTriggerLieDiZhan = false;
    this.atkedEnemies.clear();
    this.attackDetection = startGroundWave(this.actor, {
      look: 'fire',
      onWindow: (enemies, windowFactor) => this.hitWindow(enemies, windowFactor),
    });
  }

  /** Unlike the weapon's own wave, it gives a window up at the first enemy that it has hit already. */
  private hitWindow(enemies: readonly FightActor[], windowFactor: number): void {
    const { actor } = this;
    for (const enemy of enemies) {
      if (this.atkedEnemies.has(enemy)) return;
      this.atkedEnemies.add(enemy);
      actor.anger += actor.ATTACK_GET_ANGER;
      const blow = this.blow({
        factor: windowFactor * this.factor,
        origin: 'GONG_MING_HUO',
        hurtTypes: ['SKILL', 'DIRECT_DAMAGE'],
        element: 'FIRE',
        attackType: 'GROUP',
        skillType: 'MAIN_WEAPON',
      });
      actor.attackProcess(enemy, blow);
    }
  }
}
