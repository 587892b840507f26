/*
 * Lets the player pay for a random skill for one pet and shows slots, price and odds. A tap checks
 * the learning price, hands over to mgrPet, and the code that comes back decides between a tip and
 * the redrawn panel with an effect on the changed slot. Everything visible goes through draw,
 * which reads the pet from the context anew each time.
 */
import { db } from '../../config/db';
import { ERROR_CODE } from '../../config/ERROR_CODE';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { CustomConsumeItemList } from '../../items/CustomConsumeItemList';
import { mgrItems } from '../../items/mgrItems';
import { GButton } from '../../platform/toolkit/GButton';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { react } from '../../ui/feedback/reactions';
import { bound, own, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { mgrPet } from '../mgrPet';
import { PET_CARD, PetCard } from '../PetCard';
import { LOWEST_PET_QUALITY, type PetData } from '../PetData';
import { fullLearnCostOf, learnCostOf } from './skillRules';

declare module '../../ui/view' {
  interface Contexts {
    PanelPetSkillLearn: { petData: PetData };
  }
}

const LEARNED_EFFECT = '2d/animNode/prefab/517_ui_hecheng';
const EFFECT_SCALE = 0.3;

@view
export class PanelPetSkillLearn extends bound(PopupBase, 'ui://pet/PanelPetSkillLearn', {
  ...PET_CARD,
  CC_buttonLearn: [GButton, 'onClickLearn'],
  CC_labelAmount: GTextField,
  CC_labelRRatio: GTextField,
  CC_labelSRRatio: GTextField,
  CC_labelSSRRatio: GTextField,
  CC_loaderIcon: GLoader,
  CC_loaderKuang: GLoader,
  CC_nodeConsumeList: own(() => CustomConsumeItemList),
}) {
  /**
   * Set when the resources are loaded; draw and showLearned must not run earlier.
   */
  private card!: PetCard;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.card = new PetCard(this, { bLocks: true });
    // A lock changes the price as well as its own sign, so the whole panel is drawn again.
    MsgHandler.registerListeners(this, { [MESSAGE.PET_CHANGE_SKILL_LOCK_STATE]: () => this.draw() });
    this.draw();
  }

  onClickLearn(): void {
    const pet = this.context.petData;
    // Covers the learning price only. What the locks add is part of fullLearnCostOf, and a lack of
    // it comes back as MATERIAL_NOT_ENOUGH.
    if (!mgrTip.checkCostEnough(learnCostOf(pet), () => this.close())) return;
    mgrPet.randomDeductSkill(pet.itemId, pet.param.uuid, (_ok, code, idx = -1, itemId = '') =>
      react(code, {
        [ERROR_CODE.SUCCESS]: () => this.showLearned(idx),
        [ERROR_CODE.NOT_FOUND]: '没有可随机的技能',
        [ERROR_CODE.NO_SLOT]: '没有空置技能槽',
        [ERROR_CODE.MATERIAL_NOT_ENOUGH]: () => mgrTip.showItemNotEnought(itemId),
      }),
    );
  }

  private showLearned(idx: number): void {
    // The answer may come when the panel is already on its way out.
    if (this.bClosing) return;
    // An open tip could describe the skill that has just been replaced.
    this.card.hideTip();
    this.draw();
    const slot = this.card.slots[idx];
    // An index of -1 finds no slot, and then there is no effect.
    if (slot)
      mgrTip.showEffect(LEARNED_EFFECT, slot, { x: slot.width / 2, y: slot.height / 2 }, -1, EFFECT_SCALE);
  }

  private draw(): void {
    const pet = this.context.petData;
    this.card.show(pet);
    this.nodeConsumeList.fillData(fullLearnCostOf(pet));
    this.showMaterial(learnCostOf(pet)[0]?.[0] ?? '');
    this.showOdds(pet.param.quality);
  }

  private showMaterial(itemId: string): void {
    const item = db.get_from_item_db(itemId);
    this.loaderIcon.url = item?.icon;
    this.loaderKuang.url = item && db.get_from_universal_quality_db(item.quality)?.qualityBgFromItem;
    this.labelAmount.text = `X${mgrItems.getItemAmount(itemId)}`;
  }

  /** A pet learns no skill of a grade above its own quality. */
  private showOdds(petQuality: number): void {
    const labels = [this.labelRRatio, this.labelSRRatio, this.labelSSRRatio];
    const row = db.get_from_pet_quality_db(petQuality);
    // Index of the best grade within reach. A pet one step above the lowest quality gets 1: the
    // first two labels show their odds and the third shows 0%.
    const best = (row?.quality ?? 0) - LOWEST_PET_QUALITY;
    // For a quality without a row or a label, the texts stay as they were.
    if (!row || !labels[best]) return;
    labels.forEach((label, grade) => {
      const odds =
        grade > best ? 0 : (db.get_from_drop_db(row.skillQualityDropId, grade)?.dropProbability ?? 0);
      // 100 × 0.07 is a little more than 7.
      label.text = `${Number((100 * odds).toFixed(6))}%`;
    });
  }
}
