/*
 * Draws the simple shapes of attachments on one reused canvas and stores the results as regions on
 * shared pages. Equal forms share one entry, found by a key of all their settings after the
 * defaults are filled in. The entries hold only for one generation of the pages; when that
 * changes, they are dropped and drawn again on demand.
 */
import type { AttachmentForm } from '../../engine/SkeletonData';
import { screen } from '../../engine/screen';
import type { Pages, Region } from './Pages';
import { roundBox } from './roundBox';

/**
 * A stored picture with its size and middle in the units of the form, y upwards. The size includes
 * the margin, so it is larger than the form's own.
 */
interface Shape {
  region: Region;
  width: number;
  height: number;
  /** Its middle. */
  x: number;
  y: number;
}

const EDGE = 2;

/** Figures of one colour that hang on skeletons, drawn once each. */
export class Shapes {
  private readonly surface: CanvasRenderingContext2D;
  private shapes = new Map<string, Shape>();
  private known = 0;

  constructor(private readonly pages: Pages) {
    this.surface = document.createElement('canvas').getContext('2d', { willReadFrequently: true })!;
  }

  get generation(): number {
    return this.pages.generation;
  }

  of({ shape = 'rect', fill, stroke, strokeWidth = 1, width = 10, height = 10 }: AttachmentForm): Shape {
    if (this.known !== this.generation) {
      this.known = this.generation;
      this.shapes = new Map();
    }
    const key = JSON.stringify([shape, fill, stroke, strokeWidth, width, height]);
    let made = this.shapes.get(key);
    if (made) return made;
    const points = typeof shape === 'string' ? null : shape;
    // A list of points alternates x and y; other shapes are centred on the origin.
    const xs = points?.filter((_, i) => i % 2 === 0) ?? [-width / 2, width / 2];
    const ys = points?.filter((_, i) => i % 2 === 1) ?? [-height / 2, height / 2];
    // Half of the stroke lies outside the outline, so a stroke of 4 makes the margin 2 + 2 = 4.
    const edge = EDGE + (stroke ? strokeWidth / 2 : 0);
    const left = Math.min(...xs) - edge;
    const top = Math.max(...ys) + edge;
    const wide = Math.max(...xs) + edge - left;
    const high = top - Math.min(...ys) + edge;
    const scale = Math.max(1, screen.scale);
    const columns = Math.ceil(wide * scale);
    const rows = Math.ceil(high * scale);

    const { surface } = this;
    // Setting the size also clears the canvas and resets its state, so transform and line join
    // have to come after it.
    surface.canvas.width = columns;
    surface.canvas.height = rows;
    // Flips y, since the canvas counts downwards: the point (`left`, `top`) lands on pixel (0, 0).
    surface.setTransform(scale, 0, 0, -scale, -left * scale, top * scale);
    surface.lineJoin = 'round';
    surface.beginPath();
    if (points) {
      for (let i = 0; i < points.length; i += 2) surface.lineTo(points[i], points[i + 1]);
      surface.closePath();
    } else if (shape === 'ellipse') surface.ellipse(0, 0, width / 2, height / 2, 0, 0, Math.PI * 2);
    else roundBox(surface, [-width / 2, -height / 2, width, height], Math.min(width, height) / 5);
    // A form with neither fill nor stroke is filled white; one with only a stroke stays hollow.
    if (fill || !stroke) {
      surface.fillStyle = fill ?? '#fff';
      surface.fill();
    }
    if (stroke) {
      surface.strokeStyle = stroke;
      surface.lineWidth = strokeWidth;
      surface.stroke();
    }
    made = {
      region: this.pages.add(surface, columns, rows),
      width: columns / scale,
      height: rows / scale,
      x: left + columns / scale / 2,
      y: top - rows / scale / 2,
    };
    this.shapes.set(key, made);
    return made;
  }
}
