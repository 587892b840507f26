/*
 * Maps bullet class names to their classes; `_ActorClassRegister.init` registers each entry with
 * `GameController`, so the key here is the one it is registered under.
 */
import { BulletDuShe } from '../effects/bullets/BulletDuShe';
import { BulletFuWenZhiLi } from '../effects/bullets/BulletFuWenZhiLi';
import { BulletHouTiaoFire } from '../effects/bullets/BulletHouTiaoFire';
import { BulletParabola } from '../effects/bullets/BulletParabola';
import { BulletRole } from '../effects/bullets/BulletRole';
import { BulletStraight } from '../effects/bullets/BulletStraight';

export const bullets = {
  BulletStraight,
  BulletRole,
  BulletDuShe,
  BulletParabola,
  BulletFuWenZhiLi,
  BulletHouTiaoFire,
};
