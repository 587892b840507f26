import type { Actor } from './Actor';

/** The automatic choice of a fighter: of the states offered in a step, the highest group wins. */
export class RankedStates<S extends number> {
  /** Offered since the last `begin`. */
  readonly canDoStates: S[] = [];
  /** When not empty, no other state can be offered. */
  limitChangeStates: readonly S[] = [];

  /** Groups, lowest first. A state in none of them is never chosen. */
  constructor(readonly stateExcuteOrders: readonly (readonly S[])[]) {}

  begin(): void {
    this.canDoStates.length = 0;
  }

  offer(state: S): void {
    const { limitChangeStates: only } = this;
    if (only.length === 0 || only.includes(state)) this.canDoStates.push(state);
  }

  /** The first offered of the highest group. */
  choose(): S | undefined {
    let best: S | undefined;
    let highest = -1;
    for (const state of this.canDoStates) {
      const order = this.getStateOrder(state);
      if (order <= highest) continue;
      highest = order;
      best = state;
    }
    return best;
  }

  /** The state's group, −1 without one. */
  getStateOrder(state: S): number {
    return this.stateExcuteOrders.findIndex((group) => group.includes(state));
  }
}

/** Requests the fighter's own choice, unless it is none or the state it is in. */
export function changeToAutoState(fighter: Actor & { getNextAutoState(): number | undefined }): void {
  const next = fighter.getNextAutoState();
  if (next !== undefined && next !== fighter.getFSMState()) fighter.setFSMState(next);
}
