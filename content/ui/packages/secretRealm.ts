/*
 * Describes the dialog that announces a secret realm, with a gate over a glow, the stage name, a
 * countdown and an enter button.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { button, dialog, glyph, heading, note, picture, signed } from '../kit';
import { layers } from '../layout';

/**
 * The gate picture is drawn in the stage package, which is why that package stands among the
 * dependencies. The stage name and the countdown start empty and are reached by their names.
 */
const secretRealm: PackageForm = {
  name: 'secretRealm',
  dependencies: ['base', 'stage'],
  items: [
    dialog({ name: 'PanelSecretRealm', title: '发现秘境', hint: true }, [
      layers([
        picture('ui://base/glow', { width: 300, height: 300 }),
        picture('ui://stage/green', { width: 220, height: 220 }),
      ]),
      heading('CC_labelStageName', '', { fontSize: 44 }),
      note('', '不耗体力，宝物丰厚，入口稍纵即逝'),
      signed(glyph('clock', 36), 'CC_labelCountdown', 3, { fontSize: 32, bold: true }),
      button('CC_buttonEnter', '进入秘境'),
    ]),
  ],
};
export default secretRealm;
