/*
 * Lists the pets of the same quality as the one to be raised, and lets the player tap them in and
 * out of the choice. A tap goes to `toggle`, which edits the opener's own array in place and then
 * has `draw` rebuild title and rows from it. The button sends that same array in a message and
 * closes, so picks stay in the array even when the message is never sent.
 */
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { GButton } from '../../platform/toolkit/GButton';
import { ownRole } from '../../role/ownRole';
import { GEvent } from '../../ui/controls/GEvent';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, listOf, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { CustomNormalPetItem } from '../CustomNormalPetItem';
import { mgrPet } from '../mgrPet';
import type { PetData } from '../PetData';
import { isMaterialFor, isSpare, petCostOf } from './starRules';

declare module '../../ui/view' {
  interface Contexts {
    /** Every tap changes the list at once. */
    PanelPetSelect: { upStarPetData: PetData; curSelectPetData: PetData[] };
  }
}

/** Chooses the pets that a star-up uses up. Those that the server would refuse are listed too, in grey. */
@view
export class PanelPetSelect extends bound(PopupBase, 'ui://pet/PanelPetSelect', {
  CC_buttonSelect: [GButton, 'onClickSelect'],
  CC_labelTitle: GRichTextField,
  CC_listPets: listOf(() => CustomNormalPetItem),
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.listPets.setVirtual();
    this.listPets.on(GEvent.CLICK_ITEM, (row: CustomNormalPetItem) => this.toggle(row.petData as PetData));
    this.draw();
  }

  onClickSelect(): void {
    MsgHandler.sendMsg(MESSAGE.MSG_SELECT_MATERIAL_PETDATA, { selectPetData: this.context.curSelectPetData });
    this.close();
  }

  private toggle(pet: PetData): void {
    const { upStarPetData, curSelectPetData: chosen } = this.context;
    // Taking a pet out is tested before the limit, so a full choice can still be changed. With a
    // cost of 2 and two chosen, a tap on a third pet only brings the tip, while a tap on a chosen
    // one leaves 1.
    if (chosen.includes(pet)) chosen.splice(chosen.indexOf(pet), 1);
    else if (chosen.length >= petCostOf(upStarPetData)) mgrTip.showMsgTip('消耗宠物已足够');
    else chosen.push(pet);
    this.draw();
  }

  private draw(): void {
    const { upStarPetData, curSelectPetData: chosen } = this.context;
    const needed = petCostOf(upStarPetData);
    const color = chosen.length >= needed ? '#1dca53' : '#da6161';
    const pets = mgrPet.getAllPets().filter((pet) => isMaterialFor(upStarPetData, pet));
    this.labelTitle.text = `选择消耗宠物[color=${color}]${chosen.length}[/color]/${needed}`;
    this.listPets.fill(pets, (row, pet) => {
      row.fillData(pet, chosen.includes(pet));
      // Set for both cases, so that a row which showed a grey pet before does not stay grey.
      row.greyed = !isSpare(ownRole, pet);
    });
  }
}
