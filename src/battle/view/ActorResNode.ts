/*
 * Gives an actor its place in the scene and fills it with pooled content while the actor is
 * active. Activation attaches the node to its root and sends requests to the pools; each delivery
 * passes through one method, which either fits the content to the node or returns it if the node
 * has been hidden or destroyed meanwhile. Deactivation detaches the node and puts its content
 * back. Content is recognised by the tag its pool has set, and a count of open requests keeps a
 * quick off and on from asking twice.
 */
import { ACTOR_COMPONENT_TYPE, PHYSICS_GROUP_MASK } from '../../config/Const';
import { links } from '../../core/links';
import { loadRes, setSkeletonMix } from '../../core/scene/assets';
import { setLayer } from '../../core/scene/nodes';
import { assets } from '../../platform/engine/assets';
import { UnknownComponent } from '../../platform/engine/instantiate';
import { Opacity2D } from '../../platform/engine/Opacity2D';
import { Renderer } from '../../platform/engine/Renderer';
import { SceneNode } from '../../platform/engine/SceneNode';
import { Skeleton } from '../../platform/engine/Skeleton';
import { Transform2D } from '../../platform/engine/Transform2D';
import { Color } from '../../platform/math/Color';
import type { Actor } from '../actors/Actor';
import type { ActorResData } from '../actors/ActorResData';
import { InstallCallbacks } from '../actors/InstallCallbacks';
import type { RenderNode, RenderNodeClass, RenderSkeleton } from '../actors/RenderNode';
import { ActorPrefabPool } from './ActorPrefabPool';
import { ActorSkeleton } from './ActorSkeleton';
import { ActorSkeletonPool } from './ActorSkeletonPool';
import { ActorSpritePool } from './ActorSpritePool';

/**
 * The drawn node of an actor. It holds visible content only while it is active: activation takes a prefab,
 * sprites or skeletons from the pools, deactivation gives them back.
 */
export class ActorResNode extends SceneNode implements RenderNode {
  readonly data: ActorResData | undefined;
  /** Everything drawn below the node, collected at each install. */
  uiRenderers: Renderer[] = [];
  /** Its prefab cannot be loaded, so it will never show anything. */
  bMissing = false;
  /**
   * The node's own size and anchor, which the getters read; the setters write the installed
   * content as well.
   */
  private readonly transform: Transform2D;
  private readonly installed = new InstallCallbacks();
  private readonly uninstalled = new InstallCallbacks();
  /**
   * Requests that no pool has answered with a node yet. While there are some, install() asks for
   * nothing.
   */
  private loads = 0;
  private _opacity_ = 255;
  /**
   * The skeleton last found by findSkeleton(); outline and mix work on it.
   */
  private bound: Skeleton | null = null;

  constructor(
    readonly actor: Actor,
    readonly root: SceneNode,
  ) {
    super(actor.name);
    this.data = actor.actorResData;
    this.transform = this.addComponent(Transform2D);
    this.transform.setContentSize(actor.width, actor.height);
    this.addComponent(Opacity2D);
    // Goes past the setter below, which would detach and uninstall a node that has not been shown
    // yet.
    super.active = false;
    this.preload();
    // Physics is made once from the component list and stays on the node through later
    // activations.
    if (!this.data?.prefabUrl) this.buildPhysics();
  }

  override get active(): boolean {
    return super.active;
  }
  override set active(active: boolean) {
    if (active === super.active) return;
    if (active) {
      // Must come before install(): a pool with a free node delivers within the call, and take()
      // turns content away from an inactive node.
      super.active = true;
      // A node that already has a parent is just switched on; it is not moved and nothing is
      // installed.
      if (this.parent) return;
      this.root.addChild(this);
      this.zIndex = this.actor.zIndex;
      this.install();
    } else {
      this.zIndex = 0;
      super.active = false;
      this.removeFromParent();
      this.uninstall();
    }
  }

  override destroy(): boolean {
    if (!this.isValid) return false;
    // Returns the content to its pools, as it would otherwise be destroyed together with its
    // parent.
    this.active = false;
    return super.destroy();
  }

  // Size and opacity are passed on to the content.

