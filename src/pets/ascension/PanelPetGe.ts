/*
 * Shows the ascension of one owned pet and lets the player raise it by a level. The context names
 * the pet by id and uuid, and `draw` fetches its record afresh each time, so a successful
 * ascension shows up through `redrawOnSuccess`. `shownLevel`, set by `draw`, picks the table row
 * for the texts, attributes and icon and is handed on to the detail panel. The element page opens
 * from here once the ring is open to this pet.
 */
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { mgrDebug } from '../../developer/mgrDebug';
import { CustomConsumeItemList } from '../../items/CustomConsumeItemList';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { bound, listOf, own, pages, view } from '../../ui/view';
import { ViewManager } from '../../ui/views/ViewManager';
import { mgrPet } from '../mgrPet';
import type { PetRef } from '../PetData';
import { PetFigure } from '../PetFigure';
import { PetPage } from '../PetPage';
import { ascensionsOf, nextAscensionOf } from './ascensionRules';
import { CustomPetGeAtt } from './CustomPetGeAtt';

/**
 * Types the context that `openPanel` expects for this panel; `refOf` builds a matching one from a
 * record.
 */
declare module '../../ui/view' {
  interface Contexts {
    PanelPetGe: PetRef;
  }
}

/** The text of this level ends the list of effects. */
const LAST_LINE_LEVEL = 5;

@view
export class PanelPetGe extends bound(PetPage, 'ui://petGe/PanelPetGe', {
  CC_buttonElement: [GButton, 'onClickElement'],
  CC_buttonLvMax: GComponent,
  CC_buttonSkill: [GComponent, 'onClickSkill'],
  CC_buttonUp: [GButton, 'onClickUp'],
  CC_ctrlBLvMax: pages(2),
  CC_labelDesc: GRichTextField,
  CC_labelLevelName: GTextField,
  CC_listAtt: listOf(() => CustomPetGeAtt),
  CC_loaderName: GLoader,
  CC_loaderSkillIcon: GLoader,
  CC_nodeReshapeConsumeList: own(() => CustomConsumeItemList),
  CC_nodeSpine: GComponent,
}) {
  override PANEL_NAME = '宠物升格界面';
  private figure!: PetFigure;
  /** A pet that has not ascended shows what the first level would give. */
  private shownLevel = 1;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // The figure must exist before `draw`, which ends by showing the pet in it.
    this.figure = new PetFigure(this.nodeSpine);
    this.draw();
  }

  onClickUp(): void {
    // The checks and their tips sit behind this call; the page redraws after a success only.
    mgrPet.doPetGeAdd(this.context.petId, this.context.uuid, this.redrawOnSuccess);
  }

  onClickSkill(): void {
    // Passes the shown level, not the pet's own: a pet at level 0 sends 1, so the panel marks
    // later levels as not reached instead of showing its preview.
    ViewManager.openPanel(Panels.PanelPetGeDetail, { petId: this.context.petId, geLv: this.shownLevel });
  }

  onClickElement(): void {
    const { petId, uuid } = this.context;
    // With tips switched on, a refusal tells the player why before the handler stops.
    if (!mgrPet.isCanPetElementShow(petId, uuid, true, '宠物升格满级才可元素共鸣！')) return;
    ViewManager.openPanel(Panels.PanelPetElement, { petId, uuid });
    mgrDebug.curPetId = petId;
    mgrDebug.curPetUuid = uuid;
  }

  protected draw(): void {
    const { petId, uuid } = this.context;
    const pet = mgrPet.getPetData(petId, uuid);
    // The pet may have left the store while the page was open.
    if (!pet) {
      this.close();
      return;
    }
    const { geLv = 0 } = pet.param;
    // Level 0 or none shows row 1; a pet at level 2 shows row 2.
    this.shownLevel = geLv || 1;
    const shown = db.get_from_pet_ge_db(petId, this.shownLevel);
    this.loaderName.url = shown?.nameUrl;
    this.labelLevelName.text = shown?.geDesc ?? '';
    this.listAtt.fill(shown?.attributeAdds ?? [], (row, pair) => row.fillData(...pair));
    // Gathers the effects of all levels up to the shown one. At level 3 that is three lines, each
    // ending in a line break; the line of level 5 carries none.
    this.labelDesc.text = ascensionsOf(petId)
      .filter(({ level }) => level <= this.shownLevel)
      .map(({ level, geDesc, skillDesc }) => `${geDesc}：${skillDesc}${level < LAST_LINE_LEVEL ? '\n' : ''}`)
      .join('');
    this.loaderSkillIcon.url = shown?.skillIcon;
    // Greyed until the first ascension, as the skill shown is still a preview.
    this.buttonSkill.greyed = !geLv;

    // Based on the pet's real level, not `shownLevel`: at level 0 the next row is level 1, the
    // very one on display.
    const next = nextAscensionOf(pet);
    this.ctrlBLvMax.selectedIndex = Number(!next);
    // At the top level there is no next row, and an empty list clears the costs.
    this.nodeReshapeConsumeList.fillData(next?.costs ?? []);
    this.buttonUp.title = geLv ? '升格' : '激活';
    this.figure.show(pet);
  }
}
