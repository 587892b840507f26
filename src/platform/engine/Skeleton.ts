import { registerComponent } from './componentRegistry';
import type { Material } from './Material';
import { Renderer } from './Renderer';
import type { SceneNode } from './SceneNode';
import type {
  AnimationForm,
  Attachment,
  BoneForm,
  BoneKeys,
  Key,
  SkeletonData,
  SkeletonSkin,
  SlotForm,
} from './SkeletonData';
import { drawn, stored } from './stored';
import { ccIsValid } from './validity';

const RADIANS = Math.PI / 180;

/** A bone as it stands now. Its angle may be written, and holds until an animation moves that bone. */
export class Bone {
  /** Its angle as animations write it; from outside write `rotation`. */
  turn = 0;
  x = 0;
  y = 0;
  scaleX = 1;
  scaleY = 1;
  /** The last pose moved it. */
  keyed = false;
  private on = true;
  /** Its place in the skeleton's own space. */
  a = 1;
  b = 0;
  c = 0;
  d = 1;
  worldX = 0;
  worldY = 0;
  /** The angle for which `sin` and `cos` were worked out: most bones keep theirs. */
  private posedTurn = 0;
  private sin = 0;
  private cos = 1;

  constructor(
    readonly form: BoneForm,
    readonly parent: Bone | null,
    private readonly onChange: () => void,
  ) {
    this.rest();
  }
  get name(): string {
    return this.form.name;
  }
  /** In degrees. */
  get rotation(): number {
    return this.turn;
  }
  set rotation(value: number) {
    if (this.turn === value) return;
    this.turn = value;
    this.onChange();
  }
  /** A bone that is off hides what hangs on it. */
  get active(): boolean {
    return this.on;
  }
  set active(value: boolean) {
    if (this.on === value) return;
    this.on = value;
    this.onChange();
  }
  get shown(): boolean {
    return this.on && (!this.parent || this.parent.shown);
  }

  rest(): void {
    const { x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1 } = this.form;
    this.x = x;
    this.y = y;
    this.turn = rotation;
    this.scaleX = scaleX;
    this.scaleY = scaleY;
  }

  updateWorld(): void {
    if (this.turn !== this.posedTurn) {
      this.posedTurn = this.turn;
      this.sin = Math.sin(this.turn * RADIANS);
      this.cos = Math.cos(this.turn * RADIANS);
    }
    const { sin, cos } = this;
    const a = cos * this.scaleX;
    const b = sin * this.scaleX;
    const c = -sin * this.scaleY;
    const d = cos * this.scaleY;
    const up = this.parent;
    if (!up) {
      this.a = a;
      this.b = b;
      this.c = c;
      this.d = d;
      this.worldX = this.x;
      this.worldY = this.y;
      return;
    }
    this.a = up.a * a + up.c * b;
    this.b = up.b * a + up.d * b;
    this.c = up.a * c + up.c * d;
    this.d = up.b * c + up.d * d;
    this.worldX = up.a * this.x + up.c * this.y + up.worldX;
    this.worldY = up.b * this.x + up.d * this.y + up.worldY;
  }
}

/** Shows one attachment of its own skeleton or of another one, or nothing. */
export class Slot {
  alpha: number;
  readonly restAlpha: number;
  private shown: Attachment | null = null;

  constructor(
    readonly form: SlotForm,
    readonly bone: Bone,
    private readonly onChange: () => void,
  ) {
    this.alpha = this.restAlpha = form.alpha ?? 1;
  }

  get name(): string {
    return this.form.name;
  }

  get attachment(): Attachment | null {
    return this.shown;
  }
  set attachment(value: Attachment | null) {
    if (this.shown === value) return;
    this.shown = value;
    this.onChange();
  }
  setAttachment(value: Attachment | null): void {
    this.attachment = value;
  }
  getAttachment(): Attachment | null {
    return this.shown;
  }
}

interface Keyed<Part, Keys> {
  part: Part;
  keys: Keys;
}

function withKeys<Part extends Bone | Slot, Keys>(
  parts: readonly Part[],
  byName: Readonly<Record<string, Keys>> = {},
): Keyed<Part, Keys>[] {
  return parts
    .filter(({ name }) => Object.hasOwn(byName, name))
    .map((part) => ({ part, keys: byName[part.name] }));
}

/** An animation being played on a track. */
export class TrackEntry {
  /** 0 holds the pose. */
  timeScale = 1;
  /** In seconds since its start; writable. */
  trackTime = 0;
  /** The time at which it was last applied; −1 before. */
  animationLast = -1;
  /** What is blended out under it, while the blend lasts. */
  from: TrackEntry | null = null;
  mixDuration = 0;
  mixTime = 0;
  /** What it moves: a small share of a skeleton with many clips. */
  readonly bones: readonly Keyed<Bone, BoneKeys>[];
  readonly slots: readonly Keyed<Slot, NonNullable<AnimationForm['slots']>[string]>[];

