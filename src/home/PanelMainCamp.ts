/*
 * Binds the camp's panel to its layout and gives its page node to `CustomMainCampPage`, which does
 * the work.
 */
import { bound, own, view } from '../ui/view';
import { PageBase } from '../ui/views/PageBase';
import { CustomMainCampPage } from './CustomMainCampPage';

@view
export class PanelMainCamp extends bound(PageBase, 'ui://mainCamp/PanelMainCamp', {
  CC_nodePage: own(() => CustomMainCampPage),
}) {
  override PANEL_NAME = 'PanelMainCamp';
}
