import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { page } from '../kit';
import { fundPieces } from '../trackKit';

const growthFund: PackageForm = {
  name: 'growthFund',
  items: [page({ name: 'PanelGrowthFund', title: '成长基金', back: 'CC_buttonClose' }, fundPieces())],
};
export default growthFund;
