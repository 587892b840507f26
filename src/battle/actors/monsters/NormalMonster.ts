/*
 * Runs a monster on two cooperating parts: a state machine that decides what it is doing, and
 * behaviour branches that play the clips and moves for the current state. In `wait`, `go_to_role`
 * and `wait_boss_show` each step asks `getNextAutoState` for the highest-ranked state that now
 * applies. Other states, such as a fall or a flinch, last until their branch asks for the next
 * one. Both parts share the gauges, the cooldown in `attackGap` and the walking goal. Once `dead`
 * has been requested, no other state is accepted.
 */
import {
  type CONTROL_STATE,
  GAME_MODE,
  MONSTER_STATE,
  type PROP_SHOOT_CATEGORY,
} from '../../../config/Const';
import type { XY } from '../../../platform/math/points';
import { PathFindingAction } from '../../collision/navmesh/PathFindingAction';
import type { ActorState } from '../Actor';
import type { FightActor } from '../fight/FightActor';
import { changeToAutoState, RankedStates } from '../RankedStates';
import { DelayAction } from '../tree/actions/DelayAction';
import { PauseAction } from '../tree/actions/PauseAction';
import type { BTNode, BTNodeList } from '../tree/BTNode';
import { BTParallel, ParallelFunction } from '../tree/BTParallel';
import { BTSequence } from '../tree/BTSequence';
import { type ClipOptions, countDownTo, playClip } from '../tree/clipSteps';
import { askState, branchWhile, runWhile, stateBranch, step } from '../tree/steps';
import { CLIP_END, MainMonsterBase } from './MainMonsterBase';
import { PetReveal } from './PetReveal';

const {
  hide,
  appear,
  wait,
  go_to_role,
  atk,
  down,
  down_idle,
  stand,
  counter,
  repel,
  dead,
  sheep,
  explode_pet,
  skill,
  wait_boss_show,
  wait_show_boss_ui,
  player_firing_range_wait,
} = MONSTER_STATE;

/** Every ordinary monster, elite and stage boss. */
export class NormalMonster extends MainMonsterBase {
  /** Entry id of the skill being cast, "" for none; its own branch runs while the state is `skill`. */
  curSkillId = '';
  /**
   * Raised by a request for `dead`, not by running out of life, so a boss in `explode_pet` does
   * not have it set by that state.
   */
  bSetDead = false;
  /** Where the monster walks to. The running path reads this object, so its goal moves with the enemy. */
  readonly targetPos = { x: 0, y: 0 };

  /** How far a knocked-down monster slides, and how much faster than the mean it starts. */
  breakDis = 100;
  firstMoveSpeedScale = 2;
  breakDuration = 0;
  /** Units a second at the end and at the start of the slide. */
  breakMoveSpeedRange: number[] = [];
  bBreakRight = true;
  breakMovedTime = 0;

  /**
   * Later rows outrank earlier ones: if both `atk` and `skill` are offered, `skill` is chosen.
   */
  private readonly ranked = new RankedStates<MONSTER_STATE>([
    [wait],
    [go_to_role],
    [atk],
    [skill],
    [wait_boss_show],
  ]);

  private readonly states: Readonly<Record<MONSTER_STATE, ActorState>> = {
    [hide]: {
      enter: () => {
        this.opacityScale = 0;
        this.setFSMState(appear);
      },
    },
    [appear]: {},
    [wait]: {
      enter: () => {
        this.opacityScale = 1;
        // The idle clip starts only if the monster will really stay here; otherwise it would flash
        // up for a moment before the next state's clip.
        if (this.getNextAutoState() === wait) this.playIdleAnim();
      },
      step: () => this.autoChangeNextState(),
    },
    [go_to_role]: { step: () => this.autoChangeNextState() },
    [atk]: {
      // This runs however the attack ends, also when a hit interrupts it, so neither an open
      // stance nor its effects outlast it.
      leave: () => {
        this.endStance();
        this.attackEffects.clear();
      },
    },
    [down]: {
      step: (dt) => this.slide(dt),
      leave: () => {
        // Without the reset the next fall would count as already slid, and `slide` would return at
        // once.
        this.breakMovedTime = 0;
      },
    },
    [down_idle]: {},
    [stand]: {},
    [counter]: {},
    [repel]: {},
    [dead]: {
      enter: () => {
        this.opacityScale = 1;
      },
    },
    [sheep]: {
      enter: () => {
        this.opacityScale = 0;
        // Resistance shortens the transformation: a life of 4 s at resistance 0.25 lasts 3 s. The
        // monster itself stays invisible until `wait` restores its opacity.
        this.controller.addSheep(this, this.sheepLife * (1 - this.CONTROL_RESISTANCE));
      },
    },
    [explode_pet]: {},
    [skill]: {
      enter: () => {
        // The skill is looked up again, because the choice that led here kept only the state. If
        // none is ready any more, the monster goes back to `wait`.
        this.curSkillId = this.findReadySkill() ?? '';
        if (!this.curSkillId) this.setFSMState(wait);
      },
      leave: () => {
        this.curSkillId = '';
      },
    },
    [wait_boss_show]: {
      enter: () => this.playIdleAnim(),
      step: () => this.autoChangeNextState(),
    },
    [wait_show_boss_ui]: {
      enter: () => {
        this.opacityScale = 0;
      },
    },
    [player_firing_range_wait]: { enter: () => this.playIdleAnim() },
  };

