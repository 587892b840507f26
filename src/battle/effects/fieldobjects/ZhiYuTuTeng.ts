import { links } from '../../../core/links';
import { BannerObject } from './BannerObject';

/** The healing totem; its prop skill does the healing. */
export class ZhiYuTuTeng extends BannerObject {
  protected readonly prefab = 'game/effProp/prop14';
}

declare module '../../runtime/controller/fieldClasses' {
  interface FieldClasses {
    ZhiYuTuTeng: typeof ZhiYuTuTeng;
  }
}
links.ZhiYuTuTeng = ZhiYuTuTeng;
