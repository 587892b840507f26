import { db } from '../../config/db';
import { GRichTextField } from '../controls/GRichTextField';
import { view } from '../view';
import { PanelBase } from '../views/PanelBase';

/** What a word of the glossary means. */
@view('ui://panelRuneExtraction/PanelEntryDesc', {
  CC_labelName: GRichTextField,
  CC_labelDesc: GRichTextField,
})
export class PanelEntryDesc extends PanelBase {
  declare context: { entryId: string };
  declare labelName: GRichTextField;
  declare labelDesc: GRichTextField;
  PANEL_NAME = 'PanelEntryDesc';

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
