import { GGraph } from '../controls/GGraph';
import { view } from '../view';
import { CustomComponentBase } from './CustomComponentBase';
import { ViewManager } from './ViewManager';

/** Fills what the window shows beside the design area. */
@view('ui://_framework/CustomScreenEdge', {
  cc_nodeContent: GGraph,
  cc_nodeLeft: GGraph,
  cc_nodeRight: GGraph,
  cc_nodeTop: GGraph,
  cc_nodeBottom: GGraph,
})
export class CustomScreenEdge extends CustomComponentBase {
  declare nodeContent: GGraph;
  declare nodeLeft: GGraph;
  declare nodeRight: GGraph;
  declare nodeTop: GGraph;
  declare nodeBottom: GGraph;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    console.log('CustomScreenEdge.onResourceLoaded');
    this.refreshEdge();
  }

  /** The four edges follow the content. */
  @CustomComponentBase.requireResourceLoaded
  refreshEdge(): void {
    const { width, height, fullWidth, fullHeight, margin } = ViewManager;
    this.setSize(fullWidth, fullHeight);
    this.nodeContent.setSize(width, height);
    this.setPosition(-margin.x, -margin.y);
  }
}
