import type { Skeleton, Slot } from '../../../platform/engine/Skeleton';
import type { PartSkeletons } from './PartSkeletons';

export type ClothingId = string | number;
type Piece = readonly [slot: string, partSlot: string, attachment: string];
type FrameNames = readonly [prefix: string, digits: number, first: number, step: number];

/** A row of the clothing tables. */
export interface Clothing {
  /** Which part of the body it covers; a part has one effect at most. */
  part: string;
  partSpine: string;
  attachments?: readonly Piece[];
  /** Frames a second; 0 for none. */
  effectFrameRate?: number;
  effAttachments?: readonly Piece[];
  /** The slot that shows the frames when they are numbered instead of listed. */
  effNewMySlot?: string | undefined;
  effNewSlot?: FrameNames | undefined;
  effNewAttachment?: FrameNames | undefined;
}

interface EffectPart {
  /** Seconds since it was put on. */
  usedTime: number;
  bActive: boolean;
  frameRate: number;
  trgSlot: string;
  srcSkeleton: Skeleton;
  srcs: readonly { slot: string; attachment: string }[];
}

/** Dresses a skeleton in attachments of other skeletons. */
export class Wardrobe {
  curClothingIds: ClothingId[] = [];
  readonly updateEffectParts = new Map<string, EffectPart>();
  /** The pieces are put on once more in the next frame that shows the skeleton. */
  bNeedChangeClothAttachements = false;
  /** Logs what a slot shows before and after each change. */
  bLogChanges = false;
  private changes = 0;

  constructor(
    private readonly skeleton: Skeleton,
    private readonly rowOf: (id: ClothingId) => Clothing | null | undefined,
    private readonly parts: PartSkeletons,
  ) {}

  /** Puts on these pieces and takes off all others. */
  wear(ids: readonly ClothingId[]): void {
    this.changes++;
    const before = this.rows();
    for (const { part } of before) this.endEffect(part);
    this.curClothingIds = [...ids];
    this.uncover(before);
    for (const id of ids) this.putOn(id);
    this.bNeedChangeClothAttachements = true;
  }

  /** Puts on a piece beside those that are worn. */
  putOn(id: ClothingId): void {
    const row = this.rowOf(id);
    if (!row) return;
    const { changes } = this;
    this.parts.get(row.partSpine, (part) => {
      // The piece may arrive when something else is worn already.
      if (!this.skeleton.isValid) return;
      if (changes !== this.changes && !this.curClothingIds.includes(id)) return;
      this.attach(row, part);
      this.setEffect(row, part);
      // Pieces that came earlier may belong above this one.
      this.bNeedChangeClothAttachements = true;
    });
  }

  changeClothAttachements(): void {
    this.bNeedChangeClothAttachements = false;
    for (const row of this.rows()) {
      const part = this.parts.held(row.partSpine);
      if (part) this.attach(row, part);
    }
  }

  /** True when the piece shows, or when there is no slot for it. */
  changeRolePart(part: Skeleton, slotName: string, partSlot: string, name: string): true | undefined {
    const slot = this.skeleton.findSlot(slotName);
    if (!slot) {
      console.log('changeRolePart slot is null', name);
      return true;
    }
    const attachment = part.getAttachment(partSlot, name);
    if (!attachment) {
      console.log(`外部资源的附件未找到,slot:${partSlot},att:${name}`);
      return undefined;
    }
    if (this.bLogChanges && slot.attachment) console.log('attachment before', slot.attachment.name);
    slot.attachment = attachment;
    if (this.bLogChanges) console.log('attachment after', attachment.name);
    return true;
  }

  update(dt: number): void {
    for (const effect of this.updateEffectParts.values()) this.showFrame(effect, dt);
    if (this.bNeedChangeClothAttachements && this.skeleton.node.activeInHierarchy) {
      this.changeClothAttachements();
    }
  }

  private rows(): Clothing[] {
    return this.curClothingIds.flatMap((id) => this.rowOf(id) ?? []);
  }

  private attach({ attachments = [] }: Clothing, part: Skeleton): void {
    for (const [slot, partSlot, name] of attachments) {
      if (slot) this.changeRolePart(part, slot, partSlot, name);
    }
  }

  /** Slots that the old clothes covered and the new ones leave free look as they did without clothes. */
  private uncover(before: readonly Clothing[]): void {
    const slotsOf = (rows: readonly Clothing[]) =>
      new Set(rows.flatMap(({ attachments = [] }) => attachments.map(([slot]) => slot)));
    const covered = slotsOf(this.rows());
    for (const name of slotsOf(before)) {
      const slot = covered.has(name) ? null : this.skeleton.findSlot(name);
      if (slot) slot.attachment = this.bare(slot);
    }
  }
  private bare({ name, form }: Slot) {
    return form.attachment ? this.skeleton.getAttachment(name, form.attachment) : null;
  }

  private setEffect(row: Clothing, srcSkeleton: Skeleton): void {
    const frameRate = row.effectFrameRate ?? 0;
    if (!(frameRate > 0)) {
      this.endEffect(row.part);
      return;
    }
    const listed = row.effAttachments ?? [];
    this.updateEffectParts.set(row.part, {
      usedTime: 0,
      bActive: true,
      frameRate,
      trgSlot: row.effNewMySlot || (listed[0]?.[0] ?? ''),
      srcSkeleton,
      srcs: row.effNewMySlot
        ? numberedFrames(row, frameRate)
        : listed.map(([, slot, attachment]) => ({ slot, attachment })),
    });
  }
  private endEffect(part: string): void {
    const effect = this.updateEffectParts.get(part);
    if (effect) effect.bActive = false;
  }

  private showFrame(effect: EffectPart, dt: number): void {
    effect.usedTime += dt;
    const { srcs, srcSkeleton } = effect;
    const slot = this.skeleton.findSlot(effect.trgSlot);
    if (!slot) return;
    const frame = srcs[Math.floor(effect.usedTime * effect.frameRate) % srcs.length];
    slot.attachment =
      effect.bActive && frame ? srcSkeleton.getAttachment(frame.slot, frame.attachment) : null;
  }
}

/** The numbered frames, as many as are shown in a second. */
function numberedFrames({ effNewSlot, effNewAttachment }: Clothing, count: number): EffectPart['srcs'] {
  if (!effNewSlot || !effNewAttachment) return [];
  const name = ([prefix, digits, first, step]: FrameNames, i: number) =>
    prefix + String(i * step + first).padStart(digits, '0');
  return Array.from({ length: count }, (_, i) => ({
    slot: name(effNewSlot, i),
    attachment: name(effNewAttachment, i),
  }));
}
