/*
 * Draws an item with icon, quality frame, amount and, for runes, the core they belong to. The type
 * of the cell decides how the amount is written. If the data names a conversion, the face shows
 * the original item first and then turns into the other by an animation; each new fill stops that
 * animation before it draws.
 */
import { flooredPercentText } from '../config/attributes';
import { ITEM_ID } from '../config/Const';
import { db } from '../config/db';
import { formatSigal2Chinese } from '../core/helpers/numbers';
import { mgrGame } from '../login/mgrGame';
import { stopTweensOf, tween } from '../platform/engine/Tween';
import { GComponent } from '../platform/toolkit/GComponent';
import { GLoader } from '../platform/toolkit/GLoader';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { bound, FLAG, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { completeCellData, frameEffectOf, type ItemCellData, onCellClick } from './itemCell';

const AMOUNT_TEXTS: Readonly<Record<NonNullable<ItemCellData['type']>, (data: ItemCellData) => string>> = {
  // A missing amount leaves the label empty, but an amount of 0 is still written.
  item: ({ amount }) => (amount == null ? '' : `x${formatSigal2Chinese(amount)}`),
  drop: ({ amount = 0 }) => flooredPercentText(amount),
  // Only the held part is coloured when it falls short: with 3 of 5 the 3 is coloured, with 5 of 5
  // nothing is.
  material: ({ amount = 0, needAmount = 0 }) =>
    `${amount >= needAmount ? amount : `[color=#fa9796]${amount}[/color]`}/${needAmount}`,
};

/** The face of an item cell for all that is neither equipment nor a pet. */
@view
export class CustomNormalItem extends bound(CustomComponentBase, 'ui://itemEff/CustomNormalItem', {
  CC_ctrlSelected: FLAG,
  CC_labelAmount: GRichTextField,
  CC_loaderCore: GLoader,
  CC_loaderIcon: GLoader,
  CC_loaderKuang: GLoader,
  CC_loaderKuangEff: GLoader,
  CC_nodeContent: GComponent,
}) {
  cellData: ItemCellData | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Registered once. The handler is read from the current data at the click, so a refill changes
    // it without registering again.
    onCellClick(this.nodeContent, () => this.cellData?.fOnClick?.());
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(data: ItemCellData): void {
    const { itemId, type, bSelected, convertItemId, convertItemAmount } = completeCellData(data);
    this.cellData = data;
    // A conversion that is still on its way would put the former item back.
    stopTweensOf(this.nodeContent);
    // A stopped conversion may leave the content at a tenth of its size.
    this.nodeContent.setScale(1, 1);

    this.showItem(itemId);
    this.loaderKuangEff.url = frameEffectOf(db.get_from_item_db(itemId)?.quality);
    this.labelAmount.text = AMOUNT_TEXTS[type](data);
    this.ctrlSelected.selectedPage = `${bSelected}`;
    const rune = db.get_from_rune_db(itemId, true);
    // For anything but a rune this clears the core, which a former fill may have set.
    this.loaderCore.url = rune && db.get_from_role_core_db(rune.withCoreId)?.iconSmall;
    // Needs both the item and a nonzero amount; otherwise the original item stays.
    if (convertItemId && convertItemAmount) this.convertTo(convertItemId, convertItemAmount);
  }

  private showItem(itemId: string): void {
    const item = db.get_from_item_db(itemId);
    const bAvatar = itemId === ITEM_ID.HEAD_CHGANNEL;
    this.loaderKuang.url = item && db.get_from_universal_quality_db(item.quality)?.qualityBgFromItem;
    // Set on every call, because the loader is reused: an ordinary item must not keep the
    // extension of an avatar.
    this.loaderIcon.remoteExtension = bAvatar ? '.jpg' : '';
    this.loaderIcon.url = bAvatar ? mgrGame.avatarUrl : item?.icon;
  }

  /**
   * Waits 0.3 s, shrinks for 0.2 s, swaps the item at its smallest and grows back, 0.7 s in all.
   * The new amount is written without the "x", so 50 reads "50".
   */
  private convertTo(itemId: string, amount: number): void {
    tween(this.nodeContent)
      .delay(0.3)
      .to(0.2, { scaleX: 0.1, scaleY: 0.1 }, { easing: 'sineIn' })
      .call(() => {
        this.showItem(itemId);
        this.labelAmount.text = String(amount);
      })
      .to(0.2, { scaleX: 1, scaleY: 1 }, { easing: 'backOut' })
      .start();
  }
}
