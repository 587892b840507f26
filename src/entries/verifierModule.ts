import { prepareVerifier } from './verifier';

export { SERVER_VERSION } from '../net/SERVER_VERSION';
export { dropIdleBattles, onBattleVerify_Test, QuickBattleSimulator } from './verifier';

/** The bundler puts the text of the battle document here. */
declare const __BATTLE_DOCUMENT__: string;

// A game server loads this module, and can verify at once what a client of the same build has fought.
prepareVerifier(JSON.parse(__BATTLE_DOCUMENT__));
