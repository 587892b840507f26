/*
 * Lists the chances of the pet wheel for the round it is opened with. Prizes of one detailType are
 * merged into a row, which takes its item and words from the first of them and its chance from
 * their summed weights.
 */
import { bound, listOf, view } from '../../../ui/view';
import { RateDialogBase } from '../rates/RateDialogBase';
import { ratesOf } from '../rates/rates';
import { CustomPetWheelDetail } from './CustomPetWheelDetail';
import { mgrPetWheel } from './mgrPetWheel';
import { type PetPrize, petPrizesWith } from './petWheelRules';

/**
 * Makes the round a typed part of what this panel must be opened with.
 */
declare module '../../../ui/view' {
  interface Contexts {
    PanelPetWheelDetail: { round: number };
  }
}

@view
export class PanelPetWheelDetail extends bound(RateDialogBase, 'ui://petWheel/PanelPetWheelDetail', {
  CC_list: listOf(() => CustomPetWheelDetail),
}) {
  override PANEL_NAME = '宠物抽奖详情';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { bigRewardItemIds, ruleDesc } = mgrPetWheel.baseConfig;
    // Until the player has chosen an up item, the round's own big reward takes its place.
    const prizes = petPrizesWith(mgrPetWheel.getCurUpItemId() || bigRewardItemIds[this.context.round]);
    // Two prizes of one type with weights 10 and 30 count as one entry of 40.
    const rates = ratesOf(groupsOf(prizes), (group) => group.reduce((sum, { weight }) => sum + weight, 0));
    this.labelRuleDesc.text = ruleDesc;
    this.list.setVirtual();
    this.list.fill(rates, (row, { entry: [first], ratio }, index) =>
      row.fillData(first.itemId, first.itemCount, first.detailDesc, ratio, index),
    );
  }
}

/** Types that are whole numbers come in rising order, as the keys of any record do. */
function groupsOf(prizes: readonly PetPrize[]): PetPrize[][] {
  const groups: Record<string, PetPrize[]> = {};
  for (const prize of prizes) (groups[prize.detailType] ??= []).push(prize);
  return Object.values(groups);
}
