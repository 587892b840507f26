/*
 * Steers the host's screen recording, times it, and lets a finished one be shared for a daily
 * reward. Public methods mostly send a wish to the host; the status moves when the host's result
 * arrives, so callers must not expect a change right after a call. A recording goes from
 * `PRE_RECORD` to `RECORDING` and, if long enough, to `RECORD_FINISH`, and a successful share
 * leads back to the beginning. A start during a recording is carried out as a stop followed by a
 * new start. Each change of status is broadcast on the bus.
 */
import { type MemberOf, numbers } from '../../config/enumerations';
import { CHANNEL_MODULE_DB_ID } from '../../config/ids/CHANNEL_MODULE_DB_ID';
import { COP_DB_ID } from '../../config/ids/COP_DB_ID';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { FrameworkAdapter } from '../../core/FrameworkAdapter';
import { Timer } from '../../core/flow/Timer';
import { CopManager } from '../../net/CopManager';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { ChannelManager } from '../ChannelManager';
import { DailyRewardModule } from './DailyRewardModule';
import type { SlotCheck } from './slotChecks';

export const RECORD_STATUS = numbers({ PRE_RECORD: 1, RECORDING: 2, RECORD_FINISH: 3 });
export type RECORD_STATUS = MemberOf<typeof RECORD_STATUS>;

const { PRE_RECORD, RECORDING, RECORD_FINISH } = RECORD_STATUS;
/** The type is the host's word for the kind of recording. */
const MANUAL = { type: '1', leastS: 3, mostS: 300 } as const;
const AUTOMATIC = { type: '2', leastS: 15, mostS: 300 } as const;

interface RecordResult {
  bSuccessful: boolean;
  msg: string;
  action: string;
}

/** The host records; the module counts the seconds and keeps a recording within its limits. */
export class ChannelModuleVideoRecorder extends DailyRewardModule {
  static readonly MAX_DAILY_RECEIVED_COUNT = 1;

  /** The player's switch. `setUserOpenVideoRecord` also saves it, and stops a recording. */
  bEnabledFromSetting = true;
  /**
   * While true, a failed share uses the recording up just as a successful one does. With false the
   * status stays `RECORD_FINISH` and the same recording can be shared again.
   */
  resetRecordingStatusAfterSharingFailure = true;

  private recordStatus: RECORD_STATUS = PRE_RECORD;
  /** The host is recording and not paused. */
  private bRecordVideo = false;
  private bPause = false;
  /**
   * Keeps its value after a stop, where `canShare` still needs it, and returns to zero when the
   * host confirms the next start.
   */
  private lastRecordVideoTime = 0;
  /**
   * Both limits are replaced at each start by those of the chosen kind.
   */
  private minRecordTime = 3;
  private maxRecordTime = 60;
  private recordType: string | undefined;
  /** The player has asked for a new recording during one, and it starts when that has stopped. */
  private bRestartFlag = false;
  /**
   * Silences the tips for a recording that is too short and for a stop that failed. Every start
   * sets it again.
   */
  private bNotTip = true;
  /**
   * Belongs to a manual recording and ends it by elapsed time, pauses included.
   */
  private stopTimer: Timer | undefined;
  private onShareEnd: ((ok: boolean) => void) | undefined;

  protected override readonly slotChecks: SlotCheck[] = [
    [() => this.bEnabledFromSetting, '用户关闭'],
    [() => this.isOpenVideoRecord(), '渠道不支持/COP关闭'],
  ];

  constructor(moduleId: string) {
    super(moduleId);
    MsgHandler.registerListeners(this, {
      [BaseMsg.SDK_RECORD_GAME_VIDEO_RESULT]: this.onMsgRecordGameVideoResult,
      [BaseMsg.SDK_SHARE_VIDEO_RESULT]: this.onShared,
    });
    // One loop serves all recordings; `countSecond` does nothing while none is running.
    Timer.callLoop(1, () => this.countSecond(), true);
    this.keep('ChannelModuleVideoRecorder', 'bEnabledFromSetting');
  }

  static get inst() {
    return ChannelManager.getModule<ChannelModuleVideoRecorder>(CHANNEL_MODULE_DB_ID.video_recorder);
  }

