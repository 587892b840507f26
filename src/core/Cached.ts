/** An answer that screens ask for every frame. It is worked out at the first look after it went stale. */
export class Cached<T> {
  private known: { value: T } | null = null;

  constructor(private readonly workOut: () => T) {}

  get value(): T {
    this.known ??= { value: this.workOut() };
    return this.known.value;
  }

  markStale(): void {
    this.known = null;
  }
}
