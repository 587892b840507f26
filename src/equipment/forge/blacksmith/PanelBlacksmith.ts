/*
 * Hosts the five forge pages: it binds the controls that they draw on and hands taps to the page
 * that is open. The base class keeps the chosen piece and the page index, and this class adds what
 * reaches across pages, such as dropping the enchant material with its base or passing a stone or
 * slot to the page that owns it. Messages from dialogs and rows lead back to fillData, which
 * redraws the open page from the stored state.
 */
import { SOUND_ID } from '../../../config/Const';
import { MESSAGE } from '../../../core/bus/MESSAGE';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import { mgrSound } from '../../../core/managers/mgrSound';
import { CustomConsumeItemList } from '../../../items/CustomConsumeItemList';
import { CustomItem } from '../../../items/CustomItem';
import { GButton } from '../../../platform/toolkit/GButton';
import { GComponent } from '../../../platform/toolkit/GComponent';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { GTransition } from '../../../platform/toolkit/GTransition';
import { GProgressBar } from '../../../ui/controls/GProgressBar';
import { GRichTextField } from '../../../ui/controls/GRichTextField';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import { bound, FLAG, listOf, own, pages, view } from '../../../ui/view';
import { ViewManager } from '../../../ui/views/ViewManager';
import { CustomEquipmentAttribute } from '../../CustomEquipmentAttribute';
import { CustomEquipmentEnchantAttr } from '../../CustomEquipmentEnchantAttr';
import { CustomEquipmentInfoGroup1 } from '../../CustomEquipmentInfoGroup1';
import type { EquipmentData, EquipmentRef } from '../../EquipmentData';
import { mgrEquipment } from '../../mgrEquipment';
import { refOf } from '../references';
import { WorkshopBase } from '../WorkshopBase';
import { CustomBlacksmithPageBtn } from './CustomBlacksmithPageBtn';
import { CustomInlaySlot } from './CustomInlaySlot';
import { CustomInlayStone } from './CustomInlayStone';
import { EnchantPage } from './EnchantPage';
import { EnhancePage } from './EnhancePage';
import type { ForgePage } from './ForgePage';
import { InlayPage } from './InlayPage';
import { RecastPage } from './RecastPage';
import { RefinePage } from './RefinePage';

/**
 * Declaration merging adds this panel's entry to the shared interface, which gives the opening
 * data its type.
 */
declare module '../../../ui/view' {
  interface Contexts {
    /** `selectIndex` is not read: the screen always opens on the inlay page. */
    PanelBlacksmith: { selectEquipmentData?: EquipmentData; selectIndex?: number };
  }
}

/**
 * All five tabs share one handler, which finds the page by comparing the tapped node with each
 * page's tab. The const assertion keeps the pair a tuple with a literal method name; without it
 * the type would widen to a plain array.
 */
const TAB = [own(() => CustomBlacksmithPageBtn), 'onClickTab'] as const;
/**
 * Five buttons share this handler. The base class passes the press to the open page, so a button
 * does not need to know its page.
 */
const OPERATE = [GButton, 'onClickOperate'] as const;
const TAKE_OFF = [GButton, 'onClickTakeOff'] as const;
const CELL = own(() => CustomItem);
const COSTS = own(() => CustomConsumeItemList);

