/*
 * Turns a pet's look and form into a figure. A look is a set of SVG strings; petFigure wraps each
 * in a Part with a fixed box, leaves out the parts that the form lacks, and joins the rest to one
 * set of joints and clips. All six pets thus move alike, and a new drawing has to suit the common
 * boxes and pivots. Drawings count y downwards while joints count it upwards, so the eyes' joint
 * at 18 lies at y -18 in the head's drawing.
 */
import { box, INK, line, oval, type Part, part, path, shade, shine, soft } from '../drawing';
import { GOLD, glint, PALE_GOLD, placed, RED, SIGNS } from '../iconKit';
import type { Pose, Step } from '../motion';
import type { ThingPlan } from '../thing';

// All pets share one frame: a big head on a small body that floats beside the hero. A head is drawn around
// (0, -20) above its neck, a body around its own middle. They look to the right.

/** A pet is young, grows up with its stars, and may then ascend. Each form adds a part. */
export const PET_FORMS = ['young', 'grown', 'ascended'] as const;
/**
 * Derived from the list, so a form added there will not compile until LACKING has an entry for it.
 */
export type PetForm = (typeof PET_FORMS)[number];

/**
 * Apart from light, each field is SVG drawn around the pivot of its own joint.
 */
interface PetLook {
  /** The colour of its eyes, and of the halo that it ascends with. */
  light: string;
  /**
   * Sways as one piece, so whatever is drawn in here, like the turtle's shell, sways too. The box
   * leaves room from -46 to 22 across and from -46 to 18 down.
   */
  tail: string;
  body: string;
  /** Whatever waves in front of the body: a wing, a paw, a lantern. */
  arm: string;
  /** One ear, standing on (0, 0); the other is its mirror image. */
  ear?: string;
  /**
   * Leaves out the eyes, which are a part of their own so that they can blink.
   */
  head: string;
  /** What it wears from the time that it is grown, drawn upon the head. */
  finery: string;
}

const CREAM = '#fff6e2';
const PINK = '#ff9fae';
const DARK = '#35203c';
/**
 * The outline width that petFigure passes for each part; small details use THIN to stay finer than
 * this.
 */
const LINE = 2;
const THIN = 'stroke-width="1.3"';

/**
 * Spans x -30 to 31 and y -46 to 5. ROUNDNESS follows this outline by hand, so the two have to
 * change together.
 */
const HEAD = 'M-30,-15 C-31,-36 -16,-46 1,-46 C19,-46 32,-35 31,-15 C30,-1 17,5 1,5 C-15,5 -29,-1 -30,-15Z';
const skull = (fill: string): string => path(HEAD, fill);
/**
 * Goes on after the skull and any large face patch, so that the shade falls across both.
 */
const ROUNDNESS =
  shade('M-29,-15 C-28,-2 -15,4 1,4 C8,4 14,3 19,1 C-4,2 -22,-6 -23,-33 C-27,-28 -29,-22 -29,-15Z', 0.13) +
  shine('M2,-42 C12,-43 21,-39 25,-32 C18,-37 10,-39 2,-39Z', 0.5);
/**
 * The cheeks lie at -15 and 23, around x 4 and not 0, because the face is turned to the right.
 */
const BLUSH = soft([-15, 23].map((x) => oval(x, -9, 4.8, 2.9, '#ff6f7d', 'fill-opacity=".5"')).join(''));
/**
 * Nose and mouth are centred on x 5, the same line as SMILE and the joint of the eyes.
 */
const muzzle = (nose: string, mouth = DARK): string =>
  soft(path('M2.6,-13.5 H7.4 Q7,-10.6 5,-10.4 Q3,-10.6 2.6,-13.5Z', nose)) +
  line('M5,-10.4 C4.5,-6.5 0.6,-6.5 0,-8.6 M5,-10.4 C5.5,-6.5 9.4,-6.5 10,-8.6', mouth, 1.2);
const SMILE =
  path('M0.5,-11 Q5,-9.5 9.5,-11 C9.5,-3 0.5,-3 0.5,-11Z', '#8e2f45', THIN) +
  soft(oval(5, -6.6, 2.5, 1.3, PINK));

/**
 * The feet come first so that the body covers their upper edges. They take the body's colour
 * unless another is given.
 */
