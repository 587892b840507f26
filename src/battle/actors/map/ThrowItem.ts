/*
 * Shows a thrown prop that starts where its thrower stands. The position changes from outside;
 * here the picture spins and the draw order stays at the maximum. The icon comes in two waits:
 * first for the render node to be installed, then for the picture to load.
 */
import { Const } from '../../../config/Const';
import { db } from '../../../config/db';
import { links } from '../../../core/links';
import { drawnPartsOf } from '../../effects/drawnParts';
import { Actor } from '../Actor';
import type { RenderNode } from '../RenderNode';

const PREFAB = 'game/effect/DropItem';
/** Degrees a second. */
const SPIN = -108;

/** A prop in the air; the parabola system moves it. */
export class ThrowItem extends Actor {
  constructor(
    readonly actor: Actor,
    parent: Actor['parent'],
    readonly params: { propId?: string; star?: number } = {},
  ) {
    super(actor.name, 'NONE', '0', parent, 0);
  }

  override loadBaseData(): void {
    this.type = 'DYNAMIC';
    this.setPosition(this.actor.x, this.actor.y);
  }

  override loadRes(): void {
    this.actorResData = { name: this.name, prefabUrl: PREFAB, components: [] };
    this.createResNode((node) => node.registerInstallEndCallback(() => this.dress(node)));
    this.createLogicNode();
  }

  rotate(): void {}

  /** Only the picture turns. */
  override update(dt: number): void {
    super.update(dt);
    if (this.resNode) this.resNode.angle += SPIN * dt;
  }

  override tryUpdateZIndex(): void {
    this.zIndex = Const.MAX_ZINDEX;
  }

  private dress(node: RenderNode): void {
    const parts = drawnPartsOf(node);
    // No part is named as the one to show until the picture callback names the icon, so without a
    // url it stays unnamed.
    parts?.showOnly(['icon', 'amount', 'trial'], undefined);
    const icon = parts?.find('icon');
    if (icon) Object.assign(icon, { scaleX: 1, scaleY: 1, opacity: 255 });
    const { propId, star = 0 } = this.params;
    const url = propId && db.get_from_prop_star_db(propId, star)?.gameIcon;
    if (!url) return;
    parts?.setPicture('icon', url, () => {
      // The picture can arrive after the actor is destroyed, and its parts must then be left
      // alone.
      if (!this._bDestoryed) parts.showOnly(['icon'], 'icon');
    });
  }
}

declare module '../../runtime/controller/fieldClasses' {
  interface FieldClasses {
    ThrowItem: typeof ThrowItem;
  }
}
links.ThrowItem = ThrowItem;
