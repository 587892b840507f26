/** The names of the latest calls, this one first, joined by " <- ". */
export function GetCallStackString(depth = 5): string {
  return (new Error().stack ?? '')
    .split('\n')
    .filter((line) => line.includes('at '))
    .slice(0, depth)
    .map((line) => {
      const name = /at ([^ (]*)/.exec(line)?.[1];
      if (!name) return 'unknown';
      return name.includes('/') || name.includes(':') ? '<anonymous>' : name;
    })
    .join(' <- ');
}
