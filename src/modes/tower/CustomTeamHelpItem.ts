/*
 * Draws one slot of the help list, either as empty or with the head of the player helped and the
 * floor it was on.
 */
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { PlayerHead } from '../../social/PlayerHead';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { floorText, type TeamHelpInfo } from './towerRules';

@view
export class CustomTeamHelpItem extends bound(CustomComponentBase, 'ui://teamStage/CustomTeamHelpItem', {
  CC_ctrlBEmpty: pages(2),
  CC_ctrlHaveHead: pages(2),
  CC_labelLv: GTextField,
  CC_labelName: GTextField,
  CC_loaderHead: GLoader,
  CC_loaderKuang: GLoader,
}) {
  @CustomComponentBase.requireResourceLoaded
  fillData(help?: TeamHelpInfo): void {
    this.ctrlBEmpty.selectedIndex = Number(!help);
    // An empty slot only switches its page. Head and floor text keep what a former fill has left
    // in them.
    if (!help) return;
    // The helper writes into this cell's own parts, so only the floor is left to set here.
    new PlayerHead(this).show(help, String(help.uid));
    this.labelLv.text = floorText(help.level);
  }
}
