/*
 * Sends a skull to an enemy and blows it up there. The state machine decides when to walk and when
 * to explode, while the behaviour tree does the walking and runs only in the `go_to_enemy` state.
 * The two meet in `chooseTarget`, which writes the goal for the path finding or, with no enemy
 * left, returns the skull to waiting. The explosion strikes once on entry, and the skull then
 * stays until its clip time is over.
 */
import { MAX_SEARCH_RANGE } from '../../../config/Const';
import { type MemberOf, numbers } from '../../../config/enumerations';
import type { XY } from '../../../platform/math/points';
import type { FightActor } from '../../actors/fight/FightActor';
import { CallbackAction } from '../../actors/tree/actions/CallbackAction';
import { BTPreconditionFun } from '../../actors/tree/BTPreconditionFun';
import { BTPrioritySelector } from '../../actors/tree/BTPrioritySelector';
import { BTSequence } from '../../actors/tree/BTSequence';
import { PathFindingAction } from '../../collision/navmesh/PathFindingAction';
import { LinkActor } from './LinkActor';

export const HUO_KU_LOU_STATE = numbers({ wait: 0, go_to_enemy: 1, boom: 2 });
export type HUO_KU_LOU_STATE = MemberOf<typeof HUO_KU_LOU_STATE>;

/**
 * The distance that sets the skull off; who gets hurt depends on `explodeRange`, which is set
 * separately.
 */
const BOOM_RANGE = 50;

/** A burning skull that walks to the weakest enemy and explodes against it. */
export class HuoKuLou extends LinkActor {
  factor = 0.3;
  explodeRange = 100;
  burnLayer = 0;
  boomTime = 0;
  readonly targetPos: XY = { x: 0, y: 0 };

  constructor(owner: FightActor, parent: LinkActor['parent']) {
    super(owner, parent, 'HuoKuLou');
  }

  override get moveSpeed(): number {
    return 300;
  }

  override playMovAnim(): void {
    this.setAnimation('move', false, 1, true);
  }

  setParam(factor: number, explodeRange: number, burnLayer: number): void {
    this.factor = factor;
    this.explodeRange = explodeRange;
    this.burnLayer = burnLayer;
  }

  override createFSM(): void {
    this.addState(HUO_KU_LOU_STATE.wait, this.inWait, this.exeWait);
    this.addState(HUO_KU_LOU_STATE.go_to_enemy, undefined, this.exeGoToEnemy);
    this.addState(HUO_KU_LOU_STATE.boom, this.inBoom, this.exeBoom);
  }

  override createAITree(): void {
    const isWalking = new BTPreconditionFun(() => this.getFSMState() === HUO_KU_LOU_STATE.go_to_enemy);
    this.root = new BTPrioritySelector('root').setTree([
      new BTSequence('go_to_enemy', 0, isWalking),
      [new CallbackAction(() => this.chooseTarget()), new PathFindingAction(this)],
    ]);
  }

  override loadRes(): void {
    this.loadPrefab('game/effRoleAtk/HuoKuLou');
    this.setFSMState(HUO_KU_LOU_STATE.wait);
  }

  /** The near edge of the target; one point, rewritten by each call. */
  findEnemyInFrontPos({ x, y, width }: FightActor): XY {
    // For a target at 400 that is 60 wide, a skull at 100 heads for 370 and a skull at 500 for
    // 430.
    this.targetPos.x = x + (x > this.x ? -width : width) / 2;
    this.targetPos.y = y;
    return this.targetPos;
  }

  private chooseTarget(): void {
    const enemy = this.findEnemy(MAX_SEARCH_RANGE);
    // The database gets the shared `targetPos` object itself, so a later call to
    // `findEnemyInFrontPos` also changes the stored goal.
    if (enemy) this.database!.setData('target', this.findEnemyInFrontPos(enemy));
    else this.setFSMState(HUO_KU_LOU_STATE.wait);
  }

  private inWait(): void {
    this.setAnimation('idle', true, 1, true);
    this.gameContext.mgrSound_play('self_exploding_skeleton');
  }

  private exeWait(): void {
    if (this.findEnemy(MAX_SEARCH_RANGE)) this.setFSMState(HUO_KU_LOU_STATE.go_to_enemy);
  }

  private exeGoToEnemy(): void {
    // Any enemy within reach will do, not just the one being walked to, so the skull can go off on
    // its way.
    if (this.findEnemy(BOOM_RANGE)) this.setFSMState(HUO_KU_LOU_STATE.boom);
  }

  private inBoom(): void {
    const { actor, burnLayer } = this;
    // The value returned for the clip becomes the countdown that `exeBoom` uses to remove the
    // skull.
    this.boomTime = this.setAnimation('atk', true, 1, false);
    this.showExplosion();
    // Runs in the enter method, so each enemy found is struck once, however long the clip lasts.
    for (const enemy of this.controller.getEnemiesByRange(this.position, this.explodeRange, false)) {
      if (!enemy.isCanSearch()) continue;
      this.strike(enemy, {
        key: 'HuoKuLou_inBoom',
        factor: this.factor,
        origin: 'FIRE_SKELETON',
        element: 'FIRE',
      });
      actor.addAbnormalDebuffToEnemy('BURN', enemy, burnLayer);
    }
  }

  private exeBoom(dt: number): void {
    this.boomTime -= dt;
    if (this.boomTime <= 0) this.destroy();
  }

  private showExplosion(): void {
    const { actor } = this;
    const effect = this.spineEffect({
      prefab: 'game/effRoleAtk/HuoKuLouAtk',
      anim: 'atk',
      loop: false,
      animSpeed: actor.RAPID,
    });
    // The explosion is mirrored by the owner's facing, not by the direction in which the skull
    // walked.
    if (effect) effect.scaleX = actor.forward;
    this.gameContext.mgrSound_play('explosive');
  }
}
