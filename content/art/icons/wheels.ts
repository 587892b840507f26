/*
 * Draws four items, a coin, a paper charm, a bell and a token, by laying shapes over one another
 * from back to front. Charm and token are drawn upright and then tilted as a whole by `turned`,
 * with the sparkle left outside so that it keeps its place.
 */
import { box, line, oval, path, shade, shine, soft } from '../drawing';
import { GOLD, glint, type Icons, icon, PALE_GOLD, placed, RED, SIGNS, turned } from '../iconKit';

/**
 * The coin's thickness comes from a darker disc of the same size, 5 units lower. The token's two
 * eyes have the colour of the plate beneath, so they look like holes in the flame and must be
 * painted after it.
 */
export const icons: Icons = {
  '2d/icon/item': {
    wish_coin: icon(
      oval(0, 4, 37, 37, '#b8497e') +
        oval(0, -1, 37, 37, '#ff9ac8') +
        oval(0, -1, 27, 27, '#e85fa0') +
        shine('M-33,-8 A34,34 0 0 1 8,-34 L5,-28 A28,28 0 0 0 -27,-6Z', 0.6) +
        placed(0, 0, 1.05, path(SIGNS.star, PALE_GOLD)) +
        glint(28, -28, 1.3),
    ),
    soul_charm: icon(
      turned(
        14,
        path('M-22,-41 H22 V41 L11,35 L0,41 L-11,35 L-22,41Z', '#ffe07a') +
          shade('M13,-39 H20 V38 L13,34Z') +
          soft(line('M-15,-33 H15 M-15,-27 H15 M-12,22 H12 M0,16 V30', '#c2352f', 3)) +
          placed(0, -4, 0.9, path(SIGNS.flame, '#a55bff')),
      ) + glint(-28, -24),
    ),
    pet_bell: icon(
      path('M0,-22 C-14,-46 -38,-40 -30,-22Z M0,-22 C14,-46 38,-40 30,-22Z', RED) +
        oval(0, 9, 32, 32, GOLD) +
        shade('M29,4 A30,30 0 0 1 -20,31 A36,36 0 0 0 29,4Z', 0.25) +
        box(-34, -5, 68, 10, 5, PALE_GOLD) +
        oval(0, 20, 6, 6, '#54300f') +
        line('M0,24 V39', '#54300f', 4) +
        oval(0, -24, 7, 7, '#ff8a70') +
        glint(-15, -11),
    ),
    nether_token: icon(
      turned(
        -10,
        path('M0,-43 L28,-28 L24,30 L0,43 L-24,30 L-28,-28Z', '#b9b2c8') +
          path('M0,-35 L21,-24 L18,25 L0,35 L-18,25 L-21,-24Z', '#35164f') +
          placed(0, 0, 1, path(SIGNS.flame, '#5ff0d0')) +
          soft(oval(-5, 7, 2.5, 3.5, '#35164f') + oval(5, 7, 2.5, 3.5, '#35164f')),
      ) + glint(28, -30),
    ),
  },
};
