/*
 * Builds the event dialog PanelBuffCL: the item won per main-line clear, the opening hours and a
 * button to the shop.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { button, dialog, heading, item, label, note, picture, section, well } from '../kit';
import { column, layers } from '../layout';
import { COLOR } from '../skin';

/**
 * The weekly hours are fixed text, while CC_labelTime starts empty; a change of schedule must
 * therefore also be made in this note.
 */
const panel = dialog({ name: 'PanelBuffCL', title: '赤翎狂欢', close: 'CC_buttonClose' }, [
  heading('', '每次通关主线，额外获得', { fontSize: 32 }),
  layers([picture('ui://base/glow', { width: 240, height: 200 }), item('CC_nodeItem')]),
  note('', '多倍挑战时，赤翎同样翻倍'),
  section('活动时间'),
  well(
    column(
      [
        label('CC_labelTime', '', { fontSize: 32, bold: true, color: COLOR.green }),
        note('', '每周五5点至周日22点（北京时间）'),
      ],
      { gap: 4 },
    ),
  ),
  button('CC_buttonGo', '前往赤翎商城', { width: 320 }),
]);

const buffCL: PackageForm = { name: 'buffCL', items: [panel] };
export default buffCL;
