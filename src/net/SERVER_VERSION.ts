/** The version of the protocol with the game server; every request carries it. */
export const SERVER_VERSION = 858;
