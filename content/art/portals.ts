/*
 * Draws a portal around (0, 0) from back to front: a disc with a gradient, curved streaks, a ring
 * of stones and small lights on them; the finished whirl is then moved to the middle of its box.
 */
import { box, INK, line, oval, type Part } from './drawing';
import { times } from './landscapes';

/** A whirl in a ring of stones. The id counts for the whole sheet. */
export function portal(id: string, light: string, deep: string): Part {
  const around = (count: number, svg: string) =>
    times(count, (i) => `<g transform="rotate(${(360 * i) / count})">${svg}</g>`);
  const svg =
    `<radialGradient id="${id}"><stop offset="0" stop-color="#fff8e8"/><stop offset="0.3" stop-color="${light}"/><stop offset="1" stop-color="${deep}"/></radialGradient>` +
    oval(0, 0, 88, 88, `url(#${id})`) +
    `<g stroke-linecap="round" opacity="0.75">${around(5, line('M10,0 C40,-6 54,-34 28,-66', light, 7))}</g>` +
    `<g stroke="${INK}" stroke-width="4">${around(12, box(-21, -106, 42, 28, 8, '#8f8799'))}</g>` +
    around(6, oval(0, -92, 6, 6, light));
  // The stones reach 106 upwards, 108 with half their outline, which 110 on each side still holds.
  return { box: [0, 0, 220, 220], svg: `<g transform="translate(110 110)">${svg}</g>` };
}
