/*
 * Draws the small pictures that belong to item cells and defines the cells that use them: a bare
 * one, a normal item, an equipment item and an animated shine for frames. The pictures are written
 * as SVG, gathered in the sheet `itemEff` and spread into the package, where `own` places them
 * again by name. The cells hold loaders and texts without content, to be filled by name at run
 * time, while controllers decide which marks are visible. Children are listed from back to front,
 * so their order matters as much as their boxes.
 */
import type { ChildForm, PackageForm, TrackForm } from '../../../src/platform/toolkit/PackageForm';
import { CELL, cellAmount, cellLoader, cellText, QUALITY_COLORS } from '../itemCells';
import { imagesOf, picture, rect, sheetFor } from '../pictures';
import { image } from '../placed';
import { COLOR } from '../skin';

/**
 * A diamond on a 24 by 24 canvas. `mark` is drawn after the body and so lies on top of it; the
 * coloured and locked cubes leave it out.
 */
const cube = (fill: string, mark = '') =>
  picture(
    24,
    24,
    `<path d="M12 2l10 10-10 10L2 12z" fill="${fill}" stroke="${COLOR.ink}" stroke-width="2.5"/>${mark}`,
  );
/**
 * Two crossed strokes from 8 to 16, which keeps them inside the diamond of `cube`.
 */
const crack = (color: string) => `<path d="M8 8l8 8M16 8l-8 8" stroke="${color}" stroke-width="2.5"/>`;

/**
 * The cubes of the qualities are numbered from 1, while the array counts from 0: the first entry
 * of `QUALITY_COLORS` becomes `gemstoneQualityCube_1`. Only the first colour of each entry is
 * used.
 */
export const sheet = sheetFor('itemEff', {
  glint: [picture(40, 40, '<path d="M20 0q2 18 20 20-18 2-20 20-2-18-20-20 18-2 20-20z" fill="#fff"/>')],
  lock: [
    picture(
      32,
      32,
      `<g stroke="${COLOR.ink}" stroke-width="3"><path d="M10 15v-5a6 6 0 0 1 12 0v5" fill="none" stroke-width="4"/>${rect([5, 14, 22, 16, 4], COLOR.gold)}</g>`,
    ),
  ],
  worn: [
    picture(
      34,
      34,
      `${rect([1, 1, 32, 32, 10], '#3f9440', `stroke="${COLOR.ink}" stroke-width="2"`)}
      <path d="M12 7l-7 6 4 5 2-2v11h12V16l2 2 4-5-7-6q-5 5-10 0z" fill="#fff"/>`,
    ),
  ],
  gemstoneQualityCube_lock: [cube('#6d6478')],
  gemstoneQualityCube_null: [cube('#f6ead4', `<path d="M12 7l5 5-5 5-5-5z" fill="${COLOR.ink}"/>`)],
  gemstoneQualityCube_break: [cube('#6d6478', crack(COLOR.ink))],
  gemstoneQualityCube_corruption: [cube('#5e1620', crack(COLOR.red))],
  ...Object.fromEntries(QUALITY_COLORS.map(([light], i) => [`gemstoneQualityCube_${i + 1}`, [cube(light)]])),
});
/**
 * Takes the same id as the sheet above; the two have to change together.
 */
const own = imagesOf('itemEff');

const WHOLE: ChildForm['box'] = [0, 0, CELL, CELL];
/**
 * The veil, the tick and the selection frame share this condition, so they appear and vanish as
 * one.
 */
const CHOSEN: Partial<ChildForm> = { gears: { show: ['CC_ctrlCurEquipment', 'on'] } };
/**
 * The open and the closed lock share this box, since at most one of them shows; on the page 'none'
 * of `CC_ctrlLock` neither does.
 */
const LOCK: ChildForm['box'] = [92, 36, 28, 28];
/** Where the glints of a rare frame lie; they light up in turn. */
const GLINTS = [
  [16, 14],
  [114, 30],
  [100, 114],
  [12, 92],
] as const;

