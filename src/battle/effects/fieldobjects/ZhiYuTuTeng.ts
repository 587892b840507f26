import { links } from '../../../core/links';
import { BannerObject } from './BannerObject';

/** The healing totem; its prop skill does the healing. */
export class ZhiYuTuTeng extends BannerObject {
  protected readonly prefab = 'game/effProp/prop14';
}

links.ZhiYuTuTeng = ZhiYuTuTeng;
