/*
 * Cuts a frame's texture into a grid when the component starts, making one child node per cell
 * with its own sprite, while the texture itself is shared.
 */
import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';
import { SceneNode } from '../../platform/engine/SceneNode';
import { Sprite } from '../../platform/engine/Sprite';
import { SpriteFrame } from '../../platform/engine/SpriteFrame';
import { stored } from '../../platform/engine/stored';
import { Transform2D } from '../../platform/engine/Transform2D';
import { Rect } from '../../platform/math/Rect';

/** Shows the whole texture of a frame as blocks with gaps between them, centred on the node. Row 0 is the lowest. */
export class SpriteSlice extends Component {
  @stored sourceSpriteFrame: SpriteFrame | null = null;
  @stored row = 3;
  @stored col = 3;
  @stored gap = 10;

  override start(): void {
    this.sliceSpriteToBlocks();
  }

  sliceSpriteToBlocks(): void {
    const texture = this.sourceSpriteFrame?.texture;
    // Without a frame or a texture the node stays empty.
    if (!texture) return;
    const { row, col, gap } = this;
    const width = texture.width / col;
    const height = texture.height / row;
    for (let r = 0; r < row; r++) {
      for (let c = 0; c < col; c++) {
        const block = new SceneNode(`block_${r}_${c}`);
        // Texture rows count from the top and r from the bottom: with 2 rows of 100, r = 0 reads
        // from y = 100.
        const part = new Rect(c * width, (row - 1 - r) * height, width, height);
        block.addComponent(Transform2D).setContentSize(width, height);
        block.addComponent(Sprite).spriteFrame = new SpriteFrame(texture, part);
        // Offsets run evenly about zero: 3 columns of 100 with a gap of 10 stand at -110, 0 and
        // 110.
        block.setPosition((c - (col - 1) / 2) * (width + gap), (r - (row - 1) / 2) * (height + gap), 0);
        this.node.addChild(block);
      }
    }
  }
}

registerComponent('SpriteSlice', SpriteSlice);
