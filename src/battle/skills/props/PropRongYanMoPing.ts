import { PROP_ID } from '../../../config/Const';
import type { XY } from '../../../platform/math/points';
import type { FightActor } from '../../actors/fight/FightActor';
import { ThrownProp } from './ThrownProp';

/** The lava bottle; its field object reads all the parameters. */
export class PropRongYanMoPing extends ThrownProp {
  protected readonly propId = PROP_ID.RongYanMoPing;
  protected readonly sound = 'lava_magic_bottle';

  /** The hero does not turn for this throw. */
  protected override aimAt({ x, y }: FightActor): XY {
    return { x, y };
  }
}
