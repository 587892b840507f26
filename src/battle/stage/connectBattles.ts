/*
 * Fills the hooks of `_GameContext` with functions that pass each call on to the managers of
 * sound, tips, role, stages and verification. Battle code can then call the context without
 * importing those managers.
 */
import { mgrSound } from '../../core/managers/mgrSound';
import { mgrRole } from '../../role/mgrRole';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { _GameContext } from '../runtime/_GameContext';
import { mgrGameStage } from './mgrGameStage';
import { mgrVerifyBattle } from './mgrVerifyBattle';

/** Lets live battles reach the game's managers. The loading screen calls it once, before the first battle. */
export function connectBattles(): void {
  Object.assign(_GameContext, {
    // Each arrow finds the method when it is called and keeps the manager as `this`, which a bare
    // reference to the method would lose.
    mgrSound_play: (sound, bLoop) => mgrSound.playSound(sound, bLoop),
    mgrSound_playMusic: (music) => mgrSound.playMusic(music),
    mgrTip_showMsgTip: (text, position) => mgrTip.showMsgTip(text, position),
    mgrRole_setRoleDataDirty: (flag) => mgrRole.setRoleDataDirty(flag),
    mgrRole_debugReincarnation: (callback) => mgrRole._debugReincarnation(callback),
    mgrGameStage_enterNextRoom: (...args) => mgrGameStage.enterNextRoom(...args),
    // `noteEnd` may be unset; the ending is then dropped.
    mgrGameStage_noteEnd: (...ending) => mgrGameStage.noteEnd?.(...ending),
    mgrVerifyBattle_beginBattle: (callback) => mgrVerifyBattle.beginBattle(callback),
    mgrVerifyBattle_endBattle: (...args) => mgrVerifyBattle.endBattle(...args),
    mgrVerifyBattle_verifyBattleProcess: (...args) => mgrVerifyBattle.verifyBattleProcess(...args),
    mgrVerifyBattle_verifyBattleProcessTick: (battle) => mgrVerifyBattle.verifyBattleProcessTick(battle),
  } satisfies Partial<typeof _GameContext>);
}
