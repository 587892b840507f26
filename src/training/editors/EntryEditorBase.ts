/*
 * Lets entries be searched by name and ticked by a click on their line. The subclass names the
 * entries on offer and the fighter; the entries he carries become the first choice. Typing fills
 * the list anew, while a click only redraws it.
 */
import type { FightActor } from '../../battle/actors/fight/FightActor';
import type { Row } from '../../config/tables';
import { UI_EVENT } from '../../platform/toolkit/uiEvents';
import { GTextInput } from '../../ui/controls/GTextInput';
import { withChildren } from '../../ui/view';
import { cleanText, onTyped } from '../typedText';
import { ChoiceEditorBase } from './ChoiceEditorBase';
import type { ChoiceRowBase } from './ChoiceRowBase';

/** Entries to search in and to tick; those that the fighter carries are ticked at first. */
export abstract class EntryEditorBase extends withChildren(ChoiceEditorBase, { CC_labelSearch: GTextInput }) {
  abstract readonly allEntryCfgs: readonly Row<'entry'>[];
  /**
   * Compared with names in lower case, so it must be in lower case itself. Empty, it finds every
   * entry.
   */
  searchString = '';

  protected abstract getFighter(): FightActor;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.list.on(UI_EVENT.CLICK_ITEM, (row: ChoiceRowBase) => row.toggle());
    onTyped(this.labelSearch, (text) => {
      this.searchString = cleanText(text);
      this.fill();
      return text.replace('\n', '');
    });
  }

  protected readChosenIds(): string[] {
    const fighter = this.getFighter();
    // Entries that the fighter carries but the editor does not offer stay out of the choice.
    return this.allEntryCfgs.filter(({ id, uuid }) => fighter.getEntryObj(id, uuid)).map(({ id }) => id);
  }

  protected listIds(): string[] {
    // The search only hides lines: a ticked entry that does not match stays chosen and is saved.
    const found = this.allEntryCfgs.filter(({ name }) => name.toLowerCase().includes(this.searchString));
    return this.chosenFirst(found.map(({ id }) => id));
  }
}
