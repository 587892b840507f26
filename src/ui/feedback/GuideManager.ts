import { links } from '../../core/links';
import { Manager } from '../../core/Manager';
import type { GComponent } from '../../platform/toolkit/GComponent';

const unbuilt = (): never => {
  throw new Error('unbuilt');
};

/** Owns the tutorials; at most one runs at a time. */
export class GuideManager extends Manager {
  static tryStartGuide(_id: number): void {
    unbuilt();
  }
  static cancelGuide(_id: number): void {
    unbuilt();
  }
  static completeGuide(_id: number): void {
    unbuilt();
  }
  static isGuideCompleted(_id: number): boolean {
    return unbuilt();
  }
  static hasGuideRunning(): boolean {
    return unbuilt();
  }
  static getRunnungGuideId(): number | undefined {
    return unbuilt();
  }
  static getRunningStepIndex(): number | undefined {
    return unbuilt();
  }
  /** Counts as completed from now on, whatever its steps. */
  static manualMarkComplete(_id: number): void {
    unbuilt();
  }
  /** For the rest of the run. */
  static disableGuide(): void {
    unbuilt();
  }
  static findTargetLayerRootChild(_id: number, _stepIndex: number): GComponent | undefined {
    return unbuilt();
  }
}

links.GuideManager = GuideManager;
