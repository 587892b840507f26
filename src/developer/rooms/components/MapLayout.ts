/*
 * Lays a grid of square pieces whenever the node's size differs from the one last laid out.
 * `update` clears the children, counts rows and columns, and lets `bandOf` choose a name from
 * `PIECES` for each cell; `makePiece` turns that name into a node with the matching picture. Only
 * the size is watched, so a new picture or `gridWidth` shows after the next change of size.
 */
import { Component } from '../../../platform/engine/Component';
import { registerComponent } from '../../../platform/engine/componentRegistry';
import { Opacity2D } from '../../../platform/engine/Opacity2D';
import { SceneNode } from '../../../platform/engine/SceneNode';
import { Sprite } from '../../../platform/engine/Sprite';
import type { SpriteFrame } from '../../../platform/engine/SpriteFrame';
import { stored } from '../../../platform/engine/stored';
import { Transform2D } from '../../../platform/engine/Transform2D';

/**
 * Indexed by the row's band, then the column's. The names must equal the picture fields of
 * `MapLayout`, which are looked up by them.
 */
const PIECES = [
  ['leftTop', 'top', 'rightTop'],
  ['left', 'center', 'right'],
  ['leftBottom', 'bottom', 'rightBottom'],
] as const;
type Piece = (typeof PIECES)[number][number];

/** First, between or last; a single row or column counts as the first. */
const bandOf = (index: number, count: number): number => (index === 0 ? 0 : index === count - 1 ? 2 : 1);

/** Tiles its node with nine kinds of pieces, to the right and downward. They take the place of all its children. */
export class MapLayout extends Component {
  @stored leftTop: SpriteFrame | null = null;
  @stored top: SpriteFrame | null = null;
  @stored rightTop: SpriteFrame | null = null;
  @stored right: SpriteFrame | null = null;
  @stored rightBottom: SpriteFrame | null = null;
  @stored bottom: SpriteFrame | null = null;
  @stored leftBottom: SpriteFrame | null = null;
  @stored left: SpriteFrame | null = null;
  @stored center: SpriteFrame | null = null;
  @stored gridWidth = 512;
  /**
   * No node has a size of -1, so the first update goes through.
   */
  private laidOut = { width: -1, height: -1 };

  override update(): void {
    const { node, gridWidth } = this;
    const { width, height } = node;
    if (width === this.laidOut.width && height === this.laidOut.height) return;
    this.laidOut = { width, height };
    node.destroyAllChildren();
    // A width of zero would make the counts infinite and the loops endless.
    if (gridWidth <= 0) return;
    // Rounded up, so the grid may reach past the node: 1000 by 600 with 512 gives two columns and
    // two rows, which cover 1024 by 1024.
    const [rows, columns] = [Math.ceil(height / gridWidth), Math.ceil(width / gridWidth)];
    for (let row = 0; row < rows; row++) {
      for (let column = 0; column < columns; column++) {
        const piece = this.makePiece(PIECES[bandOf(row, rows)][bandOf(column, columns)]);
        piece.setPosition(column * gridWidth, -row * gridWidth);
        node.addChild(piece);
      }
    }
  }

  private makePiece(name: Piece): SceneNode {
    const { gridWidth } = this;
    const piece = new SceneNode(name);
    piece.layer = this.node.layer;
    // Anchored at the top left corner, so a piece spreads right and down from its position.
    Object.assign(piece.addComponent(Transform2D), {
      width: gridWidth,
      height: gridWidth,
      anchorX: 0,
      anchorY: 1,
    });
    piece.addComponent(Opacity2D);
    piece.addComponent(Sprite).spriteFrame = this[name];
    return piece;
  }
}

registerComponent('MapLayout', MapLayout);
