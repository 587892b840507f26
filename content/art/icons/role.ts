import { SIGN } from '../hud/shapes';
import { type Icons, icon } from '../iconKit';

export const icons: Icons = {
  '2d/icon/attribute': { hp: icon(SIGN.heart()), attack: icon(SIGN.sword()), defense: icon(SIGN.shield()) },
};
