/*
 * Sizes the view to the full window and its content graph to the design area, first when its
 * resources are there and again with each call of refreshEdge.
 */
import { GGraph } from '../controls/GGraph';
import { bound, view } from '../view';
import { CustomComponentBase } from './CustomComponentBase';
import { ViewManager } from './ViewManager';

/** Fills what the window shows beside the design area. */
@view
export class CustomScreenEdge extends bound(CustomComponentBase, 'ui://_framework/CustomScreenEdge', {
  cc_nodeContent: GGraph,
  cc_nodeLeft: GGraph,
  cc_nodeRight: GGraph,
  cc_nodeTop: GGraph,
  cc_nodeBottom: GGraph,
}) {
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
    // Moves the view back by the margin, so that it starts beside the design area: a margin of 40
    // gives x = -40.
    this.setPosition(-margin.x, -margin.y);
  }
}
