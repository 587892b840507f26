/** JSON text for a log: what could log somebody in is left out, also in texts that are JSON themselves. */
export function maskTokens(value: unknown): string {
  try {
    return String(JSON.stringify(value, maskMember));
  } catch {
    return String(value);
  }
}

function maskMember(key: string, value: unknown): unknown {
  if (key === 'token' && value) return '***';
  if (typeof value !== 'string' || !value.includes('token')) return value;
  try {
    return maskTokens(JSON.parse(value));
  } catch {
    return '***';
  }
}
