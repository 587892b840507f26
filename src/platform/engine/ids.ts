let last = 0;

/** A text id that no other node, component or asset of this run has. */
export function nextId(prefix: string): string {
  return `${prefix}${++last}`;
}
