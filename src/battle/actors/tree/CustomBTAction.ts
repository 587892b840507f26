/*
 * Lends the enter, execute and exit steps of an action to functions of the caller, each called
 * with the owner as its "this". A missing function is skipped. Only what exeFun answers decides
 * how long the action runs.
 */
import { BTAction } from './BTAction';
import { BTResult } from './BTResult';

export interface CustomSteps<T> {
  enterFun?: (this: T) => void;
  /** Answers whether to keep running; an action without it ends in the tick in which it starts. */
  exeFun?: (this: T, dt: number) => unknown;
  exitFun?: (this: T) => void;
}

export class CustomBTAction<T = unknown> extends BTAction {
  readonly enterFun: CustomSteps<T>['enterFun'];
  readonly exeFun: CustomSteps<T>['exeFun'];
  readonly exitFun: CustomSteps<T>['exitFun'];

  constructor(
    { enterFun, exeFun, exitFun }: CustomSteps<T>,
    private readonly owner: T,
  ) {
    super();
    this.enterFun = enterFun;
    this.exeFun = exeFun;
    this.exitFun = exitFun;
  }

  override enter(): void {
    this.enterFun?.call(this.owner);
  }

  override execute(dt: number): BTResult {
    // Any truthy answer means running, so a function that returns nothing ends the action.
    return this.exeFun?.call(this.owner, dt) ? BTResult.Running : BTResult.Ended;
  }

  override exit(): void {
    this.exitFun?.call(this.owner);
  }
}
