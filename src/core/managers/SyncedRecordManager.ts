import { isBusy, unasked } from '../../net/request';
import { Timer } from '../flow/Timer';
import { WillResetRecordManager } from './WillResetRecordManager';

/** The link takes eight commands a second. Half of that is left to the player. */
const MOST_SYNCS_A_SECOND = 4;
/** A little longer than the link's second, since timers are not exact. */
const WINDOW_MS = 1100;
/** Between two syncs when the first has not helped. */
const LONGEST_REST_MS = 30_000;

/** The stale managers whose turn has not come, longest waiting first. */
const waiting = new Set<typeof SyncedRecordManager>();
let recentSyncsMs: number[] = [];
/** The last sync was refused, so that they go out one by one until the server has time again. */
let bServerBusy = false;
/** The managers that have asked and are not known to be in step again: since when they rest, and for how long. */
const resting = new Map<typeof SyncedRecordManager, { sinceMs: number; restMs: number }>();

function takeTurn(manager: typeof SyncedRecordManager): boolean {
  const now = Date.now();
  recentSyncsMs = recentSyncsMs.filter((sent) => Math.abs(now - sent) <= WINDOW_MS);
  const ahead = [...waiting.add(manager)].indexOf(manager);
  if (recentSyncsMs.length + ahead >= (bServerBusy ? 1 : MOST_SYNCS_A_SECOND)) return false;
  waiting.delete(manager);
  recentSyncsMs.push(now);
  return true;
}

/**
 * Looks once a second whether its record has grown stale, and then asks the server for a new one. While that does not
 * help it asks ever more rarely: outside China's time zone a round turns for the device hours before the server's.
 */
export class SyncedRecordManager extends WillResetRecordManager {
  /** A sync is under way. */
  static bRequesting = false;
  /** Whether the manager waits one more second after it has found its record stale. */
  protected static readonly bSyncsNextTick: boolean = false;
  private static bNoticed = false;
  private static syncTimers = new Map<unknown, Timer>();

  static override onLoad(): void {
    super.onLoad();
    this.bRequesting = this.bNoticed = false;
    waiting.delete(this);
    resting.delete(this);
    this.syncTimers.get(this)?.stop();
    this.syncTimers.set(
      this,
      Timer.callLoop(1, () => this.onTimerLoop(), true),
    );
  }

  static onTimerLoop(): void {
    if (this.bRequesting) return;
    const bHadNoticed = this.bNoticed;
    this.bNoticed = this.isStale();
    if (!this.bNoticed) {
      waiting.delete(this);
      resting.delete(this);
      return;
    }
    const now = Date.now();
    const { sinceMs, restMs } = resting.get(this) ?? { sinceMs: now, restMs: 0 };
    if (Math.abs(now - sinceMs) < restMs) return;
    if ((!bHadNoticed && this.bSyncsNextTick) || !takeTurn(this)) return;
    resting.set(this, { sinceMs: now, restMs: Math.min(restMs * 2 || 1000, LONGEST_REST_MS) });
    this.syncNow();
  }

  /** Asks without waiting for a turn. */
  static syncNow(): void {
    this.bRequesting = true;
    this.bNoticed = false;
    waiting.delete(this);
    unasked(() =>
      this.sync((_, code = 0) => {
        this.bRequesting = false;
        bServerBusy = isBusy(code);
        if (bServerBusy) resting.delete(this);
      }),
    );
  }

  protected static isStale(): boolean {
    return false;
  }

  /** A subclass sends its request here, and calls `done` once that is over. */
  protected static sync(done: (ok?: boolean, code?: number) => void): void {
    done();
  }
}
