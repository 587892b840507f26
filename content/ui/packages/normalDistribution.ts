/*
 * Builds a debug dialog with a plot area, three number fields and a draw button. Nothing is
 * calculated here: the plot holds just an empty, zero-sized node inside the frame, as the place
 * where points or bars can be put. The two controllers carry a flag each for hiding the monster
 * and the role.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { button, dialog, input, note, picture } from '../kit';
import { column, layers, node, piece, pinned, row } from '../layout';

/**
 * Page names shared by both controllers, in this order, so index 0 means false and index 1 means
 * true.
 */
const FLAG = ['false', 'true'];
/**
 * The starting content goes in through the options; the three uses give 0, 1 and 0, which is the
 * standard normal curve with no base weight.
 */
const field = (caption: string, name: string, text: string) =>
  column([note('', caption), input(name, '', { text })], { gap: 4 });

/** No weight is negative, so the origin lies low, and what reaches beyond the frame is cut off. */
const plot = node(
  '',
  layers(
    [
      picture('ui://base/well'),
      pinned(piece({ name: 'CC_nodeRoot', width: 0, height: 0, children: [] }), [0.5, 0.88]),
    ],
    {
      width: 616,
      height: 600,
    },
  ),
  { scroll: { type: 'vertical', bars: 'hidden' } },
);

const normalDistribution: PackageForm = {
  name: 'firingRange',
  items: [
    dialog(
      {
        name: 'PanelDebugNormalDistribution',
        title: '正态分布',
        close: 'CC_buttonClose',
        width: 720,
        controllers: { CC_ctrlMonsterInvisible: FLAG, CC_ctrlRoleInvisible: FLAG },
      },
      [
        plot,
        row([
          field('均值 µ', 'CC_labelValueU', '0'),
          field('标准差 σ', 'CC_labelValueSigma', '1'),
          field('基础权重', 'CC_labelValueBase', '0'),
        ]),
        button('CC_buttonDraw', '绘制'),
      ],
    ),
  ],
};
export default normalDistribution;
