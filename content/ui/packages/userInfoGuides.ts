/*
 * Lays out two authorisation guides that share their text.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { dialog, note, steps, well } from '../kit';

/**
 * The second argument is the menu entry quoted in the middle step, the only wording in which the
 * two dialogs differ.
 */
const guide = (name: string, where: string) =>
  dialog({ name, title: '开启授权', hint: true }, [
    note('', '授权之后，游戏里会显示你的头像和昵称'),
    well(steps('点击右上角的「···」', `进入「${where}」`, '打开「用户信息」，再回到游戏')),
  ]);

const userInfoGuides: PackageForm = {
  name: 'playerInfo',
  dependencies: ['base'],
  items: [guide('PanelUserInfoGuide', '权限管理'), guide('PanelUserInfoGuideWechat', '设置')],
};
export default userInfoGuides;
