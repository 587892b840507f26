/*
 * Hands the bonus panel the summed attributes of every owned title, borne or not, added up afresh
 * at each getBonus call.
 */
import type { Attributes } from '../role/attributeSums';
import { bound, view } from '../ui/view';
import { BonusPanelBase } from './BonusPanelBase';
import { mgrTitle } from './mgrTitle';

@view
export class PanelTitleAddAtt extends bound(BonusPanelBase, 'ui://playerInfo/PanelTitleAddAtt') {
  override PANEL_NAME = '称号加成';

  protected getBonus(): Attributes {
    return mgrTitle.getTitleAttributes();
  }
}
