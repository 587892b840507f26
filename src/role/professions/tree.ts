import { db } from '../../config/db';
import { ERROR_CODE } from '../../config/ERROR_CODE';
import { Cached } from '../../core/Cached';
import { DAY_S } from '../../core/helpers/calendar';
import type { RoleState } from '../RoleState';

export interface ProfessionNode {
  profession: string;
  parent: ProfessionNode | null;
  childs: ProfessionNode[];
}

type Id = string | null | undefined;

/** The category of the root, which belongs to neither line. */
export const ROOT_CATEGORY = 'default';
export const SECOND_LINE = 'profession_2';

/** The nodes in the order of their first mention. */
export const professionMap = new Cached(() => {
  const nodes = new Map<string, ProfessionNode>();
  const mention = (profession: string): ProfessionNode => {
    if (!nodes.has(profession)) nodes.set(profession, { profession, parent: null, childs: [] });
    return nodes.get(profession)!;
  };
  for (const { professionId1, professionIds = [] } of Object.values(db.get_role_profession_tree_db())) {
    if (professionId1) mention(professionId1);
    for (const [parent, child] of professionIds.map((pair) => pair.map(mention))) {
      if (!parent.childs.includes(child)) parent.childs.push(child);
      child.parent = parent;
    }
  }
  return nodes;
});

export function nodeOf(profession: Id): ProfessionNode | undefined {
  return profession ? professionMap.value.get(profession) : undefined;
}

export function professionRow(profession: Id) {
  return profession ? db.get_from_role_profession_db(profession) : undefined;
}

/** The core that comes with the profession. */
export function coreRow(profession: Id) {
  const coreId = professionRow(profession)?.unlockCoreId;
  return coreId ? db.get_from_role_core_db(coreId) : undefined;
}

/** One line's professions, in the table's order. */
export function professionsIn(category: string | undefined) {
  return Object.values(db.get_role_profession_db()).filter((row) => row.category === category);
}

export function childrenOf(profession: Id): string[] {
  return nodeOf(profession)?.childs.map((child) => child.profession) ?? [];
}

export function parentOf(profession: Id): string | undefined {
  return nodeOf(profession)?.parent?.profession;
}

/** From the profession up to the root. */
export function professionPath(profession: Id): string[] {
  const path: string[] = [];
  for (let id = profession; id && !path.includes(id); id = parentOf(id)) path.push(id);
  return path;
}

/** The root's is 0. */
export function depthOf(profession: Id): number {
  return Math.max(0, professionPath(profession).length - 1);
}

/** The cores on the way to the profession, the deepest first. */
export function coreIdsOf(profession: Id): string[] {
  return professionPath(profession).flatMap((id) => professionRow(id)?.unlockCoreId || []);
}

/** Tiers are told apart by the awakening that they need. */
export function hasReachedTier(profession: Id, other: string): boolean {
  const needed = (id: Id): number => professionRow(id)?.needAwakeningLevel ?? 0;
  return needed(profession) >= needed(other);
}

/** Another profession of the same depth, in the given category. */
export function counterpartOf(profession: Id, category: string): string | null {
  const depth = depthOf(profession);
  const found = [...professionMap.value.keys()].find(
    (id) => id !== profession && depthOf(id) === depth && professionRow(id)?.category === category,
  );
  return found ?? null;
}

export function checkTransfer(role: RoleState, target: string): ERROR_CODE {
  const { profession, awakeningLevel = 0 } = role.record('mgrRole');
  if (!nodeOf(target)) return ERROR_CODE.INVALID_PARAM;
  if (!childrenOf(profession).includes(target)) return ERROR_CODE.LOCKED;
  const needed = professionRow(target)?.needAwakeningLevel ?? 0;
  return needed > awakeningLevel ? ERROR_CODE.CONDITION_NOT_MEET : ERROR_CODE.SUCCESS;
}

/** Seconds until the role may change its line again; 0 or less when it may. */
export function reTransferWaitS(role: RoleState, nowS: number): number {
  const { lastProfessionTransferTime = 0 } = role.record('mgrRole');
  return (
    (db.get_from_game_base_config_db(1)?.transferCdDay ?? 0) * DAY_S - (nowS - lastProfessionTransferTime)
  );
}
