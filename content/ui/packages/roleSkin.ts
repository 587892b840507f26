/*
 * Describes the skin page and its two list items as data. GRADES is the one source for quality:
 * its index is the page of CC_ctrlQuality, and from it come the page list, the name tint and the
 * grade words, so the item and the page show a grade alike. On the page, CC_ctrlState swaps the
 * foot button between getting, wearing and taking off a skin.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { figureStand } from '../figureStand';
import {
  button,
  card,
  glyph,
  grid,
  heading,
  icon,
  LEFT,
  label,
  note,
  page,
  picture,
  SMALL,
  strip,
  widget,
} from '../kit';
import { byPage, column, layers, middle, OFF_ON, padded, pinned, row, when } from '../layout';
import { COLOR } from '../skin';

/**
 * The position is the quality number used as a controller page, so 0 is 普通 and 4 is 传说. Inserting
 * a grade in the middle shifts the pages of those after it, and the code that sets the controller
 * must shift with them.
 */
const GRADES = [
  ['普通', COLOR.text],
  ['精良', COLOR.green],
  ['稀有', COLOR.blue],
  ['史诗', '#e3a6ff'],
  ['传说', '#ffb84d'],
] as const;
/**
 * Gives '0' to '4', the page names the item declares for CC_ctrlQuality.
 */
const PAGES = GRADES.map((_, index) => String(index));
/**
 * Spread into the options of a text, this ties its colour to the quality page: page 2, for
 * example, gives COLOR.blue. It works only where a CC_ctrlQuality exists, as on the skin item and
 * on the page.
 */
const TINTED = {
  gears: {
    color: { by: 'CC_ctrlQuality', pages: Object.fromEntries(GRADES.map(([, color], i) => [i, color])) },
  },
};
/**
 * Shared by the item, its layers and the height of the strip that shows it, so a taller cell
 * cannot be cut off by its list.
 */
const CELL = { width: 172, height: 244 };

/**
 * In the item, the lock and the tick are pinned to the same top right corner. They stay apart only
 * while a skin in use is also owned: the lock shows on page 0 of CC_ctrlBOwn, the tick on page 1
 * of CC_ctrlBUse. The attribute grid on the page is 88 high, two rows of the 44 high
 * CustomRoleSkinAtt, and does not scroll.
 */
const roleSkin: PackageForm = {
  name: 'roleSkin',
  items: [
    widget(
      { name: 'CustomRoleSkinAtt', width: 264, height: 44 },
      padded(
        row(
          [
            label('CC_label1', '', { ...LEFT, color: COLOR.soft, fontSize: 26 }),
            label('CC_label2', '', {
              align: 'right',
              bold: true,
              color: COLOR.green,
              width: 100,
              fontSize: 26,
            }),
          ],
          { gap: 4 },
        ),
        14,
        0,
      ),
    ),
    widget(
      {
        name: 'CustomRoleSkinItem',
        ...CELL,
        controllers: {
          CC_ctrlBOwn: OFF_ON,
          CC_ctrlBSelect: OFF_ON,
          CC_ctrlBUse: OFF_ON,
          CC_ctrlQuality: PAGES,
        },
      },
      layers(
        [
          picture('ui://base/plate'),
          when('CC_ctrlBSelect', '1', picture('ui://base/plateOn')),
          column(
            [
              icon('CC_loaderIcon', 140, {
                height: 176,
                gears: { look: { by: 'CC_ctrlBOwn', pages: { 0: { alpha: 0.5 } } } },
              }),
              label('CC_labelName', '', { fontSize: 26, bold: true, width: 156, ...TINTED }),
            ],
            { gap: 2 },
          ),
          pinned(when('CC_ctrlBOwn', '0', padded(glyph('lock', 40), 10)), [1, 0]),
          pinned(
            when('CC_ctrlBUse', '1', padded(picture('ui://base/tick', { width: 40, height: 40 }), 10)),
            [1, 0],
          ),
        ],
        CELL,
      ),
    ),
    page(
      {
        name: 'PanelRoleSkin',
        title: '皮肤',
        back: 'CC_buttonClose',
        foot: byPage('CC_ctrlState', {
          0: button('CC_buttonGet', '前往获取', { key: 'Green', width: 340 }),
          1: button('CC_buttonUse', '穿戴', { width: 340 }),
          2: button('CC_buttonTakeOff', '卸下', { key: 'Dark', width: 340 }),
        }),
      },
      [
        column(
          [
            heading('CC_labelName', '', { fontSize: 44, ...TINTED }),
            byPage(
              'CC_ctrlQuality',
              Object.fromEntries(GRADES.map(([word, color], i) => [i, note('', `◆ ${word} ◆`, { color })])),
            ),
          ],
          { gap: 0 },
        ),
        middle(figureStand('CC_nodeSpine', 2.1)),
        card(
          column(
            [
              row(
                [
                  label('', '拥有即获得', { ...LEFT, color: COLOR.gold, bold: true, width: 160 }),
                  note('', '来源', { align: 'right' }),
                  label('CC_labelGetWay', '', { ...LEFT, fontSize: 24, width: 130 }),
                  button('CC_buttonTitleAtt', '总加成', { ...SMALL, key: 'Dark', width: 150, height: 64 }),
                ],
                { gap: 10 },
              ),
              grid('CC_listAtt', 'ui://roleSkin/CustomRoleSkinAtt', {
                height: 88,
                gap: [0, 80],
                scroll: 'none',
              }),
            ],
            { gap: 4 },
          ),
        ),
        strip('CC_listSkin', 'ui://roleSkin/CustomRoleSkinItem', CELL.height),
      ],
    ),
  ],
};
export default roleSkin;
