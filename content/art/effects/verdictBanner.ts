/*
 * Draws two word banners as SVG and animates them as the two clips of one skeleton. The success
 * clip chenggong stacks a glow, a burst and a ring behind its word, and the failure clip shibai,
 * with a theme of its own, puts only a cloud behind.
 */
import type { Part } from '../drawing';
import type { EffectPlans } from '../EffectPlan';
import { FACE } from '../landscapes';
import { shown, swell, track } from '../tracks';

/**
 * The four colours are taken by position, so their order matters. The id names the gradient that
 * the word's fill refers to, and each banner needs its own.
 */
function banner(id: string, word: string, [light, deep, cloth, edge]: readonly string[]): Part {
  // Both copies of the word come from here, so outline and fill cannot drift apart.
  const text = (more: string) =>
    `<text y="26" text-anchor="middle" font-size="76" font-weight="900" ${FACE} stroke-linejoin="round" ${more}>${word}</text>`;
  // The thick outline is drawn first and the filled word over it, so the stroke of 14 shows only
  // outside the letters. The ribbon reaches 184 to either side, and the box of 190 leaves room for
  // its stroke.
  return {
    box: [-190, -60, 380, 120],
    svg: `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1"><stop offset="0.2" stop-color="${light}"/><stop offset="1" stop-color="${deep}"/></linearGradient>
      <path d="M-184-34h368l-26 36 26 36h-368l26-36z" fill="${cloth}" stroke="${deep}" stroke-width="4" stroke-linejoin="round"/>
      ${text(`stroke="${edge}" stroke-width="14"`)}${text(`fill="url(#${id})"`)}`,
  };
}

/** Says how a roll has gone: the word for a success bursts out, and the word for a failure drops and sinks. */
export const skeletons: EffectPlans = {
  '2d/spine/jiesuan_d/jiesuan': {
    theme: 'gold',
    themes: { shibai: 'base' },
    pictures: {
      path: 'art/verdictBanner',
      parts: {
        won: banner('wonWord', '成 功', ['#fff8e6', '#ffb347', '#b5432f', '#54300f']),
        lost: banner('lostWord', '失 败', ['#e4edf6', '#8d93a8', '#3a2c49', '#17111d']),
      },
    },
    clips: {
      chenggong: {
        seconds: 1.3,
        layers: [
          { part: 'glow', size: swell(0, 1, 1, 3), alpha: shown(0, 0.6, 1, 0.8) },
          {
            part: 'burst',
            turn: track(0, 0, 1, 40),
            size: swell(0, 0.6, 0.4, 2),
            alpha: shown(0, 0.25, 0.6),
          },
          { part: 'ring', size: swell(0, 0.5, 0.3, 2), alpha: shown(0, 0.15, 0.5) },
          { part: 'won', size: track(0, 0.3, 0.1, 1.15, 0.18, 1), alpha: shown(0, 0.85, 1) },
        ],
      },
      shibai: {
        seconds: 1.3,
        layers: [
          { part: 'cloud', size: swell(0.08, 0.8, 0.6, 2.2), alpha: shown(0.08, 0.3, 0.8, 0.6) },
          {
            part: 'lost',
            y: track(0, 60, 0.1, 0, 0.75, 0, 1, -30),
            turn: track(0, 0, 0.25, 0, 0.35, -6),
            alpha: shown(0, 0.8, 1),
          },
        ],
      },
    },
  },
};
