/*
 * Places a host ad over its slot, with an id worked out from the slot's row. The base class calls
 * `show` after a short delay and `hide` when the slot is disabled.
 */
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import type { ChannelSlot } from '../ChannelManager';
import { HostWidgetModule, type WidgetPlace } from './HostWidgetModule';

const FIRST_CUSTOM_AD = 4001;

export class ChannelModuleStyleAd extends HostWidgetModule {
  /** A slot without a row has no ad. */
  getAdvId(slot: ChannelSlot): string | null {
    const row = this.rowOfSlot(slot);
    // A `ratioCopIndex` of 2 gives the id '4003'.
    return row ? String(FIRST_CUSTOM_AD + row.ratioCopIndex) : null;
  }

  protected show({ left, bottom, width, height }: WidgetPlace, slot: ChannelSlot): void {
    SdkBridgeQVSDKV7.openAdv(this.getAdvId(slot), null, null, { x: left, y: bottom, width, height });
  }

  protected hide(slot: ChannelSlot): void {
    const advId = this.getAdvId(slot);
    if (advId) SdkBridgeQVSDKV7.closeAdv(advId);
  }
}
