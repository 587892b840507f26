/*
 * Switches the main screen's button between two looks, depending on whether an online reward can
 * be collected. It asks again in a loop, since a reward can fall due simply because time passes.
 */
import { Timer } from '../../core/flow/Timer';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { mgrOnlineReward } from './mgrOnlineReward';

/** The main screen's button, which tells when a reward is waiting. */
@view
export class CustomMainOnline extends bound(CustomComponentBase, 'ui://main/CustomMainOnline', {
  CC_ctrlGet: pages(2),
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.refresh();
    Timer.callLoop(1, () => this.refresh(), this.node);
  }

  private refresh(): void {
    // Page 0 is the waiting reward, page 1 the idle look.
    this.ctrlGet.selectedIndex = mgrOnlineReward.isHaveRedPoint() ? 0 : 1;
  }
}
