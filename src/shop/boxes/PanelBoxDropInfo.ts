/*
 * Shows the drop rates and guarantees of one kind of box for a level that the player can change
 * with two arrows. The first display and both arrows go through `showLevel`, which limits the
 * wanted level, keeps it in `shownLevel` and refills the texts and rows from the config.
 */
import { db } from '../../config/db';
import { clamp } from '../../core/helpers/values';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, own, pages, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { boxGuaranteesOf, boxRatesOf } from './boxRules';
import { CustomShopBoxProbobilityItem } from './CustomShopBoxProbobilityItem';
import { mgrBoxLottery } from './mgrBoxLottery';

declare module '../../ui/view' {
  interface Contexts {
    PanelBoxDropInfo: { category: 'GEMSTONE' | 'RUNE' };
  }
}

/**
 * The digits that end the names of the rate nodes. They count from 1, so row 1 takes `rates[0]`.
 */
const ROWS = [1, 2, 3, 4, 5, 6, 7, 8] as const;
const RATE = own(() => CustomShopBoxProbobilityItem);

/** The odds of a kind of box, up to one level ahead of the player's. */
@view
export class PanelBoxDropInfo extends bound(PopupBase, 'ui://shop/PanelBoxDropInfo', {
  CC_buttonArrowLeft: [GButton, 'onClickLeft'],
  CC_buttonArrowRight: [GButton, 'onClickRight'],
  CC_labelGuarantee: GTextField,
  CC_labelLevel: GTextField,
  CC_nodeProbobility1: RATE,
  CC_nodeProbobility2: RATE,
  CC_nodeProbobility3: RATE,
  CC_nodeProbobility4: RATE,
  CC_nodeProbobility5: RATE,
  CC_nodeProbobility6: RATE,
  CC_nodeProbobility7: RATE,
  CC_nodeProbobility8: RATE,
  CC_pageCtrl: pages('GEMSTONE', 'RUNE'),
}) {
  override PANEL_NAME = '宝箱掉落信息';
  private shownLevel = 1;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.pageCtrl.selectedPage = this.context.category;
    this.showLevel(mgrBoxLottery.getLevel(this.context.category));
  }

  onClickLeft(): void {
    this.showLevel(this.shownLevel - 1);
  }

  onClickRight(): void {
    this.showLevel(this.shownLevel + 1);
  }

  private showLevel(wanted: number): void {
    const { category } = this.context;
    // A player on level 4 of 10 can look up to level 5. On level 10 the maximum wins over 11, so
    // no level past the table is asked for.
    const last = Math.min(mgrBoxLottery.getMaxLevel(category), mgrBoxLottery.getLevel(category) + 1);
    // A dimmed arrow can still be tapped. The clamp then gives the same level again, and the panel
    // is only redrawn.
    this.shownLevel = clamp(wanted, 1, last);
    this.labelLevel.text = `LV.${this.shownLevel}`;
    this.buttonArrowLeft.alpha = this.shownLevel > 1 ? 1 : 0.35;
    this.buttonArrowRight.alpha = this.shownLevel < last ? 1 : 0.35;
    const level = db.get_from_box_lottery_level_db(category, this.shownLevel);
    const rates = level ? boxRatesOf(level) : [];
    for (const number of ROWS) {
      const [row, rate] = [this[`nodeProbobility${number}`], rates[number - 1]];
      // Rows without a rate are hidden. If the level has no config row, `rates` is empty and all
      // eight disappear.
      row.visible = !!rate;
      if (rate) row.fillData(rate);
    }
    // The guarantees arrive with the rarer first, and `reverse` puts the more common one at the
    // front of the sentence. `least` is the first rate of the guaranteed ones, so the text is
    // right as long as the drop table lists its entries by rising quality.
    this.labelGuarantee.text = (level ? boxGuaranteesOf(level) : [])
      .map(({ boxes, rates: [least] }) => `${boxes}次内必得${least.quality}阶或以上`)
      .reverse()
      .join('，');
  }
}
