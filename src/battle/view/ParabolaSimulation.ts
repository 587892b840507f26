/*
 * Repeats a throw from a start marker to an end marker, with an explosion at the end of each
 * flight. Every update first checks whether the markers, time or gravity changed, then whether the
 * bomb's prefab did, and only then moves the bomb along the curve. CTools_server computes both the
 * curve and the points on it, so the preview follows the same formulas as other users of those
 * functions.
 */
import { Timer } from '../../core/flow/Timer';
import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';
import { ccInstantiate } from '../../platform/engine/instantiate';
import type { Prefab } from '../../platform/engine/Prefab';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { stored } from '../../platform/engine/stored';
import type { XY } from '../../platform/math/points';
import { CTools_server } from '../runtime/CTools_server';

const BOOM_S = 0.6;

/** Shows a throw between two markers again and again, for whoever tunes its time and gravity. */
export class ParabolaSimulation extends Component {
  @stored root: SceneNode | null = null;
  @stored bombPrefab: Prefab | null = null;
  @stored boomEffPrefab: Prefab | null = null;
  @stored startPosNode: SceneNode | null = null;
  @stored endPosNode: SceneNode | null = null;
  @stored T = 3;
  @stored G = 320;
  simulationTime = 0;
  private bomb: SceneNode | null = null;
  private bombUUID: string | undefined;
  private readonly startPos: XY = { x: 0, y: 0 };
  private param: XY = { x: 0, y: 0 };
  private readonly outPos: XY = { x: 0, y: 0 };
  /**
   * The settings of the running curve joined into one string, which makes a change of any of them
   * easy to notice.
   */
  private tuned = '';

  override update(dt: number): void {
    const { root, startPosNode, endPosNode } = this;
    if (!root || !startPosNode || !endPosNode) return;
    // Has to come before the bomb is made, since a new bomb is put at the start position set here.
    this.retune(startPosNode.position, endPosNode.position);
    if (this.bombPrefab?.uuid !== this.bombUUID) this.makeBomb(root);
    this.simulationTime += dt;
    CTools_server.simulateParabola(this.outPos, this.startPos, this.param, this.simulationTime, this.G);
    this.bomb?.setPosition(this.outPos.x, this.outPos.y);
    if (this.simulationTime <= this.T) return;
    if (this.boomEffPrefab) this.boom(root, this.boomEffPrefab);
    // The overshoot is carried into the next throw: with T at 3, a time of 3.02 goes on at 0.02.
    this.simulationTime %= this.T;
  }

  /**
   * Any change restarts the throw from the beginning, so a curve is never continued with the
   * elapsed time of another one.
   */
  private retune(start: Readonly<XY>, end: Readonly<XY>): void {
    const tuned = [start.x, start.y, end.x, end.y, this.T, this.G].join();
    if (tuned === this.tuned) return;
    this.tuned = tuned;
    this.startPos.x = start.x;
    this.startPos.y = start.y;
    this.param = CTools_server.calcParabolaParam(start, end, this.T, this.G);
    this.simulationTime = 0;
    console.log('param:', this.param.x, this.param.y);
  }

  private makeBomb(root: SceneNode): void {
    // Remembered even when there is no prefab, so an emptied field removes the bomb once and not
    // at each update.
    this.bombUUID = this.bombPrefab?.uuid;
    this.bomb?.destroy();
    this.bomb = null;
    // Takes away every child, explosions still playing too, so root should hold nothing but what
    // is made here.
    root.removeAllChildren();
    if (!this.bombPrefab) return;
    this.bomb = ccInstantiate(this.bombPrefab);
    root.addChild(this.bomb);
    this.bomb.setPosition(this.startPos.x, this.startPos.y);
  }

  private boom(root: SceneNode, prefab: Prefab): void {
    const effect = ccInstantiate(prefab);
    root.addChild(effect);
    effect.setPosition(this.outPos.x, this.outPos.y);
    Timer.callLater(BOOM_S, () => effect.destroy(), effect);
  }
}

registerComponent('ParabolaSimulation', ParabolaSimulation);
