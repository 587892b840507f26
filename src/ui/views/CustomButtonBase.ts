/*
 * Base for buttons that are package views: the constructor subscribes to the button's own click
 * and reports every one to ViewManager, so subclasses need no wiring for that.
 */
import { GButton } from '../../platform/toolkit/GButton';
import { packageView } from './packageView';
import { requireResourceLoaded } from './requireResourceLoaded';
import { ViewManager } from './ViewManager';
import type { ViewContext } from './viewTypes';

export class CustomButtonBase extends packageView(GButton) {
  static readonly requireResourceLoaded = requireResourceLoaded;
  override readonly viewType: string = 'CustomButtonBase';

  constructor(context?: ViewContext | null) {
    super(context);
    this.onClick(() => ViewManager.onButtonClick(this));
  }
}
