import { DROP_MODE } from '../../config/Const';
import { db } from '../../config/db';
import type { Row } from '../../config/tables';
import { RoundTableProbability } from '../../core/helpers/random';
import { exact } from '../../core/helpers/rounding';
import type { RoleState } from '../../role/RoleState';
import { DROP_NONE_REPEAT_MODE, DROP_OUTPUT_TYPE, type DropInfo, type DropResult } from './dropTypes';

export type DropRow = Row<'drop_db'>;
type DropCell = Pick<DropRow, 'id' | 'dropIndex'>;

export interface DropChoice {
  /** Judges a row by the item of its first entry. */
  filter?: ((itemId: string) => unknown) | null;
  /** Answers the row to use instead, such as a copy with a higher chance. Nested drops do not see it. */
  rewrite?: ((row: DropRow) => DropRow) | null;
}

/** Turns drop ids into items, for the client and the server alike. It changes nothing but the record that it is given. */
export class DropRoller {
  /** The drop ids from the outermost to the one being rolled. */
  private readonly rolling: string[] = [];

  /** @param draw from 0 to below 1 */
  constructor(
    private readonly role: Pick<RoleState, 'holds' | 'amountOf'>,
    private readonly dropInfo: DropInfo,
    private readonly draw: () => number,
  ) {}

  roll(dropId: string | null | undefined, choice: DropChoice = {}): DropResult {
    const result: DropResult = { dropIndex: -1, items: [] };
    if (!dropId) return result;
    const [first] = rowsOf(dropId);
    if (!first) {
      console.error(`掉落配置异常：在drop表中，id为${dropId}的掉落物，序号为0的掉落物不存在`);
      return result;
    }
    if (this.rolling.includes(dropId)) {
      console.error(`掉落配置异常：掉落物循环引用 ${[...this.rolling, dropId].join(' > ')}`);
      return result;
    }

    for (const row of this.choose(first.type, this.select(dropId, first.type, choice))) {
      result.dropIndex = row.dropIndex;
      result.items.push(...this.rollRow(row));
    }
    if (first.output_type === DROP_OUTPUT_TYPE.DROP) {
      this.rolling.push(dropId);
      result.items = result.items.flatMap(({ itemId, amount }) =>
        Array.from({ length: amount }, () => this.roll(itemId, { filter: choice.filter }).items).flat(),
      );
      this.rolling.pop();
    }
    return result;
  }

  /** The drop's rows that take part in a roll. */
  select(dropId: string, mode: DROP_MODE, { filter, rewrite }: DropChoice = {}): DropRow[] {
    return rowsOf(dropId)
      .map((row) => rewrite?.(row) ?? row)
      .filter(
        (row) =>
          (!filter || filter(row.dropItems[0]?.[0])) &&
          this.role.holds(row.condition) &&
          (mode !== DROP_MODE.LIMITTABLE || this.countOf(row) < row.count),
      );
  }

  countOf({ id, dropIndex }: DropCell): number {
    return this.dropInfo[id]?.record?.[dropIndex]?.count ?? 0;
  }

  hasDropped({ id, dropIndex }: DropCell, itemId: string): boolean {
    return !!this.dropInfo[id]?.record?.[dropIndex]?.itemIds?.includes(itemId);
  }

  noteDrop(cell: DropCell, itemId: string): void {
    if (this.hasDropped(cell, itemId)) return;
    const { record } = (this.dropInfo[cell.id] ??= { freeCount: 0, lastFreeRefreshTime: 0, record: {} });
    (record[cell.dropIndex] ??= { count: 0, itemIds: [] }).itemIds.push(itemId);
  }

  /** Yields one row at a time, so that each is rolled before the next one draws. */
  private *choose(mode: DROP_MODE, rows: readonly DropRow[]): Generator<DropRow> {
    if (mode === DROP_MODE.NORMAL) {
      for (const row of rows) if (this.comesUp(row.dropProbability)) yield row;
      return;
    }
    if (!rows.length) return;
    const total = rows.reduce((sum, row) => sum + row.dropProbability, 0);
    if (mode === DROP_MODE.TABLE || (mode === DROP_MODE.RATIOTABLE && this.comesUp(total))) {
      const row = RoundTableProbability(rows, 'dropProbability', this.draw);
      if (row) yield row;
    }
  }

  private rollRow(row: DropRow): DropResult['items'] {
    if (!this.role.holds(row.condition)) return [];
    const { G, L } = DROP_NONE_REPEAT_MODE;
    const rule = row.noneRepeatMode;
    const isRepeat = (itemId: string): boolean =>
      rule === L ? this.hasDropped(row, itemId) : rule === G && this.role.amountOf(itemId) > 0;
    const candidates = row.dropItems
      .filter(([itemId, , , , condition]) => this.role.holds(condition) && !isRepeat(itemId))
      .map(([itemId, minAmount, maxAmount, weight]) => ({ itemId, minAmount, maxAmount, weight }));

    const items: DropResult['items'] = [];
    for (let picks = 0; picks < row.dropAmount; picks++) {
      const picked = RoundTableProbability(candidates, 'weight', this.draw);
      if (!picked) break;
      const { itemId, minAmount, maxAmount } = picked;
      if (rule === L) this.noteDrop(row, itemId);
      if (rule === L || rule === G) candidates.splice(candidates.indexOf(picked), 1);
      const amount = this.wholeFrom(minAmount, maxAmount);
      const item = db.get_from_item_db(itemId, true);
      if (item && !item.bHaveUUID) items.push({ itemId, amount });
      else items.push(...Array.from({ length: amount }, () => ({ itemId, amount: 1 })));
    }
    return items;
  }

  /** In whole per cent. Unrounded, 100 × 0.29 would be a little less than 29. */
  private comesUp(chance: number): boolean {
    return this.wholeFrom(1, 100) <= exact(100 * chance);
  }

  private wholeFrom(least: number, most: number): number {
    return Math.floor(this.draw() * (most - least + 1) + least);
  }
}

function rowsOf(dropId: string): readonly DropRow[] {
  const drops = db.get_drop_db();
  return Object.hasOwn(drops, dropId) ? drops[dropId] : [];
}
