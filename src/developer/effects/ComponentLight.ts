/*
 * Hands a stored material to the sprite beside it once, at start, so setting the field later does
 * not reach the sprite.
 */
import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';
import type { Material } from '../../platform/engine/Material';
import { Sprite } from '../../platform/engine/Sprite';
import { stored } from '../../platform/engine/stored';
import { Color } from '../../platform/math/Color';

/** Puts a material on the node's sprite. Its other members have no effect. */
export class ComponentLight extends Component {
  @stored material: Material | null = null;
  @stored albedoColor: Color = new Color(255, 255, 255, 255);
  @stored r = 0;
  @stored g = 0;
  @stored b = 0;
  @stored a = 0;

  override start(): void {
    // A node without a sprite is passed over. An unset material is handed on as null.
    this.getComponent(Sprite)?.setSharedMaterial(this.material, 0);
  }
}

registerComponent('ComponentLight', ComponentLight);