  constructor(
    readonly animation: AnimationForm,
    public loop: boolean,
    { bones, slots }: Skeleton,
  ) {
    this.bones = withKeys(bones, animation.bones);
    this.slots = withKeys(slots, animation.slots);
  }
  get name(): string {
    return this.animation.name;
  }
  get animationEnd(): number {
    return this.animation.duration;
  }
  get animationTime(): number {
    const { duration } = this.animation;
    if (this.loop && duration > 0) return this.trackTime % duration;
    return Math.min(this.trackTime, duration);
  }
}

export interface Socket {
  /** Names of the bones from the root on, joined by "/". */
  readonly path: string;
  readonly target: SceneNode;
}

/**
 * A figure of bones. All but the passing of time works on a node that was never active, so a skeleton can serve as
 * a box of clothing for others. With an outer-glow material the colour is laid over it, and black means none.
 */
export class Skeleton extends Renderer {
  @drawn accessor premultipliedAlpha = false;
  @stored timeScale = 1;
  @stored defaultAnimation = '';
  @stored enableBatch = false;
  /** Nodes that follow bones: their x and y are written each frame. */
  @stored sockets: Socket[] = [];

  bones: readonly Bone[] = [];
  slots: readonly Slot[] = [];
  private _data: SkeletonData | null = null;
  private _skin: SkeletonSkin | null = null;
  private _loop = true;
  private _animation = '';
  private tracks: (TrackEntry | null)[] = [];
  private readonly mixes = new Map<string, number>();
  private poseOld = true;

  get skeletonData(): SkeletonData | null {
    return this._data;
  }
  /** Resets skin and pose; the default animation plays when the new skeleton has it. */
  @stored
  set skeletonData(value: SkeletonData | null) {
    if (this._data === value) return;
    this._data = value;
    this._skin = value?.skins[0] ?? null;
    this.tracks = [];
    this._animation = '';
    const bones = new Map<string, Bone>();
    for (const form of value?.form.bones ?? []) {
      bones.set(form.name, new Bone(form, bones.get(form.parent ?? '') ?? null, () => this.changed()));
    }
    this.bones = [...bones.values()];
    this.slots = (value?.form.slots ?? []).flatMap((form) => {
      const bone = bones.get(form.bone);
      return bone ? [new Slot(form, bone, () => this.version++)] : [];
    });
    this.setSlotsToSetupPose();
    if (this.defaultAnimation) this.animation = this.defaultAnimation;
    this.changed();
  }

  /** Name of the skin being worn; writing a name that the data lacks changes nothing. */
  get skin(): string {
    return this._skin?.name ?? '';
  }
  @stored
  set skin(name: string) {
    const skin = this._data?.findSkin(name);
    if (!skin || skin === this._skin) return;
    this._skin = skin;
    this.setSlotsToSetupPose();
    this.changed();
  }
  setSkin(name: string): void {
    this.skin = name;
  }

  get loop(): boolean {
    return this._loop;
  }
  @stored
  set loop(value: boolean) {
    this._loop = value;
    const entry = this.tracks[0];
    if (entry) entry.loop = value;
  }
  /** Name of what plays on track 0. Writing it starts the animation anew, also with the same name. */
  get animation(): string {
    return this._animation;
  }
  @stored
  set animation(name: string) {
    if (name) this.play(0, name, this._loop);
    else this.clearTrack(0);
  }

  get customMaterial(): Material | null {
    return this.sharedMaterial;
  }
  set customMaterial(value: Material | null) {
    this.sharedMaterial = value;
  }

  /** Starts an animation on a track; gives none when the skeleton lacks it. */
  play(track: number, name: string, loop: boolean): TrackEntry | null {
    const animation = this._data?.findAnimation(name);
    if (!animation) return null;
    const entry = new TrackEntry(animation, loop, this);
    const before = this.tracks[track] ?? null;
    const mix = before ? (this.mixes.get(`${before.name}\n${name}`) ?? 0) : 0;
    if (before && mix > 0) {
      before.from = null;
      entry.from = before;
      entry.mixDuration = mix;
    }
    for (const { part, keys } of before?.slots ?? []) if (keys.attachment) this.restSlot(part);
    this.tracks[track] = entry;
    if (track === 0) {
      this._animation = name;
      this._loop = loop;
    }
    this.changed();
    return entry;
  }
  setAnimation(track: number, name: string, loop: boolean): TrackEntry | null {
    return this.play(track, name, loop);
  }
  clearTrack(track: number): void {
    this.tracks[track] = null;
    if (track === 0) this._animation = '';
    this.changed();
  }
  getCurrent(track: number): TrackEntry | null {
    return this.tracks[track] ?? null;
  }
  /** Seconds in which one animation turns into another; the pair is ordered. */
  setMix(from: string, to: string, duration: number): void {
    this.mixes.set(`${from}\n${to}`, duration);
  }

