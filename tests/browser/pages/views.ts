import { sampleTables } from '../../../content/tables/packTables';
import { button, COLOR, centred, frame, image, richText, text } from '../../../content/ui/kit';
import { _AutoExportDb_init, db } from '../../../src/config/db';
import { readTables } from '../../../src/config/tableStore';
import { FrameworkAdapter } from '../../../src/core/FrameworkAdapter';
import { FrameworkInitializer } from '../../../src/core/FrameworkInitializer';
import { Global } from '../../../src/core/Global';
import { _parseClickable, registerRichTextClick } from '../../../src/core/glossary';
import { links } from '../../../src/core/links';
import { GButton } from '../../../src/platform/toolkit/GButton';
import { GList } from '../../../src/platform/toolkit/GList';
import { GLoader } from '../../../src/platform/toolkit/GLoader';
import { GTextField } from '../../../src/platform/toolkit/GTextField';
import { UIPackage } from '../../../src/platform/toolkit/UIPackage';
import { GProgressBar } from '../../../src/ui/controls/GProgressBar';
import { GRichTextField } from '../../../src/ui/controls/GRichTextField';
import { GTextInput } from '../../../src/ui/controls/GTextInput';
import '../../../src/ui/controls/installControls';
import { GuideManager } from '../../../src/ui/feedback/GuideManager';
import { mgrTip } from '../../../src/ui/feedback/mgrTip';
import { view } from '../../../src/ui/view';
import { _AutoExportView } from '../../../src/ui/views/_AutoExportView';
import { CustomPanelBase } from '../../../src/ui/views/CustomPanelBase';
import { PanelStype } from '../../../src/ui/views/PanelStype';
import { registerView } from '../../../src/ui/views/registerView';
import { ViewManager } from '../../../src/ui/views/ViewManager';

const WORDS = '面对<u>mo_wu</u>时威力更大：命中后有几率使敌人[color=#ff7a66]灼烧[/color]，持续三秒。';

@view('ui://demo/PanelDemo', {
  CC_buttonPrompt: [GButton, 'onClickPrompt'],
  CC_buttonDialog: [GButton, 'onClickDialog'],
  CC_buttonTips: [GButton, 'onClickTips'],
  CC_buttonPower: [GButton, 'onClickPower'],
  CC_buttonGuide: [GButton, 'onClickGuide'],
  CC_buttonPlain: [GButton, 'onClickPlain'],
})
class PanelDemo extends CustomPanelBase {
  declare buttonPrompt: GButton;
  declare buttonDialog: GButton;
  declare buttonTips: GButton;
  declare buttonPower: GButton;
  declare buttonGuide: GButton;
  declare buttonPlain: GButton;
  override PANEL_NAME = '示例';
  override _getPanelStyle() {
    return PanelStype.full;
  }
  override isShadowEnabled() {
    return false;
  }
  override onResourceLoaded() {
    super.onResourceLoaded();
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
    ViewManager.openPanel('PanelDemoDialog');
  }
  onClickTips() {
    for (const words of ['金币不足', '强化成功！', '该功能将在通关第三章后开启，请继续努力闯关'])
      mgrTip.showMsgTip(words);
  }
  onClickPower() {
    mgrTip.showFightPower(12345, 23456);
  }
  /** Texts that are too long for their places. */
  onClickLong() {
    mgrTip.alertPrompt2('', WORDS.repeat(6), '我已经仔细阅读并且同意', '不');
    mgrTip.showMsgTip(WORDS);
  }
  onClickPlain() {
    ViewManager.openPanel('PanelDemoPlain');
  }
  onClickGuide() {
    GuideManager.tryStartGuide(900);
  }
}

/** Nobody has drawn this one. */
@view('ui://demo/PanelDemoPlain', {
  CC_labelName: GTextField,
  CC_labelDesc: GRichTextField,
  CC_inputAmount: GTextInput,
  CC_loaderIcon: GLoader,
  CC_progressExp: GProgressBar,
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_listItems: GList,
})
class PanelDemoPlain extends CustomPanelBase {
  declare labelName: GTextField;
  declare labelDesc: GRichTextField;
  declare inputAmount: GTextInput;
  declare loaderIcon: GLoader;
  declare progressExp: GProgressBar;
  declare buttonClose: GButton;
  declare listItems: GList;
  override onResourceLoaded() {
    super.onResourceLoaded();
    this.listItems.itemRenderer = (index, row) => {
      row.text = `第${index + 1}行`;
    };
    this.listItems.numItems = 20;
  }
  onClickClose() {
    this.close();
  }
}

@view('ui://demo/PanelDemoDialog', {
  CC_labelText: GRichTextField,
  CC_buttonPrompt: [GButton, 'onClickPrompt'],
  CC_buttonClose: [GButton, 'onClickClose'],
})
class PanelDemoDialog extends CustomPanelBase {
  declare labelText: GRichTextField;
  declare buttonPrompt: GButton;
  declare buttonClose: GButton;
  override useOpenTween() {
    return true;
  }
  override onResourceLoaded() {
    super.onResourceLoaded();
    this.labelText.text = `${WORDS}\n${WORDS}\n${WORDS}`;
  }
  onClickPrompt() {
    mgrTip.alertPrompt('', '对话框上面的提示', '知道了');
  }
  onClickClose() {
    this.close();
  }
}

