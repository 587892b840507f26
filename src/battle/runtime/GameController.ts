import type { SkillSystemPart } from './controller/awaited';
import type { BattleCanvas, BattleHud } from './controller/BattleHud';
import { BattleTraining } from './controller/BattleTraining';

/**
 * Owns one battle, from its making to `releaseAll`. Actors, skills, buffs and the battle's screen reach it
 * as `controller`. Each base class below it holds one concern; the order of a step stands here alone.
 */
export class GameController extends BattleTraining {
  skillProcessSystem: SkillSystemPart;
  skillBDDianHuoHuaSystem: SkillSystemPart;
  skillBDLeiJiSystem: SkillSystemPart;
  roleShadowRtFCache: any;
  skillYaoDaoBreakRtFCache: any;

  /** Scratch values for points, turns and colours that are used up at once. */
  readonly _temp_vec2 = { x: 0, y: 0 };
  readonly _temp_vec3 = { x: 0, y: 0, z: 0 };
  readonly _temp_quat = { x: 0, y: 0, z: 0, w: 1 };
  readonly _temp_color = { r: 255, g: 255, b: 255, a: 255 };

  init(_panel?: BattleHud, _comGame?: BattleCanvas): void {
    throw new Error('unbuilt');
  }

  /** One logic step of `dt` unscaled seconds. */
  update(_dt: number): void {
    throw new Error('unbuilt');
  }

  releaseAll(): void {
    throw new Error('unbuilt');
  }
}
