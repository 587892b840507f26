import type { SHOP_CATEGORY } from '../../config/Const';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { type ICaller, MsgHandler } from '../../core/bus/MsgHandler';
import type { GList } from '../../platform/toolkit/GList';
import { ownRole } from '../../role/ownRole';
import { mgrShop } from './mgrShop';
import { type Good, listedGoods } from './shopRules';

export interface GoodsListPlan {
  category: SHOP_CATEGORY;
  /** Free goods that have been taken are left out. */
  bHidesTaken?: boolean;
  bIgnoresSync?: boolean;
  /** Called to fill the view's purses; an empty shop leaves them as they are. */
  onFill(first: Good): void;
}

/** Keeps a view's list filled with the goods of one shop. Its view calls `update` in every frame. */
export class GoodsList {
  private bStale = false;

  constructor(
    view: ICaller,
    private readonly list: Pick<GList<{ fillData(goodId: string): void }>, 'fill' | 'setVirtual'>,
    private readonly plan: GoodsListPlan,
  ) {
    const mark = (): void => {
      this.bStale = true;
    };
    MsgHandler.registerListeners(view, {
      [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: mark,
      ...(!plan.bIgnoresSync && { [MESSAGE.SHOP_SYNC]: mark }),
    });
    list.setVirtual();
  }

  update(): void {
    if (this.bStale) this.fill();
  }

  fill(): void {
    const { category, bHidesTaken, onFill } = this.plan;
    this.bStale = false;
    const goods = listedGoods(ownRole, category).filter(
      ({ id }) => !(bHidesTaken && mgrShop.isFreeGoodSaleOut(id)),
    );
    this.list.fill(goods, (row, { id }) => row.fillData(id));
    if (goods.length) onFill(goods[0]);
  }
}
