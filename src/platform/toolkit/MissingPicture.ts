/*
 * Draws a coloured box with a short text in place of a picture. `show` builds the parts on first
 * use and sets text and colour, then hands over to `resize`, which fits box and text to the owner
 * and draws again. The graphics' `fillColor` carries the colour from one to the other.
 */
import { frame } from '../engine/frame';
import { Graphics } from '../engine/Graphics';
import { Label } from '../engine/Label';
import type { SceneNode } from '../engine/SceneNode';
import { Transform2D } from '../engine/Transform2D';
import { Color } from '../math/Color';
import type { GObject } from './GObject';
import { PartNode } from './PartNode';

const MAX_SIGNS = 14;

/** A flat box with the end of the address, in place of a picture that nobody has drawn. */
export class MissingPicture {
  private readonly node = new PartNode('missing');
  private graphics: Graphics | undefined;
  private label: Label | undefined;

  constructor(parent: SceneNode) {
    parent.addChild(this.node);
  }

  /** An empty name hides it. */
  show(name: string, owner: GObject): void {
    this.node.active = name !== '';
    // Without a screen nobody sees it.
    if (!name || !frame.draw) return;
    // Graphics and label are made together, so `resize` needs to test only one of them.
    if (!this.label) {
      this.node.addComponent(Transform2D).setAnchorPoint(0.5, 0.5);
      this.graphics = this.node.addComponent(Graphics);
      const text = new PartNode('name');
      text.addComponent(Transform2D);
      this.label = text.addComponent(Label);
      this.label.overflow = 'shrink';
      this.label.color = new Color(255, 255, 255, 170);
      this.node.addChild(text);
    }
    // Without a slash `lastIndexOf` gives -1, so the cut starts from the whole name.
    this.label.text = name.slice(name.lastIndexOf('/') + 1).slice(-MAX_SIGNS);
    // Must come before `resize`, which redraws with the colour that this call leaves in
    // `fillColor`.
    this.draw(hueOf(name));
    this.resize(owner);
  }

  resize(owner: GObject): void {
    if (!this.graphics || !this.node.active) return;
    const { width, height } = owner;
    // Brings the middle of the box to the middle of the owner: pivot 0, 0 and size 100 by 40 give
    // 50, -20.
    this.node.setPosition((0.5 - owner.pivotX) * width, (owner.pivotY - 0.5) * height);
    this.node.transform2D!.setContentSize(width, height);
    const { label } = this;
    label!.fontSize = Math.max(8, Math.min(18, height / 3));
    label!.node.transform2D!.setContentSize(Math.max(0, width - 4), Math.max(0, height - 2));
    this.draw(this.graphics.fillColor);
  }

  private draw(color: Readonly<Color>): void {
    const { width, height } = this.node.transform2D!;
    const graphics = this.graphics!;
    graphics.clear();
    graphics.fillColor = color;
    graphics.roundRect(-width / 2, -height / 2, width, height, Math.min(8, width / 4, height / 4));
    graphics.fill();
  }
}

/** The same picture has the same colour everywhere. */
function hueOf(name: string): Color {
  // Stays within 0 to 359 and serves as degrees: "A" (65) gives the parts 89, 25 and 96.
  let sum = 0;
  for (const sign of name) sum = (sum * 31 + sign.codePointAt(0)!) % 360;
  const part = (shift: number) => 70 + Math.round(45 * Math.cos(((sum + shift) * Math.PI) / 180));
  return new Color(part(0), part(120), part(240), 200);
}
