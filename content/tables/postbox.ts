/*
 * Defines one system letter with a gift of diamonds, for a limited period.
 */
import { ITEM_ID } from '../../src/config/Const';
import type { TableRows } from '../../src/config/tableDocument';
import { POST_TYPE1, POST_TYPE2 } from '../../src/social/postbox/posts';

/**
 * The end is given to the second, so its last day counts in full.
 */
export const postboxTables: TableRows = {
  postbox_custom_db: {
    1: {
      startTime: [2024, 4, 1],
      endTime: [2024, 4, 7, 23, 59, 59],
      condition: 'ROLE_LEVEL>=1',
      items: [[ITEM_ID.DIAMOND, 20]],
      sendUserId: 'postmaster',
      type1: POST_TYPE1.system,
      type2: POST_TYPE2.system,
      preId: 1,
      contentId: 1,
    },
  },
};
