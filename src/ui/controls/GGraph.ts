/*
 * Keeps the description of one shape and redraws it whenever something that is part of the drawing
 * changes. The draw methods and the package reader both fill the same fields and end in
 * `updateGraph`, which clears the old drawing and builds the path anew. Size, pivot and alpha are
 * worked into the path and its colours, so a change of these draws again, provided a shape has
 * been set. Shape points have y down from the top left corner, while the path has y up from the
 * pivot.
 */
import { Graphics } from '../../platform/engine/Graphics';
import { Color } from '../../platform/math/Color';
import type { BlockReader } from '../../platform/toolkit/BlockReader';
import { SHAPE } from '../../platform/toolkit/blocksOf';
import { GObject, type ObjectProp } from '../../platform/toolkit/GObject';
import { GEAR_SLOT } from '../../platform/toolkit/gears';
import { GUIConfig } from './GUIConfig';
import { readSortingOrder } from './readSortingOrder';

/** A drawn shape. */
export class GGraph extends GObject {
  private readonly _graphics: Graphics;
  /**
   * Zero until a shape is set; the setters and handlers redraw only when it is not zero.
   */
  private _type = 0;
  private _lineSize = 1;
  private readonly _lineColor = new Color(0, 0, 0);
  private readonly _fillColor = new Color();
  /**
   * Four radii may be stored, but only the first is drawn.
   */
  private _cornerRadius: readonly number[] | undefined;
  private _polygonPoints: readonly number[] | undefined;
  private _sides = 0;
  private _startAngle = 0;
  private _distances: readonly number[] | undefined;
  /**
   * Whether the graphics hold a path that has to be cleared before the next one.
   */
  private _hasContent = false;

  constructor() {
    super();
    // A graph lets touches through unless it is made touchable afterwards.
    this.touchable = false;
    this._graphics = this.node.addComponent(Graphics);
    if (GUIConfig.isSupportSorting2D) this.setSorting2DOrder(0);
  }

  drawRect(
    lineSize: number,
    lineColor: Readonly<Color>,
    fillColor: Readonly<Color>,
    cornerRadius?: readonly number[],
  ): void {
    // A call without radii also removes those of an earlier rectangle.
    this._cornerRadius = cornerRadius;
    this.draw(SHAPE.rect, lineSize, lineColor, fillColor);
  }
  drawEllipse(lineSize: number, lineColor: Readonly<Color>, fillColor: Readonly<Color>): void {
    this.draw(SHAPE.ellipse, lineSize, lineColor, fillColor);
  }
  /** Points as x0, y0, x1, y1 …, y down. */
  drawPolygon(
    lineSize: number,
    lineColor: Readonly<Color>,
    fillColor: Readonly<Color>,
    points: readonly number[],
  ): void {
    // The array is kept, not copied, so a later change to it by the caller shows at the next
    // redraw and in hit tests at once.
    this._polygonPoints = points;
    this.draw(SHAPE.polygon, lineSize, lineColor, fillColor);
  }
  /** `distances` scale the radius of each corner. */
  drawRegularPolygon(
    lineSize: number,
    lineColor: Readonly<Color>,
    fillColor: Readonly<Color>,
    sides: number,
    startAngle = 0,
    distances?: readonly number[],
  ): void {
    this._sides = sides;
    this._startAngle = startAngle;
    this._distances = distances;
    this.draw(SHAPE.regular, lineSize, lineColor, fillColor);
  }
  clearGraphics(): void {
    this._type = SHAPE.none;
    this._hasContent = false;
    this._graphics.clear();
  }

  /** The colour of the filling. */
  get color(): Readonly<Color> {
    return this._fillColor;
  }
  set color(value: Readonly<Color>) {
    this._fillColor.copy(value);
    // Only this setter tells the gear; the draw methods and the package reader write the fill
    // colour directly.
    this.notifyGear(GEAR_SLOT.color);
    if (this._type) this.updateGraph();
  }
  override getProp(prop: ObjectProp): any {
    return prop === 'Color' ? this.color : super.getProp(prop);
  }
  override setProp(prop: ObjectProp, value: any): void {
    if (prop === 'Color') this.color = value;
    else super.setProp(prop, value);
  }

  setSorting2DOrder(order: number): void {
    if (GUIConfig.isSupportSorting2D) this.node.zIndex = order;
  }

  override setup_beforeAdd(reader: BlockReader): void {
    super.setup_beforeAdd(reader);
    const order = readSortingOrder(this.data, 'GGraph');
    if (order !== undefined) this.setSorting2DOrder(order);
    if (!reader.seek(5)) return;
    const type = reader.byte();
    if (!type) return;
    // The fields are read in the order in which they are stored, each moving the reader on. They
    // are written without the setters, so that the shape is drawn once, when it is complete.
    this._type = type;
    this._lineSize = reader.int32();
    this._lineColor.copy(reader.color());
    this._fillColor.copy(reader.color());
    // All four have to be read, though one is used, or the fields after them would be read from
    // the wrong place.
    if (reader.bool()) this._cornerRadius = [reader.float(), reader.float(), reader.float(), reader.float()];
    if (type === SHAPE.polygon) this._polygonPoints = floats(reader, reader.int16());
    else if (type === SHAPE.regular) {
      this._sides = reader.int16();
      this._startAngle = reader.float();
      this._distances = floats(reader, reader.int16());
    }
    this.updateGraph();
  }

