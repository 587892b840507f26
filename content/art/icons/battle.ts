/*
 * Gathers the icons of props, buffs and skills under the folders they are looked up in, mostly
 * from ready sets.
 */
import { SKILL_ICON_FOLDER } from '../../SampleEntry';
import { BUFF_ICONS, PROP_ICONS, SKILL_ICONS, skillTile } from '../hud/icons';
import { SIGN } from '../hud/shapes';
import { type Icons, icon } from '../iconKit';

/**
 * Entries after the spread replace a skill icon of the same name.
 */
export const icons: Icons = {
  '2d/icon/prop': PROP_ICONS,
  '2d/icon/buff': BUFF_ICONS,
  '2d/icon/buffIcon': {
    buff_break_armor: icon(SIGN.brokenShield()),
  },
  [SKILL_ICON_FOLDER]: {
    ...SKILL_ICONS,
    sheng_long_ji: skillTile('sword', 'base'),
    lie_di_zhan: skillTile('sword', 'earth'),
  },
};
