/*
 * Adds the kit's package before the base class loads the panel that needs it.
 */
import { UIPackage } from '../../../src/platform/toolkit/UIPackage';
import { PanelBase } from '../../../src/ui/views/PanelBase';
import { KIT } from './kitPackage';

export abstract class KitBase extends PanelBase {
  override onLoad(): void {
    UIPackage.add(KIT);
    super.onLoad();
  }
}
