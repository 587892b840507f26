import { frame } from '../../platform/engine/frame';

/** Looks after every frame whether something is wrong with the surroundings. Nothing is checked yet. */
export class EnvironmentalSupervisor {
  static init(): void {
    frame.events.on('after-draw', EnvironmentalSupervisor.update);
  }

  static update(): void {}

  static markWarning(text: string): void {
    console.warn(`[EnvironmentalSupervisor.警告]${text}`);
  }
}
