import { db } from '../../config/db';
import type { Row } from '../../config/tables';
import { type Draw, RoundTableProbability } from './random';

/** Draws from a sampled normal curve, or from a part of one that is stretched over the range. */
interface Sample {
  x: number;
  ratio: number;
}

const STEP = 0.05;

/** The samples of each curve by its parameters; a debug panel plots them. */
export const normalCurves = {
  _normalSamples: {} as Record<string, Sample[]>,
  cutNormalSamples: {} as Record<string, Sample[]>,
  lastNormalKey: '',
};

function samplesOf(mean: number, deviation: number, base: number, half: number): Sample[] {
  return Array.from({ length: 2 * half + 1 }, (_, i) => {
    const x = STEP * (i - half);
    const density =
      Math.exp(-((x - mean) ** 2) / (2 * deviation ** 2)) / (deviation * Math.sqrt(2 * Math.PI));
    return { x, ratio: density * STEP + base };
  });
}

/** One of the evenly spaced values from min to max. Mean and deviation are in units of the curve. */
export function randomNormal(min: number, max: number, mean = 0, deviation = 1, base = 0, half = 60): number {
  const key = [mean, deviation, base, half].join('_');
  normalCurves.lastNormalKey = key;
  let samples = normalCurves._normalSamples[key];
  if (!samples) {
    samples = normalCurves._normalSamples[key] = samplesOf(mean, deviation, base, half);
    const total = samples.reduce((sum, { ratio }) => sum + ratio, 0);
    console.log('totalRatio', total, min, max, mean, deviation, base, half);
  }
  const sample = RoundTableProbability(samples, 'ratio');
  if (!sample) {
    console.error('正态参数错误,', min, max, mean, deviation);
    return 0;
  }
  return min + ((sample.x + STEP * half) / (STEP * half * 2)) * (max - min);
}

/** The samples from the first to the last number, each from -half to half, are stretched over min to max. */
export function getRandomNormal(
  min: number,
  max: number,
  mean: number,
  deviation: number,
  base: number,
  half: number,
  firstSample: number,
  lastSample: number,
  draw: Draw = Math.random,
): number {
  const curve = [mean, deviation, base, half].join('_');
  const key = [curve, firstSample, lastSample].join('_');
  let samples = normalCurves.cutNormalSamples[key];
  if (!samples) {
    randomNormal(min, max, mean, deviation, base, half);
    samples = normalCurves._normalSamples[curve].slice(firstSample + half, lastSample + half + 1);
    normalCurves.cutNormalSamples[key] = samples;
  }
  const { x } = RoundTableProbability(samples, 'ratio', draw) ?? samples[0];
  const from = samples[0].x;
  return min + ((x - from) / (samples.at(-1)!.x - from)) * (max - min);
}

export function drawFromCurve(curve: Row<'normal_distrabution_param_db'>, draw?: Draw): number {
  const { min, max, mu, sigma, base, totalSampleAmount, partSampleStart, partSampleEnd } = curve;
  const half = Math.floor(totalSampleAmount / 2);
  return getRandomNormal(min, max, mu, sigma, base, half, partSampleStart, partSampleEnd, draw);
}

/** Logs how often each value is drawn. */
export function debugDoRandomNormalCount(id: string | number, draws = 100000): void {
  const row = db.get_from_normal_distrabution_param_db(id, true);
  if (!row) {
    console.log('未找到正态分布参数', id);
    return;
  }
  const counts: Record<string, number> = {};
  for (let i = 0; i < draws; i++) {
    const value = drawFromCurve(row).toFixed(2);
    counts[value] = (counts[value] ?? 0) + 1;
  }
  console.log('values', counts);
}
