/*
 * Shows the element ring of one pet and lets the player light, lock, unlock and reset its slots.
 * `draw` reads the pet from `mgrPet`, keeps its elements for the tap handlers, and repaints the
 * ring, the counts per element, the combo and the costs. The selected slot and its tip belong to
 * the page alone: `drawAfresh` clears them before drawing, while `redrawOnSuccess` keeps the
 * selection if its slot is still lit. Locking, unlocking and resetting are checked first and then
 * confirmed by the player.
 */
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { CustomConsumeItemList } from '../../items/CustomConsumeItemList';
import { mgrItems } from '../../items/mgrItems';
import type { Point } from '../../platform/math/points';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import type { GEvent } from '../../ui/controls/GEvent';
import { FguiTools } from '../../ui/FguiTools';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, own, pages, view } from '../../ui/view';
import { ViewManager } from '../../ui/views/ViewManager';
import { mgrPet } from '../mgrPet';
import { PET_ELEMENT_MAX, PET_MAX_LOCK_ELEMENT_NUM, type PetData, type PetRef } from '../PetData';
import { PetPage } from '../PetPage';
import { fiveOf, ONE_TO_FIVE, placeTip } from '../petLooks';
import { comboOf, countElements, lightingCostOf, resetCost, slotsOf } from './ringRules';

declare module '../../ui/view' {
  interface Contexts {
    PanelPetElement: PetRef;
  }
}

/**
 * Lies outside the ring, so `slots[NO_SLOT]` is undefined and matches no slot in `select`.
 */
const NO_SLOT = -1;

/**
 * Takes a boolean for two-page controllers, where false is page 0 and true page 1. The component
 * must have the controller, as its absence is not handled.
 */
function turn(component: GComponent, controller: string, page: number | boolean): void {
  component.getController(controller)!.selectedIndex = Number(page);
}

function confirm(text: string, action: () => void): void {
  mgrTip.alertPrompt2('', text, '确定', '取消', action);
}

