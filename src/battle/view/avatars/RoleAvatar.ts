/*
 * Shows the hero as a skeleton dressed in clothing parts, on a body that is either the caller's
 * own or a copy of a prefab. Both ways end in dressUp, which puts in the figure's skeleton data,
 * resets what an earlier use may have left, and lets the base class run the calls that waited. A
 * caller's body is dressed inside the constructor, a prefab's once its loading tasks are done.
 * Engine frames then update the clothes and ease one bone towards its target angle. Members of the
 * skeleton are passed through, so that battle code can treat the avatar as one.
 */
import { db } from '../../../config/db';
import { TaskManager } from '../../../core/flow/TaskManager';
import { getSkeketonAnimationDuration, loadRes, setSkeletonMix } from '../../../core/scene/assets';
import { assets } from '../../../platform/engine/assets';
import { ccInstantiate } from '../../../platform/engine/instantiate';
import type { Material } from '../../../platform/engine/Material';
import type { Prefab } from '../../../platform/engine/Prefab';
import type { SceneNode } from '../../../platform/engine/SceneNode';
import { type Bone, Skeleton, type Socket, type TrackEntry } from '../../../platform/engine/Skeleton';
import type { SkeletonData } from '../../../platform/engine/SkeletonData';
import { Color } from '../../../platform/math/Color';
import type { RenderSkeleton } from '../../actors/RenderNode';
import { _GameLogicFunc } from '../../runtime/_GameLogicFunc';
// Components of the figure's prefab, which register themselves.
import '../colliders/SparkPolygonCollider2D';
import '../render/DemonizeShaderController';
import '../render/WhiteShaderController';
import { giveOutline, LoadableAvatar } from './LoadableAvatar';
import { PartSkeletons } from './PartSkeletons';
import { Rings, type RingTemplates } from './Rings';
import type { Clothing, ClothingId } from './Wardrobe';

export interface RoleAvatarOptions {
  /** The node under which the avatar stands. */
  parent: SceneNode;
  professionId: string | number;
  /** The table field that names the figure: in battle, on screens, on the main screen. */
  skinName: 'skin' | 'skinBig' | 'skinMain';
  /** A body that the caller owns; it stays where it is. */
  roleNode?: SceneNode;
  /** Cross-fades between the clips. */
  bSetMix?: boolean;
  /** Whether the body is that of the main screen's prefab. */
  bMain?: boolean;
  /**
   * Takes part in choosing the skeleton's url; with 'skinBig' it also names the row whose rings
   * are shown.
   */
  useSkinId?: string | number | null;
}

const OUTLINE = '2d/materials/spine2dOuterGlow';
const RED = new Color(255, 0, 0, 255);
/** Clips that begin without a cross-fade. */
const UNMIXED = ['dead', 'dizzy', 'atk1', 'stand'];
/** The share of its remaining turn that the bone makes in each frame. */
const TURN_EASE = 0.05;

/** The hero's figure, in battle and on screens. */
export class RoleAvatar extends LoadableAvatar implements RenderSkeleton {
  static readonly roleDefaultAsset = new Map<string, Prefab>();
  /**
   * By url, and shared by all heroes. dressUp looks here, so data has to be put in by takeHeldData
   * before it runs.
   */
  static readonly roleSkeletenDatas = new Map<string, SkeletonData>();
  static readonly partSkeletens = new PartSkeletons();
  static readonly petHuanEff: RingTemplates = new Map();

  static isSpineUrlLoaded(url: string): boolean {
    return RoleAvatar.roleSkeletenDatas.has(url);
  }
  static isPartSpineUrlLoaded(url: string): boolean {
    return RoleAvatar.partSkeletens.has(url);
  }

  private readonly rings = new Rings(this, RoleAvatar.petHuanEff);
  private xuanZhuanBone: Bone | null = null;
  private targetBoneRotation = 0;

  constructor(private readonly options: RoleAvatarOptions) {
    super('RoleAvatar', options.parent);
    const { professionId, skinName, useSkinId, roleNode } = options;
    const url = _GameLogicFunc.getRoleSpineUrl(professionId, skinName, useSkinId);
    if (roleNode) {
      // Nothing is loaded for a caller's body: the data is used if the engine holds it already,
      // otherwise the skeleton keeps what it came with.
      if (url) takeHeldData(url);
      this.dressUp(roleNode, url);
    } else this.loadBody(url);
    this.followFrames();
    // The big figure alone gets its rings by itself; for others the caller has to use
    // setEffSkinUrl.
    if (skinName === 'skinBig') this.setEffSkinUrl(useSkinId);
  }

