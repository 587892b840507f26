import { type AttributeAdds, BuffBase } from '../BuffBase';

/** Endless. Parameter: increase of the damage that comes when the ice breaks. */
export class DebuffEndFreezeHurtIncrease extends BuffBase {
  protected override adds: AttributeAdds = { END_FREEZE_HURT_INCREASE: () => this.num(0) };
}
