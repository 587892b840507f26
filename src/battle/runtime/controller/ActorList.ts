/**
 * Actors in rising uuid, ready for the walks of every step. A change replaces the list, so a walk that is
 * under way ends on the list with which it began.
 */
export class ActorList<T extends { uuid: number }> {
  items: readonly T[] = [];

  add(actor: T): void {
    if (this.items.includes(actor)) return;
    const items = this.items.slice();
    let place = items.length;
    while (place > 0 && items[place - 1].uuid > actor.uuid) place--;
    items.splice(place, 0, actor);
    this.items = items;
  }

  delete(actor: T): void {
    if (this.items.includes(actor)) this.items = this.items.filter((other) => other !== actor);
  }

  clear(): void {
    this.items = [];
  }
}
