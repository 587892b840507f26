import type { SkeletonForm } from '../../src/platform/engine/SkeletonData';
import type { Part } from './drawing';
import { attachmentOf, groundShadow } from './fighter';
import { clip, type Step } from './motion';

/** Whatever is no fighter: each part hangs on a joint of its own name, drawn in the order given. */
export interface ThingPlan {
  /** Place of a joint, and the joint that it hangs on when that is not the ground. */
  joints: Readonly<Record<string, readonly [x: number, y: number, on?: string]>>;
  parts: Readonly<Record<string, Part>>;
  clips: Readonly<Record<string, readonly Step[]>>;
  /** Width of the shadow on the ground. */
  shadow?: number;
}

export function thingForm(
  id: string,
  { joints, parts, clips, shadow }: ThingPlan,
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
    skins: [
      {
        name: 'normal',
        attachments: {
          ...(ground && { shadow: { shadow: ground } }),
          ...Object.fromEntries(
            names.map((name) => [name, { [name]: attachmentOf(parts[name], `${pictures}/${name}`) }]),
          ),
        },
      },
    ],
    animations: Object.entries({
      ...Object.fromEntries(Object.keys(clips).map((name) => [name, 1])),
      ...lengths,
    }).map(([name, seconds]) => clip(name, seconds, clips[name] ?? clips.idle ?? [[0, {}]])),
  };
}
