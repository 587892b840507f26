/*
 * Draws a ring of forty-four chain links, bars and open loops by turns, and spins it a full circle
 * in quarter steps at even speed.
 */
import { range } from '../../../src/config/enumerations';
import { part } from '../drawing';
import type { ThingPlan } from '../thing';

/**
 * Must stay even, or two bars would meet where the ring closes.
 */
const LINKS = 44;
const RADIUS = 226;

const link = (i: number): string =>
  `<g transform="rotate(${(360 * i) / LINKS}) translate(0 ${-RADIUS})" opacity="0.5">${
    i % 2
      ? '<path d="M-15 0H15" stroke="#cfc6e2" stroke-width="5"/>'
      : '<rect x="-21" y="-9" width="42" height="18" rx="9" fill="none" stroke="#9a8fb5" stroke-width="5"/>'
  }</g>`;

/** The ring that circles a martial soul on its screen. */
export const SOUL_CHAINS: ThingPlan = {
  joints: { ring: [0, 0] },
  parts: { ring: part([-242, -242, 484, 484], range(1, LINKS).map(link).join('')) },
  clips: { idle: range(0, 4).map((quarter) => [quarter / 4, { ring: 90 * quarter }, 'even']) },
};
