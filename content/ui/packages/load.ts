/*
 * Defines the title screen and the plainer loading screen shown while changing roles. Both share
 * the backdrop, logo, age mark and progress bar, which come from functions that return lists of
 * children. On the title screen the pages of `CC_ctrlState` exchange the keys for the progress
 * bar; the other screen has no such controller and shows its bar without a condition. Both declare
 * `CC_ctrlAge`, because the age mark in the shared part depends on it.
 */
import type { AssetForm, ChildForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { AGES } from '../../art/landscapes';
import { button } from '../kit';
import { at } from '../layout';
import { backdrop, centred, image, SCREEN } from '../placed';
import { COLOR } from '../skin';

/**
 * Ties a child to the middle and the bottom edge, so that on a taller screen the lower controls
 * move down together.
 */
const LOW = { center: 'center', bottom: 'bottom' };
const OUTLINE: Partial<ChildForm> = { outline: [COLOR.ink, 3] };
/**
 * Valid only inside a component that declares `CC_ctrlState`, which here is `PanelLoading`.
 */
const CHOOSING: ChildForm['gears'] = { show: ['CC_ctrlState', 'choose'] };

/**
 * The name is also the file name under `ui/title`.
 */
const icon = (name: string): AssetForm => ({ name, kind: 'image', file: `ui/title/${name}`, size: [88, 88] });

/**
 * `logo` is spread last, so it can add to or replace the settings of the logo; the role-change
 * screen uses it to supply a URL. The age mark maps each page to its own picture, so an age of 12
 * would load `ui/title/age12`.
 */
const title = (logo: Partial<ChildForm> = {}): ChildForm[] => [
  backdrop('ui://load/dusk'),
  {
    name: 'CC_loaderLogo',
    kind: 'loader',
    box: [40, 150, 640, 270],
    fit: 'scale',
    follow: 'center',
    ...logo,
  },
  {
    name: 'CC_buttonAge',
    kind: 'loader',
    touchable: true,
    gears: {
      icon: { by: 'CC_ctrlAge', pages: Object.fromEntries(AGES.map((age) => [age, `ui/title/age${age}`])) },
    },
    box: [24, 28, 88, 104],
    fit: 'scale',
  },
  centred('CC_labelAuthor', '', [30, 1206, 660, 62], { fontSize: 18, color: COLOR.soft, follow: LOW }),
];

/**
 * The text and the bar take the same gears and therefore show and hide together. Without an
 * argument both stay visible.
 */
const progress = (gears?: ChildForm['gears']): ChildForm[] => [
  centred('cc_labelProgress', '', [70, 1070, 580, 44], { ...OUTLINE, follow: LOW, gears }),
  { name: 'cc_progressBar', src: 'ui://load/Bar', box: [70, 1124, 580, 28], value: 0, follow: LOW, gears },
];

/** A round key at the upper right, with its word below it. */
function sideKey(name: string, picture: string, word: string, place: number, gears = CHOOSING): ChildForm[] {
  // Places count from the right: 0 gives 608, 1 gives 500 and 2 gives 392, which leaves 20 between
  // keys of 88. The caption is 16 wider than the key and starts 8 earlier, so it stays centred
  // below it.
  const x = 608 - 108 * place;
  return [
    {
      name,
      kind: 'image',
      src: `ui://load/${picture}`,
      box: [x, 24, 88, 88],
      touchable: true,
      follow: 'right',
      gears,
    },
    centred('', word, [x - 8, 112, 104, 30], { ...OUTLINE, fontSize: 22, follow: 'right', gears }),
  ];
}

/**
 * The `idle` transition swells the enter button to 1.04 and brings it back to 1 in 1.6 s, ending
 * where it began so that the repeat shows no jump. The scan key adds `show2` to the usual
 * condition, because it also depends on `CC_ctrlBScan`. The keys and the progress bar occupy
 * overlapping areas, so they must stay on different pages of `CC_ctrlState`.
 */
const load: PackageForm = {
  name: 'load',
  dependencies: ['base'],
  items: [
    { name: 'dusk', kind: 'image', file: 'ui/title/dusk', size: [960, 1680] },
    ...['notice', 'qrCode', 'scan'].map(icon),
    {
      name: 'Bar',
      type: 'progress',
      size: [580, 28],
      children: [image('barBack', [0, 0, 580, 28]), image('barGold', [4, 4, 572, 20], { name: 'bar' })],
    },
    {
      name: 'PanelLoading',
      size: SCREEN,
      controllers: { CC_ctrlState: ['choose', 'progress'], CC_ctrlBScan: ['no', 'yes'], CC_ctrlAge: AGES },
      transitions: {
        idle: {
          times: -1,
          tracks: [
            { target: 'CC_buttonEnter', prop: 'scale', from: 1, to: 1.04, for: 0.8, ease: 'quadInOut' },
            {
              target: 'CC_buttonEnter',
              prop: 'scale',
              from: 1.04,
              to: 1,
              at: 0.8,
              for: 0.8,
              ease: 'quadInOut',
            },
          ],
        },
      },
      children: [
        ...title(),
        ...progress({ show: ['CC_ctrlState', 'progress'] }),
        ...sideKey('CC_buttonNotice', 'notice', '公告', 0),
        ...sideKey('CC_buttonQRCode', 'qrCode', '扫码登录', 1),
        ...sideKey('CC_buttonScan', 'scan', '扫一扫', 2, { ...CHOOSING, show2: ['CC_ctrlBScan', 'yes'] }),
        {
          name: 'CC_buttonServer',
          box: [170, 984, 380, 72],
          follow: LOW,
          gears: CHOOSING,
          children: [
            image('well', [0, 0, 380, 72]),
            { kind: 'graph', shape: 'ellipse', fill: COLOR.green, box: [28, 27, 18, 18] },
            centred('CC_labelServerId', '', [56, 10, 170, 52], { fontSize: 30, bold: true }),
            centred('', '切换 ›', [246, 10, 116, 52], { fontSize: 26, color: COLOR.gold }),
          ],
        },
        ...at([170, 1080, 380, 108], button('CC_buttonEnter', '进入游戏', { follow: LOW, gears: CHOOSING })),
      ],
    },
    {
      name: 'PanelChangeRoleLoading',
      size: SCREEN,
      controllers: { CC_ctrlAge: AGES },
      children: [...title({ url: '_qvsdk_ui/game_logo' }), ...progress()],
    },
  ],
};
export default load;
