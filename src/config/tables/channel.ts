import { list, of, one, two } from '../fields';

type LocalTime = [year: number, month: number, day: number, hour?: number, minute?: number, second?: number];

export const channelTables = {
  ad_event_db: one({
    id: 'S',
    name: 'S',
    condition: 'S',
    ratioCopId: 'S',
    ratioCopIndex: 'I',
    cdMode: 'I',
    cdCopId: 'S',
    cdCopIndex: 'I',
    cdGroup: 'S',
    advId: 'S',
    advType: 'S?',
    layout: 'IA',
    rewrds: 'SIA',
    rewardBoxIds: 'SA',
    /** The item whose amount is the number of views left. */
    remainCountItemId: 'S?',
  }),
  channel_difference_db: one({ id: 'I', name: 'S', privilegeShopUnlockCondition: 'S' }),
  channel_module_db: one({
    id: 'S',
    name: 'S',
    moduleClassName: 'S',
    slotMode: 'I',
    slotUiViewName: 'S',
    rewards: 'SIA',
    panelViewName: 'S',
    params: 'A?',
  }),
  channel_slot_db: two({ moduleId: 'S', viewName: 'S', ratioCopId: 'S', ratioCopIndex: 'I' }),
  channel_trigger_db: list({
    moduleId: 'S',
    viewName: 'S',
    viewEventUrl: 'S',
    condition: 'S',
    ratioCopId: 'S',
    ratioCopIndex: 'I',
  }),
  /** Values that the host may tune. `type` says how the text of `value` is read: I S B IA SA BA. */
  cop_db: one({ id: 'S', name: 'S', type: 'S', value: 'S' }),
  postbox_custom_db: one({
    id: 'I',
    startTime: of<LocalTime>()('IA'),
    endTime: of<LocalTime>()('IA'),
    condition: 'S',
    items: 'SIA',
    sendUserId: 'S',
    type1: 'I',
    type2: 'I',
    /** The salutation. */
    preId: 'I',
    contentId: 'I',
  }),
};
