import { Server } from '../../net/Server';
import { SceneNode } from '../../platform/engine/SceneNode';
import { scenes } from '../../platform/engine/scenes';
import { Timer, type TimerNode } from '../flow/Timer';
import { DAY_S } from '../helpers/calendar';
import { QVDate } from '../helpers/QVDate';
import { WillResetRecordManager } from './WillResetRecordManager';

/** The game's day begins five hours after midnight. */
const DAY_START_S = 5 * 3600;

/** Midnight of the game day that holds the time, on the game's wall clock. */
function midnightOf(timeS: number): QVDate {
  // A missing time is taken as now, so the offset must not turn it into a number.
  const date = new QVDate((timeS - DAY_START_S) * 1000);
  date.setHours(0, 0, 0, 0);
  return date;
}

function secondsOf(date: QVDate): number {
  return Math.floor(date.getTime() / 1000);
}

/** Keys of those who ask for a state, such as a stopped clock. The state holds while there is one. */
class Holders {
  private readonly keys = new Set<string>();

  constructor(
    private readonly addError: string,
    private readonly removeError: string,
  ) {}

  add(key: string): void {
    if (this.keys.has(key)) console.error(this.addError);
    else this.keys.add(key);
  }

  remove(key: string): void {
    if (!this.keys.delete(key)) console.error(this.removeError);
  }

  any(): boolean {
    return this.keys.size > 0;
  }
}

/** The server's clock and the moments at which days, weeks and months begin. Times are in seconds since 1970. */
export class mgrGameTimer extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrGameTimer';

  private static _root: SceneNode | null = null;
  private static readonly _timeStopQueue = new Holders('setTimeStop includes', 'unsetTimeStop error');
  private static readonly _contentFullScreenQueue = new Holders(
    'setContentFullScreen includes',
    'unsetContentFullScreen error',
  );

  static override onLoad(): void {
    super.onLoad();
    if (mgrGameTimer._root?.isValid) return;
    mgrGameTimer._root = new SceneNode('mgrGameTimer');
    scenes.addPersistent(mgrGameTimer._root);
  }

  static getRealWorldTime(): number {
    return Server.getServerTime() / 1000;
  }

  /** The first day start after the time. */
  static getDailyResetTime(timeS: number): number {
    return secondsOf(midnightOf(timeS)) + DAY_START_S + DAY_S;
  }

  static isNextDay(lastS: number, nowS: number): boolean {
    return nowS > mgrGameTimer.getDailyResetTime(lastS);
  }

  /** For a screen that may stand open while the day ends. */
  static onEachNextDay(refresh: () => void, node: TimerNode): void {
    // At its very beginning the new day is not yet the next one.
    const dayEnd = () => mgrGameTimer.getDailyResetTime(mgrGameTimer.getRealWorldTime() - 1);
    let shown = dayEnd();
    const look = (): void => {
      if (shown === dayEnd()) return;
      shown = dayEnd();
      refresh();
    };
    Timer.callLoop(1, look, node);
  }

  /** The first week start after the time. */
  static getWeeklyResetTime(timeS: number): number {
    const midnight = midnightOf(timeS);
    const daysLeft = 8 - (midnight.getDay() || 7);
    return secondsOf(midnight) + daysLeft * DAY_S + DAY_START_S;
  }

  static isNextWeek(lastS: number, nowS: number): boolean {
    return nowS > mgrGameTimer.getWeeklyResetTime(lastS);
  }

  /** 05:00 on the Monday of the calendar week, which begins at midnight: early on a Monday it lies ahead. */
  static getThisWeekMonday5AM(timeS: number): number {
    const date = new QVDate(timeS * 1000);
    date.setDate(date.getDate() - ((date.getDay() || 7) - 1));
    date.setHours(5, 0, 0, 0);
    return secondsOf(date);
  }

  /** The month start before the time. */
  static getMonthlyResetTime(timeS: number): number {
    const midnight = midnightOf(timeS);
    midnight.setDate(1);
    return secondsOf(midnight) + DAY_START_S;
  }

  static getNextMonthlyResetTime(timeS: number): number {
    const midnight = midnightOf(timeS);
    midnight.setMonth(midnight.getMonth() + 1, 1);
    return secondsOf(midnight) + DAY_START_S;
  }

  static isNextMonth(lastS: number, nowS: number): boolean {
    return nowS > mgrGameTimer.getNextMonthlyResetTime(lastS);
  }

  static setTimeStop(key: string): void {
    mgrGameTimer._timeStopQueue.add(key);
  }

  static unsetTimeStop(key: string): void {
    mgrGameTimer._timeStopQueue.remove(key);
  }

  static isTimeStop(): boolean {
    return mgrGameTimer._timeStopQueue.any();
  }

  static setContentFullScreen(key: string): void {
    mgrGameTimer._contentFullScreenQueue.add(key);
  }

  static unsetContentFullScreen(key: string): void {
    mgrGameTimer._contentFullScreenQueue.remove(key);
  }

  static isFullScreen(): boolean {
    return mgrGameTimer._contentFullScreenQueue.any();
  }
}
