/**
 * A sorted copy by one or more number fields; "-name" sorts that field from high to low.
 * Equal elements keep their order.
 */
export function sortArrayByField<T>(list: readonly T[], fields: string | readonly string[]): T[] {
  const keys = (typeof fields === 'string' ? [fields] : fields)
    .map((field) => (field.startsWith('-') ? { name: field.slice(1), sign: -1 } : { name: field, sign: 1 }))
    .filter(({ name }) => name);
  return [...list].sort((a: any, b: any) => {
    for (const { name, sign } of keys) {
      if (a[name] == null) continue;
      const difference = (a[name] - b[name]) * sign;
      if (difference !== 0) return difference || 0;
    }
    return 0;
  });
}

/** Sorts the list itself by swapping neighbours. */
export function bubbleSort<T>(list: T[], compare: (a: T, b: T) => number): T[] {
  for (let pass = 0; pass < list.length; pass++) {
    for (let i = 0; i < list.length - 1; i++) {
      const [a, b] = [list[i], list[i + 1]];
      if (compare(a, b) > 0) [list[i], list[i + 1]] = [b, a];
    }
  }
  return list;
}

/** A rectangle by its lower left corner and its upper right one. */
export interface Tile {
  x: number;
  y: number;
  right: number;
  top: number;
  _id?: number;
}

const comesBefore = (a: Tile, b: Tile) => b.right > a.x && b.top > a.y;

/** Overlapping tiles in the order in which they are drawn. Writes each tile's place in the input into `_id`. */
export function sortTiles<T extends Tile>(tiles: readonly T[]): T[] {
  const order: T[] = [];
  const places: number[] = [];
  const append = (tile: T) => {
    places[tile._id!] = order.push(tile) - 1;
  };
  tiles.forEach((tile, i) => {
    tile._id = i;
  });
  for (const a of tiles) {
    for (const b of tiles) {
      if (a === b || !comesBefore(a, b)) continue;
      if (places[a._id!] === undefined) append(a);
      if (places[b._id!] === undefined) append(b);
      const to = places[b._id!];
      const from = places[a._id!];
      if (to >= from) continue;
      order.copyWithin(to + 1, to, from);
      order[to] = a;
      for (let i = to; i <= from; i++) places[order[i]._id!] = i;
    }
  }
  for (const tile of tiles) if (places[tile._id!] === undefined) append(tile);
  return order;
}

/** As `sortTiles`, but found by searching and without writing into the tiles. */
export function _origin_sortTiles<T extends Tile>(tiles: readonly T[]): T[] {
  const order: T[] = [];
  for (const a of tiles) {
    for (const b of tiles) {
      if (a === b || !comesBefore(a, b)) continue;
      if (!order.includes(a)) order.push(a);
      if (!order.includes(b)) order.push(b);
      const to = order.indexOf(b);
      const from = order.indexOf(a);
      if (to < from) order.splice(to, 0, ...order.splice(from, 1));
    }
  }
  return [...order, ...tiles.filter((tile) => !order.includes(tile))];
}
