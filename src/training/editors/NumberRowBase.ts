import { exact } from '../../core/helpers/rounding';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GTextInput } from '../../ui/controls/GTextInput';
import { withChildren } from '../../ui/view';
import { onNumberTyped } from '../typedText';
import { ChoiceRowBase } from './ChoiceRowBase';

export interface EditedNumber {
  base: number | undefined;
  changed: number | undefined;
  /** Gets undefined for a text that is no number. */
  onChange(value: number | undefined): void;
}

/** A choice with a number as it is, and an input for another. */
export abstract class NumberRowBase extends withChildren(ChoiceRowBase, {
  CC_labelValue: GTextField,
  CC_labelChange: GTextInput,
}) {
  private edited: EditedNumber | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    onNumberTyped(this.labelChange, (value) => this.edited?.onChange(value));
  }

  protected showNumber(edited: EditedNumber): void {
    this.edited = edited;
    this.labelValue.text = edited.base === undefined ? '-' : String(exact(edited.base));
    this.labelChange.text = String(edited.changed ?? '');
  }
}
