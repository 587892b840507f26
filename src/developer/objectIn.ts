import { isObject } from '../core/helpers/values';

/** Nothing for a text that is not the JSON of an object. */
export function objectIn(text: string): Record<string, any> | undefined {
  try {
    const value = JSON.parse(text);
    return isObject(value) ? value : undefined;
  } catch {
    return undefined;
  }
}
