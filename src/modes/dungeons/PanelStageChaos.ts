/*
 * Adds an ad offer for tickets to the dungeon panel and shortens its list of levels.
 * `AdGrantButton` runs the offer: it decides whether the button is visible, and the panel makes
 * the surrounding node follow, once on loading and again through `onChange`.
 */
import { db } from '../../config/db';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GTextField } from '../../platform/toolkit/GTextField';
import { AD_CHANNEL, adChannelPage } from '../../shop/adChannel';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, view } from '../../ui/view';
import { PanelStype } from '../../ui/views/PanelStype';
import { AdGrantButton } from '../AdGrantButton';
import { DungeonPanelBase } from './DungeonPanelBase';
import { mgrChaosDungeons } from './mgrChaosDungeons';

const LISTED_AHEAD = 20;

@view
export class PanelStageChaos extends bound(DungeonPanelBase, 'ui://stage/PanelStageChaos', {
  CC_buttonAdTicket: [GButton, 'onClickAdTicket'],
  CC_ctrlChannel: AD_CHANNEL,
  CC_labelAdTicketNum: GTextField,
  CC_nodeAdTicket: GComponent,
  CC_nodeEffectMen: GComponent,
}) {
  override PANEL_NAME = '混沌秘境界面';
  /**
   * Made in `onResourceLoaded`, because it needs the button; taps are only passed on to it.
   */
  private adTicket!: AdGrantButton;

  override _getPanelStyle(): PanelStype {
    return PanelStype.full;
  }

  override isHideAllBottomPanel(): boolean {
    return true;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    mgrTip.showLocalEffect('2d/animNode/prefab/517_ui_xuanwo_purple', this.nodeEffectMen);
    this.ctrlChannel.selectedPage = adChannelPage();
    const { ticketId, ticketAdEventId, adTicketAmount } = db.get_from_chaos_dungeons_base_config_db(1)!;
    this.labelAdTicketNum.text = `+${adTicketAmount}`;
    this.adTicket = new AdGrantButton(this.buttonAdTicket, {
      adEventId: ticketAdEventId,
      command: CLIENT_2_SERVER_CMD.CHAOS_DUNGEONS_ADD_AD_TICKET,
      itemId: ticketId,
      amount: adTicketAmount,
      onChange: () => this.showAdOffer(),
    });
    // Has to come before `showAdOffer`, which copies the visibility set here. `refresh` does not
    // call `onChange` itself, hence the separate call.
    this.adTicket.refresh();
    this.showAdOffer();
  }

  onClickAdTicket(): void {
    this.adTicket.onClick();
  }

  protected get manager() {
    return mgrChaosDungeons;
  }

  protected override listStageIds(): number[] {
    // With 5 levels cleared the first 25 are listed; near the top `slice` just stops at the last
    // one.
    return super.listStageIds().slice(0, mgrChaosDungeons.getCurLevel() + LISTED_AHEAD);
  }

  private showAdOffer(): void {
    this.nodeAdTicket.visible = this.buttonAdTicket.visible;
  }
}
