/*
 * Serves as the sandbox's tool menu. The range drawings and invincibility are flags on
 * `mgrFiringRange`, turned over by one helper, so they outlast the panel. Other buttons act on the
 * game controller or open an editor. The panel closes when it gives way to an editor, except for
 * talents: there it stays and watches for changes until the talent page closes.
 */
import type { GameController } from '../../battle/runtime/GameController';
import { Panels } from '../../config/Panels';
import { GButton } from '../../platform/toolkit/GButton';
import { mgrTalent } from '../../talents/mgrTalent';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, FLAG, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { mgrFiringRange } from '../mgrFiringRange';

declare module '../../ui/view' {
  interface Contexts {
    PanelFiringRange: { gamecontroller: GameController };
  }
}

/** The sandbox's switches, and the ways to its editors. */
@view
export class PanelFiringRange extends bound(CustomPanelBase, 'ui://firingRange/PanelFiringRange', {
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_ctrlRoleInvisible: FLAG,
  CC_ctrlMonsterInvisible: FLAG,
  cc_clearMonster: [GButton, 'onClickClearMonster'],
  cc_drawCollider: [GButton, 'onClickDrawCollider'],
  cc_drawMonster: [GButton, 'onClickDrawMonster'],
  cc_drawRole: [GButton, 'onClickDrawRole'],
  cc_entry: [GButton, 'onClickEntry'],
  cc_equip: [GButton, 'onClickEquip'],
  cc_keyBindingSetting: [GButton, 'onClickKeyBindingSetting'],
  cc_monster: [GButton, 'onClickMonster'],
  cc_monsterInvincible: [GButton, 'onClickMonsterInvincible'],
  cc_prop: [GButton, 'onClickProp'],
  cc_roleInvincible: [GButton, 'onClickRoleInvincible'],
  cc_talent: [GButton, 'onClickTalent'],
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // The flags may still be on from an earlier opening, so the display has to catch up at once.
    this.showSwitches();
  }

  onClickDrawCollider(): void {
    this.flip('bDrawAtkRange');
  }

  onClickDrawMonster(): void {
    this.flip('bDrawMonsterRange');
  }

  onClickDrawRole(): void {
    this.flip('bDrawRoleRange');
  }

  onClickRoleInvincible(): void {
    this.flip('bRoleInvincible');
  }

  onClickMonsterInvincible(): void {
    this.flip('bMonsterInvincible');
  }

  onClickClearMonster(): void {
    this.context.gamecontroller.cleanMonster();
  }

  onClickMonster(): void {
    // Arms the map: the next tap on the field picks the spot, so this panel has to get out of the
    // way.
    this.context.gamecontroller.bInCreateMonster = true;
    mgrTip.showMsgTip('点击地图生成怪物');
    this.close();
  }

  onClickProp(): void {
    // Mind the spelling: this panel's context says `gamecontroller`, while the prop and equipment
    // panels expect `gameController`.
    ViewManager.openPanel(Panels.PanelFiringProp, { gameController: this.context.gamecontroller });
    this.close();
  }

  onClickEquip(): void {
    ViewManager.openPanel(Panels.PanelFiringEquipment, { gameController: this.context.gamecontroller });
    this.close();
  }

  onClickEntry(): void {
    ViewManager.openPanel(Panels.PanelEntryDebug, { gamecontroller: this.context.gamecontroller });
    this.close();
  }

  onClickKeyBindingSetting(): void {
    ViewManager.openPanel(Panels.PanelKeyBindingSetting);
    this.close();
  }

  onClickTalent(): void {
    const system = this.context.gamecontroller.firingRangeSystem;
    // Joined to a text so that two lists can be compared by content: [3, 7] becomes '3,7'. The
    // same talents in another order would count as a change.
    const learned = mgrTalent.getLearnedTalents().join();
    ViewManager.openPanel(Panels.PanelTalent)?.onClose(() => {
      // Asked when the page closes, not when it opens, so a system that is no longer valid by then
      // is left alone. Unchanged talents cost no reload.
      if (system?.bCallerValid && mgrTalent.getLearnedTalents().join() !== learned)
        system.overloadRoleBatchDataAndLoadChangedAttributes();
    });
  }

  /**
   * The name patterns admit only keys such as `bRoleInvincible` or `bDrawRoleRange`, so a misspelt
   * or unrelated key fails to compile.
   */
  private flip(name: Extract<keyof typeof mgrFiringRange, `b${string}Invincible` | `bDraw${string}`>): void {
    mgrFiringRange[name] = !mgrFiringRange[name];
    this.showSwitches();
  }

  private showSwitches(): void {
    // Both controllers are called `Invisible` but carry the invincibility flags. The drawing flags
    // have no controller here, so flipping one changes nothing in this display.
    this.ctrlRoleInvisible.selectedPage = `${mgrFiringRange.bRoleInvincible}`;
    this.ctrlMonsterInvisible.selectedPage = `${mgrFiringRange.bMonsterInvincible}`;
  }
}
