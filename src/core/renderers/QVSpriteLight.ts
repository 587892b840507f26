import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';
import { Sprite } from '../../platform/engine/Sprite';
import { stored } from '../../platform/engine/stored';

/** Passes a light's intensity to the material of the node's sprite. */
export class QVSpriteLight extends Component {
  @stored intensity = 1;
  /** For a preview: a changed `intensity` takes effect in the next frame. */
  @stored bInEdit = false;
  @stored lightName = '';

  override start(): void {
    this.applyIntensity();
  }

  override update(): void {
    if (this.bInEdit) this.applyIntensity();
  }

  setIntensity(value: number): void {
    this.intensity = value;
    this.applyIntensity();
    console.log('设置强度', this.node.name, value);
  }

  private applyIntensity(): void {
    this.getComponent(Sprite)
      ?.getMaterialInstance(0)
      ?.setProperty('pointLightParam', [0, 0, 0, this.intensity]);
  }
}

registerComponent('QVSpriteLight', QVSpriteLight);
