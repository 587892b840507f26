import type { StorageDoor } from '../engine/doors';

/** Nothing is kept where the browser forbids it; the game goes on all the same. */
export const browserStorage: StorageDoor = {
  get: (key) => {
    try {
      return localStorage.getItem(key);
    } catch {
      return null;
    }
  },
  set: (key, value) => localStorage.setItem(key, value),
  remove: (key) => localStorage.removeItem(key),
  clear: () => localStorage.clear(),
};
