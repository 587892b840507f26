/*
 * Adds a hit counter that restarts after a lull, and a list of live attribute rows, to the plain
 * damage meter. Hits arrive through the base class, which calls showFigures, extended here to
 * write the count too. update compares the battle's clock with the last hit and calls the base's
 * reset. The rows are built on load, and again when the preset message comes or the attribute
 * panel calls fOnSave.
 */
import type { GameController } from '../../battle/runtime/GameController';
import { Panels } from '../../config/Panels';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, listOf, view } from '../../ui/view';
import { ViewManager } from '../../ui/views/ViewManager';
import { CustomFiringAttributeShow, LAST_ATTACK_VALUE } from './CustomFiringAttributeShow';
import { DamageMeterBase } from './DamageMeterBase';

/** A streak ends when no hit has come for so long. */
const STREAK_GAP_S = 3;
const ROW_HEIGHT = 36;
const MOST_LIST_HEIGHT = 500;

declare module '../../ui/view' {
  interface Contexts {
    CustomFiringRangeInfo: { gameController: GameController };
  }
}

/** The sandbox's meter: the running streak of hits, and the attributes that the developer watches. */
@view
export class CustomFiringRangeInfo extends bound(DamageMeterBase, 'ui://firingRange/CustomFiringRangeInfo', {
  CC_attributeList: listOf(() => CustomFiringAttributeShow),
  CC_buttonAttr: [GButton, 'onClickAttr'],
  CC_labelComboCount: GTextField,
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_REFRESH_FIRING_RANGE_PRESET]: () => this.fillRows() });
    this.fillRows();
  }

  override update(dt: number): void {
    super.update(dt);
    // The count is tested first so that an ended streak is not reset again on each update. With
    // the last hit at 10, the streak still stands at 13 and ends just after, which clears the
    // total and the rate along with the count.
    if (this.comboCount && this.battleTime - this.lastDamageTime > STREAK_GAP_S) this.reset();
  }

  onClickAttr(): void {
    const { gameController } = this.context;
    ViewManager.openPanel(Panels.PanelFiringAttribute, { gameController, fOnSave: () => this.fillRows() });
  }

  protected override showFigures(): void {
    super.showFigures();
    this.labelComboCount.text = String(this.comboCount);
  }

  private fillRows(): void {
    const { gameController } = this.context;
    // The last attack value leads the list, and is its sole row when there is no firingRangeSystem
    // or it has no showAttributes.
    const shown = [LAST_ATTACK_VALUE, ...(gameController.firingRangeSystem?.showAttributes ?? [])];
    // The list grows with its rows up to the limit: 5 rows give 180, 13 give 468, and 14 would
    // give 504 but are held at 500.
    this.attributeList.height = Math.min(MOST_LIST_HEIGHT, ROW_HEIGHT * shown.length);
    this.attributeList.fill(shown, (row, attributeId) => row.fillData(attributeId, gameController));
  }
}