const trunk = (fill: string, belly: string, paws = fill): string =>
  oval(-9, 15, 6.5, 4.6, paws) +
  oval(11, 15, 6.5, 4.6, paws) +
  path('M-17,2 C-18,-20 18,-20 18,2 C18,12 10,16 0,16 C-10,16 -17,12 -17,2Z', fill) +
  soft(oval(4, 3, 10, 10.5, belly)) +
  shade('M-16,2 C-16,11 -10,15 0,15 C-9,11 -12,2 -11,-11 C-14,-8 -16,-3 -16,2Z', 0.14);
/**
 * The path is left open on purpose: the fill still closes, but no outline is stroked where the paw
 * meets the body.
 */
const paw = (fill: string): string => path('M-4,-2 C-7,4 -3,11 2,10 C7,9 6,2 3,-3', fill);
/**
 * The tip stands at -height and the lining ends 7 below it. With a height of 26 these are y -26
 * and -19, and the ear's box allows for up to 40 before the tilt.
 */
const pointedEar = (fill: string, inner: string, height: number): string =>
  path(`M-11,6 C-12,-6 -7,${4 - height} 0,${-height} C7,${5 - height} 12,-5 11,6Z`, fill) +
  soft(path(`M-6,3 C-6,-5 -3,${11 - height} 0,${7 - height} C4,${11 - height} 6,-4 6,3Z`, inner));
const jewel = (x: number, y: number, color: string): string =>
  placed(x, y, 1, path('M0,-5 L4,0 L0,5 L-4,0Z', color, THIN) + shine('M0,-3.6 L-2.8,0 H0Z', 0.7));
const bell = (x: number, y: number): string =>
  oval(x, y, 4.4, 4.4, GOLD, THIN) +
  line(`M${x},${y + 1} v3`, INK, 1.1) +
  soft(oval(x - 1.5, y - 1.6, 1.1, 0.9, '#fff'));
/**
 * Five petals turn about the centre in steps of 72 degrees and reach 4.4 + 4 = 8.4 from it, so a
 * scale of 1.15 gives a radius of about 9.7.
 */
const blossom = (x: number, y: number, scale: number, color: string): string =>
  placed(
    x,
    y,
    scale,
    [0, 72, 144, 216, 288]
      .map((turn) => oval(0, -4.4, 3.2, 4, color, `stroke-width="1" transform="rotate(${turn})"`))
      .join('') + soft(oval(0, 0, 2.4, 2.4, PALE_GOLD)),
  );
/**
 * Grows to the left of its root, so a positive turn lifts it. A length of 40 puts the tip at x -43
 * and the eye of the feather at -34.
 */
const plume = (turn: number, length: number, fill: string, eye: string): string =>
  `<g transform="rotate(${turn})">${
    path(
      `M2,0 C${-length / 2},4 ${-length},12 ${-length - 3},0 C${-length},-12 ${-length / 2},-4 2,0Z`,
      fill,
    ) + soft(oval(6 - length, 0, 5, 3.6, eye) + oval(6 - length, 0, 2.2, 1.7, RED))
  }</g>`;

const TEAL = '#5fd6c4';
/**
 * Has no ear; its crest belongs to the head and moves with it.
 */
const BIRD: PetLook = {
  light: '#5fe3ff',
  tail:
    plume(58, 32, '#3aa9c9', PALE_GOLD) +
    plume(-2, 32, '#3aa9c9', PALE_GOLD) +
    plume(28, 40, TEAL, PALE_GOLD),
  body: trunk(TEAL, CREAM, '#ffb347') + line('M0,2 q2,3 4,0 q2,3 4,0 M2,7 q2,3 4,0', '#e8c98f', 1.1),
  arm: path('M3,-3 C-6,-7 -17,-2 -20,6 L-14,5 L-15,11 L-9,9 L-8,14 C0,13 6,5 3,-3Z', '#3aa9c9'),
  head:
    path('M0,-43 C-12,-46 -18,-52 -19,-59 C-9,-59 -2,-53 0,-43Z', '#3aa9c9') +
    path('M3,-43 C10,-46 17,-51 17,-57 C9,-57 4,-52 3,-43Z', '#3aa9c9') +
    path('M1,-43 C-7,-51 -5,-62 1,-67 C7,-60 8,-51 1,-43Z', PALE_GOLD) +
    skull(TEAL) +
    soft(
      path(
        'M-20,-13 C-22,-33 -3,-36 5,-24 C13,-36 30,-32 29,-13 C27,-2 16,4 3,4 C-8,4 -19,-2 -20,-13Z',
        CREAM,
      ),
    ) +
    ROUNDNESS +
    BLUSH +
    path('M0,-13 Q5,-17 11,-13 Q8,-6 5.5,-5.5 Q2,-7 0,-13Z', '#ffb347', THIN) +
    line('M1,-12 Q5.5,-10 10,-12', '#b9651e', 1),
  finery:
    path('M-27,-31 Q3,-45 29,-31 L27,-35 Q3,-49 -24,-36Z', GOLD, THIN) +
    placed(4, -39, 1.25, jewel(0, 0, RED)),
};

