import { SPINE_ANI_END_RATIO } from '../../../../config/Const';
import type { Actor } from '../../Actor';

import { BTAction } from '../BTAction';
import { BTResult } from '../BTResult';

const nothing = (): void => {};

/** Plays a clip to its end; a looping one has none. */
export class PlayAnimAction extends BTAction {
  constructor(
    private readonly actor: Actor,
    private readonly anim: string,
    private readonly bLoop: boolean,
    private readonly timeScale = 1,
  ) {
    super();
  }

  override enter(): void {
    // The empty callback takes the place of one that may still be pending.
    this.actor.setAnimation(this.anim, false, this.timeScale, this.bLoop, nothing);
  }

  override execute(): BTResult {
    const track = this.actor.getSpineCurrent();
    const ended = track && !this.bLoop && track.animationLast / track.animationEnd > SPINE_ANI_END_RATIO;
    return ended ? BTResult.Ended : BTResult.Running;
  }
}
