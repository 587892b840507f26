import { GButton } from '../../../platform/toolkit/GButton';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { GProgressBar } from '../../../ui/controls/GProgressBar';
import { bound, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';

/** No screen shows it. The game has neither a record nor a table of its boxes, so its buttons do nothing. */
@view
export class CustomShopModuleChessShop extends bound(
  CustomComponentBase,
  'ui://shop/CustomShopModuleChessShop',
  {
    CC_buttonBlue: GButton,
    CC_buttonBlueAd: GButton,
    CC_buttonDetail: GButton,
    CC_buttonPurple: GButton,
    CC_buttonPurpleAd: GButton,
    CC_labelLevel: GTextField,
    CC_progressLevel: GProgressBar,
  },
) {
  @CustomComponentBase.requireResourceLoaded
  showLevel(level: number, exp: number, needExp: number): void {
    this.labelLevel.text = `等级${level}`;
    this.progressLevel.max = needExp;
    this.progressLevel.value = exp;
  }
}
