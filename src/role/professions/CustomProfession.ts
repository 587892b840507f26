/*
 * Shows one profession as a door that can be clicked. The owner calls `fillData` with the door's
 * profession and the selected one; a click only sends a message with the id, and the choice
 * becomes visible when the owner fills the door again.
 */
import { db } from '../../config/db';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { coreRow, professionRow, SECOND_LINE } from './tree';

const EFFECT = '2d/animNode/prefab/517_zhuanzhi_';

/** The door to a profession's trial. */
@view
export class CustomProfession extends bound(CustomComponentBase, 'ui://panelProfession/CustomProfession', {
  CC_ctrlSelect: pages(2),
  CC_labelName: GTextField,
  CC_loaderCore: GLoader,
  CC_nodeEffectMen: GComponent,
  CC_nodeEffectTop: GComponent,
  CC_buttonClick: [GButton, 'onClickDoor'],
}) {
  private professionId: string | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(professionId: string | undefined, selectedId: string | undefined): void {
    const row = professionRow(professionId);
    // An unknown profession leaves the door as it was, with its earlier id still clickable.
    if (!row) return;
    // An id is stored only after the first filling, so the effects are started once and do not
    // pile up when the selection changes.
    if (!this.professionId) {
      const [door, top] = row.category === SECOND_LINE ? ['04', '03'] : ['01', '02'];
      mgrTip.showLocalEffect(EFFECT + door, this.nodeEffectMen);
      mgrTip.showLocalEffect(EFFECT + top, this.nodeEffectTop);
    }
    this.professionId = professionId;
    this.labelName.text = (row.stageId && db.get_from_stage_db(row.stageId)?.name) || '';
    this.loaderCore.url = coreRow(professionId)?.icon;
    this.ctrlSelect.selectedIndex = professionId === selectedId ? 1 : 0;
  }

  /**
   * Does nothing until a filling has succeeded.
   */
  onClickDoor(): void {
    const { professionId } = this;
    if (professionId) MsgHandler.sendMsg(MESSAGE.MSG_CHOOSE_PROFESSION, { professionId });
  }
}
