/*
 * A cell shows one cumulative reward of a wheel: its item, the draws it needs and whether it was
 * claimed. A subclass only maps its own widgets and manager through `parts`; `fillId` then looks
 * the reward up in that manager's wheel, and `refreshTaked` can run alone after a claim because
 * the id is kept.
 */
import { db } from '../../../config/db';
import type { GController } from '../../../platform/toolkit/GController';
import type { GLoader } from '../../../platform/toolkit/GLoader';
import type { GTextField } from '../../../platform/toolkit/GTextField';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import type { TwinManagerBase } from './TwinManagerBase';
import { addRewardOf } from './twinWheels';

export interface AddRewardParts {
  manager: typeof TwinManagerBase;
  icon: GLoader;
  count: GTextField;
  need: GTextField;
  taken: GController;
}

/** A reward for so many draws. */
export abstract class AddRewardCellBase extends CustomComponentBase {
  protected abstract get parts(): AddRewardParts;

  /**
   * Stored even when the table has no such reward; the page reads it for claims and red points.
   */
  rewardId = 0;

  fillId(round: number, id: number): void {
    const { manager, icon, count, need } = this.parts;
    const reward = addRewardOf(manager.wheel, round, id);
    this.rewardId = id;
    icon.url = reward && db.get_from_item_db(reward.itemId)?.icon;
    count.text = String(reward?.itemCount ?? '');
    need.text = String(reward?.needCount ?? '');
    this.refreshTaked(round);
  }

  refreshTaked(round: number): void {
    const { manager, taken } = this.parts;
    taken.selectedIndex = Number(manager.isTakedAddReward(round, this.rewardId));
  }
}
