/**
 * What two records of a battle must share: the frames, draws, ids and actors. Left out are the lines that
 * only say how a battle was run (its header, the player's taps) and the commands that are still to come.
 */
export function comparable(lines: readonly string[]): string[] {
  return lines
    .filter(
      (line) =>
        line.startsWith('frame:') ||
        /^frame】\d+\|(?:rnd|UUID|mapActor|addDropItem|addThrowItem):/.test(line),
    )
    .map((line) =>
      line.startsWith('frame:') ? line.replace(/(?:\|\d+:(?:[A-Za-z]+,[^,|]*,)+)+$/, '') : line,
    );
}

/** Names the first frame and value in which two records part; null when they are the same. */
export function firstDifference(expected: readonly string[], actual: readonly string[]): string | null {
  const [a, b] = [comparable(expected), comparable(actual)];
  if (!a.length) return 'nothing was recorded';
  for (let i = 0; i < Math.max(a.length, b.length); i++) {
    if (a[i] === b[i]) continue;
    const frame = frameOf(a[i] ?? b[i]);
    if (a[i] === undefined || b[i] === undefined) {
      return `frame ${frame}: one record ends, the other goes on with ${a[i] ?? b[i]}`;
    }
    const [left, right] = [a[i].split('|'), b[i].split('|')];
    const at = left.findIndex((value, j) => value !== right[j]);
    const place = at < 0 ? left.length : at;
    return `frame ${frame}: ${left[place] ?? 'nothing'} against ${right[place] ?? 'nothing'}\n  ${a[i]}\n  ${b[i]}`;
  }
  return null;
}

export function frameOf(line: string): number {
  return Number(/^frame(?::|】)(\d+)/.exec(line)?.[1]);
}

/** The hash and the number of the lines that two records must share. */
export function hashOf(lines: readonly string[]): string {
  const shared = comparable(lines);
  let hash = 0;
  for (const line of shared) {
    for (let i = 0; i < line.length; i++) hash = Math.imul(hash ^ line.charCodeAt(i), 0x01000193);
  }
  return `${shared.length}:${(hash >>> 0).toString(16)}`;
}
