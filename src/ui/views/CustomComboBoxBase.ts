/*
 * Turns the toolkit's combo box into a view through the packageView mixin, and carries
 * requireResourceLoaded as a static.
 */
import { GComboBox } from '../../platform/toolkit/GComboBox';
import { packageView } from './packageView';
import { requireResourceLoaded } from './requireResourceLoaded';

export class CustomComboBoxBase extends packageView(GComboBox) {
  static readonly requireResourceLoaded = requireResourceLoaded;
  override readonly viewType: string = 'CustomComboBoxBase';
}
