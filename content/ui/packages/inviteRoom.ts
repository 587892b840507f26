/*
 * Builds the team room dialog from small pieces: two seats, the daily and first-clear rewards, and
 * a lower part that differs between hosting and helping. The seat and the reward cells are
 * registered as components of the package and then placed by URL, so their names must agree in
 * both places. Controllers choose between ready-made alternatives: empty or filled seat, owner or
 * not, help or host. The pieces are plain constants used in the package object at the end, so each
 * is defined before it.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import {
  button,
  card,
  dialog,
  heading,
  icon,
  LEFT,
  label,
  note,
  part,
  picture,
  SMALL,
  strip,
  well,
  widget,
} from '../kit';
import {
  byPage,
  column,
  layers,
  node,
  type Piece,
  pinned,
  row,
  space,
  when,
  withController,
} from '../layout';
import { playerHead } from '../playerKit';
import { rewardCell } from '../rewardCell';
import { COLOR } from '../skin';

const url = (name: string): string => `ui://inviteRoom/${name}`;
/**
 * Side of a reward cell. The cells, the strips that hold them and the helper count beside them all
 * use it, so they keep one height.
 */
const REWARD = 88;
/**
 * Size of a seat, shared by the component and by both places that show it, so that neither is
 * stretched.
 */
const SEAT: [number, number] = [276, 236];
const SMALL_ITEM = url('CustomInviteRoomSmallItem');

const member = column(
  [
    playerHead(112),
    row([icon('CC_loaderVip', 36), label('CC_labelName', '', { bold: true, width: 170 })], { gap: 4 }),
    row(
      [
        note('', '战力', { width: 52 }),
        label('CC_labelFightPower', '', { width: 110, bold: true, color: COLOR.gold }),
      ],
      { gap: 4 },
    ),
  ],
  { gap: 4 },
);

const vacancy = column(
  [
    icon('', 84, { url: '2d/icon/header/touxiang_999', alpha: 0.25 }),
    note('', '等待队友', { width: 200 }),
    node('CC_nodeWaitInvite', button('CC_buttonInvite', '邀请', { ...SMALL, key: 'Green', height: 64 })),
  ],
  { gap: 6 },
);

/**
 * Page 0 is the filled seat and page 1 the vacant one. Keys that look like integers are enumerated
 * in ascending order, so writing 1 first does not make the vacancy the first page. The owner's
 * mark lies over either of them, in the corner, and page 0 of its controller draws nothing.
 */
const seat = widget(
  { name: 'CustomInviteRoomPersonItem', width: SEAT[0], height: SEAT[1] },
  card(
    layers(
      [
        byPage('CC_ctrlBEmpty', { 1: vacancy, 0: member }),
        pinned(
          byPage('CC_ctrlBOwner', {
            0: null,
            1: label('', '房主', { width: 56, fontSize: 24, bold: true, color: COLOR.gold }),
          }),
          [0, 0],
        ),
      ],
      { width: undefined },
    ),
  ),
);

/**
 * The width fits exactly `count` cells with gaps of 8 and no gap after the last: two cells give 2
 * * 96 - 8 = 184, three give 280.
 */
const cells = (name: string, cell: string, count: number): Piece =>
  strip(name, url(cell), REWARD, { width: count * (REWARD + 8) - 8, gap: 8, scroll: undefined });
/**
 * The caption takes the width of what it heads, so `inner` must have its width settled when it is
 * passed in.
 */
const captioned = (words: string, inner: Piece): Piece =>
  column([note('', words, { fontSize: 22, width: inner.width }), inner], { gap: 2 });
/** Veiled unless the controller says that it applies. */
const applying = (controller: string, inner: Piece): Piece =>
  withController(
    controller,
    ['0', '1'],
    layers([inner, when(controller, '0', picture('ui://base/veil', { touchable: false }))]),
  );

/**
 * Shown when the player helps. Each of the two reward strips has a controller of its own, so one
 * can be veiled while the other stays bright.
 */
const helping = node(
  '',
  well(
    row(
      [
        captioned(
          '助战奖励',
          applying('CC_ctrlHelp1Take1', cells('CC_listHelp1', 'CustomInviteRoomSmall2Item', 2)),
        ),
        captioned(
          '房主首通加赠',
          applying('CC_ctrlHelp1Take2', cells('CC_listHelp2', 'CustomInviteRoomSmall2Item', 2)),
        ),
        captioned(
          '剩余助战',
          row(
            [
              label('CC_labelHelpCount', '', { width: 44, align: 'right', bold: true, color: COLOR.green }),
              label('CC_labelHelpMax', '', { ...LEFT, width: 56 }),
            ],
            { gap: 0, height: REWARD },
          ),
        ),
      ],
      { gap: 24 },
    ),
  ),
);

/**
 * Shown when the player hosts. The invite button stays on both pages; only the line above it
 * changes once another player has entered.
 */
const hosting = column(
  [
    byPage('CC_ctrlBOhterEnter', {
      0: label('CC_labelTip', '邀请好友，或把房间号告诉他', { color: COLOR.soft }),
      1: label('', '已有玩家加入，出发吧！', { color: COLOR.green }),
    }),
    button('CC_buttonInvite', '邀请好友', { ...SMALL, key: 'Green', width: 200 }),
  ],
  { gap: 8 },
);

/**
 * Both leave buttons look alike and differ only in name, which lets code tell leaving as host from
 * leaving as helper.
 */
const leave = (name: string) => button(name, '离开房间', { key: 'Dark' });

/**
 * `CC_ctrlBHelp` is used twice, for the lower part and for the leave button, so a single change of
 * page switches both. The seat names come from 'Left' and 'Right', giving `CC_nodePersonLeft` and
 * `CC_nodePersonRight`.
 */
const inviteRoom: PackageForm = {
  name: 'inviteRoom',
  dependencies: ['base'],
  items: [
    rewardCell({ name: 'CustomInviteRoomSmallItem', taken: 'CC_ctrlBTaked', side: REWARD }),
    rewardCell({ name: 'CustomInviteRoomSmall2Item', side: REWARD }),
    seat,
    dialog({ name: 'PanelInviteRoom', title: '组队房间' }, [
      row(
        [
          heading('CC_labelLevel', '', { ...LEFT, width: 160 }),
          space(),
          note('', '房间号', { width: 80 }),
          heading('CC_labelRoomId', '······', { fontSize: 44, width: 170, color: COLOR.text }),
        ],
        { gap: 8 },
      ),
      row(
        ['Left', 'Right'].map((side) =>
          part(`CC_nodePerson${side}`, url('CustomInviteRoomPersonItem'), SEAT),
        ),
      ),
      row(
        [
          note('', '队伍战力', { width: 104 }),
          heading('CC_labelFightPower', '', { width: 140, fontSize: 32 }),
        ],
        { gap: 4 },
      ),
      well(
        row(
          [
            captioned('每日奖励', cells('CC_listReward', 'CustomInviteRoomSmallItem', 3)),
            captioned('首通', part('CC_nodeFirstReward', SMALL_ITEM, [REWARD, REWARD])),
          ],
          { gap: 48 },
        ),
      ),
      byPage('CC_ctrlBHelp', { 0: node('', hosting), 1: helping }),
      row([
        byPage('CC_ctrlBHelp', { 0: leave('CC_buttonClose'), 1: leave('CC_buttonCloseHelp') }),
        button('CC_buttonStart', '开始挑战'),
      ]),
    ]),
  ],
};
export default inviteRoom;
