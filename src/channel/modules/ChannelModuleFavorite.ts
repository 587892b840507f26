/*
 * Asks the host to add the game to the player's favourites, and on success remembers this on the
 * device and gives the rewards. The request and its result are apart: `addGameToMyFavorite` just
 * asks, and the listener set up in the constructor does the rest.
 */
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { FrameworkAdapter } from '../../core/FrameworkAdapter';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { flags } from '../../platform/engine/flags';
import { ViewManager } from '../../ui/views/ViewManager';
import { ChannelManager } from '../ChannelManager';
import { ChannelModuleBase } from './ChannelModuleBase';
import { type SlotCheck, UNSUPPORTED } from './slotChecks';
import { writeDeviceRecord } from './writeDeviceRecord';

const RECORD_KEY = 'ChannelModuleFavorite';

export class ChannelModuleFavorite extends ChannelModuleBase {
  /**
   * The record is a single flag and not an object of fields, so `keep` is not used; a missing
   * record counts as not added.
   */
  private bAdded = !!FrameworkAdapter.RecordManager_getData(RECORD_KEY);

  /**
   * Debug mode lets the slot show without the host's support; the automatic triggers below have no
   * such exception.
   */
  protected override readonly slotChecks: SlotCheck[] = [
    [() => ChannelManager.channelInfo.isSupportFavoriteGuide || flags.DEBUG, UNSUPPORTED],
    [() => !this.bAdded, '已添加过'],
  ];

  constructor(moduleId: string) {
    super(moduleId);
    MsgHandler.registerListeners(this, {
      [BaseMsg.SDK_ADD_GAME_TO_MY_FAVORITE_RESULT]: ({ bSuccessful }) => {
        if (!bSuccessful) return;
        this.bAdded = true;
        this.saveRecord();
        this.giveRewards(FrameworkAdapter.ITEM_CHANGE_REASON_SHORTCUT);
      },
    });
  }

  addGameToMyFavorite(): void {
    SdkBridgeQVSDKV7.addGameToMyFavorite(0, '一键添加到我的小程序');
  }

  /**
   * A panel is opened first if the module's row names one; otherwise the host is asked directly,
   * as the automatic trigger does.
   */
  munualTrigger(): void {
    const name = this.row?.panelViewName;
    if (name) ViewManager.openPanelNamed(name);
    else this.addGameToMyFavorite();
  }

  override isTriggerEnabled(index: number): boolean {
    return !!ChannelManager.channelInfo.isSupportFavoriteGuide && super.isTriggerEnabled(index);
  }

  override onTrigger(): void {
    this.addGameToMyFavorite();
  }

  /**
   * The base version writes nothing unless `keep` was called, so the flag is written here.
   */
  override saveRecord(): void {
    writeDeviceRecord(RECORD_KEY, this.bAdded);
  }
}