  override get width(): number {
    return this.transform.width;
  }
  override set width(value: number) {
    for (const transform of this.transforms()) transform.width = value;
  }
  override get height(): number {
    return this.transform.height;
  }
  override set height(value: number) {
    for (const transform of this.transforms()) transform.height = value;
  }
  get anchorX(): number {
    return this.transform.anchorX;
  }
  set anchorX(value: number) {
    for (const transform of this.transforms()) transform.anchorX = value;
  }
  get anchorY(): number {
    return this.transform.anchorY;
  }
  set anchorY(value: number) {
    for (const transform of this.transforms()) transform.anchorY = value;
  }
  override get opacity(): number {
    return this._opacity_;
  }
  override set opacity(value: number) {
    if (value === this._opacity_) return;
    this._opacity_ = value;
    this.applyOpacity();
  }

  inheritLayer(): void {
    setLayer(this, this.root.layer);
  }

  /** The installed prefab, sprite or skeleton, in this order of preference. */
  get renderNode(): SceneNode | undefined {
    const content = this.content();
    const from = (pool: unknown) => content.find((node) => node.__content?.pool === pool);
    return from(ActorPrefabPool.ins) ?? from(ActorSpritePool.ins) ?? from(ActorSkeletonPool.ins);
  }

  registerInstallEndCallback(callback: () => void, life = -1): void {
    this.installed.add(callback, life);
  }
  registerUninstallEndCallback(callback: () => void, life = -1): void {
    this.uninstalled.add(callback, life);
  }

  findSkeleton(path: string): RenderSkeleton | undefined {
    // Content is a child of this node, so a path such as "body" inside a prefab is found by the
    // second search, which starts at the content itself.
    const child = this.getChildByPath(path) ?? this.renderNode?.getChildByPath(path);
    this.bound = child?.getComponentInChildren(Skeleton) ?? null;
    return this.bound ? new ActorSkeleton(this.bound) : undefined;
  }
  outlineSkeleton(materialUrl: string): void {
    // Remembered for the callback: when the material arrives, the skeleton may lie in a pool or
    // another one may be bound, and then it must not be changed.
    const { bound } = this;
    if (!bound) return;
    loadRes(materialUrl, 'material', (_error, material) => {
      if (!material || !bound.isValid || bound !== this.bound) return;
      bound.customMaterial = material;
      // The colour is reset to black, with the alpha kept so that the opacity survives.
      bound.color = new Color(0, 0, 0, bound.alpha);
    });
  }
  mixSkeleton(): void {
    setSkeletonMix(this.bound);
  }

  /**
   * Makes the same choice as install(): with a prefab URL the components are ignored.
   */
  private preload(): void {
    const { prefabUrl, components = [] } = this.data ?? {};
    if (prefabUrl) {
      assets.preload(prefabUrl, 'prefab');
      return;
    }
    for (const { type, data } of components) {
      if (type === ACTOR_COMPONENT_TYPE.SPRITE) {
        assets.preload(`${data.url}/spriteFrame`, 'spriteFrame');
        if (data.maskUrl) assets.preload(data.maskUrl, 'texture');
      } else if (type === ACTOR_COMPONENT_TYPE.SKELETON) {
        assets.preload(data.url, 'skeleton');
      }
    }
  }

  /** Bodies and their shapes are kept as data; a shape is of the group of the body listed before it. */
  private buildPhysics(): void {
    // With a body of group 4 followed by a box, the box gets 4; a shape listed before any body
    // gets the default.
    let group: number = PHYSICS_GROUP_MASK.DEFAULT;
    for (const { type, data } of this.data?.components ?? []) {
      if (type === ACTOR_COMPONENT_TYPE.RIGIBODY2D) {
        group = data.group ?? PHYSICS_GROUP_MASK.DEFAULT;
        // The group and the gravity scale stand after the spread, so they win over values in the
        // data.
        this.keepPhysics('RigidBody2D', { ...data, group, gravityScale: 0 });
      } else if (type === ACTOR_COMPONENT_TYPE.POLYGONCOLLIDER) {
        this.keepPhysics('PolygonCollider2D', { ...data, group });
      } else if (type === ACTOR_COMPONENT_TYPE.BOXCOLLIDER) {
        this.keepPhysics('BoxCollider2D', { ...data, group });
      }
    }
  }
  private keepPhysics(typeName: string, data: Record<string, unknown>): void {
    Object.assign(this.addComponent(UnknownComponent), { typeName, data });
  }

