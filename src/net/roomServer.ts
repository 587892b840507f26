/** The server on which players meet; the page of a deployment names its own. */
export const roomServer = { address: 'wss://127.0.0.1:9999/roomserver/ws' };
