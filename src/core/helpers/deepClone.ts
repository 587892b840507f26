import { getType } from './values';

/** Objects of classes come back as plain records of their fields. Scene nodes are shared, never copied. */
export function deepClone<T>(value: T): T {
  const type = getType(value);
  if (type === 'array') return (value as unknown[]).map(deepClone) as T;
  if (type !== 'object' || isSceneNode(value as object)) return value;
  return Object.fromEntries(
    Object.entries(value as object).map(([key, inner]) => [key, deepClone(inner)]),
  ) as T;
}

/** Told by its members: the verifier copies records too, and loads no engine. */
function isSceneNode(value: object): boolean {
  return 'isValid' in value && 'activeInHierarchy' in value;
}
