import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { DIALOG_WIDTH, dialog, PAGE_WIDTH } from '../kit';
import { column, scaled, sized } from '../layout';
import { fundPieces } from '../trackKit';

/** Its rows are those of the pay screen, which are as wide as a page. */
const fund = scaled(
  sized(column(fundPieces()), { width: PAGE_WIDTH, height: 1040 }),
  DIALOG_WIDTH / PAGE_WIDTH,
);

const growthFund: PackageForm = {
  name: 'growthFund',
  items: [
    dialog({ name: 'PanelGrowthFund', title: '成长基金', close: 'CC_buttonClose', inHall: true }, [fund]),
  ],
};
export default growthFund;
