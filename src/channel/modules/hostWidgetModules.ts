/*
 * Turns a check and a pair of functions into a module whose widget is drawn by the host over a
 * slot. The base class settles when to show and hide and measures the slot; the functions here
 * pass on the measures their host call takes. Some calls count from the top of the screen and
 * others from the bottom.
 */
import { scaleInRange } from '../../core/helpers/values';
import { SdkBridgeQVSDKV7 as sdk } from '../../net/SdkBridgeQVSDKV7';
import { screen } from '../../platform/engine/screen';
import { ViewManager } from '../../ui/views/ViewManager';
import type { ChannelModuleClass, ChannelSlot } from '../ChannelManager';
import { HostWidgetModule, type WidgetPlace } from './HostWidgetModule';
import { type SlotCheck, supports } from './slotChecks';

interface HostWidget {
  check: SlotCheck;
  show(place: WidgetPlace, slot: ChannelSlot): void;
  hide(slot: ChannelSlot): void;
}

const hostWidgetModule = ({ check, show, hide }: HostWidget): ChannelModuleClass =>
  class extends HostWidgetModule {
    protected override readonly slotChecks = [check];
    /**
     * These fields stand in for the abstract methods. The functions get all they need as arguments
     * and do not use `this`.
     */
    protected show = show;
    protected hide = hide;
  };

/**
 * Showing and hiding must reach the same button, so both take the key from here. Slot data that is
 * empty or not a string gives 'default'.
 */
const buttonKeyOf = ({ data }: ChannelSlot): string => (typeof data === 'string' && data) || 'default';

export const ChannelModuleChannelMoreGameSingle = hostWidgetModule({
  check: supports('isSupportChannelMoreGame'),
  show: ({ left, top }) => sdk.showChannelMoreGame('single', left, top),
  hide: () => sdk.hideChannelMoreGame(),
});

export const ChannelModuleGameClub = hostWidgetModule({
  check: supports('isSupportWXGameClub'),
  show: ({ left, top, width, height }, slot) =>
    sdk.wxShowGameClubButton(left, top, width, height, buttonKeyOf(slot)),
  hide: (slot) => sdk.wxHideGameClubButton(buttonKeyOf(slot)),
});

export const ChannelModuleGridAd = hostWidgetModule({
  check: supports('isSupportGridAd'),
  // The owner's view name goes along, while closing needs no name.
  show: ({ left, bottom }, slot) => sdk.openGrid(left, bottom, slot.getOwnerViewName()),
  hide: () => sdk.closeGridAd(),
});

/** This widget is placed in pixels of the window, from its upper left corner. */
export const ChannelModuleRecommendation = hostWidgetModule({
  check: supports('isSupportRecommendationBtn'),
  // The shares in the place are of no use here, so the slot's position is converted anew. The
  // height is turned round before the conversion, because the slot's y grows upwards and the
  // window's grows downwards.
  show(_place, slot) {
    const anchor = slot.node.worldPosition;
    const { x, y } = ViewManager.convertAdapterPosToFullPos({
      x: anchor.x,
      y: ViewManager.height - anchor.y,
    });
    sdk.openCrossRecommend(
      scaleInRange(x, 0, ViewManager.fullWidth, 0, screen.windowWidth),
      scaleInRange(y, 0, ViewManager.fullHeight, 0, screen.windowHeight),
    );
  },
  hide: () => sdk.closeCrossRecommend(),
});
