/*
 * Declares a single component of 100 by 100 with no children.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';

const mainRank: PackageForm = {
  name: 'mainRank',
  items: [{ name: 'CustomRankChallengeItem', size: [100, 100] }],
};
export default mainRank;
