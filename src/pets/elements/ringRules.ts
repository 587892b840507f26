/*
 * Holds the rules of a pet's element ring: these functions read the pet, the role and the tables
 * and change nothing. slotsOf reduces the optional fields of the pet to two counts, lit and
 * locked, and the objections to lighting, locking, unlocking and resetting compare those counts.
 * Locks are kept as a number, not as a set of slots, so the locked slots are the first ones of the
 * ring and locks go on and come off at one end.
 */
import { ITEM_ID } from '../../config/Const';
import { db } from '../../config/db';
import type { Row } from '../../config/tables';
import type { ItemStack } from '../../items/itemTypes';
import type { RoleState } from '../../role/RoleState';
import { ascensionsOf } from '../ascension/ascensionRules';
import { type Costs, PET_ELEMENT_MAX, PET_MAX_LOCK_ELEMENT_NUM, type PetData } from '../PetData';
import { type Objection, objectionToPaying, petBaseConfig, pricesOf } from '../petChecks';

export const ELEMENT_KINDS = [1, 2, 3, 4, 5] as const;
const REFUNDED_SHARE = 0.6;

/** The kinds that are there, the lowest first. */
export function countElements(elements: readonly number[]): [kind: number, count: number][] {
  return [...new Set(elements)].sort((a, b) => a - b).map((kind) => [kind, countOf(elements, kind)]);
}

/** Only a full ring has a combo. Of two with the same priority the earlier row wins. */
export function comboOf(elements: readonly number[]): Row<'pet_element_combo_db'> | undefined {
  if (elements.length < PET_ELEMENT_MAX) return undefined;
  // The ele columns are minimums and a missing one asks for nothing, so one ring can fit several
  // rows and the priority has to decide.
  return Object.values(db.get_pet_element_combo_db())
    .filter((combo) => ELEMENT_KINDS.every((kind) => countOf(elements, kind) >= (combo[`ele${kind}`] ?? 0)))
    .sort((a, b) => b.priority - a.priority)[0];
}

/** Each lock doubles the price of lighting a slot. */
export function lightingScaleOf({ param }: PetData): number {
  // No lock gives 1, three locks give 2 ** 3 = 8.
  return 2 ** (param.lockElementNum ?? 0);
}

export function lightingCostOf(pet: PetData): Costs {
  return pricesOf(petBaseConfig().elementCosts, lightingScaleOf(pet));
}

export function resetCost(): Costs[number] {
  return pricesOf([petBaseConfig().elementResetICost])[0];
}

export function ringRefundOf({ param }: PetData): ItemStack[] {
  // Rounded down: 5 spent give back 3, while 1 spent gives 0 and therefore no stack at all.
  const amount = Math.floor(REFUNDED_SHARE * (param.elementCostNum ?? 0));
  return amount > 0 ? [{ itemId: ITEM_ID.PET_ELEMENT_BASE, amount }] : [];
}

/** The ring opens at the last ascension of the pet's kind. */
export function isRingOpen({ itemId, param }: PetData): boolean {
  return ascensionsOf(itemId).every(({ level }) => level <= (param.geLv ?? 0));
}

export const RING_CLOSED = '宠物升格等级不足！';

export function objectionToLighting(role: RoleState, pet: PetData): Objection {
  // The price comes last, so a closed or full ring is named as the reason even when materials are
  // short too.
  if (!isRingOpen(pet)) return RING_CLOSED;
  if (slotsOf(pet).lit >= PET_ELEMENT_MAX) return '宠物元素共鸣已达上限！';
  return objectionToPaying(role, lightingCostOf(pet));
}

export function objectionToLocking(pet: PetData, slot: number): Objection {
  const { lit, locked } = slotsOf(pet);
  if (locked >= PET_MAX_LOCK_ELEMENT_NUM) return `最多只能锁定${PET_MAX_LOCK_ELEMENT_NUM}个格子！`;
  // The next slot to lock has the index `locked`; it is empty when no more slots are lit than
  // locked.
  if (lit <= locked) return '不能锁定空格子！';
  // Slots count from 0 here but from 1 in the tip: with one lock only slot 1 passes, and any other
  // gets a tip that names slot 2.
  return slot === locked ? undefined : `请先锁定第${locked + 1}个格子！`;
}

export function objectionToUnlocking(pet: PetData, slot: number): Objection {
  const { lit, locked } = slotsOf(pet);
  if (!locked) return '未锁定格子！';
  // As long as an unlocked slot is lit, no lock comes off.
  if (lit !== locked) return '请先重置元素环后再解锁！';
  // Only the last lock can go: with two locks slot 1 passes, and slot 0 gets the tip that names
  // slot 2.
  return slot + 1 === locked ? undefined : `请先解锁第${locked}个格子！`;
}

/** The price is not looked at. */
export function objectionToResetting(pet: PetData): Objection {
  const { lit, locked } = slotsOf(pet);
  if (!lit) return '宠物没有元素共鸣！';
  return lit > locked ? undefined : '当前无可重置点位！';
}

export function slotsOf({ param }: PetData): { lit: number; locked: number } {
  return { lit: param.elements?.length ?? 0, locked: param.lockElementNum ?? 0 };
}

function countOf(elements: readonly number[], kind: number): number {
  return elements.filter((element) => element === kind).length;
}
