/** Where players meet; the entry of a deployment sets its own. */
export const roomServer = { address: 'wss://127.0.0.1:9999/roomserver/ws' };
