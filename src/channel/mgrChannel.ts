import { Panels } from '../config/Panels';
import { kept } from '../core/managers/managerRecord';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { mgrPanelQueue } from '../ui/feedback/mgrPanelQueue';
import { ChannelManager } from './ChannelManager';

/** The account's switches around the channel's features. */
export class mgrChannel extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrChannel';

  static _userOpenVideoRecord = true;
  static _bHasOpenSubscribePanel = false;
  static _bAutoReleaceRes = false;

  static override readonly recordFields = kept(this, {
    _userOpenVideoRecord: 'localAccount',
    _bHasOpenSubscribePanel: 'localAccount',
    _bAutoReleaceRes: 'localAccount',
  });

  /** The video recorder ignores this switch: it has one of its own. */
  static getUserOpenVideoRecord(): boolean {
    return this._userOpenVideoRecord;
  }

  static setUserOpenVideoRecord(flag: boolean): void {
    this._userOpenVideoRecord = !!flag;
    this.saveRecord();
  }

  /** Whether the main screen's packages may be released when no view holds them. */
  static isAutoReleaceRes(): boolean {
    return this._bAutoReleaceRes;
  }

  static setAutoReleaceRes(flag: boolean): void {
    this._bAutoReleaceRes = !!flag;
    this.saveRecord();
  }

  /** Opens the panel only once for each account. */
  static tryOpenSubscribePanel(): void {
    if (!ChannelManager.channelInfo.isSupportChannelFeedSubscribe || this._bHasOpenSubscribePanel) return;
    this._bHasOpenSubscribePanel = true;
    this.saveRecord();
    mgrPanelQueue.tryAddPanel('FUNCTION', Panels.PanelSubscribe);
  }
}
