interface Entry {
  callback: () => void;
  life: number;
}

/** Callbacks of a resource node, each for every time (life −1) or for the next `life` times. */
export class InstallCallbacks {
  private entries: Entry[] = [];

  add(callback: () => void, life = -1): void {
    this.entries.push({ callback, life });
  }

  run(): void {
    for (const entry of [...this.entries]) {
      entry.callback();
      if (entry.life > 0 && --entry.life === 0)
        this.entries = this.entries.filter((other) => other !== entry);
    }
  }
}
