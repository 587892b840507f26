import { Panels } from '../../config/Panels';
import type { DataHandler, Push, Pushes } from '../../net/Protocol';
import { links } from '../links';
import { GameManager } from './GameManager';
import {
  type AccountRecordOf,
  type RecordFields,
  type RoleRecordOf,
  readFields,
  takeFields,
  writeFields,
} from './managerRecord';

/** From push to what the manager does with its data; a push may come without any, then its fields read as absent. */
export type PushHandlers = { readonly [P in Push]?: DataHandler<Pushes[P]> };

/**
 * The base of every manager of the game. What it keeps, what it hears from the server and when its red point shows
 * are declared; the rest follows from that.
 */
export class WillResetRecordManager extends GameManager {
  /** The manager's working record; a fresh one at each load. */
  static record: Record<string, any> = {};
  static readonly __willResetManagers__: (typeof WillResetRecordManager)[] = [];
  static __loadManagerCount__ = 0;

  /** The static fields that each load reads and `saveRecord` writes: `kept(this, { level: 'serverRole' })`. */
  static readonly recordFields: RecordFields = {};
  protected static readonly pushes: PushHandlers = {};
  private static _redPointAmount: number | null = null;

  /** Where the manager's data lies in the server's records and in the local one: its class name. */
  static get RECORD_KEY(): string {
    console.error('必须重写该函数!');
    return undefined as never;
  }

  static override init(): void {
    super.init();
    const managers = WillResetRecordManager.__willResetManagers__;
    if (managers.includes(this)) console.error('已经注册了!', this);
    else managers.push(this);
    console.log('mamager初始化个数:', managers.length);
  }

  static override onLoad(): void {
    super.onLoad();
    this.record = {};
    this.loadRecord();
    this.setRedPointDirty();
    for (const [push, handle] of Object.entries(this.pushes) as [Push, DataHandler<any>][]) {
      links.ServerProxy.registerGameLogic(push, (result) => {
        handle.call(this, result.data ?? {}, result);
      });
    }
    console.log('mamager加载个数:', ++WillResetRecordManager.__loadManagerCount__);
  }

  static override loadRecord(): void {
    readFields(this as never, this.RECORD_KEY, this.recordFields);
  }

  static override saveRecord(): void {
    writeFields(this as never, this.RECORD_KEY, this.recordFields);
  }

  /** Takes over what a reply or a push holds of the manager's record on the server; the other fields stay. */
  protected static takeKept<M extends typeof WillResetRecordManager>(
    this: M,
    data: Partial<RoleRecordOf<M> & AccountRecordOf<M>>,
  ): void {
    takeFields(this, data, this.recordFields);
    this.setRedPointDirty();
  }

  /** Screens ask every frame, so it is counted anew only after `setRedPointDirty`. */
  static getRedPointAmount(): number {
    this._redPointAmount ??= this.countRedPoints();
    return this._redPointAmount;
  }

  static setRedPointDirty(): void {
    this._redPointAmount = null;
  }

  protected static countRedPoints(): number {
    return 0;
  }

  /** Every manager of the game loads again, and the player is back on the main screen. */
  static reloadAll(): void {
    for (const manager of WillResetRecordManager.__willResetManagers__) manager.onLoad();
    links.ViewManager.closeAllPanels();
    links.ViewManager.openPanel(Panels.PanelMain);
  }
}
