/*
 * Shows name, description, icon and quality of one rune, looked up by the id in the panel's
 * context.
 */
import { db } from '../../config/db';
import { clamp } from '../../core/helpers/values';
import { showQualityName } from '../../items/qualityLook';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { bound, own, pages, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { CustomRankDetailRuneItem } from './CustomRankDetailRuneItem';

declare module '../../ui/view' {
  interface Contexts {
    PanelRankRoleRuneDetail: { runeId: string };
  }
}

/**
 * The number of pages of `ctrlQuality`, and so the highest quality with a page of its own.
 */
const QUALITIES = 9;

@view
export class PanelRankRoleRuneDetail extends bound(PopupBase, 'ui://rankDetail/PanelRankRoleRuneDetail', {
  CC_ctrlQuality: pages(QUALITIES),
  CC_itemRune: own(() => CustomRankDetailRuneItem),
  CC_labelName: GTextField,
  CC_labelDesc: GRichTextField,
}) {
  override PANEL_NAME = '关卡排行榜角色符文详情界面';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const rune = db.get_from_rune_db(this.context.runeId, true);
    // An unknown rune leaves the panel open with nothing filled in.
    if (!rune) return;
    this.labelName.text = rune.name;
    this.labelDesc.text = rune.desc;
    this.itemRune.fillData(rune.id);
    // Qualities count from 1 and pages from 0: quality 3 selects page 2. Values outside the range
    // take the nearest end, so 0 gives page 0 and 77 gives page 8.
    this.ctrlQuality.selectedIndex = clamp(rune.quality, 1, QUALITIES) - 1;
    showQualityName(this.labelName, rune.quality);
  }
}
