/*
 * Describes the account screens as plain data: a page that steps through the roles and enters the
 * game, a dialog that asks for confirmation before a deletion, and a card for a single role. It
 * holds no behaviour. Labels that carry a name start empty and wait for their text at run time,
 * while fixed wording is written in place. The same child names recur in the page, the dialog and
 * the card, so a name is unique only inside its own component.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { figureStand } from '../figureStand';
import {
  button,
  card,
  dialog,
  glyph,
  heading,
  input,
  LEFT,
  label,
  note,
  page,
  paragraph,
  roundButton,
  SMALL,
  widget,
} from '../kit';
import { byPage, column, middle, row } from '../layout';
import { COLOR } from '../skin';

/**
 * Used by both the page and the role card, so a change here shows in both. With a gap of 0, the
 * fixed word (64 wide) and the number (24 wide) read as one caption.
 */
const numbered = row(
  [
    label('', '角色', { width: 64, color: COLOR.soft }),
    label('CC_labelRoleIndex', '', { ...LEFT, width: 24, color: COLOR.soft }),
  ],
  { gap: 0 },
);

/**
 * CC_ctrlSave swaps only the line above the two buttons: page 0 says that a new role is still
 * protected and shows a time, page 1 states the limit of two roles. The buttons lie outside it and
 * stay on both pages, so this form does not block a deletion during protection. The input takes at
 * most 12 characters, and the phrase it names has four; comparing them is not done here.
 */
const accountRoles: PackageForm = {
  name: 'account',
  items: [
    page(
      {
        name: 'PanelAccount',
        title: '切换角色',
        back: 'CC_buttonClose',
        foot: button('CC_buttonEnter', '进入游戏', { width: 340 }),
      },
      [
        column(
          [
            numbered,
            heading('CC_labelRoleInfo', '', { fontSize: 48 }),
            label('CC_labelRoleLevel', '', { fontSize: 32, bold: true }),
          ],
          { gap: 0 },
        ),
        middle(
          column([
            row(
              [
                roundButton('CC_buttonLast', 'previous', 84),
                figureStand('CC_nodeRole', 2),
                roundButton('CC_buttonNext', 'next', 84),
              ],
              { gap: 40 },
            ),
            label('CC_labelNum', '', { color: COLOR.soft }),
          ]),
        ),
        card(
          column([
            byPage('CC_ctrlSave', {
              0: row(
                [
                  glyph('clock', 32),
                  note('', '新角色保护中，暂不可删除', { width: 300 }),
                  label('CC_labelTime', '', { ...LEFT, width: 170, fontSize: 26, color: COLOR.gold }),
                ],
                { gap: 8 },
              ),
              1: note('', '每个账号最多两个角色，仓库由角色共用'),
            }),
            row(
              [
                button('CC_buttonDeleRole', '删除角色', { key: 'Dark' }),
                button('CC_buttonCreateRole', '创建角色', { key: 'Green' }),
              ],
              { gap: 32 },
            ),
          ]),
        ),
      ],
    ),
    dialog({ name: 'PanelDeleRole', title: '删除角色', hint: true }, [
      card(
        row(
          [
            figureStand('CC_nodeRole', 1.1),
            column([heading('CC_labelRoleInfo', '', LEFT), label('CC_labelRoleLevel', '', LEFT)], { gap: 4 }),
          ],
          { gap: 40 },
        ),
      ),
      paragraph('CC_labelTip', '', 4),
      input('CC_labelPutSure', '删除角色', { maxLength: 12 }),
      button('CC_buttonSure', '确认', { key: 'Red' }),
    ]),
    widget(
      { name: 'CustomAccountRole', width: 320 },
      card(
        column(
          [
            numbered,
            figureStand('CC_nodeRole', 1.4),
            heading('CC_labelRoleInfo'),
            label('CC_labelRoleLevel'),
            button('CC_buttonCreateRole', '创建角色', SMALL),
          ],
          { gap: 8 },
        ),
      ),
    ),
  ],
};
export default accountRoles;