/** A player's screens of the UI framework; the buttons open all others. `?open=prompt,dialog…` presses them at once. */
export async function show(): Promise<void> {
  readTables(sampleTables());
  _AutoExportDb_init();
  const guide = {
    id: 900,
    maskType: 1,
    guideType: 1,
    nodeUrls: ['view://PanelDemo/buttonPrompt'],
    completeEvents: ['event://PanelDemo/buttonPrompt/click'],
    nodeAreaExt: [8],
    tipContent: '点击这里，看看[color=#ffd58a]提示框[/color]长什么样。点击别处没有反应。',
    tipDir: 'bottom',
    tipOffset: [0, 70],
  };
  db.get_guide_db()['900'] = [guide as never];
  links.mgrAccount = { isNoAd: () => false, getRoleData: () => undefined } as never;
  GRichTextField.rewrite = _parseClickable;
  GRichTextField.onTextSet = (field) =>
    registerRichTextClick(field, (entryId) => ViewManager.openPanel('PanelEntryDesc', { entryId }));
  FrameworkInitializer.adapterFrameworkManager();
  FrameworkAdapter.RecordManager_getData = () => undefined;
  FrameworkAdapter.RecordManager_setData = () => {};
  ViewManager.init(Global.RESOLUTION_CONFIG);
  ViewManager.setDefaultPanelSingle(true);
  ViewManager.setCanOpenMultiPanel('PanelPrompt', true);
  _AutoExportView.registerViewClass();
  for (const demo of [PanelDemo, PanelDemoDialog, PanelDemoPlain]) registerView(demo);
  mgrTip.onLoad();
  GuideManager.onLoad();
  UIPackage.add(DEMO);
  await new Promise<void>((resolve) => {
    UIPackage.loadPackageAndDependPackageFromResource('fgui', 'demo', () => resolve());
  });
  const panel = ViewManager.openPanel<PanelDemo>('PanelDemo')!;
  for (const name of new URLSearchParams(location.search).get('open')?.split(',') ?? []) {
    await new Promise((resolve) => setTimeout(resolve, 700));
    const target = name.startsWith('dialog.') ? ViewManager.getPanelByViewName('PanelDemoDialog') : panel;
    (target as any)[`onClick${name.split('.').pop()}`]();
  }
  await new Promise((resolve) => setTimeout(resolve, 900));
}

const place = (i: number): [number, number, number, number] => [
  60 + (i % 2) * 310,
  560 + Math.floor(i / 2) * 110,
  290,
  88,
];
const DEMO = {
  name: 'demo',
  items: [
    {
      name: 'PanelDemo',
      size: [720, 1280] as [number, number],
      children: [
        { kind: 'graph' as const, fill: '#3b2a48', box: [0, 0, 720, 1280] as any, follow: 'fill' as const },
        {
          name: 'middle',
          box: [0, 0, 720, 1280] as any,
          follow: 'center' as const,
          children: [
            image('frame', [40, 120, 640, 380]),
            centred('title', '界面框架', [60, 150, 600, 60], { fontSize: 44, bold: true, color: COLOR.gold }),
            richText('words', `${WORDS}${WORDS}`, [70, 230, 580, 40]),
            button('CC_buttonPrompt', '提示框', place(0)),
            button('CC_buttonDialog', '对话框', place(1), 'Dark'),
            button('CC_buttonTips', '飘字', place(2), 'Green'),
            button('CC_buttonPower', '战力变化', place(3), 'Red'),
            button('CC_buttonGuide', '新手引导', place(4)),
            button('CC_buttonPlain', '未画的界面', place(5), 'Dark'),
            button('grey', '尚未开放', place(6), 'Gold', { greyed: true }),
            ...(['Gold', 'Red', 'Green', 'Blue'] as const).map((color, i) => ({
              name: color,
              src: `ui://base/Bar${color}`,
              box: [60, 1020 + i * 44, 600, 32] as any,
              value: 80 - i * 20,
              max: 100,
            })),
          ],
        },
      ],
    },
    {
      name: 'PanelDemoDialog',
      size: [640, 760] as [number, number],
      children: [
        frame('词条说明', [640, 760]),
        richText('CC_labelText', '', [50, 80, 540, 40]),
        { name: 'CC_buttonClose', src: 'ui://base/ButtonClose', box: [586, -20, 72, 72] as any },
        button('CC_buttonPrompt', '再问一句', [210, 640, 220, 84]),
        text('note', '点击带下划线的词条', [50, 590, 540, 36], {
          fontSize: 22,
          color: COLOR.soft,
          align: 'center',
        }),
      ],
    },
  ],
};
