import { GLoader } from '../../../platform/toolkit/GLoader';
import { view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';

@view('ui://game/CustomSkillName', { CC_loaderName: GLoader })
export class CustomSkillName extends CustomComponentBase {
  declare loaderName: GLoader;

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
