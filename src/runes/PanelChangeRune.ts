/*
 * Lists the runes that can go into one hole of a core, and shows the hole's present rune apart
 * from them. The lists are built once, on load, from the core and index in the context. The
 * entries do the placing themselves; the panel just waits for MSG_CHANGE_RUNE and closes, so it
 * has no refill.
 */
import { db } from '../config/db';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { choicesFor } from '../merging/choices';
import { mgrRole } from '../role/mgrRole';
import { ownRole } from '../role/ownRole';
import { holesOf } from '../role/professions/coreHoles';
import { GuideManager } from '../ui/feedback/GuideManager';
import { bound, FLAG, listOf, own, view } from '../ui/view';
import { PopupBase } from '../ui/views/PopupBase';
import { CustomChooseRuneItem } from './CustomChooseRuneItem';

declare module '../ui/view' {
  interface Contexts {
    PanelChangeRune: { coreId: string; index: number };
  }
}

/** Chooses the rune for one hole of a core. */
@view
export class PanelChangeRune extends bound(PopupBase, 'ui://panelProfession/PanelChangeRune', {
  CC_ctrlBHaveCur: FLAG,
  CC_runeCur: own(() => CustomChooseRuneItem),
  CC_listRune: listOf(() => CustomChooseRuneItem),
}) {
  override PANEL_NAME = '更换符文';

  override isClickShadowClose(): boolean {
    return !GuideManager.hasGuideRunning();
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_CHANGE_RUNE]: () => this.close() });
    const { coreId, index } = this.context;
    const current = mgrRole.getRuneHole(coreId, index);
    const choices = choicesFor(db.get_rune_db(), {
      holes: holesOf(ownRole, coreId),
      index,
      kindOf: ({ category }) => category,
      // The present rune is left out of the list because runeCur shows it.
      fits: ({ id, withCoreId }) => withCoreId === coreId && id !== current,
    });
    this.ctrlBHaveCur.selectedPage = `${!!current}`;
    // Passing the present rune as both ids makes them equal in the entry, which then shows its
    // page 0.
    if (current) this.runeCur.fillData(coreId, index, current, current);
    this.listRune.fill(choices, (row, { id }) => row.fillData(coreId, index, id, current));
    this.listRune.scrollTop();
  }
}
