/*
 * Shows a picture by its url until told to hide it. Hiding keeps the url, and each new fill makes
 * the picture visible again.
 */
import { GLoader } from '../../../platform/toolkit/GLoader';
import { bound, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';

@view
export class CustomSkillName extends bound(CustomComponentBase, 'ui://game/CustomSkillName', {
  CC_loaderName: GLoader,
}) {
  @CustomComponentBase.requireResourceLoaded
  fillData(url: string): void {
    this.loaderName.url = url;
    this.loaderName.visible = true;
  }

  @CustomComponentBase.requireResourceLoaded
  hideIcon(): void {
    this.loaderName.visible = false;
  }
}
