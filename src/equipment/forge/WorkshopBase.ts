import { EQUIPMENT_PART } from '../../config/Const';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { CustomItem } from '../../items/CustomItem';
import { GButton } from '../../platform/toolkit/GButton';
import { mgrPlayMethod } from '../../role/mgrPlayMethod';
import { ownRole } from '../../role/ownRole';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { listOf, pages, withChildren } from '../../ui/view';
import { PageBase } from '../../ui/views/PageBase';
import type { EquipmentData, EquipmentRef } from '../EquipmentData';
import { partRowOf } from '../equipmentAttributes';
import { piecesInBag } from '../forgeRules';
import { mgrEquipment } from '../mgrEquipment';
import { CustomEquipType, type PartFilter } from './CustomEquipType';
import type { WorkshopPage } from './WorkshopPage';

export const byQuality = (a: EquipmentData, b: EquipmentData): number => b.param.quality - a.param.quality;

/** A screen whose pages each do one thing to one piece, which the player picks from a list below them. */
export abstract class WorkshopBase extends withChildren(PageBase, {
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_ctrlEquipment: pages(2),
  CC_ctrlPage: pages(3),
  CC_listEquipmentBag: listOf(() => CustomItem),
  CC_listEquipmentType: listOf(() => CustomEquipType),
}) {
  curPageIndex = 0;
  curSelectEquipType: PartFilter = 'ALL';
  /** The piece last chosen on any page. Each page shows it if its list holds it. */
  curSelectMainEquipmentData: EquipmentRef | null = null;
  /** In the order of the pages of `ctrlPage`. */
  protected abstract readonly workPages: readonly WorkshopPage[];

  get page(): WorkshopPage {
    return this.workPages[this.curPageIndex];
  }
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.fillData();
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: () => this.fillData(),
      [MESSAGE.CUSTOM_EQUIP_LOCK_STATE_FREFRESH]: () => this.fillData(),
    });
  }

  fillData(): void {
    const filters: PartFilter[] = ['ALL', ...Object.values(EQUIPMENT_PART)];
    const choose = (type: PartFilter) => this.changeEquipType(type);
    this.listEquipmentType.fill(filters, (row, type) => row.fillData(type, this.curSelectEquipType, choose));
    for (const { tab, lock } of this.workPages) tab.fillData(lock);
    this.ctrlPage.selectedIndex = this.curPageIndex;
    this.page.fill(this.getAllEquipDataArr());
  }

  changePage(index: number): void {
    if (index === this.curPageIndex) return;
    const { lock } = this.workPages[index];
    if (!mgrPlayMethod.isPlayMethodUnlocked(lock)) {
      mgrTip.showMsgTip(mgrPlayMethod.getPlayMethodDesc(lock));
      return;
    }
    for (const page of this.workPages) page.onPageChanged();
    this.curPageIndex = index;
    this.listEquipmentBag.scrollTop();
    this.fillData();
  }

  changeEquipType(type: PartFilter): void {
    this.curSelectEquipType = type;
    this.listEquipmentBag.scrollTop();
    this.fillData();
  }

  /** Null takes the piece off the page. */
  chooseEquipment(ref: EquipmentRef | null): void {
    this.curSelectMainEquipmentData = ref;
    this.fillData();
  }

  onClickTab({ currentNode }: { currentNode: unknown }): void {
    this.changePage(this.workPages.findIndex(({ tab }) => tab.node === currentNode));
  }

  onClickOperate(): void {
    this.page.onClickOperate();
  }

  onClickTakeOff(): void {
    this.page.takeOff();
  }

  /** The worn pieces of the filter's parts, in the order of the parts. */
  protected getWornPieces(): EquipmentData[] {
    return Object.values(EQUIPMENT_PART)
      .filter((part) => this.passesFilter(part))
      .flatMap((part) => mgrEquipment.getWearedEquipmentByPart(part) ?? []);
  }

  /** The worn pieces, and then those of the bag with the best first. */
  private getAllEquipDataArr(): EquipmentData[] {
    const held = piecesInBag(ownRole).filter(({ itemId }) => this.passesFilter(partRowOf(itemId)?.id));
    return [...this.getWornPieces(), ...held.sort(byQuality)];
  }

  private passesFilter(part: EQUIPMENT_PART | undefined): boolean {
    return this.curSelectEquipType === 'ALL' || this.curSelectEquipType === part;
  }
}
