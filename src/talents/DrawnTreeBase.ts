import { GComponent } from '../platform/toolkit/GComponent';
import type { GList } from '../platform/toolkit/GList';
import type { GObject } from '../platform/toolkit/GObject';
import { withChildren } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import type { TalentTree } from './TalentTree';

const MARGIN = 180;

export interface Drawing {
  layerGap: number;
  /** The room below the root and above the top. */
  margin?: number;
  /** False leaves two talents of the middle column unjoined, for a layout with a trunk of its own. */
  bJoinMiddle: boolean;
  lineOf(from: string, to: string, length: number): GObject;
  nodeOf(id: string): GObject;
}

/** A talent tree in three columns, which grows upward from its root. It is the first row of its screen's list. */
export class DrawnTreeBase extends withChildren(CustomComponentBase, {
  CC_singleAnchor: GComponent,
  CC_leftAnchor: GComponent,
  CC_rightAnchor: GComponent,
}) {
  /** The height that the screen opens on. */
  cursorY = 0;
  /** By talent. */
  readonly nodes: Record<string, GObject> = {};
  private layerGap = 0;
  private margin = MARGIN;

  scrollToCursor(list: GList): void {
    const { scrollPane, width, height } = list;
    list.ensureLayout();
    scrollPane?.scrollToView({ x: 0, y: this.cursorY - height / 2, width, height }, true);
  }

  protected yOfLayer(layer: number): number {
    return this.height - this.margin - this.layerGap * (layer - 1);
  }

  protected draw(
    tree: TalentTree,
    { layerGap, margin = MARGIN, bJoinMiddle, lineOf, nodeOf }: Drawing,
  ): void {
    this.layerGap = layerGap;
    this.margin = margin;
    this.height = 2 * margin + layerGap * Math.max(0, tree.layerCount - 1);
    const { places, edges } = tree.layOut();
    const anchors = { middle: this.singleAnchor, left: this.leftAnchor, right: this.rightAnchor };
    const placeOf = (id: string) => {
      const { column, layer } = places.get(id)!;
      return { column, x: anchors[column].x, y: this.yOfLayer(layer) };
    };

    for (const [from, to] of edges) {
      const [start, end] = [placeOf(from), placeOf(to)];
      if (!bJoinMiddle && start.column === 'middle' && end.column === 'middle') continue;
      const length = Math.hypot(end.x - start.x, end.y - start.y);
      const line = this.put(lineOf(from, to, length), (start.x + end.x) / 2, (start.y + end.y) / 2);
      line.rotation = (Math.asin((end.x - start.x) / length) * 180) / Math.PI;
    }
    for (const id of places.keys()) this.nodes[id] = this.put(nodeOf(id), placeOf(id).x, placeOf(id).y);
  }

  protected put<T extends GObject>(child: T, x: number, y: number): T {
    this.addChild(child);
    child.setPosition(x, y);
    return child;
  }
}
