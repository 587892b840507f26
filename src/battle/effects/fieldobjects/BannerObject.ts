/*
 * Shows a looping sign and surrounds it with three separate spine effects, made in `start` and
 * kept in `glows`. They are actors apart from the sign, so `destroy` has to end them too.
 */
import type { SpineEffect } from '../../actors/EffectParams';
import { ZoneObject, type ZoneRow } from './ZoneObject';

/** A planted sign with a glow before, behind and below it. */
export abstract class BannerObject extends ZoneObject {
  protected abstract readonly prefab: string;
  protected readonly zone: ZoneRow = { baseWidth: 300, baseHeight: 100, size: [0, 7], duration: [3, 8] };
  private glows: SpineEffect[] = [];

  override loadRes(): void {
    this.loadPrefab(this.prefab);
  }

  override start(): void {
    super.start();
    this.glow('front', 'shang', -45);
    this.glow('back', 'xia', 50);
    this.glow('bottom', 'skill', 0);
  }

  override destroy(): void {
    for (const glow of this.glows) glow.destroy();
    this.glows = [];
    super.destroy();
  }

  protected override inWait(): void {
    this.setAnimation('skill', true, 1, true);
  }

  /**
   * The offset grows with the sign: at a scale of 2 the front glow sits 90 below its position, not
   * 45. Effects that were made are stored for `destroy`.
   */
  private glow(part: string, anim: string, above: number): void {
    const scale = this.scaleX;
    const effect = this.spineEffect({
      prefab: `${this.prefab}_${part}`,
      category: part === 'bottom' ? 'EFFECT_BACK' : 'NONE',
      pos: { x: this.x, y: this.y + above * scale },
      anim,
      loop: true,
    });
    if (!effect) return;
    effect.setScale(scale, scale);
    this.glows.push(effect);
  }
}
