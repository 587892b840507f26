import {
  type ACTOR_CATEGORY,
  ACTOR_CATEGORY_LAYER,
  type ACTOR_TYPE,
  CAN_PACKABLE_LAYERS,
  type GAME_LAYER,
  LIFE_EFFECT_MODE,
} from '../../config/Const';
import { SFSM } from '../../core/flow/SFSM';
import { links } from '../../core/links';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { Color } from '../../platform/math/Color';
import type { XY, XYZ } from '../../platform/math/points';
import { Rect } from '../../platform/math/Rect';
import type { QuadTreeActors } from '../collision/QuadTreeActors';
import type { _GameContext } from '../runtime/_GameContext';
import { battleData } from '../runtime/battleData';
import type { GameController } from '../runtime/GameController';
import { LAZY_FRAME_AMOUNT } from '../runtime/LAZY_FRAME_AMOUNT';
import type { LogicNode } from '../runtime/LogicNode';
import { LogicSkeleton } from '../runtime/LogicSkeleton';
import type { ActorResData } from './ActorResData';
import { ActorResLogicNode } from './ActorResLogicNode';
import { AnimationClock, type AnimationPlayer, type DummyTrackEntry } from './AnimationClock';
import type { EffectParams, EffectRequest, SpineEffect, SpineEffectRequest } from './EffectParams';
import type { RenderNode, RenderSkeleton } from './RenderNode';
import { BTTree } from './tree/BTTree';
import { Database } from './tree/Database';

const FIRST_EFFECT_ONLY_UUID = 5184000000;

/** The clip length of a skeleton that the battle data does not know. */
const UNKNOWN_CLIP_S = 1;

const DEFAULT_OUTLINE = '2d/materials/spine2dOuterGlow';

export interface SkeletonBinding {
  /** Runs at each install, once the skeleton is there. */
  onInstall?: () => void;
  onUninstall?: () => void;
  /** Cross-fades between the clips. Default: false. */
  mix?: boolean;
  /** Default: true. */
  outline?: boolean;
}

/** The handlers of one state of an actor's state machine. */
export interface ActorState {
  enter?(): void;
  step?(dt: number): void;
  leave?(): void;
}

const nothing = (): void => {};

/** Everything that stands on the battle map. */
export class Actor extends BTTree implements AnimationPlayer {
  private static nextEffectOnlyUuid = FIRST_EFFECT_ONLY_UUID;

  /** Ids of actors that are only drawn; the battle's own sequence must be the same in every run. */
  static get NEXT_EFFECT_ONLY_UUID(): number {
    const uuid = Actor.nextEffectOnlyUuid;
    Actor.nextEffectOnlyUuid = uuid >= Number.MAX_SAFE_INTEGER ? FIRST_EFFECT_ONLY_UUID : uuid + 1;
    return uuid;
  }

  stageId: string | number = 0;
  /** The higher, the less a target's defence stops of this actor's damage. 0 takes the stage's factor. */
  defensiveFactor = 0;
  controller!: GameController;
  /** Whether the prefab pool keeps this actor's prefab asset until the battle's end. */
  bAutoRelease = true;
  FSM!: SFSM;
  type!: ACTOR_TYPE;
  layer: GAME_LAYER | undefined;
  quadTreeNode: QuadTreeActors | undefined;
  bPackable = false;
  /** Stays at the top of its quadtree and updates lazily wherever it is. */
  bGlobalUpdate = false;
  readonly bornPoint: XYZ = { x: 0, y: 0, z: 0 };
  name: string;
  actorResData: ActorResData | undefined;
  logicNode: ActorResLogicNode | undefined;
  resNode: RenderNode | undefined;
  /** The scene node that holds the drawn node; none in a logic-only run. */
  parent: SceneNode | null | undefined;
  category: ACTOR_CATEGORY;
  id: string | number;
  bLoadingRes = false;
  zIndexScale = 2;
  timeScale = 1;
  lazyIndex = 0;
  lastUpdateTime = -1;
  /** Whether a quadtree has visited the actor in this step, and whether it was in view at the last visit. */
  bVisited = false;
  bInView = false;
  _bDestoryed = false;
  /** Above 0 while a pooled effect waits for its next use. */
  distroyCount = 0;
  isValid = true;
  actorScale = 1;
  customMaterialUrl: string | undefined;
  /** The drawn skeleton; logic never reads it. */
  skeleton: RenderSkeleton | undefined;
  /** The key of the clip lengths, once the logic skeleton is known. */
  skeletonUUID = '';
  curAnimName = '';
  curAnimLoop = false;
  readonly curTrackData: DummyTrackEntry = { animationLast: 0, animationEnd: 0 };
  protected readonly animationClock = new AnimationClock(this);

