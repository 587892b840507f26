import type { XY } from '../../platform/math/points';
import type { Actor } from '../actors/Actor';
import { CTools_server } from '../runtime/CTools_server';
import type { GameController } from '../runtime/GameController';

interface Flight {
  uuid: number;
  /** None once it has landed. */
  throwItem: Actor | undefined;
  param: XY;
  outPos: XY;
  exeFunc: (() => void) | null | undefined;
  throwEndCallback: (() => void) | null | undefined;
  simulationTime: number;
  startPos: XY;
  endPos: Readonly<XY>;
  T: number;
  G: number;
}

/** Flies thrown items and shells along parabolas, each in a fixed time. */
export class SimulateParabolaSystem {
  throwInfos: Flight[] = [];
  private readonly direction: XY = { x: 0, y: 0 };

  constructor(readonly gameController: GameController) {}

  /** Answers the flight's id. The item moves with the next `update` and is destroyed where it lands. */
  createThrowItem(
    throwItem: Actor,
    exeFunc: (() => void) | null | undefined,
    throwEndCallback: (() => void) | null | undefined,
    startX: number,
    startY: number,
    endPos: Readonly<XY>,
    T = 0.5,
    G = 6000,
  ): number {
    const startPos = { x: startX, y: startY };
    // A flight without a length or a time lands in its first step.
    const param = T > 0 ? CTools_server.calcParabolaParam(startPos, endPos, T, G) : { x: 0, y: 0 };
    const uuid = this.gameController.gameContext.UUID.getUUID('SimulateParabolaSystem');
    this.throwInfos.push({
      uuid,
      throwItem,
      param: { x: param.x, y: param.y },
      outPos: { x: startX, y: startY },
      exeFunc,
      throwEndCallback,
      simulationTime: 0,
      startPos,
      endPos,
      T,
      G,
    });
    return uuid;
  }

  update(dt: number): void {
    for (let i = this.throwInfos.length - 1; i >= 0; i--) {
      const flight = this.throwInfos[i];
      if (!flight.throwItem) {
        this.throwInfos.splice(i, 1);
        continue;
      }
      flight.exeFunc?.();
      this.advance(flight, flight.throwItem, dt);
    }
  }

  /** The unit vector from the item to its landing point, until the next call; none for an unknown flight. */
  getDirectionToNextFrame(uuid: number): Readonly<XY> | undefined {
    const flight = this.throwInfos.find((info) => info.uuid === uuid);
    if (!flight) return undefined;
    const x = flight.endPos.x - flight.outPos.x;
    const y = flight.endPos.y - flight.outPos.y;
    const length = Math.sqrt(x * x + y * y) || 1;
    this.direction.x = x / length;
    this.direction.y = y / length;
    return this.direction;
  }

  /** Forgets all flights without landing them. */
  reset(): void {
    this.throwInfos = [];
  }

  private advance(flight: Flight, item: Actor, dt: number): void {
    const { outPos, startPos, endPos, param, T, G } = flight;
    flight.simulationTime += dt;
    if (T > 0) CTools_server.simulateParabola(outPos, startPos, param, flight.simulationTime, G);
    else Object.assign(outPos, { x: endPos.x, y: endPos.y });
    item.setPosition(outPos.x, outPos.y);
    if (T > 0 && flight.simulationTime <= T) return;
    flight.throwEndCallback?.();
    item.destroy();
    flight.throwItem = undefined;
  }
}
