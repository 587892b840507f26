/*
 * Makes a label a view through packageView, and offers requireResourceLoaded for subclasses to
 * decorate with.
 */
import { GLabel } from '../controls/GLabel';
import { packageView } from './packageView';
import { requireResourceLoaded } from './requireResourceLoaded';

export class CustomLabelBase extends packageView(GLabel) {
  static readonly requireResourceLoaded = requireResourceLoaded;
  override readonly viewType: string = 'CustomLabelBase';
}
