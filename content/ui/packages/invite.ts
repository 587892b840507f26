/*
 * Lays out the invitation dialog as data: a list that repeats one goal row, registered under the
 * package name `invite`. The row is built first, since the dialog reads its finished size.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import {
  button,
  card,
  DIALOG_WIDTH,
  dialog,
  icon,
  LEFT,
  list,
  note,
  richLabel,
  SMALL,
  signed,
  stamp,
  tappable,
  widget,
} from '../kit';
import { byPage, column, row } from '../layout';
import { COLOR } from '../skin';

/**
 * The keys given to `byPage` are the pages of `state`, so one control shows at a time.
 */
const goal = widget(
  { name: 'CustomInviteItem', width: DIALOG_WIDTH },
  card(
    row([
      column(
        [
          richLabel('CC_labelDesc', '', LEFT),
          row([
            signed(icon('', 44, { url: '2d/icon/item/coin' }), 'CC_labelGold', 4, {
              bold: true,
              color: COLOR.gold,
            }),
            note('CC_labelProgress', '', { align: 'right' }),
          ]),
        ],
        { gap: 6 },
      ),
      byPage('state', {
        open: button('CC_buttonInvite', '邀请', SMALL),
        finish: button('CC_buttonObtain', '已完成', { ...SMALL, key: 'Green' }),
        obtained: tappable('CC_buttonObtained', stamp('已领取')),
      }),
    ]),
  ),
);

/**
 * `goal` is given no height, so the list takes the computed one: a row of 120 would make it 3 *
 * 120 + 24 = 384 high.
 */
const invite: PackageForm = {
  name: 'invite',
  items: [
    goal,
    dialog({ name: 'PanelInviteReward', title: '邀请有礼', hint: true }, [
      note('', '邀请好友一起冒险，奖励通过邮件发放'),
      list('CC_listItems', 'ui://invite/CustomInviteItem', { height: 3 * goal.size![1] + 24 }),
    ]),
  ],
};
export default invite;
