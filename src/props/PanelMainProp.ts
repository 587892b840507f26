import { PROP_ID } from '../config/Const';
import { PLAY_METHOD } from '../config/PLAY_METHOD';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { FIRST_PROP } from '../home/mainGuides';
import { mgrPlayMethod } from '../role/mgrPlayMethod';
import { GuideManager } from '../ui/feedback/GuideManager';
import { bound, own, view } from '../ui/view';
import { PageBase } from '../ui/views/PageBase';
import { CustomMainPropPage } from './CustomMainPropPage';
import { mgrProp } from './mgrProp';

declare module '../ui/view' {
  interface Contexts {
    PanelMainProp: { pageIndex?: number };
  }
}

const GUIDE = { press: 132, drag: 133, leave: 134 } as const;
/** After his first drag the player is guided to take these along too: with one prop alone he would lose the third stage. */
const FURTHER_DRAGS = [
  [135, PROP_ID.XuePing],
  [136, PROP_ID.YingJiPingZhang],
] as const;

/** Holds the prop page, and guides a player with empty slots through his first drags. */
@view
export class PanelMainProp extends bound(PageBase, 'ui://mainProp/PanelMainProp', {
  CC_nodePage: own(() => CustomMainPropPage),
}) {
  override PANEL_NAME = '道具主界面';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { pageIndex = 0 } = this.context;
    if (pageIndex > 0) this.setPageIndex(pageIndex);
    this.guide();
  }

  @PageBase.requireResourceLoaded
  setPageIndex(pageIndex: number): void {
    this.nodePage.setCurPage(pageIndex);
  }

  private guide(): void {
    const hasSlotted = (): boolean => mgrProp.getUsingPropIds().length > 0;
    if (GuideManager.isGuideCompleted(GUIDE.drag)) this.guideOn();
    else if (mgrPlayMethod.isPlayMethodUnlocked(PLAY_METHOD.PROP)) {
      if (hasSlotted()) return;
      // A prop that the server has not handed over cannot be lifted, and the guide would have no end.
      if (mgrProp.isUnlock(FIRST_PROP)) GuideManager.tryStartGuide(GUIDE.press);
    }
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_GUIDE_PROP_DRAG]: () => {
        if (GuideManager.getRunnungGuideId() !== GUIDE.press) return;
        GuideManager.cancelGuide(GUIDE.press);
        GuideManager.tryStartGuide(GUIDE.drag);
      },
      [MESSAGE.GUIDE_PROP_CHANGE_FAIL]: () => {
        if (GuideManager.getRunnungGuideId() !== GUIDE.drag) return;
        GuideManager.cancelGuide(GUIDE.drag);
        if (!hasSlotted()) GuideManager.tryStartGuide(GUIDE.press);
      },
      [MESSAGE.GUIDE_PROP_CHANGE_SUCC]: () => {
        if (GuideManager.isGuideCompleted(GUIDE.leave)) return;
        // The next guide cannot start while this one still runs.
        GuideManager.completeGuide(GUIDE.drag);
        GuideManager.manualMarkComplete(GUIDE.press);
        GuideManager.manualMarkComplete(GUIDE.drag);
        this.guideOn();
      },
      // He may have dragged the next prop before he was asked to, and what is in a slot cannot be dragged.
      [MESSAGE.MSG_REPLACE_PROP_SUC]: () => {
        const running = FURTHER_DRAGS.find(([guideId]) => guideId === GuideManager.getRunnungGuideId());
        if (!running || !mgrProp.isUsing(running[1])) return;
        GuideManager.completeGuide(running[0]);
        this.guideOn();
      },
    });
  }

  private guideOn(): void {
    if (GuideManager.isGuideCompleted(GUIDE.leave)) return;
    const next = FURTHER_DRAGS.find(
      ([guideId, propId]) => GuideManager.isGuideAhead(guideId) && !mgrProp.isUsing(propId),
    );
    GuideManager.tryStartGuide(next ? next[0] : GUIDE.leave);
  }
}
