/*
 * Sample input for the stage, tower and invitation views. The rows are filled directly, while the
 * invitation panel finds its room in the network manager.
 */
import { mgrGame } from '../../../src/login/mgrGame';
import type { CustomStageItem } from '../../../src/modes/stages/CustomStageItem';
import type { CustomTeamHelpItem } from '../../../src/modes/tower/CustomTeamHelpItem';
import type { CustomTeamStageItem } from '../../../src/modes/tower/CustomTeamStageItem';
import { mgrTeamStage } from '../../../src/modes/tower/mgrTeamStage';
import { canInvite } from '../../../src/modes/tower/rooms/CustomInviteRoomPersonItem';
import { mgrNetworkWebSocket } from '../../../src/net/mgrNetworkWebSocket';
import { mgrRank } from '../../../src/social/ranks/mgrRank';
import type { Samples } from '../Samples';

export const modeSamples: Samples = {
  CustomStageItem: (cell: CustomStageItem) => cell.fillData(6, undefined, true),
  CustomTeamStageItem: (row: CustomTeamStageItem) => row.fillData(2, false, 2),
  // Takes the first help entry, so the manager must have one.
  CustomTeamHelpItem: (row: CustomTeamHelpItem) => row.fillData(mgrTeamStage.getHelpInfos()[0]),
  /** The veteran helps a hero who is like him; with a host that can share, he waits for one to invite. */
  PanelInviteRoom: () => {
    // One packed copy of the player's own role serves for each member.
    const userData = JSON.stringify(mgrGame.packRoleFriendInfo());
    // When the host can invite, the player is alone and owns the room. Otherwise owner_1 comes
    // first and the player second, so owner_1 is the owner, as roomOwner is members[0].
    const members = [...(canInvite() ? [] : ['owner_1']), mgrRank.getMyRankUid()];
    mgrNetworkWebSocket.roomInfo = {
      roomId: '100001',
      roomOwner: members[0],
      roomData: JSON.stringify({ level: 2, bFirst: false }),
      playerInfos: members.map((userId) => ({ userId, userData })),
    };
    // The parameters stay empty because the room has already been written to the manager above.
    return {};
  },
};
