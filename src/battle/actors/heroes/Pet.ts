/*
 * Moves the pet after its hero and draws its avatar, its ring and its skill effect. A small
 * behaviour tree switches curPetState between staying and following, and the place to reach is
 * worked out afresh from the hero's position and direction. The update converts the step to
 * unscaled time, passes it to the base actor and the avatar, and then sees that the ring exists.
 * The role must be set before the pet is updated or sorted, and petData before the avatar is
 * built. Pictures depend on petAvatar and attributeCfg, which may both be absent, so the code that
 * draws has to cope without them.
 */
import { ACTOR_CATEGORY, ACTOR_TYPE, LIFE_EFFECT_MODE } from '../../../config/Const';
import { db } from '../../../config/db';
import type { MemberOf } from '../../../config/enumerations';
import type { Row } from '../../../config/tables';
import { links } from '../../../core/links';
import type { SceneNode } from '../../../platform/engine/SceneNode';
import type { XY } from '../../../platform/math/points';
import type { ItemStack } from '../../runtime/PlayerSnapShot';
import type { PetAvatar } from '../../view/avatars/PetAvatar';
import { Actor } from '../Actor';
import type { RenderNode } from '../RenderNode';
import { BTPrioritySelector } from '../tree/BTPrioritySelector';
import { branchWhile, runWhile, step } from '../tree/steps';
import { followSteps } from './followSteps';
import type { RoleBase } from './RoleBase';

export const PET_STATE = { common: '出场' } as const;
export type PET_STATE = MemberOf<typeof PET_STATE>;

/** The pet's place is this far behind the hero and above his feet. */
const PLACE = { x: 100, y: 95 };
/** How far the hero must have moved on before the pet follows. */
const PATIENCE = 100;
const RING_OFFSET = { x: 8, y: 40 };
const SKILL_EFF_S = 2;

/** Walks behind the hero and shows the pet's effects; its skills are the hero's. */
export class Pet extends Actor {
  override bAutoRelease = false;
  readonly itemUUID: string | number | undefined;
  petData!: ItemStack;
  role!: RoleBase;
  petConfig: Row<'pet_db'> | undefined;
  /** The effects of the pet's element. */
  attributeCfg: Row<'weapon_attack_attibute_type_db'> | undefined;
  /** None in a logic-only run. */
  petAvatar: PetAvatar | undefined;
  readonly st_stay = 1;
  readonly st_follow = 6;
  curPetState: 1 | 6 = this.st_stay;
  /**
   * Works as a queue: the oldest hooked clip is the one played while walking, and the next takes
   * over only when that one is unhooked.
   */
  readonly hookedMotionAnims: string[] = [];
  private effHuan: Actor | undefined;
  bHidingBloodBar = false;
  private _state: PET_STATE = PET_STATE.common;

  /** The uuid is that of the player's item; the battle gives the actor an id of its own. */
  constructor(
    name: string,
    category: ACTOR_CATEGORY,
    id: string | number,
    parent: Actor['parent'],
    uuid?: string | number,
  ) {
    super(name, category, id, parent);
    this.itemUUID = uuid;
  }

  get state(): PET_STATE {
    return this._state;
  }
  set state(state: PET_STATE) {
    if (state === this._state) return;
    this._state = state;
    console.log('主角行为变化,当前行为:', state);
  }
  get bShowBloodBar(): boolean {
    return !this.bHidingBloodBar;
  }
  /**
   * Half the height, scaled, plus 20: a height of 100 at scale 1.5 gives 95. Without a pet row the
   * scale counts as 1, which gives 70.
   */
  get bloodHeight(): number {
    return (this.height / 2) * (this.petConfig ? this.actorScale : 1) + 20;
  }
  override get moveSpeed(): number {
    return this.role.SPEED;
  }

  override loadBaseData(): void {
    this.type = ACTOR_TYPE.DYNAMIC;
    // Only chooses the pet's lights (border: links.mgrPet).
    if (!this.bOnlyLogicMain) this.attributeCfg = links.mgrPet?.getPetEffCfg() ?? undefined;
  }

  /**
   * The pet row is fetched before the node is requested, since the update ticks the avatar only
   * when there is a row. The avatar itself is built in the node's install callback, and the
   * skeleton arrives through a further callback, so both can still be missing when other methods
   * run.
   */
  override loadRes(): void {
    this.actorResData = { name: this.name, prefabUrl: 'game/PetDefault', components: [] };
    this.petConfig = db.get_from_pet_db(this.id) ?? undefined;
    this.createResNode((node) => {
      node.registerInstallEndCallback(() => {
        this.petAvatar = new links.PetAvatar(
          this.petData,
          node as RenderNode & SceneNode,
          this.itemUUID,
          false,
        );
        this.petAvatar.getSkeleton((skeleton) => {
          this.skeleton = skeleton;
        });
      }, 1);
    });
    this.setLogicSkeletonUrl(this.createLogicNode(), 'default');
  }

  /**
   * The two branches hand over to each other through curPetState. Staying plays the idle clip
   * once, lasts while the place is near and then sets st_follow; arriving sets st_stay again.
   * Setting neither would leave the pet stuck in its branch.
   */
  override createAITree(): void {
    const stay = [
      step(() => this.playIdleAnim()),
      runWhile(() => this.isNearPlace()),
      step(() => {
        this.curPetState = this.st_follow;
      }),
    ];
    const arrive = () => {
      // On arrival the pet takes over the hero's direction, whichever way it walked to get there.
      this.forward = this.role.forward;
      this.curPetState = this.st_stay;
    };
    const follow = followSteps(this, () => this.aim(), arrive);
    this.root = new BTPrioritySelector('root', 0).setTree([
      branchWhile('stay', () => this.curPetState === this.st_stay, stay),
      branchWhile('follow', () => this.curPetState === this.st_follow, follow),
    ]);
  }

