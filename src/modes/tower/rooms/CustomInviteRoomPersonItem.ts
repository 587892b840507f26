/*
 * Draws one seat of a room, either taken by a member or empty, and passes on a tap on its invite
 * button. The owner of the cell sets onInvite and fills the cell whenever the seat changes.
 * Whether invitations can be shared depends on the channel alone, so the same check governs both
 * the display and the tap.
 */
import { CHANNEL_ID } from '../../../config/Const';
import { mgrAccount } from '../../../login/mgrAccount';
import { GButton } from '../../../platform/toolkit/GButton';
import { GComponent } from '../../../platform/toolkit/GComponent';
import { GLoader } from '../../../platform/toolkit/GLoader';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { PlayerHead } from '../../../social/PlayerHead';
import { bound, pages, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';

/** Only one host can share invitations. */
export const canInvite = (): boolean => mgrAccount.getChannelId() === CHANNEL_ID.TOUTIA;

/** One of a room's two seats. */
@view
export class CustomInviteRoomPersonItem extends bound(
  CustomComponentBase,
  'ui://inviteRoom/CustomInviteRoomPersonItem',
  {
    CC_buttonInvite: [GButton, 'onClickInvite'],
    CC_ctrlBEmpty: pages(2),
    CC_ctrlBOwner: pages(2),
    CC_ctrlHaveHead: pages(2),
    CC_labelFightPower: GTextField,
    CC_labelName: GTextField,
    CC_loaderHead: GLoader,
    CC_loaderKuang: GLoader,
    CC_loaderVip: GLoader,
    CC_nodeKuangEff: GComponent,
    CC_nodeWaitInvite: GComponent,
  },
) {
  /**
   * Undefined until the room's dialog sets it; a tap before that does nothing.
   */
  onInvite: (() => void) | undefined;
  /**
   * One helper serves the cell for all its fills. It finds the parts to fill by their names on
   * this cell.
   */
  private readonly head = new PlayerHead(this);

  /** The name under which `PlayerHead` fills it. */
  get labelAtt(): GTextField {
    return this.labelFightPower;
  }

  /** @param card the member's friend information, as it has come from him */
  @CustomComponentBase.requireResourceLoaded
  fillData(card: object | undefined, bOwner: boolean, uid: string): void {
    this.ctrlBOwner.selectedIndex = Number(bOwner);
    // Without a card the seat switches to its empty page, and the former member's head is left as
    // it was underneath.
    this.ctrlBEmpty.selectedIndex = Number(!card);
    this.nodeWaitInvite.visible = canInvite();
    if (card) this.head.show(card, uid);
  }

  onClickInvite(): void {
    // Asked again here, because hiding the waiting node does not by itself rule out a tap on the
    // button.
    if (canInvite()) this.onInvite?.();
  }
}
