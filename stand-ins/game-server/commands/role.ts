/*
 * Gives a new role its starting record and notes which play methods have been played.
 */
import type { Commands, Start } from '../Commands';
import { NEW_HERO } from '../newRole';
import { idIn } from '../params';

export const roleStart: Start = (call) => {
  call.record('mgrRole', { ...NEW_HERO, awakeningLevel: 0, extraObtainedLevels: [], core2runeIds: {} });
};

export const roleCommands: Commands = {
  play_method_changed(call, param) {
    const id = idIn('play_method_db', param.playMethodId);
    const { playedUnlockPlayMethodIds } = call.record('mgrPlayMethod', { playedUnlockPlayMethodIds: [] });
    // Reporting the same play method again leaves the list unchanged.
    if (!playedUnlockPlayMethodIds.includes(id)) playedUnlockPlayMethodIds.push(id);
  },
};
