import type { ChildForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { button, dialog, grid, input, LEFT, label, picture, widget } from '../kit';
import { layers, type Piece, row, sized } from '../layout';
import { COLOR } from '../skin';

const CLOSE = 'CC_buttonClose';
/**
 * The caption has a fixed width of 130, so the inputs of stacked fields start at the same x.
 */
const field = (caption: string, name: string, text = ''): Piece =>
  row([label('', caption, { ...LEFT, width: 130, color: COLOR.soft }), input(name, '', { text })]);
/**
 * Sized so that three fit side by side in one row of the text dialog.
 */
const third = (name: string, words: string): Piece => button(name, words, { key: 'Dark', width: 178 });

/** A marker whose middle lies on its place. */
const marker = (name: string, box: [number, number, number, number]): ChildForm => ({
  name,
  kind: 'graph',
  box,
  fill: '#ffffff',
  line: ['#000000', 3],
  pivot: [0.5, 0.5],
  anchor: true,
  touchable: false,
});

/**
 * In the colour editor the left strip spans x 36 to 100, so its marker sits at x 68, the middle,
 * and at 76 wide sticks out 6 on each side. The right marker starts on the top left corner of its
 * square, 126,36. Moving either area means moving its marker too. The ad area is anchored at its
 * bottom middle, so its position names that point.
 */
const developerDialogs: PackageForm = {
  name: 'base',
  items: [
    dialog(
      { name: 'PanelPickerAddItem', title: '添加物品', titleName: 'CC_labelTitle', close: CLOSE, width: 720 },
      [
        grid('CC_list', 'ui://base/CustomPickerAddItem', { height: 672 }),
        field('物品id', 'CC_labelEditItemId'),
        field('数量', 'CC_labelEditCount', '1'),
        button('CC_buttonSure', '添加'),
      ],
    ),
    dialog({ name: 'PanelLabelEdit', title: '文本输入', close: CLOSE }, [
      // Only a field of several lines takes the Enter key as a line break.
      input('CC_inputText', '按回车确认', { singleLine: false, height: 200, valign: 'top' }),
      row([third('CC_buttonCopy', '复制'), third('CC_buttonPaste', '粘贴'), third('CC_buttonInput', '输入')]),
      button('CC_buttonSure', '确定'),
    ]),
    dialog({ name: 'PanelDebugLogin', title: '调试登录' }, [
      field('用户id', 'CC_inputUserId'),
      field('服务器', 'CC_inputAddr'),
      field('渠道id', 'CC_inputChannelId'),
      field('游戏id', 'CC_inputGameId'),
      button('CC_buttonLogin', '登录'),
    ]),
    {
      name: 'PanelColorEditor',
      size: [456, 444],
      children: [
        { kind: 'image', src: 'ui://base/frame', box: [0, 0, 456, 444] },
        { name: 'CC_spriteLeft', box: [36, 36, 64, 294], opaque: true, children: [] },
        { name: 'CC_spriteRight', box: [126, 36, 294, 294], opaque: true, children: [] },
        marker('CC_graphLeftPoint', [68, 36, 76, 10]),
        marker('CC_graphRightPoint', [126, 36, 18, 18]),
        { name: 'CC_graphResultColor', kind: 'graph', fill: '#ffffff', box: [36, 352, 64, 56] },
        ...label('CC_labelColor', '', LEFT).place({ box: [126, 352, 294, 56], holds: ['top', 'top'] }),
      ],
    },
    widget(
      {
        name: 'CustomDeamonAdDebugArea',
        pivot: [0.5, 1],
        anchor: true,
        transitions: {
          CC_transIn: { tracks: [{ target: 'CC_labelInfo', prop: 'alpha', from: 0, to: 1, for: 0.3 }] },
        },
      },
      sized(layers([picture('ui://base/veil'), label('CC_labelInfo', '', { markup: false, height: 100 })]), {
        width: 640,
        height: 120,
      }),
    ),
  ],
};
export default developerDialogs;
