import { EQUIPMENT_LOCK_STATE } from '../config/Const';
import { db } from '../config/db';
import type { EquipmentData } from '../equipment/EquipmentData';
import { mgrEquipment } from '../equipment/mgrEquipment';
import type { ItemStack } from '../items/itemTypes';
import { mgrRole } from '../role/mgrRole';

// Chooses what the role page's one-key break-down takes, and holds the limits that the player can set for it.

/** Pieces of this level and above are too rare to be judged by fight power alone. */
const FIRST_KEPT_LEVEL = 7;
const LAST_LISTED_LEVEL = 100;
const SPARE_PIECES_FOR_GUIDE = 2;

const rowOf = ({ itemId }: ItemStack) => db.get_from_equipment_db(itemId, true);

/** The list may begin with other items. The unlocked pieces behind them are returned, the last one first. */
function unlockedPiecesOf(stacks: readonly ItemStack[]): EquipmentData[] {
  const pieces = stacks.slice(stacks.findLastIndex((stack) => !rowOf(stack)) + 1) as EquipmentData[];
  return pieces.reverse().filter(({ param }) => param.lockState !== EQUIPMENT_LOCK_STATE.lock);
}

export function piecesToBreak(stacks: readonly ItemStack[]): EquipmentData[] {
  const levelLimit = mgrEquipment.getLevelLimit();
  const qualityLimit = mgrEquipment.getQualityLimit();
  const bByLimits = mgrRole.getAwakeningLevel() > 0 && (levelLimit > 0 || qualityLimit > 0);
  const isWithin = (value: number, limit: number): boolean => !limit || value <= limit;
  return unlockedPiecesOf(stacks).filter((piece) => {
    const { level } = rowOf(piece)!;
    if (bByLimits) return isWithin(piece.param.quality, qualityLimit) && isWithin(level, levelLimit);
    return level < FIRST_KEPT_LEVEL && mgrEquipment.getFightPowerChange(piece) <= 0;
  });
}

/** Whether there are enough weak pieces to teach breaking them down. Only main values are compared. */
export function hasSparePieces(stacks: readonly ItemStack[]): boolean {
  const batch = mgrRole.getBatchData();
  const power = mgrRole.calcFightPower(batch);
  const spare = unlockedPiecesOf(stacks).filter((piece) => {
    const worn = mgrEquipment.getEquipmentBaseAttrByPart(rowOf(piece)!.part);
    return mgrRole.calcFightPower(batch, mgrEquipment.getEquipmentBaseAttr(piece), worn) <= power;
  });
  return spare.length >= SPARE_PIECES_FOR_GUIDE;
}

export interface BreakLimit {
  /** Highest first, without 0, which is no limit. */
  values(): number[];
  nameOf(value: number): string;
  get(): number;
  set(value: number, done: (ok: boolean) => void): void;
}

export type BreakType = 'level' | 'quality';

const highestFirst = (values: number[]): number[] => values.sort((a, b) => b - a);

export const BREAK_LIMITS: Readonly<Record<BreakType, BreakLimit>> = {
  level: {
    values: () =>
      highestFirst(
        Object.values(db.get_equipment_level_db()).flatMap(({ id }) =>
          id > 1 && id <= LAST_LISTED_LEVEL ? id : [],
        ),
      ),
    nameOf: (id) => (id ? `${db.get_from_equipment_level_db(id)?.equipLevel ?? ''}及以下` : '等级不限制'),
    get: () => mgrEquipment.getLevelLimit(),
    set: (id, done) => mgrEquipment.setLevelLimit(id, done),
  },
  quality: {
    values: () => highestFirst(Object.values(db.get_equipment_quality_db()).map(({ quality }) => quality)),
    nameOf: (quality) =>
      quality ? `${db.get_from_equipment_quality_db(quality)?.name ?? ''}及以下` : '品质不限制',
    get: () => mgrEquipment.getQualityLimit(),
    set: (quality, done) => mgrEquipment.setQualityLimit(quality, done),
  },
};