const MOSS = '#b5dd7e';
/**
 * The sprout on the head ends near (2, -54), and the first blossom of the finery is placed at (2,
 * -58) to sit on it. Moving one means moving the other.
 */
const TURTLE: PetLook = {
  light: '#ffc95c',
  tail:
    path('M-20,8 L-33,6 L-22,15Z', MOSS) +
    path('M-26,10 C-31,-20 -6,-34 14,-20 L18,12Z', '#9a8f9e') +
    path('M-25,-4 L-16,-9 L-8,-2 L-11,9 L-25,9Z M-16,-9 L-15,-20 L-3,-24 L4,-12 L-8,-2Z', '#b9afbb', THIN) +
    path('M-24,-13 L-31,-25 L-17,-21Z M-15,-22 L-17,-36 L-5,-25Z', '#ffb85c', THIN) +
    box(-29, 7, 46, 7, 3.5, '#dcc79a'),
  body: trunk(MOSS, '#fbe9b0') + line('M-4,0 H13 M-4,6 H12 M4,-6 V13', '#d9b873', 1.1),
  arm: paw(MOSS),
  head:
    line('M1,-45 Q0,-51 2,-55', INK, 4.6) +
    line('M1,-44 Q0,-51 2,-55', '#58b04f', 1.8) +
    path('M2,-54 C-3,-63 -11,-62 -15,-58 C-11,-51 -3,-50 2,-54Z', '#6fcf5e', THIN) +
    path('M2,-54 C5,-65 15,-66 20,-62 C17,-53 8,-51 2,-54Z', '#8be070', THIN) +
    skull(MOSS) +
    soft(
      oval(-13, -36, 5, 3.2, '#8fc45f') +
        oval(-22, -27, 2.6, 2.2, '#8fc45f') +
        oval(-3, -41, 2.4, 1.6, '#8fc45f'),
    ) +
    ROUNDNESS +
    BLUSH +
    SMILE,
  finery:
    blossom(2, -58, 1.15, '#ffb3c7') + blossom(-23, -38, 0.8, '#fff') + blossom(25, -38, 0.7, '#ffb3c7'),
};

const AMBER = '#ffab52';
/**
 * The scarf and bell hang below the chin, down to about y 17, which is why the finery's box runs
 * to 20 while the head's stops at 8.
 */
const FOX: PetLook = {
  light: '#7be8a8',
  tail:
    path(
      'M4,8 C-20,17 -42,2 -39,-22 C-38,-30 -34,-37 -27,-42 C-24,-30 -8,-26 -6,-12 C-5,-6 -1,-4 4,-4Z',
      AMBER,
    ) +
    path(
      'M-39,-18 C-40,-28 -35,-37 -27,-42 C-25,-35 -20,-32 -15,-27 L-22,-26 L-23,-19 L-30,-23 L-33,-15Z',
      CREAM,
      THIN,
    ) +
    shade('M2,7 C-16,14 -34,4 -38,-12 C-30,0 -14,7 2,2Z', 0.14),
  body: trunk(AMBER, CREAM, '#8a4a34'),
  arm: paw(AMBER) + soft(path('M-3.6,5.5 C-1,11 5,10 5,4.5Z', '#8a4a34')),
  ear:
    pointedEar(AMBER, CREAM, 26) +
    soft(path('M-5,-18.5 Q-3,-23 0,-25 Q3,-22 5.4,-17.5 Q0,-20 -5,-18.5Z', '#8a4a34')),
  head:
    path('M-28,-22 L-38,-13 L-32,-11 L-35,-5 L-20,-2Z M29,-22 L39,-13 L33,-11 L36,-5 L21,-2Z', CREAM) +
    skull(AMBER) +
    soft(
      path(
        'M-29,-14 C-16,-19 -2,-12 5,-15 C12,-12 21,-19 30,-14 C28,-1 16,4 1,4 C-14,4 -27,-1 -29,-14Z',
        CREAM,
      ),
    ) +
    ROUNDNESS +
    soft(oval(-5, -30, 3, 1.8, CREAM) + oval(16, -30, 3, 1.8, CREAM)) +
    BLUSH +
    muzzle(DARK),
  finery:
    path('M-13,4 C-22,1 -30,8 -39,3 C-35,11 -33,12 -36,17 C-26,17 -20,9 -12,9Z', '#4fc98d', THIN) +
    path('M-16,1 Q1,9 19,1 L18,8 Q2,16 -15,8Z', '#4fc98d', THIN) +
    bell(6, 12) +
    soft(placed(5, -37, 0.26, path(SIGNS.flame, RED))),
};

