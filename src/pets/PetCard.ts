/*
 * Paints one pet into the children that a host view binds through `PET_CARD`: name, stage,
 * quality, stars, figure, skills and, if asked for, the talent. The host makes one `PetCard` after
 * its children exist and calls `show` for each pet to display. The five skill slots share a single
 * tip, which `toggleTip` opens, moves or closes and which the card remembers by skill id. `show`
 * leaves the tip as it is, so a host that changes pets calls `hideTip` itself.
 */
import { db } from '../config/db';
import { onCellClick } from '../items/itemCell';
import { GComponent } from '../platform/toolkit/GComponent';
import type { GController } from '../platform/toolkit/GController';
import type { GLoader } from '../platform/toolkit/GLoader';
import type { GObject } from '../platform/toolkit/GObject';
import { GTextField } from '../platform/toolkit/GTextField';
import { own, pages } from '../ui/view';
import type { CustomPetTalent } from './CustomPetTalent';
import type { PetData } from './PetData';
import { PetFigure } from './PetFigure';
import {
  fiveOf,
  ONE_TO_FIVE,
  type OneToFive,
  placeTip,
  QUALITY_PAGES,
  STAR_PIPS,
  type StarPips,
  showQuality,
  showStars,
} from './petLooks';
import { talentEntryIdOf } from './petSums';
import { CustomPetSkill, type SkillTipRequest } from './skills/CustomPetSkill';
import { CustomPetSkillInfo } from './skills/CustomPetSkillInfo';

/** The children that every view with a card binds. */
export const PET_CARD = {
  CC_ctrlBGe: pages(2),
  CC_ctrlQuality: QUALITY_PAGES,
  CC_labelName: GTextField,
  CC_labelStage: GTextField,
  CC_nodeSkillTip: own(() => CustomPetSkillInfo),
  CC_nodeSpineRoot: GComponent,
  ...fiveOf(
    'CC_nodeSkill',
    own(() => CustomPetSkill),
  ),
  ...STAR_PIPS,
};

/**
 * What the card needs of its host. `loaderGeSkill` is optional because `PET_CARD` does not bind
 * it; a host with an ascension icon adds it.
 */
interface CardView extends StarPips, Readonly<Record<`nodeSkill${OneToFive}`, CustomPetSkill>> {
  readonly ctrlBGe: GController;
  readonly ctrlQuality: GController;
  readonly labelName: GObject;
  readonly labelStage: GObject;
  readonly nodeSkillTip: CustomPetSkillInfo;
  readonly nodeSpineRoot: GObject;
  readonly loaderGeSkill?: GLoader;
}

/**
 * Both settings hold for the life of the card. Without `talent` the talent is not drawn.
 */
interface CardOptions {
  talent?: { badge: CustomPetTalent; name: GObject; desc: GObject };
  /** The skills can be locked here; the role must own the pet. */
  bLocks?: boolean;
}

/** Draws a pet into a view, from its record alone: the role need not own it. */
export class PetCard {
  readonly slots: readonly CustomPetSkill[];
  private readonly figure: PetFigure;
  /**
   * The skill the tip was last opened for. It is kept when the tip hides, so it means something
   * only while the tip is visible.
   */
  private tipSkillId: string | undefined;

  constructor(
    private readonly view: CardView,
    private readonly options: CardOptions,
  ) {
    this.slots = ONE_TO_FIVE.map((n) => view[`nodeSkill${n}`]);
    this.figure = new PetFigure(view.nodeSpineRoot);
    this.hideTip();
    // Where skills can be locked, the slots receive `toggleTip` with each `fillData` instead, so
    // no click is wired here.
    if (!options.bLocks)
      for (const slot of this.slots) onCellClick(slot, () => slot.askForTip(this.toggleTip));
  }

  show(pet: PetData): void {
    const { view } = this;
    const { itemId, param } = pet;
    const { star, geLv = 0 } = param;
    // Name and stage depend on the star as well as the kind. Without a row for that pair both
    // labels go blank rather than keep the former pet's text.
    const row = db.get_from_pet_star_db(itemId, star);
    view.labelName.text = row?.name ?? '';
    view.labelStage.text = row?.stage ?? '';
    showQuality(view.ctrlQuality, param.quality);
    showStars(view, star);
    // Level 0 and a missing level both give page 0.
    view.ctrlBGe.selectedIndex = Number(geLv > 0);
    // A pet without an ascension leaves the loader's former url in place.
    if (view.loaderGeSkill && geLv > 0)
      view.loaderGeSkill.url = db.get_from_pet_ge_db(itemId, geLv)?.skillIcon;
    this.showTalent(pet);
    this.figure.show(pet);
    this.slots.forEach((slot, idx) => {
      // The lockable form gets the pet's id and uuid, the plain form the record itself, which is
      // why the latter also works for pets of other roles.
      if (this.options.bLocks) slot.fillData(itemId, param.uuid, idx, true, this.toggleTip);
      else slot.fillDataOhter(pet, idx);
    });
  }

  /** The tip stands above what was tapped, and goes when the same skill is tapped again. */
  readonly toggleTip: SkillTipRequest = (tapped, name, desc, skillId) => {
    const tip = this.view.nodeSkillTip;
    // A hidden tip opens for any skill. With the tip open for skill A, tapping A hides it, while
    // tapping B keeps it visible and goes on to refill it. This must run before `tipSkillId`
    // changes, or the comparison would always match.
    tip.visible = !tip.visible || skillId !== this.tipSkillId;
    if (!tip.visible) return;
    this.tipSkillId = skillId;
    tip.fillData(skillId, name, desc);
    // Placed after filling, so the tip already holds its new text when its position is set.
    placeTip(tip, tapped, 'above');
  };

  /**
   * Leaves `tipSkillId` alone: once the tip is hidden, the next tap opens it whatever the id.
   */
  hideTip(): void {
    this.view.nodeSkillTip.visible = false;
  }

  private showTalent(pet: PetData): void {
    const { talent } = this.options;
    if (!talent) return;
    const entryId = talentEntryIdOf(pet);
    // A pet without a talent entry gets empty texts, so nothing of the former pet stays behind.
    const entry = entryId ? db.get_from_entry(entryId) : null;
    talent.badge.fillData(pet.param.talentId, pet.param.quality);
    talent.name.text = entry?.name ?? '';
    talent.desc.text = entry?.desc ?? '';
  }
}
