import type { ACTOR_CATEGORY, ACTOR_TYPE, GAME_LAYER } from '../../config/Const';
import type { ActorResData } from './ActorResData';
import type { DummyTrackEntry } from './AnimationClock';
import type {
  EffSpine,
  GameContext,
  GameController,
  LifeEffect,
  LogicNode,
  QuadTreeNode,
  SceneNode,
  SFSM,
} from './awaited';
import type { EffectRequest } from './EffectParams';
import type { Point, Point3 } from './Point';
import type { RenderNode, RenderSkeleton, SkeletonColor } from './RenderNode';
import { BTTree } from './tree/BTTree';

export interface ActorRect {
  x: number;
  y: number;
  width: number;
  height: number;
}

export interface SkeletonBinding {
  /** Runs at each install, once the skeleton is there. */
  onInstall?: () => void;
  onUninstall?: () => void;
  /** Cross-fades between the clips. Default: false. */
  mix?: boolean;
  /** Default: true. */
  outline?: boolean;
}

/** Everything that stands on the battle map. */
export class Actor extends BTTree {
  /** The next id of those that only pictures use; they never touch the battle's own sequence. */
  static get NEXT_EFFECT_ONLY_UUID(): number {
    throw new Error('unbuilt');
  }

  stageId: string | number = 0;
  /** Of the attacker, against the target's defence; 0 takes the stage's. */
  defensiveFactor = 0;
  controller!: GameController;
  /** The pool keeps the prefab asset until the battle's end. */
  bAutoRelease = true;
  FSM!: SFSM;
  type!: ACTOR_TYPE;
  layer: GAME_LAYER | undefined;
  quadTreeNode: QuadTreeNode;
  bPackable = false;
  /** Stays at the top of its quadtree and updates lazily wherever it is. */
  bGlobalUpdate = false;
  readonly bornPoint: Point3 = { x: 0, y: 0, z: 0 };
  name: string;
  actorResData: ActorResData | undefined;
  logicNode: LogicNode;
  resNode: RenderNode | undefined;
  parent: SceneNode;
  category: ACTOR_CATEGORY;
  id: string | number;
  bLoadingRes = false;
  zIndexScale = 2;
  timeScale = 1;
  lazyIndex = 0;
  lastUpdateTime = -1;
  _bDestoryed = false;
  isValid = true;
  customMaterialUrl: string | undefined;
  curAnimName = '';
  curAnimLoop = false;
  skeleton: RenderSkeleton | undefined;
  /** The key of the clip lengths; set once the logic skeleton is known. */
  skeletonUUID = '';
  actorScale = 1;

  constructor(
    name: string,
    category: ACTOR_CATEGORY,
    id: string | number,
    parent: SceneNode,
    _uuid: string | number = 0,
  ) {
    super();
    this.name = name;
    this.category = category;
    this.id = id;
    this.parent = parent;
  }

  // What concrete actors supply or override.

  createFSM(): void {}
  loadBaseData(): void {}
  createAITree(): void {}
  loadRes(): void {}
  playMovAnim(): void {}
  get moveSpeed(): number {
    return 100;
  }
  /** The place of a bone, relative to the actor. */
  getSocketNode(_bone: string): Point {
    throw new Error('unbuilt');
  }
  onClick(_point: Point): void {
    console.log(this.name);
  }

  // Life.

  get gameContext(): GameContext {
    return this.controller.gameContext;
  }
  /** Verification and quick simulation: nothing is drawn or heard. */
  get bOnlyLogicMain(): boolean {
    return this.gameContext.bOnlyLogicMain;
  }
  get uuid(): number {
    throw new Error('unbuilt');
  }
  set uuid(_uuid: number) {
    throw new Error('unbuilt');
  }
  override init(): void {
    throw new Error('unbuilt');
  }
  tryLoadRes(): void {
    throw new Error('unbuilt');
  }
  tryUpdate(_time: number, _slot?: number, _parentTimeScale?: number): boolean {
    throw new Error('unbuilt');
  }
  tryUpdateLazy(_time: number, _slot: number): boolean {
    throw new Error('unbuilt');
  }
  override update(_dt: number): void {
    throw new Error('unbuilt');
  }
  updateLazy(_dt: number): void {}
  destroy(): void {
    throw new Error('unbuilt');
  }
  get bCallerValid(): boolean {
    throw new Error('unbuilt');
  }
  setFSMState(_state: number): void {
    throw new Error('unbuilt');
  }
  getFSMState(): number {
    throw new Error('unbuilt');
  }

  // Resource nodes. `loadRes` sets `actorResData` and calls one or both of the first two.

  /** Builds and attaches the headless node, in every run; answers it for callbacks and colliders. */
  createLogicNode(): LogicNode {
    throw new Error('unbuilt');
  }
  /** Builds the drawn node and attaches it after `prepare`; does nothing in a logic-only run. */
  createResNode(_prepare?: (node: RenderNode) => void): RenderNode | undefined {
    throw new Error('unbuilt');
  }
  setResNode(_node: RenderNode | undefined): void {
    throw new Error('unbuilt');
  }
  setLogicNode(_node: LogicNode): void {
    throw new Error('unbuilt');
  }
  setSkeletonUrl(_node: RenderNode, _path: string, _binding?: SkeletonBinding): void {
    throw new Error('unbuilt');
  }
  setLogicSkeletonUrl(_node: LogicNode, _childName: string, _callback?: () => void): void {
    throw new Error('unbuilt');
  }
  /** Colours the skeleton's outline; black shows none. Nothing without a drawn skeleton. */
  tintSkeleton(_color: SkeletonColor): void {
    throw new Error('unbuilt');
  }

