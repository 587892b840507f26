import {
  ACTOR_SCALE,
  CLOTHING_TYPE,
  GAME_STATE,
  MAX_SEARCH_RANGE,
  PROP_USE_TYPE,
  ROLE_SCALE,
  ROLE_STATE,
  TRAINING_MODES,
} from '../../../config/Const';
import { db } from '../../../config/db';
import type { Row } from '../../../config/tables';
import { links } from '../../../core/links';
import type { XY } from '../../../platform/math/points';
import type { ClothingRequest } from '../../runtime/_GameContext';
import { _GameLogicFunc } from '../../runtime/_GameLogicFunc';
import { battleData } from '../../runtime/battleData';
import type { ItemStack } from '../../runtime/PlayerSnapShot';
import type { PropSystem } from '../../skills/props/PropSystem';
import type { SkillPropBase } from '../../skills/props/SkillPropBase';
import type { SkillBase } from '../../skills/SkillBase';
import type { RoleAvatar } from '../../view/avatars/RoleAvatar';
import type { DemonizeShaderController } from '../../view/render/DemonizeShaderController';
import type { WhiteShaderController } from '../../view/render/WhiteShaderController';
import type { ActorState } from '../Actor';
import { changeToAutoState, type RankedStates } from '../RankedStates';
import type { BTNode } from '../tree/BTNode';
import { playClip } from '../tree/clipSteps';
import type { Pet } from './Pet';
import { RoleCombat } from './RoleCombat';
import { RoleEffects } from './RoleEffects';
import { createRoleTree } from './roleTree';

const {
  wait,
  go_to_fight_pos,
  go_to_end_pos,
  dead,
  go_to_enemy,
  atk,
  shipo_atk,
  ju_he_zhan,
  shuang_dao_liu,
  weapon_skill,
  retract_knife_back,
  retract_knife_front,
  go_left,
  go_right,
  go_up,
  go_down,
  throw: throwing,
  go_to_box,
  down,
  wait_boss_show,
} = ROLE_STATE;

const ON_THE_WAY: readonly ROLE_STATE[] = [go_to_enemy, atk, wait_boss_show];

/** All that the hero and his ally have in common: what they do, and how they choose it. */
export abstract class RoleBase extends RoleCombat {
  pet: Pet | undefined;
  /** The hero's props; set by the controller. */
  propSystem!: PropSystem;
  /** The skill of the weapon that he wears. */
  weaponSkillCfg: Row<'weapon_skill_db'> | undefined;

  /** Drawn parts; none in a logic-only run. */
  roleAvatar: RoleAvatar | undefined;
  demonizeShaderController: DemonizeShaderController | undefined;
  whiteShaderController: WhiteShaderController | undefined;

  /** Where he walks to; the tree's "target" is this very object. */
  readonly targetPos: XY = { x: 0, y: 0 };
  /** Clips that replace his run; the first counts. */
  readonly hookedMotionAnims: string[] = [];
  /** Where props leave his hand when he looks right. */
  readonly throwPos: Readonly<XY> = { x: 80, y: 142 };
  /** What the prop that he is throwing will do. */
  throwFunc: (() => void) | undefined;
  /** In these states a prop takes effect without a throw. */
  readonly canNotPlayThrowStates: readonly ROLE_STATE[] = [
    shipo_atk,
    ju_he_zhan,
    shuang_dao_liu,
    weapon_skill,
  ];

  protected readonly effects = new RoleEffects(this);
  protected abstract readonly ranking: RankedStates<ROLE_STATE>;

  // Where his data comes from.

  abstract get profession(): number;
  abstract get skinId(): string | undefined;
  /** How high the skin's front effect sits on him, and whether it turns with him. */
  abstract readonly skinEffPlace: { offsetY: number; bTurning: boolean };
  abstract get titleId(): string | undefined;
  protected abstract get weapon(): ItemStack | null | undefined;
  protected abstract get clothing(): Omit<ClothingRequest, 'type'>;
  /** Sets the key of the clip lengths from the headless skeleton and the figure that he wears. */
  protected abstract findSkeletonKey(spineUrl: string | undefined): void;
  /** Whether fight positions, boxes and the exit are his to go to. */
  protected abstract get bLeading(): boolean;
  /** Tells the controller that his death clip is over. */
  abstract tellDeath(): void;
  protected offerOwnStates(): void {}
  /** Branches of the tree that only this kind of hero has; they come after the branch of his death. */
  createOwnBranches(): BTNode[] {
    return [];
  }

