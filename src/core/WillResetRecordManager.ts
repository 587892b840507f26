import { Panels } from '../config/Panels';
import { GameManager } from './GameManager';
import { links } from './links';

/** The base of every manager of the game. */
export class WillResetRecordManager extends GameManager {
  /** The manager's working record; a fresh one at each load. */
  static record: Record<string, any> = {};
  static readonly __willResetManagers__: (typeof WillResetRecordManager)[] = [];
  static __loadManagerCount__ = 0;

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
    console.log('mamager加载个数:', ++WillResetRecordManager.__loadManagerCount__);
  }

  /** Every manager of the game loads again, and the player is back on the main screen. */
  static reloadAll(): void {
    for (const manager of WillResetRecordManager.__willResetManagers__) manager.onLoad();
    links.ViewManager.closeAllPanels();
    links.ViewManager.openPanel(Panels.PanelMain);
  }
}
