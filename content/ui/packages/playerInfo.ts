/*
 * Lays out the player's own information dialog, the dialog for choosing a head, frame or title,
 * and the cells that the latter's three lists are filled with. Small builders make the recurring
 * pieces, such as the portrait and the round keys, and both dialogs are assembled from them. The
 * portrait is shared, but each dialog gives its effect holder another name. Texts without a name
 * are fixed here, while named nodes mostly start empty and wait to be filled at run time.
 * Controller pages choose between the variants, so the page names used inside a dialog have to
 * agree with the ones it declares.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { bonusDialog } from '../bonusDialog';
import {
  button,
  card,
  dialog,
  glyph,
  grid,
  heading,
  icon,
  LEFT,
  label,
  note,
  picture,
  SMALL,
  tabs,
  well,
  widget,
} from '../kit';
import {
  byPage,
  column,
  layers,
  node,
  OFF_ON,
  type Piece,
  padded,
  piece,
  pinned,
  row,
  when,
  withController,
} from '../layout';
import { picture as drawing, sheetFor } from '../pictures';
import { COLOR } from '../skin';
import { materialButton, tapArea } from '../tapCode';

/**
 * Only the outline is stroked, with no fill, so a shape has to be drawn as lines. The round caps
 * also make dots possible: a segment as short as h.1 shows as a dot about 4.5 across. The result
 * is a list of one drawing, since a sheet takes a list for each name.
 */
const sign = (shape: string, more = '') =>
  [
    drawing(
      56,
      56,
      `<path d="${shape}" fill="none" stroke="#ffe2a8" stroke-width="4.5" stroke-linecap="round" stroke-linejoin="round"/>${more}`,
    ),
  ] as const;

export const sheet = sheetFor('playerInfo', {
  setting: sign(
    'M7 14h9m13 0h20M7 28h24m13 0h5M7 42h5m13 0h24M28 14a5.5 5.5 0 1 1 0-.1M43 28a5.5 5.5 0 1 1 0-.1M24 42a5.5 5.5 0 1 1 0-.1',
  ),
  role: sign('M31 18a9 9 0 1 1 0-.1M6 48c0-18 32-18 32 0M37 9c10 2 10 16 0 18M44 35c5 3 7 7 7 13'),
  server: sign('M8 9h40v15H8zM8 32h40v15H8zM17 16.5h.1M17 39.5h.1M30 16.5h10M30 39.5h10'),
  gift: sign(
    'M7 19h42v10H7zM11 29v20h34V29M28 19v30M28 19C14 19 14 4 22 7c4 2 6 12 6 12s2-10 6-12c8-3 8 12-6 12',
  ),
  notice: sign('M8 22v13h10l22 11V11L18 22zM18 35l3 13M47 22c3 4 3 9 0 13'),
  nobody: sign('M38 20a10 10 0 1 1 0-.1M9 50c0-20 38-20 38 0'),
});

const square = (side: number) => ({ width: side, height: side });
/**
 * An empty component of no size, which marks a point for an effect and adds nothing to the measure
 * of the layers around it. It is not touchable, so taps go through to the cell or button below.
 * The scale sits on the outer node and thus applies to whatever is put into the inner one.
 */
const effectHolder = (name: string, scale = 1): Piece =>
  node('', piece({ name, ...square(0), children: [] }), { scale, touchable: false });

/**
 * Page 0 puts a silhouette of half the side behind the loader, for example 64 for a head of 128.
 * The loader itself is there on both pages and comes later in the layers, so a picture in it
 * covers what lies behind. The controller is declared by this piece, and a form that uses it need
 * not declare it again.
 */
const headIn = (side: number): Piece =>
  withController(
    'CC_ctrlHaveHead',
    OFF_ON,
    layers([
      when('CC_ctrlHaveHead', '0', picture('ui://playerInfo/nobody', square(side / 2))),
      icon('CC_loaderHead', side),
    ]),
  );
/**
 * Side of the frame, and also the width of the caption under the portrait, so that the two line
 * up.
 */
const PORTRAIT = 156;
/**
 * The order counts: head, then the frame over its edge, then the effect on top. The scale of 1.4
 * follows the frame, which is 112 in a list cell and 156 here, and 156 / 112 is about 1.39. A
 * change of either size calls for a new scale, or the effect no longer fits the frame.
 */
const portrait = (effect: string): Piece =>
  layers([headIn(128), icon('CC_loaderKuang', PORTRAIT), effectHolder(effect, 1.4)]);

