/*
 * Ranks the damage types found in the controller's damageInfo and refreshes the list ten times a
 * second. fill works out the total and the order, keeps them in totalDamage and hurtTypes, and
 * sets the list's length last. The item renderer reads both fields by index, so they have to be up
 * to date before numItems is set.
 */
import type { GameController } from '../../battle/runtime/GameController';
import type { HURT_TYPE } from '../../config/Const';
import { Timer } from '../../core/flow/Timer';
import { bound, listOf, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { CustomHurtStatisItem } from './CustomHurtStatisItem';

const REFILL_S = 0.1;

declare module '../../ui/view' {
  interface Contexts {
    CustomHurtStatis: { gameController: GameController };
  }
}

/** The hero's damage by its type, the highest first. */
@view
export class CustomHurtStatis extends bound(CustomComponentBase, 'ui://gamePlayerFiring/CustomHurtStatis', {
  CC_list: listOf(() => CustomHurtStatisItem),
}) {
  readonly hurtTypes: HURT_TYPE[] = [];
  totalDamage = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.list.setVirtual();
    this.list.itemRenderer = (index, row) => {
      const hurtType = this.hurtTypes[index];
      row.fillData(hurtType, this.damageOf(hurtType), this.totalDamage);
    };
    this.fill();
    Timer.callLoop(REFILL_S, () => this.fill(), this.node);
  }

  private fill(): void {
    const { hurtTypes } = this;
    const dealt = Object.keys(this.context.gameController.damageInfo) as HURT_TYPE[];
    this.totalDamage = dealt.reduce((sum, hurtType) => sum + this.damageOf(hurtType), 0);
    // The same array is kept and just the new types are added. Sorting is stable, so types with
    // equal damage hold their places between refreshes instead of swapping.
    hurtTypes.push(...dealt.filter((hurtType) => !hurtTypes.includes(hurtType)));
    hurtTypes.sort((a, b) => this.damageOf(b) - this.damageOf(a));

    this.list.numItems = hurtTypes.length;
  }

  private damageOf(hurtType: HURT_TYPE): number {
    // A type stays in hurtTypes even if damageInfo no longer has it, and then counts as 0 and
    // sinks to the end.
    return this.context.gameController.damageInfo[hurtType] ?? 0;
  }
}
