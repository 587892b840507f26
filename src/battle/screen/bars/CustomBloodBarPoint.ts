/*
 * Draws a fighter's HP as a row of pips. Filling sets how many there are from the maximum HP and
 * places the row; each refresh then has the list render them again from the current HP.
 */
import { GObject } from '../../../platform/toolkit/GObject';
import { bound, listOf, pages, view } from '../../../ui/view';
import type { FightActor } from '../../actors/fight/FightActor';
import { MonsterBase } from '../../actors/monsters/MonsterBase';
import { ActorBarBase } from './ActorBarBase';
import { CustomBloodPoint } from './CustomBloodPoint';

/** A pip for each hit that a monster or a cursed doll still takes. */
@view
export class CustomBloodBarPoint extends bound(ActorBarBase, 'ui://game/CustomBloodBarPoint', {
  CC_list: listOf(() => CustomBloodPoint),
  CC_nodeBreak: GObject,
  CC_ctrlBShowToughness: pages(2),
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.list.setVirtual();
    // Reads the actor when a pip is rendered, so a pooled bar shows its present fighter.
    this.list.itemRenderer = (index, pip) => {
      pip.fillData(index, this.actor!.hp, this.actor instanceof MonsterBase);
    };
  }

  protected override onFilled(actor: FightActor): void {
    const { list } = this;
    // The number must be set before the content is measured. In a bar 100 wide, a row of 40 starts
    // at x 30, with its lower edge on the bar's.
    list.numItems = actor.HP;
    const { width, height } = list.contentBounds();
    list.setPosition((this.width - width) / 2, this.height - height);
  }

  protected refresh(actor: FightActor): void {
    this.visible = actor.active && actor.isCanSearch() && actor.hp >= 1;
    this.nodeBreak.visible = actor.isInBreakToughness();
    this.list.refresh();
  }
}
