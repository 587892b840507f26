/*
 * Plays one looping piece of music and a limited number of overlapping effects, and keeps their
 * volumes on the device. A request takes its clip from the cache or loads it first, then goes
 * through `start`, which sets up a source and plays it. Music has a single source, while effects
 * have a pool of sources for each sound id. A pause is a set of tags beside the volumes: the
 * getters return 0 while a tag is held, and the `apply` methods carry that to the sources. Code
 * that changes the music's loudness must read it before the change, since `applyMusicVolume`
 * compares the two.
 */
import { db } from '../../config/db';
import { tables } from '../../config/tableStore';
import { AudioSource } from '../../platform/engine/AudioSource';
import { assets } from '../../platform/engine/assets';
import type { AudioClip } from '../../platform/engine/dataAssets';
import { SceneNode } from '../../platform/engine/SceneNode';
import { scenes } from '../../platform/engine/scenes';
import { BaseMsg } from '../bus/BaseMsg';
import { MsgHandler } from '../bus/MsgHandler';
import { clamp } from '../helpers/values';
import { Storage } from '../record/Storage';
import { WillResetRecordManager } from './WillResetRecordManager';

const RECORD_KEY_MUSIC_VOLUME = 'music_volume';
const RECORD_KEY_SOUND_VOLUME = 'sound_volume';
/** The effect that reaches this number stops the oldest one. */
const MAX_EFFECT_CONCURRENCY = 12;
/** Effects that have waited for the network would all sound at once, long after their cause. */
const LATEST_EFFECT_MS = 3000;
/** The tag under which the host asks for silence, for example while it shows an ad. */
const HOST_TAG = 'sdk';

/** The first buttons are pressed before there are tables. */
function minIntervalMs(soundId: string): number {
  // 0 means no least interval, as no gap is smaller than 0.
  return (tables.has('sound_db') && db.get_from_sound_db(soundId, true)?.minPlayInterval) || 0;
}

/**
 * Whatever is no number counts as not saved and gives full volume; a number out of range is
 * clamped, so 1.4 becomes 1.
 */
function savedVolume(key: string): number {
  const volume = Storage.getData(key);
  return typeof volume === 'number' ? clamp(volume, 0, 1) : 1;
}

