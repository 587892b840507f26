import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { CELL, cellLoader, cellText } from '../itemCells';
import { glyph, heading, icon, LEFT, label, note, paragraph, picture, widget } from '../kit';
import {
  byPage,
  column,
  layers,
  node,
  type Piece,
  padded,
  pinned,
  row,
  when,
  withController,
} from '../layout';
import { LIST_ROW, qualityFrame, SKILL_SLOT, SKILL_TIP, starPips, TALENT } from '../petKit';
import { picture as drawing, sheetFor } from '../pictures';
import { image } from '../placed';
import { COLOR } from '../skin';

/**
 * The shackle is stroked twice on the same path, 9 wide in ink and then 4 wide in the light
 * colour, which leaves an ink edge of 2.5 on either side. The body comes after it and begins at y
 * 21, so it covers the shackle's ends at y 22. The key 'unlocked' is the last part of the address
 * that the lock sign uses.
 */
export const sheet = sheetFor('pet', {
  unlocked: [
    drawing(
      48,
      48,
      `<g stroke-linecap="round" stroke-linejoin="round"><path d="M15 22v-9a9 9 0 0 1 17-4" fill="none" stroke="${COLOR.ink}" stroke-width="9"/><path d="M15 22v-9a9 9 0 0 1 17-4" fill="none" stroke="#b9aec6" stroke-width="4"/><path d="M9 21h30v23H9z" fill="#b9aec6" stroke="${COLOR.ink}" stroke-width="3"/><path d="M24 29v7" stroke="${COLOR.ink}" stroke-width="5"/></g>`,
    ),
  ],
});

/**
 * Shared by the star and the number beside it, so that both appear and vanish together. The cast
 * keeps the pair a tuple; without it TypeScript would widen it to string[]. A cell that spreads
 * this in has to declare CC_ctrlBShowStar itself.
 */
const starred = { gears: { show: ['CC_ctrlBShowStar', 'true'] as [string, string] }, color: COLOR.gold };
/**
 * Handwritten forms take a size pair, but widget and layers want named sides, so the shared pairs
 * are converted here.
 */
const sizeOf = ([width, height]: readonly [number, number]) => ({ width, height });

/** In the upper right corner, with more room for the finger than the sign takes. */
const locks = (side: number): Piece =>
  pinned(
    byPage('CC_bLockCtrl', {
      none: null,
      false: node('CC_buttonLock1', padded(picture('ui://pet/unlocked', { width: side, height: side }), 6)),
      true: node(
        'CC_buttonLock2',
        layers([picture('ui://base/disc', { width: side + 12, height: side + 12 }), glyph('lock', side - 6)]),
      ),
    }),
    [1, 0],
  );

/**
 * Talent pages 0, 1 and 2 show quality_3, quality_4 and quality_5, hence the page + 3. In the grid
 * cell the number's box ends at 40 + 48 = 88, where the star begins, and its right alignment keeps
 * the two together for any number of digits. The three selection images get their gear from one
 * map, which would replace a gear set on them singly. Both lock signs take the same room: for side
 * 32 the open one is 32 + 2 × 6 = 44, and the closed one's disc is 32 + 12 = 44.
 */
const petWidgets: PackageForm = {
  name: 'pet',
  dependencies: ['itemEff'],
  items: [
    ...sheet.images,
    {
      name: 'StarPip',
      size: [48, 48],
      controllers: { bLightUp: ['false', 'true'] },
      children: [
        image('starOff', [0, 0, 48, 48], { follow: 'fill' }),
        image('star', [0, 0, 48, 48], { follow: 'fill', gears: { show: ['bLightUp', 'true'] } }),
      ],
    },
    {
      name: 'CustomNormalPetItem',
      size: [CELL, CELL],
      controllers: { CC_bSelect: ['false', 'true'], CC_ctrlBShowStar: ['false', 'true'] },
      children: [
        cellLoader('CC_loaderKuang'),
        cellLoader('CC_loaderIcon', 12),
        cellText('star', [88, 88, 32, 34], { ...starred, text: '★' }),
        cellText('CC_labelStar', [40, 88, 48, 34], { ...starred, align: 'right' }),
        ...[
          image('veil', [6, 6, CELL - 12, CELL - 12], { alpha: 0.45 }),
          image('selected', [0, 0, CELL, CELL]),
          image('tick', [32, 32, 64, 64]),
        ].map((child) => ({ ...child, gears: { show: ['CC_bSelect', 'true'] as [string, string] } })),
      ],
    },
    {
      name: 'CustomPetTalent',
      size: TALENT,
      controllers: { CC_ctrlBg: ['0', '1', '2'] },
      children: [
        ...[0, 1, 2].map((page) =>
          image(`quality_${page + 3}`, [0, 0, ...TALENT], { gears: { show: ['CC_ctrlBg', String(page)] } }),
        ),
        { name: 'CC_loaderIcon', kind: 'loader', box: [8, 8, TALENT[0] - 16, TALENT[1] - 16] },
      ],
    },
    widget(
      { name: 'CustomMainPetItem', ...sizeOf(LIST_ROW) },
      layers([
        qualityFrame('CC_ctrlQuality'),
        pinned(padded(icon('CC_loaderPetIcon', 112), 0, 12), [0.5, 0]),
        pinned(padded(starPips(21, 0), 0, 8), [0.5, 1]),
        byPage('CC_bSelectedCtrl', { 0: null, 1: picture('ui://base/selected') }),
        {
          // A piece made by hand, because the badge must sit 6 in from the row's upper left corner
          // at a reduced scale. The box keeps the full TALENT size and the scale of 0.4 does the
          // shrinking, so the badge's inner margin of 8 appears as 3.2.
          place: ({ box: [x, y] }) => [
            {
              name: 'CC_nodeTalentItem',
              src: 'ui://pet/CustomPetTalent',
              box: [x + 6, y + 6, ...TALENT],
              scale: 0.4,
            },
          ],
        },
        pinned(
          byPage('CC_ctrlFollow', {
            0: null,
            1: padded(
              layers([
                picture('ui://base/veil'),
                note('', '跟随中', { fontSize: 20, bold: true, color: COLOR.green, width: 84, height: 28 }),
              ]),
              0,
              30,
            ),
          }),
          [0.5, 1],
        ),
        locks(32),
      ]),
    ),
    widget(
      { name: 'CustomPetSkill', ...sizeOf(SKILL_SLOT) },
      withController(
        'CC_stateCtrl',
        ['0', '1'],
        layers([
          picture('ui://base/well'),
          when(
            'CC_stateCtrl',
            '0',
            row(
              [
                label('CC_labelUnlockStar', '', { width: 22, color: COLOR.soft }),
                glyph('star', 28, { alpha: 0.5 }),
              ],
              { gap: 2 },
            ),
          ),
          when(
            'CC_stateCtrl',
            '1',
            layers([qualityFrame('CC_ctrlBg'), icon('CC_loaderIcon', 80)], sizeOf(SKILL_SLOT)),
          ),
          locks(36),
        ]),
      ),
    ),
    widget(
      { name: 'CustomPetSkillInfo', ...sizeOf(SKILL_TIP) },
      layers([
        picture('ui://base/plateOn'),
        padded(
          column(
            [
              heading('CC_labelSkillName', '', { ...LEFT, fontSize: 28 }),
              paragraph('CC_labelSkillDesc', '', 2, { fontSize: 24, leading: 6, height: 72 }),
            ],
            { gap: 4 },
          ),
          20,
          12,
        ),
      ]),
    ),
  ],
};
export default petWidgets;
