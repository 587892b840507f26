/*
 * Keeps the state of the side bar reward on the device and claims it from the server. The state
 * goes from CANNOT_OBTAIN to CAN_OBTAIN when the SDK reports a launch, and to OBTAINED when the
 * claim is sent. With the daily type, the constructor sets it back on a new day. Changes go
 * through `change`, which also saves, so memory and record stay together.
 */
import { type MemberOf, numbers } from '../../config/enumerations';
import { CHANNEL_MODULE_DB_ID } from '../../config/ids/CHANNEL_MODULE_DB_ID';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { FrameworkAdapter } from '../../core/FrameworkAdapter';
import { time } from '../../core/helpers/clock';
import { isDropped, request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { flags } from '../../platform/engine/flags';
import { ChannelManager } from '../ChannelManager';
import { ChannelModuleBase } from './ChannelModuleBase';
import { type SlotCheck, supports } from './slotChecks';
import { isToday } from './today';
import { writeDeviceRecord } from './writeDeviceRecord';

/**
 * Declaration merging adds the command to the shared Protocol, next to the code that sends it.
 */
declare module '../../net/Protocol' {
  interface Protocol {
    obtain_sidebar_reward(param: { module_id: string }): void;
  }
}

/**
 * The values start at 1, so a state missing from the record is the falsy case that the constructor
 * tests for.
 */
export const LAUNCH_REWARD_STATE = numbers({ CANNOT_OBTAIN: 1, CAN_OBTAIN: 2, OBTAINED: 3 });
export type LAUNCH_REWARD_STATE = MemberOf<typeof LAUNCH_REWARD_STATE>;
export const LAUNCH_REWARD_TYPE = numbers({ ONCE: 0, EVERY_DAY: 1 });
export type LAUNCH_REWARD_TYPE = MemberOf<typeof LAUNCH_REWARD_TYPE>;

const { CANNOT_OBTAIN, CAN_OBTAIN, OBTAINED } = LAUNCH_REWARD_STATE;
const STATE_KEY = 'ChannelModuleLaunchRewardState';
const TIME_KEY = 'ChannelModuleLaunchRewardTime';
const ONCE_KEY = 'ChannelModuleLaunchRewardObtainedOnce';
/** Older versions kept only whether the reward was obtained. */
const OLD_KEY = 'ChannelModuleLaunchReward';

interface Progress {
  state: LAUNCH_REWARD_STATE;
  /** When the reward was last claimed, or last reset for a new day. */
  timeS: number;
  /**
   * The daily reset leaves this alone; a claim sets it, and a dropped claim puts the former value
   * back.
   */
  bObtainedOnce: boolean;
}

/** The reward for entering the game through the host's side bar. */
export class ChannelModuleLaunchReward extends ChannelModuleBase {
  /**
   * The constructor reads this, so `changeRewardType` has an effect on the reset only if it is
   * called before the module is made.
   */
  static LaunchRewardType: LAUNCH_REWARD_TYPE = LAUNCH_REWARD_TYPE.ONCE;

  protected override readonly slotChecks: SlotCheck[] = [
    supports('isSupportLaunchReward'),
    [() => !this.isLaunchReward, '已添领取奖励'],
  ];
  private progress: Progress;

  constructor(moduleId: string) {
    super(moduleId);
    const read = FrameworkAdapter.RecordManager_getData;
    this.progress = { state: read(STATE_KEY), timeS: read(TIME_KEY) ?? 0, bObtainedOnce: !!read(ONCE_KEY) };
    const bDaily = ChannelModuleLaunchReward.LaunchRewardType === LAUNCH_REWARD_TYPE.EVERY_DAY;
    // The reset stamps the time, so a second start on the same day keeps what was reached since. A
    // device without a stored time also lands here. In the other branch the old record is used
    // only when no new state exists.
    if (bDaily && !isToday(this.progress.timeS)) this.change({ state: CANNOT_OBTAIN, timeS: time() });
    else if (!this.progress.state) this.change({ state: read(OLD_KEY) ? OBTAINED : CANNOT_OBTAIN });
    MsgHandler.registerListeners(this, {
      [BaseMsg.SDK_LAUNCH_REWARD_RESULT]: () => {
        // A launch after the claim must not make the reward claimable again.
        if (!this.isLaunchReward) this.change({ state: CAN_OBTAIN });
      },
    });
  }

  static get inst() {
    return ChannelManager.getModule<ChannelModuleLaunchReward>(CHANNEL_MODULE_DB_ID.launch_reward);
  }

  static changeRewardType(type: LAUNCH_REWARD_TYPE): void {
    this.LaunchRewardType = type;
  }

  /** The reward has been claimed. */
  get isLaunchReward(): boolean {
    return this.progress.state === OBTAINED;
  }

  get canLaunchReward(): boolean {
    return this.progress.state === CAN_OBTAIN;
  }

  installSideBar(): void {
    if (this.isLaunchReward) FrameworkAdapter.TipManager_showMsgTip('已领取奖励!');
    else this.openOwnPanel('侧边栏进入引导面板未配置！');
  }

  /** Answers whether the claim was sent. One that the server has not judged can be made again. */
  recieveReward(done?: () => void): boolean {
    if (!this.canLaunchReward && !flags.DEBUG) {
      FrameworkAdapter.TipManager_showMsgTip('请从侧边栏进入!');
      done?.();
      return false;
    }
    // `change` builds a new object, so this one stays as it was and can be restored whole.
    const before = this.progress;
    // Marked as claimed before the server answers, which stops a second claim meanwhile. From
    // state 2 it goes to 3, and back to 2, with the old time and flag, if the request is dropped.
    this.change({ state: OBTAINED, timeS: time(), bObtainedOnce: true });
    request(
      CLIENT_2_SERVER_CMD.OBTAIN_SIDEBAR_REWARD,
      { module_id: this.moduleId },
      {
        onOk: () => FrameworkAdapter.TipManager_addGotItemTips(this.row?.rewards ?? []),
        onFail: (code) => {
          // A dropped request was not judged, so the claim is undone. Any other failure is taken
          // as already claimed, and the state stays OBTAINED.
          if (isDropped(code)) this.change(before);
          else FrameworkAdapter.TipManager_showMsgTip('已经领取过了!');
        },
        done: () => done?.(),
      },
    );
    return true;
  }

  /**
   * Each field has its own key, so this replaces the single record that the base class would
   * write.
   */
  override saveRecord(): void {
    const { state, timeS, bObtainedOnce } = this.progress;
    writeDeviceRecord(STATE_KEY, state);
    writeDeviceRecord(TIME_KEY, timeS);
    writeDeviceRecord(ONCE_KEY, bObtainedOnce);
  }

  private change(changes: Partial<Progress>): void {
    this.progress = { ...this.progress, ...changes };
    this.saveRecord();
  }
}