  findBone(name: string): Bone | null {
    return this.bones.find((bone) => bone.name === name) ?? null;
  }
  findSlot(name: string): Slot | null {
    return this.slots.find((slot) => slot.name === name) ?? null;
  }
  /** What a slot shows under a name, in the skin worn or else in the first one. */
  getAttachment(slot: string, name: string): Attachment | null {
    const worn = this._skin?.attachments.get(slot)?.get(name);
    return worn ?? this._data?.skins[0]?.attachments.get(slot)?.get(name) ?? null;
  }
  setSlotsToSetupPose(): void {
    for (const slot of this.slots) this.restSlot(slot);
  }

  private restSlot(slot: Slot): void {
    slot.attachment = slot.form.attachment ? this.getAttachment(slot.name, slot.form.attachment) : null;
  }

  override update(dt: number): void {
    this.updateAnimation(dt);
  }

  /** Goes on by so many seconds. */
  updateAnimation(dt: number): void {
    const step = dt * this.timeScale;
    let moves = false;
    for (const entry of this.tracks) {
      if (!entry) continue;
      entry.trackTime += step * entry.timeScale;
      if (entry.from) {
        entry.from.trackTime += step * entry.from.timeScale;
        entry.mixTime += step;
        if (entry.mixTime >= entry.mixDuration) entry.from = null;
        moves = true;
      }
      if (entry.animationTime !== entry.animationLast) moves = true;
    }
    if (moves) this.changed();
    if (this.sockets.length) this.moveSockets();
  }

  /** Brings the bones up to date; whoever draws them or reads their places calls it first. */
  pose(): void {
    if (!this.poseOld) return;
    this.poseOld = false;
    // What no animation moves any more goes back to its rest; what only the program moves stays as it is.
    for (const bone of this.bones) {
      if (bone.keyed) bone.rest();
      bone.keyed = false;
    }
    for (const slot of this.slots) slot.alpha = slot.restAlpha;
    for (const entry of this.tracks) {
      if (!entry) continue;
      const weight = entry.from ? entry.mixTime / entry.mixDuration : 1;
      if (entry.from) this.apply(entry.from, 1 - weight);
      this.apply(entry, entry.from ? weight : 1);
    }
    for (const bone of this.bones) bone.updateWorld();
  }

  private changed(): void {
    this.poseOld = true;
    this.version++;
  }

  private apply(entry: TrackEntry, weight: number): void {
    const time = entry.animationTime;
    entry.animationLast = time;
    for (const { part: bone, keys } of entry.bones) {
      bone.keyed = true;
      applyBone(bone, keys, time, weight);
    }
    for (const { part: slot, keys } of entry.slots) {
      if (keys.alpha) slot.alpha += (valueAt(keys.alpha, time) - slot.alpha) * weight;
      const key = keys.attachment?.findLast(([from]) => from <= time);
      if (key) slot.attachment = key[1] === null ? null : this.getAttachment(slot.name, key[1]);
    }
  }

  private moveSockets(): void {
    this.pose();
    for (const { path, target } of this.sockets) {
      const bone = this.findBone(path.slice(path.lastIndexOf('/') + 1));
      if (bone && ccIsValid(target)) target.setPosition(bone.worldX, bone.worldY);
    }
  }
}

function applyBone(bone: Bone, keys: BoneKeys, time: number, weight: number): void {
  const { x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1 } = bone.form;
  if (keys.rotate) bone.turn += (rotation + valueAt(keys.rotate, time) - bone.turn) * weight;
  if (keys.x) bone.x += (x + valueAt(keys.x, time) - bone.x) * weight;
  if (keys.y) bone.y += (y + valueAt(keys.y, time) - bone.y) * weight;
  if (keys.scaleX) bone.scaleX += (scaleX * valueAt(keys.scaleX, time) - bone.scaleX) * weight;
  if (keys.scaleY) bone.scaleY += (scaleY * valueAt(keys.scaleY, time) - bone.scaleY) * weight;
}

function valueAt(keys: readonly Key[], time: number): number {
  let next = 0;
  while (next < keys.length && keys[next][0] <= time) next++;
  if (next === keys.length) return keys[next - 1]?.[1] ?? 0;
  if (next === 0) return keys[0][1];
  const before = keys[next - 1];
  const after = keys[next];
  return before[1] + ((after[1] - before[1]) * (time - before[0])) / (after[0] - before[0]);
}

registerComponent('Skeleton', Skeleton);
