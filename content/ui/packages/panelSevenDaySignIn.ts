/*
 * Lays out a sign-in page as a column of day rows, all instances of one widget. A row holds a
 * title and two gifts, the normal and the special one, built by the same function but bound to
 * different controllers, so each has its own state and cursor. The state picks the words under the
 * items, and for the special gift further controllers pick how it is claimed.
 */
import { range } from '../../../src/config/enumerations';
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import {
  glyph,
  heading,
  item,
  label,
  note,
  PAGE_WIDTH,
  page,
  part,
  picture,
  taken,
  tappable,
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
  row,
  scaled,
  sized,
  when,
  withController,
} from '../layout';
import { COLOR } from '../skin';

/**
 * Width and height of one day row. Seven rows with gaps of 8 take 7 * 136 + 6 * 8 = 1000 units.
 */
const DAY: [number, number] = [PAGE_WIDTH, 136];
/**
 * These must match the page keys used in `gift`, since the words and the taken mark are chosen by
 * them.
 */
const STATES = ['lock', 'canObtain', 'obtained'];
const NO_YES = ['false', 'true'];

/**
 * The width is reckoned from the text, 24 for each character at font size 22, so four characters
 * get 96. Longer words widen the line by themselves.
 */
const caption = (words: string, color: string = COLOR.green): Piece =>
  label('', words, { fontSize: 22, bold: true, color, width: 24 * words.length, height: 28 });

/** The whole plate is the button. */
function gift(
  button: string,
  state: string,
  cursor: string,
  cells: string[],
  waiting: string,
  offer: Piece,
): Piece {
  // The cursor only adds a lit plate behind the items, while the taken mark comes last to lie over
  // them.
  const plate = layers([
    picture('ui://base/plate'),
    withController(cursor, NO_YES, when(cursor, 'true', picture('ui://base/plateOn'))),
    padded(
      column(
        [
          row(
            cells.map((name) => scaled(item(name), 0.72)),
            { gap: 6 },
          ),
          byPage(state, {
            lock: caption(waiting, COLOR.soft),
            canObtain: node('', offer),
            obtained: caption('已领取', COLOR.soft),
          }),
        ],
        { gap: 0 },
      ),
      16,
      8,
    ),
    when(state, 'obtained', taken()),
  ]);
  return withController(state, STATES, tappable(button, plate));
}

/**
 * Both gifts live in one component, so their controller names have to differ or they would change
 * together. The special offer is chosen in two steps: by CC_obtainCategory, then, for WATCH_AD, by
 * CC_ctrlChannel.
 */
const day = row(
  [
    layers(
      [
        withController(
          'CC_bImportant',
          NO_YES,
          when('CC_bImportant', 'true', picture('ui://base/glow', { width: 100, height: 100 })),
        ),
        heading('CC_labelTitle', '', { fontSize: 30 }),
      ],
      { width: undefined },
    ),
    gift(
      'CC_buttonNormal',
      'CC_normalState',
      'CC_bNormalCursor',
      ['CC_nodeItem1', 'CC_nodeItem2'],
      '签到奖励',
      caption('点击签到'),
    ),
    gift(
      'CC_buttonSpecial',
      'CC_specialState',
      'CC_bSpecialCursor',
      ['CC_nodeExtra1', 'CC_nodeExtra2', 'CC_nodeExtra3'],
      '额外奖励',
      byPage('CC_obtainCategory', {
        WATCH_AD: byPage('CC_ctrlChannel', {
          default: row([glyph('ad', 28), caption('看广告领取')], { gap: 4 }),
          taptap: caption('用造物券领取'),
        }),
        SHARE: caption('分享领取'),
      }),
    ),
  ],
  { gap: 8 },
);

/**
 * The row's address is written out in full, so renaming the package or the widget means changing
 * that string too.
 */
const panelSevenDaySignIn: PackageForm = {
  name: 'panelSevenDaySignIn',
  items: [
    widget({ name: 'CustomSevenDaySignInItem' }, node('CC_nodeContent', sized(day, { width: DAY[0] }))),
    page(
      {
        name: 'PanelSevenDaySignIn',
        title: '七日签到',
        back: 'CC_buttonBack',
        foot: note('', '每天 05:00 可再次签到，断签不会清零'),
      },
      [
        middle(
          column(
            range(1, 7).map((n) =>
              part(`CC_nodeDay${n}`, 'ui://panelSevenDaySignIn/CustomSevenDaySignInItem', DAY),
            ),
            { gap: 8 },
          ),
        ),
      ],
    ),
  ],
};
export default panelSevenDaySignIn;
