import type { AudioClip } from '../engine/dataAssets';
import type { SoundDoor, Voice } from '../engine/doors';

const SILENT: Voice = { playing: false, time: 0, setVolume: () => {}, stop: () => {} };
/** The touch that brings the sound back has a sound of its own, which is asked for a moment too early. */
const SOON_S = 0.15;
const WAKING = ['pointerdown', 'pointerup', 'touchend', 'keydown'] as const;

interface Playing {
  loop: boolean;
  volume: number;
  from: number;
}

/**
 * Web audio. Browsers keep it quiet until the player touches the page. It rests while the page is hidden. A call or a
 * locked screen can take it away, and then the next touch brings it back. Music that was asked for in a silent time
 * begins at its end, effects are over by then.
 */
export class BrowserSound implements SoundDoor {
  private readonly context = new AudioContext();
  private touched = false;

  constructor() {
    const wake = (): void => {
      this.touched = true;
      if (this.context.state !== 'running') this.follow();
    };
    for (const type of WAKING) window.addEventListener(type, wake, true);
    document.addEventListener('visibilitychange', () => this.follow());
  }

  decode(bytes: ArrayBuffer): Promise<AudioBuffer> {
    return this.context.decodeAudioData(bytes);
  }

  play(clip: AudioClip, options: Playing): Voice {
    const buffer = clip.source as AudioBuffer | null;
    if (!buffer) return SILENT;
    if (this.context.state !== 'running' && !options.loop) return this.playIfSoon(clip, options);
    const { context } = this;
    const source = new AudioBufferSourceNode(context, { buffer, loop: options.loop });
    const gain = new GainNode(context, { gain: options.volume });
    source.connect(gain).connect(context.destination);
    const from = buffer.duration > 0 ? options.from % buffer.duration : 0;
    const begin = context.currentTime - from;
    let playing = true;
    source.onended = () => {
      playing = false;
      gain.disconnect();
    };
    source.start(0, from);
    return {
      get playing() {
        return playing;
      },
      get time() {
        const time = context.currentTime - begin;
        return options.loop ? time % buffer.duration : Math.min(time, buffer.duration);
      },
      // A sudden step would be heard as a click.
      setVolume: (volume) => gain.gain.setTargetAtTime(volume, context.currentTime, 0.015),
      stop: () => {
        playing = false;
        source.stop();
      },
    };
  }

  private playIfSoon(clip: AudioClip, options: Playing): Voice {
    const voice = unheard(clip.duration, options.from);
    const play = (): void => {
      if (voice.playing && voice.time - options.from < SOON_S) this.play(clip, options);
    };
    this.context.addEventListener('statechange', play, { once: true });
    return voice;
  }

  private follow(): void {
    if (!this.touched) return;
    if (document.hidden) void this.context.suspend();
    else void this.context.resume();
  }
}

function unheard(duration: number, from: number): Voice {
  const begin = performance.now() - from * 1000;
  let stopped = false;
  const time = (): number => (performance.now() - begin) / 1000;
  return {
    get playing() {
      return !stopped && time() < duration;
    },
    get time() {
      return Math.min(time(), duration);
    },
    setVolume: () => {},
    stop: () => {
      stopped = true;
    },
  };
}
