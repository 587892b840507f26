/*
 * Describes several further views of the shop package, built from a few shared pieces: a goods
 * grid, a coin counter and a strip of card previews. The forms are kept as plain as possible, with
 * most texts left empty for code to fill by name.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import {
  AD,
  button,
  dialog,
  grid,
  heading,
  icon,
  label,
  progress,
  roundButton,
  signed,
  strip,
  subPage,
  widget,
} from '../kit';
import { column, row } from '../layout';

/**
 * The same piece goes into three views, so an edit here changes all of them, and each has its grid
 * under the name CC_listShops.
 */
const goods = grid('CC_listShops', 'ui://customShopItem/CustomShopItem');
/**
 * Used by the daily and the PvP view; the gold view has a plain CC_labelCoin beside a back button
 * instead.
 */
const coins = signed(icon('CC_loaderCoin', 44), 'CC_labelCoin', 5);
/**
 * The strip is 120 high and must hold a whole preview: a 72 icon, a gap of 4 and the amount label.
 */
const previews = (name: string) => strip(name, 'ui://shop/CustomChessCardAmountPreview', 120);

/** The shop's views that no screen shows. */
const shopDormant: PackageForm = {
  name: 'shop',
  items: [
    subPage({ name: 'CustomShopPageDaily' }, [coins, goods]),
    subPage({ name: 'CustomShopPvpPage' }, [coins, goods]),
    subPage({ name: 'CustomShopModuleGoldShop' }, [
      row([roundButton('CC_buttonBack', 'back'), label('CC_labelCoin')]),
      goods,
    ]),
    subPage({ name: 'CustomShopModuleChessShop' }, [
      row([heading('CC_labelLevel'), progress('CC_progressLevel'), roundButton('CC_buttonDetail', 'help')]),
      row([button('CC_buttonBlue', '蓝色宝箱', { key: 'Blue' }), button('CC_buttonBlueAd', '免费', AD)]),
      row([button('CC_buttonPurple', '紫色宝箱', { key: 'Dark' }), button('CC_buttonPurpleAd', '免费', AD)]),
    ]),
    dialog({ name: 'PanelChessShopDetail', title: '宝箱等级', close: 'CC_buttonClose' }, [
      row([
        roundButton('CC_buttonLeft', 'previous'),
        heading('CC_labelLevel'),
        roundButton('CC_buttonRight', 'next'),
      ]),
      previews('CC_listBlue'),
      previews('CC_listPurple'),
    ]),
    widget(
      { name: 'CustomChessCardAmountPreview', width: 96 },
      column([icon('CC_loaderQuality', 72), label('CC_labelAmount')], { gap: 4 }),
    ),
  ],
};
export default shopDormant;
