/*
 * Shows one gem hole: a page for its state and, if a gem is set, the gem's icon, attribute and
 * value.
 */
import { game_getAttributeName } from '../../config/attributes';
import { EQUIPMENT_GEMSTONE_SLOT_STATE } from '../../config/Const';
import { db } from '../../config/db';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

/** The controller's pages for holes that cannot hold a gem. */
const HOLE_PAGES: Readonly<
  Partial<Record<EQUIPMENT_GEMSTONE_SLOT_STATE, 'noSlot' | 'break' | 'corruption_breaked'>>
> = {
  [EQUIPMENT_GEMSTONE_SLOT_STATE.close]: 'noSlot',
  [EQUIPMENT_GEMSTONE_SLOT_STATE.breaked]: 'break',
  [EQUIPMENT_GEMSTONE_SLOT_STATE.corruption_breaked]: 'corruption_breaked',
};

/**
 * Percent attributes are stored as fractions: 0.125 gives +12.5%. Others are rounded down, so 7.9
 * gives +7 and -2.5 gives -3. Zero gets no plus.
 */
function gemValueText(attributeId: string, value: number): string {
  const bPercent = db.get_from_role_attribute_db(attributeId)?.bPercent;
  return (value > 0 ? '+' : '') + (bPercent ? `${(100 * value).toFixed(1)}%` : Math.floor(value));
}

/** One hole of a piece. */
@view
export class CustomGemstoneAttribute extends bound(
  CustomComponentBase,
  'ui://equipment/CustomGemstoneAttribute',
  {
    CC_ctrlState: pages('noSlot', 'break', 'corruption_breaked', 'have', 'noGemstone'),
    CC_labelEnchantName: GTextField,
    CC_labelEnchantValue: GTextField,
    CC_loaderIcon: GLoader,
  },
) {
  @CustomComponentBase.requireResourceLoaded
  fillData(state: EQUIPMENT_GEMSTONE_SLOT_STATE, gemId: string | null): void {
    const gem = gemId ? db.get_from_gemstone_db(gemId) : null;
    // The state of the hole goes first, so a broken hole keeps its page even if an id is given.
    // Otherwise the id decides, not the table row: an id without a row shows the gem page with
    // empty texts.
    this.ctrlState.selectedPage = HOLE_PAGES[state] ?? (gemId ? 'have' : 'noGemstone');
    this.loaderIcon.url = gem?.icon;
    this.labelEnchantName.text = (gem && game_getAttributeName(gem.attributeName)) ?? '';
    this.labelEnchantValue.text = gem ? gemValueText(gem.attributeName, gem.attributeValue) : '';
  }
}