  // Transform.

  get x(): number {
    throw new Error('unbuilt');
  }
  set x(_x: number) {
    throw new Error('unbuilt');
  }
  get y(): number {
    throw new Error('unbuilt');
  }
  set y(_y: number) {
    throw new Error('unbuilt');
  }
  /** The live position: one object, refreshed at each reading. Copy it to keep it; assign to move. */
  get position(): Readonly<Point3> {
    throw new Error('unbuilt');
  }
  set position(_position: Readonly<Point>) {
    throw new Error('unbuilt');
  }
  get positionV2(): Readonly<Point3> {
    return this.position;
  }
  /** Moves without making a record. */
  setPosition(_x: number, _y: number): void {
    throw new Error('unbuilt');
  }
  get anchorX(): number {
    throw new Error('unbuilt');
  }
  set anchorX(_value: number) {
    throw new Error('unbuilt');
  }
  get anchorY(): number {
    throw new Error('unbuilt');
  }
  set anchorY(_value: number) {
    throw new Error('unbuilt');
  }
  setAnchorPoint(_x: number, _y: number): void {
    throw new Error('unbuilt');
  }
  get width(): number {
    throw new Error('unbuilt');
  }
  set width(_value: number) {
    throw new Error('unbuilt');
  }
  get height(): number {
    throw new Error('unbuilt');
  }
  set height(_value: number) {
    throw new Error('unbuilt');
  }
  setContentSize(_width: number, _height: number): void {
    throw new Error('unbuilt');
  }
  get scale(): Readonly<Point3> {
    throw new Error('unbuilt');
  }
  set scale(_value: Readonly<Point>) {
    throw new Error('unbuilt');
  }
  get scaleX(): number {
    throw new Error('unbuilt');
  }
  set scaleX(_value: number) {
    throw new Error('unbuilt');
  }
  get scaleY(): number {
    throw new Error('unbuilt');
  }
  set scaleY(_value: number) {
    throw new Error('unbuilt');
  }
  setScale(_x: number, _y: number): void {
    throw new Error('unbuilt');
  }
  get angle(): number {
    throw new Error('unbuilt');
  }
  set angle(_degrees: number) {
    throw new Error('unbuilt');
  }
  /** 0 to 255. */
  get opacity(): number {
    throw new Error('unbuilt');
  }
  set opacity(_value: number) {
    throw new Error('unbuilt');
  }
  get opacityScale(): number {
    throw new Error('unbuilt');
  }
  set opacityScale(_value: number) {
    throw new Error('unbuilt');
  }
  get active(): boolean {
    throw new Error('unbuilt');
  }
  set active(_value: boolean) {
    throw new Error('unbuilt');
  }
  get protectedActive(): boolean {
    throw new Error('unbuilt');
  }
  set protectedActive(_value: boolean) {
    throw new Error('unbuilt');
  }
  get realActive(): boolean {
    return this.active && this.protectedActive;
  }
  get zIndex(): number {
    throw new Error('unbuilt');
  }
  set zIndex(_value: number) {
    throw new Error('unbuilt');
  }
  /** 1 looks right, −1 left; writing 0 changes nothing. */
  get forward(): number {
    throw new Error('unbuilt');
  }
  set forward(_value: number) {
    throw new Error('unbuilt');
  }
  tryUpdateZIndex(): void {
    throw new Error('unbuilt');
  }

  // Rectangle.

  /** As last computed. */
  get rect(): ActorRect {
    throw new Error('unbuilt');
  }
  get runTimeRect(): ActorRect {
    throw new Error('unbuilt');
  }
  calcRect(): void {
    throw new Error('unbuilt');
  }
  isRectChanged(): boolean {
    throw new Error('unbuilt');
  }
  setDirty(): void {
    throw new Error('unbuilt');
  }

  // Animation, in logic time.

  get rTimeScale(): number {
    throw new Error('unbuilt');
  }
  /** The logic track of the clip now playing, once the skeleton is known. */
  getSpineCurrent(): DummyTrackEntry | undefined {
    throw new Error('unbuilt');
  }
  /** Answers the clip's length in logic seconds, 0 when it does not start now. */
  setAnimation(_name: string, _force = false, _timeScale = 1, _loop = true, _completed?: () => void): number {
    throw new Error('unbuilt');
  }
  updateAnimationState(_dt: number): void {
    throw new Error('unbuilt');
  }

  // Presentation: nothing happens in a logic-only run, so callers need not ask.

  effect(_request: EffectRequest): LifeEffect | undefined {
    throw new Error('unbuilt');
  }
  /** A skeletal effect, playing a clip at once when one is named. */
  spineEffect(
    _request: EffectRequest & { anim?: string; loop?: boolean; animSpeed?: number; onEnd?: () => void },
  ): EffSpine | undefined {
    throw new Error('unbuilt');
  }
}
