/*
 * Passes a whiteness value on to the material property `_WhiteIntensity` through the
 * `MaterialDriver` base.
 */
import { registerComponent } from '../../../platform/engine/componentRegistry';
import { stored } from '../../../platform/engine/stored';
import { MaterialDriver } from './MaterialDriver';

/** Turns a figure white. */
export class WhiteShaderController extends MaterialDriver {
  private intensity = 0;

  /** 0 to 1.5. */
  get whiteIntensity(): number {
    return this.intensity;
  }
  @stored
  set whiteIntensity(value: number) {
    // Kept here as well, so the getter has no need to ask a material.
    this.intensity = value;
    this.setProperty('_WhiteIntensity', value);
  }
}

registerComponent('WhiteShaderController', WhiteShaderController);
