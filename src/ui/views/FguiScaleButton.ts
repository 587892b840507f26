import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';

/** Lets an object that is no button shrink and sound when it is pressed. */
export class FguiScaleButton extends Component {}

registerComponent('FguiScaleButton', FguiScaleButton);
