import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { image, richText } from '../kit';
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
        { name: 'text', src: 'ui://panelRuneExtraction/EntryText', box: [50, 100, 480, 178] },
      ],
    },
    {
      name: 'EntryText',
      size: [480, 178],
      scroll: { type: 'vertical', bars: 'hidden' },
      children: [richText('CC_labelDesc', '', [0, 0, 480, 40])],
    },
  ],
};
export default entryDesc;
