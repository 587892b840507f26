/*
 * Shows the pets of the role as a list beside the card of one of them, and sends the player on to
 * star-up, skill learning, ascension and release. The page's state is `current`, the pet whose
 * card is shown; `draw` picks it anew from `mgrPet` and repaints the list and the card from it.
 * Taps on a row, the refresh message and the answer to a follow request lead to `draw`. The
 * buttons check the chosen pet first and either tip the reason or open a panel for it.
 */
import { Panels } from '../config/Panels';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { GButton } from '../platform/toolkit/GButton';
import { GComponent } from '../platform/toolkit/GComponent';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { GEvent } from '../ui/controls/GEvent';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { mgrTip } from '../ui/feedback/mgrTip';
import { bound, listOf, own, pages, view } from '../ui/view';
import { ViewManager } from '../ui/views/ViewManager';
import { highestPetStar } from './ascension/ascensionRules';
import { CustomMainPetItem } from './CustomMainPetItem';
import { CustomPetTalent } from './CustomPetTalent';
import { mgrPet } from './mgrPet';
import { PET_CARD, PetCard } from './PetCard';
import { type PetData, refOf } from './PetData';
import { PetPage } from './PetPage';
import { isAtMaxStar } from './stars/starRules';

/** All pets of the role, the card of one, and the ways to everything that can be done with it. */
@view
export class PanelPetMain extends bound(PetPage, 'ui://pet/PanelPetMain', {
  ...PET_CARD,
  CC_bFollowing: pages(2),
  CC_bStarMax: pages(2),
  CC_buttonFollow: [GButton, 'onClickFollow'],
  CC_buttonGe: [GButton, 'onClickGe'],
  CC_buttonGeSkill: [GComponent, 'onClickGeSkill'],
  CC_buttonNodeGuide: [GComponent, 'onClickNodeGuide'],
  CC_buttonRelease: [GButton, 'onClickRelease'],
  CC_buttonSkillLearn: [GButton, 'onClickSkillLearn'],
  CC_buttonUpStar: [GButton, 'onClickUpStar'],
  CC_labelLimit: GTextField,
  CC_labelSkillDesc: GRichTextField,
  CC_labelSkillName: GTextField,
  CC_listPets: listOf(() => CustomMainPetItem),
  CC_loaderGeSkill: GLoader,
  CC_nodeTalentItem: own(() => CustomPetTalent),
}) {
  /**
   * Created in `onResourceLoaded`, before the first `draw`, which already needs it.
   */
  private card!: PetCard;
  /**
   * Compared by reference with the records of `mgrPet`, so a copy of the same pet would not count
   * as chosen.
   */
  private current: PetData | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const talent = { badge: this.nodeTalentItem, name: this.labelSkillName, desc: this.labelSkillDesc };
    this.card = new PetCard(this, { talent });
    this.listPets.setVirtual();
    this.listPets.on(GEvent.CLICK_ITEM, ({ petData }: CustomMainPetItem) => this.choose(petData));
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_REFRESH_PET]: () => this.draw() });
    // Comes last, since it needs both the card and the virtual list to be set up.
    this.draw();
  }

  onClickFollow(): void {
    const pet = this.current;
    // Sends the uuid along with the item id, as two pets of one kind share the id.
    if (pet) mgrPet.setFollowPet(pet.itemId, pet.param.uuid, this.redrawOnSuccess);
  }

  onClickUpStar(): void {
    const petData = this.current;
    if (!petData) return;
    if (isAtMaxStar(petData)) mgrTip.showMsgTip('已达最高星级');
    else ViewManager.openPanel(Panels.PanelPetStarUp, { petData });
  }

  onClickSkillLearn(): void {
    // A star of 0 is refused as too low; any other star lets the panel open.
    const petData = this.current;
    if (!petData) mgrTip.showMsgTip('请先选择宠物');
    else if (!petData.param.star) mgrTip.showMsgTip('宠物星级不足');
    else ViewManager.openPanel(Panels.PanelPetSkillLearn, { petData });
  }

  onClickGe(): void {
    const pet = this.current;
    if (!pet) return;
    // The bar is the highest star in the whole star table. If that were 10, a pet with 9 stars
    // would get the tip and one with 10 the panel.
    if (pet.param.star < highestPetStar()) mgrTip.showMsgTip('宠物满级后才可升格！');
    else ViewManager.openPanel(Panels.PanelPetGe, refOf(pet));
  }

  onClickGeSkill(): void {
    const pet = this.current;
    // A pet that has not ascended passes 0, which the detail panel takes as a preview with every
    // level reached.
    if (pet) ViewManager.openPanel(Panels.PanelPetGeDetail, { petId: pet.itemId, geLv: pet.param.geLv ?? 0 });
  }

  onClickRelease(): void {
    if (mgrPet.getReleasablePets().length) ViewManager.openPanel(Panels.PanelPetRelease);
    else mgrTip.showMsgTip('没有可放生的宠物');
  }

  /** The child is there for guides to point at. */
  onClickNodeGuide(): void {}

  protected draw(): void {
    const pets = mgrPet.getAllPets();
    // Keeps the choice while its record is still in the list, and otherwise falls back to the
    // first pet, for instance after the chosen one was released.
    const current = pets.find((pet) => pet === this.current) ?? pets.at(0);
    this.current = current;
    // With no pets left there is nothing to draw, so the page closes, even during its first draw.
    if (!current) {
      this.close();
      return;
    }
    this.listPets.fill(pets, (row, pet) => row.fillData(pet, pet === current));
    this.labelLimit.text = `${pets.length}/${mgrPet.getBagLimit()}`;
    // The skill that the tip describes may have been replaced.
    this.card.hideTip();
    this.card.show(current);
    // False becomes page 0 and true page 1, here and on the line below.
    this.bFollowing.selectedIndex = Number(current === mgrPet.getFollowPet());
    this.bStarMax.selectedIndex = Number(isAtMaxStar(current));
  }

  private choose(pet: PetData): void {
    // A second tap on the chosen row changes nothing, and so an open skill tip stays open.
    if (pet === this.current) return;
    this.current = pet;
    this.draw();
  }
}
