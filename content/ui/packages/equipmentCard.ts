/*
 * Describes the equipment card, the rows and groups that fill it, and the two panels that show it.
 * Attribute, gemstone and enchantment rows sit in lists inside groups, and the groups are meant
 * for the card's own list; further groups carry the keys for wearing, enhancing and moving a
 * piece. Nearly all variation is declared through controllers: a child names the pages on which it
 * shows, and the code that fills the card sets the page. Sizes derive from the card size and the
 * row size, so the parts stay aligned when either changes.
 */
import { tierText } from '../../../src/equipment/EquipmentData';
import type { ChildForm, ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { ENTRY_ROW, EQUIPMENT_CARD } from '../equipmentSizes';
import { QUALITY_COLORS } from '../itemCells';
import {
  button,
  COST,
  glyph,
  hintSign,
  label,
  note,
  part,
  progress,
  roundButton,
  SMALL,
  widget,
} from '../kit';
import { at, byPage, column, layers, piece, row, space, when, withController } from '../layout';
import { fade, imagesOf, picture, rect, sheetFor } from '../pictures';
import { centred, image, richText, SCREEN, text } from '../placed';
import { COLOR } from '../skin';

const [WIDTH, HEIGHT] = EQUIPMENT_CARD;
const [INNER, ROW] = ENTRY_ROW;
/**
 * Splits what the card has left beside a row evenly, so blocks of width INNER are centred. A card
 * 20 wider than its rows would give 10 on each side.
 */
const SIDE = (WIDTH - INNER) / 2;
/**
 * Page names are strings, so a boolean has to be matched as 'false' or 'true'.
 */
const FLAG = ['false', 'true'];
const BLASPHEMED = '#dfa8ff';
const DIM = '#8d7d98';

const url = (name: string): string => `ui://equipment/${name}`;
/**
 * Returns a whole gears object to be spread into a child. Spreading is shallow: when a child also
 * has a colour gear, a later spread of this one would replace it, so such children write show and
 * color together in one gears object.
 */
const on = (controller: string, ...pages: string[]): Partial<ChildForm> => ({
  gears: { show: [controller, ...pages] },
});

/**
 * The mark is drawn after the circle and therefore lies over it; without a mark the socket is
 * plain.
 */
const socket = (fill: string, mark = '') =>
  picture(32, 32, `<circle cx="16" cy="16" r="13" fill="${fill}" stroke="#7d6c88" stroke-width="3"/>${mark}`);
/**
 * Drawn in the 32 by 32 space of the socket, so it can't be reused on a picture of another size
 * without scaling.
 */
const crack = (color: string) =>
  `<path d="M18 4l-6 10 8 4-6 10" fill="none" stroke="${color}" stroke-width="3" stroke-linejoin="round"/>`;

/**
 * The tag is filled white so that the colour given to the image decides how it looks. Qualities
 * are numbered from 1 in the names but from 0 in the colour list: the first pair of colours yields
 * title_1 and entry_1, with tierText(1) written on the latter. The gradient id also carries the
 * index, which keeps the fades of different titles apart.
 */
export const sheet = sheetFor('equipmentCard', {
  paper: [picture(40, 32, rect([0, 0, 40, 32, 15], '#f1e6d0')), 15],
  tag: [picture(40, 32, rect([1, 1, 38, 30, 10], '#fff', `stroke="${COLOR.ink}" stroke-width="2"`)), 12],
  divider: [picture(16, 4, rect([0, 1, 16, 2, 0], '#5a4560'))],
  unlocked: [
    picture(
      48,
      48,
      `<path d="M15 22v-9a9 9 0 0 1 18-2" fill="none" stroke="#a898b2" stroke-width="5" stroke-linecap="round"/>${rect([9, 21, 30, 23, 3], '#a898b2')}${rect([22, 28, 4, 9, 2], COLOR.ink)}`,
    ),
  ],
  socket: [socket(COLOR.ink)],
  socketClosed: [socket('#5a4560')],
  socketBroken: [socket('#5a4560', crack(COLOR.ink))],
  socketCorrupted: [socket('#5e1620', crack(COLOR.red))],
  ...Object.fromEntries(
    QUALITY_COLORS.flatMap(([light, deep], i) => [
      [
        `title_${i + 1}`,
        [
          picture(
            116,
            36,
            fade(`title${i}`, deep, '#2c203600') + rect([0, 0, 116, 36, 5], `url(#title${i})`),
          ),
        ],
      ],
      [
        `entry_${i + 1}`,
        [
          picture(
            32,
            32,
            `<path d="M16 1l15 7v16l-15 7-15-7V8z" fill="${deep}" stroke="${light}" stroke-width="2"/>
            <text x="16" y="21.5" text-anchor="middle" font-family="sans-serif" font-weight="bold" font-size="15" fill="#fff">${tierText(i + 1)}</text>`,
          ),
        ],
      ],
    ]),
  ),
});
/**
 * The sheet is called equipmentCard, but its images are items of the package named equipment, so
 * they are addressed through that name.
 */
const own = imagesOf('equipment');

// ---- rows: they take the width of their list ----

const STRETCHED: ChildForm['follow'] = { left: 'left', right: 'right' };
/**
 * Centres a 32 high mark in the row: with a row of 44 the top would be 6. The marks of all states
 * share this box, so a row doesn't shift when its state changes.
 */
const MARK: ChildForm['box'] = [10, (ROW - 32) / 2, 32, 32];
/**
 * The extra fields are spread last and may replace the defaults, as the gemstone icon does with a
 * larger box. Touches are off so that the mark doesn't take them from the row's click area.
 */
const marker = (name: string, more: Partial<ChildForm> = {}): ChildForm => ({
  name,
  kind: 'loader',
  box: MARK,
  touchable: false,
  ...more,
});
/**
 * Starts at 52, which is the mark's 10 + 32 and a space of 10. It ends at 52 + INNER - 172 = INNER
 * - 120, exactly where figure begins, so a change to one width has to be matched in the other.
 */
const caption = (name: string, words: string, more: Partial<ChildForm> = {}): ChildForm =>
  text(name, words, [52, 0, INNER - 172, ROW], { fontSize: 27, follow: STRETCHED, ...more });
/**
 * Spans INNER - 120 to INNER - 12, leaving 12 at the right. It follows the right edge alone and
 * keeps its width, while the caption stretches to take up the difference when the list is wider
 * than INNER.
 */
const figure = (name: string, words: string, more: Partial<ChildForm> = {}): ChildForm =>
  text(name, words, [INNER - 120, 0, 108, ROW], {
    fontSize: 27,
    bold: true,
    align: 'right',
    follow: 'right',
    ...more,
  });
/**
 * Follows its parent on all sides, so the plate and the click area still cover the row after the
 * list has resized it.
 */
const wholeRow = (more: Partial<ChildForm>): ChildForm => ({
  box: [0, 0, INNER, ROW],
  follow: 'fill',
  ...more,
});
/**
 * Comes first among a row's children so that the mark and the words are drawn over the plate.
 */
const chosen = wholeRow({ kind: 'image', src: 'ui://base/plateOn', ...on('CC_ctrlSelect', 'chosen') });

/**
 * The 'plain' page has no colour here, so plain entries keep the text's own colour. Name and value
 * share this object and change together.
 */
const ENTRY_COLORS = {
  by: 'CC_ctrlAttType',
  pages: { blasphemed: BLASPHEMED, corruptBlasphemed: COLOR.red, sealed: DIM, corruptSealed: DIM, off: DIM },
};

/**
 * In an attribute row the value and the status words occupy the same box, so their pages must not
 * overlap: the value shows on plain, blasphemed and corruptBlasphemed, and the words take sealed,
 * corruptSealed and off. The click area comes last, above everything else. The gemstone row
 * expands a small table instead: 'break' becomes a broken socket and a red caption, both bound to
 * that page, while 'have' shows the gem's icon, name and value.
 */
const rows: ComponentForm[] = [
  {
    name: 'CustomEquipmentAttribute',
    size: ENTRY_ROW,
    controllers: {
      CC_ctrlAttLevel: ['any'],
      CC_ctrlAttType: ['plain', 'blasphemed', 'corruptBlasphemed', 'sealed', 'corruptSealed', 'off'],
      CC_ctrlSelect: ['other', 'chosen'],
    },
    children: [
      chosen,
      marker('CC_loaderQuality'),
      caption('CC_labelBaseAttriName', '', { gears: { color: ENTRY_COLORS } }),
      figure('CC_labelBaseAttriValue', '', {
        gears: { color: ENTRY_COLORS, show: ['CC_ctrlAttType', 'plain', 'blasphemed', 'corruptBlasphemed'] },
      }),
      figure('', '已封印', { color: BLASPHEMED, ...on('CC_ctrlAttType', 'sealed') }),
      figure('', '已封印', { color: COLOR.red, ...on('CC_ctrlAttType', 'corruptSealed') }),
      figure('', '已腐化', { color: COLOR.red, ...on('CC_ctrlAttType', 'off') }),
      wholeRow({ name: 'CC_buttonClick', src: 'ui://base/ClearButton' }),
    ],
  },
  {
    name: 'CustomEquipmentEnchantAttr',
    size: ENTRY_ROW,
    controllers: {
      CC_ctrlAttLevel: ['any'],
      CC_ctrlSelect: ['other', 'chosen'],
      CC_ctrlState: ['lock', 'enchant', 'noEnchant'],
    },
    children: [
      chosen,
      image('lock', MARK, on('CC_ctrlState', 'lock')),
      caption('CC_labelUnlockDesc', '', { color: DIM, ...on('CC_ctrlState', 'lock') }),
      image('starOff', MARK, on('CC_ctrlState', 'noEnchant')),
      caption('', '未附魔', { color: COLOR.soft, ...on('CC_ctrlState', 'noEnchant') }),
      marker('CC_loaderQuality', on('CC_ctrlState', 'enchant')),
      caption('CC_labelEnchantName', '', {
        kind: 'richtext',
        auto: 'none',
        valign: 'middle',
        touchable: false,
        color: COLOR.blue,
        ...on('CC_ctrlState', 'enchant'),
      }),
      figure('CC_labelEnchantValue', '', { color: COLOR.blue, ...on('CC_ctrlState', 'enchant') }),
      wholeRow({ name: 'CC_buttonClick', kind: 'loader' }),
    ],
  },
  {
    name: 'CustomGemstoneAttribute',
    size: ENTRY_ROW,
    controllers: { CC_ctrlState: ['noSlot', 'break', 'corruption_breaked', 'have', 'noGemstone'] },
    children: [
      ...[
        ['noSlot', 'socketClosed', '未开孔', DIM],
        ['break', 'socketBroken', '孔位已损坏', COLOR.red],
        ['corruption_breaked', 'socketCorrupted', '孔位已腐化', COLOR.red],
        ['noGemstone', 'socket', '可镶嵌宝石', COLOR.soft],
      ].flatMap(([page, sign, words, color]) => [
        own(sign, MARK, on('CC_ctrlState', page)),
        caption('', words, { color, ...on('CC_ctrlState', page) }),
      ]),
      marker('CC_loaderIcon', { box: [6, 2, 40, 40], ...on('CC_ctrlState', 'have') }),
      caption('CC_labelEnchantName', '', { color: COLOR.green, ...on('CC_ctrlState', 'have') }),
      figure('CC_labelEnchantValue', '', { color: COLOR.green, ...on('CC_ctrlState', 'have') }),
    ],
  },
];

// ---- the groups of a card ----

const divider = own('divider', [0, 0, INNER, 4], { follow: STRETCHED });

/**
 * The list starts 8 below the top and the group is ROW + 16 high, which leaves 8 above and below a
 * single row. The list follows the width alone and doesn't scroll, so more rows need the list and
 * the group to be made taller.
 */
const rowGroup = (name: string, rowName: string): ComponentForm => ({
  name,
  size: [INNER, ROW + 16],
  children: [
    divider,
    {
      name: 'CC_list',
      kind: 'list',
      row: url(rowName),
      box: [0, 8, INNER, ROW],
      scroll: 'none',
      follow: STRETCHED,
    },
  ],
});

const KEY = { width: 208 };
/**
 * The spacers at both ends are pieces of the column too, so the gap of 8 also falls between them
 * and the keys.
 */
const keys = (...pieces: Parameters<typeof column>[0]) => column([space(4), ...pieces, space(2)], { gap: 8 });
/**
 * Wear and change share one place; the page tells an empty slot from one whose piece would be
 * replaced.
 */
const wearKeys = (width: number) =>
  byPage('CC_ctrlShowBtns', {
    wear: button('CC_buttonWear', '穿戴', { width }),
    change: button('CC_buttonChange', '替换', { width }),
  });

/**
 * The address of a row is resolved by name, so the first three groups depend on the spelling in
 * rows. In the enhancing group CC_bMaxCtrl does two things at once: page 'true' swaps the material
 * list for the notice that the highest level is reached, and greys the key.
 */
const groups: ComponentForm[] = [
  rowGroup('CustomEquipmentInfoGroup1', 'CustomEquipmentAttribute'),
  rowGroup('CustomEquipmentInfoGroup2', 'CustomGemstoneAttribute'),
  rowGroup('CustomEquipmentInfoGroup3', 'CustomEquipmentEnchantAttr'),
  widget(
    { name: 'CustomEquipmentInfoGroupBtns', width: INNER },
    keys(
      row([
        byPage('CC_ctrlShowBreak', {
          false: null,
          true: button('CC_buttonBreak', '分解', { key: 'Red', width: 168 }),
        }),
        wearKeys(248),
      ]),
    ),
  ),
  widget(
    { name: 'CustomEquipmentInfoGroupEnhance', width: INNER, controllers: { CC_bEnoughCtrl: FLAG } },
    withController(
      'CC_bMaxCtrl',
      FLAG,
      keys(
        layers([
          when(
            'CC_bMaxCtrl',
            'false',
            part('CC_nodeConsume', 'ui://base/CustomConsumeItemList', [INNER, COST[1]]),
          ),
          when('CC_bMaxCtrl', 'true', label('', '已强化至最高等级', { color: COLOR.gold, width: INNER })),
        ]),
        row([
          label('CC_labelSuccessRate', '', { color: COLOR.green, bold: true }),
          button('CC_buttonEnhance', '强化', {
            ...KEY,
            gears: { look: { by: 'CC_bMaxCtrl', pages: { true: { greyed: true } } } },
          }),
        ]),
      ),
    ),
  ),
  widget(
    { name: 'CustomEquipmentInfoGroupMove', width: INNER },
    keys(
      byPage('CC_ctrlState', { take: button('CC_buttonTake', '取出'), put: button('CC_buttonPut', '存入') }),
    ),
  ),
];

// ---- the card ----

const tag = (words: string, box: NonNullable<ChildForm['box']>, color: string, more: Partial<ChildForm>) => [
  own('tag', box, { color, ...more }),
  centred('', words, box, { fontSize: 22, bold: true, color: '#ffffff', gears: more.gears }),
];
/**
 * Called once for each lock state, giving two buttons in the same box of which the page shows one.
 * The name is what tells the handlers apart, so the odd spelling of CC_buttonUnlcok is part of the
 * contract.
 */
const lockKey = (name: string, sign: string, page: string): ChildForm[] => {
  // Both conditions must hold: the lock page matches and the card doesn't belong to someone else,
  // as CC_ctrlBOther marks it.
  const gears = {
    show: ['CC_ctrlLockState', page],
    show2: ['CC_ctrlBOther', 'false'],
  } satisfies ChildForm['gears'];
  // Laying out the round button yields a list of children, so each is copied with the new sign and
  // gears. The spread comes first; gears set by roundButton would be replaced, not merged.
  return at([WIDTH - 88, 74, 68, 68], roundButton(name, 'lock', 68)).map((key) => ({
    ...key,
    icon: sign,
    gears,
  }));
};
/**
 * The attribute line ends at 156 + 62 = 218, so the blocks begin 4 below it. Refinement, skill,
 * list and skill note all start at this same height, and the form doesn't stack them. When several
 * are visible they have to be moved apart after creation.
 */
const BLOCKS_Y = 222;

/**
 * Children are in drawing order. The frame comes first, then the invisible button that covers the
 * whole card, so that the card's own keys stay above it when it is switched on. The worn tag and
 * the fight power share the place beside the icon: bCur 'true' shows the tag, while 'false' shows
 * the power, provided CC_ctrlBOther is also 'false'. The list has height 0 until it is filled and
 * sized.
 */
const card: ComponentForm = {
  name: 'CustomEquipmentDetail',
  size: EQUIPMENT_CARD,
  controllers: {
    bCur: FLAG,
    bFightAdd: FLAG,
    CC_bSkillLock: ['active', 'locked'],
    CC_ctrlBOther: FLAG,
    CC_ctrlCoinBar: ['false'],
    CC_ctrlForge: ['offered', 'none'],
    CC_ctrlGodBless: ['plain', 'blessed'],
    CC_ctrlLockState: ['unlocked', 'locked'],
    CC_ctrlShowRefine: ['shown', 'none'],
    CC_ctrlSkill: ['none', 'shown'],
  },
  children: [
    image('frame', [0, 0, WIDTH, HEIGHT], { follow: 'fill' }),
    {
      name: 'CC_buttonCloseSkillInfo',
      src: 'ui://base/ClearButton',
      box: [0, 0, WIDTH, HEIGHT],
      follow: 'fill',
      visible: false,
    },
    {
      name: 'CC_loaderQuality',
      kind: 'loader',
      box: [9, 9, WIDTH - 18, 144],
      fit: 'stretch',
      touchable: false,
    },
    { name: 'CC_loaderBg', kind: 'loader', box: [22, 24, 120, 120] },
    { name: 'CC_loaderIcon', kind: 'loader', box: [35, 37, 94, 94] },
    ...tag('神佑', [46, 122, 72, 30], '#d98a1e', on('CC_ctrlGodBless', 'blessed')),
    text('CC_labelName', '', [154, 22, WIDTH - 178, 46], {
      fontSize: 32,
      bold: true,
      outline: [COLOR.ink, 3],
    }),
    own('paper', [154, 72, 228, 34]),
    centred('CC_labelLvlLimit', '', [162, 72, 212, 34], { fontSize: 23, bold: true }),
    ...tag('已装备', [154, 112, 100, 34], '#3f9440', { name: 'CC_imageWeared', ...on('bCur', 'true') }),
    text('CC_labelFightPower', '', [156, 110, 226, 38], {
      bold: true,
      gears: {
        show: ['bCur', 'false'],
        show2: ['CC_ctrlBOther', 'false'],
        color: { by: 'bFightAdd', pages: { false: COLOR.red, true: COLOR.green } },
      },
    }),
    ...lockKey('CC_buttonLock', url('unlocked'), 'unlocked'),
    ...lockKey('CC_buttonUnlcok', 'ui://base/lock', 'locked'),
    ...at(
      [SIDE + 10, 156, INNER - 10, 62],
      row(
        [
          label('CC_labelAttribute', '', { align: 'left', width: 62, color: COLOR.soft }),
          label('CC_labelAttributeValue', '', { width: 108, fontSize: 38, bold: true }),
          label('CC_labelAttributeValueEnhance', '', { align: 'left', color: COLOR.green }),
          when(
            'CC_ctrlForge',
            'offered',
            button('CC_buttonForge', '锻造', { ...SMALL, key: 'Dark', width: 124, height: 62 }),
          ),
        ],
        { gap: 4 },
      ),
    ),
    {
      name: 'CC_nodeRefine',
      box: [SIDE, BLOCKS_Y, INNER, 46],
      ...on('CC_ctrlShowRefine', 'shown'),
      children: at(
        [10, 0, INNER - 22, 40],
        row(
          [
            note('', '洗练', { align: 'left', width: 58 }),
            ...[1, 2, 3, 4, 5].map((n) => progress(`CC_Progress${n}`, 'Gold', 'Plain')),
            note('CC_labelProgress', '', { align: 'right', width: 68, color: COLOR.gold }),
          ],
          { gap: 2 },
        ),
      ),
    },
    {
      name: 'CC_nodeSkill',
      box: [SIDE, BLOCKS_Y, INNER, 88],
      ...on('CC_ctrlSkill', 'shown'),
      children: at(
        [0, 0, INNER, 80],
        layers([
          piece({ kind: 'image', src: 'ui://base/well' }),
          row(
            [
              space(0),
              piece({ name: 'CC_loaderSkill', kind: 'loader', width: 64, height: 64 }),
              label('CC_labelSkillName', '', { align: 'left', bold: true, color: COLOR.gold }),
              byPage('CC_bSkillLock', { active: glyph('help', 32), locked: glyph('lock', 36) }),
              space(4),
            ],
            { gap: 10 },
          ),
          piece({ name: 'CC_buttonSkillClick', src: 'ui://base/ClearButton' }),
        ]),
      ),
    },
    {
      name: 'CC_list',
      kind: 'list',
      row: url('CustomEquipmentInfoGroup1'),
      box: [SIDE, BLOCKS_Y, INNER, 0],
      scroll: 'none',
    },
    {
      name: 'CC_nodeSkillInfo',
      src: url('CustomEquipmentSkillInfo'),
      box: [SIDE, BLOCKS_Y],
      visible: false,
    },
  ],
};

/**
 * Placed hidden on the card, as its last child, so that it covers the blocks once shown. The plate
 * fills the note, so resizing the note for a longer description takes the background with it.
 */
const skillNote: ComponentForm = {
  name: 'CustomEquipmentSkillInfo',
  size: [INNER, 200],
  children: [
    image('plateOn', [0, 0, INNER, 200], { follow: 'fill' }),
    text('CC_labelSkillName', '', [20, 18, INNER - 40, 44], { fontSize: 30, bold: true, color: COLOR.gold }),
    richText('CC_labelSkillDesc', '', [20, 66, INNER - 40, 100]),
  ],
};

/** The panel places and scales its cards; touches beside them reach its shade. */
export const cardPanel = (
  name: string,
  cards: ChildForm,
  controllers?: ComponentForm['controllers'],
): ComponentForm => ({
  name,
  size: SCREEN,
  opaque: false,
  controllers,
  children: [
    cards,
    {
      name: 'CC_closeTip',
      box: [0, 0, SCREEN[0], 56],
      touchable: false,
      children: at([0, 12, SCREEN[0], 44], layers([hintSign()])),
    },
  ],
});
/**
 * The position defaults to the corner, but anything in more wins, since it is spread last.
 */
export const cardNamed = (name: string, more: Partial<ChildForm> = {}): ChildForm => ({
  name,
  src: url('CustomEquipmentDetail'),
  box: [0, 0],
  ...more,
});

/**
 * In PanelEquipmentDetail both cards start in the same place, and bHaveCur and bHaveNew decide
 * independently which are visible, so one, both or neither can show. The controllers belong to the
 * panel although the cards sit one level deeper, in CC_nodeContent. That node isn't opaque, which
 * lets touches between the cards through.
 */
const equipmentCard: PackageForm = {
  name: 'equipment',
  items: [
    ...sheet.images,
    ...rows,
    ...groups,
    card,
    skillNote,
    cardPanel('PanelEquipmentInfo', cardNamed('CC_nodeCur')),
    cardPanel(
      'PanelEquipmentDetail',
      {
        name: 'CC_nodeContent',
        box: [0, 0, WIDTH, HEIGHT],
        opaque: false,
        children: [
          cardNamed('CC_nodeCur', on('bHaveCur', 'true')),
          cardNamed('CC_nodeNew', on('bHaveNew', 'true')),
        ],
      },
      { bHaveCur: FLAG, bHaveNew: FLAG },
    ),
  ],
};
export default equipmentCard;
