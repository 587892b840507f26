import { bound, own, view } from '../ui/view';
import { CustomMainCampPage } from './CustomMainCampPage';
import { PagePanelBase } from './PagePanelBase';

@view
export class PanelMainCamp extends bound(PagePanelBase, 'ui://mainCamp/PanelMainCamp', {
  CC_nodePage: own(() => CustomMainCampPage),
}) {
  override PANEL_NAME = 'PanelMainCamp';
}
