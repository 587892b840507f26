/*
 * Builds the profession screen, its small repeated widgets and the dialogs for changing a rune,
 * the result of a trial and a change of profession. The widgets come first, because the places
 * that use them read their measured sizes. The screen holds every state at once and shows one
 * according to CC_ctrlType: a first choice of two doors, the door to the next tier, or the core
 * with its runes or its activation button. Its transitions find their targets by name, so a
 * renamed node must be renamed there too.
 */
import type { PackageForm, TransitionForm } from '../../../src/platform/toolkit/PackageForm';
import { PROFESSIONS } from '../../cores';
import { socket, spot } from '../benchKit';
import {
  button,
  card,
  DIALOG_WIDTH,
  dialog,
  glyph,
  heading,
  icon,
  ifEmpty,
  LEFT,
  label,
  list,
  note,
  PAGE_WIDTH,
  page,
  paragraph,
  part,
  pedestal,
  picture,
  richLabel,
  roundButton,
  SMALL,
  section,
  tappable,
  well,
  widget,
} from '../kit';
import {
  byPage,
  column,
  layers,
  middle,
  node,
  type Piece,
  padded,
  pinned,
  row,
  sized,
  space,
  table,
  when,
} from '../layout';
import { picture as drawing, fade, rect, sheetFor } from '../pictures';
import { SCREEN } from '../placed';
import { COLOR } from '../skin';
import { runeCell } from './panelRuneExtraction';

/**
 * Has to match the package name given below and the one given to sheetFor. Within this module it
 * hides the built-in URL class.
 */
const URL = 'ui://panelProfession/';
/**
 * From the lower left corner the path climbs to y 160, crosses in a half ellipse and drops back to
 * y 400. The radii 136 and 146 put the arch between x 14 and 286 with its top at y 14, which
 * leaves room for the stroke inside the 300 by 420 drawing.
 */
const ARCH = 'M14 400V160a136 146 0 0 1 272 0V400z';

/**
 * The light is the bare outline of the same arch on a drawing of the same size, so it lies exactly
 * on the gate's edge when one is layered over the other. A change to the size of one has to be
 * made to both.
 */
export const sheet = sheetFor('panelProfession', {
  gate: [
    drawing(
      300,
      420,
      `${fade('gateStone', '#8d7f9c', '#4a3d5a')}${fade('gateDepth', '#0d0914', '#2a1d3d')}
      <g stroke="${COLOR.ink}" stroke-width="5" stroke-linejoin="round">
        <path d="${ARCH}" fill="url(#gateStone)"/>
        <path d="M14 320h36M14 240h36M14 160h36M250 320h36M250 240h36M250 160h36M50 62l28 26M250 62l-28 26" stroke-width="3"/>
        <path d="M50 400V164a100 110 0 0 1 200 0V400z" fill="url(#gateDepth)"/>
        <path d="M126 6h48l-8 56h-32z" fill="#e0ad55"/>
        ${rect([3, 394, 294, 23, 6], '#5e5070')}
      </g>`,
    ),
  ],
  gateLight: [drawing(300, 420, `<path d="${ARCH}" fill="none" stroke="#ffe29a" stroke-width="7"/>`)],
});

/**
 * The pivot in the middle lets a door grow and shake about its centre instead of a corner.
 * CC_ctrlSelect lights the arch and the name plate together; page 0 is listed with null, so it
 * exists but adds nothing. The core icon lies between two effect nodes, one behind it and one in
 * front.
 */
const door = widget(
  { name: 'CustomProfession', pivot: [0.5, 0.5] },
  tappable(
    'CC_buttonClick',
    column(
      [
        layers([
          picture(`${URL}gate`, { width: 300, height: 420 }),
          byPage('CC_ctrlSelect', { 0: null, 1: picture(`${URL}gateLight`, { width: 300, height: 420 }) }),
          spot('CC_nodeEffectMen'),
          icon('CC_loaderCore', 156),
          spot('CC_nodeEffectTop'),
        ]),
        layers([
          picture('ui://base/plate'),
          when('CC_ctrlSelect', '1', picture('ui://base/plateOn')),
          heading('CC_labelName', '', { fontSize: 32, width: 260, height: 68 }),
        ]),
      ],
      { gap: 10 },
    ),
  ),
);

/**
 * The names are parameters because the same card appears under the doors as a widget of its own
 * and directly on the core page, where its labels are called differently.
 */
