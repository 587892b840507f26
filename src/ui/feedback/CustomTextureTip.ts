/*
 * Hangs a square picture of a texture on the view as a plain scene node.
 */
import { SceneNode } from '../../platform/engine/SceneNode';
import { Sprite } from '../../platform/engine/Sprite';
import { SpriteFrame } from '../../platform/engine/SpriteFrame';
import type { Texture } from '../../platform/engine/Texture';
import { Transform2D } from '../../platform/engine/Transform2D';
import { bound, view } from '../view';
import { CustomComponentBase } from '../views/CustomComponentBase';

const SIZE = 100;

/** Shows a texture, for whoever looks after pictures made at run time. */
@view
export class CustomTextureTip extends bound(CustomComponentBase, 'ui://base/CustomTextureTip') {
  @CustomComponentBase.requireResourceLoaded
  fillData(texture: Texture): void {
    const node = new SceneNode('texture');
    // A camera draws only the layers it is set to, so the picture takes the view's own.
    node.layer = this.node.layer;
    const transform = node.addComponent(Transform2D);
    transform.setAnchorPoint(1, 1);
    const picture = node.addComponent(Sprite);
    picture.sizeMode = 'custom';
    picture.spriteFrame = new SpriteFrame(texture);
    transform.setContentSize(SIZE, SIZE);
    // Scene nodes count y upwards. With the anchor in its upper right corner, the picture hangs
    // below the view, flush with its right edge.
    node.setPosition(this.width, -this.height);
    this.node.addChild(node);
  }
}
