// biome-ignore-all lint/suspicious/noEmptyInterface: the features fill them.
import type { CLIENT_2_SERVER_CMD, SERVER_2_CLIENT_CMD } from './SERVER_CMDS';

// What client and game server say to each other. Each feature adds its share beside its manager, in a
// `declare module '../net/Protocol'`; `request`, `pushes` and the stand-in take their types from here.

/** The commands by their wire names, each as a method from its payload to the data of its reply. */
export interface Protocol {}

/** The data of each push, by its wire name. */
export interface Pushes {
  time_sync: { serverTime: number };
  server_version_not_match: { serverVersion: number };
}

/** What the server keeps for each role, by the manager's `RECORD_KEY`; mostly a `RoleRecordOf` the manager. */
export interface RoleRecords {}

/** The same for what all roles of an account share. */
export interface AccountRecords {}

/** A name that is declared above but is no wire name does not compile here. */
type Listed<Name extends WireName, WireName> = Name;
export type Command = Listed<keyof Protocol, CLIENT_2_SERVER_CMD>;
export type Push = Listed<keyof Pushes, SERVER_2_CLIENT_CMD>;

/** The payload of a command that is declared without one is null. */
export type ParamOf<C extends Command> = Protocol[C] extends () => unknown
  ? null
  : Parameters<Protocol[C]>[0];
export type ReplyOf<C extends Command> = ReturnType<Protocol[C]>;

/** The payload `{}`. */
export type Empty = Record<string, never>;

/** One element of a reply: the result of a command, or a push. */
export interface ServerResult<T = unknown> {
  cmd: string;
  code: number;
  data: T | null;
}

/** Data may be missing, and then its fields read as absent. A list or a number is read from the result itself. */
export type FieldsOf<T> = T extends readonly unknown[] ? unknown : T extends object ? Partial<T> : unknown;

export type DataHandler<T> = (data: FieldsOf<T>, result: ServerResult<T>) => void;
