import { type MemberOf, numbers } from '../../../config/enumerations';
import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import { MonsterBase } from '../../actors/monsters/MonsterBase';
import type { NormalMonster } from '../../actors/monsters/NormalMonster';
import { CallbackAction } from '../../actors/tree/actions/CallbackAction';
import { BTPreconditionFun } from '../../actors/tree/BTPreconditionFun';
import { BTSequence } from '../../actors/tree/BTSequence';
import { PathFindingAction } from '../../collision/navmesh/PathFindingAction';

export const SHEEP_STATE = numbers({ move: 0, idle: 1, revert: 2 });
export type SHEEP_STATE = MemberOf<typeof SHEEP_STATE>;

const ANIMAL = 'game/effProp/prop13';
/** How far it strays from where the monster stood. */
const STRAY = 50;

/**
 * The harmless animal that a hidden monster has been turned into. It takes the monster's hits, and in the
 * end the monster stands where the animal was.
 */
export class Sheep extends MonsterBase {
  /** Seconds until the animal turns back into the monster. */
  life = 0;
  oldPos = { x: 0, y: 0 };
  readonly targetPos = { x: 0, y: 0 };
  /** Seconds of rest between two walks. */
  idleDuration = 1;
  passedIdleTime = 0;

  constructor(
    readonly actor: NormalMonster,
    parent: FightActor['parent'],
  ) {
    super(actor.name, 'MONSTER', '0', parent, 0);
  }

  override get moveSpeed(): number {
    return 30;
  }

  override loadBaseData(): void {
    super.loadBaseData();
    const { actor } = this;
    this.setBaseAttribute(actor.getBaseAttribute()!);
    // The hit points are taken over directly, so that this counts as no healing.
    this._hp = actor.hp;
    this._lastMaxHp = this.HP;
    this.setPosition(actor.x, actor.y);
  }

  override createFSM(): void {
    const nothing = (): void => {};
    this.FSM.rgState(SHEEP_STATE.move, nothing, (dt) => void this.isTimeUp(dt), nothing, this);
    this.FSM.rgState(SHEEP_STATE.idle, this.inIdle, this.exeIdle, nothing, this);
    this.FSM.rgState(SHEEP_STATE.revert, this.inRevert, nothing, nothing, this);
  }

  override createAITree(): void {
    const isMoving = new BTPreconditionFun(() => this.getFSMState() === SHEEP_STATE.move);
    this.root = new BTSequence('root').setTree([
      new BTSequence('go_to_pos', 0, isMoving),
      [
        new CallbackAction(() => this.chooseTarget()),
        new PathFindingAction(this),
        new CallbackAction(() => this.setFSMState(SHEEP_STATE.idle)),
      ],
    ]);
  }

  override loadRes(): void {
    const { name } = this;
    const kind = this.gameContext.qvMath.random('变身') < 0.5 ? 'pig' : 'sheep';
    this.actorResData = { name, prefabUrl: `${ANIMAL}_${kind}`, components: [] };
    this.createResNode((node) => this.setSkeletonUrl(node, name, { outline: false }));
    this.setLogicSkeletonUrl(this.createLogicNode(), name);
  }

  start(): void {
    this.oldPos = { x: this.x, y: this.y };
    this.setFSMState(SHEEP_STATE.move);
  }
  setLife(seconds: number): void {
    this.life = seconds;
  }

  override isCanSearch(): boolean {
    return this.getFSMState() !== SHEEP_STATE.revert;
  }
  /** No animal is turned into another one. */
  override becomeSheep(): void {}
  override getAttack(): number {
    return 0;
  }
  override playMovAnim(): void {
    this.setAnimation('move', false, 1, true);
  }

  /** The monster's hit points follow the animal's. */
  protected override loseHp(fightParams: FightParams): void {
    super.loseHp(fightParams);
    this.actor.hp = this.hp;
  }
  /** Its death is a kill for the potion alone: the attacker's other skills do not hear of it. */
  protected override answerHit(attacker: FightActor): void {
    if (!this.bDead) return;
    attacker.skillSystem.getSkillByEntryLogicId('PROP_HUAN_XING_YAO_SHUI')?.onKillAfterEffect(this);
    this.setFSMState(SHEEP_STATE.revert);
  }

  private chooseTarget(): void {
    const { qvMath } = this.gameContext;
    const { x, y } = this.oldPos;
    this.targetPos.x = qvMath.random_a2b(x - STRAY, x + STRAY, '羊move');
    this.targetPos.y = qvMath.random_a2b(y - STRAY, y + STRAY, '羊move');
    this.database!.setData('target', this.targetPos);
  }

  private isTimeUp(dt: number): boolean {
    this.life -= dt;
    if (this.life > 0) return false;
    this.setFSMState(SHEEP_STATE.revert);
    return true;
  }

  private inIdle(): void {
    this.setAnimation('idle', true, 1, true);
    this.passedIdleTime = 0;
  }

  private exeIdle(dt: number): void {
    if (this.isTimeUp(dt)) return;
    this.passedIdleTime += dt;
    if (this.passedIdleTime >= this.idleDuration) this.setFSMState(SHEEP_STATE.move);
  }

  private inRevert(): void {
    const { x, y } = this;
    const { actor } = this;
    this.destroy();
    this.spineEffect({ prefab: ANIMAL, pos: { x, y }, anim: 'skill', loop: false });
    actor.setPosition(x, y);
    actor.revert();
  }
}
