import { Texture } from 'pixi.js';
import { Patch } from './Patch';

/** A patch that shows no picture but its colours. */
export function plainPatch(): Patch {
  return new Patch(Texture.WHITE);
}
