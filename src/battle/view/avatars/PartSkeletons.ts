import { loadSkeleton } from '../../../core/scene/assets';
import { SceneNode } from '../../../platform/engine/SceneNode';
import { Skeleton } from '../../../platform/engine/Skeleton';

/** Skeletons that are never shown themselves: avatars take their clothing out of them. They stay for the whole run. */
export class PartSkeletons {
  private readonly loaded = new Map<string, Skeleton>();
  private readonly waiting = new Map<string, ((part: Skeleton) => void)[]>();

  has(url: string): boolean {
    return this.loaded.has(url);
  }
  held(url: string): Skeleton | undefined {
    return this.loaded.get(url);
  }

  /** Calls back at once when the part is there already. A part that cannot be loaded is an empty skeleton. */
  get(url: string, done: (part: Skeleton) => void): void {
    const held = this.loaded.get(url);
    if (held) {
      done(held);
      return;
    }
    const waiting = this.waiting.get(url);
    if (waiting) {
      waiting.push(done);
      return;
    }
    const asking = [done];
    this.waiting.set(url, asking);
    loadSkeleton(new SceneNode(url).addComponent(Skeleton), url, (part) => {
      part.setSkin('normal');
      part.premultipliedAlpha = true;
      this.loaded.set(url, part);
      this.waiting.delete(url);
      for (const one of asking) one(part);
    });
  }
}
