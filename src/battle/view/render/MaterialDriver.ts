import { Component } from '../../../platform/engine/Component';
import { Renderer } from '../../../platform/engine/Renderer';

/** Hands its settings to the material with which its node is drawn; without one they are only kept. */
export abstract class MaterialDriver extends Component {
  uirender: Renderer | null = null;

  override onLoad(): void {
    this.uirender = this.node.getComponent(Renderer);
  }

  /** Answers whether there is a material. It is the node's own: others that share it keep their looks. */
  protected setProperty(name: string, value: unknown): boolean {
    const material = this.uirender?.material;
    material?.setProperty(name, value);
    return !!material;
  }
}
