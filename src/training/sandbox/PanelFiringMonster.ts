/*
 * Builds one monster record from three choices: a stage, a monster id from that stage's table and
 * a prefab. The choices gather in `draft`; the pickers send partial changes to `change`, which
 * merges them and redraws. Saving turns the draft into a record and passes it to `fOnAdd`. The
 * stage limits the ids on offer, while the prefab depends on neither.
 */
import { firingMonsterRecord } from '../../battle/runtime/FiringPreset';
import type { MapActorRecord } from '../../battle/runtime/RoomJson';
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { TaskManager } from '../../core/flow/TaskManager';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, own, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { pickOne } from '../pickOne';
import { allMonsterPrefabs, CustomFiringMonsterItem } from './CustomFiringMonsterItem';

const FIRST_STAGE = 1;

declare module '../../ui/view' {
  interface Contexts {
    PanelFiringMonster: { fOnAdd: (record: MapActorRecord) => void };
  }
}

/** Makes a monster of any prefab with the figures that any stage gives one of its monsters. */
@view
export class PanelFiringMonster extends bound(CustomPanelBase, 'ui://firingRange/PanelFiringMonster', {
  CC_labelMonsterId: GTextField,
  CC_labelStageId: GTextField,
  CC_customMonster: own(() => CustomFiringMonsterItem),
  CC_buttonSelectStage: [GButton, 'onClickSelectStage'],
  CC_buttonSelectMonsterId: [GButton, 'onClickSelectMonsterId'],
  CC_buttonSelectPrefab: [GButton, 'onClickSelectPrefab'],
  cc_buttonReset: [GButton, 'onClickReset'],
  cc_buttonSave: [GButton, 'onClickSave'],
  cc_buttonClose: [GButton, 'onClickClose'],
}) {
  /**
   * The blank id and prefab last only until `onResourceLoaded`, which fills the draft by way of
   * the reset.
   */
  private draft = { stageId: FIRST_STAGE, monsterId: '', prefabUrl: '' };

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onClickReset();
  }

  onClickReset(): void {
    this.change({ ...firstOf(FIRST_STAGE), prefabUrl: allMonsterPrefabs()[0] });
  }

  onClickSelectStage(): void {
    // Object keys are texts, while the draft and the table lookup work with a numeric stage id.
    const stageIds = Object.keys(db.get_monster_db()).map(Number);
    // The old monster id may not exist in the new stage, so the stage's first id replaces it in
    // the same change. The prefab stays as chosen.
    pickOne('选择怪物数据中关卡id', stageIds, (stageId) => this.change(firstOf(stageId)));
  }

  onClickSelectMonsterId(): void {
    pickOne('选择怪物数据中怪物id', monsterIdsOf(this.draft.stageId), (monsterId) =>
      this.change({ monsterId }),
    );
  }

  onClickSelectPrefab(): void {
    // The prefabs are queued first and the picker opens from the `start` callback, because it
    // lists the same set.
    const tasks = new TaskManager('backgroundLoading', true);
    for (const prefab of allMonsterPrefabs()) tasks.addPrefab(prefab);
    // The picker also answers when nothing was chosen; the check then keeps the draft's prefab.
    const fOnSave = (prefabUrl: string) => prefabUrl && this.change({ prefabUrl });
    tasks.start(() => ViewManager.openPanel(Panels.PanelFiringMonsterSelectPrefab, { fOnSave }), this.node);
  }

  onClickSave(): void {
    const { stageId, monsterId, prefabUrl } = this.draft;
    this.context.fOnAdd(firingMonsterRecord(stageId, monsterId, prefabUrl));
    this.close();
  }

  private change(changes: Partial<typeof this.draft>): void {
    // `Object.assign` writes into the draft and returns it, so fields that are not passed keep
    // their values: `{ monsterId }` alone leaves stage and prefab alone.
    const { stageId, monsterId, prefabUrl } = Object.assign(this.draft, changes);
    this.labelStageId.text = String(stageId);
    this.labelMonsterId.text = monsterId;
    this.customMonster.fillData(prefabUrl, false);
  }
}

function monsterIdsOf(stageId: number): string[] {
  // A stage that the table lacks gives an empty list instead of an error.
  return Object.keys(db.getMap_from_monster_db(stageId) ?? {});
}

function firstOf(stageId: number) {
  return { stageId, monsterId: monsterIdsOf(stageId)[0] };
}
