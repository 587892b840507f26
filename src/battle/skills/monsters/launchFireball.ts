import { DETECTION_GROUP, VEC2_RIGHT } from '../../../config/Const';
import type { XY } from '../../../platform/math/points';
import type { MonsterBase } from '../../actors/monsters/MonsterBase';
import { CTools_server } from '../../runtime/CTools_server';
import { unitOf } from './direction';

export interface Fireball {
  prefab: string;
  speed: number;
  /** Where the fireball leaves a monster that looks right. */
  from: Readonly<XY>;
}

/** Sends a fireball down to where the target stands now; `burst` learns where it came down. */
export function launchFireball(
  monster: MonsterBase,
  target: Readonly<XY>,
  { prefab, speed, from }: Fireball,
  burst: (at: Readonly<XY>) => void,
): void {
  const start = { x: monster.x + monster.forward * from.x, y: monster.y + from.y };
  const targetPos = { x: target.x, y: target.y };
  const own = { DETECTION_GROUP: DETECTION_GROUP.ENEMY_FLYER, PREFAB_URL: prefab, SPEED: speed };
  const bullet = monster.controller.createBullet(
    start,
    // The fireball would land before it had faded in.
    { name: 'BulletHouTiaoFire', category: 'EFFECT', targetPos, bIgnoreFadeIn: true },
    { ...CTools_server.deepClone(monster.getBaseAttribute()), ...own },
    [],
    monster,
  );
  if (!bullet) return;
  bullet.hitFunc = () => burst(bullet);
  bullet.angle = CTools_server.getAngleBetweenDirectionAndCompareDir(start, targetPos, VEC2_RIGHT);
  bullet.dir = unitOf(targetPos.x - start.x, targetPos.y - start.y);
}
