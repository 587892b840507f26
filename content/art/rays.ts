/*
 * Draws a star of beams around (0, 0), wide and narrow in turn, 22.5 degrees apart.
 */
import { range } from '../../src/config/enumerations';
import type { Part } from './drawing';

/** Beams of light that fade towards their ends; 400 across. */
export function rays(id: string, color: string): Part {
  const beams = range(0, 15).map(
    (i) =>
      `<path d="M0,0 L${i % 2 ? '-10,-200 H10' : '-22,-200 H22'}Z" transform="rotate(${22.5 * i})" fill="url(#${id})"/>`,
  );
  // Measured in the beams' own coordinates, not by their bounding boxes, so the fading starts at
  // the shared middle.
  const light = `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="200"><stop offset="0" stop-color="#fff"/><stop offset=".35" stop-color="${color}" stop-opacity=".8"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient>`;
  return { box: [-200, -200, 400, 400], svg: light + beams.join('') };
}