const coreWords = (name: string, desc: string): Piece =>
  card(
    column(
      [
        heading(name, '', { fontSize: 30 }),
        paragraph(desc, '', 2.6, { fontSize: 24, leading: 6, align: 'center' }),
      ],
      { gap: 6 },
    ),
  );

const desc = widget(
  { name: 'CustomProfessionDesc', width: PAGE_WIDTH },
  coreWords('CC_labelName', 'CC_labelDesc'),
);

/**
 * Page 0 of this controller is the open hole and page 1 the locked one.
 */
const ifOpen = (inner: Piece) => when('CC_ctrlUnlcok', '0', inner);
const ifLocked = (inner: Piece) => when('CC_ctrlUnlcok', '1', inner);

/**
 * The lock decides first: a locked hole shows the lock and its condition, whatever CC_ctrlUse
 * says. In an open hole, page 0 shows the rune and its name, page 1 a plus and the note that a
 * rune can be fitted. The captions are all 208 wide, so the hole keeps its width from state to
 * state.
 */
const hole = widget(
  { name: 'CustomProfessionRune', controllers: { CC_ctrlUnlcok: ['0', '1'] } },
  tappable(
    'CC_buttonClick',
    column(
      [
        layers([
          socket(144),
          ifOpen(byPage('CC_ctrlUse', { 0: runeCell('CC_itemRune'), 1: glyph('plus', 48) })),
          ifLocked(glyph('lock', 52)),
        ]),
        layers([
          ifOpen(
            byPage('CC_ctrlUse', {
              0: label('CC_labelName', '', { fontSize: 24, width: 208 }),
              1: note('', '可装配', { width: 208 }),
            }),
          ),
          ifLocked(note('CC_labelUnlock', '', { width: 208 })),
        ]),
      ],
      { gap: 0 },
    ),
  ),
);

/**
 * The mark for a rune in use and the button to fit it are both 132 wide, so the name beside them
 * keeps its room. The change dialog uses this row twice over: for the list and for the rune that
 * is fitted now.
 */
const choice = widget(
  { name: 'CustomChooseRuneItem', width: DIALOG_WIDTH },
  card(
    row(
      [
        runeCell('CC_itemRune'),
        column(
          [
            row([
              label('CC_labelName', '', { ...LEFT, bold: true, color: COLOR.gold }),
              byPage('CC_ctrlUse', {
                0: label('', '使用中', { width: 132, bold: true, color: COLOR.green }),
                1: button('CC_buttonUse', '装配', { ...SMALL, width: 132, height: 64 }),
              }),
            ]),
            paragraph('CC_labelDesc', '', 2.3, { fontSize: 22, leading: 4 }),
          ],
          { gap: 2 },
        ),
      ],
      { gap: 14 },
    ),
  ),
);

/**
 * The room set aside is the door's own measured size, so this can be called only after the widget
 * has been built.
 */
const doorAt = (name: string): Piece => part(name, `${URL}CustomProfession`, door.size!);
const descAt = (name: string): Piece => part(name, `${URL}CustomProfessionDesc`, desc.size!);
/**
 * The height is given as an explicit undefined. An object spread copies such a key over a default,
 * so this is not the same as leaving the option out.
 */
const grown = (pieces: readonly Piece[]): Piece => column(pieces, { height: undefined });

/** The three tiers of the role's line, lit as far as he has come. */
const ladder = byPage('CC_ctrlProfession', {
  profession: null,
  ...Object.fromEntries(
    PROFESSIONS.map(({ id, category, tier }) => [
      id,
      richLabel(
        '',
        PROFESSIONS.filter((other) => other.category === category)
          .map(({ name }, i) => `[color=${i <= tier ? COLOR.gold : '#7d6c88'}]${name}[/color]`)
          .join('  ›  '),
        { fontSize: 24, color: '#7d6c88' },
      ),
    ]),
  ),
});

/**
 * The ladder colours names by their place in the filtered list: for a role of tier 1, places 0 and
 * 1 are gold and place 2 stays dim. This holds only while PROFESSIONS lists each category in order
 * of tier, beginning with 0. The page is shared by types 2 and 3, which differ below the core's
 * description: six holes in three columns, or the call to activate a new core. The names 'core'
 * and 'holes' are targets of transitions.
 */
