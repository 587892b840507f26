import { Cached } from '../core/Cached';
import type { RoleState } from '../role/RoleState';
import { BENCH_SLOTS, type BenchSlot, placedIn } from './benchRecord';

export interface Mergeable {
  id: string;
  name: string;
  icon: string;
  desc: string;
  quality: number;
}

interface FamilyPlan<Row> {
  table(): Readonly<Record<string, Row>>;
  /** Merging keeps the kind and raises the quality; reshaping keeps the quality and changes the kind. */
  kindOf(row: Row): string;
  oddsOf(quality: number): { mergeSuccessRatio: number; blessMax: number } | null | undefined;
  reshapeCosts(): readonly (readonly [itemId: string, amount: number])[];
  /** Which of the bench's things a one-key action may go on with, if there are enough of it. */
  continuedOf(slots: readonly BenchSlot[], isBelowLimit: (id: string) => boolean): string | undefined;
}

/** One-key merging takes only what is below this quality. */
export const ONE_KEY_MERGE_LIMIT = 4;
export const LEAST_RESHAPE_QUALITY = 8;

/** Gems or runes: the tables of things that merge three into one, as client and stand-in both read them. */
export class MergeFamily<Row extends Mergeable = Mergeable> {
  private readonly index = new Cached(() => {
    const rows = Object.values(this.plan.table());
    const byKind = new Map<string, Map<number, Row>>();
    for (const row of rows) {
      const kind = this.plan.kindOf(row);
      byKind.set(kind, (byKind.get(kind) ?? new Map()).set(row.quality, row));
    }
    return { rows, byKind, maxQuality: Math.max(0, ...rows.map(({ quality }) => quality)) };
  });

  constructor(readonly plan: FamilyPlan<Row>) {}

  /** Must be called when the tables have been loaded anew. */
  reindex(): void {
    this.index.markStale();
  }

  get rows(): readonly Row[] {
    return this.index.value.rows;
  }

  get kinds(): string[] {
    return [...this.index.value.byKind.keys()];
  }

  get maxQuality(): number {
    return this.index.value.maxQuality;
  }

  rowOf(id: string | null | undefined): Row | undefined {
    const table = this.plan.table();
    return id && Object.hasOwn(table, id) ? table[id] : undefined;
  }

  rowAt(kind: string, quality: number): Row | undefined {
    return this.index.value.byKind.get(kind)?.get(quality);
  }

  /** What three of it merge into. */
  nextOf(id: string | null | undefined): Row | undefined {
    const row = this.rowOf(id);
    return row && this.rowAt(this.plan.kindOf(row), row.quality + 1);
  }

  /** Whether the bag holds enough of the thing for a merge. */
  canMerge(role: RoleState, { id, quality }: Row, limit = this.maxQuality): boolean {
    return quality < Math.min(limit, this.maxQuality) && role.amountOf(id) >= BENCH_SLOTS.length;
  }

  /** The thing that a one-key action begins with. */
  candidateOf(role: RoleState, slots: readonly BenchSlot[], limit = this.maxQuality): string | undefined {
    const isBelowLimit = (id: string): boolean =>
      (this.rowOf(id)?.quality ?? Infinity) < Math.min(limit, this.maxQuality);
    const placed = this.plan.continuedOf(slots, isBelowLimit);
    if (placed && role.amountOf(placed) + placedIn(slots).length >= BENCH_SLOTS.length) return placed;
    return this.rows.find((row) => this.canMerge(role, row, limit))?.id;
  }
}
