/*
 * Writes key events to the console while the component lives, and on request fits the design size
 * to the current window. The fit goes from the window's ratio through fitScreen to the screen's
 * design size, and the same numbers are then listed in a label.
 */
import { Global } from '../../core/Global';
import { ResolutionAdapterMode } from '../../core/GlobalBase';
import { floorExact } from '../../core/helpers/rounding';
import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';
import { input } from '../../platform/engine/input';
import type { Label } from '../../platform/engine/Label';
import type { Sprite } from '../../platform/engine/Sprite';
import { screen } from '../../platform/engine/screen';
import { stored } from '../../platform/engine/stored';
import { fitScreen } from '../../ui/views/fitScreen';

/** Logs the keys, and shows how the game would fit this screen. */
export class test_resolution extends Component {
  @stored labelInfo: Label | null = null;
  /** Nothing reads it. */
  @stored spriteImage: Sprite | null = null;

  override start(): void {
    console.log('test_resolution.start');
    // The component is passed as the listeners' owner, so that one offAll in onDestroy removes
    // both.
    for (const event of ['key-down', 'key-up'])
      input.events.on(event, (code) => console.warn(event, code), this);
  }

  override onDestroy(): void {
    input.events.offAll(this);
  }

  updateResulation(): void {
    const { windowWidth, windowHeight } = screen;
    // A window side of zero gives no usable ratio, so the design size and the label stay as they
    // are.
    if (!windowWidth || !windowHeight) return;
    const config = Global.RESOLUTION_CONFIG;
    const { width, height, fullWidth, fullHeight, policy } = fitScreen(config, windowWidth / windowHeight);
    screen.setDesignSize(width, height, policy);
    // The label is optional: the new design size has already been set by now.
    if (!this.labelInfo) return;
    this.labelInfo.text = [
      '分辨率信息：',
      `设备分辨率：${sizeText(windowWidth, windowHeight)}`,
      `有效分辨率：${sizeText(config.minWidth, config.minHeight)}`,
      `适配分辨率:${sizeText(width, height)}`,
      `实际分辨率：${sizeText(fullWidth, fullHeight)}`,
      `适配方案：${ResolutionAdapterMode[config.adapterMode]}`,
    ].join('\n');
  }
}

function sizeText(width: number, height: number): string {
  return `${floorExact(width)}*${floorExact(height)}`;
}

registerComponent('test_resolution', test_resolution);
