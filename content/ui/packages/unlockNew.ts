/*
 * Lays out the panel that announces a newly unlocked feature, with its icon in front of slowly
 * turning rays. Children are placed by absolute boxes on a 640 by 760 panel and centred on x =
 * 320. The icon is anchored at 320, 310, which is also the middle of the rays' box, so the rays
 * turn around it.
 */
import type { ChildForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { cluster, OUTLINED } from '../homeKit';
import { hintSign } from '../kit';
import { at } from '../layout';
import { imagesOf, picture, sheetFor } from '../pictures';
import { centred, image } from '../placed';
import { COLOR } from '../skin';

/**
 * Twelve wedges, one every 30 degrees. The idle transition turns by exactly one such step and
 * starts again, so the jump back cannot be seen; with another number of wedges its end angle would
 * have to become 360 divided by that number.
 */
const RAYS = Array.from(
  { length: 12 },
  (_, i) => `<path d="M0 0L-20 -150H20Z" transform="rotate(${30 * i})"/>`,
).join('');

/**
 * The gradient is centred on the point the wedges rotate about, so each gets the same fade. It
 * reaches zero opacity at radius 150, which hides the wedge corners just beyond it.
 */
export const sheet = sheetFor('unlockNew', {
  rays: [
    picture(
      300,
      300,
      `<radialGradient id="rays" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="150"><stop offset="0.2" stop-color="#ffe9ae"/><stop offset="1" stop-color="#ffb45e" stop-opacity="0"/></radialGradient>
      <g transform="translate(150 150)" fill="url(#rays)">${RAYS}<circle r="150" opacity="0.45"/></g>`,
    ),
  ],
});

/** Nothing on it takes a touch: a tap anywhere reaches the shade. */
const unlockNew: PackageForm = {
  name: 'unlockNew',
  dependencies: ['base'],
  items: [
    ...sheet.images,
    {
      name: 'PanelUnlockNewPlayMethod',
      size: [640, 760],
      opaque: false,
      transitions: {
        idle: {
          times: -1,
          tracks: [{ target: 'rays', prop: 'rotation', from: 0, to: 30, for: 2, ease: 'linear' }],
        },
      },
      children: [
        imagesOf('unlockNew')('rays', [80, 70, 480, 480], { name: 'rays', pivot: [0.5, 0.5] }),
        image('ribbon', [90, 10, 460, 88]),
        centred('', '新功能解锁', [150, 18, 340, 62], { fontSize: 42, bold: true, color: COLOR.gold }),
        { name: 'CC_loaderIcon', kind: 'loader', box: [320, 310, 200, 200], pivot: [0.5, 0.5], anchor: true },
        centred('CC_labelName', '', [40, 480, 560, 80], { fontSize: 56, color: COLOR.gold, ...OUTLINED }),
        centred('CC_labelDesc', '', [20, 566, 600, 48], { fontSize: 30, ...OUTLINED }),
        cluster('CC_buttonClose', [170, 628, 300, 44], at([0, 0, 300, 44], hintSign('点击任意处继续'))),
      ].map((child) => ({ ...child, touchable: false })) as ChildForm[],
    },
  ],
};
export default unlockNew;
