export const RATE = 16_000;
const TURN = Math.PI * 2;

export type Wave = 'noise' | 'saw' | 'sine' | 'square' | 'triangle';

/** One tone or rush of air: where it begins, how long it lasts, and how its pitch glides. */
export interface Voice {
  wave: Wave;
  /** Hertz, from and to; for noise, how bright it is. */
  pitch: readonly [from: number, to: number];
  at?: number;
  length: number;
  gain?: number;
  /** Seconds until it is at its loudest. */
  attack?: number;
  /** How quickly it dies away: 1 evenly, more at once. */
  fall?: number;
  /** Trembling of the pitch: hertz and part. */
  tremble?: readonly [speed: number, depth: number];
}

/** The same noise each time, so that packing gives the same files. */
function noiseFrom(seed: number): () => number {
  let state = seed | 0 || 1;
  return () => {
    state ^= state << 13;
    state ^= state >>> 17;
    state ^= state << 5;
    return (state >>> 0) / 2147483648 - 1;
  };
}

export function addVoice(out: Float32Array, voice: Voice): void {
  const { wave, pitch, at = 0, length, gain = 0.5, attack = 0.004, fall = 2, tremble } = voice;
  const start = Math.round(at * RATE);
  const count = Math.round(length * RATE);
  const noise = noiseFrom(count + start + Math.round(pitch[0]));
  let phase = 0;
  let smooth = 0;
  for (let i = 0; i < count && start + i < out.length; i++) {
    const part = i / count;
    let hertz = pitch[0] * (pitch[1] / pitch[0]) ** part;
    if (tremble) hertz *= 1 + Math.sin((i / RATE) * TURN * tremble[0]) * tremble[1];
    phase = (phase + hertz / RATE) % 1;
    let value: number;
    if (wave === 'sine') value = Math.sin(phase * TURN);
    else if (wave === 'triangle') value = 1 - 4 * Math.abs(phase - 0.5);
    else if (wave === 'square') value = phase < 0.5 ? 0.7 : -0.7;
    else if (wave === 'saw') value = phase * 1.6 - 0.8;
    else {
      // A simple filter that lets through what is deeper than the pitch.
      const open = Math.min(1, (hertz * TURN) / RATE);
      smooth += (noise() - smooth) * open;
      value = smooth * (1.2 / Math.sqrt(open));
    }
    const rise = Math.min(1, i / RATE / attack);
    out[start + i] += value * gain * rise * (1 - part) ** fall;
  }
}

/** A plucked string; its end runs over into the beginning, so that loops have no seam. */
export function addPluck(out: Float32Array, at: number, hertz: number, gain: number, lasting = 0.996): void {
  const period = Math.max(2, Math.round(RATE / hertz));
  const noise = noiseFrom(Math.round(at * 1000) + period);
  const string = Float32Array.from({ length: period }, noise);
  // Softens the pluck: the string begins with less of the highest tones.
  for (let pass = 0; pass < 2; pass++) {
    for (let i = 0; i < period; i++) string[i] = (string[i] + string[(i + 1) % period]) / 2;
  }
  const start = Math.round(at * RATE);
  const count = Math.min(out.length, Math.round(2.4 * RATE));
  for (let i = 0; i < count; i++) {
    const place = i % period;
    const value = string[place];
    string[place] = ((value + string[(place + 1) % period]) / 2) * lasting;
    out[(start + i) % out.length] += value * gain * (1 - i / count);
  }
}

/** 16 bits, as loud as it can be without breaking. */
export function leveled(samples: Float32Array, loudness = 0.8): Int16Array {
  let peak = 0.001;
  for (const sample of samples) peak = Math.max(peak, Math.abs(sample));
  const factor = (loudness / peak) * 32767;
  return Int16Array.from(samples, (sample) => sample * factor);
}