/**
 * Each glint grows for 0.3 s and shrinks for 0.5 s, starting 0.45 s after the one before. The last
 * starts at 1.35 and is gone at 2.15, just inside the length of 2.2, so a fifth glint or a longer
 * step needs a longer cycle. In `CustomEquipmentItem` the stones lie at 10, 30, 50 and 70,
 * touching each other. `CC_nodeClick` covers the whole cell, so the two locks must come after it
 * to receive their own taps.
 */
const itemEff: PackageForm = {
  name: 'itemEff',
  items: [
    ...sheet.images,
    { name: 'CustomItem', size: [CELL, CELL], pivot: [0.5, 0.5] },
    {
      name: 'FrameShine',
      size: [CELL, CELL],
      opaque: false,
      transitions: {
        shine: {
          autoPlay: true,
          times: -1,
          length: 2.2,
          tracks: GLINTS.flatMap((_, i): TrackForm[] => [
            { target: `glint${i}`, prop: 'scale', from: 0, to: 1, at: 0.45 * i, for: 0.3 },
            { target: `glint${i}`, prop: 'scale', to: 0, at: 0.45 * i + 0.3, for: 0.5 },
          ]),
        },
      },
      children: GLINTS.map(([x, y], i) =>
        own('glint', [x - 16, y - 16, 32, 32], { name: `glint${i}`, pivot: [0.5, 0.5] }),
      ),
    },
    {
      name: 'CustomNormalItem',
      size: [CELL, CELL],
      controllers: { CC_ctrlSelected: ['false', 'true'] },
      children: [
        {
          name: 'CC_nodeContent',
          box: WHOLE,
          pivot: [0.5, 0.5],
          children: [
            cellLoader('CC_loaderKuang'),
            cellLoader('CC_loaderIcon', 14),
            cellLoader('CC_loaderKuangEff'),
            { name: 'CC_loaderCore', kind: 'loader', box: [6, 6, 36, 36], touchable: false },
            cellAmount('CC_labelAmount'),
          ],
        },
        image('selected', WHOLE, { gears: { show: ['CC_ctrlSelected', 'true'] } }),
      ],
    },
    {
      name: 'CustomEquipmentItem',
      size: [CELL, CELL],
      controllers: {
        bUp: ['none', 'true', 'false'],
        CC_ctrlCurEquipment: ['off', 'on'],
        CC_ctrlLock: ['unlocked', 'locked', 'none'],
        CC_ctrlUsed: ['off', 'on'],
      },
      children: [
        cellLoader('CC_loaderKuang'),
        cellLoader('CC_loaderIcon', 14),
        cellLoader('CC_loadEffLiZi'),
        // The upper right corner is the red point's.
        cellText('CC_labelEnhanceLevel', [32, 6, 58, 30], { align: 'left', color: COLOR.gold }),
        cellText('CC_labelWearLevel', [10, 90, 78, 32], { fontSize: 24 }),
        { name: 'CC_groupStone', kind: 'group', layout: 'column', box: [10, 10] },
        ...[1, 2, 3, 4].map(
          (n): ChildForm => ({
            name: `CC_nodeStone${n}`,
            kind: 'loader',
            box: [10, 20 * n - 10, 20, 20],
            group: 'CC_groupStone',
          }),
        ),
        image('up', [86, 84, 36, 36], { gears: { show: ['bUp', 'true'] } }),
        image('down', [86, 84, 36, 36], { gears: { show: ['bUp', 'false'] } }),
        own('worn', [88, 86, 34, 34], { gears: { show: ['CC_ctrlUsed', 'on'] } }),
        // The frame alone would be lost among the golden ones of rare pieces.
        image('veil', WHOLE, { ...CHOSEN, alpha: 0.7 }),
        image('tick', [32, 32, 64, 64], CHOSEN),
        image('selected', WHOLE, CHOSEN),
        { name: 'CC_nodeClick', box: WHOLE },
        own('lock', LOCK, {
          name: 'CC_buttonLock',
          alpha: 0.4,
          gears: { show: ['CC_ctrlLock', 'unlocked'] },
        }),
        own('lock', LOCK, { name: 'CC_buttonUnlock', gears: { show: ['CC_ctrlLock', 'locked'] } }),
      ],
    },
  ],
};
export default itemEff;
