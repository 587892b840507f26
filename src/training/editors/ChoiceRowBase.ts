import { FLAG, withChildren } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

/** One line of an editor: what it stands for, whether that is chosen, and how to change it. */
export interface Choice {
  id: string;
  bChosen: boolean;
  add(): void;
  remove(): void;
}

export abstract class ChoiceRowBase extends withChildren(CustomComponentBase, { CC_ctrlActive: FLAG }) {
  choice: Choice | undefined;

  onClickAdd(): void {
    this.choice?.add();
  }

  onClickDelete(): void {
    this.choice?.remove();
  }

  toggle(): void {
    if (this.choice?.bChosen) this.onClickDelete();
    else this.onClickAdd();
  }

  protected showChoice(choice: Choice): void {
    this.choice = choice;
    this.ctrlActive.selectedPage = `${choice.bChosen}`;
  }
}
