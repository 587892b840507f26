/*
 * Declares the two bonus detail dialogs, for skins and for wuhun locks, each with its title, rule
 * text and empty-list text.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { bonusDialog } from '../bonusDialog';

const bonusLists: PackageForm = {
  name: 'panelRoleAttributeDetail',
  items: [
    bonusDialog('PanelRoleSkinAttributeDetail', '皮肤加成', '拥有即生效，无需穿戴', '还没有任何皮肤'),
    bonusDialog('PanelWuhunAttributeDetail', '武魂加成', '所有已解开的武魂锁都会生效', '还没有解开武魂锁'),
  ],
};
export default bonusLists;
