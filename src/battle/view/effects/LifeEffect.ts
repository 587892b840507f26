import { ACTOR_CATEGORY, ACTOR_TYPE, LIFE_EFFECT_MODE, ROLE_SCALE } from '../../../config/Const';
import { links } from '../../../core/links';
import { FrameAnimation } from '../../../platform/engine/FrameAnimation';
import { ParticleSystem } from '../../../platform/engine/ParticleSystem';
import type { SceneNode } from '../../../platform/engine/SceneNode';
import { Skeleton } from '../../../platform/engine/Skeleton';
import type { XY } from '../../../platform/math/points';
import { Actor } from '../../actors/Actor';
import type { EffectParams } from '../../actors/EffectParams';
import type { UTween } from '../../runtime/UTween';
import type { ActorResNode } from '../ActorResNode';

const { EFFECT, EFFECT_ADD, EFFECT_BACK, EFFECT_BACK_ADD, NONE } = ACTOR_CATEGORY;
const { FIX_POS, FOLLOW_ACTOR, FOLLOW_ACTOR_BACK } = LIFE_EFFECT_MODE;

/** These lie on a level of their own, whoever they follow. */
const LEVELS: readonly ACTOR_CATEGORY[] = [EFFECT_BACK, EFFECT_BACK_ADD, EFFECT, NONE, EFFECT_ADD];
const FADE_S = 0.5;
const ENDLESS = -1;

/** A picture that plays at a place or on a fighter for a while. The controller makes and keeps them. */
export class LifeEffect extends Actor {
  /** None while it lies in the pool. */
  param: EffectParams | undefined;
  /** The drawn node, from the first time that its content is there. */
  actorResNode: ActorResNode | undefined;
  private fading: UTween | undefined;

  constructor(name: string, id: string | number, parent: Actor['parent']) {
    super(name, EFFECT, id, parent, Actor.NEXT_EFFECT_ONLY_UUID);
  }

  /** The effect keeps the record until it ends. */
  setParam(param: EffectParams): void {
    this.giveParamBack();
    this.param = param;
    param.offsetPos ??= { x: 0, y: 0 };
    if (param.category) this.category = param.category;
    // Whoever made the effect may move it from here on, unless its mode fixes its place.
    this.setPosition(param.pos.x, param.pos.y);
    this.followPlace();
    if (this.actorResNode) this.restart();
  }

  reuse(param: EffectParams): void {
    const content = this.actorResNode?.renderNode;
    if (content) content.active = true;
    this.distroyCount = 0;
    this.lastUpdateTime = -1;
    this.setParam(param);
    this.opacityScale = 1;
    this.controller.mapActor(this);
  }

  /** Hidden until it is used again, and then without what its last user did to it. */
  override reset(): void {
    this.stopFade();
    this.animationClock.forget();
    this.giveParamBack();
    this.category = EFFECT;
    this.setScale(1, 1);
    this.angle = 0;
    this.opacityScale = 0;
    const content = this.actorResNode?.renderNode;
    if (content) content.active = false;
    this.controller.unmapActor(this);
  }

  override loadBaseData(): void {
    this.type = ACTOR_TYPE.EFFECT_DYNAMIC;
    this.opacity = 0;
  }

  override loadRes(): void {
    this.actorResData = { name: this.name, prefabUrl: this.param?.prefab ?? '', components: [] };
    this.createResNode((node) =>
      node.registerInstallEndCallback(() => {
        this.actorResNode = node as ActorResNode;
        this.restart();
      }),
    );
  }

  /** Everything in the prefab plays from its beginning. */
  protected restart(): void {
    const node: SceneNode = this.actorResNode!;
    for (const skeleton of node.getComponentsInChildren(Skeleton)) {
      skeleton.play(0, skeleton.animation, skeleton.loop);
    }
    for (const animation of node.getComponentsInChildren(FrameAnimation)) animation.play();
    for (const particles of node.getComponentsInChildren(ParticleSystem)) {
      if (this.param?.speed) particles.simulationSpeed = this.param.speed;
      particles.resetSystem();
    }
    if (!this.param?.bFadeIn) {
      this.opacity = 255;
      return;
    }
    this.opacity = 0;
    this.gameContext.tweenSystem.create(this).to(FADE_S, { opacity: 255 }).start();
  }

  /** An effect has neither states nor a tree, which the base would update. */
  override update(dt: number): void {
    if (this.param) this.live(dt);
    if (this.param) this.followPlace();
    if (this.param) this.updateAnimationSpeed(dt);
  }
  updateAnimationSpeed(_dt: number): void {}

  /** The effect's life begins once its content is there. */
  private live(dt: number): void {
    const { param } = this;
    if (!param || !this.actorResNode) return;
    const { life = ENDLESS, followActor } = param;
    if (life === ENDLESS) return;
    param.life = this.isFollowing() && followActor?.bCallerValid === false ? 0 : Math.max(0, life - dt);
    if (param.life > 0) return;
    if (param.bFadeOut) this.fadeOut();
    else this.destroy();
  }

  override get drawnAside(): Readonly<XY> | undefined {
    return this.isFollowing() ? this.param?.followActor?.drawnAside : undefined;
  }

  private isFollowing(): boolean {
    return this.param?.mode === FOLLOW_ACTOR || this.param?.mode === FOLLOW_ACTOR_BACK;
  }

  private followPlace(): void {
    const { param } = this;
    if (!param) return;
    const { followActor, mode, offsetPos, pos, sokectNode } = param;
    if (mode === FIX_POS) this.setPosition(pos.x + offsetPos.x, pos.y + offsetPos.y);
    if (!this.isFollowing() || !followActor) return;
    let { x, y } = offsetPos;
    if (sokectNode) {
      const side = followActor.scaleX > 0 ? 1 : -1;
      x = sokectNode.x * ROLE_SCALE * side + followActor.forward * x || 0;
      y = sokectNode.y * ROLE_SCALE + y || 0;
    }
    this.setPosition(followActor.x + x, followActor.y + y);
  }

  override tryUpdateZIndex(): void {
    const { param } = this;
    if (!param) return;
    if (LEVELS.includes(this.category) || param.mode === FIX_POS) super.tryUpdateZIndex();
    else if (param.followActor && this.isFollowing()) {
      this.zIndex = param.followActor.zIndex + (param.mode === FOLLOW_ACTOR ? 1 : -1);
    }
  }

  // The end.

  fadeOut(): void {
    this.fading ??= this.gameContext.tweenSystem
      .create(this)
      .to(FADE_S, { opacityScale: 0 })
      .call(() => this.destroy())
      .start();
  }

  /** Goes to the controller's pool, if there is room. */
  override destroy(): void {
    const { param } = this;
    if (this.distroyCount > 0) return;
    if (!param || param.bNoUseEffPool || !this.controller) {
      this.realDestroy();
      return;
    }
    this.distroyCount++;
    this.controller.recycleLifeEffect(this, param.prefab ?? '');
  }

  realDestroy(): void {
    this.distroyCount++;
    this.stopFade();
    super.destroy();
    this.giveParamBack();
  }

  private stopFade(): void {
    this.fading?.stop();
    this.fading = undefined;
  }
  private giveParamBack(): void {
    const { param } = this;
    this.param = undefined;
    if (param) this.controller?.putEffParams(param);
  }
}

declare module '../../runtime/controller/fieldClasses' {
  interface FieldClasses {
    LifeEffect: typeof LifeEffect;
  }
}
links.LifeEffect = LifeEffect;