  private _uuid = 0;
  private bOutlined = true;
  private parentTimeScale = 1;
  private readonly _rect = new Rect();
  private bRectDirty = true;
  private readonly _position: XYZ = { x: 0, y: 0, z: 0 };
  private readonly _scale: XYZ = { x: 1, y: 1, z: 1 };
  private _anchorX = 0.5;
  private _anchorY = 0.5;
  private _width = 10;
  private _height = 10;
  private _angle = 0;
  private _zIndex = 0;
  private _opacity = 255;
  private _opacityScale = 1;
  private _active = false;
  private _protectedActive = true;

  /** With a uuid of 0 the actor takes the next id of the battle's sequence at `init`. */
  constructor(
    name: string,
    category: ACTOR_CATEGORY,
    id: string | number,
    parent: SceneNode | null | undefined,
    uuid: string | number = 0,
  ) {
    super();
    this.name = name;
    this.category = category;
    this.id = id;
    this.parent = parent;
    this.uuid = uuid as number;
  }

  // What concrete actors supply or override.

  createFSM(): void {}
  /** Sets `type`, `category` and the actor's own data. */
  loadBaseData(): void {}
  createAITree(): void {}
  /** Sets `actorResData`, then calls `createLogicNode`, `createResNode` or both. */
  loadRes(): void {}
  playMovAnim(): void {}
  updateLazy(_dt: number): void {}
  get moveSpeed(): number {
    return 100;
  }
  /** The place of a bone, relative to the actor. */
  getSocketNode(_bone: string): XY {
    return { x: 0, y: 0 };
  }
  onClick(_point: XY, _screenPoint?: XY): void {
    console.log(this.name);
  }

  // Life.

  get gameContext(): _GameContext {
    return this.controller.gameContext;
  }
  /** Verification and quick simulation: nothing is drawn or heard. */
  get bOnlyLogicMain(): boolean {
    return this.controller.gameContext.bOnlyLogicMain;
  }

  get uuid(): number {
    return this._uuid;
  }
  set uuid(uuid: number) {
    this._uuid = uuid;
    this.lazyIndex = Number(uuid) % LAZY_FRAME_AMOUNT;
  }

  override init(): void {
    if (!this._uuid) this.uuid = this.gameContext.UUID.getUUID(`${this.constructor.name}_${this.id}`);
    const { x, y, z } = this.position;
    this.bornPoint.x = x;
    this.bornPoint.y = y;
    this.bornPoint.z = z;
    this.FSM = new SFSM();
    this.createFSM();
    this.loadBaseData();
    this.database = new Database();
    this.createAITree();
    this.initDatabase();
    if (this.layer === undefined) console.error(this.name, this.id, '没有layer');
    this.bPackable = CAN_PACKABLE_LAYERS.includes(this.layer as GAME_LAYER);
  }

  tryLoadRes(): void {
    if (this.bLoadingRes) return;
    this.bLoadingRes = true;
    this.loadRes();
  }

  /** Updates once for each controller time. `parentTimeScale` only changes how fast the skeleton is drawn. */
  tryUpdate(time: number, _slot?: number, parentTimeScale?: number): boolean {
    this.parentTimeScale = parentTimeScale || 1;
    if (time === this.lastUpdateTime) return false;
    this.step(time);
    if (this.parent) this.tryUpdateZIndex();
    return true;
  }

  /** Updates a hidden actor once in a lazy cycle, with all the time since its last update. */
  tryUpdateLazy(time: number, slot: number): boolean {
    if (time === this.lastUpdateTime || slot !== this.lazyIndex) return false;
    this.updateLazy(this.step(time));
    if (this.parent) this.tryUpdateZIndex();
    return true;
  }

  override update(dt: number): void {
    this.FSM.update(dt);
    super.update(dt);
  }

  destroy(): void {
    this.isValid = false;
    this._bDestoryed = true;
    this.resNode?.destroy();
    this.resNode = undefined;
    this.logicNode?.destroy();
    this.logicNode = undefined;
  }

