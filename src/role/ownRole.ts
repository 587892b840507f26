import { Condition } from '../config/Condition';
import { presentRecord } from '../core/managers/managerRecord';
import { mgrGameTimer } from '../core/managers/mgrGameTimer';
import { mgrItems } from '../items/mgrItems';
import type { RoleState } from './RoleState';

/** The role that is being played, as the managers hold it at this moment. */
export const ownRole: RoleState = {
  record: (manager) => presentRecord('serverRole', manager),
  accountRecord: (manager) => presentRecord('serverAccount', manager),
  itemsOf: (itemId) => mgrItems.getItemsByItemId(itemId),
  amountOf: (itemId) => mgrItems.getItemAmount(itemId),
  nowS: () => mgrGameTimer.getRealWorldTime(),
  holds: (condition) => Condition.tryAnalysisCondition(condition),
};
