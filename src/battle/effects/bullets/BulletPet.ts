/*
 * Flies and strikes like a plain contact bullet, with its particles stopped at install and no
 * check of the boundary.
 */
import type { RenderNode } from '../../actors/RenderNode';
import type { BulletStrike } from './BulletBase';
import { ContactBullet } from './ContactBullet';

export class BulletPet extends ContactBullet {
  protected readonly strike: BulletStrike = { key: 'BulletPet', hurtType: 'NORMAL' };

  protected override onInstall(node: RenderNode): void {
    super.onInstall(node);
    this.parts?.stopParticles();
  }
}