  override loadBaseData(): void {
    super.loadBaseData();
    const scale = ROLE_SCALE * ACTOR_SCALE;
    this.actorScale = scale;
    this.setScale(scale, scale);
    this.loadWeaponSkillCfg();
  }

  loadWeaponSkillCfg(): void {
    const skillId = this.weapon?.param?.skillId;
    if (skillId) this.weaponSkillCfg = db.get_from_weapon_skill_db(skillId) ?? undefined;
  }

  override loadRes(): void {
    this.actorResData = { name: this.name, prefabUrl: 'game/RoleDefault', components: [] };
    this.createResNode((node) => links.dressRole?.(this, node));
    this.createLogicNode();
    this.findSkeletonKey(_GameLogicFunc.getRoleSpineUrl(this.profession, 'skin', this.skinId));
  }

  /** A skeleton that battles do not know leaves the key as it is. */
  protected takeSkeletonKeyOf(spineUrl: string): void {
    this.skeletonUUID = battleData.getSpineUUID(spineUrl) ?? this.skeletonUUID;
  }

  getClothingIds(): (string | number)[] {
    return this.gameContext.mgrClothing_getClothingIds({ type: CLOTHING_TYPE.NORMAL, ...this.clothing });
  }

  /** In world-boss runs the server adds entries of its own. */
  override createEntries(entryIds: readonly string[]): void {
    super.createEntries([...entryIds, ...(this.gameContext.playerSnapShot.worldBossRoleEntry ?? [])]);
  }

  // States.

  private readonly states: Readonly<Record<Exclude<ROLE_STATE, typeof ROLE_STATE.follow>, ActorState>> = {
    [wait]: {
      enter: () => {
        const next = this.getNextAutoState();
        if (next === wait) this.playIdleAnim();
        if (next !== atk) this.normalAtkCount = 0;
      },
      step: () => this.autoChangeNextState(),
    },
    [go_to_fight_pos]: this.walkState(() => {
      const next = this.getNextAutoState();
      if (next === undefined) return;
      if (next !== wait_boss_show) this.controller.startFightByRole();
      this.setFSMState(next);
    }),
    [go_to_end_pos]: {},
    [dead]: {},
    [go_to_enemy]: { step: () => this.autoChangeNextState() },
    [atk]: { leave: () => this.effects.endAtkEff() },
    [shipo_atk]: {},
    [ju_he_zhan]: {},
    [shuang_dao_liu]: {},
    [weapon_skill]: { enter: () => this.onWeaponSkill() },
    [retract_knife_back]: this.retractState(() => this.animCfg.retractKnifeBack),
    [retract_knife_front]: this.retractState(() => this.animCfg.retractKnifeFront),
    [go_left]: this.steeredState({ x: -1, y: 0 }),
    [go_right]: this.steeredState({ x: 1, y: 0 }),
    [go_up]: this.steeredState({ x: 0, y: 1 }),
    [go_down]: this.steeredState({ x: 0, y: -1 }),
    [throwing]: { leave: () => this.throwFunc?.() },
    [go_to_box]: {},
    [down]: {},
    [wait_boss_show]: {
      enter: () => {
        const { boss } = this.controller;
        if (boss) this.face(boss);
        this.playIdleAnim();
      },
      step: () => this.autoChangeNextState(),
    },
  };

  override createFSM(): void {
    this.registerStates(this.states);
  }

  override createAITree(): void {
    this.root = createRoleTree(this);
  }

  /** A throw that another state replaces before it began takes effect at once, like one that is cut off. */
  override setFSMState(state: ROLE_STATE): void {
    super.setFSMState(state);
    if (state !== throwing && this.getFSMState() !== throwing) this.throwFunc?.();
  }

  /** Only a fight or a boss may take the hero from his way. */
  protected walkState(step: () => void): ActorState {
    const limit = (states: readonly ROLE_STATE[]) => () => {
      this.ranking.limitChangeStates = states;
    };
    return { enter: limit(ON_THE_WAY), step, leave: limit([]) };
  }

  private retractState(clip: () => string): ActorState {
    return {
      enter: () => {
        this.normalAtkCount = 0;
        playClip(this, this, clip(), { rate: this.RAPID });
      },
      step: (dt) => {
        this.autoChangeNextState();
        this.skillLeftDuration -= dt;
        if (this.skillLeftDuration <= 0) this.setFSMState(wait);
      },
      leave: () => {
        this.bKnifeOut = false;
      },
    };
  }

