import type { Actor } from '../actors/Actor';
import { BuffBase } from './BuffBase';

/** An endless mark that shows an effect on its carrier. */
export abstract class MarkDebuff extends BuffBase {
  protected abstract readonly prefab: string;
  /** Where the effect sits, as a share of the carrier's height. */
  protected readonly effectAt: number = 0.5;
  private shown: Actor | undefined;

  override update(dt: number): void {
    super.update(dt);
    this.shown ??= this.actor.effect({ prefab: this.prefab, offsetY: this.actor.height * this.effectAt });
  }

  override destroy(): void {
    super.destroy();
    this.hide();
  }

  protected hide(): void {
    this.shown?.destroy();
    this.shown = undefined;
  }
}
