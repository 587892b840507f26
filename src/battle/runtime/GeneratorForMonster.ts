/*
 * Puts out a number of monsters around a fixed point, driven by a state machine. While it waits,
 * each update compares the hero's x with its own; once the hero is there, a first delay runs, and
 * then making one monster and waiting a gap alternate until the amount is used up. The settings
 * come from the map record, and each new monster is handed to the controller, which also supplies
 * the hero.
 */
import { ACTOR_CATEGORY, ACTOR_TYPE, ATTRIBUTE } from '../../config/Const';
import { SFSM } from '../../core/flow/SFSM';
import { links } from '../../core/links';
import { Actor } from '../actors/Actor';
import type { FightActor } from '../actors/fight/FightActor';
import { MapActorFactory } from './MapActorFactory';
import type { MapActorRecord } from './RoomJson';

const STATE = { WAITTING: 0, FIRST_GAP: 1, GENERATING: 2, GAP: 3, END: 4 } as const;

/** Once the hero has come this far, it puts out monsters one after another. */
export class GeneratorForMonster extends Actor {
  // From its record: what it puts out, where, how many and how fast (seconds).
  _g_monsterPrefabPath: string | undefined;
  _g_monsterX: number | undefined;
  _g_monsterY: number | undefined;
  _g_monsterAmount: number | undefined;
  _g_monsterFirstGap: number | undefined;
  _g_monsterTimeGap: number | undefined;
  _g_monsterState: string | undefined;
  _g_monsterCategory: ACTOR_CATEGORY | undefined;
  _g_monsterId: string | undefined;
  _g_relateKey: string | undefined;
  /** Each of these replaces an attribute of every monster, unless it is 0. */
  monsterAttack = 0;
  monsterDefense = 0;
  monsterHp = 0;
  firstGap = 0;
  timeGap = 0;
  generatedAmount = 0;

  /**
   * Copies just the entries whose names start with `_g_`, so a setting must have the same name in
   * the record and in the field. One that is missing stays undefined, and its default is applied
   * where it is read.
   */
  takeRecord(record: MapActorRecord): void {
    const settings = Object.entries(record).filter(([name]) => name.startsWith('_g_'));
    Object.assign(this, Object.fromEntries(settings));
  }

  override loadBaseData(): void {
    this.category = ACTOR_CATEGORY.GENERATOR;
    this.type = ACTOR_TYPE.DYNAMIC;
  }

  override createFSM(): void {
    const { WAITTING, FIRST_GAP, GENERATING, GAP, END } = STATE;
    const idle = () => {};
    this.FSM = new SFSM();
    this.FSM.rgState(WAITTING, idle, idle, idle, this);
    this.FSM.rgState(FIRST_GAP, this.enterFirstGap, this.waitFirstGap, idle, this);
    this.FSM.rgState(GENERATING, this.generate, idle, idle, this);
    this.FSM.rgState(GAP, this.enterGap, this.waitGap, idle, this);
    this.FSM.rgState(END, idle, idle, idle, this);
    this.FSM.setNextState(WAITTING);
  }

  override update(dt: number): void {
    super.update(dt);
    const { role } = this.controller;
    // Only x counts, and only while waiting: a hero who turns back later stops nothing.
    if (this.getFSMState() === STATE.WAITTING && role && role.x >= this.x) this.skipWaiting();
  }

  /** Starts at once, or once more, wherever the hero is. */
  skipWaiting(): void {
    // Entering FIRST_GAP sets `generatedAmount` back to 0, so a call after END brings the full
    // amount again.
    this.setFSMState(STATE.FIRST_GAP);
  }

  isGenerateEnd(): boolean {
    return this.getFSMState() === STATE.END;
  }

  private enterFirstGap(): void {
    this.firstGap = this._g_monsterFirstGap ?? 0;
    this.generatedAmount = 0;
  }

  private waitFirstGap(dt: number): void {
    this.firstGap -= dt;
    if (this.firstGap <= 0) this.setFSMState(STATE.GENERATING);
  }

  private enterGap(): void {
    this.timeGap = this._g_monsterTimeGap ?? 0;
  }

  private waitGap(dt: number): void {
    // Time past the end is not carried over: a gap of 1 in steps of 0.4 ends at 1.2, and the next
    // one starts at its full length.
    this.timeGap -= dt;
    if (this.timeGap <= 0) this.setFSMState(STATE.GENERATING);
  }

  private generate(): void {
    // Counted before the monster is made, so a turn that yields none is still used up and END is
    // reached.
    this.generatedAmount++;
    const monster = MapActorFactory.createActor<FightActor>(
      this.createRecord(),
      this.parent,
      this.controller,
    );
    if (monster) {
      this.controller.mapActor(monster);
      if (this.monsterAttack) monster.updateBaseAttribute(ATTRIBUTE.ATTACK, this.monsterAttack);
      if (this.monsterDefense) monster.updateBaseAttribute(ATTRIBUTE.DEFENSE, this.monsterDefense);
      if (this.monsterHp) monster.updateBaseAttribute(ATTRIBUTE.HP, this.monsterHp);
    }
    // With an amount of 3, the counts 1 and 2 lead to GAP and 3 leads to END.
    this.setFSMState(this.generatedAmount < (this._g_monsterAmount ?? 0) ? STATE.GAP : STATE.END);
  }

  /**
   * Built anew for each monster, with offsets taken from the spawner: x 100 and `_g_monsterX` 50
   * give 150.
   */
  private createRecord(): MapActorRecord {
    const id = this._g_monsterId ?? '';
    return {
      uid: 0,
      category: this._g_monsterCategory ?? null,
      id,
      actorResData: { name: id, components: [], prefabUrl: this._g_monsterPrefabPath ?? null },
      x: this.x + (this._g_monsterX ?? 0),
      y: this.y + (this._g_monsterY ?? 0),
      scaleX: 1,
      scaleY: 1,
      width: 100,
      height: 100,
      anchorX: 0.5,
      anchorY: 0.5,
      zIndex: 0,
      // Older rooms name states in words that today's monsters do not know; the files hold no others.
      state: this._g_monsterState as unknown as MapActorRecord['state'],
    };
  }
}

declare module './controller/fieldClasses' {
  interface FieldClasses {
    GeneratorForMonster: typeof GeneratorForMonster;
  }
}
links.GeneratorForMonster = GeneratorForMonster;
