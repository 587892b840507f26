/*
 * Draws the icons of growth items such as stones, a key and a reset ticket, partly from the shared
 * stone and ticket shapes and partly from paths of their own. Within an icon the pieces are joined
 * as SVG text, so later ones cover earlier ones.
 */
import { box, line, oval, path, shade, shine } from '../drawing';
import { SIGN } from '../hud/shapes';
import { GOLD, glint, type Icons, icon, placed, stone, ticket, turned } from '../iconKit';

/**
 * items.ts, pay.ts and pets.ts fill '2d/icon/item' too, so keep the names distinct among the four.
 */
export const icons: Icons = {
  '2d/icon/item': {
    awakening_stone: stone('#f2803c', 'up'),
    talent_reset: icon(
      oval(0, 4, 33, 33, '#7fe3d0') +
        shade('M31,8 C28,36 -12,46 -28,20 C-8,34 20,26 26,-12Z') +
        line('M-14,6 A14,14 0 1 1 0,20 A8,8 0 0 1 0,4', '#fff8e6', 5) +
        shine('M-25,-4 C-22,-16 -14,-22 -4,-24 C-14,-16 -18,-12 -20,-2Z', 0.8) +
        glint(30, -28),
    ),
    wuhun_1: icon(placed(0, 0, 1.15, SIGN.dragon())),
    wuhun_2: icon(placed(0, 0, 1.15, SIGN.demonBlade())),
    soul_key: icon(
      turned(
        40,
        box(-5, -12, 10, 54, 3, GOLD) +
          path('M5,20 H19 V27 H12 V32 H19 V39 H5Z', GOLD) +
          oval(0, -24, 19, 19, GOLD) +
          oval(0, -24, 9, 9, '#b06bff'),
      ) + glint(-28, -26),
    ),
    soul_essence: stone('#8a5ad8', 'flame'),
    soul_reset: ticket('#8a5ad8', 'ring'),
  },
};
