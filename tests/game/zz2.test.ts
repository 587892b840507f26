/*
 * Prints one line for each distinct kind of item in the item table, with its category, its access
 * list and whether a stage's loot can drop it.
 */
import { test } from 'vitest';
import { db } from '../../src/config/db';
import { prepareSampleGame } from '../../stand-ins/game-server/sampleGame';

test('x', async () => {
  prepareSampleGame();
  const dropped = new Set(
    Object.entries<any>(db.get_drop_db())
      .filter(([k]) => k.startsWith('stage_loot'))
      .flatMap(([, r]) => Object.values<any>(r).flatMap((x) => x.dropItems.map((d: any) => d[0]))),
  );
  let o = '';
  const seen = new Set();
  for (const [id, r] of Object.entries<any>(db.get_item_db())) {
    // Two runes with equal access and equal drop state share a key, so only the first is printed;
    // other categories are keyed by id.
    const k = ['EQUIPMENT', 'RUNE', 'GEMSTONE', 'PROP', 'PET'].includes(r.category)
      ? r.category + JSON.stringify(r.access) + dropped.has(id)
      : id;
    if (seen.has(k)) continue;
    seen.add(k);
    o += `${id} ${r.name} ${r.category} ${dropped.has(id) ? 'DROP' : ''} ${(r.access ?? []).join(' ')}\n`;
  }
  process.stdout.write(o);
});
