/*
 * Fills the pet page of a ranked player's detail panel by handing the page's own nodes to a
 * `PetCard`, which does the drawing.
 */
import { CustomPetTalent } from '../../pets/CustomPetTalent';
import { PET_CARD, PetCard } from '../../pets/PetCard';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { bound, own, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import type { RankSnapshot } from '../ranks/RankEntry';

/** The pet that follows another player. */
@view
export class CustomRankDetailPetPage extends bound(
  CustomComponentBase,
  'ui://rankDetail/CustomRankDetailPetPage',
  {
    ...PET_CARD,
    CC_nodeTalentItem: own(() => CustomPetTalent),
    CC_labelTalentName: GTextField,
    CC_labelTalentDesc: GRichTextField,
  },
) {
  @CustomComponentBase.requireResourceLoaded
  fillData({ petData }: RankSnapshot): void {
    // The talent nodes are passed separately because they are declared here, beside the shared
    // `PET_CARD` nodes that the card finds on the page itself.
    const talent = { badge: this.nodeTalentItem, name: this.labelTalentName, desc: this.labelTalentDesc };
    // Without a pet the page is left as it is.
    if (petData) new PetCard(this, { talent }).show(petData);
  }
}
