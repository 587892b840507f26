/*
 * Draws a wide banner per activity, with the picture of an item as its emblem. ACTIVITY_LOOKS
 * gives the item and two colours, EMBLEMS supplies the finished item drawing, and banner puts both
 * together over faint rays. This happens while the module loads, after the item folders it imports
 * are built.
 */
import { ACTIVITY_ID } from '../../../src/config/Const';
import { range } from '../../../src/config/enumerations';
import { fade, picture, rect } from '../../ui/pictures';
import type { Part } from '../drawing';
import { glint, type Icons, placed, turned } from '../iconKit';
import { icons as itemIcons } from './items';
import { icons as shopIcons } from './shops';
import { icons as wheelIcons } from './wheels';

export const BANNER: [width: number, height: number] = [672, 168];
/**
 * Halfway down the banner's 168; rays, rings and emblem share this centre.
 */
const EMBLEM_AT = [104, 84] as const;

const ITEMS = '2d/icon/item';
/**
 * On equal names the later folder wins. An item named in ACTIVITY_LOOKS must be found here,
 * because banner reads its svg directly.
 */
const EMBLEMS = { ...itemIcons[ITEMS], ...shopIcons[ITEMS], ...wheelIcons[ITEMS] };

/** The item that stands for each activity, and the light and the deep colour of its banner. */
export const ACTIVITY_LOOKS: Readonly<Record<number, readonly [item: string, light: string, deep: string]>> =
  {
    [ACTIVITY_ID.WHEEL_SKIN2]: ['nether_token', '#4f5ab0', '#1d1c45'],
    [ACTIVITY_ID.SPRINT_PET]: ['pet_bell', '#4f9a58', '#1b3b2c'],
    [ACTIVITY_ID.SPRINT_GEMSTONE]: ['gem_key', '#3f8fc4', '#182f57'],
    [ACTIVITY_ID.SPRINT_RUNE]: ['rune_key', '#8d55c4', '#2f1a57'],
    [ACTIVITY_ID.SPRINT_TREASURE_HUNT]: ['pick', '#a97a3c', '#43281a'],
    [ACTIVITY_ID.SPRINT_SKIN1]: ['wish_coin', '#c45590', '#4a1a43'],
    [ACTIVITY_ID.SPRINT_WUHUN]: ['soul_charm', '#35969a', '#14333f'],
    [ACTIVITY_ID.SPRINT_XUEJING]: ['diamond', '#7a2a55', '#2c1025'],
    [ACTIVITY_ID.SPRINT_SKIN2]: ['nether_token', '#4f5ab0', '#1d1c45'],
    [ACTIVITY_ID.BUFF1_CL]: ['chiling', '#d9702f', '#57191c'],
  };

/** The emblem shines at the left; the rest is left for words. */
function banner(id: string, [item, light, deep]: (typeof ACTIVITY_LOOKS)[number]): Part {
  const [width, height] = BANNER;
  // Inset by 4 on each side, and the radius 18 is the frame's 22 less 4, so the corners run
  // parallel.
  const inner = [4, 4, width - 8, height - 8, 18] as const;
  // Wedges 30 degrees apart, starting at 8. Their length of 620 exceeds the 568 from the emblem to
  // the right edge, and the clip cuts off the rest.
  const rays = range(0, 11).map((i) => turned(30 * i + 8, '<path d="M0 0L620 -70V70z"/>'));
  // Gradient and clip carry the activity's id, which keeps banners apart in a shared document. The
  // black in the clip does not show, as just its shape counts.
  return picture(
    width,
    height,
    `${fade(`banner${id}`, light, deep)}<clipPath id="bannerClip${id}">${rect(inner, '#000')}</clipPath>
    ${rect([0, 0, width, height, 22], '#c9975a')}${rect(inner, `url(#banner${id})`)}
    <g clip-path="url(#bannerClip${id})" fill="#fff" fill-opacity="0.07">
      ${placed(...EMBLEM_AT, 1, `${rays.join('')}<circle r="72"/><circle r="56"/>`)}
    </g>
    ${placed(...EMBLEM_AT, 1.4, EMBLEMS[item].svg)}${glint(36, 40, 1.2)}${glint(172, 128)}`,
  );
}

/**
 * Object keys are text, so an icon's name is the activity's number written out.
 */
export const icons: Icons = {
  '2d/icon/activity': Object.fromEntries(
    Object.entries(ACTIVITY_LOOKS).map(([id, look]) => [id, banner(id, look)]),
  ),
};
