/*
 * Holds small SVG pictures that belong to no single theme, each as a box and its markup drawn
 * around its own (0, 0). What lies outside a box is lost on a sheet, because `sheetOf` cuts each
 * part off at its box. The keys `shadow`, `heroRing`, `coin` and `arrow` are also the ends of
 * `art/common/` paths in the prefab plans, so renaming one means changing both.
 */
import { INK, oval, type Part, path } from './drawing';

/**
 * Unlike `part`, this puts no dark line around the markup: a drawing that needs one writes its own
 * `INK` strokes, and the shadow stays without.
 */
const plain = (box: Part['box'], svg: string): Part => ({ box, svg });

/** Pictures that several things share. */
export const COMMON: Readonly<Record<string, Part>> = {
  shadow: plain(
    [-50, -16, 100, 32],
    `<defs><radialGradient id="ground"><stop offset="0" stop-color="#140a1c" stop-opacity=".5"/><stop offset=".6" stop-color="#140a1c" stop-opacity=".32"/><stop offset="1" stop-color="#140a1c" stop-opacity="0"/></radialGradient></defs>${oval(0, 0, 49, 15, 'url(#ground)')}`,
  ),
  heroRing: plain(
    [-64, -26, 128, 52],
    oval(
      0,
      0,
      58,
      20,
      '#7dff8a',
      `fill-opacity=".22" stroke="${INK}" stroke-opacity=".35" stroke-width="9"`,
    ) + oval(0, 0, 58, 20, 'none', 'stroke="#b8ffb0" stroke-width="5"'),
  ),
  coin: plain(
    [-20, -20, 40, 40],
    oval(0, 0, 17, 17, '#f5b93a', `stroke="${INK}" stroke-width="3"`) +
      oval(0, 0, 11.5, 11.5, '#ffdf7a') +
      path('M-4.5,-4.5 L4.5,-4.5 L4.5,4.5 L-4.5,4.5Z', '#c47a22'),
  ),
  arrow: plain(
    [-40, -10, 80, 20],
    `<g stroke="${INK}" stroke-width="2.4" stroke-linejoin="round">${path('M-30,-2 L26,-2 L26,2 L-30,2Z', '#c99a5a')}${path('M22,-8 L38,0 L22,8Z', '#dfe8f2')}${path('M-38,-7 L-24,-7 L-28,0 L-24,7 L-38,7 L-33,0Z', '#e0564a')}</g>`,
  ),
  chain: plain(
    [-11, 0, 22, 300],
    Array.from({ length: 10 }, (_, i) =>
      [
        [INK, 8],
        ['#b9c4d2', 4],
      ]
        .map(([color, width]) =>
          oval(0, 15 + 30 * i, i % 2 ? 2 : 7, 16, 'none', `stroke="${color}" stroke-width="${width}"`),
        )
        .join(''),
    ).join(''),
  ),
  hook: plain(
    [-40, -50, 80, 100],
    `<g stroke="${INK}" stroke-width="4" stroke-linejoin="round">${path('M-7,8 L-7,-14 C-30,-22 -22,-47 4,-46 C30,-45 40,-18 28,14 C24,-12 18,-30 4,-31 C-6,-31 -4,-25 7,-22 L7,8Z', '#dfe8f2')}${oval(0, 12, 10, 10, '#a62f3a')}</g>`,
  ),
  white: plain([-4, -4, 8, 8], '<rect x="-4" y="-4" width="8" height="8" fill="#fff"/>'),
};