const core = grown([
  column([heading('CC_labelLevel', '', { fontSize: 30 }), ladder], { gap: 0 }),
  middle(node('core', layers([spot('CC_nodeEffBg'), icon('CC_loaderCoreMain', 220), spot('CC_nodeEffFg')]))),
  coreWords('CC_labelCoreName', 'CC_labelCoreDesc'),
  byPage('CC_ctrlType', {
    2: node(
      'holes',
      table(
        3,
        [1, 2, 3, 4, 5, 6].map((n) => part(`CC_nodeRune${n}`, `${URL}CustomProfessionRune`, hole.size!)),
        { gap: 12 },
      ),
    ),
    3: column([
      heading('', '获得了新的核心'),
      note('', '激活后即可装配符文，让它更强'),
      space(16),
      button('CC_buttonActivate', '激活核心', { width: 320 }),
    ]),
  }),
]);

/**
 * Both doors share the one description card beneath them, so it has to be filled anew when the
 * other door is chosen.
 */
const firstChoice = grown([
  section('选择你的道路'),
  note('', '通过试炼即可转职，获得职业核心'),
  middle(row([doorAt('CC_nodeDoor1'), doorAt('CC_nodeDoor2')], { gap: 32 })),
  descAt('CC_nodeChooseProfessionDesc'),
  button('CC_buttonProfession', '进入试炼', { width: 320 }),
]);

/**
 * The two doors lie on top of each other inside 'onceDoor', so a single transition on that node
 * moves whichever door is visible. Button and description have names of their own because this
 * page and the first choice exist side by side in the same screen.
 */
const nextTier = grown([
  section('下一职级'),
  middle(node('onceDoor', layers([doorAt('CC_nodeOnceDoor1'), doorAt('CC_nodeOnceDoor2')]))),
  descAt('CC_nodeProfessionDesc'),
  label('CC_labelUnlcokDesc', '', { color: COLOR.gold }),
  button('CC_buttonProfession2', '进入试炼', { width: 320 }),
]);

/**
 * The target swells to 1.15 by 0.35 and is back at 1 by 0.5, so it is left at its normal size. The
 * second track must not start before the first has ended, as both set the same scale.
 */
const opening = (target: string): TransitionForm => ({
  tracks: [
    { target, prop: 'scale', from: 1, to: 1.15, for: 0.35 },
    { target, prop: 'scale', to: 1, at: 0.35, for: 0.15 },
  ],
});

/** The shaking begins when the loading screen has gone. */
const shaking = (target: string): TransitionForm => ({
  tracks: [-4, 4, -3, 2, 0].map((to, i) => ({ target, prop: 'rotation', to, at: 0.8 + 0.08 * i, for: 0.08 })),
});

/** Beside the core, which lies above the middle. */
const arrows = pinned(
  column([
    row([roundButton('CC_buttonLast', 'previous', 84), space(), roundButton('CC_buttonNext', 'next', 84)]),
    space(538),
  ]),
  [0.5, 0.5],
);

/**
 * A shake consists of five steps of 0.08 from 0.8 to 1.2; the last one turns to 0, so the door
 * ends upright. CC_transCoreShow borrows the tracks of opening for the core and fades the holes in
 * from 0.2 to 0.7. The pages of CC_ctrlType are declared here in full, and the foot's button
 * belongs to page 2 alone. The arrows are layered last and are not bound to a page here.
 */
const screen = page(
  {
    name: 'PanelProfession',
    title: '职业',
    back: 'CC_buttonClose',
    foot: when('CC_ctrlType', '2', row([space(), button('CC_buttonTransfer', '转换职业', { key: 'Dark' })])),
    controllers: { CC_ctrlType: ['0', '1', '2', '3'] },
    transitions: {
      CC_transShowDoor1: opening('CC_nodeDoor1'),
      CC_transShowDoor2: opening('CC_nodeDoor2'),
      CC_transOnceDoor: opening('onceDoor'),
      CC_transFail1: shaking('CC_nodeDoor1'),
      CC_transFail2: shaking('CC_nodeDoor2'),
      CC_transOnceFail: shaking('onceDoor'),
      CC_transShow: {
        tracks: [{ target: 'core', prop: 'scale', from: 0.2, to: 1, at: 0.4, for: 0.8, ease: 'backOut' }],
      },
      CC_transCoreShow: {
        tracks: [
          ...opening('core').tracks!,
          { target: 'holes', prop: 'alpha', from: 0, to: 1, at: 0.2, for: 0.5 },
        ],
      },
    },
  },
  [
    layers(
      [
        when('CC_ctrlType', '0', node('', firstChoice)),
        when('CC_ctrlType', '1', node('', nextTier)),
        when('CC_ctrlType', ['2', '3'], node('', core)),
        arrows,
      ],
      { width: undefined, height: undefined },
    ),
  ],
);
// Added after page has put the screen together, so it is the last child and lies above everything
// else, title and foot included. It starts hidden; once made visible, it fills the screen and,
// being opaque, keeps touches from the controls below.
screen.children!.push({
  name: 'CC_nodeHide',
  box: [0, 0, ...SCREEN],
  follow: 'fill',
  visible: false,
  opaque: true,
  children: [],
});

