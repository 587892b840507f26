import { ACTOR_TYPE } from '../../../config/Const';
import type { SpineEffect } from '../../actors/EffectParams';
import type { ActorResNode } from '../ActorResNode';
import type { ActorSkeleton } from '../ActorSkeleton';
import { LifeEffect } from './LifeEffect';

/** An effect of one skeleton, whose clips its user names. */
export class EffSpine extends LifeEffect implements SpineEffect {
  /** Unlike other effects it begins visible, since no `restart` fades it in. */
  override loadBaseData(): void {
    this.type = ACTOR_TYPE.EFFECT_DYNAMIC;
  }

  override loadRes(): void {
    this.actorResData = { name: this.name, prefabUrl: this.param?.prefab ?? '', components: [] };
    this.createResNode((node) =>
      this.setSkeletonUrl(node, this.name, {
        outline: false,
        onInstall: () => {
          this.actorResNode = node as ActorResNode;
          const { skeletonData } = (this.skeleton as ActorSkeleton | undefined)?.skeleton ?? {};
          if (skeletonData) this.skeletonUUID = skeletonData.uuid;
        },
      }),
    );
  }

  protected override restart(): void {}

  /** Answers the seconds until `onEnd` is called; 0 while the skeleton is on its way, which then plays it. */
  playAnim(name: string, loop?: boolean, speed?: number, onEnd?: () => void): number {
    return this.setAnimation(name, true, speed, loop, onEnd);
  }
}