  /** Steered by keys: the state has one direction, the keys held may add another across it. */
  private steeredState({ x, y }: XY): ActorState {
    return {
      step: (dt) => {
        this.autoChangeNextState();
        const distance = this.SPEED * dt;
        const { gameContext } = this;
        if (x) {
          const up = gameContext.mgrFiringRange_debugRoleUp() ? distance : 0;
          const below = gameContext.mgrFiringRange_debugRoleDown() ? distance : 0;
          this.setPosition(this.x + x * distance, this.y + up - below);
          this.forward = x;
        } else {
          const left = gameContext.mgrFiringRange_debugRoleLeft() ? distance : 0;
          const right = gameContext.mgrFiringRange_debugRoleRight() ? distance : 0;
          this.setPosition(this.x - left + right, this.y + y * distance);
        }
        this.playMovAnim();
      },
    };
  }

  protected onWeaponSkill(): void {}

  // The choice of the next state.

  /** Whether he acts by himself, as he does in every mode but the training grounds. */
  isAuto(): boolean {
    return this.bAtkAuto || !TRAINING_MODES.includes(this.controller.MODE);
  }

  autoChangeNextState(): void {
    changeToAutoState(this);
  }

  getStateOrder(state: ROLE_STATE): number {
    return this.ranking.getStateOrder(state);
  }

  getNextAutoState(): ROLE_STATE | undefined {
    const { ranking } = this;
    ranking.begin();
    ranking.offer(wait);
    this.offerOwnStates();
    if (this.isAuto()) {
      if (this.controller.findAttackEnemy(this, MAX_SEARCH_RANGE)) this.offerFight();
      else if (this.bLeading) this.offerBox();
      this.offerWay();
    } else {
      this.offerSteering();
    }
    return ranking.choose();
  }

  private offerFight(): void {
    const { ranking, weaponSkillCfg } = this;
    if (!this.findEnemyInReach()) ranking.offer(go_to_enemy);
    else if (!this.isInAtkCd) ranking.offer(atk);
    if (weaponSkillCfg && this.skillOf('SKILL_WU_QI_JING_TONG')) {
      const skill = this.getEntryObj<SkillBase>(weaponSkillCfg.entryIds[0]);
      if (skill?.isCanTrigger()) ranking.offer(weapon_skill);
    }
    if (this.skillOf('SKILL_SHUANG_DAO_LIU')?.isCanTrigger()) ranking.offer(shuang_dao_liu);
    if (this.skillOf('SKILL_JU_HE_ZHAN')?.isCanTrigger()) ranking.offer(ju_he_zhan);
  }

  private offerBox(): void {
    const { controller } = this;
    if (!controller.isShowingPet() && controller.getNearestBox(this, 0)) this.ranking.offer(go_to_box);
  }

  private offerWay(): void {
    const { bLeading, controller, ranking } = this;
    const state = controller.getFSMState();
    if (bLeading && state === GAME_STATE.enter_next_room) ranking.offer(go_to_end_pos);
    else if (bLeading && state === GAME_STATE.go_to_fight_pos) ranking.offer(go_to_fight_pos);
    else if (controller.isShowingBoss()) ranking.offer(wait_boss_show);
  }

  private offerSteering(): void {
    const { gameContext, ranking } = this;
    if (gameContext.mgrFiringRange_debugRoleLeft()) ranking.offer(go_left);
    if (gameContext.mgrFiringRange_debugRoleRight()) ranking.offer(go_right);
    if (gameContext.mgrFiringRange_debugRoleUp()) ranking.offer(go_up);
    if (gameContext.mgrFiringRange_debugRoleDown()) ranking.offer(go_down);
    if (this.restNormalAtkCount > 0) ranking.offer(atk);
    else if (this.bKnifeOut) {
      ranking.offer(this.getFSMState() === retract_knife_front ? retract_knife_front : retract_knife_back);
    }
  }

  // Clips.

  playIdleAnim(): number {
    return this.setAnimation(this.animCfg.idle, false, 1, true);
  }

