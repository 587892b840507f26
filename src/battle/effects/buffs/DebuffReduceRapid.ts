/*
 * Lowers the carrier's attack speed by a flat amount that does not depend on the base.
 */
import { type AttributeAdds, BuffBase } from '../BuffBase';

/** Parameters: attack-speed reduction, life. */
export class DebuffReduceRapid extends BuffBase {
  static override readonly rules = { life: 1, resisted: true };

  protected override adds: AttributeAdds = { RAPID: () => -this.num(0) };
}
