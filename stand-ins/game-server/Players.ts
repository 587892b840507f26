import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import type { ServerResult } from '../../src/net/Protocol';
import type { Battle } from './Battle';
import type { Party } from './parties';
import type { Bill } from './till';

export type Records = Record<string, any>;

/** One account, as it is stored. */
export interface Player {
  openId: string;
  token: string;
  /** The channel that his commands come through. */
  channelId?: number;
  /** What a developer has set for himself: another channel, and shifts of the clock and of the server's launch. */
  chosenChannelId?: number;
  clockOffsetS?: number;
  launchOffsetS?: number;
  /** Record of each manager by its name. */
  accountStorage: Records;
  /** The same records of each role, by its id. */
  roleStorages: Record<string, Records>;
  /** Ids of the commands that were carried out, the newest last. */
  earlierIds?: string[];
  /** The answer to his last command, for a repeat of it: the first one may have got lost. */
  lastAnswer?: { id: string; results: ServerResult[] };
  /** The ad being watched. */
  adEventId: string | null;
  /** His orders for real money as the host's till has booked them, by their ids. No client sees them. */
  bills?: Record<string, Bill>;
  battle: Battle | null;
  party?: Party;
  /** Whom he helps in his latest battle in the tower. */
  helping?: Party['helpInfo'];
  /** While he has a trial role: its row of the table, its id, and the role that he goes back to. */
  trial?: { trialId: string; roleId: number; ownRoleId: number };
}

interface Stored {
  players: Player[];
  lastNumber: number;
}

/** All players, in memory and, when there is a file, in it too. */
export class Players {
  private readonly byId = new Map<string, Player>();
  private lastNumber = 0;
  /** While a command runs: each player whom it has found, as he was before. The text is made faster than a copy. */
  private before: Map<string, string> | null = null;

  constructor(
    private readonly file?: string,
    private seed = Date.now(),
  ) {
    if (!file || !existsSync(file)) return;
    const stored: Stored = JSON.parse(readFileSync(file, 'utf8'));
    for (const player of stored.players) this.byId.set(player.openId, player);
    this.lastNumber = stored.lastNumber;
  }

  find(openId: string): Player | undefined {
    const player = this.byId.get(openId);
    if (player && this.before && !this.before.has(openId)) this.before.set(openId, JSON.stringify(player));
    return player;
  }

  /** Only to be looked at: a change to one of them would not be taken back. */
  all(): Player[] {
    return [...this.byId.values()];
  }

  /** When `run` throws, every player whom it has found is again as he was. */
  allOrNothing<T>(run: () => T): T {
    this.before = new Map();
    try {
      return run();
    } catch (error) {
      for (const player of this.before.values()) this.add(JSON.parse(player));
      throw error;
    } finally {
      this.before = null;
    }
  }

  add(player: Player): Player {
    this.byId.set(player.openId, player);
    return player;
  }

  /** For ids of all kinds; none is given twice. */
  nextNumber(): number {
    return ++this.lastNumber;
  }

  /** No number up to this one is given any more. */
  skipTo(number: number): void {
    this.lastNumber = Math.max(this.lastNumber, number);
  }

  /** Every roll of the server, from 0 to below 1; the same seed gives the same rolls. */
  random(): number {
    this.seed = (this.seed + 0x9e3779b9) >>> 0;
    let bits = Math.imul(this.seed ^ (this.seed >>> 16), 0x21f0aaad);
    bits = Math.imul(bits ^ (bits >>> 15), 0x735a2d97);
    return ((bits ^ (bits >>> 15)) >>> 0) / 2 ** 32;
  }

  /** Before an answer goes out, so that whatever was answered is still true after a restart. */
  save(): void {
    if (!this.file) return;
    const stored: Stored = { players: [...this.byId.values()], lastNumber: this.lastNumber };
    writeFileSync(`${this.file}.new`, JSON.stringify(stored));
    renameSync(`${this.file}.new`, this.file);
  }
}
