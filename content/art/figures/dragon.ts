import { INK, line, oval, part, path, shine, soft } from '../drawing';
import type { OwnLayer, OwnPictures } from '../EffectPlan';
import { DRAGON_HEAD } from '../hud/shapes';
import { sampled } from '../tracks';

const GOLD = '#ffc23a';
const SCALE_EDGE = '#e07a1c';
const MANE = '#e8402c';
const IVORY = '#fff3d0';

/** The dragon's pieces look right, with the belly below. */
export const DRAGON_PICTURES: OwnPictures = {
  path: 'art/effect_dragon',
  parts: {
    head: part([-72, -92, 212, 160], DRAGON_HEAD),
    // All rims are drawn below all scales, which gives the body one outline.
    rim: part(
      [-32, -50, 62, 78],
      path('M12-18C8-34-6-42-24-46-16-36-18-28-16-18Z', MANE) + soft(oval(0, 0, 26, 25, INK)),
    ),
    scales: part(
      [-26, -26, 52, 52],
      soft(oval(0, 0, 23, 22, GOLD) + path('M-21 9H21A23 22 0 0 1-21 9Z', IVORY)) +
        line('M-4-18Q-14-11-4-5-14 1-4 7M-12-12Q-22-5-12 1M-6 10-7 20', SCALE_EDGE, 2.2) +
        shine('M-14-17Q0-25 14-17 0-19-14-14Z', 0.6),
    ),
    claw: part(
      [-44, -14, 92, 92],
      path('M-14 14C-26 16-34 26-40 22-36 36-22 38-12 34Z', MANE) +
        path('M28 44Q44 44 44 58L28 52ZM24 52Q36 60 30 73L18 58ZM12 54Q14 68 2 74L4 54Z', IVORY) +
        path(
          'M-10-8C6-12 14 0 8 14L2 28 22 38C34 40 32 56 18 58 8 60 4 56 2 50L-16 38C-24 30-20 6-10-8Z',
          GOLD,
        ),
    ),
    tuft: part(
      [-96, -44, 108, 88],
      path(
        'M8 0C-10-16-28-38-62-38-48-28-50-22-58-16-70-14-80-14-92-4-76 0-70 6-64 12-60 20-66 30-74 36-36 38-14 16 8 0Z',
        MANE,
      ) + soft(path('M0 0C-16-8-26-20-42-22-38-12-48-8-64-3-48 2-44 10-48 20-28 18-14 8 0 0Z', '#ffb13a')),
    ),
    scorch: part(
      [-130, -130, 260, 260],
      soft(oval(0, 0, 124, 124, '#2b1010', 'opacity=".3"') + oval(0, 0, 84, 84, '#2b1010', 'opacity=".45"')) +
        Array.from(
          { length: 9 },
          (_, i) =>
            `<g transform="rotate(${i * 40 + (i % 3) * 9})">${soft(path(`M8-4 44-10 70 2 ${104 + (i % 2) * 18}-6 72 9 44-1 8 5Z`, '#ff9b2f'))}</g>`,
        ).join(''),
    ),
  },
};

/** Where the point of the body that lies so far behind the head is, at a part of the clip. */
export type Spine = (at: number, behind: number) => { x: number; y: number; alpha: number };

const SEGMENTS = 24;
const GAP = 17;
/** The segments that have a leg. */
const LEGS = [5, 15];
const KEYS = 36;

/** The layers of a dragon whose body lies along a moving line. */
export function dragonLayers(spine: Spine, size: number): OwnLayer[] {
  const piece = (name: string, index: number, scale: number, alpha = 1): OwnLayer => {
    const behind = index * GAP * size;
    let last = 90;
    return {
      part: name,
      size: scale * size,
      x: sampled(KEYS, (at) => spine(at, behind).x),
      y: sampled(KEYS, (at) => spine(at, behind).y),
      turn: sampled(KEYS, (at) => {
        const [front, back] = [spine(at, behind), spine(at, behind + 4)];
        const heading = (Math.atan2(front.y - back.y, front.x - back.x) * 180) / Math.PI;
        // The shortest way from the key before, or the piece would spin between the two.
        last = heading + 360 * Math.round((last - heading) / 360);
        return last;
      }),
      alpha: sampled(KEYS, (at) => alpha * spine(at, behind).alpha),
    };
  };
  const tailFirst = Array.from({ length: SEGMENTS }, (_, i) => SEGMENTS - i);
  const girth = (index: number): number => Math.min(0.85 + index * 0.04, 1, 1.75 - index * 0.055);
  return [
    ...[2, 8, 14, 20].map((index) => piece('glow', index, 1.7, 0.55)),
    piece('tuft', SEGMENTS, 0.8),
    ...tailFirst.map((index) => piece('rim', index, girth(index))),
    ...tailFirst.map((index) => piece('scales', index, girth(index))),
    ...LEGS.map((index) => piece('claw', index, 0.85)),
    piece('head', 0, 0.9),
  ];
}
