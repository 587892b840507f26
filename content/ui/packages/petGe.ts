/*
 * Draws the art for five elements and builds the petGe package: the ascension page, its list of
 * effects, the ring of element slots and the merging page. One table of colours and signs feeds
 * the vector drawings, and its indexes become both the image names and the controller pages that
 * choose between them. The ring places five slots and five marks by angle around a centre, and its
 * backdrop is drawn with the same angles and radii. The form at the end lists the images first,
 * then the small components, then the pages that refer to them by address.
 */
import type { ChildForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { part as drawn, INK, line, oval, type Part, path, shade, shine, soft } from '../../art/drawing';
import { placed, SIGNS } from '../../art/iconKit';
import {
  article,
  button,
  COST,
  card,
  costs,
  DIALOG_WIDTH,
  dialog,
  glyph,
  heading,
  icon,
  item,
  itemGrid,
  LEFT,
  label,
  list,
  note,
  PAGE_WIDTH,
  page,
  picture,
  section,
  stamp,
  stat,
  well,
  widget,
} from '../kit';
import {
  byPage,
  column,
  layers,
  type More,
  middle,
  node,
  type Piece,
  padded,
  piece,
  row,
  sized,
  when,
  withController,
} from '../layout';
import { emptySlot, FIVE, figure, floating } from '../petKit';
import { imagesOf, sheetFor } from '../pictures';
import { centred, image } from '../placed';
import { COLOR } from '../skin';

/**
 * Drawn around the origin, as BLADE is, because the signs are scaled and placed about their own
 * middle.
 */
const FLAKE = 'M0,-21 L5,-8 L18,-10.5 L10,0 L18,10.5 L5,8 L0,21 L-5,8 L-18,10.5 L-10,0 L-18,-10.5 L-5,-8Z';
const BLADE = 'M0,-22 L6,-14 V7 H13 V12 H3 V21 H-3 V12 H-13 V7 H-6 V-14Z';

/** By the pages of "ctrlType": a dark slot, then ice, poison, fire, lightning and the plain blade. */
const KINDS: readonly (readonly [light: string, stone: string, sign?: string])[] = [
  ['#54466a', '#3a2f4d'],
  ['#bff4ff', '#3f9fdc', FLAKE],
  ['#d9f98a', '#4d9f3c', SIGNS.drop],
  ['#ffd98a', '#dc5432', SIGNS.flame],
  ['#f0d9ff', '#8652e0', SIGNS.bolt],
  ['#fff0d0', '#a8804f', BLADE],
];
/**
 * The pages are the indexes of KINDS as strings, "0" to "5". Reordering KINDS changes which
 * drawing a page shows, so the order has to agree with the values given to ctrlType.
 */
const KIND_PAGES = KINDS.map((_, kind) => String(kind));

/**
 * The box is 120 by 152 with the origin at its middle, the same size as SLOT, so the image fills a
 * slot unscaled. A kind with no sign, which is the first, gets no halo, a fainter shine (0.1 in
 * place of 0.45) and an outlined diamond where the sign would be.
 */
const obelisk = ([light, stone, sign]: (typeof KINDS)[number]): Part =>
  drawn(
    [-60, -76, 120, 152],
    (sign ? soft(oval(0, 0, 58, 72, light, 'fill-opacity=".16"')) : '') +
      path('M-36,54 L-32,-44 L0,-72 L32,-44 L36,54Z', stone) +
      shade('M16,-56 L30,-43 L34,53 H18Z', 0.22) +
      shine('M0,-68 L-30,-43 L-32,10 L-24,-40Z', sign ? 0.45 : 0.1) +
      path('M-46,52 H46 L50,70 H-50Z', '#6d5a7c') +
      (sign
        ? placed(0, -2, 1.3, path(sign, light, 'stroke-width="2"'))
        : line('M0,-22 L14,-2 L0,18 L-14,-2Z', light, 4)),
  );
/**
 * The small round form of the same kind, with its sign scaled by 0.62. The first kind has no sign
 * and is left as a bare disc of its stone colour.
 */
const orb = ([light, stone, sign]: (typeof KINDS)[number]): Part =>
  drawn(
    [-22, -22, 44, 44],
    oval(0, 0, 19, 19, stone) + (sign ? soft(placed(0, 0, 0.62, path(sign, light))) : ''),
  );

/**
 * The x and y are the centre of the ring inside its piece, and the radius runs to the middles of
 * the slots. The height leaves room for whole slots: the top one starts at 300 - 218 - 76 = 6, and
 * the lowest two end at 300 + 176 + 76 = 552, within 560.
 */
const RING = { width: PAGE_WIDTH, height: 560, x: PAGE_WIDTH / 2, y: 300, radius: 218 };
/**
 * Width and height of a slot, shared by the component, its images and its place in the ring. The
 * obelisk drawing repeats the two numbers in its own box.
 */
const SLOT = [120, 152] as const;
const TIP = [360, 96] as const;

/** The middle of the nth of five on a circle, clockwise from the top. */
function around(n: number, radius: number): [number, number] {
  // Counting starts at 1, so n - 1 puts the first at angle 0, and each step adds 72 degrees.
  const angle = (2 * Math.PI * (n - 1)) / 5;
  // The result is an offset from the centre, with y growing downwards, which is why the cosine is
  // negated. For radius 218, n = 1 gives [0, -218] and n = 2 gives [207, -67].
  return [Math.round(radius * Math.sin(angle)), Math.round(-radius * Math.cos(angle))];
}

/**
 * The names are built from the stem and the index, obelisk0 to obelisk5 and orb0 to orb5, and
 * byKind puts the same names together again. In the circle the order 1, 3, 5, 2, 4 joins every
 * second point, which makes a five-pointed star instead of a pentagon. Each point turns into "x,y"
 * when the array is joined, so the path begins "M0,-218 L128,176". The literals 218 and 92 must
 * stay equal to RING.radius and to the radius used for the marks in the ring.
 */
export const sheet = sheetFor('petGe', {
  ...Object.fromEntries(
    KINDS.flatMap((kind, i) => [
      [`obelisk${i}`, [obelisk(kind)]],
      [`orb${i}`, [orb(kind)]],
    ]),
  ),
  circle: [
    drawn(
      [-240, -240, 480, 480],
      oval(0, 0, 236, 236, INK, 'fill-opacity=".55" stroke="#8f6532"') +
        oval(0, 0, 218, 218, 'none', 'stroke="#c9975a" stroke-dasharray="3 12"') +
        line(`M${[1, 3, 5, 2, 4].map((n) => around(n, 218)).join(' L')}Z`, '#6b5240', 2) +
        oval(0, 0, 92, 92, '#2b2033', 'stroke="#c9975a"'),
    ),
  ],
});

/**
 * The name has to be the one given to sheetFor above, since these images come from that sheet.
 */
const own = imagesOf('petGe');
/**
 * Turns the page into a string, so that a caller may pass a number, as the selected frame does
 * with 1.
 */
const on = (controller: string, page: string | number): More => ({
  gears: { show: [controller, String(page)] },
});
/**
 * Puts one image for each kind in the same box and ties each to its own page of ctrlType, so a
 * single one shows at a time. The component that takes these children must declare ctrlType with
 * KIND_PAGES, as the three element components do.
 */
const byKind = (stem: string, box: [number, number, number, number]): ChildForm[] =>
  KIND_PAGES.map((kind) => own(stem + kind, box, on('ctrlType', kind)));

/**
 * Turns an offset from the ring's centre and a size into a box given by its top left corner. For
 * the first slot, offset [0, -218] and size [120, 152] give y = 300 - 218 - 76 = 6, and x lies 60
 * left of the centre.
 */
const inRing = (
  [x, y]: readonly [number, number],
  [width, height]: readonly [number, number],
): NonNullable<ChildForm['box']> => [RING.x + x - width / 2, RING.y + y - height / 2, width, height];

/**
 * Carries two display gears: one wants ctrlBShowLock on page 1, the other wants ctrlBLock on the
 * given page. The slot uses it twice in the same box, with pages 1 and 0, so the closed and the
 * open lock take turns and do not overlap.
 */
const lockSign = (name: string, src: string, page: string): ChildForm => ({
  name,
  box: [64, 92, 56, 60],
  gears: { show: ['ctrlBShowLock', '1'], show2: ['ctrlBLock', page] },
  children: [image('disc', [0, 2, 56, 56]), { kind: 'image', src, box: [11, 11, 34, 34] }],
});

/**
 * The backdrop comes first so that the rest lies over it. Its box is 480 by 480, the size it was
 * drawn at, which keeps the star's points under the middles of the slots. The count has texts for
 * pages 0 to 4, "0/5" to "4/5", and none for 5. CC_ctrlNum is not declared here but on
 * PanelPetElement, so the ring depends on being placed in a page that has it. The marks sit at
 * radius 92, on the edge of the inner disc.
 */
const ring = piece({
  width: RING.width,
  height: RING.height,
  opaque: false,
  children: [
    own('circle', inRing([0, 0], [480, 480])),
    centred('', '', inRing([0, 0], [100, 60]), {
      fontSize: 40,
      bold: true,
      color: COLOR.gold,
      gears: {
        text: {
          by: 'CC_ctrlNum',
          pages: Object.fromEntries([0, 1, 2, 3, 4].map((lit) => [lit, `${lit}/5`])),
        },
      },
    }),
    { name: 'CC_loaderMidIcon', kind: 'loader', box: inRing([0, 0], [96, 96]) },
    ...FIVE.flatMap((n): ChildForm[] => [
      { name: `CC_nodeMid${n}`, src: 'ui://petGe/ElementMark', box: inRing(around(n, 92), [44, 44]) },
      { name: `CC_nodeItem${n}`, src: 'ui://petGe/ElementSlot', box: inRing(around(n, RING.radius), SLOT) },
    ]),
  ],
});

/**
 * It takes no touches, so it cannot block the slots it floats over. The panel adds it after the
 * ring and the skill card, in the same layers, to keep it on top.
 */
const slotTip = floating(TIP, {
  name: 'CC_nodeTip',
  touchable: false,
  children: [
    image('plateOn', [0, 0, ...TIP]),
    centred('CC_labelSkillDesc2', '', [16, 10, TIP[0] - 32, TIP[1] - 20], { fontSize: 24 }),
  ],
});

/** The height is that of its description. */
const skillCard = (names: { icon: string; name: string; desc: string }, height: number): Piece =>
  card(
    row([
      layers([
        picture('ui://base/well', { width: 96, height: 96 }),
        glyph('help', 40, { alpha: 0.3 }),
        icon(names.icon, 88),
      ]),
      column(
        [
          heading(names.name, '', { ...LEFT, fontSize: 28 }),
          label(names.desc, '', { ...LEFT, valign: 'top', fontSize: 23, leading: 4, height }),
        ],
        { gap: 2 },
      ),
    ]),
  );

/**
 * The item lies over the empty slot, and both names end in the same number, so station 1 is
 * CC_nodeAdd1 with CC_comItem1.
 */
const stationSlot = (n: number): Piece => layers([emptySlot(`CC_nodeAdd${n}`), item(`CC_comItem${n}`)]);

/**
 * The pet package is needed for the open lock image in ElementSlot. PanelPetElement declares
 * CC_ctrlNum with six pages because several parts follow it: the ring's count, the costs shown on
 * 0 to 4, the note that replaces them on 5, and the greying of the light-up key on 5. CC_ctrlReset
 * turns the owned amount from red to green on page 1. The five counters of that page take 5 * 124
 * + 4 * 8 = 652 units, and the effect list is 4 * 116 - 12 = 452 high.
 */
const petGe: PackageForm = {
  name: 'petGe',
  dependencies: ['itemEff', 'pet'],
  items: [
    ...sheet.images,
    {
      name: 'ElementSlot',
      size: [...SLOT],
      controllers: {
        ctrlType: KIND_PAGES,
        ctrlBLock: ['0', '1'],
        ctrlBShowLock: ['0', '1'],
        ctrlSelect: ['0', '1'],
      },
      children: [
        ...byKind('obelisk', [0, 0, ...SLOT]),
        image('selected', [0, -4, SLOT[0], SLOT[1] + 8], on('ctrlSelect', 1)),
        lockSign('lock', 'ui://base/lock', '1'),
        lockSign('unLock', 'ui://pet/unlocked', '0'),
      ],
    },
    {
      name: 'ElementMark',
      size: [44, 44],
      controllers: { ctrlType: KIND_PAGES },
      children: byKind('orb', [0, 0, 44, 44]),
    },
    {
      name: 'ElementCount',
      size: [124, 48],
      controllers: { ctrlType: KIND_PAGES },
      children: [
        image('veil', [0, 0, 124, 48]),
        ...byKind('orb', [2, 2, 44, 44]),
        centred('text', '', [46, 4, 72, 40], { fontSize: 24, bold: true }),
      ],
    },
    widget({ name: 'CustomPetGeAtt', width: 260 }, stat('', 'CC_label2', 'CC_label1')),
    widget(
      { name: 'CustomPetGeDetail', width: DIALOG_WIDTH },
      withController(
        'CC_ctrlBUnlock',
        ['0', '1'],
        card(
          row([
            heading('CC_labelName', '', { width: 72, fontSize: 30 }),
            label('CC_labelDesc', '', {
              ...LEFT,
              fontSize: 24,
              height: 72,
              gears: { color: { by: 'CC_ctrlBUnlock', pages: { 0: '#8d7f93' } } },
            }),
            byPage('CC_ctrlBUnlock', {
              0: glyph('lock', 40),
              1: picture('ui://base/tick', { width: 40, height: 40 }),
            }),
          ]),
        ),
      ),
    ),
    page(
      {
        name: 'PanelPetGe',
        title: '宠物升格',
        back: 'CC_buttonClose',
        foot: row([
          button('CC_buttonElement', '元素共鸣', { key: 'Dark' }),
          byPage('CC_ctrlBLvMax', {
            0: button('CC_buttonUp', '升格'),
            1: node('CC_buttonLvMax', stamp('已满阶', COLOR.gold)),
          }),
        ]),
      },
      [
        middle(
          column([
            piece({ name: 'CC_loaderName', kind: 'loader', width: 300, height: 68 }),
            row([
              figure('CC_nodeSpine'),
              column(
                [
                  heading('CC_labelLevelName', '', { fontSize: 44 }),
                  card(
                    column(
                      [
                        note('', '拥有即可获得'),
                        list('CC_listAtt', 'ui://petGe/CustomPetGeAtt', { height: 132, gap: 2 }),
                      ],
                      { gap: 4 },
                    ),
                  ),
                  node(
                    'CC_buttonSkill',
                    row(
                      [
                        icon('CC_loaderSkillIcon', 80),
                        note('', '全部效果', { width: 104, color: COLOR.gold }),
                      ],
                      { gap: 8 },
                    ),
                  ),
                ],
                { width: 300 },
              ),
            ]),
          ]),
        ),
        section('跟随时的升格效果'),
        article('CC_labelDesc', '', { height: 300 }),
        when('CC_ctrlBLvMax', '0', costs('CC_nodeReshapeConsumeList')),
      ],
    ),
    dialog({ name: 'PanelPetGeDetail', title: '升格效果', hint: true }, [
      skillCard({ icon: 'CC_loaderSkillIcon', name: 'CC_labelName', desc: 'CC_labelDesc' }, 64),
      list('CC_list', 'ui://petGe/CustomPetGeDetail', { height: 4 * 116 - 12 }),
    ]),
    page(
      {
        name: 'PanelPetElement',
        title: '元素共鸣',
        back: 'CC_buttonClose',
        controllers: { CC_ctrlNum: ['0', '1', '2', '3', '4', '5'], CC_ctrlReset: ['0', '1'] },
        foot: button('CC_buttonMerge', '合成基石', { key: 'Dark' }),
      },
      [
        row(
          FIVE.map((n) =>
            piece({ name: `CC_nodeAdd${n}`, src: 'ui://petGe/ElementCount', width: 124, height: 48 }),
          ),
          { gap: 8 },
        ),
        layers(
          [
            column([
              middle(ring),
              skillCard(
                { icon: 'CC_loaderSkillIcon', name: 'CC_labelSkillName', desc: 'CC_labelSkillDesc' },
                96,
              ),
            ]),
            slotTip,
          ],
          { width: undefined, height: undefined },
        ),
        row(
          [
            column(
              [
                layers(
                  [
                    padded(picture('ui://base/well'), 0, 8),
                    row(
                      [
                        icon('', 48, { url: '2d/icon/item/pet_watch' }),
                        label('CC_labelResetCur', '', {
                          width: 64,
                          fontSize: 24,
                          bold: true,
                          align: 'right',
                          color: COLOR.red,
                          gears: { color: { by: 'CC_ctrlReset', pages: { 1: COLOR.green } } },
                        }),
                        label('CC_labelResetNeed', '', { ...LEFT, width: 56, fontSize: 24 }),
                      ],
                      { gap: 0 },
                    ),
                  ],
                  { width: COST[0], height: COST[1] },
                ),
                button('CC_buttonReset', '重置', { key: 'Dark' }),
              ],
              { gap: 4 },
            ),
            column(
              [
                layers([
                  when(
                    'CC_ctrlNum',
                    ['0', '1', '2', '3', '4'],
                    sized(costs('CC_nodeReshapeConsumeList'), { width: 256 }),
                  ),
                  when('CC_ctrlNum', '5', note('', '已全部点亮')),
                ]),
                button('CC_buttonAdd', '点亮', {
                  gears: { look: { by: 'CC_ctrlNum', pages: { 5: { greyed: true } } } },
                }),
              ],
              { gap: 4 },
            ),
          ],
          { gap: 48 },
        ),
      ],
    ),
    page(
      {
        name: 'PanelPetEleMerge',
        title: '基石合成',
        back: 'CC_buttonClose',
        foot: row([button('CC_buttonOneKey', '一键合成', { key: 'Dark' }), button('CC_buttonMerge', '合成')]),
      },
      [
        middle(
          column([
            layers([
              picture('ui://base/glow', { width: 260, height: 260 }),
              icon('', 160, { url: 'ui://base/quality_5' }),
              icon('', 124, { url: '2d/icon/item/pet_element_base' }),
            ]),
            heading('', '元素基石', { width: 300 }),
            glyph('arrow', 48, { rotation: -90, pivot: [0.5, 0.5] }),
            row([stationSlot(1), glyph('plus', 40), stationSlot(2)], { gap: 32 }),
          ]),
        ),
        note('', '任意两个升格之魂，可以合成一个元素基石'),
        well(itemGrid('CC_listItems', 2, { columns: 3 })),
      ],
    ),
  ],
};
export default petGe;
