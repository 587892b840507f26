import { Actor } from '../../actors/Actor';
import type { FightActor } from '../../actors/fight/FightActor';
import type { Coupled, CoupledSkills } from '../../skills/CoupledSkills';
import { type Blow, fillBlow } from '../blow';

type Enter = () => void;
type Step = (dt: number) => void;

const nothing = (): void => {};

/**
 * What a skill or a prop puts on the field. It acts for its owner: every blow goes through the owner's
 * attack, so his attributes, skills and damage statistics apply.
 */
export abstract class LinkActor extends Actor {
  constructor(
    readonly actor: FightActor,
    parent: Actor['parent'],
    name = actor.name,
  ) {
    super(name, 'NONE', '0', parent, 0);
  }

  override loadBaseData(): void {
    this.category = 'NONE';
    this.type = 'DYNAMIC';
  }

  protected addState(id: number, enter: Enter | undefined, step: Step | undefined): void {
    this.FSM.rgState(id, enter ?? nothing, step ?? nothing, nothing, this);
  }

  /** Builds the nodes of a prefab; its first skeleton, if it has one, gives the clip times. */
  protected loadPrefab(prefabUrl?: string): void {
    const { name } = this;
    this.actorResData = { name, prefabUrl, components: [] };
    this.createResNode((node) => this.setSkeletonUrl(node, name, { outline: false }));
    this.setLogicSkeletonUrl(this.createLogicNode(), name);
  }

  /** An elemental blow of the owner: it never misses. */
  protected strike(target: FightActor, blow: Blow): void {
    this.actor.elementalAttackProcess(target, fillBlow(this.actor, blow));
  }

  /** The weakest enemy in reach of where this stands, or the nearest when `bLowHp` is false. */
  protected findEnemy(
    range: number,
    bInCamera = false,
    filter?: (enemy: FightActor) => boolean,
    bLowHp = true,
  ): FightActor | undefined {
    return this.controller.findAttackEnemy(this, range, 0, bInCamera, filter, bLowHp);
  }

  protected ownersSkill<Id extends keyof CoupledSkills>(logicId: Id): Coupled<Id> | undefined {
    return this.actor.skillSystem.getSkillByEntryLogicId(logicId);
  }
}
