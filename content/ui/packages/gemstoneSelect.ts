/*
 * Builds the dialog in which a gemstone is chosen for a socket, and the row that it uses. The same
 * row shows the stone now in the socket and each one that could replace it; CC_ctrlBCur decides
 * whether its button sets the stone in or takes it out.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { onSlip, slip } from '../benchKit';
import {
  button,
  DIALOG_WIDTH,
  dialog,
  framedIcon,
  icon,
  LEFT,
  label,
  list,
  note,
  nothing,
  part,
  picture,
  SMALL,
  section,
  widget,
} from '../kit';
import { byPage, column, layers, padded, row, space } from '../layout';

/**
 * Points into the package 'equipment', under which the row is declared below, and not at a package
 * named after the dialog.
 */
const ROW = 'ui://equipment/CustomGemstoneSelectItem';
/**
 * Shared by the row, the current stone and the box that stands in for it when the socket is empty,
 * so the list below stays put when one gives way to the other.
 */
const ROW_SIZE: [number, number] = [DIALOG_WIDTH, 128];

/**
 * The list's height is 4.4 rows with their gaps, 4.4 × 136 = 598.4, so a fifth row peeps out and
 * hints that there is more. The note for an empty list lies over the list in the same layers and
 * shows on the page 'none'.
 */
const gemstoneSelect: PackageForm = {
  name: 'equipment',
  items: [
    widget(
      { name: 'CustomGemstoneSelectItem', width: ROW_SIZE[0], height: ROW_SIZE[1] },
      layers(
        [
          picture('ui://base/plate'),
          padded(
            row([
              layers([framedIcon('CC_loaderBg', 'CC_loaderIcon', 104), icon('CC_loadEffLiZi', 104)]),
              column(
                [
                  label('CC_labelName', '', { ...LEFT, bold: true }),
                  row([layers([slip('', 232), onSlip('CC_labelDesc', 232)]), space()]),
                ],
                { gap: 4 },
              ),
              byPage('CC_ctrlBCur', {
                false: button('CC_buttonInlay', '镶嵌', { ...SMALL, key: 'Green', width: 136 }),
                true: button('CC_buttonTakeOff', '卸下', { ...SMALL, key: 'Dark', width: 136 }),
              }),
            ]),
            14,
            12,
          ),
        ],
        { width: undefined },
      ),
    ),
    dialog({ name: 'PanelGemstoneSelect', title: '选择宝石', hint: true }, [
      byPage('CC_ctrlBHaveCur', {
        false: layers([picture('ui://base/well'), note('', '这个孔位还没有镶嵌宝石', { fontSize: 26 })], {
          width: ROW_SIZE[0],
          height: ROW_SIZE[1],
        }),
        true: part('CC_gemstoneCur', ROW, ROW_SIZE),
      }),
      section('可镶嵌的宝石'),
      layers(
        [
          list('CC_list', ROW, { height: 4.4 * (ROW_SIZE[1] + 8), gap: 8, virtual: true }),
          byPage('CC_ctrlBEmpty', { some: null, none: nothing('', '没有可镶嵌的宝石') }),
        ],
        { width: undefined },
      ),
    ]),
  ],
};
export default gemstoneSelect;
