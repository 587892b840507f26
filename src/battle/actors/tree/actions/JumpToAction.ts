/*
 * Reads the whole jump from the blackboard at entry and hands it to two parallel tweens, one for
 * the arc and one for the angle. Execute moves nothing itself; it only waits for the flag that the
 * tween's last step sets.
 */
import type { Easing } from '../../../runtime/ueasing';
import type { Actor } from '../../Actor';
import { BTAction } from '../BTAction';
import { BTResult } from '../BTResult';

/** Jumps in an arc between the points on the blackboard, turning on the way. */
export class JumpToAction extends BTAction {
  private bFinished = false;

  constructor(
    private readonly actor: Actor,
    private readonly easing: Easing,
    private readonly duration: number,
  ) {
    super();
  }

  override enter(): void {
    this.bFinished = false;
    const { actor, duration, easing } = this;
    // A missing key counts as 0.
    const read = (key: string): number => this.database?.getData<number>(key) ?? 0;
    const startPos = { x: read('startX'), y: read('startY') };
    const endPos = { x: read('targetX'), y: read('targetY') };
    // Halfway between both ends, moved by the jump height: from (1, 0) to (20, 5) with height 50
    // this is (10.5, 52.5).
    const midPos = {
      x: (startPos.x + endPos.x) / 2,
      y: (startPos.y + endPos.y) / 2 + read('jumpHeight'),
    };
    actor.opacity = 255;
    actor.setPosition(startPos.x, startPos.y);
    // Set before the tween is made, so that the turn begins at this angle.
    actor.angle = read('startAngle');
    const { tweenSystem } = actor.gameContext;
    const arc = { startPos, midPos, endPos, startScale: 1, endScale: 1, startAlpha: 1, endAlpha: 1 };
    tweenSystem
      .create(actor)
      .parallel(
        tweenSystem.create(actor).bezierTo(duration, arc, { easing }),
        tweenSystem.create(actor).to(duration, { angle: read('endAngle') }, { easing }),
      )
      .call(() => {
        // Chained behind the parallel part, so both tweens are over by then.
        this.bFinished = true;
      })
      .start();
  }

  override execute(): BTResult {
    return this.bFinished ? BTResult.Ended : BTResult.Running;
  }
}