  get bCallerValid(): boolean {
    return !this._bDestoryed && this.resNode?.isValid !== false && this.logicNode?.isValid !== false;
  }

  protected registerStates(states: Readonly<Record<number, ActorState>>): void {
    for (const [id, { enter = nothing, step = nothing, leave = nothing }] of Object.entries(states)) {
      this.FSM.rgState(Number(id), enter, step, leave, this);
    }
  }

  /** Takes effect at the state machine's next update. */
  setFSMState(state: number): void {
    this.FSM.setNextState(state);
  }
  getFSMState(): number {
    return this.FSM.getCurState();
  }

  // Resource nodes.

  /** Builds and attaches the headless node, in every run. */
  createLogicNode(): ActorResLogicNode {
    const node = new ActorResLogicNode(this);
    this.setLogicNode(node);
    return node;
  }

  /** Builds the drawn node and attaches it after `prepare`; does nothing in a logic-only run. */
  createResNode(prepare?: (node: RenderNode) => void): RenderNode | undefined {
    if (this.bOnlyLogicMain || !links.ActorResNode) return undefined;
    const node = new links.ActorResNode(this, this.parent!);
    prepare?.(node);
    this.setResNode(node);
    return node;
  }

  setResNode(node: RenderNode | undefined): void {
    this.bLoadingRes = true;
    if (this.resNode?.isValid && this.resNode !== node) this.resNode.destroy();
    this.resNode = node;
    if (!node?.isValid) return;
    if (this._bDestoryed) {
      node.destroy();
      this.resNode = undefined;
      return;
    }
    node.inheritLayer();
    this.placeResNode();
    node.setScale(this.scaleX, this.scaleY);
    node.zIndex = this._zIndex;
    setAnchor(node, this.anchorX, this.anchorY);
    setSize(node, this._width, this._height);
    node.angle = this._angle;
    node.opacity = this._opacity * this._opacityScale;
    node.active = this.realActive;
  }

  setLogicNode(node: ActorResLogicNode): void {
    if (this.logicNode !== node) this.logicNode?.destroy();
    if (this._bDestoryed) {
      node.destroy();
      this.logicNode = undefined;
      return;
    }
    const { _position, _scale } = this;
    node.setScale(_scale.x, _scale.y, _scale.z);
    node.angle = this._angle;
    node.setPosition(_position.x, _position.y, _position.z);
    this.logicNode = node;
    if (this.actorResData?.prefabUrl) {
      this.setAnchorPoint(node.anchorX, node.anchorY);
      this.setContentSize(node.width, node.height);
    } else {
      setAnchor(node, this._anchorX, this._anchorY);
      setSize(node, this._width, this._height);
    }
    this.applyActive();
    this.calcRect();
  }

  /** Finds the drawn skeleton at each install of the node's content. */
  setSkeletonUrl(node: RenderNode, path: string, binding: SkeletonBinding = {}): void {
    const { onInstall, onUninstall, mix = false, outline = true } = binding;
    node.registerInstallEndCallback(() => {
      this.skeleton = node.findSkeleton(path);
      this.bOutlined = outline;
      this.drawCurrentClip();
      onInstall?.();
      if (outline) node.outlineSkeleton(this.customMaterialUrl ?? DEFAULT_OUTLINE);
      if (mix) node.mixSkeleton();
    });
    node.registerUninstallEndCallback(() => {
      onUninstall?.();
      this.skeleton = undefined;
    });
  }

  /** Takes the clip lengths from the skeleton of a child, or of the first one below it. */
  setLogicSkeletonUrl(node: LogicNode, childName: string, callback?: () => void): void {
    const skeleton = node.findChildByName(childName)?.getComponentInChildren(LogicSkeleton);
    if (skeleton) this.skeletonUUID = skeleton.skeletonData;
    callback?.();
  }

  /** Colours the outline of the drawn skeleton; black, or a ratio of 0, shows none. */
  tintSkeleton(color: Readonly<Color>, ratio = 1): void {
    const { skeleton } = this;
    if (!skeleton) return;
    // Without the outline's material the colour multiplies the figure, so white is what shows no tint.
    const none = this.bOutlined ? Color.BLACK : Color.WHITE;
    const tint = Color.lerp(new Color(), none, color === Color.BLACK ? none : color, ratio);
    // The colour's alpha is the actor's opacity.
    tint.a = skeleton.color.a;
    skeleton.color = tint;
  }

