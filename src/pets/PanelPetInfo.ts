import { db } from '../config/db';
import type { ItemStack } from '../items/itemTypes';
import { GComponent } from '../platform/toolkit/GComponent';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { bound, own, view } from '../ui/view';
import { PopupBase } from '../ui/views/PopupBase';
import { CustomPetTalent } from './CustomPetTalent';
import { PET_CARD, PetCard } from './PetCard';
import { LOWEST_PET_QUALITY, newPet, type PetData } from './PetData';

declare module '../ui/view' {
  interface Contexts {
    /** A reward that the server has yet to roll may have no param, or only a part of one. */
    PanelPetInfo: { petData: ItemStack };
  }
}

/** The card of any pet, also of one that is only promised as a reward. */
@view
export class PanelPetInfo extends bound(PopupBase, 'ui://pet/PanelPetInfo', {
  ...PET_CARD,
  CC_buttonGeSkill: [GComponent, 'onClickGeSkill'],
  CC_labelTalentDesc: GRichTextField,
  CC_labelTalentName: GTextField,
  CC_loaderGeSkill: GLoader,
  CC_nodeTalentItem: own(() => CustomPetTalent),
}) {
  private card!: PetCard;
  private pet!: PetData;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const talent = { badge: this.nodeTalentItem, name: this.labelTalentName, desc: this.labelTalentDesc };
    this.card = new PetCard(this, { talent });
    const { itemId, param } = this.context.petData;
    this.pet = newPet(itemId, { uuid: -1, quality: LOWEST_PET_QUALITY, talentId: '', ...param });
    this.card.show(this.pet);
  }

  onClickGeSkill(): void {
    const { itemId, param } = this.pet;
    const row = param.geLv ? db.get_from_pet_ge_db(itemId, param.geLv) : null;
    if (row) this.card.toggleTip(this.buttonGeSkill, row.name, row.skillDesc, row.skillId);
  }
}
