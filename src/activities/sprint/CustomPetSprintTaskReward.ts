/*
 * Shows one item and its amount as a task's reward, in the look that matches the task's state.
 */
import { CustomItem } from '../../items/CustomItem';
import { bound, own, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { type E_BASE_TASK_STATE, lookOfState } from '../tasks/baseTaskTypes';

/** A reward of a task, in every sprint. */
@view
export class CustomPetSprintTaskReward extends bound(
  CustomComponentBase,
  'ui://petSprint/CustomPetSprintTaskReward',
  {
    CC_ctrlState: pages(3),
    CC_nodeItem: own(() => CustomItem),
  },
) {
  @CustomComponentBase.requireResourceLoaded
  fillData(itemId: string, amount: number, state: E_BASE_TASK_STATE): void {
    this.nodeItem.fillData({ itemId, amount });
    // `lookOfState` turns the task state into a page index, which has to fall within the three
    // pages declared for `ctrlState`.
    this.ctrlState.selectedIndex = lookOfState(state);
  }
}
