/*
 * Fits a dungeon to the common stage list. The list works with stage ids and the manager with
 * level numbers, so the overrides translate between the two, and the rules for tickets, locks and
 * the selection stay in the manager.
 */
import { db } from '../../config/db';
import { GLoader } from '../../platform/toolkit/GLoader';
import { withChildren } from '../../ui/view';
import { StageListBase } from '../stages/StageListBase';
import type { DungeonManagerBase } from './DungeonManagerBase';

declare module '../../ui/view' {
  interface Contexts {
    PanelStageChaos: { bWin?: boolean };
    PanelStageElement: { bWin?: boolean };
  }
}

/** A dungeon's levels. Each run costs one ticket and pays once. */
export abstract class DungeonPanelBase extends withChildren(StageListBase, { CC_labelEnergyIcon: GLoader }) {
  protected abstract get manager(): typeof DungeonManagerBase;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const [ticketId] = this.cost;
    this.nodeEnergyBar.fillData(ticketId, false);
    this.labelEnergyIcon.url = db.get_from_item_db(ticketId)?.icon;
  }

  onClickEnter(): void {
    this.manager.start(this.manager.getSelectLevel(), 1);
  }

  protected listStageIds(): number[] {
    return this.manager.config.levels().map(({ stageId }) => stageId);
  }

  protected get selectedStageId(): number {
    // 0 stands for no stage, when the selected level has none in the table.
    return this.manager.getStageIdByLevel(this.manager.getSelectLevel()) ?? 0;
  }

  protected select(stageId: number): boolean {
    // An unknown stage becomes level Infinity, which `selectLevel` refuses, so the answer is
    // false.
    return this.manager.selectLevel(this.manager.getLevelByStageId(stageId) ?? Infinity);
  }

  protected get cost(): [itemId: string, amount: number] {
    return [this.manager.config.ticketId(), 1];
  }
}
