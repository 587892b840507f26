import { roundBox } from './draw/roundBox';
import { fontOf } from './fonts';

const SIZE = 96;
const MOST_SIGNS = 12;

/** A flat box with the end of the address. The same address has the same colour everywhere. */
export function missingPicture(address: string): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = SIZE;
  const surface = canvas.getContext('2d')!;
  let hue = 0;
  // Keeps the hue within 0 to 359: "a" gives 97, and "ab" gives (97 * 31 + 98) % 360 = 225.
  for (const sign of address) hue = (hue * 31 + sign.codePointAt(0)!) % 360;
  surface.fillStyle = `hsl(${hue} 32% 42%)`;
  surface.beginPath();
  roundBox(surface, [2, 2, SIZE - 4, SIZE - 4], 14);
  surface.fill();
  surface.strokeStyle = `hsl(${hue} 40% 66%)`;
  surface.lineWidth = 3;
  surface.stroke();
  // Without a slash the index is -1, so the cut starts at 0 and keeps the whole address.
  const name = address.slice(address.lastIndexOf('/') + 1).slice(-MOST_SIGNS);
  surface.fillStyle = '#fffc';
  surface.textAlign = 'center';
  surface.textBaseline = 'middle';
  surface.font = fontOf({ family: '', size: 16, bold: false, italic: false });
  surface.fillText(name, SIZE / 2, SIZE / 2, SIZE - 14);
  return canvas;
}
