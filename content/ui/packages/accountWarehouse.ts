/*
 * Fills in the shared warehouse dialog with its title, hint and three bag tabs; warehouseDialog
 * supplies the layout.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { tabs } from '../kit';
import { warehouseDialog } from '../warehouseKit';

/**
 * The role screens use the package name 'account' too, so item names must differ between them.
 */
const accountWarehouse: PackageForm = {
  name: 'account',
  dependencies: ['itemEff'],
  items: [
    warehouseDialog({
      name: 'PanelWarehouse',
      title: '共享仓库',
      hint: '勾选后点击存取，所有角色共用\n称号、宠物、道具等不可存入',
      bagTabs: tabs('CC_pageCtrl', [
        ['EQUIPMENT', 'CC_buttonEquipment', '装备'],
        ['MATERIALS', 'CC_buttonMaterial', '材料'],
        ['GEMSTONE', 'CC_buttonGemstone', '宝石'],
      ]),
    }),
  ],
};
export default accountWarehouse;
