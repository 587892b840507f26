/*
 * Edits which props the hero of the sandbox carries, and their stars. Opening or resetting first
 * grants the props that the role lacks, and the lines are drawn when that is answered. Saving asks
 * the server to equip the choice, and only a success reaches the battle and closes the editor.
 */
import type { GameController } from '../../battle/runtime/GameController';
import { db } from '../../config/db';
import { mgrItems } from '../../items/mgrItems';
import { mgrProp } from '../../props/mgrProp';
import { SANDBOX_PROP_SLOTS } from '../../props/propSums';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, listOf, view } from '../../ui/view';
import { pickOne } from '../pickOne';
import { ChoiceEditorBase } from './ChoiceEditorBase';
import type { Choice } from './ChoiceRowBase';
import { CustomFiringPropItem } from './CustomFiringPropItem';

declare module '../../ui/view' {
  interface Contexts {
    PanelFiringProp: { gameController: GameController };
  }
}

/** Chooses the hero's props among all that there are, and their stars. */
@view
export class PanelFiringProp extends bound(ChoiceEditorBase, 'ui://firingRange/PanelFiringProp', {
  CC_list: listOf(() => CustomFiringPropItem),
}) {
  onClickSave(): void {
    const system = this.context.gameController.firingRangeSystem;
    mgrProp.firingEquip(this.chosenIds, (ok) => {
      // On a refusal the editor stays open with its choice, so saving can be tried again.
      if (!ok) return;
      // The answer comes later, so both the system and this panel are checked before they are
      // used.
      if (system?.bCallerValid) {
        system.reloadProps();
        system.overloadRoleBatchDataAndLoadChangedAttributes();
      }
      if (!this.isDisposed) this.close();
    });
  }

  protected readChosenIds(): readonly string[] {
    return this.context.gameController.role.propSystem.propIds;
  }

  protected listIds(): string[] {
    return this.chosenFirst(Object.keys(db.get_prop_db()));
  }

  /** The role is first given every prop that he lacks. */
  protected override fill(): void {
    // Computed from the full list, so a second fill asks only for what is still missing.
    const lacking = this.listIds().filter((propId) => mgrItems.getItemAmount(propId) <= 0);
    mgrItems.debugAddItems(
      lacking.map((itemId) => ({ itemId, amount: 1 })),
      () => this.isDisposed || super.fill(),
    );
  }

  protected fillRow(row: CustomFiringPropItem, choice: Choice): void {
    row.fillData(choice, () => this.pickStar(choice));
  }

  protected override add(propId: string): void {
    // A prop that is already chosen passes even when all slots are taken: picking its star calls
    // add again, and must not bring up the tip.
    if (this.isChosen(propId) || this.chosenIds.length < SANDBOX_PROP_SLOTS) super.add(propId);
    else mgrTip.showMsgTip('已达最大装备数量');
  }

  private pickStar({ id, add }: Choice): void {
    // A prop without star rows leaves an empty choice instead of failing.
    const stars = Object.values(db.getMap_from_prop_star_db(id) ?? {}).map(({ star }) => star);
    pickOne('选择道具星级', stars, (star) => {
      // Set before add, whose redraw shows the new star. It takes effect at once, so neither reset
      // nor closing undoes it.
      mgrProp._debugSetStar(id, star);
      add();
    });
  }
}
