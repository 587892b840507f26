import { type ACTOR_CATEGORY, ACTOR_TYPE } from '../../../config/Const';
import type { Camera } from '../../../platform/engine/Camera';
import { frame } from '../../../platform/engine/frame';
import type { RenderTexture } from '../../../platform/engine/RenderTexture';
import { Sprite } from '../../../platform/engine/Sprite';
import { SpriteFrame } from '../../../platform/engine/SpriteFrame';
import type { XY } from '../../../platform/math/points';
import { Actor } from '../../actors/Actor';
import { CallbackAction } from '../../actors/tree/actions/CallbackAction';
import { FadeOutAction } from '../../actors/tree/actions/FadeOutAction';
import { BTPreconditionFun } from '../../actors/tree/BTPreconditionFun';
import { BTPrioritySelector } from '../../actors/tree/BTPrioritySelector';
import { BTSequence } from '../../actors/tree/BTSequence';
import type { ActorResNode } from '../ActorResNode';

/** The picture of a fighter as he stood when it was made. It fades once the controller says so. */
export abstract class Afterimage extends Actor {
  renderTexture: RenderTexture | undefined;
  fadeOutTime = 0.3;
  bFadeOut = false;
  protected abstract readonly prefab: string;

  constructor(name: string, category: ACTOR_CATEGORY, id: string | number, parent: Actor['parent']) {
    super(name, category, id, parent, Actor.NEXT_EFFECT_ONLY_UUID);
  }

  protected abstract takeTexture(): RenderTexture | undefined;
  protected abstract giveTextureBack(texture: RenderTexture): void;
  protected abstract get camera(): Camera | undefined;
  protected abstract get model(): XY;
  protected onShown(_node: ActorResNode): void {}

  override loadBaseData(): void {
    this.type = ACTOR_TYPE.EFFECT_DYNAMIC;
  }

  override createAITree(): void {
    this.root = new BTPrioritySelector('root', 0).setTree([
      new BTSequence('bFadeOut', 0, new BTPreconditionFun(() => this.bFadeOut)),
      [new FadeOutAction(this, this.fadeOutTime), new CallbackAction(() => this.destroy())],
    ]);
  }

  override loadRes(): void {
    this.actorResData = { name: this.name, prefabUrl: this.prefab, components: [] };
    this.createResNode((node) => node.registerInstallEndCallback(() => this.show(node as ActorResNode)));
  }

  private show(node: ActorResNode): void {
    if (!this.renderTexture) {
      this.renderTexture = this.takeTexture();
      if (this.renderTexture) capture(this.camera, this.renderTexture, this.model);
    }
    const sprite = node.getComponentInChildren(Sprite);
    if (sprite && this.renderTexture) sprite.spriteFrame = new SpriteFrame(this.renderTexture);
    this.onShown(node);
  }

  override destroy(): void {
    super.destroy();
    const { renderTexture } = this;
    this.renderTexture = undefined;
    if (renderTexture) this.giveTextureBack(renderTexture);
  }
}

/** Draws the model into the texture, once, with the next frame: wherever he has got to by then. */
function capture(camera: Camera | undefined, texture: RenderTexture, model: Readonly<XY>): void {
  if (!camera?.isValid) return;
  if (camera.targetTexture) {
    frame.events.once('after-draw', () => capture(camera, texture, model));
    return;
  }
  const aim = () => camera.node.setPosition(model.x, model.y);
  aim();
  camera.targetTexture = texture;
  camera.enabled = true;
  frame.events.once('after-update', aim);
  frame.events.once('after-draw', () => {
    camera.targetTexture = null;
    camera.enabled = false;
  });
}
