/*
 * Builds two dialogs of one shape, each offering a battle aid for watching adverts, and puts them
 * in the package 'game', to which gameProps.ts and gameSettlementItem.ts add their items too.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { AD, button, dialog, heading, stat, well } from '../kit';
import { row } from '../layout';

const offer = (name: string, title: string, promise: string) =>
  dialog({ name, title }, [
    heading('CC_labelSpeed', promise, { fontSize: 40, height: 90 }),
    well(stat('累计观看，永久解锁', 'CC_labelUsedCount')),
    row([button('CC_buttonNo', '不用了', { key: 'Dark' }), button('CC_buttonAd', '观看广告', AD)]),
  ]);

const gameOffers: PackageForm = {
  name: 'game',
  items: [offer('PanelGameSpeed', '战斗加速', ''), offer('PanelGameAutoSkill', '自动道具', '自动使用道具')],
};
export default gameOffers;
