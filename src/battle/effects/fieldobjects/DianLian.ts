/*
 * Deals an electric blow to a fighter and hands it on to others near that fighter, drawing a
 * stretched chain for each jump. One call to `triggerElectricChain` runs the whole series at once,
 * since `passOn` calls it again for the next fighter. `passCount` limits the series and is set
 * back only by `reset`. The drawn chains outlast the call and need `update` to follow their
 * fighters.
 */
import { LIFE_EFFECT_MODE, VEC2_RIGHT } from '../../../config/Const';
import type { XY } from '../../../platform/math/points';
import type { Actor } from '../../actors/Actor';
import type { FightActor } from '../../actors/fight/FightActor';
import { CTools_server } from '../../runtime/CTools_server';
import type { GameController } from '../../runtime/GameController';
import { QVMath } from '../../runtime/QVMath';
import { fillBlow } from '../blow';

/** The drawn chain's length in its prefab. */
const PREFAB_LENGTH = 440;

interface Chain {
  effect: Actor;
  from: FightActor;
  to: FightActor;
}

/** An electric blow that jumps from fighter to fighter. */
export class DianLian {
  passCount = 0;
  generatedElectricChains: Chain[] = [];

  constructor(
    readonly actor: FightActor,
    readonly controller: GameController,
    readonly triggerRange: number,
    readonly electricChainFactor: number,
  ) {}

  reset(): void {
    this.passCount = 0;
  }

  triggerElectricChain(from: FightActor, to: FightActor): void {
    // The blow is passed on inside this call, so the two skills below fire in reverse order: in a
    // series from A to B to C, they fire for C before B.
    this.generateElectricChain(from, to);
    this.actor.skillSystem.getSkillByEntryLogicId('SKILL_BD_HUO_HUA_SAI')?.triggerElectricSpark(to);
    this.actor.skillSystem.getSkillByEntryLogicId('SKILL_BD_BI_LEI_ZHEN')?.triggerLeiJi(to);
  }

  generateElectricChain(from: FightActor, to: FightActor): void {
    this.show(from, to);
    to.electricChainTransferCount++;
    const blow = fillBlow(this.actor, {
      key: 'DianLian',
      factor: this.electricChainFactor,
      element: 'ELECTRIC',
    });
    this.actor.elementalAttackProcess(to, blow);
    this.passOn(to);
  }

  /** Keeps the drawn chains between their fighters. */
  update(_dt: number): void {
    const chains = this.generatedElectricChains;
    // Runs backwards, because `splice` shifts the later entries and a forward loop would skip one.
    for (let i = chains.length - 1; i >= 0; i--) {
      if (chains[i].effect._bDestoryed) chains.splice(i, 1);
      else stretch(chains[i]);
    }
  }

  private passOn(from: FightActor): void {
    const pass = this.actor.skillSystem.getSkillByEntryLogicId('SKILL_BD_DIAN_LIAN_CHUAN_DI');
    if (!pass) return;
    const near = this.controller.getEnemiesByRange(
      from.position,
      this.triggerRange,
      false,
      (enemy) => enemy !== from,
    );
    if (!near.length) return;
    // Highest priority first: 1, 3, 2 picks 3. If the skill refuses that one, the series ends
    // without trying the others.
    const [next] = near.sort((a, b) => b.electricChainTransferPriority - a.electricChainTransferPriority);
    if (!pass.isCanPass(this.passCount, next.isInAbnormal('ELECTRIFY'))) return;
    this.passCount++;
    this.triggerElectricChain(from, next);
  }

  private show(from: FightActor, to: FightActor): void {
    this.actor.gameContext.mgrSound_play('electric_chain');
    const effect = from.spineEffect({
      prefab: 'game/effRune/dianLian',
      category: 'ROLE',
      life: 0.1,
      mode: LIFE_EFFECT_MODE.NONE,
    });
    if (effect) this.generatedElectricChains.push({ effect, from, to });
    // Places the new chain at once instead of leaving it unstretched until the next step.
    this.update(0);
  }
}

function stretch({ effect, from, to }: Chain): void {
  const start = bodyOf(from);
  const end = bodyOf(to);
  effect.setPosition(start.x, start.y);
  // Fighters 220 apart give a scale of 0.5.
  effect.scaleX = QVMath.distance(start.x, start.y, end.x, end.y) / PREFAB_LENGTH;
  effect.angle = CTools_server.getAngleBetweenDirectionAndCompareDir(start, end, VEC2_RIGHT);
  effect.zIndex = from.zIndex + (end.y > start.y ? -1 : 1);
}

function bodyOf(fighter: FightActor): XY {
  const { x, y, height, forward } = fighter;
  const socket = fighter.getSocketNode('body');
  // Without a usable socket the chain ends at half the fighter's height; otherwise the socket's x
  // is mirrored by the facing.
  if (!socket || (!socket.x && !socket.y)) return { x, y: y + height / 2 };
  return { x: x + forward * socket.x, y: y + socket.y };
}