  private get placeX(): number {
    // Behind depends on the hero's direction: at x 100 the place is 0 when he looks right (1) and
    // 200 when he looks left (-1). Turning alone therefore shifts it by 200, enough to make a
    // waiting pet walk.
    return this.role.x - this.role.forward * PLACE.x;
  }
  private get placeY(): number {
    return this.role.y + PLACE.y;
  }

  private isNearPlace(): boolean {
    const dx = this.placeX - this.x;
    const dy = this.placeY - this.y;
    // Compares squares, which spares a root. The bound is strict: 99 away still counts as near,
    // exactly 100 does not.
    return dx * dx + dy * dy < PATIENCE * PATIENCE;
  }

  private aim(): void {
    const { placeX: x, placeY: y } = this;
    const target = this.database!.getData<XY>('target');
    // Stores a new object only when the place has changed. A missing target differs at the first
    // comparison, so target.y is never read from undefined.
    if (target?.x !== x || target.y !== y) this.database!.setData('target', { x, y });
  }

  /** Runs in unscaled time: neither the game's speed nor a slow motion changes the pet's pace. */
  override update(dt: number): void {
    // A step of 0.032 at a time scale of 2 becomes 0.016. The base update and the avatar must get
    // the same value, or the walk and its clip would drift apart.
    const unscaled = dt / this.controller.timeScale;
    super.update(unscaled);
    if (this.petConfig) this.petAvatar?.tryUpdate(unscaled);
    this.updateRing();
  }

  /** Always just over the hero. */
  override tryUpdateZIndex(): void {
    this.zIndex = this.role.zIndex + 1;
  }

  /** Only its picture moves: none of its steps waits for a clip. */
  override setAnimation(name: string, force = false, rate = 1, loop = true): number {
    // Without an avatar it answers 0, so nothing may rely on this number as the length of a clip.
    return this.petAvatar?.playAnimation(name, force, rate, loop) ?? 0;
  }
  playIdleAnim(): void {
    this.setAnimation('idle');
  }
  override playMovAnim(): void {
    this.setAnimation(this.hookedMotionAnims[0] ?? 'idle');
  }
  hookMotionAnimation(name: string): void {
    this.hookedMotionAnims.push(name);
  }
  unhookMotionAnimation(name: string): void {
    // Removes one entry only, so a clip hooked twice has to be unhooked twice. An unknown name is
    // ignored; without the check, splice(-1, 1) would drop the last clip.
    const index = this.hookedMotionAnims.indexOf(name);
    if (index >= 0) this.hookedMotionAnims.splice(index, 1);
  }

  /** Called when the hero's weapon skill begins. */
  playSkillEff(): void {
    const { attributeCfg } = this;
    if (!attributeCfg) return;
    // A missing row or parameter leaves these undefined; the offsets then fall back to 0 and the
    // scale to 1. A scale of 0 also becomes 1.
    const [offsetX, offsetY, scale] = this.petConfig?.skillEffParam ?? [];
    const effect = this.effect({
      category: ACTOR_CATEGORY.EFFECT_BACK,
      prefab: attributeCfg.petSkillEff,
      life: SKILL_EFF_S,
      mode: LIFE_EFFECT_MODE.NONE,
      pos: { x: this.x + (offsetX || 0), y: this.y + (offsetY || 0) },
    });
    effect?.setScale(scale || 1, scale || 1);
  }

  private updateRing(): void {
    const { attributeCfg } = this;
    // Runs at every update, so a ring that is still valid must end it here, or rings would pile
    // up. It also waits for the avatar's skeleton, and a ring that could not be made is tried
    // again at the next update.
    if (!attributeCfg || !this.petAvatar?.skeleton || this.effHuan?.isValid) return;
    const [offsetX, offsetY, scale] = this.petConfig?.samllNormalEffParam ?? [];
    this.effHuan = this.effect({
      category: ACTOR_CATEGORY.PET,
      prefab: attributeCfg.petNormalEff,
      mode: LIFE_EFFECT_MODE.FOLLOW_ACTOR_BACK,
      offsetX: (offsetX || 0) + RING_OFFSET.x,
      offsetY: (offsetY || 0) + RING_OFFSET.y,
    });
    this.effHuan?.setScale(scale || 1, scale || 1);
  }

  /** Between rooms the battle takes the ring's effect back; the next step makes another. */
  clearAllEffReference(): void {
    // Drops the reference without destroying the effect, which by then is no longer the pet's to
    // destroy.
    this.effHuan = undefined;
  }

  override destroy(): void {
    // Here the ring is still the pet's own and is destroyed with it. Clearing both fields keeps
    // later calls from reaching a destroyed ring or avatar.
    this.effHuan?.destroy();
    this.effHuan = undefined;
    this.petAvatar?.destroy();
    this.petAvatar = undefined;
    super.destroy();
  }
}

declare module '../../runtime/controller/fieldClasses' {
  interface FieldClasses {
    Pet: typeof Pet;
  }
}
// Runs when the module is loaded: links.Pet is filled only once something has imported it.
links.Pet = Pet;
