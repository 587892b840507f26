import { doors } from './doors';

/** Texts that outlive the program, by key. Its members may be replaced. */
export const storage = {
  /** None when the key is absent. */
  getItem: (key: string): string | null => doors.storage.get(key),
  /** Throws when there is no room. */
  setItem: (key: string, value: string): void => doors.storage.set(key, value),
  removeItem: (key: string): void => doors.storage.remove(key),
  clear: (): void => doors.storage.clear(),
};
