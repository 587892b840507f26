/*
 * Binds the role panel to its layout, leaves the content to `CustomMainRolePage`, and passes a tab
 * choice on to it. An opener may put a feature id in the context, which is carried until the page
 * closes.
 */
import type { PLAY_METHOD } from '../config/PLAY_METHOD';
import { mgrPlayMethod } from '../role/mgrPlayMethod';
import { bound, own, view } from '../ui/view';
import { PageBase } from '../ui/views/PageBase';
import type { BagPage } from './bagContents';
import { CustomMainRolePage } from './CustomMainRolePage';

declare module '../ui/view' {
  interface Contexts {
    /** The feature is announced when the page closes. */
    PanelMainRole: { playMethodUnlockedId?: PLAY_METHOD };
  }
}

@view
export class PanelMainRole extends bound(PageBase, 'ui://mainRole/PanelMainRole', {
  CC_nodePage: own(() => CustomMainRolePage),
}) {
  override PANEL_NAME = 'PanelMainRole';

  @PageBase.requireResourceLoaded
  setPageIndex(page: BagPage): void {
    this.nodePage.setCurPage(page);
  }

  @PageBase.requireResourceLoaded
  override close(immediately?: boolean): void {
    // Taken before closing, so the announcement does not depend on the context outliving the
    // panel.
    const { playMethodUnlockedId } = this.context;
    super.close(immediately);
    if (playMethodUnlockedId) mgrPlayMethod.tryPlayUnlockPlayMethod(playMethodUnlockedId);
  }
}
