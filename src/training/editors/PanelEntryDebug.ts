/*
 * Edits the entries of the hero in the sandbox. A click on a line ends in add or remove, which
 * follow preEntryId up or down until the choice is complete. Saving stores the ids in
 * mgrFiringRange and has the firing range system load the hero's data again.
 */
import type { FightActor } from '../../battle/actors/fight/FightActor';
import type { GameController } from '../../battle/runtime/GameController';
import { db } from '../../config/db';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, listOf, view } from '../../ui/view';
import { mgrFiringRange } from '../mgrFiringRange';
import type { Choice } from './ChoiceRowBase';
import { CustomEntryItem } from './CustomEntryItem';
import { EntryEditorBase } from './EntryEditorBase';

declare module '../../ui/view' {
  interface Contexts {
    PanelEntryDebug: { gamecontroller: GameController };
  }
}

/** The entries of the sandbox's hero. An entry comes with those that it needs, and goes with those that need it. */
@view
export class PanelEntryDebug extends bound(EntryEditorBase, 'ui://firingRange/PanelEntryDebug', {
  CC_list: listOf(() => CustomEntryItem),
}) {
  readonly allEntryCfgs = Object.values(db.get_entry()).filter(({ bShowInFiring }) => bShowInFiring);

  onClickSave(): void {
    // Stored before the reload below, which is to bring the new choice to the hero.
    mgrFiringRange.setBDEntryIds(this.chosenIds);
    this.context.gamecontroller.firingRangeSystem?.overloadRoleBatchDataAndLoadChangedAttributes();
    this.close();
  }

  protected getFighter(): FightActor {
    return this.context.gamecontroller.role;
  }

  protected fillRow(row: CustomEntryItem, choice: Choice): void {
    row.fillData(choice);
  }

  protected override add(id: string): void {
    if (this.isChosen(id)) return;
    // Chosen before its needed entry is looked up, so that entries which need each other in a ring
    // end the recursion at the check above.
    super.add(id);
    const preEntryId = db.get_from_entry(id)?.preEntryId;
    // Falsy if nothing is needed, if it is chosen already, or if its id has no row; then the chain
    // stops here.
    const needed = preEntryId && !this.isChosen(preEntryId) && db.get_from_entry(preEntryId);
    if (!needed) return;
    mgrTip.showMsgTip(`已自动添加所需前置词条【${needed.name}】`);
    // Calls this method again, so a longer chain is followed: if C needs B and B needs A, adding C
    // brings B and then A, with a tip for each.
    this.add(needed.id);
  }

  protected override remove(id: string): void {
    if (!this.isChosen(id)) return;
    super.remove(id);
    const dependants = this.allEntryCfgs.filter((row) => row.preEntryId === id && this.isChosen(row.id));
    // Each of these takes its own dependants along: without A, B goes, and then C, which needs B.
    // The entry itself was removed first, so a ring ends here too.
    for (const dependant of dependants) this.remove(dependant.id);
    if (dependants.length) console.log(`自动删除:${dependants.map(({ name }) => name).join('、')}`);
  }
}
