/*
 * Builds two dialogs about a role's growth and the row that stands for one level. The first dialog
 * lists the levels with their attributes and shows the present and next stage of awakening with
 * its cost; the second sets out the conditions and the material for it. They share the helpers for
 * values and conditions, and both put the same closing words in place of the button at the highest
 * stage. Each has its own controller for that, with different page names: more and max in one,
 * false and true in the other.
 */
import type { AssetForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import {
  AD,
  type ButtonLook,
  button,
  card,
  cost,
  DIALOG_WIDTH,
  dialog,
  glyph,
  heading,
  icon,
  LEFT,
  label,
  list,
  picture,
  progress,
  richLabel,
  SMALL,
  section,
  stamp,
  well,
  widget,
} from '../kit';
import { byPage, column, layers, node, type Piece, row, when, withController } from '../layout';
import { picture as drawing, sheetFor } from '../pictures';
import { COLOR } from '../skin';

/**
 * The strokes run from 12 to 36, and their round ends of width 8 add 4 on each side, so the cross
 * keeps within 8 to 40 of its 48.
 */
export const sheet = sheetFor('panelRoleLevelAd', {
  cross: [
    drawing(
      48,
      48,
      `<path d="M12 12l24 24M36 12L12 36" stroke="${COLOR.red}" stroke-width="8" stroke-linecap="round"/>`,
    ),
  ],
});

/**
 * Each entry brings a picture from the shared icon folder into this package under its short name:
 * attack stands for 2d/icon/attribute/attack.
 */
const ATTRIBUTE_ICONS = ['attack', 'defense', 'hp', 'finalDamage'].map(
  (name): AssetForm => ({ name, kind: 'image', file: `2d/icon/attribute/${name}`, size: [96, 96] }),
);

/** The view shows either its tick or its cross. */
const condition = (n: number, words: string): Piece =>
  row(
    [
      layers([
        picture('ui://base/tick', { name: `CC_imageGou${n}`, width: 36, height: 36 }),
        picture('ui://panelRoleLevelAd/cross', { name: `CC_imageCha${n}`, width: 36, height: 36 }),
      ]),
      label('', words, { ...LEFT, fontSize: 26, width: 200 }),
    ],
    { gap: 8 },
  );
/**
 * Tick and cross lie in the same spot and carry the condition's number, as in CC_imageGou1 and
 * CC_imageCha1. The one piece is placed in both dialogs, so it must not be altered after it is
 * built.
 */
const conditions = row([condition(1, '等级达到上限'), condition(2, '成长值达到100%')], { gap: 24 });

/** "伤害提高:10% ➜ 20%" */
const gain = (present: string, next: string, untilMax: (inner: Piece) => Piece): Piece =>
  row(
    [
      icon('CC_loader1', 44),
      label(present, '', { width: 220 }),
      untilMax(row([glyph('arrow', 32), label(next, '', { width: 100, bold: true, color: COLOR.green })])),
    ],
    { gap: 8 },
  );

/**
 * This is what the first dialog passes to gain as untilMax; the arrow and next value vanish at the
 * highest stage while the present value stays. The second dialog passes a wrapper on CC_bMax
 * instead. As gain always calls its icon CC_loader1, one component has room for one such line.
 */
const beforeMax = (inner: Piece): Piece => when('CC_ctrlMax', 'more', inner);
/**
 * Takes the place of the cost and button in one dialog and of the whole block of conditions in the
 * other.
 */
const AT_MAX = heading('', '已达最高觉醒', { fontSize: 30, height: 88 });

/**
 * For attributes 2 and 3: dimmed on the same page of CC_bWatchAdCtrl that offers the buttons for
 * claiming them.
 */
const EXTRA = { look: { by: 'CC_bWatchAdCtrl', pages: { false: { alpha: 0.4 } } } };
/**
 * For attribute 1, which depends on the lock alone: dimmed while the level is locked, at full
 * strength once it is open.
 */
const FREE = { look: { by: 'CC_lockCtrl', pages: { true: { alpha: 0.4 } } } };
/**
 * The gear sits on the node around both pieces, so icon and number dim together.
 */
const attribute = (n: number): Piece =>
  node(
    '',
    column(
      [
        icon(`CC_loaderAttribute${n}`, 38),
        label(`CC_labelAttribute${n}`, '', { fontSize: 24, bold: true, width: 72, height: 32 }),
      ],
      { gap: 0 },
    ),
    { gears: n === 1 ? FREE : EXTRA },
  );

/**
 * The caller's look is spread last and so wins over the small green default, as with the icon of
 * the diamond button.
 */
const earn = (name: string, words: string, look: ButtonLook = {}): Piece =>
  button(name, words, { ...SMALL, key: 'Green', ...look });
/**
 * The four buttons lie in one spot and no controller here picks between them, so that choice falls
 * to the code that fills the row. On the second page of CC_ctrlChannel the advert button trades
 * its icon for the voucher's.
 */
const earnButtons = layers([
  earn('CC_buttonWatchAd', '补领', {
    ...AD,
    gears: { icon: { by: 'CC_ctrlChannel', pages: { taptap: '2d/icon/item/create' } } },
  }),
  earn('CC_buttonShare', '分享补领'),
  earn('CC_buttonDesktop', '添加桌面'),
  earn('CC_buttonDiamond', '补领', { icon: '2d/icon/item/diamond' }),
]);

/**
 * The lock is asked first: a locked level shows the lock, an open one either the claim buttons or,
 * once CC_bWatchAdCtrl is true, the stamp. An open level not yet claimed thus shows attribute 1
 * bright, 2 and 3 dim, and the buttons. CC_ctrlChannel is declared around the card because the
 * gear inside names just one of its two pages.
 */
const levelRow = widget(
  { name: 'CustomLevelAdItem', width: DIALOG_WIDTH },
  withController(
    'CC_ctrlChannel',
    ['default', 'taptap'],
    card(
      row(
        [
          column(
            [heading('CC_labelLevel', '', { fontSize: 28 }), progress('CC_progressLevel', 'Gold', 'Plain')],
            { gap: 2, width: 96 },
          ),
          ...[1, 2, 3].map(attribute),
          byPage('CC_lockCtrl', {
            false: byPage('CC_bWatchAdCtrl', { false: earnButtons, true: stamp('已领取') }),
            true: glyph('lock', 44),
          }),
        ],
        { gap: 12 },
      ),
    ),
  ),
);

/**
 * The images are listed as items so that the URL of the cross resolves within this package. In the
 * second dialog CC_bMaterialEnoughCtrl colours the amount held red or green, while the amount
 * needed beside it keeps its colour.
 */
const panelRoleLevelAd: PackageForm = {
  name: 'panelRoleLevelAd',
  items: [
    ...sheet.images,
    ...ATTRIBUTE_ICONS,
    levelRow,
    dialog({ name: 'PanelRoleLevelAd', title: '等级成长', close: 'CC_buttonClose', inHall: true }, [
      row([
        label('', '成长值', { ...LEFT, width: 96, bold: true }),
        progress('CC_progressBar', 'Green', 'Plain'),
        label('CC_labelProgress', '', { width: 84, align: 'right', bold: true, color: COLOR.green }),
      ]),
      list('CC_listItems', 'ui://panelRoleLevelAd/CustomLevelAdItem', { height: 552, gap: 8 }),
      well(
        column(
          [
            row([
              heading('CC_labelCurLevel', '未觉醒', { fontSize: 32, width: 120 }),
              beforeMax(
                row([glyph('arrow', 36), heading('CC_labelNextLevel', '1觉', { fontSize: 32, width: 120 })]),
              ),
            ]),
            gain('CC_labelCurValue1', 'CC_labelNextValue1', beforeMax),
            beforeMax(conditions),
          ],
          { gap: 10 },
        ),
      ),
      byPage('CC_ctrlMax', {
        more: row([cost('CC_nodeEnchantCost'), button('CC_buttonZhuanshen', '觉醒')], { gap: 32 }),
        max: AT_MAX,
      }),
    ]),
    dialog({ name: 'PanelZhuanshen', title: '觉醒', hint: true }, [
      richLabel('CC_labelLevel', '', { fontSize: 34, bold: true, color: COLOR.gold }),
      well(gain('CC_labelCur1', 'CC_labelNext1', (inner) => when('CC_bMax', 'false', inner))),
      byPage('CC_bMax', {
        false: column([
          section('觉醒条件'),
          conditions,
          withController(
            'CC_bMaterialEnoughCtrl',
            ['false', 'true'],
            row(
              [
                icon('CC_loaderMaterial', 72),
                label('CC_labelAmount', '', {
                  width: 72,
                  align: 'right',
                  bold: true,
                  gears: {
                    color: { by: 'CC_bMaterialEnoughCtrl', pages: { false: COLOR.red, true: COLOR.green } },
                  },
                }),
                label('CC_labelNeedAmount', '', { ...LEFT, width: 72 }),
              ],
              { gap: 2 },
            ),
          ),
          button('CC_buttonReincarnation', '觉醒'),
        ]),
        true: AT_MAX,
      }),
    ]),
  ],
};
export default panelRoleLevelAd;
