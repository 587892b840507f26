/*
 * Holds the background pieces as strings of signs and renders one of them into samples. `play`
 * steps through the melody an eighth at a time and mixes melody, bass and drums into a single
 * buffer that is exactly one round long. Plucks that outlast the end run over into the beginning,
 * so the result can be looped.
 */
import { addPluck, addVoice, RATE } from './synth';

/** A piece that repeats for ever. Notes are steps of a scale of five, "." is a rest, one sign for each eighth. */
interface Piece {
  beatsPerMinute: number;
  /** Hertz of step 0. */
  key: number;
  /** Half tones of the five steps. */
  scale: readonly [number, number, number, number, number];
  /**
   * Its length sets the length of the round. `bass` must be at least as long, since only "."
   * counts as a rest there, while `drums` may be shorter or missing.
   */
  melody: string;
  bass: string;
  /** x: deep drum, o: light one. */
  drums?: string;
}

const BRIGHT = [0, 2, 4, 7, 9] as const;
const DARK = [0, 3, 5, 7, 10] as const;
const STEPS = '0123456789abcdef';

export const PIECES: Readonly<Record<string, Piece>> = {
  bgm_home: {
    beatsPerMinute: 84,
    key: 261.6,
    scale: BRIGHT,
    melody: '5.7.8.7.5.4.2...4.5.7.5.4.2.0...5.7.9.a.9.7.5...4.2.4.5.2.1.0...',
    bass: '0...4...0...2...1...3...0...4...2...4...3...2...1...3...0...0...',
  },
  bgm_camp: {
    beatsPerMinute: 72,
    key: 220,
    scale: BRIGHT,
    melody: '7...5.4.5.......4...2.1.2.......5...7.8.9...7...5.4.2.4.5.......',
    bass: '0.2.4.2.3...1...0.2.4.2.1...3...2...4...0...2...1...3...0.2.0...',
  },
  bgm_battle: {
    beatsPerMinute: 132,
    key: 220,
    scale: DARK,
    melody: '5.578.7.5.4.2.4.5.57a.987.5.4...8.8a9.7.8.5.4.5.7.5.4.2.4.2.0...',
    bass: '0.0.0.4.0.0.2.4.1.1.1.3.0.0.0.4.2.2.2.4.3.3.3.1.0.0.2.4.0.0.0.0.',
    drums: 'x.o.xxo.x.o.xxo.x.o.xxo.x.o.xxooX.o.xxo.x.o.xxo.x.o.xxo.xxooxooo',
  },
  bgm_shiningBoss: {
    beatsPerMinute: 148,
    key: 185,
    scale: DARK,
    melody: '5.5.8.5.a.9.8.5.4.4.7.4.9.8.7.4.5.8.a.b.a.8.a.b.9.8.7.5.4.5.4.2.',
    bass: '00.000.000.011.111.133.222.222.233.333.300.000.011.011.044.022.0',
    drums: 'x.oxx.oox.oxx.oox.oxx.oox.oxxoooX.oxx.oox.oxx.oox.oxx.ooxxooxxoo',
  },
};

export function play({ beatsPerMinute, key, scale, melody, bass, drums = '' }: Piece): Float32Array {
  // An eighth is half a beat: at 84 beats a minute it lasts 0.357 seconds, and 64 signs make about
  // 22.9 seconds.
  const eighth = 30 / beatsPerMinute;
  const out = new Float32Array(Math.round(melody.length * eighth * RATE));
  const hertz = (sign: string, octave: number): number => {
    const step = STEPS.indexOf(sign);
    // Every five steps climb an octave. In `BRIGHT`, "7" is the third step one octave up: 4 + 12 =
    // 16 half tones above the key.
    const halfTones = scale[step % 5] + 12 * (Math.floor(step / 5) + octave);
    return key * 2 ** (halfTones / 12);
  };
  for (let i = 0; i < melody.length; i++) {
    const at = i * eighth;
    const note = melody[i];
    if (note !== '.') {
      addPluck(out, at, hertz(note, 0), i % 8 ? 0.42 : 0.5);
      // A second string an octave higher, a moment later, as a hand runs over them.
      if (i % 16 === 0) addPluck(out, at + 0.05, hertz(note, 1), 0.16);
    }
    const deep = bass[i];
    // Loses less at each pass than the melody's strings do, so the low notes ring longer.
    if (deep !== '.') addPluck(out, at, hertz(deep, -1), 0.42, 0.998);
    const drum = drums[i];
    if (drum === 'x' || drum === 'X')
      addVoice(out, { wave: 'sine', pitch: [130, 48], at, length: 0.2, gain: 0.55, fall: 2.5 });
    if (drum === 'o')
      addVoice(out, { wave: 'noise', pitch: [3200, 1800], at, length: 0.07, gain: 0.14, fall: 3 });
  }
  return out;
}
