/*
 * Follows one dash at a time and turns its path into lightning. Each update asks isCanEnter
 * whether the dash is on: the first yes starts a record, the following updates add the distance
 * and collect the enemies touched, and the first no closes it. If the dash was long enough, each
 * collected enemy is then struck through the hero's strike skill. The record is reused for the
 * next dash.
 */
import { type MemberOf, numbers } from '../../../../config/enumerations';
import type { XY } from '../../../../platform/math/points';
import type { DamageFactor } from '../../../actors/fight/DamageFactor';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { GameController } from '../../../runtime/GameController';
import { QVMath } from '../../../runtime/QVMath';
import type { SkillBase } from '../../SkillBase';
import type { SkillProcess } from '../../SkillProcessSystem';

export const PROCESS_STATE = numbers({ NOT_START: 0, TRAVERSING: 1 });
export type PROCESS_STATE = MemberOf<typeof PROCESS_STATE>;

type Callback = (() => void) | undefined;

/** Watches one dash of another skill: lightning strikes all whom a long one has passed, once it is over. */
export class SkillBDLeiDianChuanYueProcess implements SkillProcess {
  skill: SkillBase | undefined;
  state: PROCESS_STATE = PROCESS_STATE.NOT_START;
  movedDis = 0;
  /** How long a dash must be to bring lightning. */
  needMoveDis = 300;
  damageFactor = 1;
  /** The entry of the dashing skill. */
  entryId = '';
  /** In the order in which they were met. */
  readonly passedEnemies: FightActor[] = [];
  readonly lastActorPos: XY = { x: 0, y: 0 };

  constructor(
    readonly controller: GameController,
    readonly actor: FightActor,
    readonly enterFunc: Callback,
    readonly exeFunc: Callback,
    readonly endFunc: Callback,
    readonly isCanEnter: () => boolean,
  ) {}

  setDamage(factor: number, entryId: string): void {
    this.damageFactor = factor;
    this.entryId = entryId;
  }

  onUpdate(_dt: number): void {
    const bDashing = this.isCanEnter();
    if (bDashing && this.state === PROCESS_STATE.NOT_START) this.start();
    if (this.state !== PROCESS_STATE.TRAVERSING) return;
    this.exeFunc?.();
    // Also runs on the update that finds the dash over, so the last stretch still counts before
    // end measures it.
    this.followActor();
    if (!bDashing) this.end();
  }

  private start(): void {
    this.enterFunc?.();
    this.passedEnemies.length = 0;
    this.state = PROCESS_STATE.TRAVERSING;
    this.movedDis = 0;
    // Without this the first step would include the way from where the previous dash ended.
    this.markPosition();
  }

  private markPosition(): void {
    this.lastActorPos.x = this.actor.x;
    this.lastActorPos.y = this.actor.y;
  }

  private followActor(): void {
    const { actor, lastActorPos, passedEnemies } = this;
    // Sums the steps, not the straight line: 200 out and 150 back make 350, which passes the 300
    // needed.
    this.movedDis += QVMath.distance(lastActorPos.x, lastActorPos.y, actor.x, actor.y);
    this.markPosition();
    for (const enemy of this.controller.enemies.items) {
      // An enemy is listed once, however long the overlap lasts, so one dash strikes it once.
      if (!enemy.rect.intersects(actor.rect) || passedEnemies.includes(enemy)) continue;
      if (enemy.isCanSearch()) passedEnemies.push(enemy);
    }
  }

  private end(): void {
    this.endFunc?.();
    this.state = PROCESS_STATE.NOT_START;
    // A dash that is too short leaves its list behind; start empties it.
    if (this.movedDis < this.needMoveDis) return;
    for (const enemy of this.passedEnemies) this.strike(enemy);
    this.passedEnemies.length = 0;
  }

  private strike(enemy: FightActor): void {
    // Looked up at the moment of striking; a hero without the strike skill brings no lightning.
    const hub = this.actor.skillSystem.getSkillByEntryLogicId('SKILL_BD_LEI_JI');
    const factors: DamageFactor[] = [
      { k: this.entryId, v: this.damageFactor },
      { k: 'SkillBDLeiDianChuanYue', v: this.controller.transforRatio, bStright: true },
    ];
    hub?.triggerLeiJi(enemy, factors);
  }
}
