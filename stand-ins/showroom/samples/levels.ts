/*
 * Sample input for the role's level and attribute views; the panels open without parameters and
 * the rows get fixed values.
 */
import type { CustomAttributeDetailItem } from '../../../src/role/attributes/CustomAttributeDetailItem';
import type { CustomLevelAdItem } from '../../../src/role/levels/CustomLevelAdItem';
import type { Samples } from '../Samples';

export const levelSamples: Samples = {
  PanelRoleLevelUp: () => ({}),
  PanelRoleLevelAd: () => ({}),
  PanelZhuanshen: () => ({}),
  PanelRoleAttributeDetail: () => ({}),
  CustomLevelAdItem: (row: CustomLevelAdItem) => row.fillData(3),
  // The ratio is handed over as a fraction, 0.29 and not 29.
  CustomAttributeDetailItem: (row: CustomAttributeDetailItem) => row.fillData('CRITICAL_RATIO', 0.29),
};
