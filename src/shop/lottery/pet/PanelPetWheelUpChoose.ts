/*
 * Lets the player pick one big reward item of the pet wheel and sends the pick to mgrPetWheel. A
 * click on a row passes through choose, which stores the id, refills the list and updates the
 * texts. The server hears nothing until the sure button is pressed.
 */
import { GButton } from '../../../platform/toolkit/GButton';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { UI_EVENT } from '../../../platform/toolkit/uiEvents';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import { bound, listOf, pages, view } from '../../../ui/view';
import { PopupBase } from '../../../ui/views/PopupBase';
import { CustomPetWheelUpChoose } from './CustomPetWheelUpChoose';
import { mgrPetWheel } from './mgrPetWheel';
import { ascensionBy } from './petWheelRules';

@view
export class PanelPetWheelUpChoose extends bound(PopupBase, 'ui://petWheel/PanelPetWheelUpChoose', {
  CC_buttonSure: [GButton, 'onClickSure'],
  CC_ctrlBItemEmpty: pages(2),
  CC_labelDesc: GTextField,
  CC_labelName: GTextField,
  CC_list: listOf(() => CustomPetWheelUpChoose),
}) {
  override PANEL_NAME = '灵宠抽奖 up选择';
  private chosenId = '';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.list.setVirtual();
    // Clicking the row that is already chosen passes an empty id and so clears the choice.
    this.list.on(UI_EVENT.CLICK_ITEM, ({ itemId }: CustomPetWheelUpChoose) =>
      this.choose(itemId === this.chosenId ? '' : itemId),
    );
    this.choose('');
  }

  onClickSure(): void {
    if (this.chosenId)
      mgrPetWheel.doSetUpItem(this.chosenId, (ok) => ok && !this.isDisposed && this.onClickClose());
    else mgrTip.showMsgTip('尚未选择');
  }

  private choose(itemId: string): void {
    this.chosenId = itemId;
    this.list.fill(mgrPetWheel.baseConfig.bigRewardItemIds, (row, id) => row.fillData(id, id === itemId));
    const ascension = ascensionBy(itemId);
    this.ctrlBItemEmpty.selectedIndex = Number(!itemId);
    this.labelName.text = ascension?.name ?? '';
    this.labelDesc.text = ascension?.skillName ?? '';
  }
}
