/*
 * Shows an icon for each listed buff that the followed actor has, in a row over its head. Once the
 * prefab is installed, `prepare` finds the row and the template item. From then on each `follow`
 * asks the actor's buff system which icons are due and fits the row to them. Items are made on
 * demand, kept, and hidden when they are not needed.
 */
import { ACTOR_CATEGORY } from '../../../config/Const';
import { loadSpriteFrame } from '../../../core/scene/assets';
import { ccInstantiate } from '../../../platform/engine/instantiate';
import type { SceneNode } from '../../../platform/engine/SceneNode';
import { Sprite } from '../../../platform/engine/Sprite';
import type { XY } from '../../../platform/math/points';
import type { Actor } from '../../actors/Actor';
import type { BuffSystem } from '../../effects/BuffSystem';
import type { ActorResNode } from '../ActorResNode';
import { HeadActor } from './FollowerActor';

const { BOSS, ELITE } = ACTOR_CATEGORY;
/** The icons of bosses and elites begin at the left end of their long health bars. */
const LEFT_END = 65;
/** Icon by the buff that it stands for. */
const ICONS = { BuffVulnerableAmplify: '2d/icon/buffIcon/buff_break_armor' };

/** A row of icons over somebody's head: the buffs that he bears. */
export class BuffBarActor extends HeadActor {
  /**
   * Unset until `prepare` has found both nodes, which is why `follow` stops early without it.
   */
  private layout: SceneNode | undefined;
  private template: SceneNode | undefined;
  /**
   * By place in the row, not by buff: the same item may show another icon later.
   */
  private readonly items: { node: SceneNode; icon: string }[] = [];

  constructor(followActor: Actor, offset: Readonly<XY>, parent: Actor['parent']) {
    super(followActor, offset, parent, 'BuffBarActor');
  }

  override loadRes(): void {
    this.actorResData = { name: this.name, prefabUrl: 'game/BuffBar', components: [] };
    this.createResNode((node) =>
      node.registerInstallEndCallback(() => this.prepare(node as ActorResNode), 1),
    );
  }

  private prepare(node: ActorResNode): void {
    const layout = node.renderNode?.getChildByName('buffLayout');
    const template = node.renderNode?.getChildByName('buffItem');
    if (!layout || !template) return;
    layout.destroyAllChildren();
    template.active = false;
    const isGreat = this.followActor.category === BOSS || this.followActor.category === ELITE;
    // With the anchor at 0 the row grows to the right from `LEFT_END`; with 0.5 it stays centred
    // over the head.
    if (layout.transform2D) layout.transform2D.anchorX = isGreat ? 0 : 0.5;
    layout.x = isGreat ? LEFT_END : 0;
    this.layout = layout;
    this.template = template;
  }

  protected override follow(): void {
    super.follow();
    const { layout } = this;
    if (!layout) return;
    layout.active = !this.followActor.bDead;
    if (layout.active) this.showIcons(this.findIcons());
  }

  /**
   * The order of `ICONS` is the order in the row. An amount of 3 still gives one icon, and an
   * actor without a buff system gives none.
   */
  private findIcons(): string[] {
    const { buffSystem } = this.followActor as { buffSystem?: BuffSystem };
    return Object.entries(ICONS).flatMap(([buff, icon]) =>
      buffSystem && buffSystem.getBuffAmountByName(buff) > 0 ? [icon] : [],
    );
  }

  private showIcons(icons: readonly string[]): void {
    for (const [i, icon] of icons.entries()) {
      const item = (this.items[i] ??= this.addItem());
      // This runs with every update, so the sprite is loaded when the icon at this place changes
      // and not each time.
      if (item.icon === icon) continue;
      item.icon = icon;
      const sprite = item.node.getComponentInChildren(Sprite);
      if (sprite) loadSpriteFrame(sprite, icon);
    }
    // With one icon due and two items made, item 0 is shown and item 1 hidden. Hidden items keep
    // their sprite, so the same icon can return without loading.
    for (const [i, { node }] of this.items.entries()) node.active = i < icons.length;
  }

  private addItem(): { node: SceneNode; icon: string } {
    const node = ccInstantiate(this.template!);
    this.layout!.addChild(node);
    // The clone brings the template's own height along, which would put it off the row's line.
    node.y = 0;
    return { node, icon: '' };
  }
}
