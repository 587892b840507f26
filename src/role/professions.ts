import { db } from '../config/db';

/** From a core to the runes in its holes; a free hole holds nothing. */
export type CoreRunes = Record<string, (string | null)[]>;

/** From the profession up to the root of the tree. */
export function professionPath(profession: string | null): string[] {
  const links = Object.values(db.get_role_profession_tree_db()).flatMap((row) => row.professionIds ?? []);
  const parents = new Map(links.map(([parent, child]) => [child, parent]));
  const path: string[] = [];
  for (let id = profession ?? undefined; id && !path.includes(id); id = parents.get(id)) path.push(id);
  return path;
}

/** The skills of the cores on the way, deepest first, then that of the last rune of each category. */
export function professionEntryIds(profession: string | null, coreRunes: CoreRunes): string[] {
  const coreSkills = professionPath(profession).flatMap((id) => {
    const coreId = db.get_from_role_profession_db(id)?.unlockCoreId;
    return (coreId && db.get_from_role_core_db(coreId)?.skillId) || [];
  });
  const runes = Object.values(coreRunes).flatMap((holes) =>
    holes.flatMap((runeId) => (runeId && db.get_from_rune_db(runeId)) || []),
  );
  return [...coreSkills, ...new Map(runes.map(({ category, skillId }) => [category, skillId])).values()];
}
