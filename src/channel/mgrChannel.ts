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

  /** The main screen's packages may go when no view holds them. */
  static isAutoReleaceRes(): boolean {
    return this._bAutoReleaceRes;
  }

  /** Once for each account. */
  static tryOpenSubscribePanel(): void {
    if (!ChannelManager.channelInfo.isSupportChannelFeedSubscribe || this._bHasOpenSubscribePanel) return;
    this._bHasOpenSubscribePanel = true;
    this.saveRecord();
    mgrPanelQueue.tryAddPanel('FUNCTION', Panels.PanelSubscribe);
  }
}
