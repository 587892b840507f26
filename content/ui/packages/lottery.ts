/*
 * Assembles the lottery hub: a row of tabs, one page for each wheel and a sky behind it in the
 * wheel's colour. Everything is derived from the table `WHEELS`, so an entry there yields a tab, a
 * pane, a sky picture and a package dependency at once. The wheels' own pages live in other
 * packages and are named by URL only. A single controller, `CC_ctrlPage`, whose pages are the
 * table's keys, switches pane and sky together.
 */
import { range } from '../../../src/config/enumerations';
import type { ChildForm, ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { rays } from '../../art/rays';
import { page, pane } from '../kit';
import { byPage, piece, row } from '../layout';
import { fade, picture, rect, sheetFor } from '../pictures';
import { backdrop, centred, image } from '../placed';
import { COLOR } from '../skin';

const NAME = 'lottery';

/** `child` ends the names of the wheel's tab, button and page. */
const WHEELS = {
  SKIN: {
    child: 'Skin',
    url: 'wheel/CustomShopPageWheel',
    words: '幸运转盘',
    sign: 'playMethod/WISH_LOTTERY',
    sky: '#7c2a52',
  },
  WUHUN: {
    child: 'Wuhun',
    url: 'wuHunLottery/CustomWuHunLotteryPage',
    words: '神武现世',
    sign: 'item/wuhun_2',
    sky: '#42237c',
  },
  PET: {
    child: 'Pet',
    url: 'petWheel/CustomLotteryPagePet',
    words: '灵宠契约',
    sign: 'item/egg_1',
    sky: '#1f6a66',
  },
  SKIN2: {
    child: 'Skin2',
    url: 'skin2/CustomPageSkin2Wheel',
    words: '冥王现世',
    sign: 'skin/skin_6',
    sky: '#1d3a6a',
  },
};
/**
 * Keys and entries in the order in which they are written above; the panes, skies and dependencies
 * all follow it.
 */
const wheels = Object.entries(WHEELS);

/** Drawn at a quarter of its size: it has no sharp edge. */
function sky(id: string, color: string) {
  // Scatters specks by arithmetic instead of chance, so each build draws the same sky. For i = 5
  // the speck lies at x = 485 % 240 = 5 and y = 630 % 330 = 300, with radius 1 and opacity 0.1.
  // Since y stays below 330, the lowest part of the 420 high picture remains free of them.
  const motes = range(0, 39).map(
    (i) =>
      `<circle cx="${(i * 97) % 240}" cy="${(i * i * 23 + i * 11) % 330}" r="${0.6 + (i % 4) * 0.4}" fill="#fff3e0" fill-opacity="${0.1 + (i % 5) * 0.07}"/>`,
  );
  // `id` names the gradient here and is used again as the fill of the rectangle below, so both
  // must agree.
  const light = `<radialGradient id="${id}" cx=".5" cy=".4" r=".7"><stop offset="0" stop-color="${color}"/><stop offset="1" stop-color="${COLOR.ink}"/></radialGradient>`;
  return picture(240, 420, light + rect([0, 0, 240, 420, 0], `url(#${id})`) + motes.join(''));
}

/**
 * The pictures are named after the wheels' keys, such as `SKIN`, and `skies` finds them by the
 * same keys.
 */
export const sheet = sheetFor(NAME, {
  ...Object.fromEntries(wheels.map(([key, wheel]) => [key, [sky(`sky${key}`, wheel.sky)]])),
  rays: [rays('rays', '#ffffff')],
  fill: [picture(480, 20, fade('fill', '#ffe9ae', '#f0a83c') + rect([0, 0, 480, 20, 10], 'url(#fill)'))],
});

/** Its icon and title are the price; the page writes the caption above them. */
const drawKey = (key: string, color: string): ComponentForm => ({
  name: `DrawButton${key}`,
  type: 'button',
  size: [226, 116],
  controllers: { button: ['up', 'down'] },
  children: [
    image(`key${key}`, [0, 0, 226, 116], { follow: 'fill', gears: { show: ['button', 'up'] } }),
    image(`key${key}Down`, [0, 0, 226, 116], { follow: 'fill', gears: { show: ['button', 'down'] } }),
    { name: 'icon', kind: 'loader', box: [48, 56, 40, 40], follow: { center: 'center' } },
    centred('title', '', [90, 54, 104, 44], { color, bold: true, follow: { center: 'center' } }),
  ],
});

const TAB: [number, number] = [135, 108];

/**
 * Drawn twice for each tab, in a soft colour for the resting look and a dark one for the chosen
 * look.
 */
function tabFace(sign: string, words: string, color: string): ChildForm[] {
  return [
    { kind: 'loader', url: `2d/icon/${sign}`, box: [37, 8, 60, 60] },
    centred('', words, [6, 68, 123, 32], { color, bold: true, fontSize: 24 }),
  ];
}

const tabs = row(
  Object.values(WHEELS).map(({ child, sign, words }) => {
    const box: ChildForm['box'] = [0, 0, ...TAB];
    // The first two layers are the resting tab and the last two the chosen one, which covers it.
    // No gear switches them here; `bg` and `select` have names by which code can reach them.
    const looks: ChildForm[] = [
      image('tab', box),
      ...tabFace(sign, words, COLOR.soft),
      image('tabOn', box, { name: 'bg' }),
      { name: 'select', box, children: tabFace(sign, words, COLOR.dark) },
    ];
    // The clear button fills the same box and comes last, so it lies over the pictures and takes
    // the taps.
    const children = [
      { name: `CC_btPage${child}`, box, children: looks },
      { name: `CC_buttonPage${child}`, box, src: 'ui://base/ClearButton' },
    ];
    return piece({ width: TAB[0], height: TAB[1], children });
  }),
  { gap: 8 },
);

const hub = page({ name: 'PanelLottery', title: '祈愿', back: 'CC_buttonClose', foot: tabs }, [
  byPage(
    'CC_ctrlPage',
    Object.fromEntries(wheels.map(([key, { child, url }]) => [key, pane(`CC_page${child}`, `ui://${url}`)])),
  ),
]);
/** The grounds of the wheels, since a `page` has only one `scenery`. */
const skies = wheels.map(
  ([key]): ChildForm => ({ ...backdrop(`ui://${NAME}/${key}`), gears: { show: ['CC_ctrlPage', key] } }),
);

/**
 * The first child of `hub` is replaced by the skies, which relies on `page` putting its own ground
 * first; if that order changed, `slice(1)` would drop something else. A dependency is the part of
 * a URL before the slash: 'petWheel/CustomLotteryPagePet' gives 'petWheel'.
 */
const lottery: PackageForm = {
  name: NAME,
  dependencies: wheels.map(([, { url }]) => url.split('/')[0]),
  items: [
    ...sheet.images,
    drawKey('Gold', COLOR.dark),
    drawKey('Blue', '#fff3e0'),
    { ...hub, children: [...skies, ...hub.children!.slice(1)] },
  ],
};
export default lottery;
