/** Requests for slow motion, by key. The slowest counts; one that would speed up counts for nothing. */
export class SlowMotion {
  slowest = 1;
  private readonly factors = new Map<string, number>();

  set(key: string | number, factor: number): void {
    this.factors.set(String(key), factor);
    this.refresh();
  }

  delete(key: string | number): void {
    if (this.factors.delete(String(key))) this.refresh();
  }

  clear(): void {
    this.factors.clear();
    this.slowest = 1;
  }

  /** The factor under the key, 1 without one; without a key the slowest of all. */
  of(key?: string | number): number {
    return key === undefined ? this.slowest : (this.factors.get(String(key)) ?? 1);
  }

  private refresh(): void {
    this.slowest = Math.min(1, ...this.factors.values());
  }
}
