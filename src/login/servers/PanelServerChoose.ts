import { mgrGameStage } from '../../battle/stage/mgrGameStage';
import { Panels } from '../../config/Panels';
import { SERVER_STATUS } from '../../net/loginStates';
import { Server } from '../../net/Server';
import { GButton } from '../../platform/toolkit/GButton';
import { UI_EVENT } from '../../platform/toolkit/uiEvents';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, listOf, pages, view } from '../../ui/view';
import { FguiViewLayer } from '../../ui/views/FguiViewLayer';
import { PopupBase } from '../../ui/views/PopupBase';
import { ViewManager } from '../../ui/views/ViewManager';
import type { PanelLoading } from '../PanelLoading';
import { CustomServerChoose1Item, type ServerTab } from './CustomServerChoose1Item';
import { CustomServerChoose2Item } from './CustomServerChoose2Item';
import { reportFailedLogin } from './reportFailedLogin';

declare module '../../ui/view' {
  interface Contexts {
    /** The title screen is only told of the choice; in the game the chosen server is entered at once. */
    PanelServerChoose: { bFromLoading?: boolean; loadChooseCb?: (serverId: number) => void };
  }
}

const loginId = (): number => Server.getCurrentLoginServer()?.serverId ?? 0;

@view
export class PanelServerChoose extends bound(PopupBase, 'ui://serverChoose/PanelServerChoose', {
  CC_list1: listOf(() => CustomServerChoose1Item),
  CC_list2: listOf(() => CustomServerChoose2Item),
  CC_buttonEnter: [GButton, 'onClickEnter'],
  CC_ctrlBCanEnter: pages(2),
}) {
  override PANEL_NAME = '更换服务器界面';

  private tabs: ServerTab[] = [];
  private tabIndex = 0;
  private chosenId = 0;
  private bEntering = false;

  private get chosen() {
    return Server.serverList.find(({ serverId }) => serverId === this.chosenId);
  }

  /** The old server's game must not be played on while the login to the new one is under way. */
  override isClickShadowClose(): boolean {
    return !this.bEntering;
  }

  /** After the end of a login a fight may still lead out behind it, to the main screen. */
  override survivesCloseAll(): boolean {
    return Server.bEnded;
  }
  override getFguiViewLayer(): FguiViewLayer {
    return Server.bEnded ? FguiViewLayer.tip : super.getFguiViewLayer();
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.tabs = tabsOfServers();
    this.chosenId = Server.loginInfo?.serverId ?? 0;
    this.list1.on(UI_EVENT.CLICK_ITEM, ({ index }: CustomServerChoose1Item) => {
      this.tabIndex = index;
      this.refresh();
    });
    this.list2.on(UI_EVENT.CLICK_ITEM, ({ serverId }: CustomServerChoose2Item) => {
      this.chosenId = serverId;
      this.refresh();
    });
    this.refresh();
  }

  /** An offline server may be tried: the answer to the login decides. */
  onClickEnter(): void {
    console.log('PanelServerChoose.onClickEnter');
    if (!this.chosen) mgrTip.showMsgTip('请选择一个可连接的服务器');
    else if (this.chosenId === loginId()) mgrTip.showMsgTip('不能选择当前登录服务器');
    else if (this.context.bFromLoading) {
      this.context.loadChooseCb?.(this.chosenId);
      this.close();
    } else this.enter();
  }

  private enter(): void {
    if (this.bEntering) return;
    this.bEntering = true;
    Server.loginGameServer(this.chosenId, (ok, message) => {
      this.close(true);
      if (!ok) {
        reportFailedLogin(message, () => ViewManager.openPanel(Panels.PanelServerChoose));
        return;
      }
      // The run is given up in this very frame: the next step's reports would go to the new player.
      mgrGameStage.abandonRun();
      // A late answer may find him loading another role of the old server.
      ViewManager.closePanel(Panels.PanelChangeRoleLoading, true);
      const title = ViewManager.getPanelByViewName<PanelLoading>(Panels.PanelLoading);
      if (title) title.enterChosen(this.chosenId);
      else ViewManager.openPanel(Panels.PanelChangeRoleLoading);
    });
  }

  private refresh(): void {
    const { serverIds } = this.tabs[this.tabIndex];
    const servers = Server.serverList.filter(({ serverId }) => serverIds.includes(serverId));
    this.list1.fill(this.tabs, (row, tab, index) => row.fillData(tab, index === this.tabIndex, index));
    this.list2.fill(servers, (row, server) => row.fillData(server, loginId(), this.chosenId));
    const bCanEnter = this.chosen?.status === SERVER_STATUS.ONLINE && this.chosenId !== loginId();
    this.ctrlBCanEnter.selectedIndex = Number(bCanEnter);
  }
}

function tabsOfServers(): ServerTab[] {
  const all = Server.serverList.map(({ serverId }) => serverId);
  const played = Server.serverList.filter(({ bLogined }) => bLogined === 1).map(({ serverId }) => serverId);
  return [
    { name: '全部服务器', serverIds: all },
    ...(played.length ? [{ name: '我的服务器', serverIds: played }] : []),
  ];
}
