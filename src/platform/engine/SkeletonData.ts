import { Asset } from './Asset';
import type { SpriteFrame } from './SpriteFrame';

/** The stored form of a skeleton: bones that carry slots, slots that show pictures, and clips that move them. */
export interface SkeletonForm {
  id: string;
  /** A bone stands after its parent. Places are relative to the parent, angles in degrees, y up. */
  bones: readonly BoneForm[];
  /** In the order of drawing. */
  slots: readonly SlotForm[];
  /** By slot, then by the name under which the slot shows it. */
  skins: readonly { name: string; attachments: Record<string, Record<string, AttachmentForm>> }[];
  animations: readonly AnimationForm[];
}
export interface BoneForm {
  name: string;
  parent?: string;
  x?: number;
  y?: number;
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
}
export interface SlotForm {
  name: string;
  bone: string;
  attachment?: string;
  /** 0 to 1. */
  alpha?: number;
}
export interface AttachmentForm {
  /** Path of a picture, drawn `width` × `height` around its middle. */
  picture?: string;
  /** Or a figure of one colour: a polygon of x, y pairs, or an ellipse or rounded rectangle of `width` × `height`. */
  shape?: 'ellipse' | 'rect' | readonly number[];
  fill?: string;
  stroke?: string;
  strokeWidth?: number;
  x?: number;
  y?: number;
  rotation?: number;
  width?: number;
  height?: number;
}
export interface AnimationForm {
  name: string;
  /** In seconds. */
  duration: number;
  /** Key frames by bone, each a time and its values, added to the bone's rest (scales are factors of it). */
  bones?: Record<string, BoneKeys>;
  slots?: Record<
    string,
    { attachment?: readonly [time: number, name: string | null][]; alpha?: readonly Key[] }
  >;
}
export interface BoneKeys {
  rotate?: readonly Key[];
  x?: readonly Key[];
  y?: readonly Key[];
  scaleX?: readonly Key[];
  scaleY?: readonly Key[];
}
export type Key = readonly [time: number, value: number];

/** What a slot can show. Two skeletons may show the same one. */
export class Attachment {
  frame: SpriteFrame | null = null;

  constructor(
    readonly name: string,
    readonly form: AttachmentForm,
  ) {}
}

export interface SkeletonSkin {
  readonly name: string;
  readonly attachments: ReadonlyMap<string, ReadonlyMap<string, Attachment>>;
}

export class SkeletonData extends Asset {
  /** In exported order. */
  readonly skins: readonly SkeletonSkin[];
  readonly animations: readonly AnimationForm[];
  private readonly byName: ReadonlyMap<string, AnimationForm>;

  constructor(readonly form: SkeletonForm) {
    super();
    this.uuid = form.id;
    this.skins = form.skins.map(({ name, attachments }) => ({
      name,
      attachments: new Map(
        Object.entries(attachments).map(([slot, shown]) => [
          slot,
          new Map(Object.entries(shown).map(([key, one]) => [key, new Attachment(key, one)])),
        ]),
      ),
    }));
    this.animations = form.animations;
    this.byName = new Map(form.animations.map((animation) => [animation.name, animation]));
  }

  findAnimation(name: string): AnimationForm | null {
    return this.byName.get(name) ?? null;
  }
  findSkin(name: string): SkeletonSkin | null {
    return this.skins.find((skin) => skin.name === name) ?? null;
  }
  /** In seconds; 0 when there is no such animation. */
  durationOf(name: string): number {
    return this.byName.get(name)?.duration ?? 0;
  }
}
