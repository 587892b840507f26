import { Color } from '../math/Color';

/** The grey that is as bright as a colour. */
export function greyOf(color: Readonly<Color>): Color {
  const grey = Math.round(color.r * 0.299 + color.g * 0.587 + color.b * 0.114);
  return new Color(grey, grey, grey, color.a);
}
