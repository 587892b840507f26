import type { StorageDoor } from '../engine/doors';

/** Keeps its texts in the map handed in, so that a restart can be played with the same one. */
export class HeadlessStorage implements StorageDoor {
  /** Every write throws while this is set. */
  full = false;

  constructor(readonly texts: Map<string, string>) {}

  get(key: string): string | null {
    return this.texts.get(key) ?? null;
  }
  set(key: string, value: string): void {
    if (this.full) throw new Error('The storage is full');
    this.texts.set(key, String(value));
  }
  remove(key: string): void {
    this.texts.delete(key);
  }
  clear(): void {
    this.texts.clear();
  }
}
