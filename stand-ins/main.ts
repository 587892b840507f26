import { prepareSampleGame } from './game-server/sampleGame';
import { DEFAULT_PORT } from './ports';
import { startStandIns } from './startStandIns';

/**
 * Starts what stands in for the servers around the game. STAND_INS_PORT and STAND_INS_HOST say where;
 * STAND_INS_FILE names a file that keeps the players over a restart.
 */
const { STAND_INS_PORT, STAND_INS_HOST, STAND_INS_FILE } = process.env;

prepareSampleGame();
const { port } = await startStandIns({
  port: STAND_INS_PORT === undefined ? DEFAULT_PORT : Number(STAND_INS_PORT),
  host: STAND_INS_HOST,
  file: STAND_INS_FILE,
});
console.log(`The stand-ins for the servers listen on port ${port}`);
process.send?.({ port });
