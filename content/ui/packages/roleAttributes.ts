/*
 * Describes the role attribute dialog as data: three titled groups stacked under one scroll bar,
 * each with a grid of name and value cells. GROUPS feeds both ends: its keys name the group
 * components and also pick the rows of the outer list, so the two cannot drift apart. The outer
 * list and the grids have their own scrolling turned off, and the piece around them does the
 * scrolling.
 */
import type { ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import {
  cellWidth,
  DIALOG_WIDTH,
  dialog,
  grid,
  icon,
  LEFT,
  label,
  list,
  picture,
  section,
  widget,
} from '../kit';
import { at, layers, padded, piece, row } from '../layout';
import { WITH_BAR } from '../placed';
import { COLOR } from '../skin';

const url = (name: string): string => `ui://panelRoleAttributeDetail/${name}`;
/** The room beside the scroll bar. */
const WIDTH = DIALOG_WIDTH - 16;
const HEIGHT = 860;
/**
 * Key order is display order. A key added here gets its component and its row together.
 */
const GROUPS = {
  CustomAttributeDetailGBase: '基础属性',
  CustomAttributeDetailGAdvance: '进阶属性',
  CustomAttributeDetailGSpecial: '特殊属性',
};

/**
 * The parts are placed by hand: the grid starts at 60 and is 52 high, which ends exactly at the
 * group's 112. That is one row of cells, as CustomAttributeDetailItem is 52 high too, so change
 * these numbers together.
 */
const group = ([name, title]: [string, string]): ComponentForm => ({
  name,
  size: [WIDTH, 112],
  children: [
    ...at([0, 8, WIDTH, 42], section(title)),
    ...at([0, 60, WIDTH, 52], grid('CC_listItems', url('CustomAttributeDetailItem'), { scroll: 'none' })),
  ],
});

const groups = list('CC_list', url('CustomAttributeDetailGBase'), {
  scroll: 'none',
  rows: Object.keys(GROUPS).map((name) => ({ src: url(name) })),
});

const roleAttributes: PackageForm = {
  name: 'panelRoleAttributeDetail',
  items: [
    dialog({ name: 'PanelRoleAttributeDetail', title: '属性详情', hint: true }, [
      piece({ height: HEIGHT, scroll: WITH_BAR, children: at([0, 0, WIDTH, HEIGHT], groups) }),
    ]),
    ...Object.entries(GROUPS).map(group),
    widget(
      { name: 'CustomAttributeDetailItem' },
      layers(
        [
          picture('ui://base/well'),
          padded(
            row(
              [
                icon('CC_loaderIcon', 34),
                label('CC_labelName', '', { ...LEFT, fontSize: 24, color: COLOR.soft }),
                label('CC_labelValue', '', { align: 'right', fontSize: 24, bold: true, width: 84 }),
              ],
              { gap: 6 },
            ),
            12,
            6,
          ),
        ],
        { width: cellWidth(2, WIDTH), height: 52 },
      ),
    ),
  ],
};
export default roleAttributes;
