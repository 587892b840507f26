/*
 * Drives the recorder through slot taps and direct calls against a simulated host whose clock the
 * tests move on by hand. The order of the actions that reached the host is compared as one string,
 * which shows surplus or missing stops as well as wrong states. Troubles set on the host make a
 * single call fail or answer late.
 */
import { expect, test } from 'vitest';
import { comeIn, enterChannel } from '../../../tests/support/channelGame';
import { openPanel } from '../../../tests/support/openPanel';

async function enterRecorder() {
  const entered = await enterChannel('kuaishou');
  const recorder = (await import('./ChannelModuleVideoRecorder')).ChannelModuleVideoRecorder.inst!;
  // Joins what the host was asked to do, in order, such as 'start stop'.
  const actions = () =>
    entered
      .asked('recorderGameVideo')
      .map(({ action }) => action)
      .join(' ');
  return { ...entered, recorder, actions };
}

test('a recording must be long enough to be shared, and one share a day is rewarded', async () => {
  const { game, tapSlot, recorder } = await enterRecorder();
  const record = (seconds: number) => {
    tapSlot('video_recorder', 'buttonStart');
    game.host.advance(seconds - 1);
    tapSlot('video_recorder', 'buttonStop');
  };
  record(2);
  // Each share needs a recording of its own, since a failed share also sets the status back to
  // `PRE_RECORD`.
  for (const bCompletes of [false, true, true]) {
    game.hostScreen.bCompletes = bCompletes;
    record(4);
    tapSlot('video_recorder', 'buttonShare');
  }
  expect(game.tips).toEqual([
    '录屏时间不足3秒，请重新录制！',
    '录屏分享失败',
    '录屏分享成功',
    '录屏分享成功',
  ]);
  // Two shares succeeded, but the daily limit is 1.
  expect(recorder.getDailyReceivedCount()).toBe(1);
});

test('a paused recording counts no seconds, and only a manual one is stopped meanwhile', async () => {
  const { game, recorder, actions, ViewManager } = await enterRecorder();
  ViewManager.closeAllPanels(true);
  const after = (act: () => void, seconds: number) => {
    act();
    game.host.advance(seconds);
    return [recorder.getRecordStatus(), recorder.getLastRecordVideoTime()];
  };
  expect(after(() => recorder.startRecordGameVideo(120, true), 10)).toEqual([2, 10]);
  // An automatic recording has no stop timer, so a pause of 310 seconds neither ends it nor adds
  // to its 10 seconds.
  expect(after(() => recorder.pauseRecordGameVideo(), 310)).toEqual([2, 10]);
  // Counting goes on from 10 and reaches the limit of 300 after 290 of these 295 seconds, which
  // stops the recording.
  expect(after(() => recorder.resumeRecordGameVideo(), 295)).toEqual([3, 300]);
  after(() => recorder.startRecordGameVideo(), 2);
  // The timer of a manual recording runs on through the pause and stops it 300 seconds after the
  // start. Its 2 counted seconds are below the least of 3, so the status falls back to 1, without
  // a tip.
  expect(after(() => recorder.pauseRecordGameVideo(), 300)).toEqual([1, 2]);
  expect([actions(), game.tips]).toEqual(['start pause resume stop start pause stop', []]);
});

test('a start during a recording begins anew, unless the host fails to stop', async () => {
  const { game, recorder, actions, asked, tapSlot } = await enterRecorder();
  const start = () => {
    recorder.startRecordGameVideo();
    game.host.advance(5);
  };
  start();
  start();
  // The restart goes out from the answer to the stop, with the type kept and no duration.
  expect(asked('recorderGameVideo').at(-1)).toMatchObject({ action: 'start', durationTime: null, type: '1' });
  // The third start asks for a stop that the host refuses. That gives up the restart, so the
  // fourth start goes straight to the host.
  game.sdk.troubles.set('/c/recorderGameVideo', { refuse: true, times: 1 });
  start();
  start();
  tapSlot('video_recorder', 'buttonStop');
  expect([actions(), recorder.canShare()]).toEqual(['start stop start stop start stop', true]);
});

test('a recording is stopped by the switch in the settings, and not again once the host has ended it', async () => {
  const { game, recorder, actions, tap, tell } = await enterRecorder();
  recorder.startRecordGameVideo();
  game.host.advance(5);
  // The host ends the recording by itself. This must cancel the stop timer, or a 'stop' would
  // follow within the next 310 seconds.
  tell('recorderGameVideoResult', { code: 4, action: 'stop' });
  game.host.advance(310);
  expect(actions()).toBe('start');

  recorder.startRecordGameVideo();
  game.host.advance(5);
  await openPanel(game, 'PanelSetting');
  tap('PanelSetting.buttonScreenRecording');
  expect([actions(), recorder.isRecording()]).toEqual(['start start stop', false]);

  tap('PanelSetting.buttonScreenRecording');
  // The switch goes off while the start is still unanswered, when there is no running recording to
  // stop. The late answer then brings the 'stop'.
  game.sdk.troubles.set('/c/recorderGameVideo', { late: 2000, times: 1 });
  recorder.startRecordGameVideo();
  tap('PanelSetting.buttonScreenRecording');
  game.host.advance(3);
  expect([actions(), recorder.isRecording()]).toEqual(['start start stop start stop', false]);
});

test("the player's switch hides the slot, silences the module and outlasts a restart", async () => {
  const { game, recorder, actions } = await enterRecorder();
  recorder.setUserOpenVideoRecord(false);
  // Ignored, because the switch is off; the empty action string below proves it.
  recorder.startRecordGameVideo();
  game.host.advance(2);
  await game.restart();
  const { slot } = await comeIn(game);
  expect([slot('video_recorder').disableReason, actions()]).toEqual(['用户关闭', '']);
});

test('a recording that was begun on the main screen can be stopped in the battle', async () => {
  const { game, recorder, tapSlot } = await enterRecorder();
  tapSlot('video_recorder', 'buttonStart');
  game.setOut();
  game.untilPanels('PanelGame');
  game.host.advance(3);
  tapSlot('video_recorder', 'buttonStop');
  expect([recorder.canShare(), game.errors]).toEqual([true, []]);
});
