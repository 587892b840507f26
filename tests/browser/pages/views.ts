/*
 * Starts the interface with two demo panels, whose layouts come from DEMO, and opens the first.
 * Its buttons lead to prompts, tips, a picker, a guide and the second panel. The bindings tie
 * child names in the package to handler methods, so a name changed in one place must be changed in
 * the other. show installs the guide rows and the static hooks before it opens a panel, since
 * handlers and texts count on them.
 */
import { db } from '../../../src/config/db';
import { FrameworkAdapter } from '../../../src/core/FrameworkAdapter';
import { _parseClickable } from '../../../src/core/scene/glossary';
import { GButton } from '../../../src/platform/toolkit/GButton';
import type { GEvent } from '../../../src/ui/controls/GEvent';
import { GRichTextField } from '../../../src/ui/controls/GRichTextField';
import { PanelPicker } from '../../../src/ui/dialogs/PanelPicker';
import { Guide } from '../../../src/ui/feedback/Guide';
import { GuideManager } from '../../../src/ui/feedback/GuideManager';
import type { GuideRow } from '../../../src/ui/feedback/guideTypes';
import { GuideType, MaskType } from '../../../src/ui/feedback/guideTypes';
import { mgrTip } from '../../../src/ui/feedback/mgrTip';
import { bound, view } from '../../../src/ui/view';
import { CustomPanelBase } from '../../../src/ui/views/CustomPanelBase';
import { PanelStype } from '../../../src/ui/views/PanelStype';
import { ViewManager } from '../../../src/ui/views/ViewManager';
import { startInterface } from './interface';
import { DEMO } from './viewsPackage';

const GUIDE_ID = 900;
/**
 * The guide points at the prompt button, and the click event of that same button completes it.
 * Both URLs hold the panel and button names as plain text, so a renamed button must be renamed
 * here too.
 */
const GUIDE: Partial<GuideRow>[] = [
  {
    id: GUIDE_ID,
    maskType: MaskType.black_holeCanClick,
    guideType: GuideType.click,
    nodeUrls: ['view://PanelDemo/buttonPrompt'],
    completeEvents: ['event://PanelDemo/buttonPrompt/click'],
    nodeAreaExt: [8],
    tipContent: '点击这里，看看[color=#ffd58a]提示框[/color]长什么样。点击别处没有反应。',
    tipDir: 'bottom',
    tipOffset: [0, 70],
  },
];

@view
class PanelDemo extends bound(CustomPanelBase, 'ui://demo/PanelDemo', {
  CC_buttonPrompt: [GButton, 'onClickPrompt'],
  CC_buttonDialog: [GButton, 'onClickDialog'],
  CC_buttonTips: [GButton, 'onClickTips'],
  CC_buttonPower: [GButton, 'onClickPower'],
  CC_buttonGuide: [GButton, 'onClickGuide'],
  CC_buttonPicker: [GButton, 'onClickPicker'],
}) {
  override PANEL_NAME = '示例';
  override _getPanelStyle() {
    return PanelStype.full;
  }
  override isShadowEnabled() {
    return false;
  }
  override onResourceLoaded() {
    super.onResourceLoaded();
    // The button is reached without its CC_ prefix, and after the base class has handled the
    // loaded resources. Where addRedPoint returns nothing, fillData is skipped.
    mgrTip.addRedPoint(this.buttonTips, 3)?.fillData(3);
  }
  onClickPrompt() {
    mgrTip.alertPrompt2(
      '',
      '背包已满，是否前往整理？\n未领取的物品会通过邮件送达。',
      '稍后',
      '前往',
      null,
      () => mgrTip.showMsgTip('背包还没有建好'),
    );
  }
  onClickDialog() {
    ViewManager.openPanelNamed('PanelDemoDialog');
  }
  onClickTips() {
    // The three tips are requested in one go, from short to long, without waiting for one to end.
    for (const words of ['金币不足', '强化成功！', '该功能将在通关第三章后开启，请继续努力闯关'])
      mgrTip.showMsgTip(words);
  }
  onClickPower() {
    mgrTip.showFightPower(12345, 23456);
  }
  onClickPicker({ pos }: GEvent) {
    // Twelve rows are made, and index 1 is the selected one, so 第2章 is marked when the picker
    // opens.
    const rows = Array.from({ length: 12 }, (_, i) => ({
      name: `第${i + 1}章`,
      bSelect: i === 1,
      callback: () => mgrTip.showMsgTip(`选了第${i + 1}章`),
    }));
    // The picker gets a copy of the position, so it does not share the event's own object.
    PanelPicker.open('选择章节', pos.clone(), rows);
  }
  onClickGuide() {
    GuideManager.tryStartGuide(GUIDE_ID);
  }
}

@view
class PanelDemoDialog extends bound(CustomPanelBase, 'ui://demo/PanelDemoDialog', {
  CC_buttonPrompt: [GButton, 'onClickPrompt'],
  CC_buttonClose: [GButton, 'onClickClose'],
}) {
  onClickPrompt() {
    mgrTip.alertPrompt('', '对话框上面的提示', '知道了');
  }
  override onClickClose() {
    this.close();
  }
}

/** A player's screens of the UI framework; the buttons open all others. */
export function show(): void {
  startInterface(DEMO, [PanelDemo, PanelDemoDialog]);
  // The rows go in under the same id that onClickGuide asks for. The cast is needed because GUIDE
  // leaves out some of the columns of GuideRow.
  db.get_guide_db()[GUIDE_ID] = GUIDE as GuideRow[];
  FrameworkAdapter.Guide_new = (id) => new Guide(id);
  // Both hooks belong to the class, not to one field, and are set before the first panel creates
  // its texts.
  GRichTextField.rewrite = _parseClickable;
  GRichTextField.onTextSet = mgrTip.showEntryDetail;
  mgrTip.onLoad();
  GuideManager.onLoad();
  ViewManager.openPanelNamed('PanelDemo');
}
