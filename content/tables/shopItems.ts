/*
 * Describes the keys and coins that the shops deal in and says where each can be had. The ids of
 * two coins are exported, so that the shops, the ranking prizes and the loot here all mean the
 * same item.
 */
import { ITEM_ID } from '../../src/config/Const';
import type { TableRows } from '../../src/config/tableDocument';
import { item, loot } from './itemRow';

export const DREAM_COIN = '511';
export const CHILING_COIN = '512';

/**
 * The loot's condition and the item's source agree: passing stage 4 opens the drop of 3 to 6
 * CHILING_COIN, and the source names stage 5. Move both together.
 */
export const shopItemTables: TableRows = {
  item_db: {
    [ITEM_ID.GEM_BOX_KEY]: {
      ...item('宝石钥匙', 'MATERIALS', 4, 'gem_key', '在商店里开启一个宝石宝箱。'),
      // The shop's guide has him open a box with it.
      defaultAmount: 1,
      access: [
        ['SHOP', 'DIAMOND'],
        ['SHOP', 'FIRE_PHOENIX'],
      ],
    },
    [ITEM_ID.RUNE_BOX_KEY]: {
      ...item('符文钥匙', 'MATERIALS', 5, 'rune_key', '在商店里开启一个符文宝箱。'),
      access: [
        ['SHOP', 'FIRE_PHOENIX'],
        ['SHOP', 'CHILING'],
      ],
    },
    [ITEM_ID.GOD_DEMON]: {
      ...item('神魔令', 'COIN', 5, 'god_demon_coin', '并肩登塔的凭证，可以在神魔商店换取珍品。'),
      access: [['GOD_DEMON_TOWER', '']],
    },
    [DREAM_COIN]: {
      ...item('梦境币', 'COIN', 5, 'dream_coin', '世界首领梦中的碎片，可以在梦境商店换取珍品。'),
      access: [['WORLD_BOSS', '']],
    },
    [CHILING_COIN]: {
      ...item('赤翎', 'COIN', 4, 'chiling', '火凤落下的羽毛，可以在赤翎商城换取珍品。'),
      access: [['STAGE', '5']],
    },
  },
  drop_db: {
    stage_loot_chiling: [loot(CHILING_COIN, 1, { amounts: [3, 6], condition: 'B_MAIN_STAGE_PASS(4)' })],
  },
};