/** The forge: enhance, inlay, recast, refine and enchant. */
@view
export class PanelBlacksmith extends bound(WorkshopBase, 'ui://blacksmith/PanelBlacksmith', {
  CC_buttonNodeGuide: [GComponent, 'onClickNodeGuide'],
  CC_ctrlPage: pages(5),
  CC_transStrike: GTransition,

  CC_buttonEnhancePage: TAB,
  CC_buttonEnhance: OPERATE,
  CC_buttonEnhanceSub: TAKE_OFF,
  CC_ctrlEnhanceMax: pages(2),
  CC_ctrlEnhanceType: pages(2),
  CC_labelAttName: GTextField,
  CC_labelCurAttValue: GTextField,
  CC_labelEnhanceRate: GTextField,
  CC_labelLevelInfo: GRichTextField,
  CC_labelNextAddAttValue: GTextField,
  CC_nodeEnhanceConsumeList: COSTS,
  CC_nodeEnhanceEquipment: CELL,

  CC_buttonInlayPage: TAB,
  CC_buttonInlay: OPERATE,
  CC_buttonInlaySub: TAKE_OFF,
  CC_ctrlInlayType: pages(2),
  CC_ctrlOpenHole: pages(2),
  CC_labelBreakTip: GRichTextField,
  CC_labelInlayEquipTip: GTextField,
  CC_labelInlayRate: GTextField,
  CC_labelStoneName: GTextField,
  CC_listInlaySlot: listOf(() => CustomInlaySlot),
  CC_listInlayStone: listOf(() => CustomInlayStone),
  CC_nodeCurInlayEquipment: CELL,

  CC_buttonRecastPage: TAB,
  CC_buttonRecast: OPERATE,
  CC_buttonRecastSub: TAKE_OFF,
  CC_ctrlRecastType: pages(2),
  CC_labelRecastDescT: GTextField,
  CC_labelRecastquipTip: GTextField,
  CC_nodeRecastConsumeList: COSTS,
  CC_nodeRecastEntry: own(() => CustomEquipmentInfoGroup1),
  CC_nodeRecastEquipment: CELL,

  CC_buttonRefinePage: TAB,
  CC_buttonRefine: OPERATE,
  CC_buttonRenfineSub: TAKE_OFF,
  CC_ctrlBMax: FLAG,
  CC_ctrlRenfineType: pages(2),
  CC_labelIRefineEquipTip: GTextField,
  CC_labelProgress: GTextField,
  CC_labelRefineAttrName: GTextField,
  CC_labelRefineAttrScope: GTextField,
  CC_labelRefineAttrValue: GTextField,
  CC_nodeRefineConsumeList: COSTS,
  CC_nodeRefineEquipment: CELL,
  CC_Progress1: GProgressBar,
  CC_Progress2: GProgressBar,
  CC_Progress3: GProgressBar,
  CC_Progress4: GProgressBar,
  CC_Progress5: GProgressBar,

  CC_buttonEnchantPage: TAB,
  CC_buttonEnchant: OPERATE,
  CC_buttonEnchantSub: TAKE_OFF,
  CC_buttonCancel: [GButton, 'onClickCancel'],
  CC_ctrlEnchantType: pages(3),
  CC_labelEnchantEquipTip: GTextField,
  CC_labelEnchantPartTip: GTextField,
  CC_listEnchantBaseAttr: listOf(() => CustomEquipmentEnchantAttr),
  CC_listEnchantCostAttr: listOf(() => CustomEquipmentAttribute),
  CC_nodeEnchantBaseEquipment: CELL,
  CC_nodeEnchantCost: COSTS,
  CC_nodeEnchantCostEquipment: CELL,
  CC_nodeEnchantMaterialTip: GComponent,
}) {
  /**
   * These four have fields because methods below name them. They must stand above workPages, since
   * class fields are set from top to bottom and the list would otherwise take in undefined.
   */
  private readonly inlay = new InlayPage(this);
  private readonly recast = new RecastPage(this);
  private readonly refine = new RefinePage(this);
  private readonly enchant = new EnchantPage(this);
  /**
   * The order must match the pages of ctrlPage, because a position here is used as that
   * controller's index: 0 is enhance and 4 is enchant.
   */
  protected readonly workPages: readonly ForgePage[] = [
    new EnhancePage(this),
    this.inlay,
    this.recast,
    this.refine,
    this.enchant,
  ];
  /**
   * Comes out as 1 with the list above, and follows the inlay page if the order changes. It has to
   * stand below workPages, which it reads.
   */
  override curPageIndex = this.workPages.indexOf(this.inlay);

  override onResourceLoaded(): void {
    const { selectEquipmentData } = this.context;
    // Must come before super, which fills the screen at once; set later, the piece would be
    // missing from the first fill.
    if (selectEquipmentData) this.curSelectMainEquipmentData = refOf(selectEquipmentData);
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_REFRESH_BLACKSMITH]: () => this.fillData(),
      [MESSAGE.EQUIPMENT_REPAIR_HOLE]: () => this.fillData(),
      [MESSAGE.MSG_SELECT_EQUIPMENT_ENCHANTATTR]: ({ index }) => {
        // Set before the fill, because the enchant page keeps an index of 0 or more and marks that
        // slot, whereas a negative one would be replaced.
        this.enchant.curSelectEnchantEntryIndex = index;
        this.fillData();
      },
    });
    mgrSound.playSound(SOUND_ID.BlacksmithWhat);
  }

  override onDestroy(): void {
    // The counterpart of the call in fillData, with the same view name but no offset.
    mgrTip.registerFightPowerOffsetY(this.viewName);
    super.onDestroy();
  }

  override fillData(): void {
    // Read on each fill and not just on a page turn, so the opening page registers its lift too:
    // the inlay page gives 150.
    const { fightPowerOffsetY } = this.workPages[this.curPageIndex];
    if (fightPowerOffsetY) mgrTip.registerFightPowerOffsetY(this.viewName, fightPowerOffsetY);
    // This point looks at the worn pieces as a whole, not at the chosen one, and is renewed
    // whichever page is open.
    mgrTip.addRedPoint(this.buttonInlayPage, Number(mgrEquipment.isHaveWaredEquipCanInlay()));
    // Hidden before super, during which the enchant page turns it on again if it has a base but no
    // materials to offer. After super this line would undo that, and without it the tip could stay
    // on when the player turns to another page.
    this.nodeEnchantMaterialTip.visible = false;
    super.fillData();
  }

  /** A material belongs to the base that it was chosen for. */
  override chooseEquipment(ref: EquipmentRef | null): void {
    // Must come before super, whose fill would otherwise draw the new base with the old material.
    this.enchant.material = null;
    // The unknown element type lets includes take the page, whose declared type is wider than
    // these classes.
    const guided: readonly unknown[] = [this.inlay, this.recast, this.refine];
    // The enhance and enchant pages send no such event. Taking a piece off comes through here as
    // well, with a null reference, and sends it too.
    if (guided.includes(this.page)) ViewManager.triggerViewEvent(this, null, 'clickBlacksmithEquipment');
    super.chooseEquipment(ref);
  }

  /**
   * The new fill brings the rate, the name and the marked stone into line with the choice.
   */
  changeInlayCurSelectStoneId(stoneId: string): void {
    this.inlay.curSelectStoneId = stoneId;
    this.fillData();
  }

  /**
   * Takes off the base and its material in one step, where the enchant page's own takeOff would
   * drop only the material.
   */
  onClickCancel(): void {
    this.chooseEquipment(null);
  }

  /** Guides point at this child, and go on with its click. */
  onClickNodeGuide(): void {
    console.log('onClickButtonNodeGuide');
  }
}
