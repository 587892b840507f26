import { Component } from '../../../platform/engine/Component';
import { registerComponent } from '../../../platform/engine/componentRegistry';
import type { Skeleton } from '../../../platform/engine/Skeleton';
import { stored } from '../../../platform/engine/stored';
import { tween } from '../../../platform/engine/Tween';

type Step = readonly [seconds: number, degrees: number];

/** How each bone swings from its rest when the figure is hit. */
const RECOIL: Readonly<Record<string, readonly Step[]>> = {
  h_shenti: [
    [2 / 30, 10],
    [5 / 30, 5],
    [0.1, 0],
  ],
  h_tou: [
    [2 / 30, 5],
    [2 / 30, 20],
    [0.1, 30],
    [0.1, 0],
  ],
  h_ydb: [
    [2 / 30, 20],
    [5 / 30, 12],
    [0.1, 0],
  ],
  h_yxb: [
    [4 / 30, 25],
    [0.2, 0],
  ],
  h_ysz: [
    [2 / 30, -5],
    [2 / 30, 30],
    [0.2, 0],
  ],
  h_zdb: [
    [2 / 30, -10],
    [5 / 30, -8],
    [0.1, 0],
  ],
  h_zxb: [
    [4 / 30, -15],
    [0.2, 0],
  ],
  h_zsz: [
    [2 / 30, 5],
    [2 / 30, -30],
    [0.2, 0],
  ],
};

/** Lets a figure recoil without a clip for it. */
export class AnimationBlend extends Component {
  @stored spine: Skeleton | null = null;
  /** Rest angles by bone. */
  readonly originTotation: Record<string, number> = {};

  /** A bone that the figure lacks ends the list. */
  takeHit(): void {
    for (const [name, steps] of Object.entries(RECOIL)) {
      const bone = this.spine?.findBone(name);
      if (!bone) return;
      const rest = (this.originTotation[name] ||= bone.rotation);
      const swing = tween(bone);
      for (const [seconds, degrees] of steps) swing.to(seconds, { rotation: rest + degrees });
      swing.start();
    }
  }
}

registerComponent('AnimationBlend', AnimationBlend);
