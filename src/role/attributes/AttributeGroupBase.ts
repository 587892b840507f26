/*
 * Builds one group of the attribute detail page. Subclasses supply the category; on loading, the
 * table rows of that category that are marked for display become list items, and the group then
 * sets its own height.
 */
import type { ATTRIBUTE_CATEGORY } from '../../config/Const';
import { db } from '../../config/db';
import { listOf, withChildren } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { SCALED_ATTRIBUTES, scaledValueOf } from '../fightPower';
import { mgrRole } from '../mgrRole';
import { CustomAttributeDetailItem } from './CustomAttributeDetailItem';

const HEADING_HEIGHT = 60;

/** Lists the hero's attributes of one category as they are when it loads, and is as high as they need. */
export abstract class AttributeGroupBase extends withChildren(CustomComponentBase, {
  CC_listItems: listOf(() => CustomAttributeDetailItem),
}) {
  protected abstract get category(): ATTRIBUTE_CATEGORY;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { baseData } = mgrRole.getBatchData();
    const shown = Object.values(db.get_role_attribute_db()).filter(
      (row) => row.showCategory === this.category && row.bShowInDetainPanel,
    );
    // Scaled attributes are shown with their ratios applied: ATTACK 100 with a base ratio of 0.2
    // and a final ratio of 0.1 reads 100 * 1.2 * 1.1 = 132.
    this.listItems.fill(shown, (row, { attributeId: id }) =>
      row.fillData(id, SCALED_ATTRIBUTES.includes(id) ? scaledValueOf(baseData, id) : (baseData[id] ?? 0)),
    );
    this.listItems.resizeToFit();
    // Needs the list's fitted height, so the resize must come first.
    this.height = this.listItems.height + HEADING_HEIGHT;
  }
}
