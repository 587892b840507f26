import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { image, richText, WITH_BAR } from '../kit';
import { COLOR } from '../skin';

const entryDesc: PackageForm = {
  name: 'panelRuneExtraction',
  items: [
    {
      name: 'PanelEntryDesc',
      size: [580, 320],
      children: [
        image('frame', [0, 0, 580, 320], { follow: 'fill' }),
        richText('CC_labelName', '', [40, 32, 500, 44], { fontSize: 34, color: COLOR.gold }),
        image('well', [30, 88, 520, 202], { follow: 'fill' }),
        { name: 'text', src: 'ui://panelRuneExtraction/EntryText', box: [50, 100, 494, 178] },
      ],
    },
    {
      name: 'EntryText',
      size: [494, 178],
      scroll: WITH_BAR,
      children: [richText('CC_labelDesc', '', [0, 0, 480, 40])],
    },
  ],
};
export default entryDesc;
