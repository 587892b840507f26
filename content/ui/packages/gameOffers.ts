import type { ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { button, centred, frame, text } from '../kit';
import { COLOR } from '../skin';

const offer = (name: string, title: string, promise: string): ComponentForm => ({
  name,
  size: [620, 420],
  opaque: false,
  children: [
    frame(title, [620, 420]),
    centred('CC_labelSpeed', promise, [50, 96, 520, 70], { fontSize: 40, bold: true, color: COLOR.gold }),
    text('', '累计观看，永久解锁', [90, 190, 300, 48], { color: COLOR.soft, align: 'right' }),
    text('CC_labelUsedCount', '', [406, 190, 130, 48], { bold: true, color: COLOR.green }),
    button('CC_buttonNo', '不用了', [44, 284, 250, 96], 'Dark'),
    button('CC_buttonAd', '▶ 观看广告', [326, 284, 250, 96], 'Green'),
  ],
});

const gameOffers: PackageForm = {
  name: 'game',
  items: [offer('PanelGameSpeed', '战斗加速', ''), offer('PanelGameAutoSkill', '自动道具', '自动使用道具')],
};
export default gameOffers;