  override createFSM(): void {
    this.registerStates(this.states);
  }

  /** A monster that was told to die takes no other state. */
  override setFSMState(state: number): void {
    // The flag goes up before the change itself, so a state requested while `dead` is being
    // entered is already refused.
    if (state === dead) this.bSetDead = true;
    else if (this.bSetDead) return;
    super.setFSMState(state);
  }

  /** Called at the end of a transformation. */
  revert(): void {
    // A monster that died while transformed must not start waiting again.
    if (!this.bDead) this.setFSMState(wait);
  }

  /** A control ends the skill that the monster casts. */
  override onAddControlBefore(state: CONTROL_STATE, attacker: FightActor): boolean {
    if (this.getFSMState() === skill) this.setFSMState(wait);
    return super.onAddControlBefore(state, attacker);
  }

  playIdleAnim(): void {
    this.setAnimation('idle', false, 1, true);
  }

  // Choice.

  getNextAutoState(): MONSTER_STATE {
    const { ranked } = this;
    ranked.begin();
    ranked.offer(wait);
    if (this.isAuto()) {
      const enemy = this.findEnemy();
      // Within reach but cooling down, the monster offers `wait` and not `go_to_role`, so it holds
      // its place instead of walking on.
      if (enemy && this.isCanAtk(enemy)) ranked.offer(this.isInAtkCd() ? wait : atk);
      else if (enemy && this.bCanMove) ranked.offer(go_to_role);
      // A ready skill is offered even when no enemy is in reach, and it outranks a plain attack.
      if (this.findReadySkill() !== undefined) ranked.offer(skill);
    }
    if (this.controller.isShowingBoss()) ranked.offer(wait_boss_show);
    // There is a result in every case, because `wait` is offered unconditionally above.
    return ranked.choose()!;
  }

  autoChangeNextState(): void {
    changeToAutoState(this);
  }

  /** Whether the monster acts by itself. */
  isAuto(): boolean {
    const { controller } = this;
    // In the training ground a switch decides, and a missing system counts as off; elsewhere
    // monsters act once the fight has started.
    return controller.MODE === GAME_MODE.FIRING_RANGE
      ? !!controller.firingRangeSystem?.monsterAtkAuto
      : controller.bStartFight;
  }

  isCanAtk(enemy: FightActor): boolean {
    const { controller } = this;
    return (
      controller.calcFightActorDis(this, enemy) <= this.RANGE &&
      controller.isInSearchAngle(this, enemy, this.prefabConfig.SEARCH_ANGLE)
    );
  }

  isInAtkCd(): boolean {
    return this.attackGap > 0;
  }

  getStateOrder(state: MONSTER_STATE): number {
    return this.ranked.getStateOrder(state);
  }

  /** The first of the prefab's skills that may start now. */
  private findReadySkill(): string | undefined {
    // The order of the list is the priority, and a prefab without a list simply has no skills.
    for (const entryId of this.prefabConfig.entryIds ?? []) {
      if (this.skillSystem.getSkillByEntryId(entryId)?.isCanTrigger()) return entryId;
    }
    return undefined;
  }

  // Behaviour.

  protected override createBranches(): BTNode[] {
    // Time on the ground is fixed when the branches are made: 2 s at resistance 0.25 gives 1.5 s,
    // and a later change of the resistance does not alter it.
    const downS = this.breakToughnessTime * (1 - this.ABNORMAL_RESISTANCE);
    // Both kinds of attack share the state `atk`, so the category decides which of the two
    // branches runs.
    const attacks = (how: PROP_SHOOT_CATEGORY) => () => this.isInAtk() && this.shootCategory === how;
    return [
      stateBranch(this, 'appear', appear, this.createAppearance()),
      stateBranch(this, 'goToRole', go_to_role, this.createWalk()),
      branchWhile('atk_melee', attacks('MELEE'), this.createMeleeAttack()),
      branchWhile('atk_range', attacks('RANGE'), this.createRangeAttack()),
      stateBranch(this, 'down', down, [
        step(() => this.beginFall()),
        countDownTo(this, CLIP_END),
        this.play('down2'),
        countDownTo(this, CLIP_END),
        askState(this, down_idle),
      ]),
      stateBranch(this, 'downidle', down_idle, [
        this.play('downidle', { loop: true }),
        new DelayAction(downS, downS, this.gameContext),
        askState(this, stand),
      ]),
      stateBranch(this, 'stand', stand, [
        this.play('stand'),
        countDownTo(this, CLIP_END),
        step(() => {
          // Both gauges are refilled only after the standing clip, so a monster on its way up has
          // not yet got its strength back.
          this.toughness = this.TOUGHNESS;
          this.balanceValue = this.BALANCE;
          this.setFSMState(go_to_role);
        }),
      ]),
      stateBranch(this, 'counter', counter, this.createFlinch('stanceValue', 'STANCE')),
      stateBranch(this, 'repel', repel, this.createFlinch('balanceValue', 'BALANCE')),
      stateBranch(this, 'explode_pet', explode_pet, [
        step(() => new PetReveal(this).start()),
        new PauseAction(this),
      ]),
    ];
  }

