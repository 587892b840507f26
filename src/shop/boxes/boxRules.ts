import { db } from '../../config/db';
import { type MemberOf, names } from '../../config/enumerations';
import type { Row } from '../../config/tables';
import type { Cost } from '../../items/costs';

export const BOX_LOTTERY_CATEGORY = names('PROP', 'GEMSTONE', 'RUNE');
export type BOX_LOTTERY_CATEGORY = MemberOf<typeof BOX_LOTTERY_CATEGORY>;

export type BoxLevel = Row<'box_lottery_level_db'>;

/** What the server keeps of one kind of box. */
export interface BoxData {
  /** Towards the next level. */
  exp: number;
  /** Boxes since the last one that met the small or the big guarantee. */
  smallMGCounter: number;
  bigMGCounter: number;
  level: number;
  lastAdTime: number;
}

export interface BoxRate {
  /** An item, or a drop that is rolled in turn. */
  id: string;
  quality: number;
  weight: number;
  ratio: number;
}

export interface Guarantee {
  counter: 'smallMGCounter' | 'bigMGCounter';
  /** So many boxes in a row hold at least one of the `rates`. */
  boxes: number;
  rates: BoxRate[];
}

export function newBoxData(): BoxData {
  return { exp: 0, smallMGCounter: 0, bigMGCounter: 0, level: 1, lastAdTime: 0 };
}

export function hasNextBoxLevel(category: BOX_LOTTERY_CATEGORY, level: number): boolean {
  return !!db.get_from_box_lottery_level_db(category, level + 1, true);
}

/** A player who lacks the primary cost pays the secondary one. */
export function boxCostsOf(level: BoxLevel, boxes: 1 | 10): [primary: Cost, secondary: Cost] {
  return boxes === 1
    ? [level.consumeOneTimes, level.consumeOneTimesSecondary]
    : [level.consumeTenTimes, level.consumeTenTimesSecondary];
}

/** The last character of an entry's id is its quality. */
export function boxRatesOf({ dropId }: BoxLevel): BoxRate[] {
  const entries = db.get_drop_db()[dropId]?.[0]?.dropItems ?? [];
  const total = entries.reduce((sum, entry) => sum + entry[3], 0);
  return entries.map(([id, , , weight]) => ({
    id,
    quality: Number(id.slice(-1)),
    weight,
    ratio: total ? weight / total : 0,
  }));
}

/** The rarer one comes first. */
export function boxGuaranteesOf(level: BoxLevel): Guarantee[] {
  const config = db.get_from_box_base_config_db(1);
  const rates = boxRatesOf(level);
  return (['bigMG', 'smallMG'] as const).flatMap((field) => {
    const [boxes, entries] = config?.[field] ?? [];
    return boxes && entries && rates.length
      ? { counter: `${field}Counter` as const, boxes, rates: rates.slice(-entries) }
      : [];
  });
}
