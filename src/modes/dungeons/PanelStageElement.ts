/*
 * Binds the base dungeon panel to its UI resource and hands it mgrElementDungeons as the manager
 * to work with.
 */
import { bound, view } from '../../ui/view';
import { DungeonPanelBase } from './DungeonPanelBase';
import { mgrElementDungeons } from './mgrElementDungeons';

@view
export class PanelStageElement extends bound(DungeonPanelBase, 'ui://stage/PanelStageElement') {
  override PANEL_NAME = '元素秘境界面';

  protected get manager() {
    return mgrElementDungeons;
  }
}
