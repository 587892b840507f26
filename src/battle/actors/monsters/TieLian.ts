import type { XY } from '../../../platform/math/points';
import type { DrawnChild } from '../../effects/drawnParts';
import type { LogicNode } from '../../runtime/LogicNode';
import { LogicTransform } from '../../runtime/LogicTransform';

const ORIGIN: Readonly<XY> = { x: 0, y: 0 };

/** The chain on a boss's arm. Its headless node is what counts; the drawn one follows it when there is one. */
export class TieLian {
  private logicChild: LogicNode | undefined;
  private drawnChild: DrawnChild | undefined;
  private drawnHook: DrawnChild | undefined;

  setLogicChild(child: LogicNode | null): void {
    this.logicChild = child ?? undefined;
  }
  /** The drawn chain arrives late, whenever it has loaded. */
  setDrawnChild(child: DrawnChild | undefined, hook?: DrawnChild): void {
    this.drawnChild = child;
    this.drawnHook = hook;
    const { active, x, y, angle, height } = this;
    if (child) Object.assign(child, { active, x, y, angle, height });
    if (hook) hook.y = height;
  }

  get active(): boolean {
    return this.logicChild?.active ?? false;
  }
  set active(active: boolean) {
    if (this.logicChild) this.logicChild.active = active;
    if (this.drawnChild) this.drawnChild.active = active;
  }

  get x(): number {
    return this.logicChild?.position.x ?? 0;
  }
  set x(x: number) {
    this.logicChild?.setPosition(x, this.y);
    if (this.drawnChild) this.drawnChild.x = x;
  }
  get y(): number {
    return this.logicChild?.position.y ?? 0;
  }
  set y(y: number) {
    this.logicChild?.setPosition(this.x, y);
    if (this.drawnChild) this.drawnChild.y = y;
  }

  /** In degrees. */
  get angle(): number {
    return this.logicChild?.angle ?? 0;
  }
  set angle(degrees: number) {
    if (this.logicChild) this.logicChild.angle = degrees;
    if (this.drawnChild) this.drawnChild.angle = degrees;
  }

  /** The chain's length; the hook hangs at its end. */
  get height(): number {
    return this.logicChild?.getComponent(LogicTransform)?.height ?? 0;
  }
  set height(height: number) {
    const transform = this.logicChild?.getComponent(LogicTransform);
    if (transform) transform.height = height;
    if (this.drawnChild) this.drawnChild.height = height;
    this.children[0]?.setPosition(0, height);
    if (this.drawnHook) this.drawnHook.y = height;
  }

  /** The first is the hook. */
  get children(): readonly LogicNode[] {
    return this.logicChild?.children ?? [];
  }
  get bHasHook(): boolean {
    return this.children.length > 0;
  }

  /** These two answer in the coordinates of the field. */
  locateHook(out: XY): XY {
    return this.children[0].convertToWorldSpaceAR(ORIGIN, out);
  }
  locateHookCentre(out: XY): XY {
    const [hook] = this.children;
    return (hook.getChildByName('gouCenter') ?? hook).convertToWorldSpaceAR(ORIGIN, out);
  }
}
