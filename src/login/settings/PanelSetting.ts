/*
 * Shows two volumes and two switches, and passes each change straight on to the sound manager, the
 * recorder or mgrChannel. The panel keeps no copy of these values: bulidUi reads them on loading,
 * and each tap reads the present state, turns it round and redraws the switch.
 */
import { mgrChannel } from '../../channel/mgrChannel';
import { ChannelModuleVideoRecorder } from '../../channel/modules/ChannelModuleVideoRecorder';
import { mgrSound } from '../../core/managers/mgrSound';
import { Storage } from '../../core/record/Storage';
import { GButton } from '../../platform/toolkit/GButton';
import { GLabel } from '../../ui/controls/GLabel';
import { bound, own, view } from '../../ui/view';
import { FguiViewBase } from '../../ui/views/FguiViewBase';
import { CustomSetttingSlider } from './CustomSetttingSlider';
import { TapCodePanelBase } from './TapCodePanelBase';

@view
export class PanelSetting extends bound(TapCodePanelBase, 'ui://setting/PanelSetting', {
  CC_comMusic: own(() => CustomSetttingSlider),
  CC_comSound: own(() => CustomSetttingSlider),
  CC_buttonScreenRecording: [GLabel, 'onClickScreenRecording'],
  CC_buttonDisableAutoRelease: [GLabel, 'onClickDisableAutoRelease'],
  CC_buttonClose: [GButton, 'onClickClose'],
}) {
  override PANEL_NAME = '设置界面';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.bulidUi();
  }

  bulidUi(): void {
    const flush = (): void => Storage.requestFlush();
    // Applying a volume and requesting the flush are separate callbacks of the slider, so the
    // setter itself need not ask for storage.
    this.comMusic.onChangeCb((volume) => mgrSound.setMusicVomue(volume, false), flush);
    this.comMusic.setValue(mgrSound.getMusicVolmue());
    this.comSound.onChangeCb((volume) => mgrSound.setEffectVolume(volume, false), flush);
    this.comSound.setValue(mgrSound.getEffectVolume());
    const recorder = ChannelModuleVideoRecorder.inst;
    turn(this.buttonScreenRecording, !!recorder?.bEnabledFromSetting);
    turn(this.buttonDisableAutoRelease, mgrChannel.isAutoReleaceRes());
    // A channel without a recorder gets the same page as one whose recording is not open.
    this.getController('videoRecord')!.selectedPage = recorder?.isOpenVideoRecord() ? 'have' : 'none';
  }

  onClickScreenRecording(): void {
    const recorder = ChannelModuleVideoRecorder.inst;
    if (!recorder) return;
    recorder.setUserOpenVideoRecord(!recorder.bEnabledFromSetting);
    // Reads the state back from the recorder, so the switch shows what was accepted, not what was
    // asked for.
    turn(this.buttonScreenRecording, recorder.bEnabledFromSetting);
    Storage.requestFlush();
  }

  onClickDisableAutoRelease(): void {
    const bOn = !mgrChannel.isAutoReleaceRes();
    mgrChannel.setAutoReleaceRes(bOn);
    turn(this.buttonDisableAutoRelease, bOn);
    // Views read this static flag, so setting it here makes the switch count without a restart.
    FguiViewBase.bRealAutoReleaseGUIPackage = bOn;
  }
}

/**
 * Both switches need a controller named "onClick" with these two pages; a component without it
 * throws here.
 */
function turn(toggle: GLabel, bOn: boolean): void {
  toggle.getController('onClick')!.selectedPage = bOn ? 'onPitch' : 'notPitch';
}
