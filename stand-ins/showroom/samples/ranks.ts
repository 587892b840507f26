/*
 * Sample input for the rank views, with the player's own data in place of another's.
 */
import { mgrRank, RANK_IDS } from '../../../src/social/ranks/mgrRank';
import type { Samples } from '../Samples';

export const rankSamples: Samples = {
  PanelRankReward: () => ({ rankId: RANK_IDS.POWER }),
  // The rank stands after the spread, so '1' replaces any rank in the packed data.
  PanelRankRoleDetail: () => ({ rankData: { ...mgrRank.packMyInfo(), rank: '1' } }),
  PanelRankRoleEquipmentDetail: () => ({ equipmentData: mgrRank.packBatchUserData().equipmentDatas.WEAPON! }),
  // Needs a rune in the first place of core_1.
  PanelRankRoleRuneDetail: () => ({ runeId: mgrRank.packBatchUserData().core2runeIds.core_1[0]! }),
  PanelWorldBoss: () => ({
    bossId: 'w_boss_1',
    bossEntries: ['skillWBossLingDun', 'skillWBossHuanShuLingYu', 'skillBaoLuHuo'],
  }),
};
