import { AbnormalDebuff } from '../AbnormalDebuff';
import type { AttributeAdds } from '../BuffBase';

/** The toxin mark. Parameters: poison damage increase and extra poison layers per layer, max layers. */
export class DebuffDuSuBiaoJi extends AbnormalDebuff {
  static override readonly rules = { maxLevel: 2 };

  protected override adds: AttributeAdds = {
    EXTRA_MAX_POISON_STACKS: () => this.num(1) * this.level,
  };

  getPoisonDamageIncr(): number {
    return this.num(0) * this.level;
  }
}
