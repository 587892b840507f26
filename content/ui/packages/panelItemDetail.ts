/*
 * Builds the item detail dialog and the row that its list of sources repeats. Under the item and
 * its description the dialog shows one of two bodies, chosen by CC_ctrlType: the places where the
 * item can be had, or the form for merging it. The list finds the row by URL, so the two names
 * must agree.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import {
  article,
  button,
  card,
  DIALOG_WIDTH,
  dialog,
  glyph,
  heading,
  item,
  LEFT,
  label,
  list,
  note,
  roundButton,
  SMALL,
  section,
  slider,
  well,
  widget,
} from '../kit';
import { byPage, column, layers, row, space } from '../layout';
import { COLOR } from '../skin';

/**
 * The bare keys true and false turn into the strings 'true' and 'false', which are the page names
 * of the controller. The list and the note about having no source are on different pages and so
 * never show together.
 */
const sources = column([
  section('获取途径'),
  byPage('CC_ctrlHaveSource', {
    true: list('CC_listAccess', 'ui://panelItemDetail/CustomAccessItem', { gap: 8 }),
    false: layers([note('', '暂无获取途径', { fontSize: 28 })]),
  }),
]);

/**
 * The well reads from left to right: how much material goes in, then what comes out and how many.
 */
const merge = column(
  [
    section('材料合成'),
    well(
      row(
        [
          label('', '消耗', { width: 64, color: COLOR.soft }),
          label('CC_labelMaterialCount', '', { ...LEFT, width: 96, bold: true }),
          glyph('arrow', 36),
          label('CC_labelMergedName', '', { width: 190, align: 'right', bold: true }),
          label('CC_labelMergeCount', '', { ...LEFT, width: 96, bold: true }),
        ],
        { gap: 10 },
      ),
    ),
    row([
      roundButton('CC_buttonMinus', 'minus'),
      slider('CC_sliderMerge'),
      roundButton('CC_buttonAdd', 'plus'),
    ]),
    button('CC_buttonMerge', '合成'),
  ],
  { gap: 18 },
);

/**
 * In a source row one controller, CC_ctrlUnlock, drives three things at once: on page false the
 * glyph is a lock, the name is dimmed and the button is greyed. The gears list just that page,
 * since it alone departs from the normal look.
 */
const panelItemDetail: PackageForm = {
  name: 'panelItemDetail',
  items: [
    dialog({ name: 'PanelItemDetail', title: '物品详情', hint: true, height: 808 }, [
      row(
        [
          item('CC_nodeItem'),
          column([heading('CC_labelName', '', LEFT), note('CC_labelHave', '', { ...LEFT, fontSize: 28 })], {
            gap: 4,
          }),
        ],
        { gap: 24 },
      ),
      article('CC_labelDesc', '', { height: 140 }),
      byPage('CC_ctrlType', { plain: sources, merge }),
    ]),
    widget(
      { name: 'CustomAccessItem', width: DIALOG_WIDTH },
      card(
        row([
          byPage('CC_ctrlUnlock', { true: glyph('search', 40), false: glyph('lock', 40) }),
          label('CC_labelName', '', {
            ...LEFT,
            fontSize: 30,
            bold: true,
            gears: { color: { by: 'CC_ctrlUnlock', pages: { false: COLOR.soft } } },
          }),
          space(0),
          button('CC_buttonGo', '前往', {
            ...SMALL,
            gears: { look: { by: 'CC_ctrlUnlock', pages: { false: { greyed: true } } } },
          }),
        ]),
      ),
    ),
  ],
};
export default panelItemDetail;
