/** Multiplies damage by `v` when straight, else by 1 + `v`. */
export interface DamageFactor {
  /** The entry that adds it, or a fixed text. */
  k: string;
  v: number;
  bStright?: boolean;
}