/** A cell of the three lists. What is not owned is dimmed and locked. */
const lookCell = (name: string, size: { width: number; height: number }, inner: Piece, controllers = {}) =>
  widget(
    {
      name,
      ...size,
      controllers: { CC_ctrlSelect: OFF_ON, CC_ctrlUnlock: OFF_ON, CC_ctrlUse: OFF_ON, ...controllers },
    },
    layers(
      [
        picture('ui://base/plate'),
        when('CC_ctrlSelect', '0', picture('ui://base/plateOn')),
        node('', inner, { gears: { look: { by: 'CC_ctrlUnlock', pages: { 1: { alpha: 0.4 } } } } }),
        pinned(when('CC_ctrlUnlock', '1', padded(glyph('lock', 36), 6)), [1, 1]),
        pinned(
          when(
            'CC_ctrlUse',
            '0',
            padded(
              layers([
                picture('ui://base/veil'),
                note('', '使用中', { width: 76, height: 30, fontSize: 20, color: COLOR.green }),
              ]),
              4,
            ),
          ),
          [0.5, 1],
        ),
      ],
      size,
    ),
  );

/**
 * The caption is wider than the disc and so sets the width of the key, 104. Five keys with gaps of
 * 12 take 5 × 104 + 4 × 12 = 568, the same width as the two notes at the foot of the dialog. A
 * wider caption or a sixth key would make the row outgrow them.
 */
const key = (name: string, image: string, words: string): Piece =>
  node(
    name,
    column(
      [
        layers([picture('ui://base/disc', square(92)), picture(`ui://playerInfo/${image}`, square(52))]),
        note('', words, { width: 104, color: COLOR.text }),
      ],
      { gap: 2 },
    ),
  );

/** The reward stands at its right, so that the red point comes to lie on the key's corner. */
const userInfoButton = node(
  'CC_buttonGetUserInfo',
  row(
    [
      layers([
        byPage('CC_ctrlChannel', {
          0: picture('ui://base/keyDark'),
          1: picture('ui://base/keyRed'),
          2: picture('ui://base/keyGreen'),
        }),
        label('', '同步头像昵称', {
          width: 204,
          height: 72,
          fontSize: 26,
          bold: true,
          outline: [COLOR.ink, 2],
        }),
      ]),
      node(
        'CC_nodeUserInfoReward',
        column(
          [
            icon('', 34, { url: '2d/icon/item/diamond' }),
            label('CC_labelRewardNum', '', { width: 48, fontSize: 22 }),
          ],
          { gap: 0 },
        ),
      ),
    ],
    { gap: 6 },
  ),
);

/**
 * Serves the frame and head pages, which need no more than a name and a fixed hint. The title page
 * has its own column, as it also shows attributes, a bonus button and a time.
 */
const about = (name: string, hint: string): Piece =>
  column([heading(name, '', LEFT), note('', hint, LEFT)], { gap: 4 });

/**
 * In the style dialog page 0 stands for frames, 1 for titles and 2 for heads. The card, the tabs
 * and the lists are all keyed by these numbers, so a change must be made in all three places. The
 * tabs stand in another order, 2, 0, 1, which puts heads first without renumbering anything. The
 * name and the id are labels with markup off, so tags in them appear as plain characters. The time
 * of a title shows on page 1 of CC_ctrlTitleWorldBoss, and the gift code key on page 'true' of
 * CC_controllerShowCdk.
 */
