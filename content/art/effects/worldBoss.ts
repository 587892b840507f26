/*
 * Builds the ice effects of the world boss and groups them by skill, so that they can be loaded
 * with his room. Most skills go through swing, which delays the ice until the blow lands. Larger
 * shapes are put together from layers: spike makes one spike, SPIKE_ROW and spikeRing arrange
 * many, and BEAM loops for the cannon. The ring sorts its spikes so that those nearer the viewer
 * come later and cover those behind.
 */
import { clips, type EffectPlans, eff, MONSTER, type OwnLayer, type OwnManner, TIMED } from '../EffectPlan';
import type { EffectManner } from '../effectManners';
import { breathing, shown, swell, track } from '../tracks';

/** Ice that shows only when the blow falls, so many seconds into its clip. */
const swing = (name: string, skill: EffectManner | OwnManner, size: number, delay: number): EffectPlans => ({
  [`${MONSTER}w_boss01_${name}_d`]: { ...clips('ice', { skill }, size), delays: { skill: delay } },
});

/**
 * The spike shoots up from 0.2 to its full size within a fifth of the clip, counted from its
 * start. A row sets these starts 0.02 apart, so its ninth begins at 0.16 and is grown at 0.36.
 */
const spike = (x: number, y: number, start: number, size: number): OwnLayer => ({
  part: 'spike',
  x,
  y,
  size: swell(start, start + 0.2, 0.2, size),
  alpha: shown(start, 0.7, 1),
});

/** A row of spikes that runs away from the boss. */
const SPIKE_ROW: OwnManner = {
  seconds: 0.8,
  layers: Array.from({ length: 9 }, (_, i) =>
    spike(110 + 58 * i, i % 2 ? 30 : -30, i * 0.02, 0.9 + i * 0.08),
  ),
};

/** Spikes all round the boss, from the back to the front. */
const spikeRing = (radius: number, count: number): OwnManner => ({
  seconds: 0.8,
  layers: [
    { part: 'pool', high: 0.5, size: swell(0, 0.4, 0.5, 2.4), alpha: shown(0, 0.6, 1) },
    { part: 'ring', high: 0.5, size: swell(0, 0.6, 1, 5.2), alpha: shown(0, 0.2, 0.6) },
    ...Array.from({ length: count }, (_, i) => ((i + 0.5) / count) * 2 * Math.PI)
      .sort((a, b) => Math.sin(b) - Math.sin(a))
      .map((angle) => spike(Math.cos(angle) * radius, (Math.sin(angle) * radius) / 2, 0.02, radius / 260)),
  ],
});

/** The cannon's beam, from the mouth down to the ground in front. */
const BEAM: OwnManner = {
  seconds: 0.4,
  bEndless: true,
  layers: [
    { part: 'trail', x: 330, y: 105, turn: -17, size: 1.15, high: 2.4, alpha: breathing(0.8, 0.2) },
    { part: 'glow', x: 110, y: 170, size: breathing(1, 0.2), alpha: track(0, 1) },
    {
      part: 'burst',
      x: 540,
      y: 40,
      size: breathing(0.9, 0.15),
      turn: track(0, 0, 1, 40),
      alpha: track(0, 0.9),
    },
    ...[-50, 30, -15, 55, 5].map((off, i): OwnLayer => {
      // Five shards start 0.12 apart. The last leaves at 0.48 and arrives at 0.98, before the clip
      // repeats.
      const start = i * 0.12;
      // Moves one coordinate along the beam in half a clip. All shards leave the mouth at (120,
      // 168) and spread by off only at the far end.
      const way = (from: number, to: number) => track(start, from, start + 0.5, to);
      return {
        part: 'shard',
        turn: -107,
        x: way(120, 540),
        y: way(168, 40 + off),
        alpha: shown(start + 0.01, start + 0.4, start + 0.5),
      };
    }),
  ],
};

/** By entry id. They are loaded with the boss's room. */
export const EFFECTS_OF_SKILLS: Readonly<Record<string, EffectPlans>> = {
  SkillWBossBingDao: swing('skill1', 'slashUp', 2.3, 0.65),
  SkillWBossBingTu: swing('skill3', SPIKE_ROW, 1, 0.68),
  SkillWBossBingBao: {
    ...swing('skill5_1', spikeRing(210, 10), 1, 0.78),
    ...swing('skill5_2', spikeRing(320, 14), 1, 0.78),
  },
  SkillWBossSanLianJi: {
    ...swing('skill4_1', 'slash', 2.1, 0.64),
    ...swing('skill4_2', 'slashUp', 2.1, 0.28),
    ...swing('skill4_3', 'quake', 2.2, 0.58),
  },
  SkillWBossHanBingPao: swing('skill2', BEAM, 1, 0),
  SkillWBossAtk2: { [`${TIMED}w_boss01_atk2_hit`]: eff('ice', 'boom', 1.5) },
};

/**
 * Flattens the groups into one table by prefab path. Copying into a new object leaves the groups
 * themselves unchanged. Two skills with the same path would leave only the later plan, so paths
 * have to differ between groups.
 */
export const effects: EffectPlans = Object.assign({}, ...Object.values(EFFECTS_OF_SKILLS));

export const skeletons: EffectPlans = { 'art/frostFireball': eff('ice', 'bolt', 3) };
