/*
 * Describes the dialog that resets the saved record: a warning, a field to type the confirming
 * words, the cost and a red button.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { button, cost, dialog, input, paragraph } from '../kit';
import { row } from '../layout';

/**
 * The words 重置存档 stand both in the warning and in the field's hint, so change them together, along
 * with whatever compares the typed text.
 */
const setting: PackageForm = {
  name: 'setting',
  items: [
    dialog({ name: 'PanelResetRecord', title: '重置存档', close: 'CC_buttonClose' }, [
      paragraph(
        '',
        '本机保存的设置将被清除，且<color=#ff7a66>无法恢复</color>。<br/>请输入“重置存档”以确认。',
        2,
        { align: 'center' },
      ),
      input('CC_inputConfirm', '重置存档', { maxLength: 8 }),
      row([cost('CC_nodeStone'), button('CC_buttonReset', '确认重置', { key: 'Red' })], { gap: 40 }),
    ]),
  ],
};
export default setting;
