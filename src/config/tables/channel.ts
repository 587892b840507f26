import { list, one, two } from '../fields';

export const channelTables = {
  ad_event_db: one(),
  channel_difference_db: one(),
  channel_module_db: one(),
  channel_slot_db: two(),
  channel_trigger_db: list(),
  cop_db: one(),
  postbox_custom_db: one(),
};
