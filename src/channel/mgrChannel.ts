import { Panels } from '../config/Panels';
import type { RecordFields } from '../core/managers/managerRecord';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { mgrPanelQueue } from '../ui/feedback/mgrPanelQueue';
import { ChannelManager } from './ChannelManager';

/** The account's switches around the channel's features. */
export class mgrChannel extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrChannel';

  private static _bHasOpenSubscribePanel = false;
  private static _bAutoReleaceRes = false;

  protected static override readonly recordFields: RecordFields = {
    _userOpenVideoRecord: ['localAccount', true],
    _bHasOpenSubscribePanel: ['localAccount', false],
    _bAutoReleaceRes: ['localAccount', false],
  };

  static override onLoad(): void {
    super.onLoad();
    this.loadRecord();
  }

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