/** Plays the music and the effects. Sounds may be asked for before the manager has loaded. */
export class mgrSound extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrSound';

  /** What the player has set, 0 to 1. A pause silences, and leaves these alone. */
  private static musicVolume = 1;
  private static effectVolume = 1;
  /**
   * A tag stands here once, however often it pauses, so a single resume lifts it.
   */
  private static readonly pausedTags = new Set<string>();

  /**
   * The music that is wanted, set before its clip has loaded. With `playingMusicAudioClip` still
   * null it is loading or was stopped.
   */
  private static playingMusicSoundId: string | null = null;
  private static playingMusicAudioClip: AudioClip | null = null;
  private static bMusicLoading = false;
  private static readonly allAudioClips = new Map<string, AudioClip>();

  private static _nodeRoot: SceneNode | null = null;
  private static _musicSource: AudioSource | null = null;
  /**
   * Players by sound id. Ended ones stay for reuse until `cleanAllEffectAudios`.
   */
  private static readonly _effectSources = new Map<string, AudioSource[]>();
  /** Oldest first; a source stands in it once. */
  private static effectPlayOrder: AudioSource[] = [];
  private static readonly effectLastPlayTime = new Map<string, number>();

  static override onLoad(): void {
    super.onLoad();
    mgrSound.loadRecord();
    MsgHandler.registerListeners(mgrSound, {
      [BaseMsg.SDK_SOUND_PAUSE]: () => mgrSound.pauseSound(HOST_TAG),
      [BaseMsg.SDK_SOUND_RESUME]: () => mgrSound.resumeSound(HOST_TAG),
    });
    mgrSound.musicSource();
  }

  /**
   * Replaces the base's reading of `recordFields`: the volumes lie under two keys of their own.
   * Effects that already have a source take the volume at once.
   */
  static override loadRecord(): void {
    mgrSound.musicVolume = savedVolume(RECORD_KEY_MUSIC_VOLUME);
    mgrSound.effectVolume = savedVolume(RECORD_KEY_SOUND_VOLUME);
    mgrSound.applyEffectVolume();
  }

  static override saveRecord(): void {
    // Saves the settings, not the getters' values, so saving during a pause does not store 0.
    Storage.setData(RECORD_KEY_MUSIC_VOLUME, mgrSound.musicVolume);
    Storage.setData(RECORD_KEY_SOUND_VOLUME, mgrSound.effectVolume);
    Storage.requestFlush();
  }

  static getUrl(soundId: string): string {
    return `sound/${soundId}`;
  }

  static getPlayingMusicSoundId(): string | null {
    return mgrSound.playingMusicSoundId;
  }

  /** 0 while the sound is paused. */
  static getMusicVolmue(): number {
    return mgrSound.isPaused() ? 0 : mgrSound.musicVolume;
  }

  static getEffectVolume(): number {
    return mgrSound.isPaused() ? 0 : mgrSound.effectVolume;
  }

  static setMusicVomue(volume: number, bNoSave = false): void {
    if (volume === mgrSound.musicVolume) return;
    // Must be read before the field changes. During a pause it is 0 both before and after, so the
    // new volume is saved without a sound.
    const audible = mgrSound.getMusicVolmue();
    mgrSound.musicVolume = volume;
    mgrSound.applyMusicVolume(audible);
    if (!bNoSave) mgrSound.saveRecord();
  }

  static setEffectVolume(volume: number, bNoSave = false): void {
    mgrSound.effectVolume = volume;
    mgrSound.applyEffectVolume();
    if (!bNoSave) mgrSound.saveRecord();
  }

  /** Everything is silent until each tag that paused has resumed. */
  static pauseSound(tag: string): void {
    console.log('暂停声音', tag);
    const audible = mgrSound.getMusicVolmue();
    mgrSound.pausedTags.add(tag);
    mgrSound.applyMusicVolume(audible);
    mgrSound.applyEffectVolume();
  }

  static resumeSound(tag: string): void {
    console.log('恢复声音', tag);
    const audible = mgrSound.getMusicVolmue();
    // A tag that did not pause changes nothing. With "sdk" and "ad" both held, the first resume
    // ends here and the second restores the sound.
    if (!mgrSound.pausedTags.delete(tag) || mgrSound.isPaused()) return;
    mgrSound.applyMusicVolume(audible);
    mgrSound.applyEffectVolume();
  }

  /** Asking for the music that plays changes nothing. */
  static playMusic(soundId: string): void {
    console.log('playMusic', soundId);
    if (soundId === mgrSound.playingMusicSoundId) {
      if (mgrSound.playingMusicAudioClip) return;
      if (mgrSound.bMusicLoading) {
        console.log('mgrSound.play music loading', soundId);
        return;
      }
    }
    // The old music ends now, not when the new clip arrives, so there is silence while it loads.
    mgrSound.stopMusic();
    mgrSound.playingMusicSoundId = soundId;
    const cached = mgrSound.allAudioClips.get(soundId);
    if (cached) {
      mgrSound.startMusic(cached);
      return;
    }
    mgrSound.bMusicLoading = true;
    mgrSound.load(soundId, (clip) => {
      mgrSound.bMusicLoading = false;
      // Another piece may have been asked for meanwhile. After "a" and then "b", the late clip of
      // "a" is cached but not started.
      const wanted = soundId === mgrSound.playingMusicSoundId;
      if (clip && wanted) mgrSound.startMusic(clip);
      if (clip) return;
      console.warn('mgrSound.play load audio faild!', mgrSound.getUrl(soundId));
      // Clears the id only if it is still this one; otherwise a late failure would wipe out the
      // music asked for since.
      if (wanted) mgrSound.playingMusicSoundId = null;
    });
  }

  static playSound(soundId: string, bLoop = false): void {
    const cached = mgrSound.allAudioClips.get(soundId);
    if (cached) mgrSound.startEffect(soundId, cached, bLoop);
    else {
      // Counted from the request. A clip that comes later is still cached by `load`, so the next
      // request plays at once.
      const tooLate = Date.now() + LATEST_EFFECT_MS;
      mgrSound.load(soundId, (clip) => {
        if (clip && Date.now() < tooLate) mgrSound.startEffect(soundId, clip, bLoop);
      });
    }
  }

  static stopEffect(soundId: string): void {
    for (const source of mgrSound._effectSources.get(soundId) ?? []) {
      if (!source.playing) continue;
      source.stop();
      mgrSound.forgetStart(source);
    }
  }

  /** The music's id stays, and asking for it plays it again. */
  static stopAll(): void {
    for (const sources of mgrSound._effectSources.values()) for (const source of sources) source.stop();
    // The sources stay in their pools for reuse; just the order of starts is dropped.
    mgrSound.effectPlayOrder = [];
    mgrSound._musicSource?.stop();
    mgrSound.playingMusicAudioClip = null;
  }

  static cleanAllEffectAudios(): void {
    for (const sources of mgrSound._effectSources.values())
      for (const source of sources) source.node.destroy();
    // Without this `idleSource` could hand out a source whose node is destroyed.
    mgrSound._effectSources.clear();
    mgrSound.effectPlayOrder = [];
  }

  /** Calls back also when there is no such sound. */
  static preload(soundId: string, done?: (soundId: string) => void): void {
    // If the clip is there already, `done` runs before `preload` returns.
    if (assets.get(mgrSound.getUrl(soundId), 'audio')) done?.(soundId);
    else mgrSound.load(soundId, () => done?.(soundId));
  }

  private static isPaused(): boolean {
    return mgrSound.pausedTags.size > 0;
  }

  private static load(soundId: string, done: (clip: AudioClip | null) => void): void {
    assets.load(mgrSound.getUrl(soundId), 'audio', (error, clip) => {
      // Cached before `done` runs, and whether or not the caller still wants the clip.
      if (!error && clip) mgrSound.allAudioClips.set(soundId, clip);
      done(error ? null : clip);
    });
  }

  private static root(): SceneNode {
    if (!mgrSound._nodeRoot?.isValid) {
      mgrSound._nodeRoot = new SceneNode('sound');
      scenes.addPersistent(mgrSound._nodeRoot);
    }
    return mgrSound._nodeRoot;
  }

  private static makeSource(name: string): AudioSource {
    const node = new SceneNode(name);
    node.parent = mgrSound.root();
    return node.addComponent(AudioSource);
  }

  private static musicSource(): AudioSource {
    // Made on demand, since music may be asked for before `onLoad`, and anew if the old source is
    // no longer valid.
    if (!mgrSound._musicSource?.isValid) mgrSound._musicSource = mgrSound.makeSource('music');
    return mgrSound._musicSource;
  }

  private static startMusic(clip: AudioClip): void {
    const source = mgrSound.musicSource();
    // During a pause the music starts all the same, at volume 0; the resume then begins it again.
    mgrSound.start(source, clip, true, mgrSound.getMusicVolmue());
    mgrSound.playingMusicAudioClip = clip;
  }

  private static stopMusic(): void {
    if (!mgrSound.playingMusicAudioClip) return;
    const source = mgrSound.musicSource();
    source.stop();
    source.clip = null;
    mgrSound.playingMusicAudioClip = null;
  }

  private static start(source: AudioSource, clip: AudioClip, bLoop: boolean, volume: number): void {
    source.clip = clip;
    source.loop = bLoop;
    // Sources are reused, and a paused one may stand in the middle of its clip.
    source.currentTime = 0;
    // Before it plays: a change of volume takes some milliseconds, in which a muted effect would click.
    source.volume = volume;
    source.play();
  }

  private static startEffect(soundId: string, clip: AudioClip, bLoop: boolean): void {
    const now = Date.now();
    // The device's clock may have been set back.
    const gapMs = Math.abs(now - (mgrSound.effectLastPlayTime.get(soundId) ?? Number.NEGATIVE_INFINITY));
    // A first start has an infinite gap and passes. With an interval of 1000 ms, a gap of 500 is
    // dropped and one of exactly 1000 plays.
    if (gapMs < minIntervalMs(soundId)) return;
    // Set for real starts only, so a stream of dropped requests cannot hold the effect off for
    // good.
    mgrSound.effectLastPlayTime.set(soundId, now);

    const source = mgrSound.idleSource(soundId);
    mgrSound.start(source, clip, bLoop, mgrSound.getEffectVolume());
    // A reused source may still stand in the order from its former start. Removing it first keeps
    // it there once and makes it the newest.
    mgrSound.forgetStart(source);
    mgrSound.effectPlayOrder.push(source);
    mgrSound.keepWithinLimit();
  }

  private static idleSource(soundId: string): AudioSource {
    let sources = mgrSound._effectSources.get(soundId);
    if (!sources) mgrSound._effectSources.set(soundId, (sources = []));
    // A source plays one clip at a time, so an effect that overlaps itself needs a second source.
    let source = sources.find((each) => !each.playing);
    if (!source) sources.push((source = mgrSound.makeSource(soundId)));
    return source;
  }

  private static forgetStart(source: AudioSource): void {
    mgrSound.effectPlayOrder = mgrSound.effectPlayOrder.filter((started) => started !== source);
  }

  private static keepWithinLimit(): void {
    // Effects that ended by themselves remain in the order, so they are left out of the count.
    // With twelve playing, the new one included, the first stops and eleven go on.
    const playing = mgrSound.effectPlayOrder.filter((source) => source.playing);
    if (playing.length < MAX_EFFECT_CONCURRENCY) return;
    const oldest = playing[0];
    oldest.stop();
    mgrSound.forgetStart(oldest);
  }

  /** Music that becomes audible starts again from its beginning. */
  private static applyMusicVolume(before: number): void {
    const volume = mgrSound.getMusicVolmue();
    // Also the way out for a change made during a pause, where both volumes are 0.
    if (volume === before) return;
    const source = mgrSound.musicSource();
    source.volume = volume;
    if (volume === 0) source.pause();
    const soundId = mgrSound.playingMusicSoundId;
    if (before !== 0 || !soundId) return;
    // With the id and its clip both set, `playMusic` would return early; without the id it stops
    // the source and starts from the beginning. A change from 0.5 to 1 does not get here and just
    // grows louder.
    mgrSound.playingMusicSoundId = null;
    mgrSound.playMusic(soundId);
  }

  private static applyEffectVolume(): void {
    const volume = Math.max(0, mgrSound.getEffectVolume());
    for (const sources of mgrSound._effectSources.values()) {
      for (const source of sources) source.volume = volume;
    }
  }
}
