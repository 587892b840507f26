/*
 * Describes as plain data the result dialog of a test fight: damage per second stands large in a
 * well, total damage and time share a card below it, and one button confirms.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { button, card, dialog, heading, note, stat, well } from '../kit';
import { column } from '../layout';

const firingRangeSettlement: PackageForm = {
  name: 'gameSettlement',
  items: [
    dialog({ name: 'PanelFiringRangeSettlement', title: '测试结果' }, [
      well(
        column(
          [note('', '每秒伤害', { fontSize: 28 }), heading('CC_labelDamageSecond', '', { fontSize: 72 })],
          { gap: 0 },
        ),
      ),
      card(column([stat('总伤害', 'CC_labelDamageTotal'), stat('用时', 'CC_labelTime')], { gap: 8 })),
      button('CC_buttonOk', '确定'),
    ]),
  ],
};
export default firingRangeSettlement;