  // Transform. The headless node is the source of truth as soon as there is one.

  get x(): number {
    return (this.logicNode?.position ?? this._position).x;
  }
  set x(x: number) {
    if (Number.isFinite(x)) this.setPosition(x, this.position.y);
    else console.warn('Actor x value is invalid: ', x);
  }
  get y(): number {
    return (this.logicNode?.position ?? this._position).y;
  }
  set y(y: number) {
    if (Number.isFinite(y)) this.setPosition(this.position.x, y);
    else console.warn('Actor y value is invalid: ', y);
  }

  /** The same object at every reading: copy it to keep the place, assign a point to move the actor. */
  get position(): Readonly<XYZ> {
    const { _position, logicNode } = this;
    if (logicNode) {
      const { position } = logicNode;
      _position.x = position.x;
      _position.y = position.y;
      _position.z = position.z;
    }
    return _position;
  }
  set position(point: Readonly<XY & { z?: number }>) {
    this.setPosition(point.x, point.y, point.z);
  }
  get positionV2(): Readonly<XYZ> {
    return this.position;
  }

  /** A change of z alone is ignored. */
  setPosition(x: number, y: number, z?: number): void {
    const position = this.position as XYZ;
    if (x === position.x && y === position.y) return;
    if (!Number.isFinite(x) || !Number.isFinite(y)) {
      const axis = Number.isFinite(x) ? 'y' : 'x';
      console.warn(`Actor ${axis} value is invalid: `, axis === 'x' ? x : y);
      return;
    }
    position.x = x;
    position.y = y;
    if (z !== undefined) position.z = z;
    this.logicNode?.setPosition(x, y, position.z);
    this.placeResNode();
    this.bRectDirty = true;
  }

  /** How far from its position the actor is drawn; the effects that follow it are drawn there, too. */
  get drawnAside(): Readonly<XY> | undefined {
    return undefined;
  }
  private placeResNode(): void {
    const { position, resNode } = this;
    if (!resNode) return;
    const aside = this.drawnAside;
    resNode.setPosition(
      aside ? { x: position.x + aside.x, y: position.y + aside.y, z: position.z } : position,
    );
  }

  get anchorX(): number {
    return this.logicNode ? this.logicNode.anchorX : this._anchorX;
  }
  set anchorX(value: number) {
    this.setAnchorPoint(value, this.anchorY);
  }
  get anchorY(): number {
    return this.logicNode ? this.logicNode.anchorY : this._anchorY;
  }
  set anchorY(value: number) {
    this.setAnchorPoint(this.anchorX, value);
  }
  setAnchorPoint(x: number, y: number): void {
    if (x === this._anchorX && y === this._anchorY) return;
    this._anchorX = x;
    this._anchorY = y;
    if (this.logicNode) setAnchor(this.logicNode, x, y);
    if (this.resNode) setAnchor(this.resNode, x, y);
    this.bRectDirty = true;
  }

  get width(): number {
    return this._width;
  }
  set width(value: number) {
    this.setContentSize(value, this._height);
  }
  get height(): number {
    return this._height;
  }
  set height(value: number) {
    this.setContentSize(this._width, value);
  }
  setContentSize(width: number, height: number): void {
    if (width === this._width && height === this._height) return;
    this._width = width;
    this._height = height;
    if (this.logicNode) setSize(this.logicNode, width, height);
    if (this.resNode) setSize(this.resNode, width, height);
    this.bRectDirty = true;
  }

  get scale(): Readonly<XYZ> {
    return this.logicNode ? this.logicNode.scale : this._scale;
  }
  set scale(value: Readonly<XY>) {
    this.setScale(value.x, value.y);
  }
  get scaleX(): number {
    return this.scale.x;
  }
  set scaleX(value: number) {
    this.setScale(value, this.scale.y);
  }
  get scaleY(): number {
    return this.scale.y;
  }
  set scaleY(value: number) {
    this.setScale(this.scale.x, value);
  }
  setScale(x: number, y: number): void {
    const { scale } = this;
    if (x === scale.x && y === scale.y) return;
    this._scale.x = x;
    this._scale.y = y;
    this.logicNode?.setScale(x, y);
    this.resNode?.setScale(x, y);
    this.bRectDirty = true;
  }

