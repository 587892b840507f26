/*
 * Builds an actor's logic-side node tree and tells listeners when it is installed or uninstalled.
 * The constructor either parses the prefab into a child node, taking over its size and anchors, or
 * merely checks the component list. From then on `active` drives everything: switching on
 * schedules the install callbacks through the game context, switching off runs the uninstall
 * callbacks at once.
 */
import { ACTOR_COMPONENT_TYPE } from '../../config/Const';
import { LogicNode } from '../runtime/LogicNode';
import { LogicTransform } from '../runtime/LogicTransform';
import { PrefabJsonParser } from '../runtime/PrefabJsonParser';
import type { Actor } from './Actor';
import type { ActorResData } from './ActorResData';
import { InstallCallbacks } from './InstallCallbacks';

/** Seconds of logic time between activation and the install callbacks. */
const INSTALL_DELAY = 0.01;

/**
 * The headless node of an actor: transform, colliders and skeleton id of its prefab, in every run.
 * Logic reads this node and never the drawn one.
 */
export class ActorResLogicNode extends LogicNode {
  readonly data: ActorResData | undefined;
  private readonly transform = this.addComponent(new LogicTransform('LogicTransform'));
  private readonly installed = new InstallCallbacks();
  private readonly uninstalled = new InstallCallbacks();
  private bLoading = false;

  constructor(private readonly actor: Actor) {
    super(0, actor.name);
    this.data = actor.actorResData;
    this.transform.width = actor.width;
    this.transform.height = actor.height;
    // Goes to the base setter, past the override below, so starting inactive runs no uninstall
    // callbacks and the first activation counts as a change.
    super.active = false;
    if (this.data?.prefabUrl) this.buildPrefab(this.data.prefabUrl);
    else this.checkComponents();
  }

  /**
   * Has to be overridden along with the setter: a class that redefines only one accessor hides the
   * inherited other, and reads would give undefined.
   */
  override get active(): boolean {
    return super.active;
  }
  override set active(active: boolean) {
    if (active === super.active) return;
    super.active = active;
    if (active) this.install();
    else this.uninstalled.run();
  }

  get width(): number {
    return this.transform.width;
  }
  set width(value: number) {
    this.transform.width = value;
  }
  get height(): number {
    return this.transform.height;
  }
  set height(value: number) {
    this.transform.height = value;
  }
  get anchorX(): number {
    return this.transform.anchorX;
  }
  set anchorX(value: number) {
    this.transform.anchorX = value;
  }
  get anchorY(): number {
    return this.transform.anchorY;
  }
  set anchorY(value: number) {
    this.transform.anchorY = value;
  }

  /** Life −1 means at every install, n at the next n. */
  registerInstallEndCallback(callback: () => void, life = -1): void {
    this.installed.add(callback, life);
  }
  registerUninstallEndCallback(callback: () => void, life = -1): void {
    this.uninstalled.add(callback, life);
  }

  override destroy(): void {
    // Comes first, so that the uninstall callbacks run before the base class tears the node down;
    // an inactive node runs none.
    this.active = false;
    super.destroy();
  }

  private buildPrefab(url: string): void {
    const parser = new PrefabJsonParser(this.actor.gameContext.UUID, url);
    const root = parser.node;
    parser.clear();
    if (!root) return;
    root.name = this.actor.name;
    root.setPosition(0, 0, 0);
    this.addChild(root);
    // The prefab root's size replaces the actor's own, set in the constructor; without a
    // LogicTransform on the root that one stays.
    const size = root.getComponent(LogicTransform);
    if (size) {
      this.width = size.width;
      this.height = size.height;
      this.anchorX = size.anchorX;
      this.anchorY = size.anchorY;
    }
    this.actor.setDirty();
  }

  private checkComponents(): void {
    for (const { type } of this.data?.components ?? []) {
      switch (type) {
        case ACTOR_COMPONENT_TYPE.SPRITE:
        case ACTOR_COMPONENT_TYPE.SKELETON:
          break;
        case ACTOR_COMPONENT_TYPE.RIGIBODY2D:
        case ACTOR_COMPONENT_TYPE.POLYGONCOLLIDER:
        case ACTOR_COMPONENT_TYPE.BOXCOLLIDER:
          console.error('目前逻辑节点不支持物理组件，后续如果有需要再添加');
          break;
        default:
          console.log('------> something wrong!!!');
      }
    }
  }

  private install(): void {
    // Switching off and on again during the delay joins the pending call instead of scheduling a
    // second.
    if (this.bLoading) return;
    this.bLoading = true;
    this.actor.gameContext.callLater(INSTALL_DELAY, this.finishInstall, this);
  }

  /** Deferred on logic time, so that it comes at the same moment of every run. */
  private readonly finishInstall = (): void => {
    // Reset before the callbacks run, so that one which toggles `active` can schedule another
    // install.
    this.bLoading = false;
    if (this.data?.prefabUrl) {
      this.installed.run();
      return;
    }
    // One run for each sprite or skeleton entry: with two of them a callback of life 2 is used up
    // by a single install, and with none nothing is called.
    for (const { type } of this.data?.components ?? []) {
      if (type === ACTOR_COMPONENT_TYPE.SPRITE || type === ACTOR_COMPONENT_TYPE.SKELETON)
        this.installed.run();
    }
  };
}
