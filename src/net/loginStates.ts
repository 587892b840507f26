import { type MemberOf, numbers } from '../config/enumerations';

/** The status of a game server in the list. */
export const SERVER_STATUS = numbers({ OFFLINE: -1, ONLINE: 0 });
export type SERVER_STATUS = MemberOf<typeof SERVER_STATUS>;

export const LOGIN_STATE = numbers({ NOT_LOGIN: 0, LOGINING: 1, LOGINED: 2, LOGIN_INVALID: 3 });
export type LOGIN_STATE = MemberOf<typeof LOGIN_STATE>;

/** Why the last login ended. */
export const LOGIN_INVALID_REASON = numbers({
  NONE: 0,
  TOKEN_INVALID: 1,
  VERSION_NOT_MATCH: 2,
  NETWORK_ERROR: 3,
  SERVER_MAINTENANCE: 4,
  SERVER_BUSY: 5,
});
export type LOGIN_INVALID_REASON = MemberOf<typeof LOGIN_INVALID_REASON>;
