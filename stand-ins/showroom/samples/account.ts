/*
 * Sample input for the account, login and player-head views, keyed by view name. An entry for a
 * panel returns the parameters it opens with, while an entry for a widget receives the widget and
 * fills it.
 */
import { mgrAccount } from '../../../src/login/mgrAccount';
import { Server } from '../../../src/net/Server';
import { AGE_RATING, NOTICES, sampleCode } from '../../host-sdk/login';
import type { Samples } from '../Samples';

export const accountSamples: Samples = {
  PanelAge: () => AGE_RATING,
  PanelAnnounceMent: () => ({ notice: NOTICES }),
  // The role is read inside the function, so it is the one current when the view is asked for, not
  // when the module loads.
  PanelDeleRole: () => ({ index: 0, curSelectRoleInfo: mgrAccount.getCurrentRole() }),
  PanelLoadQRCode: () => ({ qrcodeData: sampleCode() }),
  CustomAccountRole: (card) => card.fillData(mgrAccount.getCurrentRole(), 0),
  CustomAnnouncementItem: (item) => item.fillData('2024-03-07'),
  CustomAnnouncementItemLabel: (row) => row.fillData({ desc: '新的冒险开始了！', fontSize: 26, storke: 2 }),
  CustomAnnouncementTitle: (row) => row.fillData(NOTICES[0].title, true, 0),
  CustomServerChoose1Item: (row) => row.fillData({ name: '全部服务器', serverIds: [] }, true, 0),
  // Needs at least one entry in the server list.
  CustomServerChoose2Item: (row) => row.fillData(Server.serverList[0], 1, 1),
  CustomPlayerHead: (cell) => cell.fillData('touxiang_3', 'touxiang_3'),
  CustomPlayerKuang: (cell) => cell.fillData('4003'),
  CustomPlayerTitle: (cell) => cell.fillData('3004'),
  CustomRoleSkinAtt: (row) => row.fillData('ATTACK', 20),
  CustomRoleSkinItem: (cell) => cell.fillData('skin_4', 'skin_4'),
};
