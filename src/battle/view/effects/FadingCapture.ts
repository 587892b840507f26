/*
 * Holds a texture from a subclass for as long as the actor lives, and ends the actor with a fade.
 * The prefab's install calls `show`, where the subclass provides the picture. Setting `bFadeOut`
 * lets the behaviour tree run its sequence: fade out, then `destroy`, which hands the texture
 * back.
 */
import { type ACTOR_CATEGORY, ACTOR_TYPE } from '../../../config/Const';
import type { RenderTexture } from '../../../platform/engine/RenderTexture';
import { Actor } from '../../actors/Actor';
import { CallbackAction } from '../../actors/tree/actions/CallbackAction';
import { FadeOutAction } from '../../actors/tree/actions/FadeOutAction';
import { BTPreconditionFun } from '../../actors/tree/BTPreconditionFun';
import { BTPrioritySelector } from '../../actors/tree/BTPrioritySelector';
import { BTSequence } from '../../actors/tree/BTSequence';
import type { ActorResNode } from '../ActorResNode';

/** Shows what a camera drew into a texture, and fades once the controller says so. */
export abstract class FadingCapture extends Actor {
  renderTexture: RenderTexture | undefined;
  /**
   * Handed to the fade action as a number when `createAITree` runs, so a later change does not
   * reach that action.
   */
  fadeOutTime = 0.3;
  /**
   * Read through a function by the tree's precondition, so it can be set at any time after the
   * tree is built.
   */
  bFadeOut = false;
  protected abstract readonly prefab: string;

  constructor(name: string, category: ACTOR_CATEGORY, id: string | number, parent: Actor['parent']) {
    super(name, category, id, parent, Actor.NEXT_EFFECT_ONLY_UUID);
  }

  protected abstract giveTextureBack(texture: RenderTexture): void;
  /** Called whenever the prefab is installed. */
  protected abstract show(node: ActorResNode): void;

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

  override destroy(): void {
    super.destroy();
    const { renderTexture } = this;
    // Cleared before the texture is handed back, so a second `destroy` cannot return the same
    // texture twice.
    this.renderTexture = undefined;
    if (renderTexture) this.giveTextureBack(renderTexture);
  }
}