const SOOT = '#5a4c7e';
/**
 * The tail is stroked twice, 11 wide in INK and then 7 wide in SOOT, which leaves a rim of 2 on
 * either side, equal to LINE. The pale eye patches at x -7 and 17 and y -18 lie exactly under the
 * eyes, at 12 to each side of their joint.
 */
const CAT: PetLook = {
  light: '#ffd84a',
  tail:
    line('M2,5 C-22,12 -28,-2 -24,-14 C-22,-22 -28,-27 -33,-25', INK, 11) +
    line('M2,5 C-22,12 -28,-2 -24,-14 C-22,-22 -28,-27 -33,-25', SOOT, 7) +
    line('M-27,-24 Q-30,-26 -33,-25', '#efe6ff', 7),
  body: trunk(SOOT, '#efe6ff', '#efe6ff'),
  arm: paw(SOOT) + soft(path('M-3.6,5.5 C-1,11 5,10 5,4.5Z', '#efe6ff')),
  ear: pointedEar(SOOT, PINK, 19),
  head:
    skull(SOOT) +
    soft(path('M5,-22 C8,-14 17,-12 17,-5 C15,2 8,4 4,4 C-2,4 -8,1 -8,-5 C-7,-12 2,-14 5,-22Z', '#efe6ff')) +
    ROUNDNESS +
    soft(oval(-7, -18, 6.6, 8, '#fff3b8') + oval(17, -18, 6.6, 8, '#fff3b8')) +
    soft(placed(5, -35, 0.28, path(SIGNS.moon, PALE_GOLD))) +
    BLUSH +
    line('M-22,-12 L-35,-14 M-22,-8 L-34,-5 M28,-12 L38,-14 M28,-8 L37,-5', '#d9cdf2', 1) +
    muzzle(PINK),
  finery:
    path('M-14,5 L-27,0 L-26,14Z', RED, THIN) +
    path('M-15,2 Q1,9 18,2 L17,7 Q2,14 -14,7Z', RED, THIN) +
    bell(5, 12) +
    blossom(-20, -40, 0.85, '#d9a8ff'),
};

const MIST = '#eef1ff';
/**
 * The lantern is what makes the arm's box so wide: its glow reaches 17 + 24 + 15 = 56 and the box
 * ends at 58. The small oval of MIST in the head hides the outline where the wisp meets the skull.
 */
const GHOST: PetLook = {
  light: '#a98bff',
  tail: placed(
    -24,
    -12,
    0.5,
    path(SIGNS.flame, '#8fd8ff', 'stroke-width="3"') + soft(oval(0, 8, 6, 7, '#fff')),
  ),
  body:
    path('M-19,-14 H20 C22,4 14,17 -2,18 C-12,19 -22,17 -29,9 C-20,10 -17,2 -19,-14Z', MIST) +
    shade('M-2,17 C-12,18 -20,16 -26,11 C-18,10 -16,2 -17,-10 C-12,0 -10,12 8,14Z', 0.12),
  arm: placed(
    17,
    0,
    1,
    line('M2,4 L25,-6', INK, 3.6) +
      line('M2,4 L25,-6', '#c98f52', 1.4) +
      line('M24,-5 V1', INK, 1.2) +
      soft(oval(24, 10, 15, 15, '#ffd76e', 'fill-opacity=".28"')) +
      line('M24,18 V25', RED, 2.4) +
      oval(24, 10, 9, 8, '#ff8a4a') +
      soft(oval(24, 10, 4.6, 6.8, '#ffe9a0')) +
      `<g ${THIN}>${box(20, 0.5, 8, 3, 1, GOLD) + box(20, 16.5, 8, 3, 1, GOLD)}</g>` +
      oval(3, 3, 5, 4.4, MIST),
  ),
  head:
    path('M-10,-43 C-8,-55 2,-62 13,-59 C7,-56 7,-50 12,-43Z', MIST) +
    skull(MIST) +
    soft(oval(1, -44.5, 9.6, 3, MIST)) +
    ROUNDNESS +
    BLUSH +
    SMILE +
    soft(path('M6.4,-10 L7.6,-7.2 L8.8,-10.4Z', '#fff')),
  finery: `<g transform="rotate(-20 -8 -42)">${
    path('M-20,-43 L-18,-63 Q-8,-68 2,-63 L4,-43Z', '#6a4fb0') +
    path('M-19.4,-50 H3.4 L4,-44 H-20Z', RED, THIN) +
    oval(-8, -42, 19, 4, '#54398f') +
    jewel(-8, -56, PALE_GOLD)
  }</g>`,
};