  /** 1 looks right, −1 left; writing 0 changes nothing. */
  get forward(): number {
    return this.scaleX > 0 ? 1 : -1;
  }
  set forward(sign: number) {
    if (sign > 0) this.scaleX = this.actorScale;
    else if (sign < 0) this.scaleX = -this.actorScale;
  }

  /** In degrees. */
  get angle(): number {
    return this._angle;
  }
  set angle(degrees: number) {
    if (degrees === this._angle) return;
    this._angle = degrees;
    if (this.logicNode) this.logicNode.angle = degrees;
    if (this.resNode) this.resNode.angle = degrees;
    this.bRectDirty = true;
  }

  /** 0 to 255. */
  get opacity(): number {
    return this._opacity;
  }
  set opacity(value: number) {
    const opacity = Math.min(255, Math.max(0, value));
    if (opacity === this._opacity) return;
    this._opacity = opacity;
    this.applyOpacity();
  }
  get opacityScale(): number {
    return this._opacityScale;
  }
  set opacityScale(value: number) {
    if (value === this._opacityScale) return;
    this._opacityScale = value;
    this.applyOpacity();
  }

  /** Follows visibility; an inactive actor gives its drawn content back. */
  get active(): boolean {
    return this._active;
  }
  set active(value: boolean) {
    if (value === this._active) return;
    this._active = value;
    this.applyActive();
  }
  get protectedActive(): boolean {
    return this._protectedActive;
  }
  set protectedActive(value: boolean) {
    if (value === this._protectedActive) return;
    this._protectedActive = value;
    this.applyActive();
  }
  get realActive(): boolean {
    return this._active && this._protectedActive;
  }

  get zIndex(): number {
    return this._zIndex;
  }
  set zIndex(value: number) {
    const zIndex = Math.floor(value);
    if (zIndex === this._zIndex) return;
    this._zIndex = zIndex;
    if (this.resNode) this.resNode.zIndex = zIndex;
  }
  /** Who stands lower on the map is drawn in front; the category lifts whole groups. */
  tryUpdateZIndex(): void {
    const y = this.position.y + (this.drawnAside?.y ?? 0);
    this.zIndex = ((ACTOR_CATEGORY_LAYER[this.category] ?? 0) - y) * this.zIndexScale;
  }

  // Rectangle, without regard to the angle.

  /** The rectangle as last computed; `runTimeRect` computes it anew after a change. */
  get rect(): Rect {
    return this._rect;
  }
  get runTimeRect(): Rect {
    if (this.bRectDirty) this.calcRect();
    return this._rect;
  }
  calcRect(): void {
    const { x, y } = this.position;
    const { scale } = this;
    const scaleX = Math.abs(scale.x);
    const scaleY = Math.abs(scale.y);
    this._rect.set(
      x - this.anchorX * this._width * scaleX,
      y - this.anchorY * this._height * scaleY,
      this._width * scaleX,
      this._height * scaleY,
    );
    this.bRectDirty = false;
  }
  /** Whether the actor changed since its rectangle was computed. */
  isRectChanged(): boolean {
    return this.bRectDirty;
  }
  setDirty(): void {
    this.bRectDirty = true;
  }

  // Animation, timed by the battle data and the actor's own clock.

  get rTimeScale(): number {
    return this.timeScale * this.parentTimeScale;
  }
  /** The logic track of the clip now playing, once the skeleton is known. */
  getSpineCurrent(): DummyTrackEntry | undefined {
    return this.skeletonUUID ? this.curTrackData : undefined;
  }

  /**
   * Answers the clip's length in the actor's seconds, after which `completed` is called, looping or not. The
   * answer is 0 for a clip that is already playing, and while the skeleton is not known: the request then
   * waits for it.
   */
  setAnimation(name: string, force = false, timeScale = 1, loop = true, completed?: () => void): number {
    return this.animationClock.play(name, force, timeScale, loop, completed);
  }

  updateAnimationState(dt: number): void {
    const { animationClock } = this;
    if (this.skeleton) this.skeleton.timeScale = animationClock.timeScale * this.rTimeScale;
    if (this.skeletonUUID) this.curTrackData.animationLast += dt;
    animationClock.advance(dt);
    const waiting = animationClock.takeWaiting();
    if (waiting) {
      this.setAnimation(waiting.name, waiting.force, waiting.timeScale, waiting.loop, waiting.completed);
    }
  }

