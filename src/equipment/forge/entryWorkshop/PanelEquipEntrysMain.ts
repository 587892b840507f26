/*
 * Binds the entry workshop's screen and hands its work to three page objects, one each for seal,
 * blasphemy and corruption. The controls of all three live on this one screen, and the pages reach
 * them through the reference they are built with. Choices made in rows come back through the
 * change methods, which store the value in the page concerned and then refill the screen. The
 * screen also shows results: the corruption page calls `showResult` directly, while
 * `PanelBlasphemy` gets there by a message.
 */
import { PLAY_METHOD } from '../../../config/PLAY_METHOD';
import { MESSAGE } from '../../../core/bus/MESSAGE';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import { CustomConsumeItemList } from '../../../items/CustomConsumeItemList';
import { CustomCostItem } from '../../../items/CustomCostItem';
import { CustomItem } from '../../../items/CustomItem';
import { GButton } from '../../../platform/toolkit/GButton';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { GTransition } from '../../../platform/toolkit/GTransition';
import { bound, listOf, own, pages, view } from '../../../ui/view';
import { CustomEquipmentAttribute } from '../../CustomEquipmentAttribute';
import type { EquipmentData, EquipmentRef } from '../../EquipmentData';
import { refOf, showDetail } from '../references';
import { byQuality, WorkshopBase } from '../WorkshopBase';
import { BlasphemyPage } from './BlasphemyPage';
import { CorruptPage } from './CorruptPage';
import { CustomEntryPage } from './CustomEntryPage';
import { SealPage } from './SealPage';

/**
 * The three working tabs share these bindings, so their buttons call the same handlers whichever
 * page they belong to.
 */
const TAB = [own(() => CustomEntryPage), 'onClickTab'] as const;
const OPERATE = [GButton, 'onClickOperate'] as const;
const TAKE_OFF = [GButton, 'onClickTakeOff'] as const;

/** The workshop for a piece's entries: seal, blasphemy and corruption. */
@view
export class PanelEquipEntrysMain extends bound(WorkshopBase, 'ui://equipmentAttr/PanelEquipEntrysMain', {
  CC_buttonEnchantPage: own(() => CustomEntryPage),

  CC_buttonSealPage: TAB,
  CC_buttonSeal: OPERATE,
  CC_buttonSealSub: TAKE_OFF,
  CC_ctrlSealSelect: pages(2),
  CC_labelSealEquipTip: GTextField,
  CC_listSealAttr: listOf(() => CustomEquipmentAttribute),
  CC_nodeSealCostList: own(() => CustomConsumeItemList),
  CC_nodeSealEquipment: own(() => CustomItem),

  CC_buttonBlasphemyPage: TAB,
  CC_buttonBlasphemy: OPERATE,
  CC_buttonBlasphemySub: TAKE_OFF,
  CC_ctrlBlasphemySelect: pages(2),
  CC_labelBlasphemyCostDesc: GTextField,
  CC_labelBlasphemyCostName: GTextField,
  CC_listBlasphemyAttr: listOf(() => CustomEquipmentAttribute),
  CC_listBlasphemyCost: listOf(() => CustomCostItem),
  CC_nodeBlasphemyEquipment: own(() => CustomItem),

  CC_buttonCorruptPage: TAB,
  CC_buttonCorrupt: OPERATE,
  CC_buttonCorruptSub: TAKE_OFF,
  CC_ctrlCorruptType: pages(2),
  CC_ctrlShowCorrupt: pages(2),
  CC_ctrlShowCorruptNum: pages(4),
  CC_labelCorruptEquipTip: GTextField,
  CC_nodeCorruptCost: own(() => CustomConsumeItemList),
  CC_nodeCorruptEquipment: own(() => CustomItem),
  CC_transCorruptShine: GTransition,
}) {
  override PANEL_NAME = '混沌之主界面';
  /**
   * The pages must be created before `workPages` below, which collects them; class fields are set
   * in the order they are written.
   */
  private readonly seal = new SealPage(this);
  private readonly blasphemy = new BlasphemyPage(this);
  private readonly corrupt = new CorruptPage(this);
  protected readonly workPages = [this.seal, this.blasphemy, this.corrupt];

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, {
      // The dialog sends this once a candidate is confirmed. The refill lets the pages pick up the
      // changed entry.
      [MESSAGE.MSG_EQUIPMENT_BLASPHEMY_SUC]: ({ equipData }) => {
        this.showResult(refOf(equipData));
        this.fillData();
      },
    });
  }

  override fillData(): void {
    super.fillData();
    // The enchant tab has no page object in `workPages`, so it is filled here with its own play
    // method.
    this.buttonEnchantPage.fillData(PLAY_METHOD.FORGE2);
  }

  /** Shows what an operation has made of the piece. */
  showResult(ref: EquipmentRef, onClose?: () => void): void {
    // `onClose` is optional: the corruption page uses it to take the piece off, and the blasphemy
    // message goes without.
    showDetail(ref, { bNotShowCur: true, onClose });
  }

  changeSealPageSelectEntry(index: number): void {
    // The index is stored before the refill, so that the redraw already works with the new choice.
    this.seal.curSelectSealEntryIndex = index;
    this.fillData();
  }

  /** The page always works on the first sealed entry, so a tap on another row chooses nothing. */
  changeBlasphemyPageSelectEntry(_index: number): void {}

  changeInlayCurSelectStoneId(stoneId: string): void {
    // `BlasphemyPage` reads this field twice: to mark the stone when it draws the list, and to
    // name the stone in its request.
    this.blasphemy.curSelectBlasphemyCostItemId = stoneId;
    this.fillData();
  }

  override onClickClose(): void {
    // Closing is refused while the corruption roulette runs, and `holdsBack` shows the player the
    // tip that says so.
    if (!this.corrupt.holdsBack()) this.close();
  }

  protected override getWornPieces(): EquipmentData[] {
    // Sorts the list from the base class in place, in the order that `byQuality` sets.
    return super.getWornPieces().sort(byQuality);
  }
}
