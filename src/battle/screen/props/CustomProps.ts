/*
 * Joins three prop slots and the two buttons for refreshing and strengthening to the hero's hand.
 * `initProp` ties the hand and this bar to each other; from then on refreshes redraw the slots,
 * and `tryUpdate` keeps the two button costs up to date. Taps go the other way: they become
 * commands on the controller, or a tip that says why nothing happens. Before `initProp` there is
 * no hand, and taps on slots are ignored.
 */
import { Condition } from '../../../config/Condition';
import { ROLE_STATE } from '../../../config/Const';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import { mgrGame } from '../../../login/mgrGame';
import { GComponent } from '../../../platform/toolkit/GComponent';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import { bound, own, pages, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import { ViewManager } from '../../../ui/views/ViewManager';
import type { GameController } from '../../runtime/GameController';
import type { PropBar, PropSystem } from '../../skills/props/PropSystem';
import { CustomGameProp } from './CustomGameProp';

const AFFORDABLE = 0;
const TOO_DEAR = 1;
/**
 * Distance above the widget's top edge, in its own units.
 */
const TIP_ABOVE = 250;
/** While his friend fights on. */
const FALLEN = '倒下后不能使用道具';

/** Shows the hero's hand and turns taps into commands; whether one can be paid is the hand's to say. */
@view
export class CustomProps
  extends bound(CustomComponentBase, 'ui://game/CustomProps', {
    CC_buttonProp1: [own(() => CustomGameProp), 'onClickButtonProp1'],
    CC_buttonProp2: [own(() => CustomGameProp), 'onClickButtonProp2'],
    CC_buttonProp3: [own(() => CustomGameProp), 'onClickButtonProp3'],
    CC_buttonRefreshProp: [GComponent, 'onClickButtonRefreshProp'],
    CC_buttonStrengthenProp: [GComponent, 'onClickButtonStrengthenProp'],
    CC_labelRefreshCostMp: GTextField,
    CC_labelStrengthenCostMp: GTextField,
    CC_ctrlCanRefreshProp: pages(2),
    CC_ctrlCanStrengthenProp: pages(2),
    CC_ctrlRefreshUnlock: pages(2),
    CC_ctrlStrengthUnlock: pages(2),
  })
  implements PropBar
{
  /** None until the hero is loaded. */
  gameController: GameController | undefined;
  propSystem: PropSystem | undefined;
  bUnLockRefresh = false;
  bUnLockStrength = false;
  curProps: CustomGameProp[] = [];

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.curProps = [this.buttonProp1, this.buttonProp2, this.buttonProp3];
    const { strengthenPropCondition, refreshPropCondition } = mgrGame.baseConfig;
    // Both conditions are evaluated once, at loading; the pages and the tap handlers use the
    // stored results from then on.
    this.bUnLockStrength = Condition.tryAnalysisCondition(strengthenPropCondition);
    this.bUnLockRefresh = Condition.tryAnalysisCondition(refreshPropCondition);
    this.ctrlStrengthUnlock.selectedIndex = this.bUnLockStrength ? 1 : 0;
    this.ctrlRefreshUnlock.selectedIndex = this.bUnLockRefresh ? 1 : 0;
    MsgHandler.registerListeners(this, { MSG_DO_REFRESH_PROP: () => this.refreshProps() });
  }

  @CustomComponentBase.requireResourceLoaded
  initProp(propSystem: PropSystem): void {
    this.propSystem = propSystem;
    // The hand gets the bar so that it can call it back through `PropBar`.
    propSystem.customProps = this;
    this.gameController = propSystem.controller;
    // Each slot needs the hand before the refresh below, which looks up stars and costs in it.
    for (const slot of this.curProps) slot.init(propSystem);
    this.refreshProps();
  }

  refreshProps(): void {
    for (const slot of this.curProps.keys()) this.refreshProp(slot);
  }

  refreshProp(slot: number): void {
    // Without a hand this is undefined, so a refresh message that comes early merely locks the
    // slots.
    const propId = this.propSystem?.getPropId(slot);
    this.curProps[slot].fillData(propId);
    // The effect is for a prop that has been dealt; a slot that locks stays quiet.
    if (propId) this.curProps[slot].playRefreshEff();
  }

  /** The hand has been emptied: every slot locks. */
  refreshWhileRoleDie(): void {
    this.refreshProps();
  }

  /** Once a logic step. */
  tryUpdate(_dt: number): void {
    const hand = this.propSystem;
    // Once the hero is dead, costs and pages stay as they were last shown.
    if (!hand || hand.role.bDead) return;
    // No cost counts as 0, which any mana from 0 upwards can pay.
    const strengthenCost = hand.getStrengthenCost() ?? 0;
    this.labelStrengthenCostMp.text = String(strengthenCost);
    this.ctrlCanStrengthenProp.selectedIndex = hand.mp >= strengthenCost ? AFFORDABLE : TOO_DEAR;
    const refreshCost = hand.getRefreshCostMp();
    this.labelRefreshCostMp.text = String(refreshCost);
    this.ctrlCanRefreshProp.selectedIndex = hand.mp >= refreshCost ? AFFORDABLE : TOO_DEAR;
  }

  /**
   * With `bSend` false a tap does everything but send the command: the guide ends and an empty
   * slot still explains itself.
   */
  clickProp(slot: number, bSend: boolean): void {
    const { gameController: battle, propSystem: hand } = this;
    if (!battle || !hand) return;
    // Done before the slot is looked at, so that a tap on an empty one ends the guide's pause too.
    battle.endPropGuidePause();
    ViewManager.triggerViewEvent(this, null, 'propGuide');
    const { role } = hand;
    // A slot is empty for one of two reasons: the hero has fallen and his hand was cleared, or too
    // few props are equipped. Slot 2 then asks for 3 of them.
    if (!hand.curPropIds[slot]) {
      this.tell(role.bDead ? FALLEN : `装备${slot + 1}个道具后解锁`);
      return;
    }
    if (!bSend) return;
    // The hand refuses the command then.
    if (role.getFSMState() === ROLE_STATE.wait_boss_show) this.tell('首领登场时不能使用道具');
    // Also sent during the boss's entrance; the tip above explains the refusal but does not
    // return.
    battle.addPlayerUserPropCommand(slot);
    const { debuger } = battle.gameContext;
    if (debuger.enable) debuger.insertFrameEvent('用户点击技能');
  }

  /**
   * Checks neither the unlocking nor the hero's death: those tests are in the tap handler, and a
   * direct caller passes them by.
   */
  doRefreshProp(): void {
    this.gameController?.addPlayerDoRefreshPropCommand();
  }

  tryStrengthenProp(): void {
    this.gameController?.addPlayerTryStrengthenPropCommand();
  }

  onClickButtonProp1(): void {
    this.onClickSlot(0);
  }
  onClickButtonProp2(): void {
    this.onClickSlot(1);
  }
  onClickButtonProp3(): void {
    this.onClickSlot(2);
  }

  onClickButtonRefreshProp(): void {
    console.log('CustomProps.onClickButtonRefreshProp');
    // The lock is tested before death, so a player who has not unlocked the button reads how to do
    // so even when the hero has fallen.
    if (!this.bUnLockRefresh) this.tell(mgrGame.baseConfig.refreshPropTip);
    else if (this.propSystem?.role.bDead) this.tell(FALLEN);
    else this.doRefreshProp();
  }

  onClickButtonStrengthenProp(): void {
    console.log('CustomProps.onClickButtonStrengthenProp');
    if (!this.bUnLockStrength) this.tell(mgrGame.baseConfig.strengthenPropTip);
    else if (this.propSystem?.role.bDead) this.tell(FALLEN);
    else this.tryStrengthenProp();
  }

  /** Shows the tip below the fighters, whom it would hide in the usual place. */
  private tell(text: string): void {
    // The point is given in the widget's own coordinates, in the middle of its width, and the
    // negative y lies above its top; the tip needs it in global ones.
    mgrTip.showMsgTip(text, this.localToGlobal(this.width / 2, -TIP_ABOVE));
  }

  private onClickSlot(slot: number): void {
    console.log(`CustomProps.onClickButtonProp${slot + 1}`);
    this.clickProp(slot, true);
  }
}
