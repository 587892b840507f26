import type { SceneNode } from '../engine/SceneNode';
import type { Sprite } from '../engine/Sprite';
import { parts } from './kinds';

export type Flip = 'none' | 'horizontal' | 'vertical' | 'both';
export type FillOrigin = 'left' | 'right' | 'top' | 'bottom';
/** 0: the whole picture is shown. */
export const FILL_METHOD = {
  none: 0,
  horizontal: 1,
  vertical: 2,
  radial90: 3,
  radial180: 4,
  radial360: 5,
} as const;

/** The sprite that images and loaders show their picture with; the program brings the class. */
export interface DisplayImage extends Sprite {
  flip: Flip;
  fillMethod: number;
  fillOrigin: FillOrigin;
  fillClockwise: boolean | undefined;
  fillAmount: number;
}

export function newDisplayImage(node: SceneNode): DisplayImage {
  return node.addComponent(parts.displayImage);
}
