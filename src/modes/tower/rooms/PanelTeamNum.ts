/*
 * Collects a six-digit room number from on-screen buttons and joins that room. Edits go through
 * type(), which keeps the digits and the label in step. The join runs as a RoomRequest, whose
 * success leads to enterRoom(), where the room is either accepted and the keypad closed, or given
 * up again.
 */
import { mgrNetworkWebSocket } from '../../../net/mgrNetworkWebSocket';
import { GButton } from '../../../platform/toolkit/GButton';
import { GTextField } from '../../../platform/toolkit/GTextField';
import type { GEvent } from '../../../ui/controls/GEvent';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import { bound, view } from '../../../ui/view';
import { PopupBase } from '../../../ui/views/PopupBase';
import { mgrTeamStage } from '../mgrTeamStage';
import { RoomRequest } from './RoomRequest';
import { readRoomData } from './roomRules';

const ROOM_DIGITS = 6;
const DIGITS = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9] as const;
const DIGIT_KEYS = Object.fromEntries(
  DIGITS.map((digit) => [`CC_buttonNum${digit}`, [GButton, 'onClickDigit']]),
) as unknown as Record<`CC_buttonNum${(typeof DIGITS)[number]}`, readonly [typeof GButton, 'onClickDigit']>;

/** The keypad for the number of another player's room. */
@view
export class PanelTeamNum extends bound(PopupBase, 'ui://teamStage/PanelTeamNum', {
  ...DIGIT_KEYS,
  CC_buttonClean: [GButton, 'onClickClean'],
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_buttonDelete: [GButton, 'onClickDelete'],
  CC_buttonJoin: [GButton, 'onClickJoin'],
  CC_labelInput: GTextField,
}) {
  override PANEL_NAME = '组队输入房间号界面';
  private digits = '';
  private joining: RoomRequest | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.type('');
    this.joining = new RoomRequest(this, () => this.enterRoom());
  }

  override onDestroy(): void {
    this.joining?.cancel();
    super.onDestroy();
  }

  onClickDigit({ currentNode }: GEvent): void {
    // The ten buttons share this handler, so the digit is found by comparing nodes.
    const digit = DIGITS.find((one) => this[`buttonNum${one}`].node === currentNode);
    // A seventh digit replaces the sixth: with 123456 typed, 12345 is kept and a 7 makes 123457.
    this.type(this.digits.slice(0, ROOM_DIGITS - 1) + digit);
  }

  onClickDelete(): void {
    this.type(this.digits.slice(0, -1));
  }

  onClickClean(): void {
    this.type('');
  }

  onClickJoin(): void {
    if (mgrNetworkWebSocket.isConnected()) mgrTip.showMsgTip('尚未断开房间，不能加入房间，请稍后重试');
    else if (this.joining?.bPending) mgrTip.showMsgTip('正在加入房间，请稍后');
    else if (this.digits.length < ROOM_DIGITS) mgrTip.showMsgTip('请输入6位房间号');
    else this.joining?.begin(() => mgrTeamStage.doJoinRoom(this.digits));
  }

  private type(digits: string): void {
    this.digits = digits;
    this.labelInput.text = digits || '请输入房间号';
  }

  private enterRoom(): void {
    const room = mgrNetworkWebSocket.getRoomInfo();
    if (!room) mgrTip.showMsgTip('没有找到房间信息');
    // The floor can be checked only now, since its level comes with the joined room. A refusal
    // must disconnect, because onClickJoin turns down every attempt while a socket is connected.
    if (room && mgrTeamStage.tryEnterInviteRoom(readRoomData(room.roomData).level)) this.close();
    else mgrNetworkWebSocket.disconnect();
  }
}
