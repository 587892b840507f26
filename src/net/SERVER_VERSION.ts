/**
 * Every request carries it. Raise it with each change of the protocol, of battle code or of battle content: a game server
 * then tells the players of an older client to load the new one, where it would take their battles for forged.
 */
export const SERVER_VERSION = 858;
