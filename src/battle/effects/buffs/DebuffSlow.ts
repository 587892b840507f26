import { type AttributeAdds, BuffBase } from '../BuffBase';

/** Parameters: speed reduction as a share of the base, life. */
export class DebuffSlow extends BuffBase {
  static override readonly rules = { life: 1, resisted: true };

  protected override adds: AttributeAdds = { SPEED: (base) => -this.num(0) * base };
}
