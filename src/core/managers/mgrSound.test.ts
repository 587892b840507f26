import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { _AutoExportDb_init } from '../../config/db';
import { readTables } from '../../config/tableStore';
import { assets } from '../../platform/engine/assets';
import { doors, type Voice } from '../../platform/engine/doors';
import { scenes } from '../../platform/engine/scenes';
import { Storage } from '../record/Storage';
import { mgrSound } from './mgrSound';

interface Played extends Voice {
  readonly id: string;
  readonly firstVolume: number;
  playing: boolean;
  volume: number;
}

const SHORT_MS = 500;
const played: Played[] = [];
let answers: (() => void)[] = [];

/** Clips load in the order in which they were asked for; names with "bad" do not load. */
const loadAll = () => {
  // The queue is emptied before the answers run, so a load asked for by an answer waits for the
  // next call.
  for (const answer of answers.splice(0)) answer();
};
const audible = () => played.filter((voice) => voice.playing && voice.volume > 0).map((voice) => voice.id);

beforeEach(() => {
  // The least interval and the latest start are measured with `Date.now`, which the fake timers
  // move.
  vi.useFakeTimers();
  for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {});
  assets.reset();
  scenes.reset();
  readTables({
    sound_db: {
      rule: 'm',
      name: 'sound_db',
      datas: { rare: { minPlayInterval: 1000 } },
      fieldName_2_type: {},
    },
  });
  _AutoExportDb_init();
  doors.storage = { get: () => null, set: () => {}, remove: () => {}, clear: () => {} };
  doors.assets.load = (path, _kind, answer) => {
    // The path serves as the clip's source, from which `play` derives the voice's id.
    answers.push(() => answer(path.includes('bad') ? new Error(path) : null, { duration: 1, source: path }));
  };
  doors.sound.play = (clip, { volume }) => {
    const voice: Played = {
      id: String(clip.source).slice('sound/'.length),
      playing: true,
      time: 0,
      firstVolume: volume,
      volume,
      setVolume: (value) => (voice.volume = value),
      stop: () => (voice.playing = false),
    };
    played.push(voice);
    return voice;
  };
  Storage.init();
  mgrSound.loadRecord();
});
afterEach(() => {
  mgrSound.cleanAllEffectAudios();
  mgrSound.stopAll();
  played.length = 0;
  answers = [];
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('the music asked for last plays, whatever loads late or not at all', () => {
  mgrSound.playMusic('bad');
  mgrSound.playMusic('a');
  mgrSound.playMusic('b');
  // "bad" fails and "a" arrives, but "b" is wanted by then, so neither touches the music.
  loadAll();
  expect(audible()).toEqual(['b']);
  mgrSound.playMusic('b');
  expect(played).toHaveLength(1);
  mgrSound.playMusic('a');
  expect(audible()).toEqual(['a']);
  mgrSound.stopAll();
  mgrSound.playMusic('a');
  expect(audible()).toEqual(['a']);
});

test('a pause of the host is silent until every tag resumes, and leaves the settings alone', () => {
  mgrSound.playMusic('a');
  mgrSound.playSound('click');
  loadAll();
  mgrSound.setEffectVolume(0.3);
  mgrSound.pauseSound('sdk');
  mgrSound.pauseSound('ad');
  expect(audible()).toEqual([]);
  expect(mgrSound.getMusicVolmue()).toBe(0);
  mgrSound.setMusicVomue(0.5);
  mgrSound.loadRecord();
  mgrSound.resumeSound('sdk');
  expect(audible()).toEqual([]);
  mgrSound.resumeSound('ad');
  // The music resumes in a new voice, which is why "a" now comes after "click".
  expect(audible()).toEqual(['click', 'a']);
  expect([Storage.getData('music_volume'), Storage.getData('sound_volume')]).toEqual([0.5, 0.3]);
  expect(played.at(-1)!.volume).toBe(0.5);
});

test('music pauses at volume 0 and begins anew when it is raised', () => {
  mgrSound.playMusic('a');
  loadAll();
  mgrSound.setMusicVomue(0);
  expect(played[0].playing).toBe(false);
  mgrSound.setMusicVomue(1);
  expect(audible()).toEqual(['a']);
});

test('a sound begins at its volume, so that a muted one is never heard', () => {
  mgrSound.setMusicVomue(0.5);
  mgrSound.setEffectVolume(0);
  mgrSound.playMusic('a');
  mgrSound.playSound('click');
  loadAll();
  expect(played.map((voice) => voice.firstVolume)).toEqual([0.5, 0]);
});

test('the twelfth effect stops the oldest, also when players are used again', () => {
  for (let i = 0; i < 11; i++) mgrSound.playSound(`e${i}`);
  loadAll();
  played[0].playing = false;
  mgrSound.playSound('e0');
  expect(audible()).toHaveLength(11);
  mgrSound.playSound('e0');
  // The first repeat reuses the ended player of e0 and makes e0 the newest, with eleven playing.
  // The second needs another player, becomes the twelfth and stops e1, by then the oldest.
  expect(audible()).toEqual(['e2', 'e3', 'e4', 'e5', 'e6', 'e7', 'e8', 'e9', 'e10', 'e0', 'e0']);
  mgrSound.stopEffect('e0');
  expect(audible()).toHaveLength(9);
});

test('an effect with a least interval is dropped within it', () => {
  // Asked for at 0, 500 and 1000 ms: the second is dropped, and the third plays because the gap
  // counts from the last start, not from the dropped request.
  for (const waitMs of [0, SHORT_MS, SHORT_MS]) {
    vi.advanceTimersByTime(waitMs);
    mgrSound.playSound('rare');
    loadAll();
  }
  expect(played).toHaveLength(2);
});

test('an effect that has waited long for its clip stays silent', () => {
  // The name must be new to the tests, since a cached clip would start at once and skip the
  // deadline.
  mgrSound.playSound('stale');
  vi.advanceTimersByTime(5000);
  mgrSound.playSound('fresh');
  loadAll();
  expect(audible().filter((id) => id === 'stale' || id === 'fresh')).toEqual(['fresh']);
});
