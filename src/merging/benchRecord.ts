export const BENCH_SLOTS = [0, 1, 2] as const;

/** A thing on the bench has left the bag. */
export type BenchSlot = { itemId: string } | null;

export interface MergerData {
  curMergeMaterials: BenchSlot[];
  /** By the quality of the materials. */
  qualityBless: Record<number, number>;
}

export interface MergeReply {
  mergerData: MergerData;
  bSuccess: boolean;
  nextQualityId: string;
  breakedIdxs: number[];
}

export interface OneKeyMergeReply {
  mergerData: MergerData;
  willGetItems: Record<string, number>;
  allCount: number;
  sucCount: number;
}

export const emptyBench = (): MergerData => ({ curMergeMaterials: [], qualityBless: {} });

/** The ids in the filled slots. */
export function placedIn(slots: readonly BenchSlot[]): string[] {
  return slots.flatMap((slot) => slot?.itemId ?? []);
}
