/*
 * Gives the progress bar control the behaviour of a package view, and carries the decorator
 * requireResourceLoaded for subclasses.
 */
import { GProgressBar } from '../controls/GProgressBar';
import { packageView } from './packageView';
import { requireResourceLoaded } from './requireResourceLoaded';

export class CustomProgressBarBase extends packageView(GProgressBar) {
  static readonly requireResourceLoaded = requireResourceLoaded;
  override readonly viewType: string = 'CustomProgressBarBase';
}
