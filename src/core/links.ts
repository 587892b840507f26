import type { EngineLink } from './EngineLink';

/**
 * The one way up: low modules reach the classes above them through this record.
 * Each class declares and fills its own place on the last lines of its module, so a low module loads alone
 * and a test gets the real class by importing it. Read it inside functions only.
 * `net/`, `ui/`, the avatars and the battle core read it too; features import each other.
 */
export interface Links {
  engine: EngineLink;
}

export const links = {} as Links;
