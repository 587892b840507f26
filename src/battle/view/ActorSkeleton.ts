/*
 * Adapts an engine skeleton to the interface through which actors play and tint it. Reads and
 * writes go straight to the engine object and nothing is stored here, so two wrappers of one
 * skeleton show the same state.
 */
import { getSkeketonAnimationDuration } from '../../core/scene/assets';
import type { Material } from '../../platform/engine/Material';
import type { SceneNode } from '../../platform/engine/SceneNode';
import type { Skeleton, Socket, TrackEntry } from '../../platform/engine/Skeleton';
import type { Color } from '../../platform/math/Color';
import type { RenderSkeleton } from '../actors/RenderNode';

/** An actor's drawn skeleton. */
export class ActorSkeleton implements RenderSkeleton {
  /**
   * The skeleton belongs to pooled content. Once its actor is hidden it may be shown by another
   * actor, so a wrapper must not be used beyond the uninstall.
   */
  constructor(readonly skeleton: Skeleton) {}

  get timeScale(): number {
    return this.skeleton.timeScale;
  }
  set timeScale(value: number) {
    this.skeleton.timeScale = value;
  }
  get animation(): string {
    return this.skeleton.animation;
  }
  set animation(name: string) {
    this.skeleton.animation = name;
  }
  get loop(): boolean {
    return this.skeleton.loop;
  }
  set loop(value: boolean) {
    this.skeleton.loop = value;
  }
  get customMaterial(): Material | null {
    return this.skeleton.customMaterial;
  }
  set customMaterial(material: Material | null) {
    this.skeleton.customMaterial = material;
  }
  get color(): Readonly<Color> {
    return this.skeleton.color;
  }
  /**
   * A tint is set by assigning a whole colour; the one returned by the getter is typed as
   * read-only.
   */
  set color(color: Readonly<Color>) {
    this.skeleton.color = color;
  }
  get enableBatch(): boolean {
    return this.skeleton.enableBatch;
  }
  set enableBatch(value: boolean) {
    this.skeleton.enableBatch = value;
  }
  get sockets(): Socket[] {
    return this.skeleton.sockets;
  }
  get node(): SceneNode {
    return this.skeleton.node;
  }

  /**
   * Without an argument it asks for the first track, number 0.
   */
  getCurrent(track = 0): TrackEntry | null {
    return this.skeleton.getCurrent(track);
  }
  /** In seconds; 0 when there is no such clip. */
  getSkeletonAnimationDuration(name: string): number {
    return getSkeketonAnimationDuration(this.skeleton, name);
  }
}
