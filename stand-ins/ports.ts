/** The port that the game server and the room server share. */
export const DEFAULT_PORT = 9998;
