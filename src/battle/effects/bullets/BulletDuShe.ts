/*
 * Flies straight, strikes what it touches with the origin `SNAKE`, and starts its particles at
 * install; being bounded, it ends out of the hero's sight.
 */
import type { RenderNode } from '../../actors/RenderNode';
import type { BulletStrike } from './BulletBase';
import { ContactBullet } from './ContactBullet';

/** What the poison snake spits. */
export class BulletDuShe extends ContactBullet {
  protected readonly strike: BulletStrike = { key: 'BulletDuShe', origin: 'SNAKE' };
  protected override readonly bBounded = true;

  protected override onInstall(node: RenderNode): void {
    super.onInstall(node);
    this.parts?.playParticles();
  }
}
