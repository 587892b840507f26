/*
 * Takes the ordinary fighter form of HERO and adds a book, as bone, slot and picture, along with
 * four clips of its own. The poses are constants that get combined through both, and the clips
 * chain: show ends on SEATED, idle2 starts and ends there, and end leads back to AT_EASE, where
 * idle and show begin. Changing a shared pose moves the joins together, while changing just the
 * first or last step of one clip makes a jump.
 */
import type { AnimationForm, Key, SkeletonForm } from '../../../src/platform/engine/SkeletonData';
import { line, oval, part, path, shade, soft } from '../drawing';
import { attachmentOf, fighterForm } from '../fighter';
import { at } from '../fighterClips';
import { both, clip, type Pose, type Step } from '../motion';
import { HERO } from './hero';

/** The hero's skeleton on the main screen: he sits down by the fire, reads for a while, and gets up again. */
export const HERO_AT_REST = '2d/spine/role_main_d/role_main';

export const BOOK = part(
  [-26, -30, 52, 40],
  path('M-20,-23 Q-9,-29 0,-21 Q9,-29 20,-23 V-2 H-20Z', '#fff8e6') +
    path('M-23,-20 L0,-16 L23,-20 V2 L0,7 L-23,2Z', '#3f6fae') +
    shade('M-21,-18 L-1,-14 V5 L-21,1Z', 0.25) +
    line('M0,-16 V7', '#27466f', 2) +
    soft(path('M11,-15 L18,-16 V-3 L11,-2Z', '#fff3dc') + oval(14.5, -9, 1.4, 3.6, '#b5432f')),
);

/** He holds his blade up, clear of the roast. */
const AT_EASE = at({ armF: 6, weapon: 22 });
const BREATHING: readonly Step[] = [
  [0, AT_EASE],
  [
    0.5,
    both(AT_EASE, { shenti: { high: 1.025 }, tou: { y: 1, turn: 2 }, armF: -4, armB: 5, tail: -8, tail2: 8 }),
  ],
  [1, AT_EASE],
];

const SEATED: Pose = {
  bip: { x: -14, y: -9 },
  legF: 62,
  legB: 50,
  shenti: -3,
  tou: -9,
  tail: 10,
  tail2: 14,
  armF: 52,
  armB: 66,
  weapon: -88,
};
const sitting = (pose: Pose): Pose => both(SEATED, pose);
const SHEATHING = at({ armF: -75, weapon: -110, shenti: -6, tou: -4, bip: { x: -4, y: -2 } });
const STRETCHING: Pose = {
  bip: { y: 4 },
  shenti: { turn: 7, high: 1.06 },
  tou: 12,
  armF: 128,
  armB: -120,
  weapon: -88,
  tail: -22,
  tail2: -14,
};

/**
 * The blade fades out between 0.36 and 0.42, around the SHEATHING key at 0.4, and the book fades
 * in from 0.74 to 0.8, after he lands at 0.7. If these keys move, the spans given to restingClip
 * have to move with them.
 */
const SITTING_DOWN: readonly Step[] = [
  [0, AT_EASE],
  [0.18, at({ armF: 45, weapon: 35, tou: 4, tail: -12 }), 'settle'],
  [0.4, SHEATHING],
  [
    0.7,
    sitting({ bip: { y: -2 }, shenti: { high: 0.94 }, armF: -40, armB: -50, tou: 8, tail: -34 }),
    'strike',
  ],
  [1, SEATED, 'settle'],
];

const READING: readonly Step[] = [
  [0, SEATED],
  [0.2, sitting({ tou: -3, legF: 9, legB: -6, tail: -6, tail2: 7, shenti: { high: 1.02 } })],
  [0.4, sitting({ tou: 1, legF: -5, legB: 8 })],
  [0.6, sitting({ tou: -4, legF: 9, legB: -6, tail: -6, tail2: 7, shenti: { high: 1.02 } })],
  [0.78, sitting({ tou: 4, armF: 20, book: { wide: 0.8, turn: 4 }, legF: -4, legB: 6 })],
  [1, SEATED],
];

const GETTING_UP: readonly Step[] = [
  [0, SEATED],
  [0.18, sitting({ shenti: -12, armF: -45, armB: -55, tou: 10 })],
  [0.42, STRETCHING, 'settle'],
  [0.6, both(STRETCHING, { shenti: 3, armF: 8, armB: -8 })],
  [0.78, SHEATHING],
  [1, AT_EASE, 'settle'],
];

/** Slot → the parts of the clip's length between which it is in his hands. */
type Held = Readonly<Record<'weapon' | 'book', readonly [from: number, until: number] | null>>;
/**
 * A share of the clip and not seconds: it lasts 0.096 s in show and 0.12 s in end.
 */
const FADE = 0.06;

function restingClip(name: string, seconds: number, steps: readonly Step[], held: Held): AnimationForm {
  const alphaOf = (span: Held['book']): Key[] => {
    if (!span) return [[0, 0]];
    const [from, until] = span;
    const keys: Key[] = [
      [from - FADE, 0],
      [from, 1],
      [until, 1],
      [until + FADE, 0],
    ];
    // Keys outside the clip drop out, so a span that touches an end is at full alpha there. For
    // the weapon in show, [0, 0.36] loses its key at -0.06 and leaves alpha 1 at 0 s, 1 at 0.576 s
    // and 0 at 0.672 s.
    return keys
      .filter(([share]) => share >= 0 && share <= 1)
      .map(([share, alpha]) => [share * seconds, alpha]);
  };
  return {
    ...clip(name, seconds, steps),
    slots: { weapon: { alpha: alphaOf(held.weapon) }, book: { alpha: alphaOf(held.book) } },
  };
}

export function restingForm(id: string, pictures: string): SkeletonForm {
  // The book's slot goes in just before the last one, so this relies on the front hand being last
  // in the list.
  const { bones, slots, skins } = fighterForm(id, HERO, {}, pictures);
  const book = { book: attachmentOf(BOOK, `${pictures}/book`) };
  return {
    id,
    bones: [...bones, { name: 'book', parent: 'shenti', x: 42, y: 13, rotation: -8 }],
    // His front hand holds the book, and so lies above it.
    slots: slots.toSpliced(-1, 0, { name: 'book', bone: 'book', attachment: 'book', alpha: 0 }),
    skins: skins.map(({ name, attachments }) => ({ name, attachments: { ...attachments, book } })),
    animations: [
      clip('idle', 2, BREATHING),
      restingClip('show', 1.6, SITTING_DOWN, { weapon: [0, 0.36], book: [0.8, 1] }),
      restingClip('idle2', 3.2, READING, { weapon: null, book: [0, 1] }),
      restingClip('end', 2, GETTING_UP, { weapon: [0.8, 1], book: [0, 0.1] }),
    ],
  };
}
