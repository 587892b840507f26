/*
 * Draws the app icons of the game itself and of other games as rounded tiles with a picture on
 * top.
 */
import { box, path, shine } from '../drawing';
import { GOLD, type Icons, icon, placed, SIGNS, type Sign, STEEL, turned, WOOD } from '../iconKit';

/**
 * The tile of 88 leaves 4 free around it in the box of 96, and the shine lies beneath the picture.
 */
const app = (color: string, svg: string) =>
  icon(box(-44, -44, 88, 88, 20, color) + shine('M-38,-22 Q-38,-38 -22,-38 H22 Q38,-38 38,-22Z', 0.25) + svg);
/**
 * At 1.35 a mark of about 40 grows to about 54.
 */
const game = (color: string, sign: Sign) => app(color, placed(0, 2, 1.35, path(SIGNS[sign], '#fff8e6')));

/** A real host brings these pictures itself. */
export const icons: Icons = {
  _qvsdk_ui: {
    game_icon: app(
      '#b5473a',
      turned(
        45,
        path('M0,-44 L8,-32 V14 H-8 V-32Z', STEEL) +
          box(-4, 20, 8, 18, 3, WOOD) +
          box(-18, 13, 36, 9, 4, GOLD),
      ),
    ),
  },
  '2d/icon/otherGame': {
    stars: game('#e56aa6', 'star'),
    race: game('#ec7a34', 'flame'),
    drops: game('#3f9fe0', 'drop'),
    farm: game('#5b58b8', 'moon'),
    run: game('#d9a521', 'bolt'),
    tower: game('#4fae59', 'up'),
  },
};
