/*
 * Builds the rows for the tunables, the ad events and the differences between channels. A tunable
 * is put together in layers: its id as name, then the type and value that the id's first letter
 * picks from `KINDS`, then whatever `COPS` overrides. The rows of `MODULE_COPS` are spread last,
 * so they replace a row of the same id made here.
 */
import { COP_DB_ID } from '../../src/config/ids/COP_DB_ID';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { MODULE_COPS } from './channelModules';

/** By the first letter of a value's name: its type, and what it is unless `COPS` says otherwise. */
const KINDS: Readonly<Record<string, { type: string; value: string }>> = {
  a: { type: 'IA', value: '100;100;100;100;100' },
  b: { type: 'B', value: 'false' },
  i: { type: 'I', value: '0' },
  s: { type: 'S', value: '' },
  r: { type: 'SA', value: '' },
};
/**
 * A row names just the fields that differ from the letter's default. `i_subscribe_pop_cd` stays an
 * `I` and changes its value, but `i_join_group_index_arr` must state its type too, or its first
 * letter would make it an `I`.
 */
const COPS: Partial<Record<COP_DB_ID, Partial<Row<'cop_db'>>>> = {
  a_ad_cds: { value: '30;60;120' },
  b_share_enabled: { value: 'true' },
  b_show_cdk: { value: 'true' },
  b_show_start_reward: { value: 'true' },
  i_subscribe_pop_cd: { value: '86400' },
  i_join_group_index_arr: { type: 'IA', value: '1' },
  i_preload_res: { type: 'B', value: 'false' },
  s_game_name: { value: '勇者闯关' },
  s_kefu_text: { value: '遇到问题请联系客服' },
};

export const channelTables: TableRows = {
  cop_db: {
    ...Object.fromEntries(
      Object.values(COP_DB_ID).map((id) => [id, { name: id, ...KINDS[id[0]], ...COPS[id] }]),
    ),
    ...MODULE_COPS,
  },
  ad_event_db: {
    reward_stage_double: { name: '结算双倍', advId: '1001', rewrds: [] },
    reward_up_game_speed: { name: '战斗加速', advId: '1001' },
    reward_auto_rune_use: { name: '自动道具', advId: '1001' },
    reward_daily_physical_strength: {
      name: '领取体力',
      advId: '1001',
      remainCountItemId: '5',
      rewrds: [['3', 30]],
    },
    trigger_PanelMain: {
      name: '主界面插屏',
      advId: '2001',
      cdCopId: 'a_ad_cds',
      cdCopIndex: 1,
      cdGroup: 'insert',
    },
    trigger_PanelShop: {
      name: '商店插屏',
      advId: '2001',
      cdCopId: 'a_ad_cds',
      cdCopIndex: 1,
      cdGroup: 'insert',
    },
    deamon_PanelMain: { name: '主界面横幅', advId: '3001', layout: [0, 1180, 720, 100] },
  },
  channel_difference_db: {
    134: { name: 'TapTap', privilegeShopUnlockCondition: 'B_MAIN_STAGE_PASS(1)' },
    138: { name: '微信' },
    147: { name: '抖音' },
  },
};