  override playMovAnim(): void {
    const name = this.hookedMotionAnims[0] ?? this.animCfg.run;
    const ratio =
      this.gameContext.mgrFiringRange_debugRolePlayRatioEverHundred() ||
      db.get_from_role_move_anim_db(name, true)?.playRatioEverHundred;
    this.setAnimation(name, false, ratio === undefined ? 1 : (this.SPEED / 100) * ratio, true);
  }
  hookMotionAnimation(name: string): void {
    this.hookedMotionAnims.push(name);
  }
  unhookMotionAnimation(name: string): void {
    const index = this.hookedMotionAnims.indexOf(name);
    if (index >= 0) this.hookedMotionAnims.splice(index, 1);
  }

  override getDizzyAnim(): string {
    return this.animCfg.dizzy;
  }
  getIdleAnim(): string {
    return this.animCfg.idle;
  }
  getMoveAnim(): string {
    return this.animCfg.run;
  }
  override getSocketNode(name: string): XY {
    return this.roleAvatar?.getSocketNode(name) ?? super.getSocketNode(name);
  }
  getAbnormalHeight(): number {
    return 0.6 * this.height;
  }
  override get moveSpeed(): number {
    return this.SPEED;
  }

  // Props.

  get isThrowing(): boolean {
    return this.getFSMState() === throwing;
  }

  /** False only while another prop is being thrown. */
  useProp(propId: string, star: number, bStrengthen: boolean, bCopy: boolean): boolean {
    if (this.refusesProp(propId)) return false;
    const entryId = db.get_from_prop_star_db(propId, star)?.entryId;
    const apply = () => {
      const skill = entryId && this.getEntryObj<SkillPropBase>(entryId);
      if (!skill) return;
      skill.setPropParams(bStrengthen, bCopy);
      skill.triggerSkill();
    };
    if (isThrown(propId)) this.throwProp(apply);
    else apply();
    return true;
  }

  /** A throw asked for in this very step has not begun yet, and a second one would take its place. */
  refusesProp(propId: string): boolean {
    if (!isThrown(propId) || !(this.isThrowing || this.throwFunc)) return false;
    console.log('正在扔！');
    return true;
  }

  throwProp(action: () => void): void {
    this.throwFunc = () => {
      this.throwFunc = undefined;
      action();
    };
    if (this.canNotPlayThrowStates.includes(this.getFSMState() as ROLE_STATE)) this.throwFunc();
    else this.setFSMState(throwing);
  }

  // Skills that others start.

  triggerSkill(entryId: string): void {
    this.getEntryObj<SkillBase>(entryId)?.triggerSkill();
  }
  triggerShiPo(): void {
    this.skillOf('SKILL_SHI_PO')?.triggerShiPo();
  }
  triggerBaseSkill(): void {
    const juHeZhan = this.skillOf('SKILL_JU_HE_ZHAN');
    if (juHeZhan) juHeZhan.triggerJuHeZhan();
    else this.skillOf('SKILL_SHUANG_DAO_LIU')?.triggerShuangDaoLiu();
  }
  triggerWeaponSkill(): void {
    for (const entryId of this.weaponSkillCfg?.entryIds ?? []) this.triggerSkill(entryId);
  }

  getWeaponSkillMoHuoValue(): number {
    return this.weaponSkillCfg?.moHuaValue ?? 0;
  }
  tryAddMoHuaByWeaponSkill(): void {
    const value = this.getWeaponSkillMoHuoValue();
    if (value > 0) this.skillOf('SKILL_MO_HUA')?.addMoHuaValue(value);
  }
  getWeaponSkillNeedQiRenLayerNum(): number {
    return this.weaponSkillCfg?.useQiRenLayerNum ?? 0;
  }
  useQiRenLayerByWeaponSkill(): void {
    this.skillOf('SKILL_QI_REN')?.useQiRenLayer(this.getWeaponSkillNeedQiRenLayerNum());
    this.anger = 0;
  }

  // Life.

  override update(dt: number): void {
    super.update(dt);
    this.comAttackDetection?.update(dt);
    this.propSystem.tryUpdate(dt);
    if (this.bDead) this.setFSMState(dead);
    if (this.attackGap > 0) this.attackGap -= dt;
    this.effects.update();
    if (this.isInAnyControl() || this.getFSMState() === down || this.bDead) {
      this.controller.clearSkillTimeScale();
    }
  }

  override clearAllEffReference(): void {
    super.clearAllEffReference();
    this.effects.forget();
  }
}

function isThrown(propId: string): boolean {
  return db.get_from_prop_db(propId)?.useType === PROP_USE_TYPE.THROW;
}
