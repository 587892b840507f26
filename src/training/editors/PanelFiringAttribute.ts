/*
 * Edits two independent things: which attributes the meter shows, and which values replace the
 * hero's own. Both are copies of what the firing range system holds, and reach it only on saving,
 * after which it loads the hero's data again. An attribute can thus be replaced without being
 * watched.
 */
import type { GameController } from '../../battle/runtime/GameController';
import { db } from '../../config/db';
import { mgrRole } from '../../role/mgrRole';
import { bound, listOf, view } from '../../ui/view';
import { ChoiceEditorBase } from './ChoiceEditorBase';
import type { Choice } from './ChoiceRowBase';
import { CustomFiringAttribute } from './CustomFiringAttribute';

declare module '../../ui/view' {
  interface Contexts {
    PanelFiringAttribute: { gameController: GameController; fOnSave?: () => void };
  }
}

/** Chooses the attributes to watch, and sets values in the place of the hero's own. */
@view
export class PanelFiringAttribute extends bound(ChoiceEditorBase, 'ui://firingRange/PanelFiringAttribute', {
  CC_list: listOf(() => CustomFiringAttribute),
}) {
  /**
   * Holds only the replaced attributes, by id; a missing key leaves the hero's own value.
   */
  changedAttributes: Record<string, number> = {};

  private get system() {
    return this.context.gameController.firingRangeSystem!;
  }

  override onResourceLoaded(): void {
    // Comes before the first drawing, since the lines take their base values from the role's batch
    // data.
    mgrRole.setRoleDataDirty(true);
    // Copied, so that closing without saving leaves the system's values alone, and copied before
    // the super call, which already draws the lines.
    this.changedAttributes = { ...this.system.changedAttributes };
    super.onResourceLoaded();
  }

  override onClickReset(): void {
    // Emptied before the super call, which draws the inputs from it.
    this.changedAttributes = {};
    super.onClickReset();
  }

  onClickSave(): void {
    const { system } = this;
    system.showAttributes = this.chosenIds;
    system.changedAttributes = this.changedAttributes;
    system.overloadRoleBatchDataAndLoadChangedAttributes();
    this.context.fOnSave?.();
    this.close();
  }

  protected readChosenIds(): readonly string[] {
    return this.system.showAttributes;
  }

  protected listIds(): string[] {
    // Keeps the order of the table, so chosen attributes do not move to the top as they do in the
    // other editors.
    return Object.entries(db.get_role_attribute_db()).flatMap(([id, { bInGame }]) => (bInGame ? id : []));
  }

  protected fillRow(row: CustomFiringAttribute, choice: Choice): void {
    const { id } = choice;
    row.fillData(choice, {
      base: mgrRole.getBatchData().baseData[id],
      changed: this.changedAttributes[id],
      onChange: (value) => {
        // The key is deleted rather than set to undefined; a typed 0 is a number and stays as a
        // replacement.
        if (value === undefined) delete this.changedAttributes[id];
        else this.changedAttributes[id] = value;
      },
    });
  }
}
