import { Renderer } from './Renderer';
import type { Skeleton } from './Skeleton';

/** Draws `figure` faintly once more in its place, so that it shows through all that covers it. */
export class SeenThrough extends Renderer {
  figure: Skeleton | undefined;
}
