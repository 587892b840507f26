/*
 * Turns an effect plan into a skeleton. Each layer of each clip becomes a bone under the root, a
 * slot of the same name and one attachment, and the layer's tracks become that bone's and slot's
 * keys in seconds. Lengths passed in win over the standard ones, and a delay is added to either.
 */
import type {
  AnimationForm,
  AttachmentForm,
  Key,
  SkeletonForm,
} from '../../src/platform/engine/SkeletonData';
import type { Part } from './drawing';
import type { EffectPlan, OwnLayer } from './EffectPlan';
import { clipLengths, isEndless } from './effectClips';
import { EFFECT_MANNERS, type Layer } from './effectManners';
import { effectParts, type Theme } from './effectParts';
import { attachmentOf } from './fighter';

export const themePictures = (theme: Theme): string => `art/effect_${theme}`;

const HALF_A_FIGHTER = 70;

/** Each clip has its own slots, which only it shows. */
export function effectForm(
  id: string,
  plan: EffectPlan,
  lengths: Readonly<Record<string, number>> = {},
): SkeletonForm {
  const { clips, pictures, size = 1 } = plan;
  // Taken without the delays, which are added below and would otherwise count twice.
  const own = clipLengths(clips);
  const bones: SkeletonForm['bones'][number][] = [{ name: 'root', scaleX: size, scaleY: size }];
  const slots: SkeletonForm['slots'][number][] = [];
  const attachments: Record<string, Record<string, AttachmentForm>> = {};
  const animations = Object.entries(clips).map(([clip, manner]): AnimationForm => {
    const theme = plan.themes?.[clip] ?? plan.theme;
    const parts: Readonly<Record<string, Part>> = { ...effectParts(theme), ...pictures?.parts };
    // The root scales everything by `size`, so the shift is divided by it first: at size 2, 35
    // becomes 70 again.
    const sink = plan.onBody?.includes(clip) ? HALF_A_FIGHTER / size : 0;
    const duration = lengths[clip] ?? own[clip];
    const delay = plan.delays?.[clip] ?? 0;
    // Holds the layer at 0 until just before the blow, as tracks like `pulse` start above 0.
    const hidden: Key[] = delay
      ? [
          [0, 0],
          [round(delay - 0.01), 0],
        ]
      : [];
    // With a delay of 0.3 and a duration of 0.7, a key at 0.4 falls at 0.58 seconds.
    const keys = (track: Layer['alpha']): Key[] =>
      track.map(([at, value]) => [round(delay + at * duration), value]);
    const animation: Required<Pick<AnimationForm, 'bones' | 'slots'>> = { bones: {}, slots: {} };
    const layers: readonly OwnLayer[] = typeof manner === 'string' ? EFFECT_MANNERS[manner] : manner.layers;
    for (const [i, layer] of layers.entries()) {
      const name = `${clip}_${i}`;
      const { part, x = 0, y = 0, turn = 0, size: scale = 1, high = 1, wide, alpha } = layer;
      // An animated value rests at 0, so that the bone itself holds only the shift.
      const rest = (value: Layer['x']): number => (typeof value === 'number' ? value : 0);
      const still = typeof scale === 'number' ? scale : 1;
      bones.push({
        name,
        parent: 'root',
        x: rest(x),
        y: rest(y) - sink,
        rotation: rest(turn),
        scaleX: still,
        scaleY: still * high,
      });
      // Invisible at rest, so a clip shows nothing of the others' layers.
      slots.push({ name, bone: name, attachment: part, alpha: 0 });
      const sheet = pictures?.parts[part] ? pictures.path : themePictures(layer.theme ?? theme);
      attachments[name] = { [part]: attachmentOf(parts[part], `${sheet}/${part}`) };
      // `wide` comes last because its `scaleX` must replace the one from `size`.
      animation.bones[name] = {
        ...(typeof x !== 'number' && { x: keys(x) }),
        ...(typeof y !== 'number' && { y: keys(y) }),
        ...(typeof turn !== 'number' && { rotate: keys(turn) }),
        ...(typeof scale !== 'number' && { scaleX: keys(scale), scaleY: keys(scale) }),
        ...(wide && { scaleX: keys(wide) }),
      };
      animation.slots[name] = { alpha: [...hidden, ...keys(alpha)] };
    }
    return { name: clip, duration: delay + duration, ...animation };
  });
  return { id, bones, slots, skins: [{ name: 'normal', attachments }], animations };
}

const round = (value: number): number => Math.round(value * 1000) / 1000;

/** Whether the first clip of an effect goes on until somebody ends it. */
export const loops = ({ clips }: EffectPlan): boolean => isEndless(Object.values(clips)[0]);
