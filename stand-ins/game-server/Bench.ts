import {
  BENCH_SLOTS,
  type BenchSlot,
  emptyBench,
  type MergeReply,
  type MergerData,
  type OneKeyMergeReply,
  placedIn,
} from '../../src/merging/benchRecord';
import { LEAST_RESHAPE_QUALITY, type Mergeable, type MergeFamily } from '../../src/merging/MergeFamily';
import { SERVER_ERROR_CODE } from '../../src/net/SERVER_ERROR_CODE';
import { asStacks, type Call } from './Call';
import { text, whole } from './params';
import { Refusal } from './Refusal';

const SLOTS = BENCH_SLOTS.length;
/** A failed merge breaks one material, and with this chance a second. */
const SECOND_BREAK = 0.25;
/** One command merges no more, so that no hoard keeps the server busy. The next tap goes on. */
const MOST_MERGES = 2000;

/** The bench of gems or of runes, for one command. */
export class Bench<Row extends Mergeable> {
  private readonly data: MergerData;

  constructor(
    private readonly call: Call,
    private readonly family: MergeFamily<Row>,
    manager: 'mgrGemstone' | 'mgrRuneExtraction',
    /** Where the server chooses, it prefers what the role has a use for. */
    private readonly isOfUse: (row: Row) => boolean = () => true,
  ) {
    this.data = call.record(manager, { mergerData: emptyBench() }).mergerData;
  }

  add(id: unknown, slot: unknown): BenchSlot {
    const row = this.rowOf(id);
    const idx = whole(slot, 0, SLOTS - 1);
    const slots = this.data.curMergeMaterials;
    if (!this.family.nextOf(row.id)) throw new Refusal(SERVER_ERROR_CODE.ALREADY_MAX_QUALITY);
    if (slots[idx]) throw new Refusal(SERVER_ERROR_CODE.ALREADY_PLACED);
    if (placedIn(slots).some((other) => other !== row.id))
      throw new Refusal(SERVER_ERROR_CODE.NOT_SAME_GEMSTONE);
    this.call.spend([[row.id, 1]]);
    this.set((i) => (i === idx ? { itemId: row.id } : slots[i]));
    return { itemId: row.id };
  }

  remove(slot: unknown): BenchSlot {
    this.giveBack([whole(slot, 0, SLOTS - 1)]);
    return null;
  }

  /** All that lies on the bench goes back into the bag. */
  clear(): MergerData {
    this.giveBack(BENCH_SLOTS);
    return this.data;
  }

  fill(limit?: number): BenchSlot[] {
    const { call, family, data } = this;
    const candidate = family.candidateOf(call.role, data.curMergeMaterials, limit);
    if (!candidate) throw new Refusal(SERVER_ERROR_CODE.NO_ENOUGH_AMOUNT);
    const useful = family.rows.find((row) => family.canMerge(call.role, row, limit) && this.isOfUse(row));
    const itemId = useful && !placedIn(data.curMergeMaterials).includes(candidate) ? useful.id : candidate;
    this.clear();
    call.spend([[itemId, SLOTS]]);
    this.set(() => ({ itemId }));
    return data.curMergeMaterials;
  }

  /** What a failure does not break stays on the bench. */
  merge(): MergeReply {
    const slots = this.data.curMergeMaterials;
    const placed = placedIn(slots);
    const next = this.family.nextOf(placed[0]);
    if (placed.length < SLOTS || !next) throw new Refusal(SERVER_ERROR_CODE.NO_ENOUGH_AMOUNT);
    const breakedIdxs = this.roll(next.quality - 1);
    const bSuccess = breakedIdxs.length === 0;
    this.set((i) => (bSuccess || breakedIdxs.includes(i) ? null : slots[i]));
    if (bSuccess) this.call.grant([{ itemId: next.id, amount: 1 }]);
    return { mergerData: this.data, bSuccess, nextQualityId: next.id, breakedIdxs };
  }

  /** Merges from the lowest quality up, so that what comes out is merged on. */
  mergeAll(limit: number): OneKeyMergeReply {
    const { call, family } = this;
    const low = family.rows.filter(({ quality }) => quality < limit).sort((a, b) => a.quality - b.quality);
    if (low.some(({ id }) => placedIn(this.data.curMergeMaterials).includes(id))) this.clear();

    const changes = new Map<string, number>();
    const change = (id: string, by: number) => changes.set(id, (changes.get(id) ?? 0) + by);
    let [allCount, sucCount] = [0, 0];
    for (const { id, quality } of low) {
      const next = family.nextOf(id);
      while (next && allCount < MOST_MERGES && call.amountOf(id) + (changes.get(id) ?? 0) >= SLOTS) {
        const broken = this.roll(quality).length;
        allCount++;
        change(id, -(broken || SLOTS));
        if (broken) continue;
        sucCount++;
        change(next.id, 1);
      }
    }
    const won = [...changes].filter(([, by]) => by > 0);
    call.spend([...changes].flatMap(([id, by]) => (by < 0 ? [[id, -by] as const] : [])));
    call.grant(asStacks(won));
    return { mergerData: this.data, willGetItems: Object.fromEntries(won), allCount, sucCount };
  }

  /** Turns an item into another kind of the same quality. */
  reshape(id: unknown, tooLow: SERVER_ERROR_CODE): string {
    const { call, family, isOfUse } = this;
    const old = this.rowOf(id);
    if (old.quality < LEAST_RESHAPE_QUALITY) throw new Refusal(tooLow);
    const others = family.rows.filter((row) => row.quality === old.quality && row !== old);
    const pool = others.some(isOfUse) ? others.filter(isOfUse) : others;
    if (!pool.length) throw new Refusal(SERVER_ERROR_CODE.NO_CONFIG);
    call.spend([[old.id, 1], ...family.plan.reshapeCosts()]);
    const { id: itemId } = pool[Math.floor(call.random() * pool.length)];
    call.grant([{ itemId, amount: 1 }]);
    return itemId;
  }

  /** The slots whose material breaks; none for a success. Each failure adds to the bless, and a full one cannot fail. */
  private roll(quality: number): number[] {
    const { call, data } = this;
    const odds = this.family.plan.oddsOf(quality);
    if (!odds) throw new Refusal(SERVER_ERROR_CODE.NO_CONFIG);
    const bless = data.qualityBless[quality] ?? 0;
    const bSuccess = bless >= odds.blessMax || call.chance(odds.mergeSuccessRatio);
    data.qualityBless[quality] = bSuccess ? 0 : bless + 1;
    if (bSuccess) return [];
    const first = Math.floor(call.random() * SLOTS);
    return call.chance(SECOND_BREAK) ? [first, (first + 1) % SLOTS] : [first];
  }

  private rowOf(id: unknown): Row {
    const row = this.family.rowOf(text(id));
    if (!row) throw new Refusal(SERVER_ERROR_CODE.NO_CONFIG);
    return row;
  }

  private giveBack(idxs: readonly number[]): void {
    const slots = this.data.curMergeMaterials;
    this.call.grant(placedIn(idxs.map((i) => slots[i])).map((itemId) => ({ itemId, amount: 1 })));
    this.set((i) => (idxs.includes(i) ? null : slots[i]));
  }

  private set(slotAt: (idx: number) => BenchSlot | undefined): void {
    this.data.curMergeMaterials = BENCH_SLOTS.map((idx) => slotAt(idx) ?? null);
  }
}
