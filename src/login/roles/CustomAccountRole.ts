/*
 * Shows one role of the account as a card with texts and a figure. The texts and the creation of a
 * role are left to the functions of roleCard, which gets this component to write into.
 */
import { Figure } from '../../looks/Figure';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import type { RoleEntry } from '../mgrAccount';
import { createOwnRole, lookOf, writeRoleCard } from './roleCard';

const FIGURE_SCALE = 0.7;

@view
export class CustomAccountRole extends bound(CustomComponentBase, 'ui://account/CustomAccountRole', {
  CC_labelRoleIndex: GTextField,
  CC_labelRoleInfo: GTextField,
  CC_labelRoleLevel: GTextField,
  CC_nodeRole: GComponent,
  CC_buttonCreateRole: [GButton, 'onClickCreateRole'],
}) {
  private figure: Figure | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(role: RoleEntry, index: number): void {
    writeRoleCard(this, role, index);
    // Created at the first fill and then kept, so that filling the card again changes the look of
    // the one figure and does not put a second into the node.
    this.figure ??= new Figure(this.nodeRole);
    this.figure.show(lookOf(role), FIGURE_SCALE);
  }

  onClickCreateRole(): void {
    createOwnRole();
  }
}
