import { Renderer } from './Renderer';
import type { Skeleton } from './Skeleton';

/** Draws a figure faintly once more where that one stands, so that it shows through all that its own node lies behind. */
export class SeenThrough extends Renderer {
  figure: Skeleton | undefined;
}
