/*
 * Builds the "pay" package: a reward cell, a level row that refers to it by address, and a page of
 * fund pieces.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { PAGE_WIDTH, subPage } from '../kit';
import { fundPieces, trackCell, trackRow } from '../trackKit';

const payFund: PackageForm = {
  name: 'pay',
  items: [
    trackCell('CustomGrowthItem'),
    trackRow('CustomGrowthRewardItem', PAGE_WIDTH, 'CC_labelLevel', 'ui://pay/CustomGrowthItem'),
    subPage({ name: 'CustomPayPage4' }, fundPieces()),
  ],
};
export default payFund;
