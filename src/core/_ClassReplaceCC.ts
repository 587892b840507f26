import { links } from './links';

/** A new copy of a prefab or node. */
export function ccInstantiate<T>(original: T): T {
  return links.engine.ccInstantiate(original);
}

/** False for null, undefined and a destroyed scene object. */
export function ccIsValid<T>(value: T): value is NonNullable<T> {
  return links.engine.ccIsValid(value);
}

/** The build flags; read them inside functions. */
export const BuildFlags = {
  get DEBUG(): boolean {
    return links.engine.DEBUG;
  },
  get DEV(): boolean {
    return links.engine.DEV;
  },
  get EDITOR(): boolean {
    return links.engine.EDITOR;
  },
  get BUILD(): boolean {
    return links.engine.BUILD;
  },
};
