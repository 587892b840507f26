/*
 * Draws one round icon, a pale flame on a red disc with a golden rim.
 */
import { oval, path } from '../drawing';
import { GOLD, glint, type Icons, icon, PALE_GOLD, placed, RED, SIGNS } from '../iconKit';

export const icons: Icons = {
  '2d/icon/commonIcon': {
    activity: icon(
      oval(0, 0, 39, 39, GOLD) +
        oval(0, 0, 30, 30, RED) +
        placed(0, 0, 1.2, path(SIGNS.flame, PALE_GOLD)) +
        glint(-26, -26),
    ),
  },
};