const JADE = '#e9fbef';
/**
 * The long ears reach y -36 before they are tilted, close to the top of the ear's box at -40.
 */
const RABBIT: PetLook = {
  light: '#3fd6a0',
  tail: path('M-4,0 C-6,-7 -14,-6 -15,-1 C-21,1 -19,9 -14,9 C-12,14 -4,13 -3,8Z', '#fff'),
  body:
    trunk(JADE, '#fff') +
    path('M-6,-6 H15 L14,6 L5,13 L-5,6Z', '#58c9a0', THIN) +
    line('M2,1 h6 v5 h-4 v-2.5', PALE_GOLD, 1.2),
  arm: paw(JADE),
  ear:
    path('M-7,7 C-13,-10 -10,-33 -1,-36 C8,-33 9,-10 4,7Z', JADE) +
    soft(path('M-3.5,2 C-7,-10 -5,-26 -1,-29 C3,-26 4,-10 1,2Z', '#8fe3c0')),
  head:
    skull(JADE) +
    ROUNDNESS +
    line('M5,-39 v9 M0.5,-37 v3 h9 v-3', '#2fae84', 1.5) +
    BLUSH +
    path('M3,-8.6 h4 v3.8 h-4Z', '#fff', 'stroke-width="1"') +
    muzzle(PINK),
  finery: `<g transform="rotate(18 -24 -36)">${
    path('M-30,-35 h11 v23 l-5.5,-3 l-5.5,3Z', PALE_GOLD, THIN) +
    line('M-27.5,-29 h6 M-24.5,-31 v13 M-27,-25 q5,0 5,3 t-5,1', RED, 1)
  }</g>${blossom(-24, -37, 0.9, '#ff8f9d')}`,
};

/** In the order of the pets' ids. */
export const PET_LOOKS: readonly PetLook[] = [BIRD, TURTLE, FOX, CAT, GHOST, RABBIT];

/**
 * Both eyes form one part around y 0, so scaling its height shuts them together, towards their
 * middle.
 */
const eyesOf = (light: string): string =>
  soft(
    [-12, 12]
      .map(
        (x) =>
          oval(x, 0, 4.9, 6.4, DARK) +
          oval(x, 3.2, 3.2, 2.4, light, 'fill-opacity=".85"') +
          oval(x + 1.4, -2.6, 2, 2.3, '#fff') +
          oval(x - 2, 1.2, 0.9, 0.9, '#fff'),
      )
      .join(''),
  );

/**
 * Jewels stand at 0, 90, 180 and 270 degrees and glints halfway between. This gives the halo its
 * quarter-turn symmetry, so a different number or mix of marks would make the loop of bobbing
 * jump.
 */
const haloOf = (light: string): string =>
  soft(oval(0, 0, 46, 46, light, 'fill-opacity=".2"')) +
  oval(0, 0, 44, 44, 'none', `stroke="${PALE_GOLD}" stroke-width="2.2"`) +
  oval(0, 0, 40, 40, 'none', `stroke="${light}" stroke-width="1"`) +
  [0, 45, 90, 135, 180, 225, 270, 315]
    .map(
      (turn) => `<g transform="rotate(${turn})">${turn % 90 ? glint(0, -44, 0.6) : jewel(0, -44, light)}</g>`,
    )
    .join('');