  // ---- switches ----

  isCopOpenVideoRecord(): boolean {
    return (
      !!ChannelManager.channelInfo.isSupportRecordShare &&
      CopManager.getBooleanValue(COP_DB_ID.b_video_recorder_enabled)
    );
  }

  /** Unlike `isSupportRecord`, this ignores the player's switch. */
  isOpenVideoRecord(): boolean {
    return this.isCopOpenVideoRecord();
  }

  isSupportRecord(): boolean {
    return this.isOpenVideoRecord() && this.bEnabledFromSetting;
  }

  get userOpenVideoRecord(): boolean {
    return this.bEnabledFromSetting;
  }

  set userOpenVideoRecord(flag: boolean) {
    // Once it is off, nobody could stop a running recording any more.
    if (!flag && this.recordStatus === RECORDING) this.stopRecordGameVideo();
    // A start that the host has not yet confirmed is not stopped here, because the status is not
    // `RECORDING` yet. The handler of its answer does that.
    this.bEnabledFromSetting = !!flag;
    this.saveRecord();
  }

  getUserOpenVideoRecord(): boolean {
    return this.userOpenVideoRecord;
  }

  setUserOpenVideoRecord(flag: boolean): void {
    this.userOpenVideoRecord = flag;
  }

  // ---- the recording ----

  getRecordStatus(): RECORD_STATUS {
    return this.recordStatus;
  }

  isRecording(): boolean {
    return this.bRecordVideo && !this.bPause;
  }

  isAutoTrigger(): boolean {
    return this.recordType === AUTOMATIC.type;
  }

  getLastRecordVideoTime(): number {
    return this.lastRecordVideoTime;
  }

  canShare(): boolean {
    // The length is checked again because a start changes the limits before the host answers. A
    // finished manual recording of 5 seconds can no longer be shared once an automatic one, with
    // its least of 15, has been asked for.
    return this.isSupportRecord() && this.recordStatus === RECORD_FINISH && this.isLongEnough();
  }

  /**
   * Sets the kind and its limits at once, also when an older recording must be stopped first.
   * `durationS` reaches the host only on a direct start.
   */
  startRecordGameVideo(durationS = 120, bAutomatic = false): void {
    if (!this.isSupportRecord()) return;
    const { type, leastS, mostS } = bAutomatic ? AUTOMATIC : MANUAL;
    this.bNotTip = true;
    this.recordType = type;
    this.minRecordTime = leastS;
    this.maxRecordTime = mostS;
    this.stopTimer?.stop();
    // An automatic recording gets no timer and relies on `countSecond`, so its pauses do not use
    // up its time.
    if (!bAutomatic) this.stopTimer = Timer.callLater(mostS, () => this.stopRecordGameVideo());
    if (this.recordStatus !== RECORDING) {
      SdkBridgeQVSDKV7.recordGameVideo('start', true, durationS, type);
      return;
    }
    // Must be set before the stop is sent, since `onStopped` reads it to tell a restart from an
    // ordinary end. A paused recording takes this way too, for its status is still `RECORDING`.
    this.bRestartFlag = true;
    SdkBridgeQVSDKV7.recordGameVideo('stop');
  }

  /**
   * Pass false to let the player see why a recording was of no use. Whether it becomes shareable
   * is decided in `onStopped`.
   */
  stopRecordGameVideo(bNotTip = true): void {
    if (!this.isSupportRecord()) return;
    this.stopTimer?.stop();
    this.bNotTip = bNotTip;
    SdkBridgeQVSDKV7.recordGameVideo('stop');
  }

  /**
   * The seconds go on counting until the host confirms the pause.
   */
  pauseRecordGameVideo(): void {
    if (this.isSupportRecord()) SdkBridgeQVSDKV7.recordGameVideo('pause');
  }

  resumeRecordGameVideo(): void {
    if (this.isSupportRecord()) SdkBridgeQVSDKV7.recordGameVideo('resume');
  }

  shareGameVideo(done?: (ok: boolean) => void): void {
    if (!this.isSupportRecord()) return;
    // Held for the next share result and called once with its outcome.
    this.onShareEnd = done;
    SdkBridgeQVSDKV7.shareGameVideo();
  }

