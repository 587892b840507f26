import { db } from '../config/db';
import { GComponent } from '../platform/toolkit/GComponent';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { bound, own, view } from '../ui/view';
import { CustomPetTalent } from './CustomPetTalent';
import { PET_CARD, PetCard } from './PetCard';
import type { PetData } from './PetData';
import { PetDialog } from './PetDialog';

declare module '../ui/view' {
  interface Contexts {
    PanelPetInfo: { petData: PetData };
  }
}

/** The card of any pet, also of one that is only promised as a reward. */
@view
export class PanelPetInfo extends bound(PetDialog, 'ui://pet/PanelPetInfo', {
  ...PET_CARD,
  CC_buttonGeSkill: [GComponent, 'onClickGeSkill'],
  CC_labelTalentDesc: GRichTextField,
  CC_labelTalentName: GTextField,
  CC_loaderGeSkill: GLoader,
  CC_nodeTalentItem: own(() => CustomPetTalent),
}) {
  private card!: PetCard;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const talent = { badge: this.nodeTalentItem, name: this.labelTalentName, desc: this.labelTalentDesc };
    this.card = new PetCard(this, { talent });
    this.card.show(this.context.petData);
  }

  onClickGeSkill(): void {
    const { itemId, param } = this.context.petData;
    const row = param.geLv ? db.get_from_pet_ge_db(itemId, param.geLv) : null;
    if (row) this.card.toggleTip(this.buttonGeSkill, row.name, row.skillDesc, row.skillId);
  }
}
