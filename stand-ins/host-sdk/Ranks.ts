interface Entry {
  score: number;
  batchUserData?: unknown;
}

export interface ServerEntry extends Entry {
  uid: string;
}

export interface RankedEntry extends ServerEntry {
  rank: number;
}

/** Reads what the game server has committed to a leaderboard, in its current period or the last. */
export type ServerBoards = (rankId: string, bLast: boolean) => ServerEntry[] | Promise<ServerEntry[]>;

/** The host's leaderboards: the game server's entries, and those that a client has reported while the host runs. */
export class Ranks {
  private readonly reported = new Map<string, Map<string, Entry>>();

  constructor(private readonly serverBoards: ServerBoards = () => []) {}

  enter(rankId: string | number, uid: string, part: Partial<Entry>): void {
    const key = String(rankId);
    const board = this.reported.get(key) ?? new Map<string, Entry>();
    this.reported.set(key, board.set(uid, { score: 0, ...board.get(uid), ...part }));
  }

  /** Gives `use` the entries from the best on, places counted from 1: at once, if the game server answers at once. */
  read<T>(rankId: string | number, bLast: boolean, use: (entries: RankedEntry[]) => T): T | Promise<T> {
    const reported = bLast ? [] : [...(this.reported.get(String(rankId)) ?? [])];
    const rank = (committed: ServerEntry[]): T => {
      const others = reported.filter(([uid]) => !committed.some((entry) => entry.uid === uid));
      const all = [...committed, ...others.map(([uid, entry]) => ({ uid, ...entry }))];
      return use(all.sort((a, b) => b.score - a.score).map((entry, i) => ({ ...entry, rank: i + 1 })));
    };
    const committed = this.serverBoards(String(rankId), bLast);
    return committed instanceof Promise ? committed.then(rank) : rank(committed);
  }
}
