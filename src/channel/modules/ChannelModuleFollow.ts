/*
 * Tracks which of the host's official accounts the player follows, and asks him to follow at most
 * once a day. The follow states live in memory and are filled from the SDK's messages, while the
 * reward flag is kept on the device. Views learn of changes through FOLLOW_STATE_CHANGED.
 */
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { FrameworkAdapter } from '../../core/FrameworkAdapter';
import { time } from '../../core/helpers/clock';
import { ChannelModuleBase } from './ChannelModuleBase';
import { isToday } from './today';

/** The host's types of official account. */
export const OFFICIAL = 1;
export const KUAISHOU = 2;

const FOLLOWED = 1;

export class ChannelModuleFollow extends ChannelModuleBase {
  /** Whether each official account is followed, by its type. */
  readonly states = new Map<number, number>();
  lastPopTime = 0;
  bRewardReceived = false;

  constructor(moduleId: string) {
    super(moduleId);
    this.keep('ChannelModuleFollow', 'lastPopTime', 'bRewardReceived');
    MsgHandler.registerListeners(this, {
      [BaseMsg.SDK_FOLLOW_OFFICIAL_ACCOUNT_SUCCESS]: ({ type }) => {
        // The reward is marked first, so that those who hear FOLLOW_STATE_CHANGED already find
        // `isRewardReceived` true.
        this.recieveReward();
        this.setFollowState(type, FOLLOWED);
      },
      [BaseMsg.SDK_FOLLOW_OFFICIAL_ACCOUNT_STATE_CHANGED]: ({ type, state }) =>
        this.setFollowState(type, state),
    });
  }

  isFollowed(type: number): boolean {
    return this.states.get(type) === FOLLOWED;
  }

  setFollowState(type: number, state: number): void {
    // The key is made a number because a Map tells '1' from 1, and `isFollowed` looks it up by
    // number. An account of which nothing was heard counts as not followed.
    this.states.set(Number(type), state);
    MsgHandler.sendMsg(BaseMsg.FOLLOW_STATE_CHANGED, { type, state });
  }

  isRewardReceived(): boolean {
    return this.bRewardReceived;
  }

  recieveReward(): void {
    if (this.bRewardReceived) return;
    // Set and saved before giving, so further success messages, for either account, earn nothing.
    this.bRewardReceived = true;
    this.saveRecord();
    this.giveRewards(FrameworkAdapter.ITEM_CHANGE_REASON_FOLLOW);
  }

  /** Who follows already is asked only while there is a reward for him. */
  canPop(): boolean {
    if (this.isFollowed(OFFICIAL) && !this.row?.rewards?.length) return false;
    return !this.bRewardReceived && !isToday(this.lastPopTime);
  }

  override isTriggerEnabled(index: number): boolean {
    // `canPop` comes first, so the condition and the random draw are not evaluated when the panel
    // may not open anyway.
    return this.canPop() && super.isTriggerEnabled(index);
  }

  override onTrigger(): void {
    this.lastPopTime = time();
    this.openOwnPanel('关注面板未配置！');
  }
}
