/*
 * Turns a plan, which is joint positions plus one drawing per part, into something that can be
 * shown. fighterForm builds a skeleton with bones, slots, attachments and clips, while standing
 * joins the same drawings into one still SVG string. Both walk SLOTS, so the parts overlap in the
 * same order in each. Plans measure joints upwards, but the drawings grow downwards, so y changes
 * sign wherever one meets the other.
 */
import type {
  AttachmentForm,
  BoneForm,
  SkeletonForm,
  SlotForm,
} from '../../src/platform/engine/SkeletonData';
import type { Part } from './drawing';
import { fighterClips, isTwoBladed, type Motions } from './fighterClips';

/** Where the joints of a two-legged figure lie, from the feet up; it looks to the right. */
export interface Build {
  hip: number;
  /** From the hip. */
  neck: number;
  shoulder: readonly [front: number, back: number, up: number];
  legs: readonly [front: number, back: number];
  /** From the shoulder to the grip. */
  arm: number;
  /** Where the loose thing at the head hangs: hair, ears, a plume. */
  tail?: readonly [x: number, y: number];
  /** And the one at the neck or the back. */
  tail2?: readonly [x: number, y: number];
  /**
   * Set on the root bone, so it enlarges joints, parts and shadow together; 1 when left out. The
   * still drawing from standing does not apply it.
   */
  scale?: number;
}

export type FighterPart =
  'armB' | 'armF' | 'body' | 'collar' | 'head' | 'legB' | 'legF' | 'tail' | 'tail2' | 'weapon' | 'weaponB';

/** From the back to the front. */
const SLOTS: readonly [slot: FighterPart, bone: string][] = [
  ['tail2', 'tail2'],
  ['tail', 'tail'],
  ['weaponB', 'weaponB'],
  ['armB', 'armB'],
  ['legB', 'legB'],
  ['legF', 'legF'],
  ['body', 'shenti'],
  ['collar', 'shenti'],
  ['head', 'tou'],
  ['weapon', 'weapon'],
  ['armF', 'armF'],
];

export interface FighterPlan extends Motions {
  build: Build;
  /**
   * A part left out gets neither slot nor attachment, though its bone still exists and clips may
   * turn it.
   */
  parts: Partial<Record<FighterPart, Part>>;
  /** Shown only by the clips with two blades. */
  spare?: FighterPart;
}

export function fighterForm(
  id: string,
  { build, parts, spare, ...motions }: FighterPlan,
  lengths: Readonly<Record<string, number>>,
  pictures: string,
): SkeletonForm {
  // Without a tail2 joint, that part hangs at neck height; without a tail joint, it hangs right on
  // the head's joint.
  const { hip, neck, shoulder, legs, arm, tail = [0, 0], tail2 = [0, neck], scale = 1 } = build;
  const [front, back, up] = shoulder;
  // Each parent stands before its children. Joints are relative to the parent: weapon hangs from
  // armF, so turning the arm carries it along.
  const bones: BoneForm[] = [
    { name: 'root', scaleX: scale, scaleY: scale },
    { name: 'xuanzhuan', parent: 'root' },
    { name: 'bip', parent: 'root', y: hip },
    { name: 'legB', parent: 'bip', x: legs[1] },
    { name: 'legF', parent: 'bip', x: legs[0] },
    { name: 'shenti', parent: 'bip' },
    { name: 'tail2', parent: 'shenti', x: tail2[0], y: tail2[1] },
    { name: 'tou', parent: 'shenti', y: neck },
    { name: 'wg_zyan', parent: 'tou', x: 4, y: 24 },
    { name: 'wg_yyan', parent: 'tou', x: 22, y: 24 },
    { name: 'tail', parent: 'tou', x: tail[0], y: tail[1] },
    { name: 'armB', parent: 'shenti', x: back, y: up },
    { name: 'weaponB', parent: 'armB', y: -arm },
    { name: 'armF', parent: 'shenti', x: front, y: up },
    { name: 'weapon', parent: 'armF', y: -arm },
  ];
  const shown = SLOTS.filter(([slot]) => parts[slot]);
  // The shadow comes first, beneath all parts, and hangs on root, so it stays on the ground when
  // bip rises. The spare part starts invisible.
  const slots: SlotForm[] = [
    { name: 'shadow', bone: 'root', attachment: 'shadow' },
    ...shown.map(([name, bone]) => ({ name, bone, attachment: name, ...(name === spare && { alpha: 0 }) })),
  ];
  // Shoulders at 14 and -14 give a shadow of 2.4 * 28 + 40 = 107.2. Math.abs is needed because
  // some builds put the back shoulder further forward.
  const attachments = {
    shadow: { shadow: groundShadow(2.4 * Math.abs(front - back) + 40) },
    ...Object.fromEntries(
      shown.map(([slot]) => [slot, { [slot]: attachmentOf(parts[slot]!, `${pictures}/${slot}`) }]),
    ),
  };
  // Clips with two blades get a key at time 0 that brings the spare part to full alpha.
  return {
    id,
    bones,
    slots,
    skins: [{ name: 'normal', attachments }],
    animations: fighterClips(lengths, motions).map((clip) =>
      spare && isTwoBladed(clip.name) ? { ...clip, slots: { [spare]: { alpha: [[0, 1]] } } } : clip,
    ),
  };
}

/**
 * A box gives its top left corner, an attachment its centre with y upwards: [-30, -54, 62, 72]
 * becomes x 1, y 18.
 */
export function attachmentOf({ box: [x, y, width, height] }: Part, picture: string): AttachmentForm {
  return { picture, width, height, x: x + width / 2, y: -(y + height / 2) };
}

/** A soft patch of dark under whoever stands on the ground. */
export const groundShadow = (width: number): AttachmentForm => ({
  picture: 'art/common/shadow',
  width,
  height: width * 0.3,
  y: 2,
});

/** The figure as one still drawing with its feet at (0, 0). Angles are degrees, clockwise. */
export function standing(
  { build, parts, spare }: FighterPlan,
  turns: Partial<Record<FighterPart, number>> = {},
): string {
  const { hip, neck, shoulder, legs, arm, tail = [0, 0], tail2 = [0, neck] } = build;
  const [front, back, up] = shoulder;
  const at = (x: number, y: number, slot: FighterPart) => `translate(${x} ${-y}) rotate(${turns[slot] ?? 0})`;
  const head = at(0, hip + neck, 'head');
  const armB = at(back, hip + up, 'armB');
  const armF = at(front, hip + up, 'armF');
  // Tail and weapons repeat their parent's transform first, so they follow its turn. Turning the
  // body moves nothing else here, unlike in the skeleton.
  const places: Record<FighterPart, string> = {
    tail2: at(tail2[0], hip + tail2[1], 'tail2'),
    tail: `${head} ${at(tail[0], tail[1], 'tail')}`,
    weaponB: `${armB} ${at(0, -arm, 'weaponB')}`,
    armB,
    legB: at(legs[1], hip, 'legB'),
    legF: at(legs[0], hip, 'legF'),
    body: at(0, hip, 'body'),
    collar: at(0, hip, 'collar'),
    head,
    weapon: `${armF} ${at(0, -arm, 'weapon')}`,
    armF,
  };
  return SLOTS.filter(([slot]) => slot !== spare)
    .map(([slot]) => `<g transform="${places[slot]}">${parts[slot]?.svg ?? ''}</g>`)
    .join('');
}