/** The ring of five elements. */
@view
export class PanelPetElement extends bound(PetPage, 'ui://petGe/PanelPetElement', {
  ...fiveOf('CC_nodeAdd', GComponent),
  ...fiveOf('CC_nodeItem', GComponent),
  ...fiveOf('CC_nodeMid', GComponent),
  CC_buttonAdd: [GButton, 'onClickAdd'],
  CC_buttonMerge: [GButton, 'onClickMerge'],
  CC_buttonReset: [GButton, 'onClickReset'],
  CC_ctrlNum: pages(PET_ELEMENT_MAX + 1),
  CC_ctrlReset: pages(2),
  CC_labelResetCur: GTextField,
  CC_labelResetNeed: GTextField,
  CC_labelSkillDesc: GTextField,
  CC_labelSkillDesc2: GTextField,
  CC_labelSkillName: GTextField,
  CC_loaderMidIcon: GLoader,
  CC_loaderSkillIcon: GLoader,
  CC_nodeReshapeConsumeList: own(() => CustomConsumeItemList),
  CC_nodeTip: GComponent,
}) {
  override PANEL_NAME = '宠物元素共鸣';
  private slots: readonly GComponent[] = [];
  /**
   * The element kinds as of the last `draw`, by slot index. Slots past its end are dark.
   */
  private elements: readonly number[] = [];
  private selectedSlot = NO_SLOT;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Filled before the first draw, which walks the slots by index from 0.
    this.slots = ONE_TO_FIVE.map((n) => this[`nodeItem${n}`]);
    this.slots.forEach((slot, idx) => {
      slot.onClick(({ pos }: GEvent) => this.onTapSlot(idx, pos));
    });
    // A change in held items can alter both the costs and the reset count, so the page is redrawn.
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: () => this.drawAfresh() });
    this.drawAfresh();
  }

  onClickAdd(): void {
    mgrPet.doPetElementAdd(this.context.petId, this.context.uuid, this.redrawOnSuccess);
  }

  onClickReset(): void {
    const { petId, uuid } = this.context;
    // Asked before the prompt, so the player is not made to confirm a reset that would be refused.
    // `doPetElementReset` checks again, since things may change while the prompt is open.
    if (!mgrPet.isCanPetElementReset(petId, uuid, true)) return;
    // No refund stack reads as an amount of 0.
    const amount = mgrPet.getElementResetResults(petId, uuid)[0]?.amount ?? 0;
    confirm(
      `确定消耗一个重置怀表来重置整个元素共鸣环吗？（重置将返还60%的材料，当前可返还：${amount}个材料）`,
      () => mgrPet.doPetElementReset(petId, uuid, (ok) => ok && this.drawAfresh()),
    );
  }

  onClickMerge(): void {
    // Merging changes the bases held, so the ring is redrawn when that panel closes.
    ViewManager.openPanel(Panels.PanelPetEleMerge)?.onClose(() => this.drawAfresh());
  }

  protected draw(): void {
    const pet = mgrPet.getPetData(this.context.petId, this.context.uuid);
    if (!pet) {
      this.close();
      return;
    }
    // Must come before the three `show` calls that follow the ring, and before the selection check
    // at the end, as they read this field.
    this.elements = pet.param.elements ?? [];
    this.showRing(pet);
    this.showCounts();
    this.showCombo();
    this.nodeReshapeConsumeList.fillData(lightingCostOf(pet));
    const [itemId, needed] = resetCost();
    // The held amount and the need fill two labels: holding 2 with a need of 1 reads as "2" and
    // "/1", and selects page 1 below.
    const held = mgrItems.getItemAmount(itemId);
    this.labelResetCur.text = String(held);
    this.labelResetNeed.text = `/${needed}`;
    this.ctrlReset.selectedIndex = Number(held >= needed);
    // The selected slot has gone dark since.
    if (this.selectedSlot >= this.elements.length) this.select(NO_SLOT);
  }

  private drawAfresh(): void {
    // The callbacks and messages that lead here may arrive once the page is closing.
    if (this.bClosing) return;
    this.select(NO_SLOT);
    this.draw();
  }

  private showRing(pet: PetData): void {
    const { lit, locked } = slotsOf(pet);
    // Locks are taken from the first slot onwards, so only the next one is offered. With 4 lit and
    // 1 locked this is min(2, 3, 4) = 2: slot 0 shows as locked and slot 1 as open to locking.
    // With 3 locked it stays 3, so no further lock is offered.
    const lockable = Math.min(locked + 1, PET_MAX_LOCK_ELEMENT_NUM, lit);
    this.ctrlNum.selectedIndex = lit;
    ONE_TO_FIVE.forEach((n, idx) => {
      // A dark slot has no kind and is drawn on page 0.
      const [slot, kind] = [this.slots[idx], this.elements[idx] ?? 0];
      turn(slot, 'ctrlType', kind);
      turn(slot, 'ctrlBLock', idx < locked);
      turn(slot, 'ctrlBShowLock', idx < lockable);
      turn(this[`nodeMid${n}`], 'ctrlType', kind);
    });
  }

  private showCounts(): void {
    // The most frequent element comes first. For the kinds 2, 5, 2 the first chip shows kind 2
    // with x2, the second kind 5 with x1, and the other three are hidden.
    const counts = countElements(this.elements).sort(([, a], [, b]) => b - a);
    ONE_TO_FIVE.forEach((n, idx) => {
      const chip = this[`nodeAdd${n}`];
      chip.visible = idx < counts.length;
      if (!chip.visible) return;
      const [kind, count] = counts[idx];
      chip.getChild('text')!.text = `${db.get_from_pet_element_base_db(kind, 1)?.name ?? ''}x${count}`;
      turn(chip, 'ctrlType', kind);
    });
  }

  private showCombo(): void {
    // Without a combo the icons are cleared and the labels explain how to get one.
    const combo = comboOf(this.elements);
    this.loaderMidIcon.url = combo?.icon;
    this.loaderSkillIcon.url = combo?.icon;
    this.labelSkillName.text = combo?.name ?? '未知共鸣';
    this.labelSkillDesc.text = combo?.skillDesc ?? '元素特攻：点亮5个元素方碑后激活';
  }

  private onTapSlot(idx: number, at: Point): void {
    // Dark slots do not react, and neither does a tap before any element is known.
    if (!this.elements[idx]) return;
    const { petId, uuid } = this.context;
    // The lock icons are children of the slot, so the slot's own click handler tells by position
    // which part was tapped. A hidden icon still has an area, hence the test for being active
    // first.
    const hits = (name: string): boolean => {
      const child = this.slots[idx].getChild(name)!;
      return child.node.activeInHierarchy && FguiTools.isGlobalPosInCom(child, at);
    };
    // Tapping the closed lock asks to unlock, the open one asks to lock, and anywhere else on the
    // slot toggles the selection.
    if (hits('lock')) {
      if (!mgrPet.isCanPetElementUnlock(petId, uuid, idx, true)) return;
      confirm('是否取消元素锁定？取消锁定将重置该点位元素。', () =>
        mgrPet.doPetElementUnlock(petId, uuid, idx, this.redrawOnSuccess),
      );
    } else if (hits('unLock')) {
      if (!mgrPet.isCanPetElementLock(petId, uuid, idx, true)) return;
      confirm('是否锁定该点位元素？锁定后重置元素环该点位不清除，但之后的点亮消耗翻倍', () =>
        mgrPet.doPetElementLock(petId, uuid, idx, this.redrawOnSuccess),
      );
    } else this.select(idx === this.selectedSlot ? NO_SLOT : idx);
  }

  private select(idx: number): void {
    const { nodeTip: tip, slots } = this;
    this.selectedSlot = idx;
    // Walks all slots, so the former selection is cleared in the same pass.
    for (const slot of slots) turn(slot, 'ctrlSelect', slot === slots[idx]);
    tip.visible = idx !== NO_SLOT;
    if (!tip.visible) return;
    // Needs `elements` to be current; the description comes from the level 1 row of that kind.
    this.labelSkillDesc2.text = db.get_from_pet_element_base_db(this.elements[idx], 1)?.skillDesc ?? '';
    // Follows the text, so the tip is placed with its final content.
    placeTip(tip, slots[idx], 'below');
  }
}
