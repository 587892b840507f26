/*
 * Shows the start, stop and share buttons of the video recorder and passes their taps to its
 * module. Visibility is derived afresh from the module at load, on each status message and once a
 * second, so no recording state is kept here. Without a module, taps do nothing and only the start
 * button shows.
 */
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Timer } from '../../core/flow/Timer';
import { GImage } from '../../platform/toolkit/GImage';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { ChannelModuleVideoRecorder, RECORD_STATUS } from '../modules/ChannelModuleVideoRecorder';

@view
export class CustomChannelSlotUiVideoRecorder extends bound(
  CustomComponentBase,
  'ui://channel/CustomChannelSlotUiVideoRecorder',
  {
    cc_buttonStart: [GImage, 'onClickStart'],
    cc_buttonStop: [GImage, 'onClickStop'],
    cc_buttonShare: [GImage, 'onClickShare'],
  },
) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, { [BaseMsg.VIDEO_RECORDER_STATUS_CHANGED]: this.refresh });
    // Picks up a change in what canShare answers even if no status message comes with it.
    Timer.callLoop(1, () => this.refresh(), this.node);
    this.refresh();
  }

  onClickStart(): void {
    ChannelModuleVideoRecorder.inst?.startRecordGameVideo();
  }

  onClickStop(): void {
    ChannelModuleVideoRecorder.inst?.stopRecordGameVideo(false);
  }

  onClickShare(): void {
    ChannelModuleVideoRecorder.inst?.shareGameVideo();
  }

  private refresh(): void {
    const recorder = ChannelModuleVideoRecorder.inst;
    this.buttonStop.visible = recorder?.getRecordStatus() === RECORD_STATUS.RECORDING;
    this.buttonShare.visible = !!recorder?.canShare();
    // Must come last, as it reads the two values just set: start shows only when neither of the
    // others does.
    this.buttonStart.visible = !this.buttonStop.visible && !this.buttonShare.visible;
  }
}