/**
 * Finery shares the origin of the head and can be drawn straight onto it. The halo hangs from the
 * body at a height of 30, behind the middle of the head, and so does not nod with it. A joint
 * stays listed even for a pet or form without that part.
 */
const JOINTS: ThingPlan['joints'] = {
  body: [0, 30],
  halo: [1, 30, 'body'],
  tail: [-10, -3, 'body'],
  arm: [-7, 2, 'body'],
  head: [1, 11, 'body'],
  earB: [18, 38, 'head'],
  earF: [-15, 38, 'head'],
  eyes: [5, 18, 'head'],
  finery: [0, 0, 'head'],
};

/** Rises and falls `breaths` times. The halo turns by a quarter meanwhile, and looks the same again. */
function bobbing(lean: number, breaths: number): Step[] {
  // Here up runs from 0 at the lowest point to 1 at the highest. The tail and arm swing against
  // the rise, the tail from 5 to -8 and the arm from 8 to -12, while the halo depends on at alone
  // and turns steadily.
  const pose = (at: number, up: number): Pose => ({
    body: { y: 6 * up, turn: -lean },
    head: 3 * up - 1.5,
    tail: 5 - 13 * up,
    arm: 8 - 20 * up,
    earB: -5 * up,
    earF: 7 * up,
    halo: -90 * at,
  });
  // Sixteen steps trace each breath closely enough to look smooth: idle gets 33 keys and move gets
  // 17, with both ends included.
  const steps = 16 * breaths;
  return Array.from({ length: steps + 1 }, (_, i): Step => {
    const at = i / steps;
    // Starts and ends at 0, so the clip loops. With two breaths, up is 1 at 0.25, back to 0 at 0.5
    // and 1 again at 0.75.
    const up = (1 - Math.cos(2 * Math.PI * breaths * at)) / 2;
    // Only the clip with more than one breath blinks, once per loop. In idle that is step 27 of
    // 32, and the eyes are open again at steps 26 and 28.
    const bBlinks = breaths > 1 && i === steps - 5;
    return [at, { ...pose(at, up), eyes: { high: bBlinks ? 0.1 : 1 } }, 'even'];
  });
}

/**
 * The attack draws back to x -8, lunges to 22 at 0.45 and returns to rest. It begins and ends on
 * the same pose.
 */
const CLIPS: ThingPlan['clips'] = {
  idle: bobbing(0, 2),
  move: bobbing(12, 1),
  atk: [
    [0, { body: 0 }],
    [0.25, { body: { x: -8, turn: 16, wide: 0.92 }, tail: 20 }, 'settle'],
    [0.45, { body: { x: 22, turn: -20, wide: 1.12 }, tail: -40, arm: 60 }, 'strike'],
    [1, { body: 0 }, 'settle'],
  ],
};

/** The parts that a form does not have yet. */
const LACKING: Readonly<Record<PetForm, readonly string[]>> = {
  young: ['halo', 'finery'],
  grown: ['halo'],
  ascended: [],
};

export function petFigure(look: PetLook, form: PetForm): ThingPlan {
  const drawn = (room: Part['box'], svg: string): Part => part(room, svg, LINE);
  // One drawing serves both ears, tilted 18 degrees either way. Call this only when look.ear
  // exists, or the word undefined ends up in the SVG.
  const ear = (turn: number) => drawn([-24, -40, 48, 52], `<g transform="rotate(${turn})">${look.ear}</g>`);
  // Without an ear the spread adds nothing, and ear is not called. The keys run from the halo to
  // the arm, and the filter below keeps that order.
  const parts = {
    halo: drawn([-52, -52, 104, 104], haloOf(look.light)),
    tail: drawn([-46, -46, 68, 64], look.tail),
    body: drawn([-32, -20, 56, 42], look.body),
    ...(look.ear && { earB: ear(18), earF: ear(-18) }),
    head: drawn([-42, -70, 84, 78], look.head),
    eyes: drawn([-18, -8, 36, 16], eyesOf(look.light)),
    finery: drawn([-42, -70, 76, 90], look.finery),
    arm: drawn([-23, -10, 81, 38], look.arm),
  };
  // The joints and clips are the same objects in every plan, so changing them through one figure
  // would change them all.
  return {
    joints: JOINTS,
    parts: Object.fromEntries(Object.entries(parts).filter(([name]) => !LACKING[form].includes(name))),
    clips: CLIPS,
    shadow: 46,
  };
}
