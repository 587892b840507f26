import { type MemberOf, names } from '../../config/enumerations';

/** What the keys of the training ground can do. */
export const KEY_BINDING = names(
  'LEFT',
  'RIGHT',
  'UP',
  'DOWN',
  'ATTACK',
  'SKILL',
  'ROLE_ATK_AUTO',
  'MONSTER_ATK_AUTO',
  'SKILL_WEAPON',
  'SKILL_SHI_PO',
  'PRESET',
);
export type KEY_BINDING = MemberOf<typeof KEY_BINDING>;

/** From action to key, as the developer's keyboard relay describes it: "a", "ctrl+e". */
export type KeyBindings = Record<string, string>;
