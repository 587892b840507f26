import type { AudioClip } from '../engine/dataAssets';
import type { SoundDoor, Voice } from '../engine/doors';

interface Started {
  /** Path of the clip. */
  readonly path: string;
  readonly loop: boolean;
  volume: number;
}

/** Nothing is heard: sounds last as long as their clips on the clock, and their starts are listed. */
export class HeadlessSound implements SoundDoor {
  readonly started: Started[] = [];

  play(clip: AudioClip, { loop, volume, from }: { loop: boolean; volume: number; from: number }): Voice {
    const record: Started = { path: clip.path, loop, volume };
    this.started.push(record);
    const begin = Date.now() - from * 1000;
    let stopped = false;
    const time = (): number => (Date.now() - begin) / 1000;
    return {
      get playing() {
        return !stopped && (loop || time() < clip.duration);
      },
      get time() {
        return loop && clip.duration > 0 ? time() % clip.duration : Math.min(time(), clip.duration);
      },
      setVolume: (value) => {
        record.volume = value;
      },
      stop: () => {
        stopped = true;
      },
    };
  }
}
