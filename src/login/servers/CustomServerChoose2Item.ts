/*
 * Draws one server in the list of PanelServerChoose, with its state and separate marks for the
 * server logged in to and the one chosen. The panel reads serverId from a clicked row and then
 * fills the rows again.
 */
import { SERVER_STATUS } from '../../net/loginStates';
import type { ServerEntry } from '../../net/Server';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

const ONLINE_PAGE = 0;
const OFFLINE_PAGE = 3;

@view
export class CustomServerChoose2Item extends bound(
  CustomComponentBase,
  'ui://serverChoose/CustomServerChoose2Item',
  {
    CC_labelName: GTextField,
    CC_labelNumber: GTextField,
    CC_ctrlBCur: pages(2),
    CC_ctrlState: pages(4),
    CC_ctrlBSelect: pages(2),
  },
) {
  serverId = 0;

  @CustomComponentBase.requireResourceLoaded
  fillData({ serverId, serverName, status }: ServerEntry, loginId: number, chosenId: number): void {
    this.serverId = serverId;
    this.labelName.text = serverName;
    this.labelNumber.text = `${serverId}服`;
    this.ctrlBCur.selectedIndex = Number(serverId === loginId);
    // Any status other than ONLINE shows the offline page.
    this.ctrlState.selectedIndex = status === SERVER_STATUS.ONLINE ? ONLINE_PAGE : OFFLINE_PAGE;
    // Independent of the mark above: logged in to 1 with 2 chosen, each of the two rows has one
    // mark.
    this.ctrlBSelect.selectedIndex = Number(serverId === chosenId);
  }
}
