/** Of the game server and the room server alike. */
export const DEFAULT_PORT = 9998;
