import { prepareSampleGame } from './game-server/sampleGame';
import { DEFAULT_PORT } from './ports';
import { startSaveServer } from './save-server/startSaveServer';
import { startStandIns } from './startStandIns';

/**
 * Starts what stands in for the servers around the game. STAND_INS_PORT and STAND_INS_HOST say where;
 * STAND_INS_FILE names a file that keeps the players over a restart. With SAVE_SERVER_FOLDER the developers'
 * save server runs too, and writes there.
 */
const { STAND_INS_PORT, STAND_INS_HOST, STAND_INS_FILE, SAVE_SERVER_FOLDER } = process.env;

prepareSampleGame();
const { port } = await startStandIns({
  port: STAND_INS_PORT === undefined ? DEFAULT_PORT : Number(STAND_INS_PORT),
  host: STAND_INS_HOST,
  file: STAND_INS_FILE,
});
console.log(`The stand-ins for the servers listen on port ${port}`);
if (SAVE_SERVER_FOLDER) {
  // The game runs without it, as when another copy of the project has its port.
  await startSaveServer(SAVE_SERVER_FOLDER).then(
    () => console.log(`The save server writes into ${SAVE_SERVER_FOLDER}`),
    (error) => console.warn(`The save server has not started: ${error.message}`),
  );
}
process.send?.({ port });
// If the program that started these stand-ins crashes, they end too: the next ones will use the same file.
process.on('disconnect', () => process.exit());
