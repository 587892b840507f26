/** The place of one key in the order of walking; without a value once that has been removed. */
export interface Place<T> {
  readonly key: string;
  value: T | undefined;
}

const MAX_INDEX = 0xffff_fffe;

/**
 * A map whose walks keep the order of a record's keys: whole numbers ascending, then the others as they
 * were stored. The order is always ready, so that a walk lists and allocates nothing:
 *
 *     for (const place of map.places) {
 *       const value = map.at(place);
 *       if (!value) continue; // removed since the walk began
 *
 * What is stored during a walk is not visited by it.
 */
export class KeyOrderedMap<T> {
  places: readonly Place<T>[] = [];
  private readonly byKey = new Map<string, Place<T>>();
  /** How many of the places have whole-number keys; they come first. */
  private numbered = 0;

  get size(): number {
    return this.places.length;
  }

  get(key: string | number): T | undefined {
    return this.byKey.get(String(key))?.value;
  }

  /** What is stored under a place's key at this moment. */
  at(place: Place<T>): T | undefined {
    return place.value ?? this.byKey.get(place.key)?.value;
  }

  set(key: string | number, value: T): void {
    const text = String(key);
    const known = this.byKey.get(text);
    if (known) {
      known.value = value;
      return;
    }
    const place = { key: text, value };
    const places = [...this.places];
    if (isIndex(text)) {
      let index = this.numbered++;
      while (index > 0 && Number(places[index - 1].key) > Number(text)) index--;
      places.splice(index, 0, place);
    } else {
      places.push(place);
    }
    this.places = places;
    this.byKey.set(text, place);
  }

  delete(key: string | number): void {
    const place = this.byKey.get(String(key));
    if (!place) return;
    place.value = undefined;
    this.byKey.delete(place.key);
    this.places = this.places.filter((other) => other !== place);
    if (isIndex(place.key)) this.numbered--;
  }

  clear(): void {
    for (const place of this.places) place.value = undefined;
    this.byKey.clear();
    this.places = [];
    this.numbered = 0;
  }
}

function isIndex(key: string): boolean {
  const number = Number(key);
  return number >= 0 && number <= MAX_INDEX && Number.isInteger(number) && String(number) === key;
}
