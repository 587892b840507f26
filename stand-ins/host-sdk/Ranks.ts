interface Entry {
  score: number;
  batchUserData?: unknown;
}

/** The host's leaderboards, as long as the host runs. */
export class Ranks {
  private readonly boards = new Map<string, Map<string, Entry>>();

  enter(rankId: string | number, uid: string, part: Partial<Entry>): void {
    const key = String(rankId);
    const board = this.boards.get(key) ?? new Map<string, Entry>();
    this.boards.set(key, board.set(uid, { score: 0, ...board.get(uid), ...part }));
  }

  /** From the best on, places counted from 1. */
  list(rankId: string | number): ({ uid: string; rank: number } & Entry)[] {
    return [...(this.boards.get(String(rankId)) ?? [])]
      .sort(([, a], [, b]) => b.score - a.score)
      .map(([uid, entry], i) => ({ uid, rank: i + 1, ...entry }));
  }
}
