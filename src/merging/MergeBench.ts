/*
 * Runs the client side of a three-slot merging bench for gems or runes, told apart by the plan it
 * is given. The bench itself stores nothing: slots and blessings live in the keeper's mergerData,
 * and the getters read them anew. An operation first checks what it needs of slots, bag and
 * tables; if that passes, an exclusive request goes out, and the reply's record or slots replace
 * the keeper's. Reshaping alone leaves the bench untouched.
 */
import { ERROR_CODE } from '../config/ERROR_CODE';
import { mgrItems } from '../items/mgrItems';
import { refuse, refuseWithTip } from '../net/operation';
import type { Empty, Protocol } from '../net/Protocol';
import { type RequestOptions, request } from '../net/request';
import { ownRole } from '../role/ownRole';
import { mgrTip } from '../ui/feedback/mgrTip';
import { BENCH_SLOTS, type BenchSlot, type MergerData, placedIn } from './benchRecord';
import { LEAST_RESHAPE_QUALITY, type MergeFamily, ONE_KEY_MERGE_LIMIT } from './MergeFamily';

const MERGE_FAILED = '合成失败！';

export type Done = (ok: boolean) => void;
/**
 * Here ok tells that the request went through, not that the merge succeeded; a failed merge can
 * still come with ok true and the numbers of its broken slots.
 */
export type MergeDone = (ok: boolean, brokenSlots: number[]) => void;
/** The code may be the server's own. */
export type ReshapeDone = (ok: boolean, code: number, newId?: string) => void;

/**
 * Picks the protocol's commands by their ending: Named<'merge'> gives 'gemstone_merge' and
 * 'rune_merge'.
 */
type Named<Ending extends string> = Extract<keyof Protocol, `${'gemstone' | 'rune'}_${Ending}`>;

export interface BenchPlan {
  family: MergeFamily;
  /** The manager that keeps the bench's record. */
  keeper: { mergerData: MergerData };
  /** What tips call the things. */
  noun: string;
  commands: {
    add: Named<'add_merge_material'>;
    remove: Named<'remove_merge_material'>;
    merge: Named<'merge'>;
    fill: Named<`one_key_add_${string}`>;
    mergeAll: Named<'one_key_merge'>;
    reshape: Named<'convert'>;
  };
  payloadOf(id: string): { gemstoneId: string } | { runeId: string };
  tooLowToReshape: ERROR_CODE;
  /** What a one-key merge has won is shown the best first, not in the reply's order. */
  bSortsWinnings: boolean;
}

/** Three slots whose things merge into one of the next quality. It changes only with the server's replies. */
export class MergeBench {
  constructor(readonly plan: BenchPlan) {}

  get slots(): readonly BenchSlot[] {
    return this.plan.keeper.mergerData.curMergeMaterials ?? [];
  }

  /**
   * The first thing placed stands for the whole bench, since add lets in only one id at a time.
   */
  get materialId(): string | null {
    return placedIn(this.slots)[0] ?? null;
  }

  get filled(): number {
    return placedIn(this.slots).length;
  }

  /** -1 when all are filled. */
  get freeSlot(): number {
    return BENCH_SLOTS.findIndex((idx) => !this.slots[idx]);
  }

  get successRate(): number {
    return this.odds?.mergeSuccessRatio ?? 0;
  }

  /** From 0 to 1. */
  get blessShare(): number {
    // Blessing is kept per quality: 30 gathered of a blessMax of 120 gives 0.25. A blessMax that
    // is 0 or missing gives 0 and avoids the division.
    const { odds } = this;
    return odds?.blessMax
      ? (this.plan.keeper.mergerData.qualityBless?.[odds.quality] ?? 0) / odds.blessMax
      : 0;
  }

  /** The best quality among the things in the bag; 0 for none. */
  get bestHeldQuality(): number {
    const held = this.plan.family.rows.filter(({ id }) => mgrItems.getItemAmount(id) > 0);
    // The leading 0 is the answer when nothing is held, where Math.max alone would give -Infinity.
    return Math.max(0, ...held.map(({ quality }) => quality));
  }

  /** This and the operations below answer true when the command was sent. */
  add(id: string, idx: number, done?: Done): boolean {
    const objection = this.objectionTo(id, idx);
    if (objection) return refuseWithTip(objection, done);
    const { commands, payloadOf } = this.plan;
    request(commands.add, { ...payloadOf(id), idx }, this.takingSlot(idx, '放入失败！', done));
    return true;
  }

  remove(idx: number, done?: Done): boolean {
    if (!this.slots[idx]) return decline(done);
    request(this.plan.commands.remove, { idx }, this.takingSlot(idx, '取下失败！', done));
    return true;
  }

  /** @param limit of the materials' quality; the server is told it only where one is given */
  fill(limit: number | undefined, done?: Done): boolean {
    if (!this.plan.family.candidateOf(ownRole, this.slots, limit)) return decline(done);
    request(this.plan.commands.fill, limitPayload(limit), {
      exclusive: true,
      failTip: '放入失败！',
      onOk: (_, { data }) => this.takeSlots(data ?? this.slots),
      done: (ok) => done?.(ok),
    });
    return true;
  }