  override hitTest(x: number, y: number): GObject | undefined {
    if (!super.hitTest(x, y)) return undefined;
    const points = this._type === SHAPE.polygon ? this._polygonPoints : undefined;
    // The inherited test comes first, and a polygon then narrows it to its outline. Other shapes
    // can be hit in their corners too.
    return !points || isInside(points, x, y) ? this : undefined;
  }

  protected override handleSizeChanged(): void {
    super.handleSizeChanged();
    if (this._type) this.updateGraph();
  }
  protected override handleAnchorChanged(): void {
    if (this._type) this.updateGraph();
  }
  protected override handleAlphaChanged(): void {
    super.handleAlphaChanged();
    if (this._type) this.updateGraph();
  }
  protected override handleGreyedChanged(): void {
    // Grey is a switch on the graphics, so the path need not be drawn again.
    this._graphics.grayscale = this.isGrey;
  }

  private draw(type: number, lineSize: number, lineColor: Readonly<Color>, fillColor: Readonly<Color>): void {
    this._type = type;
    this._lineSize = lineSize;
    this._lineColor.copy(lineColor);
    this._fillColor.copy(fillColor);
    this.updateGraph();
  }

  private updateGraph(): void {
    const { _graphics: graphics, width, height, _lineSize: line, alpha } = this;
    if (this._hasContent) graphics.clear();
    this._hasContent = false;
    // An object without an area shows nothing, but keeps its shape and draws it once it gets a
    // size.
    if (!width || !height) return;
    const x0 = -this.pivotX * width;
    const y0 = this.pivotY * height;
    // The outlines of rectangles and ellipses run `line` inside the edge. With a line of 2 and a
    // width of 100 the path goes from 2 to 98, and a stroke 4 wide reaches from 0 to 100.
    graphics.lineWidth = 2 * line;
    graphics.strokeColor = faded(this._lineColor, alpha);
    graphics.fillColor = faded(this._fillColor, alpha);
    if (this._type === SHAPE.rect) {
      // A 100 by 60 object with pivot 0, 0 and a line of 1 gives x 1, y -59, width 98 and height
      // 58.
      const box = [x0 + line, y0 - height + line, width - 2 * line, height - 2 * line] as const;
      if (this._cornerRadius) graphics.roundRect(...box, this._cornerRadius[0]);
      else graphics.rect(...box);
    } else if (this._type === SHAPE.ellipse) {
      graphics.ellipse(x0 + width / 2, y0 - height / 2, width / 2 - line, height / 2 - line);
    } else {
      const points = this._type === SHAPE.polygon ? (this._polygonPoints ?? []) : this.regularPoints();
      // The bound skips a last x that has no y.
      for (let i = 0; i + 1 < points.length; i += 2) {
        const x = x0 + points[i];
        const y = y0 - points[i + 1];
        if (i) graphics.lineTo(x, y);
        else graphics.moveTo(x, y);
      }
      graphics.close();
    }
    // The stroke goes first, so an opaque filling covers its inner half and leaves a border as
    // wide as `line`.
    if (line) graphics.stroke();
    if (this._fillColor.a) graphics.fill();
    this._hasContent = true;
  }

  private regularPoints(): number[] {
    const radius = Math.min(this.width, this.height) / 2 - this._lineSize;
    const points: number[] = [];
    for (let i = 0; i < this._sides; i++) {
      const angle = (this._startAngle * Math.PI) / 180 + (i * 2 * Math.PI) / this._sides;
      // A corner without a usable number keeps the full radius.
      const given = this._distances?.[i];
      const length = radius * (typeof given === 'number' && !Number.isNaN(given) ? given : 1);
      // For 100 by 100, a line of 1 and 4 sides the radius is 49, and the corners are 98,49, then
      // 49,98, then 0,49, then 49,0.
      points.push(radius + length * Math.cos(angle), radius + length * Math.sin(angle));
    }
    return points;
  }
}

function floats(reader: BlockReader, count: number): number[] {
  return Array.from({ length: count }, () => reader.float());
}

/**
 * Returns a new colour, so that the stored one keeps its own alpha; fading it in place would add
 * up with each redraw.
 */
function faded(color: Readonly<Color>, alpha: number): Color {
  return new Color(color.r, color.g, color.b, color.a * alpha);
}

/** Counts the edges that a line from the point to the side crosses. */
function isInside(points: readonly number[], x: number, y: number): boolean {
  // Each crossing flips the answer, so an odd number means inside. In a square from 0 to 10 the
  // point 5,5 crosses only the edge at x = 10, while 15,5 crosses none.
  let inside = false;
  const count = points.length / 2;
  for (let i = 0, j = count - 1; i < count; j = i++) {
    const [xi, yi, xj, yj] = [points[2 * i], points[2 * i + 1], points[2 * j], points[2 * j + 1]];
    // The first half is false for level edges, so the division never has a zero divisor. It also
    // counts a corner shared by two edges that go on in the same direction just once.
    if (yi > y !== yj > y && x < ((xj - xi) * (y - yi)) / (yj - yi) + xi) inside = !inside;
  }
  return inside;
}
