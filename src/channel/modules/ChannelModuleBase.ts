import { db } from '../../config/db';
import type { Row } from '../../config/tables';
import { FrameworkAdapter } from '../../core/FrameworkAdapter';
import { random } from '../../core/helpers/random';
import { AluManager } from '../../net/AluManager';
import { CopManager } from '../../net/CopManager';
import { ViewManager } from '../../ui/views/ViewManager';
import type { ChannelSlot } from '../ChannelManager';
import { giveLocalReward } from '../localReward';
import { firstReason, type SlotCheck } from './slotChecks';
import { writeDeviceRecord } from './writeDeviceRecord';

const DRAWN_BY_GAME = 1;

/** One feature of the channel. It lives for the whole run, and what it keeps belongs to the device. */
export class ChannelModuleBase {
  readonly bCallerValid = true;
  /** Checks for this module alone. They are made before those that all modules share. */
  protected readonly slotChecks: readonly SlotCheck[] = [];
  private kept: { recordKey: string; fields: readonly string[] } | undefined;

  constructor(readonly moduleId: string) {
    this.registerTriggers();
  }

  get row(): Row<'channel_module_db'> | null {
    return db.get_from_channel_module_db(this.moduleId, true);
  }

  // ---- slots ----

  /** If not, the host draws the module over the game, and must take it away while another panel is on top. */
  isGameRenderer(): boolean {
    const { row } = this;
    return row?.slotMode === DRAWN_BY_GAME && !!row.slotUiViewName;
  }

  /** Why the slot may not show; null when it may. */
  checkSlotEnabled(slot: ChannelSlot, bSkipRatio = false): string | null {
    const reason = firstReason(this.slotChecks);
    if (reason) return reason;
    const row = this.rowOfSlot(slot);
    if (!row) return 'channel_slot_db未配置';
    return bSkipRatio || winsDraw(row) ? null : '概率未通过';
  }

  onSlotLoad(slot: ChannelSlot): void {
    if (this.isGameRenderer()) this.onSlotEnabled(slot);
  }

  onSlotDestroy(slot: ChannelSlot): void {
    this.onSlotDisabled(slot);
  }

  onSlotFocus(slot: ChannelSlot): void {
    if (!this.isGameRenderer()) this.onSlotEnabled(slot);
  }

  onSlotUnFocus(slot: ChannelSlot): void {
    if (!this.isGameRenderer()) this.onSlotDisabled(slot);
  }

  onSlotEnabled(_slot: ChannelSlot): void {}

  onSlotDisabled(_slot: ChannelSlot): void {}

  // ---- triggers ----

  registerTriggers(): void {
    if (!this.row) return;
    db.getArr_from_channel_trigger_db(this.moduleId, true)?.forEach(({ viewEventUrl }, index) => {
      ViewManager.registerViewEvent(viewEventUrl, () => {
        if (this.isTriggerEnabled(index)) this.onTrigger(index);
      });
    });
  }

  isTriggerEnabled(index: number): boolean {
    const row = db.get_from_channel_trigger_db(this.moduleId, index, true);
    return !!row && AluManager.parseLogicExpressions(row.condition) && winsDraw(row);
  }

  onTrigger(_index: number | null): void {}

  trigger(index: number | null): void {
    this.onTrigger(index);
  }

  // ---- for the modules ----

  saveRecord(): void {
    if (!this.kept) return;
    const { recordKey, fields } = this.kept;
    const record = Object.fromEntries(fields.map((field) => [field, this[field as keyof this]]));
    writeDeviceRecord(recordKey, record);
  }

  /** Reads these fields from the record, and has `saveRecord` write them. One that is missing keeps its value. */
  protected keep(recordKey: string, ...fields: (keyof this & string)[]): void {
    this.kept = { recordKey, fields };
    const record = FrameworkAdapter.RecordManager_getData(recordKey);
    for (const field of fields) {
      if (typeof record?.[field] === typeof this[field]) this[field] = record[field];
    }
  }

  protected rowOfSlot(slot: ChannelSlot): Row<'channel_slot_db'> | null {
    return db.get_from_channel_slot_db(this.moduleId, slot.getOwnerViewName() ?? '', true);
  }

  protected giveRewards(reason: number): void {
    giveLocalReward(this.row?.rewards ?? [], reason);
  }

  protected openOwnPanel(tipWithoutPanel: string): void {
    const name = this.row?.panelViewName;
    if (name) ViewManager.openPanelNamed(name);
    else FrameworkAdapter.TipManager_showMsgTip(tipWithoutPanel);
  }
}

function winsDraw({ ratioCopId, ratioCopIndex }: { ratioCopId: string; ratioCopIndex: number }): boolean {
  return random(1, 100) <= CopManager.getNumberValue(ratioCopId, ratioCopIndex);
}
