/*
 * Lays out the level-up dialog, where the player picks one of three attributes or takes them all.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { button, dialog, heading, label, note, picture } from '../kit';
import { layers } from '../layout';

/**
 * The plate carries the button name and the label lies over it, so the label must not be touchable
 * or it would catch taps meant for the plate.
 */
const gain = (place: number) =>
  layers([
    picture('ui://base/plate', { name: `CC_buttonAttri${place}`, height: 88 }),
    label(`CC_labelAttri${place}`, '', { bold: true, touchable: false }),
  ]);

const swordLevelUp: PackageForm = {
  name: 'levelUp',
  items: [
    dialog({ name: 'PanelSwordLevelUp', title: '等级提升' }, [
      heading('CC_labelLevel', '', { fontSize: 64 }),
      note('', '选择一项属性'),
      ...[1, 2, 3].map(gain),
      button('CC_buttonAllGet', '全都要'),
    ]),
  ],
};
export default swordLevelUp;
