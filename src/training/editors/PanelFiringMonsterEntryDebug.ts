import type { FightActor } from '../../battle/actors/fight/FightActor';
import type { GameController } from '../../battle/runtime/GameController';
import { db } from '../../config/db';
import { GButton } from '../../platform/toolkit/GButton';
import { bound, listOf, view } from '../../ui/view';
import type { Choice } from './ChoiceRowBase';
import { CustomMonsterEntryItem } from './CustomMonsterEntryItem';
import { EntryEditorBase } from './EntryEditorBase';

declare module '../../ui/view' {
  interface Contexts {
    PanelFiringMonsterEntryDebug: { gamecontroller: Pick<GameController, 'role'>; monster: FightActor };
  }
}

/** Puts abnormal states on a monster as if the hero had inflicted them, or kills it. */
@view
export class PanelFiringMonsterEntryDebug extends bound(
  EntryEditorBase,
  'ui://firingRange/PanelFiringMonsterEntryDebug',
  { CC_list: listOf(() => CustomMonsterEntryItem), cc_buttonDelete: [GButton, 'onClickDelete'] },
) {
  readonly entryId2AbnormalState = Object.fromEntries(
    Object.values(db.get_standard_abnormal_debuff_db()).map(({ entryId, id }) => [entryId, id]),
  );
  readonly allEntryCfgs = Object.keys(this.entryId2AbnormalState).flatMap(
    (id) => db.get_from_entry(id) ?? [],
  );
  /** The layers to add, by entry id. */
  readonly changedLayers: Record<string, number | undefined> = {};

  /** A state that is not ticked stays on the monster. */
  onClickSave(): void {
    const { gamecontroller, monster } = this.context;
    // The battle goes on behind the editor, so the monster may have died meanwhile.
    for (const entryId of monster.bDead ? [] : this.chosenIds) {
      const layers = this.changedLayers[entryId] || 1;
      gamecontroller.role.addAbnormalDebuffToEnemy(this.entryId2AbnormalState[entryId], monster, layers);
    }
    this.close();
  }

  onClickDelete(): void {
    const { monster } = this.context;
    if (!monster.bDead) monster.hp = 0;
    this.close();
  }

  protected getFighter(): FightActor {
    return this.context.monster;
  }

  protected fillRow(row: CustomMonsterEntryItem, choice: Choice): void {
    const { id } = choice;
    row.fillData(choice, {
      base: this.context.monster.getAbnormalDebuff(this.entryId2AbnormalState[id])?.level ?? 0,
      changed: this.changedLayers[id],
      onChange: (layers) => {
        this.changedLayers[id] = layers;
      },
    });
  }
}