const playerInfo: PackageForm = {
  name: 'playerInfo',
  dependencies: ['panelRoleAttributeDetail'],
  items: [
    ...sheet.images,
    lookCell('CustomPlayerHead', square(128), headIn(104)),
    lookCell(
      'CustomPlayerKuang',
      square(128),
      layers([icon('CC_loaderHeadIcon', 92), icon('CC_loaderKuang', 112), effectHolder('CC_nodeEff')]),
    ),
    lookCell(
      'CustomPlayerTitle',
      { width: 264, height: 128 },
      layers([icon('CC_loaderTitle', 240, { height: 76 }), effectHolder('CC_nodeEff')]),
      { CC_ctrlDefault: OFF_ON },
    ),
    dialog(
      {
        name: 'PanelPlayerInfo',
        title: '个人信息',
        hint: true,
        controllers: { CC_controllerShowCdk: ['false', 'true'] },
      },
      [
        card(
          row(
            [
              node(
                'CC_buttonChange',
                column(
                  [
                    portrait('CC_nodeKuangEff'),
                    note('', '更换形象 ›', { width: PORTRAIT, color: COLOR.gold }),
                  ],
                  { gap: 0 },
                ),
              ),
              column(
                [
                  heading('CC_labelName', '', { ...LEFT, markup: false }),
                  row([
                    note('', '等级', { ...LEFT, width: 64 }),
                    label('CC_labelLevel', '', { ...LEFT, bold: true }),
                  ]),
                  row([
                    note('', '战力', { ...LEFT, width: 64 }),
                    label('CC_labelPower', '', { ...LEFT, bold: true, color: COLOR.gold }),
                  ]),
                ],
                { gap: 8 },
              ),
            ],
            { gap: 28 },
          ),
        ),
        well(
          column(
            [
              row([
                label('CC_labelUuid', '', { ...LEFT, fontSize: 26, markup: false }),
                button('CC_buttonCopy', '复制', { ...SMALL, key: 'Dark', width: 120, height: 64 }),
              ]),
              row([
                column(
                  [
                    label('CC_labelRoleId', '', { ...LEFT, fontSize: 26 }),
                    row(
                      [
                        note('', '服务器', { ...LEFT, width: 80 }),
                        label('CC_labelServer', '', { ...LEFT, fontSize: 26 }),
                      ],
                      { gap: 8 },
                    ),
                  ],
                  { gap: 12 },
                ),
                userInfoButton,
              ]),
            ],
            { gap: 4 },
          ),
        ),
        row(
          [
            key('CC_buttonSetting', 'setting', '设置'),
            key('CC_buttonChangeRole', 'role', '切换角色'),
            key('CC_buttonServerChoose', 'server', '切换区服'),
            when('CC_controllerShowCdk', 'true', key('CC_buttonCdk', 'gift', '兑换码')),
            key('CC_buttonAnnouncement', 'notice', '公告'),
          ],
          { gap: 12 },
        ),
        layers([
          column(
            [
              note('CC_labelKefu', '', { width: 568 }),
              note('CC_labelVersion', '', { fontSize: 20, width: 568 }),
            ],
            { gap: 0 },
          ),
          row([tapArea('CC_buttonMusic'), tapArea('CC_buttonSound')]),
          pinned(materialButton, [1, 0.5]),
        ]),
      ],
    ),
    dialog(
      {
        name: 'PanelPlayerStyle',
        title: '个性形象',
        hint: true,
        controllers: { CC_ctrlPage: ['0', '1', '2'], CC_ctrlTitleWorldBoss: OFF_ON },
      },
      [
        card(
          row(
            [
              portrait('CC_nodeEff'),
              byPage('CC_ctrlPage', {
                0: about('CC_labelKuangName', '头像框会展示给其他玩家'),
                1: column(
                  [
                    row(
                      [
                        heading('CC_labelTitleName', '', LEFT),
                        button('CC_buttonTitleAtt', '总加成', {
                          ...SMALL,
                          key: 'Dark',
                          width: 140,
                          height: 64,
                          fontSize: 26,
                        }),
                      ],
                      { gap: 4 },
                    ),
                    label('CC_labelAttDesc', '', { ...LEFT, fontSize: 26, color: COLOR.green }),
                    when(
                      'CC_ctrlTitleWorldBoss',
                      '1',
                      row([glyph('clock', 30), note('CC_labelTitleTime', '', LEFT)], { gap: 8 }),
                    ),
                  ],
                  { gap: 4 },
                ),
                2: about('CC_labelHeadName', '随着历练解锁更多头像'),
              }),
            ],
            { gap: 24 },
          ),
        ),
        tabs('CC_ctrlPage', [
          ['2', 'CC_buttonHead', '头像'],
          ['0', 'CC_buttonKuang', '头像框'],
          ['1', 'CC_buttonTitle', '称号'],
        ]),
        well(
          byPage('CC_ctrlPage', {
            0: grid('CC_listKuang', 'ui://playerInfo/CustomPlayerKuang', { height: 400 }),
            1: grid('CC_listTitle', 'ui://playerInfo/CustomPlayerTitle', { height: 400 }),
            2: grid('CC_listHead', 'ui://playerInfo/CustomPlayerHead', { height: 400 }),
          }),
        ),
        button('CC_buttonUse', '使用'),
      ],
    ),
    bonusDialog('PanelTitleAddAtt', '称号加成', '拥有即生效，无需佩戴', '还没有带加成的称号'),
  ],
};
export default playerInfo;
