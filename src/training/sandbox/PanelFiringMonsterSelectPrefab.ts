/*
 * Lists the monster prefabs, marks the tapped one and hands it to the opener on save. `select`
 * stores the choice and refills the list in one go, so the mark and the stored value cannot drift
 * apart.
 */
import { GButton } from '../../platform/toolkit/GButton';
import { UI_EVENT } from '../../platform/toolkit/uiEvents';
import { bound, listOf, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { allMonsterPrefabs, CustomFiringMonsterItem } from './CustomFiringMonsterItem';

declare module '../../ui/view' {
  interface Contexts {
    /** The callback gets the empty text when nothing was chosen. */
    PanelFiringMonsterSelectPrefab: { fOnSave: (prefabUrl: string) => void };
  }
}

@view
export class PanelFiringMonsterSelectPrefab extends bound(
  CustomPanelBase,
  'ui://firingRange/PanelFiringMonsterSelectPrefab',
  {
    CC_list: listOf(() => CustomFiringMonsterItem),
    cc_buttonSave: [GButton, 'onClickSave'],
    cc_buttonClose: [GButton, 'onClickClose'],
  },
) {
  selectMonsterPrefabId = '';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.list.on(UI_EVENT.CLICK_ITEM, (row: CustomFiringMonsterItem) => this.select(row.monsterPrefabId));
    // Does the first fill, with no row marked.
    this.select('');
  }

  onClickSave(): void {
    this.context.fOnSave(this.selectMonsterPrefabId);
    this.close();
  }

  private select(selected: string): void {
    this.selectMonsterPrefabId = selected;
    // Refilling every row is what takes the mark off the earlier choice when another row is
    // tapped.
    this.list.fill(allMonsterPrefabs(), (row, prefab) => row.fillData(prefab, prefab === selected));
  }
}
