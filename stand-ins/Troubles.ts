/** What may go wrong with an answer. */
export interface Trouble {
  /** In milliseconds. */
  late?: number;
  /** Says no, in the way of the one who answers. */
  refuse?: boolean;
  /** Does the work, and the answer gets lost. */
  drop?: boolean;
  /** Answers something that nobody can read. */
  malformed?: boolean;
  /** How often; without it until it is taken back. */
  times?: number;
}

/** Troubles by the name of what is asked; "*" is for all that have none of their own. */
export class Troubles {
  private readonly byName = new Map<string, Trouble>();

  set(name: string, trouble: Trouble | null): void {
    if (trouble) this.byName.set(name, { ...trouble });
    else this.byName.delete(name);
  }

  /** What goes wrong this time, counted as one of its `times`. */
  next(name: string): Trouble {
    const key = this.byName.has(name) ? name : '*';
    const trouble = this.byName.get(key);
    if (!trouble) return {};
    if (trouble.times !== undefined && --trouble.times <= 0) this.byName.delete(key);
    return trouble;
  }
}
