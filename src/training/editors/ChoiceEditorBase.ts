import { GButton } from '../../platform/toolkit/GButton';
import type { GList } from '../../platform/toolkit/GList';
import { withChildren } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import type { Choice, ChoiceRowBase } from './ChoiceRowBase';

/** A list to choose from. It works on a copy: reset empties that, close drops it, and only save hands it to the battle. */
export abstract class ChoiceEditorBase extends withChildren(CustomPanelBase, {
  cc_buttonClose: [GButton, 'onClickClose'],
  cc_buttonReset: [GButton, 'onClickReset'],
  cc_buttonSave: [GButton, 'onClickSave'],
}) {
  abstract readonly list: GList<ChoiceRowBase>;
  /** In the order in which they were chosen. */
  chosenIds: string[] = [];
  shownIds: readonly string[] = [];

  abstract onClickSave(): void;
  /** What the battle holds when the editor opens. */
  protected abstract readChosenIds(): readonly string[];
  /** The lines, from the top. Choosing does not ask again, so no line moves under the finger. */
  protected abstract listIds(): readonly string[];
  protected abstract fillRow(row: ChoiceRowBase, choice: Choice): void;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.chosenIds = [...this.readChosenIds()];
    this.list.setVirtual();
    this.fill();
  }

  onClickReset(): void {
    this.chosenIds = [];
    this.fill();
  }

  protected isChosen(id: string): boolean {
    return this.chosenIds.includes(id);
  }

  protected add(id: string): void {
    if (!this.isChosen(id)) this.chosenIds.push(id);
  }

  protected remove(id: string): void {
    this.chosenIds = this.chosenIds.filter((other) => other !== id);
  }

  protected chosenFirst(ids: readonly string[]): string[] {
    return [...ids.filter((id) => this.isChosen(id)), ...ids.filter((id) => !this.isChosen(id))];
  }

  protected fill(): void {
    this.shownIds = this.listIds();
    this.redraw();
  }

  protected redraw(): void {
    this.list.fill(this.shownIds, (row, id) =>
      this.fillRow(row, {
        id,
        bChosen: this.isChosen(id),
        add: () => this.change(() => this.add(id)),
        remove: () => this.change(() => this.remove(id)),
      }),
    );
  }

  private change(step: () => void): void {
    step();
    this.redraw();
  }
}