/**
 * Counts from 0, while the names count from 1. A tab is locked as long as the number of cores does
 * not exceed k: for k = 1 the slice gives pages 0 and 1, so the second tab opens with two cores.
 */
const coreTab = (k: number): Piece =>
  tappable(
    `CC_buttonCore${k + 1}`,
    layers(
      [
        picture('ui://base/plate'),
        when('CC_ctrlSelectCore', String(k), picture('ui://base/plateOn')),
        label(`CC_labelCore${k + 1}`, '', { bold: true, width: 100 }),
        when(
          'CC_ctrlCoreNums',
          ['0', '1', '2'].slice(0, k + 1),
          pinned(padded(glyph('lock', 32), 12), [0, 0.5]),
        ),
      ],
      { width: 180, height: 72 },
    ),
  );

/**
 * In the change dialog the box for an empty hole takes the height of a choice row, so the list
 * below stays in place when CC_ctrlBHaveCur switches. In the result dialog page 0 of CC_ctrlSuc is
 * success and page 1 failure; two groups read it because the pedestal between them serves both.
 * The transfer dialog declares page 3 of CC_ctrlCoreNums itself, since no tab mentions it: with
 * three cores no lock is shown.
 */
const panelProfession: PackageForm = {
  name: 'panelProfession',
  items: [
    ...sheet.images,
    door,
    desc,
    hole,
    choice,
    screen,
    dialog({ name: 'PanelChangeRune', title: '装配符文', hint: true }, [
      byPage('CC_ctrlBHaveCur', {
        false: sized(
          well(
            layers(
              [
                column([label('', '这个孔位还空着'), note('', '同一核心中，每种符文只能装配一枚')], {
                  gap: 4,
                }),
              ],
              { width: undefined, height: undefined },
            ),
          ),
          { height: choice.size![1] },
        ),
        true: part('CC_runeCur', `${URL}CustomChooseRuneItem`, choice.size!),
      }),
      section('背包中的符文'),
      layers(
        [
          list('CC_listRune', `${URL}CustomChooseRuneItem`, { height: 660, virtual: true }),
          ifEmpty('CC_listRune', '没有可装配的符文，去关卡中获取吧'),
        ],
        { width: undefined },
      ),
    ]),
    dialog({ name: 'PanelProfessionSuccess', title: '转职', hint: true }, [
      byPage('CC_ctrlSuc', {
        0: heading('', '转职成功', { fontSize: 48 }),
        1: heading('', '试炼失败', { fontSize: 48, color: COLOR.red }),
      }),
      pedestal('CC_nodeSpine'),
      byPage('CC_ctrlSuc', {
        0: row([
          heading('CC_labelCurProfession', '', { width: 180 }),
          glyph('arrow'),
          heading('CC_labelNextProfession', '', { width: 180 }),
        ]),
        1: label('', '提升等级和装备后再来挑战吧', { color: COLOR.soft }),
      }),
    ]),
    dialog(
      {
        name: 'PanelTransfer',
        title: '转换职业',
        close: 'CC_buttonClose',
        controllers: { CC_ctrlCoreNums: ['0', '1', '2', '3'], CC_ctrlSelectCore: ['0', '1', '2'] },
      },
      [
        pedestal('CC_nodeSpine'),
        richLabel('CC_labelLevel', '', { bold: true }),
        row([0, 1, 2].map(coreTab), { gap: 12 }),
        well(
          row([
            icon('CC_loaderCore', 120),
            column(
              [
                label('CC_labelCoreName', '', { ...LEFT, bold: true, color: COLOR.gold }),
                paragraph('CC_labelCoreDesc', '', 4, { fontSize: 22, leading: 6 }),
              ],
              { gap: 2 },
            ),
          ]),
        ),
        note('', '核心中的符文会退回背包，转换后需要冷却数日'),
        row([
          row(
            [
              icon('CC_loaderCost', 56),
              label('', '消耗1，持有', { width: 160, fontSize: 26, color: COLOR.soft }),
              label('CC_labelTicketNum', '', { ...LEFT, width: 64, bold: true }),
            ],
            { gap: 4 },
          ),
          button('CC_buttonTransfer', '转换'),
        ]),
      ],
    ),
  ],
};
export default panelProfession;
