import type { SkeletonForm } from '../../src/platform/engine/SkeletonData';
import type { Part } from './drawing';
import { attachmentOf, groundShadow } from './fighter';
import { clip, type Joint, type Step } from './motion';

/** Whatever is no fighter: each part hangs on a joint of its own name, drawn in the order given. */
export interface ThingPlan {
  /** Place of a joint, and the joint that it hangs on when that is not the ground. */
  joints: Readonly<Record<string, readonly [x: number, y: number, on?: string]>>;
  parts: Readonly<Record<string, Part>>;
  /** Beside the skin "normal", each with the parts that look different in it. */
  skins?: Readonly<Record<string, ThingPlan['parts']>>;
  clips: Readonly<Record<string, readonly Step[]>>;
  /** Width of the shadow on the ground. */
  shadow?: number;
}

export function thingForm(
  id: string,
  { joints, parts, skins, clips, shadow }: ThingPlan,
  lengths: Readonly<Record<string, number>>,
  pictures: string,
): SkeletonForm {
  const names = Object.keys(parts);
  const ground = shadow ? groundShadow(shadow) : null;
  return {
    id,
    bones: [
      { name: 'root' },
      ...Object.entries(joints).map(([name, [x, y, parent = 'root']]) => ({ name, parent, x, y })),
    ],
    slots: [
      ...(ground ? [{ name: 'shadow', bone: 'root', attachment: 'shadow' }] : []),
      ...names.map((name) => ({ name, bone: name, attachment: name })),
    ],
    skins: Object.entries<ThingPlan['parts']>({ normal: {}, ...skins }).map(([skin, own]) => ({
      name: skin,
      attachments: {
        ...(ground && { shadow: { shadow: ground } }),
        ...Object.fromEntries(
          names.map((name) => {
            const picture = `${pictures}/${own[name] ? `${skin}_` : ''}${name}`;
            return [name, { [name]: attachmentOf(own[name] ?? parts[name], picture) }];
          }),
        ),
      },
    })),
    animations: Object.entries({
      ...Object.fromEntries(Object.keys(clips).map((name) => [name, 1])),
      ...lengths,
    }).map(([name, seconds]) => {
      if (!clips[name]) throw new Error(`${id} has no pose for the clip ${name}`);
      return clip(name, seconds, clips[name]);
    }),
  };
}

/** The parts of all its skins, by the names of their pictures. */
export function picturesOf({ parts, skins = {} }: ThingPlan): ThingPlan['parts'] {
  const more = Object.entries(skins).flatMap(([skin, own]) =>
    Object.entries(own).map(([name, one]) => [`${skin}_${name}`, one]),
  );
  return { ...parts, ...Object.fromEntries(more) };
}

/** Drawn anew at a larger size: a node that is merely scaled up shows blurred pictures. */
export function enlarged({ joints, parts, clips, shadow = 0 }: ThingPlan, factor: number): ThingPlan {
  const moved = (joint: number | Joint): number | Joint =>
    typeof joint === 'number' ? joint : { ...joint, x: factor * (joint.x ?? 0), y: factor * (joint.y ?? 0) };
  return {
    joints: mapped(joints, ([x, y, on]) => [factor * x, factor * y, on] as const),
    parts: mapped(parts, ({ box: [x, y, width, height], svg }) => ({
      box: [factor * x, factor * y, factor * width, factor * height] as const,
      svg: `<g transform="scale(${factor})">${svg}</g>`,
    })),
    clips: mapped(clips, (steps) => steps.map(([at, pose, ease]): Step => [at, mapped(pose, moved), ease])),
    shadow: factor * shadow,
  };
}

/** The thing at rest as one drawing, with the ground at (0, 0). */
export function resting({ joints, parts }: ThingPlan): string {
  const placeOf = (name?: string): string => {
    if (!name) return '';
    const [x, y, on] = joints[name];
    return `${placeOf(on)} translate(${x} ${-y})`;
  };
  return Object.entries(parts)
    .map(([name, { svg }]) => `<g transform="${placeOf(name)}">${svg}</g>`)
    .join('');
}

function mapped<From, To>(record: Readonly<Record<string, From>>, change: (value: From) => To) {
  return Object.fromEntries(Object.entries(record).map(([name, value]) => [name, change(value)]));
}
