/*
 * Builds the energy gift dialog with two reward slots and a claim button. The three hours are
 * fixed text, so a new schedule has to be written here as well.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { button, dialog, item, label, note, well } from '../kit';
import { row } from '../layout';

const panelEnergyGift: PackageForm = {
  name: 'panelEnergyGift',
  items: [
    dialog({ name: 'PanelEnergyGift', title: '体力补给' }, [
      label('', '吃饱喝足，再去冒险！'),
      well(row([item('CC_nodeReward1'), item('CC_nodeReward2')])),
      note('', '每天 06:00、12:00、18:00 各送一份'),
      button('CC_buttonReceive', '领取', { key: 'Green' }),
    ]),
  ],
};
export default panelEnergyGift;
