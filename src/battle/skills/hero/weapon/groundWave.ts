import { LIFE_EFFECT_MODE } from '../../../../config/Const';
import type { XY } from '../../../../platform/math/points';
import type { FightActor } from '../../../actors/fight/FightActor';
import { AttackDetection, type DetectionCallback } from '../../../collision/AttackDetection';
import { effectSeconds } from './effectSeconds';

export type WaveLook = 'base' | 'ice' | 'fire';

export interface GroundWave {
  look: WaveLook;
  /** Gets the enemies of each window; sparing those who were hit already is up to it. */
  onWindow: DetectionCallback;
  /** Default: where the fighter stands now, and his way. */
  at?: Readonly<XY>;
  forward?: number;
}

export const waveSkeleton = (look: WaveLook): string => `liedizhan_${look === 'base' ? 'jichu' : look}`;

/** Shows a wave that runs along the ground, and answers its hit area, which the caller steps. */
export function startGroundWave(
  actor: FightActor,
  { look, onWindow, at: { x, y } = actor, forward = actor.forward }: GroundWave,
): AttackDetection {
  const pos = { x, y };
  const effect = actor.spineEffect({
    prefab: `game/effRoleAtk/lieDiZhan_${look}`,
    category: 'NONE',
    mode: LIFE_EFFECT_MODE.NONE,
    pos,
    anim: 'skill',
    loop: false,
  });
  if (effect) effect.scaleX = forward;
  const seconds = effectSeconds(actor, waveSkeleton(look));
  return new AttackDetection('lie_di_zhan', actor, seconds, onWindow, undefined, pos, forward);
}