  protected clothingOf(id: ClothingId): Clothing | null | undefined {
    return db.get_from_clothing_db(id, true);
  }
  protected get parts(): PartSkeletons {
    return RoleAvatar.partSkeletens;
  }

  private loadBody(url: string): void {
    const path = this.options.bMain ? 'game/RoleDefaultMain' : 'game/RoleDefault';
    takeHeldPrefab(path);
    takeHeldData(url);
    const tasks = new TaskManager('loadRoleDefault', true);
    tasks.addPrefab(path);
    // Data taken over just above needs no second load. The prefab is asked for in either case.
    if (!RoleAvatar.isSpineUrlLoaded(url)) tasks.addSpine(url);
    tasks.start(() => {
      // What the tasks have loaded is in the engine's assets only; the lookups below and in
      // dressUp read the class's own maps.
      takeHeldPrefab(path);
      takeHeldData(url);
      const prefab = RoleAvatar.roleDefaultAsset.get(path);
      // The avatar may have been destroyed during the load. Without a prefab it stays unloaded,
      // and the calls made on it keep waiting.
      if (!prefab || !this.isValid) return;
      const body = ccInstantiate(prefab);
      // The ring under his feet is for finding him in a battle's crowd.
      if (this.options.skinName === 'skinBig') body.getChildByName('ring')?.destroy();
      // As a child the body is destroyed together with the avatar, which a caller's body, never
      // added here, is not.
      this.addChild(body);
      this.dressUp(body, url);
    });
  }

  private dressUp(body: SceneNode, url: string): void {
    this.takeBody(body);
    const holder = body.getChildByName('default');
    const skeleton = holder?.getComponent(Skeleton);
    // Returning here leaves bLoaded false, so held calls never run on a body without a skeleton.
    if (!skeleton) {
      if (holder) console.error('RoleAvatar loadedCallback: default node has no skeleton', body.name);
      else {
        const names = body.children.map(({ name }) => name);
        console.error('RoleAvatar loadedCallback: default node not found', body.name, names);
      }
      return;
    }
    const data = RoleAvatar.roleSkeletenDatas.get(url);
    // The data goes in first: the skin, slots, bones and clips used below all belong to it.
    if (data) skeleton.skeletonData = data;
    skeleton.premultipliedAlpha = true;
    skeleton.setSkin('normal');
    // The body may come from a pool, and another hero may have dressed it.
    skeleton.setSlotsToSetupPose();
    // Undoes hideRoleSlot, which switches bones off; the setup pose of the slots does not bring
    // those back.
    for (const bone of skeleton.bones) bone.active = true;
    loadRes(OUTLINE, 'material', (_error, material) => giveOutline(skeleton, material));
    // Set before finishLoading, so that a clip asked for during the load replaces it and not the
    // other way round.
    skeleton.animation = 'idle';
    if (this.options.bSetMix) setSkeletonMix(skeleton, UNMIXED);
    // Comes last because it runs the held calls at once, and they expect a skeleton that is fully
    // set up.
    this.finishLoading(skeleton);
  }

  // The members of an actor's skeleton, so that a fighter can use his avatar as one.

  get timeScale(): number {
    // This and the accessors below answer a default while there is no skeleton, and their setters
    // then drop the value. To have a material held until loading is done, use setCustomMaterial.
    return this.skeleton?.timeScale ?? 1;
  }
  set timeScale(value: number) {
    if (this.skeleton) this.skeleton.timeScale = value;
  }
  get animation(): string {
    return this.skeleton?.animation ?? '';
  }
  set animation(name: string) {
    if (this.skeleton) this.skeleton.animation = name;
  }
  get loop(): boolean {
    return this.skeleton?.loop ?? true;
  }
  set loop(value: boolean) {
    if (this.skeleton) this.skeleton.loop = value;
  }
  get customMaterial(): Material | null {
    return this.skeleton?.customMaterial ?? null;
  }
  set customMaterial(material: Material | null) {
    if (this.skeleton) this.skeleton.customMaterial = material;
  }
  get color(): Readonly<Color> {
    return this.skeleton?.color ?? Color.BLACK;
  }
  set color(color: Readonly<Color>) {
    if (this.skeleton) this.skeleton.color = color;
  }
  get enableBatch(): boolean {
    return this.skeleton?.enableBatch ?? false;
  }
  set enableBatch(value: boolean) {
    if (this.skeleton) this.skeleton.enableBatch = value;
  }
  get sockets(): Socket[] {
    return this.skeleton?.sockets ?? [];
  }
  getCurrent(track = 0): TrackEntry | null {
    return this.skeleton?.getCurrent(track) ?? null;
  }
  /** In seconds; 0 when there is no such clip. */
  getSkeletonAnimationDuration(name: string): number {
    return getSkeketonAnimationDuration(this.skeleton, name);
  }

