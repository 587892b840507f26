import { MarkDebuff } from '../MarkDebuff';

/** Endless. Parameter: damage-taken factor; a talent of the source adds to it on bosses. */
export class DebuffLongWei extends MarkDebuff {
  protected readonly prefab = '2d/animNode/prefab/517_skill_lx_02';
  protected override readonly effectAt = 0.8;

  protected override hitFactor(): number {
    return this.num(0) + this.getBossFactor();
  }

  private getBossFactor(): number {
    const { category } = this.actor;
    if (category !== 'BOSS' && category !== 'WORLD_BOSS') return 0;
    return this.skillOf('SKILL_WU_HUN_LONG_XI_TALENT2')?.getExtraFactor() ?? 0;
  }
}
