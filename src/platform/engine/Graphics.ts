/*
 * Records drawing calls as small tuples instead of drawing them. Shapes, path steps, stroke and
 * fill all go through add, which appends to one list and raises the version inherited from
 * Renderer. Whoever draws reads the list through calls and can tell by the version whether it has
 * changed. Order is kept, so a stroke or fill stands after the shapes added before it.
 */
import { Color } from '../math/Color';
import { registerComponent } from './componentRegistry';
import { Renderer } from './Renderer';

/** One call: its name, then its numbers, or the colour and width that it was made with. */
export type GraphicsCall =
  | readonly ['move' | 'line', x: number, y: number]
  | readonly ['rect', x: number, y: number, width: number, height: number]
  | readonly ['roundRect', x: number, y: number, width: number, height: number, radius: number]
  | readonly ['circle', x: number, y: number, radius: number]
  | readonly ['ellipse', x: number, y: number, radiusX: number, radiusY: number]
  | readonly ['close']
  | readonly ['stroke', color: Readonly<Color>, width: number]
  | readonly ['fill', color: Readonly<Color>];

/** A drawing: the calls are kept, and the screen draws them again when they change. */
export class Graphics extends Renderer {
  lineWidth = 1;
  strokeColor: Readonly<Color> = Color.BLACK;
  fillColor: Readonly<Color> = Color.WHITE;
  private _calls: GraphicsCall[] = [];

  get calls(): readonly GraphicsCall[] {
    return this._calls;
  }

  moveTo(x: number, y: number): void {
    this.add(['move', x, y]);
  }
  lineTo(x: number, y: number): void {
    this.add(['line', x, y]);
  }
  close(): void {
    this.add(['close']);
  }
  rect(x: number, y: number, width: number, height: number): void {
    this.add(['rect', x, y, width, height]);
  }
  roundRect(x: number, y: number, width: number, height: number, radius: number): void {
    this.add(['roundRect', x, y, width, height, radius]);
  }
  circle(x: number, y: number, radius: number): void {
    this.add(['circle', x, y, radius]);
  }
  ellipse(x: number, y: number, radiusX: number, radiusY: number): void {
    this.add(['ellipse', x, y, radiusX, radiusY]);
  }
  stroke(): void {
    // The colour is copied, or a colour object that is altered later would change strokes already
    // recorded.
    this.add(['stroke', new Color().copy(this.strokeColor), this.lineWidth]);
  }
  fill(): void {
    this.add(['fill', new Color().copy(this.fillColor)]);
  }
  clear(): void {
    if (!this._calls.length) return;
    // A new array, so a list handed out earlier keeps its entries; add extends the list in place,
    // where only the version shows the change.
    this._calls = [];
    this.version++;
  }

  private add(call: GraphicsCall): void {
    this._calls.push(call);
    this.version++;
  }
}

registerComponent('Graphics', Graphics);
