/*
 * Fills in the shared merge page and reshape dialog for gemstones: this code gives names, nouns
 * and cells, and the kit's builders make the layout. Both use the same cell url.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { mergePage, onSlip, reshapeDialog, slip } from '../benchKit';
import { heading, item } from '../kit';
import { column, layers } from '../layout';

const CELL_URL = 'ui://itemEff/CustomItem';

const gemstone: PackageForm = {
  name: 'gemstone',
  items: [
    mergePage({
      name: 'PanelGemstoneMerge',
      noun: '宝石',
      cellUrl: CELL_URL,
      // Names the material slots by number, so 2 gives CC_material2.
      slot: (n) => item(`CC_material${n}`),
      empty: ['CC_ctrlNoItem', '0', '1'],
    }),
    reshapeDialog({
      name: 'PanelGemstoneReshape',
      noun: '宝石',
      list: 'CC_listGemStone',
      cellUrl: CELL_URL,
      chosen: item('CC_reshapeItem'),
      words: column(
        [
          heading('CC_labelGemStone', '', { fontSize: 32 }),
          layers([slip('', 280), onSlip('CC_labelReshape', 280)]),
        ],
        { gap: 6 },
      ),
      effects: [2, 3, 4],
    }),
  ],
};
export default gemstone;