  private isLongEnough(): boolean {
    return this.lastRecordVideoTime >= this.minRecordTime;
  }

  private setStatus(status: RECORD_STATUS): void {
    const originStatus = this.recordStatus;
    if (status === originStatus) return;
    // Set before the message goes out, so listeners that ask for the status get the new one.
    // Setting the same status again sends nothing.
    this.recordStatus = status;
    MsgHandler.sendMsg(BaseMsg.VIDEO_RECORDER_STATUS_CHANGED, { status, originStatus });
  }

  private countSecond(): void {
    if (!this.bRecordVideo || this.recordStatus !== RECORDING) return;
    // With `>=`, a stop that the host has not answered yet is asked for again at the next second.
    if (++this.lastRecordVideoTime >= this.maxRecordTime) this.stopRecordGameVideo();
  }

  /**
   * Handles the host's answers, and also an end that the host brings about without being asked. A
   * failure is handled first, whatever the action was.
   */
  private onMsgRecordGameVideoResult(result: RecordResult): void {
    const { bSuccessful, action } = result;
    if (!bSuccessful) this.onFailed(result);
    else if (action === 'stop') this.onStopped();
    else if (action === 'start') {
      // Counting begins with the host's confirmation, so a slow start does not add to the length.
      this.lastRecordVideoTime = 0;
      this.setPaused(false);
      this.setStatus(RECORDING);
      // The player has switched it off before the host had begun.
      if (!this.bEnabledFromSetting) SdkBridgeQVSDKV7.recordGameVideo('stop');
    } else if (action === 'pause' || action === 'resume') this.setPaused(action === 'pause');
    else console.warn('mgrVideoRecorder.onMsgRecordGameVideoResult unknown action:', action);
  }

  private setPaused(bPause: boolean): void {
    this.bPause = bPause;
    this.bRecordVideo = !bPause;
  }

  /**
   * Either begins the awaited restart or judges the recording that has ended. In a restart the old
   * recording is dropped whatever its length.
   */
  private onStopped(): void {
    this.bRecordVideo = false;
    if (this.bRestartFlag) {
      this.bRestartFlag = false;
      this.setStatus(PRE_RECORD);
      // `stopTimer` is left running, as `startRecordGameVideo` has already set it for this new
      // recording.
      SdkBridgeQVSDKV7.recordGameVideo('start', true, null, this.recordType);
      return;
    }
    this.stopTimer?.stop();
    // The limit itself is enough: a manual recording of 3 seconds can be shared, one of 2 cannot.
    if (this.isLongEnough()) this.setStatus(RECORD_FINISH);
    else {
      if (!this.bNotTip)
        FrameworkAdapter.TipManager_showMsgTip(`录屏时间不足${this.minRecordTime}秒，请重新录制！`);
      this.setStatus(PRE_RECORD);
    }
  }

  /** A restart is given up too, or the player's next stop would begin a new recording. */
  private onFailed({ action, msg }: RecordResult): void {
    this.bRecordVideo = this.bRestartFlag = false;
    // Nothing is running after a failed start, so its timer would send a needless stop.
    if (action === 'start') this.stopTimer?.stop();
    if (action === 'stop' && !this.bNotTip) FrameworkAdapter.TipManager_showMsgTip(msg);
    console.log('录制视频操作失败：', msg);
    this.setStatus(PRE_RECORD);
  }

  private onShared({ bSuccessful }: { bSuccessful: boolean }): void {
    FrameworkAdapter.TipManager_showMsgTip(bSuccessful ? '录屏分享成功' : '录屏分享失败');
    if (bSuccessful || this.resetRecordingStatusAfterSharingFailure) this.setStatus(PRE_RECORD);
    if (bSuccessful) {
      this.giveDailyRewards(
        ChannelModuleVideoRecorder.MAX_DAILY_RECEIVED_COUNT,
        FrameworkAdapter.ITEM_CHANGE_REASON_VIDEO_RECORDER,
      );
    }
    // The field is emptied before the call, so `done` may share again and leave a callback of its
    // own without losing it.
    const done = this.onShareEnd;
    this.onShareEnd = undefined;
    done?.(bSuccessful);
  }
}
