import { mgrItems } from '../items/mgrItems';

interface Choosable {
  id: string;
  quality: number;
}

interface Holes<Row> {
  /** What each hole of the piece or the core holds. */
  holes: readonly (string | null | undefined)[];
  /** The hole that is being filled. */
  index: number;
  /** No two holes take things of one kind. */
  kindOf(row: Row): string;
  fits(row: Row): boolean;
}

/** What the player holds and may put into a hole: the best first, equal ones in the table's order. */
export function choicesFor<Row extends Choosable>(
  table: Readonly<Record<string, Row>>,
  { holes, index, kindOf, fits }: Holes<Row>,
): Row[] {
  const rows = Object.values(table);
  const others = holes.filter((_, i) => i !== index);
  const blocked = new Set(rows.filter(({ id }) => others.includes(id)).map(kindOf));
  return rows
    .filter((row) => fits(row) && !blocked.has(kindOf(row)) && mgrItems.getItemAmount(row.id) > 0)
    .sort((a, b) => b.quality - a.quality);
}
