import type { Font } from '../engine/Font';

/** Defaults of the toolkit; a program hands in its own record, which is read at each use. */
export interface ToolkitSettings {
  defaultFont: string;
  defaultScrollStep: number;
  defaultScrollDecelerationRate: number;
  defaultScrollTouchEffect: boolean;
  defaultScrollBounceEffect: boolean;
  touchScrollSensitivity: number;
  touchDragSensitivity: number;
  buttonSoundVolumeScale: number;
  fontByName(name: string): Font | undefined;
}

let current: ToolkitSettings = {
  defaultFont: 'Arial',
  defaultScrollStep: 25,
  defaultScrollDecelerationRate: 0.967,
  defaultScrollTouchEffect: true,
  defaultScrollBounceEffect: true,
  touchScrollSensitivity: 20,
  touchDragSensitivity: 10,
  buttonSoundVolumeScale: 1,
  fontByName: () => undefined,
};

export const settings = (): ToolkitSettings => current;

export function useSettings(own: ToolkitSettings): void {
  current = own;
}
