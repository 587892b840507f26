/** Rates are whole numbers of this many parts. */
const WHOLE = 10_000;

export interface Rate<Entry> {
  entry: Entry;
  ratio: number;
}

/** Smallest first. The last entry takes what rounding has left, so that the rates add up to the whole. */
export function ratesOf<Entry>(entries: readonly Entry[], weightOf: (entry: Entry) => number): Rate<Entry>[] {
  const sum = entries.reduce((total, entry) => total + weightOf(entry), 0);
  let left = WHOLE;
  return entries
    .map((entry, i) => {
      const ratio = i === entries.length - 1 ? left : Math.round((weightOf(entry) * WHOLE) / (sum || 1));
      left -= ratio;
      return { entry, ratio };
    })
    .sort((a, b) => a.ratio - b.ratio);
}

export function ratioText(ratio: number): string {
  return `${(ratio / 100).toFixed(2)}%`;
}
