/*
 * Draws a scroll position as a grip on a track and turns a drag of the grip into a new position
 * for the pane. setDisplayPerc gives the grip its length and setScrollPerc its place, which
 * depends on that length. A drag does not move the grip itself; it only writes the share to the
 * pane.
 */
import type { BlockReader } from './BlockReader';
import { GComponent } from './GComponent';
import type { GObject } from './GObject';
import type { ScrollMotion } from './ScrollMotion';
import { type PointerEvent, UI_EVENT } from './uiEvents';

const SHORTEST_GRIP = 12;

/** Shows how much of a content is in view, and where; its grip can be dragged. */
export class GScrollBar extends GComponent {
  private pane: ScrollMotion | undefined;
  private vertical = true;
  private grip: GObject | undefined;
  private track: GObject | undefined;
  /**
   * Where on the grip the pointer took hold, along the scroll axis, so that a drag does not make
   * the grip jump to the pointer.
   */
  private offset = 0;

  protected override constructExtension(reader: BlockReader): void {
    super.constructExtension(reader);
    this.grip = this.getChild('grip');
    this.track = this.getChild('bar');
    this.grip?.on(UI_EVENT.TOUCH_BEGIN, this.press, this);
    this.grip?.on(UI_EVENT.TOUCH_MOVE, this.drag, this);
  }

  setScrollPane(pane: ScrollMotion, vertical: boolean): void {
    this.pane = pane;
    this.vertical = vertical;
  }
  /** The grip's share of the track. */
  setDisplayPerc(share: number): void {
    const { grip } = this;
    if (!grip) return;
    // A track of 200 with a share of 0.02 would give a grip of 4; it is raised to 12.
    const length = Math.max(SHORTEST_GRIP, Math.round(this.trackLength * share));
    if (this.vertical) grip.height = length;
    else grip.width = length;
    grip.visible = share > 0 && share < 1;
  }
  setScrollPerc(share: number): void {
    const { grip } = this;
    if (!grip) return;
    // The grip travels only the part of the track it does not fill: start 10, track 200, grip 50
    // and share 0.5 give 85.
    if (this.vertical) grip.y = this.trackStart + (this.trackLength - grip.height) * share;
    else grip.x = this.trackStart + (this.trackLength - grip.width) * share;
  }

  private get trackStart(): number {
    return this.track ? (this.vertical ? this.track.top : this.track.left) : 0;
  }
  private get trackLength(): number {
    const track = this.track ?? this;
    return this.vertical ? track.height : track.width;
  }

  private press(event: PointerEvent): void {
    event.stopPropagation();
    event.captureTouch();
    const at = this.grip!.globalToLocal(event.pos.x, event.pos.y);
    this.offset = this.vertical ? at.y : at.x;
  }
  private drag(event: PointerEvent): void {
    const { pane, grip } = this;
    if (!pane || !grip) return;
    const at = this.globalToLocal(event.pos.x, event.pos.y);
    const space = this.trackLength - (this.vertical ? grip.height : grip.width);
    // A grip that fills the track has nowhere to go, and the division below needs a positive
    // space.
    if (space <= 0) return;
    // The reverse of setScrollPerc: pointer 105, offset 20, start 10 and space 150 give 0.5. Past
    // the ends the share falls below 0 or rises above 1 and reaches the pane like that.
    const share = ((this.vertical ? at.y : at.x) - this.offset - this.trackStart) / space;
    if (this.vertical) pane.percY = share;
    else pane.percX = share;
  }
}