  merge(done?: MergeDone): void {
    if (this.freeSlot >= 0) {
      refuseWithTip('材料不足！', () => done?.(false, []));
      return;
    }
    // Carries the broken slots from onOk to done, which is handed only ok.
    let broken: number[] = [];
    request(
      this.plan.commands.merge,
      {},
      {
        exclusive: true,
        failTip: MERGE_FAILED,
        onOk: ({ mergerData, bSuccess, nextQualityId, breakedIdxs }) => {
          this.take(mergerData);
          if (bSuccess && nextQualityId) mgrTip.addGotItemTip(nextQualityId, 1);
          broken = breakedIdxs ?? [];
        },
        done: (ok) => done?.(ok, broken),
      },
    );
  }

  mergeAll(limit: number | undefined, done?: Done): boolean {
    const { family, commands, noun } = this.plan;
    // Without a limit the check uses 4, so a thing of quality 3 may go and one of quality 4 may
    // not, while the payload leaves the limit out.
    if (!family.candidateOf(ownRole, this.slots, limit ?? ONE_KEY_MERGE_LIMIT)) return decline(done);
    request(commands.mergeAll, limitPayload(limit), {
      exclusive: true,
      failTip: MERGE_FAILED,
      onOk: ({ mergerData, willGetItems, allCount = 0, sucCount = 0 }) => {
        this.take(mergerData);
        this.showWinnings(willGetItems ?? {});
        mgrTip.showMsgTip(
          allCount ? `成功${sucCount}次，失败${allCount - sucCount}次` : `一键合成可合成4阶以下${noun}`,
        );
      },
      done: (ok) => done?.(ok),
    });
    return true;
  }

  /**
   * Refusals are told as codes, in this order: the thing must be held, be of quality 8 or more,
   * and its costs be covered. An id without a row counts as quality 0 and is refused as too low.
   */
  reshape(id: string, done?: ReshapeDone): void {
    const { family, commands, payloadOf, tooLowToReshape } = this.plan;
    if (mgrItems.getItemAmount(id) <= 0) refuse(ERROR_CODE.NO_ITEM, done);
    else if ((family.rowOf(id)?.quality ?? 0) < LEAST_RESHAPE_QUALITY) refuse(tooLowToReshape, done);
    else if (mgrItems.findLacking(family.plan.reshapeCosts())) refuse(ERROR_CODE.CONSUME_NOT_ENOUGH, done);
    else {
      let newId: string | undefined;
      request(commands.reshape, payloadOf(id), {
        exclusive: true,
        onOk: (_, { data }) => {
          newId = data ?? undefined;
        },
        done: (ok, code) => done?.(ok, code, newId),
      });
    }
  }

  private get odds() {
    const { family } = this.plan;
    const material = family.rowOf(this.materialId);
    return material && { ...family.plan.oddsOf(material.quality), quality: material.quality };
  }

  /**
   * Gives the first objection that applies, or undefined when the thing may be placed. The top
   * quality is barred because there is nothing further to merge into, and a thing unlike those
   * already placed is barred so that the bench holds one id only.
   */
  private objectionTo(id: string, idx: number): string | undefined {
    const { family, noun } = this.plan;
    const row = family.rowOf(id);
    if (!row) return `不是${noun}`;
    if (row.quality === family.maxQuality) return '已是最大品质';
    if (mgrItems.getItemAmount(id) <= 0) return '材料数量不足！';
    if (this.slots[idx]) return '已放置';
    if (!BENCH_SLOTS.some((slot) => slot === idx)) return '不合法';
    return placedIn(this.slots).some((other) => other !== id) ? `需要放置同一种${noun}！` : undefined;
  }

  private takingSlot(idx: number, failTip: string, done?: Done): RequestOptions<BenchSlot> {
    return {
      exclusive: true,
      failTip,
      // Rebuilds the whole row with one slot changed: with 'a' in slot 0 and a reply of 'a' for
      // slot 1, the row becomes 'a', 'a', null. A reply without data empties the slot.
      onOk: (_, { data }) =>
        this.takeSlots(BENCH_SLOTS.map((i) => (i === idx ? data : this.slots[i]) ?? null)),
      done: (ok) => done?.(ok),
    };
  }

  private takeSlots(slots: readonly BenchSlot[]): void {
    // Spreads the old record first, so the blessings stay when only the slots change.
    this.take({ ...this.plan.keeper.mergerData, curMergeMaterials: [...slots] });
  }

  private take(mergerData: MergerData | undefined): void {
    if (mergerData) this.plan.keeper.mergerData = mergerData;
  }

  private showWinnings(amounts: Readonly<Record<string, number>>): void {
    const { family, bSortsWinnings } = this.plan;
    const items = Object.entries(amounts).map(([itemId, amount]) => ({ itemId, amount }));
    const qualityOf = (id: string): number => family.rowOf(id)?.quality ?? 0;
    if (bSortsWinnings) items.sort((a, b) => qualityOf(b.itemId) - qualityOf(a.itemId));
    if (items.length) mgrTip.addGotItemTips(items);
  }
}

function decline(done?: Done): false {
  done?.(false);
  return false;
}

/**
 * Tests for undefined and not for a falsy value, so a limit of 0 is still sent.
 */
function limitPayload(maxInputQuality: number | undefined) {
  return maxInputQuality === undefined ? ({} as Empty) : { maxInputQuality };
}