  private play(clip: string, options?: ClipOptions): BTNode {
    return step(() => playClip(this, this, clip, options));
  }

  private createAppearance(): BTNodeList {
    return [
      step(() => {
        this.opacityScale = 1;
        this.appearDuration = this.appearLeftDuration = playClip(this, this, 'appear', { force: true });
        this.gameContext.mgrSound_play('wakeUp');
      }),
      countDownTo(this, CLIP_END, (dt) => {
        this.appearLeftDuration -= dt;
      }),
      askState(this, go_to_role),
    ];
  }

  /** Straight to the place beside the enemy, wherever that moves. */
  private createWalk(): BTNodeList {
    // The first aim sets the goal before path finding starts. The parallel part then keeps aiming
    // while the path runs, and ends when either of its two children does.
    return [
      new BTSequence('callback', 1),
      [step(() => this.aimAtEnemy())],
      new BTParallel('walk', 1, ParallelFunction.Or),
      [runWhile(() => this.aimAtEnemy()), new PathFindingAction(this)],
    ];
  }

  private aimAtEnemy(): boolean {
    const enemy = this.findEnemy();
    if (!enemy) {
      this.setFSMState(wait);
      // False ends the walk; `wait` has been requested just before, so the monster does not stay
      // in a walking state without a goal.
      return false;
    }
    this.face(enemy);
    this.walkTo(this.controller.findEnemyInFrontPos(this, enemy));
    return true;
  }

  /** Sets the goal of the `PathFindingAction` that runs next. */
  walkTo({ x, y }: Readonly<XY>): void {
    this.targetPos.x = x;
    this.targetPos.y = y;
    this.database!.setData('target', this.targetPos);
  }

  /** While the monster flinches, its attack's cooldown runs down twice as fast. */
  private createFlinch(gauge: 'stanceValue' | 'balanceValue', full: 'STANCE' | 'BALANCE'): BTNodeList {
    return [
      this.play('hit', { force: true }),
      countDownTo(this, CLIP_END, (dt) => {
        this.attackGap -= dt;
      }),
      step(() => {
        // The broken gauge stays empty until the clip has ended. `gauge` and `full` must name the
        // same pair, or it would be refilled to the wrong maximum.
        this[gauge] = this[full];
        this.setFSMState(wait);
      }),
    ];
  }

  private beginFall(): void {
    const enemy = this.findEnemy();
    this.breakDuration = playClip(this, this, 'down1');
    // It falls away from the enemy: to the right if it stands right of it. With no enemy in sight
    // it falls backwards, against its facing.
    this.bBreakRight = enemy ? this.x > enemy.x : this.forward < 0;
    // For 100 units in a clip of 0.5 s the mean is 200 a second, so the slide starts at 400 and
    // ends at 0. A clip length of zero would make this infinite, but `slide` then returns before
    // using it.
    this.breakMoveSpeedRange = [0, (this.breakDis / this.breakDuration) * this.firstMoveSpeedScale];
  }

  /** The monster slides away from the enemy, slower and slower, until the first clip of the fall ends. */
  private slide(dt: number): void {
    const { breakDuration, breakMovedTime, breakMoveSpeedRange, bBreakRight, x, y } = this;
    if (this.prefabConfig.bHitAndDownBanMove || breakMovedTime >= breakDuration) return;
    const [last, first] = breakMoveSpeedRange;
    // Speed drops in a straight line with the time slid: from 400, halfway through the clip it is
    // 200. That keeps the total close to `breakDis`.
    const speed = last + ((first - last) * (breakDuration - breakMovedTime)) / breakDuration;
    this.moveIfSafe(x + (bBreakRight ? speed : -speed) * dt, y);
    // Time counts even if the move was refused, so a monster against a wall does not slide longer.
    this.breakMovedTime += dt;
  }

  override update(dt: number): void {
    super.update(dt);
    // The base update may have destroyed the monster, and nothing below may then touch it.
    if (this._bDestoryed) return;
    // This is asked again in every update while the monster is dead, so `tryDead` has to bear
    // repeated calls.
    if (this.bDead) this.tryDead();
    if (this.attackGap > 0) this.attackGap -= dt;
    if (!this.isInBreakToughness()) this.recoverToughness(dt);
  }
}
