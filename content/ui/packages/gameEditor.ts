/*
 * Describes the map editor's screen: a touchable field, a layer for numbers, two lines of help and
 * a button to leave.
 */
import type { ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { outlined, spot } from '../hudKit';
import { button, SMALL } from '../kit';
import { at } from '../layout';
import { SCREEN } from '../placed';

/**
 * The field box is 3120 by 2080 from (-1200, -400), so its middle is still (360, 640), the middle
 * of the design. The number layer refuses touches to leave them to the field.
 */
const panelGameEditor: ComponentForm = {
  name: 'PanelGameEditor',
  size: SCREEN,
  opaque: false,
  controllers: { CC_ctrlLightState: ['false', 'true'] },
  children: [
    // It takes the touches of a long phone and of a wide window too.
    { name: 'CC_nodeGameRoot', kind: 'component', box: [-1200, -400, 3120, 2080], opaque: true },
    spot('CC_nodeHurtValueRoot', 360, 640, { touchable: false }),
    outlined('', '拖动平移 · 滚轮缩放 · 按 5 生成网格并导出', [20, 40, 680, 40], 26),
    outlined('', '有网格后点两处，试走一条路', [20, 84, 680, 40], 26),
    ...at([276, 1168, 168, 72], button('CC_buttonClose', '返回', { ...SMALL, key: 'Dark' })),
  ],
};

const gameEditor: PackageForm = { name: 'game', items: [panelGameEditor] };
export default gameEditor;
