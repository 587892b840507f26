/*
 * Flies straight, strikes on contact, and wears the look of its attack element, chosen from the
 * named children of one shared prefab.
 */
import type { ATTACK_ATTRIBUTE_TYPE } from '../../../config/Const';
import type { RenderNode } from '../../actors/RenderNode';
import type { BulletStrike } from './BulletBase';
import { ContactBullet } from './ContactBullet';

const LOOKS: Readonly<Partial<Record<ATTACK_ATTRIBUTE_TYPE, string>>> = {
  ICE: 'BulletRole/bing',
  ELECTRIC: 'BulletRole/dian',
  POISON: 'BulletRole/du',
  FIRE: 'BulletRole/fire',
};

export class BulletRole extends ContactBullet {
  protected readonly strike: BulletStrike = { key: 'BulletRole', hurtType: 'NORMAL' };
  protected override readonly bBounded = true;

  protected override onInstall(node: RenderNode): void {
    super.onInstall(node);
    this.parts?.stopParticles();
    // An element without an entry in `LOOKS` gives undefined, which hides all four children.
    this.parts?.showOnly(Object.values(LOOKS), LOOKS[this.attackAttributeType]);
  }
}