  private install(): void {
    // On, off and on before a prefab has loaded: the count is still 1, so the second activation
    // returns here and the prefab of the first one is shown on arrival.
    if (this.loads > 0 || !this.data) return;
    const { prefabUrl, components = [] } = this.data;
    if (prefabUrl) {
      // Counted before the request, because a free node is delivered, and the count lowered again,
      // before get() returns.
      this.loads++;
      const take = (node: SceneNode | null): void => {
        if (node) this.take(node, true);
        else this.bMissing = true;
      };
      ActorPrefabPool.ins.get(prefabUrl, take, this.actor.bAutoRelease);
      return;
    }
    for (const { type, data } of components) {
      if (type === ACTOR_COMPONENT_TYPE.SPRITE) {
        this.loads++;
        const { width, height } = this.actor;
        const request = { type: data.type, path: data.url, maskPath: data.maskUrl, width, height };
        ActorSpritePool.ins.get(request, (node) => this.take(node, false));
      } else if (type === ACTOR_COMPONENT_TYPE.SKELETON) {
        this.loads++;
        const { url: path, skinIndex, animation } = data;
        ActorSkeletonPool.ins.get({ parent: this, path, skinIndex, animation }, (node) =>
          this.take(node, false),
        );
      }
    }
  }

  /** Content that comes too late goes straight back to its pool. */
  private take(node: SceneNode, bOwnSize: boolean): void {
    this.loads--;
    if (!this.isValid || !this.active) {
      // A skeleton may already hang below this node at this point, as its pool attaches it before
      // loading.
      node.__content!.pool.put(node);
      return;
    }
    setLayer(node, this.layer);
    node.name = this.actor.name;
    node.setPosition(0, 0, 0);
    const size = node.transform2D;
    // A prefab decides the size of the node, while a sprite takes the node's size, which may have
    // changed since the request. A skeleton from the skeleton pool keeps its own.
    if (size && bOwnSize) copySize(size, this.transform);
    else if (size && !node.getComponent(Skeleton)) copySize(this.transform, size);
    // Skeletons have been attached by their pool; prefabs and sprites are attached here.
    if (node.parent !== this) this.addChild(node);
    // Collected anew over all content before the opacity is applied, so that renderers that have
    // just come get it too.
    this.uiRenderers = this.getComponentsInChildren(Renderer);
    this.applyOpacity();
    // Runs once per delivery: an actor with a sprite and a skeleton gets two runs in one
    // activation.
    this.installed.run();
  }

  private uninstall(): void {
    // The list is a filtered copy, so nodes may leave this parent during the loop.
    for (const node of this.content()) node.__content!.pool.put(node);
    this.uiRenderers = [];
    this.uninstalled.run();
    // Dropped after the callbacks have run. An outline material that arrives later then finds
    // another value here and is ignored.
    this.bound = null;
  }

  private content(): SceneNode[] {
    // A skeleton that is still loading has no tag yet, so it is left out and stays attached until
    // it is delivered.
    return this.children.filter((child) => child.__content);
  }

  private transforms(): Transform2D[] {
    return [this.transform, ...this.content().flatMap((node) => node.transform2D ?? [])];
  }

  private applyOpacity(): void {
    // Overwrites the alpha of each renderer; differences between them in the prefab are lost.
    for (const renderer of this.uiRenderers) renderer.alpha = this._opacity_;
  }
}

function copySize(from: Transform2D, to: Transform2D): void {
  to.setContentSize(from.width, from.height);
  to.setAnchorPoint(from.anchorX, from.anchorY);
}

declare module '../../core/links' {
  interface Links {
    ActorResNode: RenderNodeClass;
  }
}
// Happens on import. Code that reaches the class through the links needs this module to have been
// imported before.
links.ActorResNode = ActorResNode;
