/**
 * True for a scene object (node, component, toolkit object, node of a logic-only battle) that was
 * destroyed. Read off its own mark, so that no low module needs the engine for it.
 */
export function isDestroyed(value: unknown): boolean {
  return typeof value === 'object' && value !== null && (value as { isValid?: unknown }).isValid === false;
}
