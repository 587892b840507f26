import { registerComponent } from '../../../platform/engine/componentRegistry';
import { stored } from '../../../platform/engine/stored';
import { Color } from '../../../platform/math/Color';
import { MaterialDriver } from './MaterialDriver';

const INTENSITY_SCALE = 4;
/** Turns the parts of a colour into light far brighter than white. */
const COLOR_DIVISOR = 30;

/** Lays the demon's blood over a figure. */
export class DemonizeShaderController extends MaterialDriver {
  private intensity = 0;
  private color: Readonly<Color> = Color.WHITE;

  /** 0 to 1. */
  get demonizeIntensity(): number {
    return this.intensity;
  }
  @stored
  set demonizeIntensity(value: number) {
    this.intensity = value;
    this.setProperty('_DemonizeIntensity', INTENSITY_SCALE * value);
  }

  /** Stays as it was while there is no material. */
  get DemonizeColor2(): Readonly<Color> {
    return this.color;
  }
  @stored
  set DemonizeColor2(value: Readonly<Color>) {
    const { r, g, b, a } = value;
    const light = { r: r / COLOR_DIVISOR, g: g / COLOR_DIVISOR, b: b / COLOR_DIVISOR, a };
    if (this.setProperty('_DemonizeColor2', light)) this.color = value;
  }
}

registerComponent('DemonizeShaderController', DemonizeShaderController);
