import { db } from '../../config/db';
import { GRichTextField } from '../controls/GRichTextField';
import { bound, view } from '../view';
import { FguiViewLayer } from '../views/FguiViewLayer';
import { PanelBase } from '../views/PanelBase';

declare module '../view' {
  interface Contexts {
    PanelEntryDesc: { entryId: string };
  }
}

/** What a word of the glossary means. */
@view
export class PanelEntryDesc extends bound(PanelBase, 'ui://panelRuneExtraction/PanelEntryDesc', {
  CC_labelName: GRichTextField,
  CC_labelDesc: GRichTextField,
}) {
  PANEL_NAME = 'PanelEntryDesc';

  /** The cards of gear and items, whose words open this dialog, lie on that layer. */
  override getFguiViewLayer(): FguiViewLayer {
    return FguiViewLayer.tip;
  }
  override isClickShadowClose(): boolean {
    return true;
  }
  override useOpenTween(): boolean {
    return true;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const row = db.get_from_entry_desc_db(this.context.entryId);
    if (!row) return;
    this.labelName.text = row.name;
    this.labelDesc.text = row.desc;
  }
}
