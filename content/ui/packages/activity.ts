/*
 * Lays out timed activities twice: as a list page and as a week calendar. In the calendar a strip
 * of seven day cells sits above rows of bars, and both count in the same column width, so a bar of
 * n days covers exactly n cells. Controllers choose the look of each row, day and bar. One tip
 * builder serves both screens and differs only in the options passed to it.
 */
import { range } from '../../../src/config/enumerations';
import type { ChildForm, ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { activityBanner, ON_BANNER } from '../activityBanner';
import {
  button,
  dialog,
  heading,
  ifEmpty,
  LEFT,
  label,
  list,
  note,
  page,
  picture,
  SMALL,
  strip,
  tappable,
  widget,
} from '../kit';
import {
  byPage,
  column,
  layers,
  type More,
  node,
  type Piece,
  padded,
  piece,
  pinned,
  when,
  withController,
} from '../layout';
import { image, text } from '../placed';
import { COLOR } from '../skin';

/**
 * The package part must equal the name of the form at the end, and the argument the name of one of
 * its items.
 */
const url = (name: string): string => `ui://activity/${name}`;
/**
 * Controller pages are strings: 2 gives '0' and '1'.
 */
const indexes = (count: number): string[] => Array.from({ length: count }, (_, i) => String(i));

const TIP = { width: 520, height: 160 };
/**
 * The options are spread last, so a caller can override even touchable. By default the tip lets
 * touches through to what lies beneath it.
 */
const tip = (more: More = {}): Piece =>
  node(
    'CC_nodeCurTip',
    layers(
      [
        picture('ui://base/plateOn'),
        padded(
          column(
            [
              heading('CC_labelCurName', '', { fontSize: 30 }),
              label('CC_labelCurDesc', '', { fontSize: 26 }),
              label('CC_labelCurTime', '', { fontSize: 26, color: COLOR.green }),
            ],
            { gap: 4 },
          ),
          20,
          12,
        ),
      ],
      TIP,
    ),
    { touchable: false, ...more },
  );

const SMALL_WORDS = { ...ON_BANNER, fontSize: 26, bold: true };
/**
 * Page 0 means not yet open, page 1 in progress. The order of the layers matters: the veil dims
 * the banner on page 0, and the state tag in the top right corner comes after it and so stays
 * bright. The remaining time appears on page 1 only.
 */
const activityRow = widget(
  { name: 'CustomActivity' },
  tappable(
    'CC_buttonItem',
    withController(
      'CC_ctrlBOpen',
      indexes(2),
      layers([
        activityBanner(
          { picture: ['CC_loaderIcon', ''], name: ['CC_labelName', ''], desc: ['CC_labelDesc', ''] },
          [],
          [
            label('CC_labelTimeDur', '', SMALL_WORDS),
            when('CC_ctrlBOpen', '1', label('', '剩余', { ...SMALL_WORDS, width: 56 })),
            when(
              'CC_ctrlBOpen',
              '1',
              label('CC_labelTimeLeft', '', { ...SMALL_WORDS, width: 124, color: COLOR.green }),
            ),
          ],
        ),
        when('CC_ctrlBOpen', '0', picture('ui://base/veil', { alpha: 0.6 })),
        pinned(
          padded(
            byPage('CC_ctrlBOpen', {
              0: layers([picture('ui://base/tab'), note('', '即将开启', { width: 132, height: 48 })]),
              1: layers([
                picture('ui://base/tabOn'),
                label('', '进行中', { width: 132, height: 48, fontSize: 24, bold: true, color: COLOR.dark }),
              ]),
            }),
            40,
            18,
          ),
          [1, 0],
        ),
      ]),
    ),
  ),
);

const panel = page(
  {
    name: 'PanelActivity',
    title: '限时活动',
    back: 'CC_buttonClose',
    foot: button('CC_buttonCalendar', '活动日历', { ...SMALL, key: 'Dark' }),
  },
  [
    layers([list('CC_list', url('CustomActivity')), ifEmpty('CC_list', '暂时没有活动'), tip()], {
      width: undefined,
      height: undefined,
    }),
  ],
);

// The calendar's view places the bars by these.
const COLUMN = 84;
const FIRST_COLUMN_X = 68;
/**
 * The seven columns end at 68 + 7 * 84 = 656, which leaves 64 free on the right.
 */
const CALENDAR_WIDTH = 720;
const BAR_HEIGHT = 84;
/**
 * A bar of 84 plus a gap of 12.
 */
const BAR_STEP = 96;

/**
 * Page 0 of CC_ctrlDay is Monday and page 6 is Sunday, unlike JavaScript's getDay, where 0 is
 * Sunday. The width must stay equal to COLUMN, or the days drift away from the bars below.
 */
const day = widget(
  { name: 'CustomActivityCalendarDay', width: COLUMN, height: 84 },
  layers([
    byPage('CC_ctrlBTotday', { 0: picture('ui://base/tab'), 1: picture('ui://base/plateOn') }),
    padded(
      column(
        [
          byPage(
            'CC_ctrlDay',
            Object.fromEntries(
              [...'一二三四五六日'].map((name, i) => [
                i,
                label('', `周${name}`, { fontSize: 24, bold: true }),
              ]),
            ),
          ),
          note('CC_labelTime', '', { fontSize: 20 }),
        ],
        { gap: 0 },
      ),
      6,
    ),
  ]),
);

/**
 * Page i stands for a bar of i + 1 days, so '0' is one day and '6' a full week.
 */
const LENGTHS = indexes(7);
/** A bar of one day has room for its icon only, and one of two days for smaller words. */
const along = (less: number, height: number): ChildForm['gears'] => ({
  size: {
    by: 'CC_ctrlLen',
    pages: Object.fromEntries(
      LENGTHS.map((page, i) => [page, [Math.max(1, COLUMN * (i + 1) - less), height]]),
    ),
  },
});
const barGround = (name: string, state: string): ChildForm =>
  image(name, [0, 0, COLUMN, BAR_HEIGHT], {
    gears: { ...along(0, BAR_HEIGHT), show: ['CC_ctrlState', state] },
  });
/**
 * Words start at x 74, just past the icon, which ends at 72. Taking 82 from the length makes them
 * stop 8 short of the bar's end: for two days 168 - 82 = 86, and 74 + 86 = 160 of 168. The gear's
 * size replaces the 200 given in the box.
 */
const barWords = (name: string, y: number, more: More): ChildForm =>
  text(name, '', [74, y, 200, 34], {
    ...LEFT,
    ...more,
    gears: { ...along(82, 34), show: ['CC_ctrlLen', ...LENGTHS.slice(1)] },
  });

const bar: ComponentForm = {
  name: 'CustomActivityCalendarEvent',
  size: [COLUMN, BAR_HEIGHT],
  controllers: { CC_ctrlLen: LENGTHS, CC_ctrlState: ['IN_PROGRESS', 'WAITING', 'NOT_OPEN'] },
  children: [
    barGround('plateOn', 'IN_PROGRESS'),
    barGround('plate', 'WAITING'),
    barGround('well', 'NOT_OPEN'),
    { name: 'CC_loaderIcon', kind: 'loader', box: [12, 12, 60, 60] },
    barWords('CC_labelName', 8, { fontSize: 26, bold: true }),
    barWords('CC_labelTime', 42, { fontSize: 22, color: COLOR.soft }),
    // The bar is longer than its component, and takes touches along all its length.
    { box: [0, 0, COLUMN, BAR_HEIGHT], children: [], opaque: true, gears: along(0, BAR_HEIGHT) },
  ],
};

/** As wide as the dialog with its frame, since the view counts from the dialog's edge. */
const week: Piece = {
  height: 84 + 5 * BAR_STEP,
  // Widens the given box evenly on both sides to 720: a box 640 wide would start 40 further left.
  // Each bar is anchored at its left middle, so the first one covers y 96 to 180 and the fifth
  // ends at 564, exactly the height above. The tip comes last to lie over the bars, and its
  // position means its bottom middle.
  place: ({ box: [x, y, width, height], holds }) =>
    piece({
      opaque: false,
      children: [
        ...strip('CC_listDay', url('CustomActivityCalendarDay'), 84, { gap: 0 }).place({
          box: [FIRST_COLUMN_X, 0, 7 * COLUMN, 84],
          holds,
        }),
        ...range(1, 5).map(
          (k): ChildForm => ({
            name: `CC_com${k}`,
            src: url('CustomActivityCalendarEvent'),
            box: [FIRST_COLUMN_X, k * BAR_STEP + BAR_HEIGHT / 2],
            pivot: [0, 0.5],
            anchor: true,
          }),
        ),
        ...tip({ pivot: [0.5, 1], anchor: true }).place({ box: [0, 0, TIP.width, TIP.height], holds }),
      ],
    }).place({ box: [x - (CALENDAR_WIDTH - width) / 2, y, CALENDAR_WIDTH, height], holds }),
};

const calendar = dialog(
  { name: 'PanelActivityCalendar', title: '活动日历', hint: true, width: CALENDAR_WIDTH },
  [week],
);

const activity: PackageForm = { name: 'activity', items: [activityRow, panel, day, bar, calendar] };
export default activity;
