import { battleDocument } from '../../content/battle/battleDocument';
import { db } from '../../src/config/db';
import { links } from '../../src/core/links';
import { prepareVerifier } from '../../src/entries/verifier';
import { ITEM_EXTENSIONS } from '../../src/items/itemExtensions';

/** Loads tables and battle data, once, before the first player. A client's engine that is there already stays. */
export function prepareSampleGame(): void {
  const { engine } = links;
  prepareVerifier(battleDocument());
  if (engine) links.engine = engine;
  // Everything that can be owned is an item.
  for (const combine of Object.values(ITEM_EXTENSIONS)) combine(db.get_item_db());
}
