/*
 * Describes the dialog that offers to spend a ticket instead of watching an advert, with the
 * number of tickets owned and a button for each choice.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { AD, button, dialog, icon, paragraph, stat, well } from '../kit';
import { row } from '../layout';

/**
 * Names here begin with a small cc_, and cc_labeContent is spelled that way; code finds them by
 * the exact string.
 */
const skipAd: PackageForm = {
  name: 'skipAd',
  items: [
    dialog({ name: 'PanelSkipAd', title: '免广告券', hint: true }, [
      icon('', 128, { url: '2d/icon/item/ad_free' }),
      paragraph('cc_labeContent', '使用一张免广告券，直接领取奖励？', 1, { fontSize: 30, align: 'center' }),
      well(stat('当前拥有', 'CC_labelAmount')),
      row([
        button('cc_button1', '使用', { asLabel: true }),
        button('cc_button2', '观看广告', { ...AD, asLabel: true }),
      ]),
    ]),
  ],
};
export default skipAd;