  /** Puts the clip now playing on the drawn skeleton, which may come at any moment; its logic time stays. */
  protected drawCurrentClip(timeScale = this.animationClock.timeScale): void {
    const { skeleton } = this;
    if (!skeleton || !this.curAnimName) return;
    skeleton.timeScale = timeScale * this.rTimeScale;
    skeleton.loop = this.curAnimLoop;
    skeleton.animation = this.curAnimName;
  }

  canPlay(): boolean {
    return this.skeletonUUID !== '';
  }
  isPlaying(name: string, loop: boolean): boolean {
    return name === this.curAnimName && loop === this.curAnimLoop;
  }
  startClip(name: string, loop: boolean, timeScale: number): number {
    this.curAnimName = name;
    this.curAnimLoop = loop;
    this.drawCurrentClip(timeScale);
    const { curTrackData } = this;
    curTrackData.animationLast = 0;
    curTrackData.animationEnd = this.clipLength(name);
    return curTrackData.animationEnd;
  }
  /** Seconds of a clip at its own speed. */
  clipLength(name: string): number {
    return battleData.getSpineAnimTime(this.skeletonUUID, name) || UNKNOWN_CLIP_S;
  }

  // Presentation: nothing happens in a logic-only run, so callers need not ask.

  /** Shows an effect that follows this actor, or stands at a given point. An endless one must be destroyed. */
  effect(request: EffectRequest): Actor | undefined {
    return this.bOnlyLogicMain ? undefined : this.controller.addEffect(this.fillEffect(request));
  }

  /** Shows an effect with a skeleton, which plays a clip at once when one is named. */
  spineEffect(request: SpineEffectRequest): SpineEffect | undefined {
    if (this.bOnlyLogicMain) return undefined;
    const effect = this.controller.addSpineEff(this.fillEffect(request));
    const { anim, loop = true, animSpeed = 1, onEnd = loop ? undefined : () => effect?.destroy() } = request;
    if (anim) effect?.playAnim(anim, loop, animSpeed, onEnd);
    return effect;
  }

  private fillEffect(request: EffectRequest): EffectParams {
    const params = this.controller.getEffParamsFromPool();
    const { pos } = request;
    params.category = request.category ?? 'EFFECT';
    params.prefab = request.prefab;
    params.life = request.life ?? -1;
    params.mode = request.mode ?? (pos ? LIFE_EFFECT_MODE.FIX_POS : LIFE_EFFECT_MODE.FOLLOW_ACTOR);
    if (!pos || request.followActor) params.followActor = request.followActor ?? this;
    params.offsetPos.x = request.offsetX ?? 0;
    params.offsetPos.y = request.offsetY ?? 0;
    params.pos.x = pos?.x ?? 0;
    params.pos.y = pos?.y ?? 0;
    if (request.speed !== undefined) params.speed = request.speed;
    if (request.bFadeIn !== undefined) params.bFadeIn = request.bFadeIn;
    if (request.bFadeOut !== undefined) params.bFadeOut = request.bFadeOut;
    if (request.bNoUseEffPool !== undefined) params.bNoUseEffPool = request.bNoUseEffPool;
    return params;
  }

  /** Answers the time that has passed for the actor. */
  private step(time: number): number {
    if (this.lastUpdateTime === -1) this.lastUpdateTime = time;
    const dt = (time - this.lastUpdateTime) * this.timeScale;
    this.update(dt);
    this.updateAnimationState(dt);
    this.lastUpdateTime = time;
    return dt;
  }

  private applyOpacity(): void {
    if (this.resNode) this.resNode.opacity = this._opacity * this._opacityScale;
  }

  private applyActive(): void {
    const { realActive } = this;
    if (this.resNode) this.resNode.active = realActive;
    if (this.logicNode) this.logicNode.active = realActive;
  }
}

type SizedNode = RenderNode | ActorResLogicNode;

function setAnchor(node: SizedNode, x: number, y: number): void {
  node.anchorX = x;
  node.anchorY = y;
}

function setSize(node: SizedNode, width: number, height: number): void {
  node.width = width;
  node.height = height;
}
