import { getSkeketonAnimationDuration } from '../../../core/scene/assets';
import { setLayer } from '../../../core/scene/nodes';
import type { Material } from '../../../platform/engine/Material';
import { SceneNode } from '../../../platform/engine/SceneNode';
import type { Skeleton } from '../../../platform/engine/Skeleton';
import { Transform2D } from '../../../platform/engine/Transform2D';
import { Color } from '../../../platform/math/Color';
import { CCLifeCycleMonitor } from '../../../ui/views/CCLifeCycleMonitor';
import { AnimationClock, type AnimationPlayer } from '../../actors/AnimationClock';
import type { PartSkeletons } from './PartSkeletons';
import type { Clothing, ClothingId } from './Wardrobe';
import { Wardrobe } from './Wardrobe';

/**
 * A dressed figure on a node of its own. It loads while the game goes on: what needs the skeleton is held until then
 * and done in the order of the calls. Once destroyed it does nothing any more.
 */
export abstract class LoadableAvatar extends SceneNode implements AnimationPlayer {
  bLoaded = false;
  /** The body, with the skeleton in it. */
  node: SceneNode | undefined;
  skeleton: Skeleton | undefined;
  protected wardrobe: Wardrobe | undefined;
  protected readonly clock = new AnimationClock(this);
  protected readonly bLogClothing: boolean = false;
  private waitingCallbacks: (() => void)[] = [];

  constructor(
    name: string,
    /** Where it stands; its render layer becomes the body's. */
    protected readonly holder: SceneNode,
  ) {
    super(name);
    this.addComponent(Transform2D);
    holder.addChild(this);
  }

  /** A row of the avatar's clothing table. */
  protected abstract clothingOf(id: ClothingId): Clothing | null | undefined;
  protected abstract get parts(): PartSkeletons;

  // Loading.

  get isResourceLoaded(): boolean {
    return this.bLoaded;
  }

  /** Runs the call once the avatar has loaded. Answers nothing when the call has to wait. */
  protected whenLoaded<R>(call: () => R): R | undefined {
    if (!this.isValid) return undefined;
    if (this.bLoaded) return call();
    this.waitingCallbacks.push(call);
    return undefined;
  }

  /** The body and all nodes in it take over the holder's render layer. */
  protected takeBody(body: SceneNode): void {
    this.node = body;
    setLayer(body, this.holder.layer);
  }

  protected finishLoading(skeleton: Skeleton): void {
    this.skeleton = skeleton;
    this.wardrobe = new Wardrobe(skeleton, (id) => this.clothingOf(id), this.parts);
    this.wardrobe.bLogChanges = this.bLogClothing;
    this.bLoaded = true;
    for (const call of this.waitingCallbacks.splice(0)) if (this.isValid) call();
  }

  /** Updates the avatar in the engine's frames, not in the battle's steps. */
  protected followFrames(): void {
    this.addComponent(CCLifeCycleMonitor).setUpdateCallback((dt) => this.updateFrame(dt));
  }
  protected updateFrame(dt: number): void {
    this.wardrobe?.update(dt);
  }

  override destroy(): boolean {
    this.waitingCallbacks = [];
    super.destroy();
    return true;
  }

  // Clothing.

  get curClothingIds(): readonly ClothingId[] {
    return this.wardrobe?.curClothingIds ?? [];
  }
  /** Puts on these clothes and takes off all others. */
  updateRolePartByClothingIds(ids: readonly ClothingId[]): void {
    this.whenLoaded(() => this.wardrobe!.wear(ids));
  }
  updateRolePartByClothingId(id: ClothingId): void {
    this.whenLoaded(() => this.wardrobe!.putOn(id));
  }
  changeClothAttachements(): void {
    this.wardrobe?.changeClothAttachements();
  }
  /** Shows a picture of another skeleton in a slot of this one. */
  changeRolePart(part: Skeleton, slot: string, partSlot: string, attachment: string): true | undefined {
    return this.whenLoaded(() => this.wardrobe!.changeRolePart(part, slot, partSlot, attachment));
  }

  // Clips.

  /** Answers the seconds until `completed` is called: once, after the first cycle, looping or not. */
  playAnimation(
    name: string,
    force = false,
    timeScale = 1,
    loop = true,
    completed?: () => void,
  ): number | undefined {
    return this.clock.play(name, force, timeScale, loop, completed);
  }
  /** To be called each frame by whoever waits for the end of clips. */
  tryUpdate(dt: number): void {
    this.updateAnimationState(dt);
  }
  updateAnimationState(dt: number): void {
    this.clock.advance(dt);
  }

  canPlay(): boolean {
    return !!this.skeleton;
  }
  isPlaying(name: string, loop: boolean): boolean {
    return this.skeleton!.animation === name && this.skeleton!.loop === loop;
  }
  startClip(name: string, loop: boolean, timeScale: number): number {
    const skeleton = this.skeleton!;
    skeleton.timeScale = timeScale;
    skeleton.loop = loop;
    skeleton.animation = name;
    return getSkeketonAnimationDuration(skeleton, name);
  }

  /** The node that follows a bone; the skeleton's own when there is none, nothing before the avatar has loaded. */
  getSocketNode(name: string): SceneNode | undefined {
    const { skeleton } = this;
    return skeleton?.sockets.find(({ target }) => target?.name === name)?.target ?? skeleton?.node;
  }

  /** How much of a colour lies over the figure: 0 none, 1 all of it. */
  protected overlay(color: Readonly<Color>, part: number): void {
    this.whenLoaded(() => {
      this.skeleton!.color = Color.lerp(new Color(), Color.BLACK, color, part);
    });
  }
}

/** A colour over a figure without this material would darken it. */
export function giveOutline(skeleton: Skeleton, material: Material | null): void {
  if (!material || !skeleton.isValid) return;
  skeleton.customMaterial = material;
  skeleton.color = Color.BLACK;
}
