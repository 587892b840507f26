import type { Actor } from './Actor';

/** The automatic choice of a fighter: of the states offered in a step, the highest group wins. */
export class RankedStates<S extends number> {
  /** When not empty, no other state can be offered. */
  limitChangeStates: readonly S[] = [];
  private readonly orders = new Map<S, number>();
  private best: S | undefined;
  private highest = -1;

  /** Groups, lowest first. A state in none of them is never chosen. */
  constructor(readonly stateExcuteOrders: readonly (readonly S[])[]) {
    stateExcuteOrders.forEach((group, order) => {
      for (const state of group) if (!this.orders.has(state)) this.orders.set(state, order);
    });
  }

  /** Forgets what was offered before. */
  begin(): void {
    this.best = undefined;
    this.highest = -1;
  }

  offer(state: S): void {
    const { limitChangeStates: only } = this;
    if (only.length > 0 && !only.includes(state)) return;
    const order = this.getStateOrder(state);
    if (order <= this.highest) return;
    this.highest = order;
    this.best = state;
  }

  /** The first state that was offered from the highest group. */
  choose(): S | undefined {
    return this.best;
  }

  /** The state's group, −1 without one. */
  getStateOrder(state: S): number {
    return this.orders.get(state) ?? -1;
  }
}

/** Puts the fighter into the state that it chooses itself, unless it is in it already. */
export function changeToAutoState(fighter: Actor & { getNextAutoState(): number | undefined }): void {
  const next = fighter.getNextAutoState();
  if (next !== undefined && next !== fighter.getFSMState()) fighter.setFSMState(next);
}