  /**
   * Holds every call made before loading and replays them in order, where the pet keeps only the
   * last clip. A held call answers undefined, so its caller learns no duration.
   */
  override playAnimation(
    name: string,
    force = false,
    timeScale = 1,
    loop = true,
    completed?: () => void,
  ): number | undefined {
    return this.whenLoaded(() => super.playAnimation(name, force, timeScale, loop, completed));
  }
  override startClip(name: string, loop: boolean, timeScale: number): number {
    this.skeleton!.defaultAnimation = name;
    return super.startClip(name, loop, timeScale);
  }

  /** Holds the figure in its pose. */
  stopAll(): void {
    // Only the current track entry is slowed to 0. The clip's speed lies in the skeleton's
    // timeScale, so a clip started at speed 2 has it again after cancelStopAll sets the entry back
    // to 1.
    this.whenLoaded(() => this.setTrackScale(0));
  }
  cancelStopAll(): void {
    this.whenLoaded(() => this.setTrackScale(1));
  }
  private setTrackScale(scale: number): void {
    const entry = this.getCurrent();
    if (entry) entry.timeScale = scale;
  }

  // Looks.

  setCustomMaterial(material: Material | null): void {
    this.whenLoaded(() => {
      this.customMaterial = material;
    });
  }
  /** 0 none, 1 full red. */
  setSkeletonColor(red: number): void {
    this.overlay(RED, red);
  }

  hideRoleSlot(slot: string): true | undefined {
    return this.whenLoaded(() => this.switchSlot(slot, false));
  }
  showRoleSlot(slot: string): true | undefined {
    return this.whenLoaded(() => this.switchSlot(slot, true));
  }
  private switchSlot(name: string, bShown: boolean): true {
    const slot = this.skeleton!.findSlot(name);
    // The slot's bone is what gets switched, so other slots on the same bone are affected too. An
    // unknown slot changes nothing, yet the answer is still true; undefined means that the call
    // waits or the avatar is gone.
    if (slot) slot.bone.active = bShown;
    return true;
  }

  /** Turns the bone "xuanzhuan" to this angle, a little in each frame. */
  setBoneRotate(degrees: number): void {
    this.targetBoneRotation = degrees;
  }
  updateBoneRotate(): void {
    this.whenLoaded(() => {
      if (!this.xuanZhuanBone) {
        this.xuanZhuanBone = this.skeleton!.findBone('xuanzhuan');
        if (!this.xuanZhuanBone) return;
        // The angle found first becomes the target, so the bone keeps still until a later
        // setBoneRotate. A skeleton without this bone is searched again at the next call.
        this.targetBoneRotation = this.xuanZhuanBone.rotation;
      }
      const { rotation } = this.xuanZhuanBone;
      // From 0 towards 100 the bone stands at 5 after one frame and at 9.75 after two. The step
      // depends on the count of frames, not on their length.
      this.xuanZhuanBone.rotation = rotation * (1 - TURN_EASE) + this.targetBoneRotation * TURN_EASE;
    });
  }

  /** The rings of a skin stand where the avatar's parent has its origin. */
  setEffSkinUrl(skinId?: string | number | null): void {
    const paths = skinId ? db.get_from_role_skin_db(skinId)?.effHub : null;
    // A skin without rings leaves the present ones in place, since only show clears them.
    if (paths?.length) this.rings.show(paths);
  }
  get effHuan(): readonly SceneNode[] {
    return this.rings.nodes;
  }

  protected override updateFrame(dt: number): void {
    // updateBoneRotate goes through whenLoaded, so without this check each frame of the load would
    // add one more held call. It also stops the updates when the owner of a body has destroyed its
    // skeleton.
    if (!this.skeleton?.isValid) return;
    super.updateFrame(dt);
    this.updateBoneRotate();
  }

  /** A body that the caller owns stays. */
  override destroy(): boolean {
    super.destroy();
    // The rings are siblings of the avatar and do not go with it. Clearing also makes templates
    // that are still loading add nothing.
    this.rings.clear();
    return true;
  }
}

function takeHeldPrefab(path: string): void {
  const held = assets.get(path, 'prefab');
  // The first prefab taken for a path stays, while takeHeldData replaces its entry with whatever
  // the engine holds now.
  if (held && !RoleAvatar.roleDefaultAsset.has(path)) RoleAvatar.roleDefaultAsset.set(path, held);
}
function takeHeldData(url: string): void {
  const held = assets.get(url, 'skeleton');
  if (held) RoleAvatar.roleSkeletenDatas.set(url, held);
}
