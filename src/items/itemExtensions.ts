/*
 * Turns the rows of other tables into rows of the item table, so that equipment, pets, runes and
 * the like can be held as items. `combineItemRows` builds a function for one table and category,
 * and `ITEM_EXTENSIONS` names these functions by manager. `mgrItems` keeps the registered ones and
 * runs them on its item table at each load.
 */
import type { ITEM_CATEGORY } from '../config/Const';
import { db } from '../config/db';
import type { Row } from '../config/tables';

type ItemRow = Row<'item_db'>;
export type ItemRows = Record<string, ItemRow>;
export type CombineConfigFunc = (items: ItemRows) => void;

const PLAIN_ITEM = {
  name: '',
  icon: '',
  smallIcon: '',
  desc: '',
  quality: 1,
  defaultAmount: 0,
  bHaveUUID: false,
} as const;

/** Makes an item of each row of another table, under that row's key. */
export function combineItemRows<Source>(
  table: () => Readonly<Record<string, Source>>,
  category: ITEM_CATEGORY,
  fieldsOf: (source: Source, id: string) => Partial<ItemRow>,
): CombineConfigFunc {
  // The source table is read when this function runs, not when the module loads. A second run
  // writes the same keys afresh.
  return (items) => {
    for (const [id, source] of Object.entries(table())) {
      // Later parts win: defaults, then `fieldsOf`, then the id and category, which no source can
      // override. A field that `fieldsOf` returns as undefined still hides its default. Each item
      // gets an `access` array of its own. Thus `pet_1` gets the name "pet_1", quality 1 and
      // `bHaveUUID` true.
      items[id] = { ...PLAIN_ITEM, access: [], ...fieldsOf(source, id), id, category };
    }
  };
}

const described = ({ name, icon, quality, desc, access }: Partial<ItemRow>): Partial<ItemRow> => ({
  name,
  icon,
  quality,
  desc,
  access,
});

/**
 * With a maximum of 1, `mgrItems.addItemAmount` cuts a second gain to nothing.
 */
const ornament = (source: Partial<ItemRow>): Partial<ItemRow> => ({
  ...described(source),
  defaultAmount: source.defaultAmount,
  maxAmount: 1,
});

const ORNAMENTS = [
  combineItemRows(() => db.get_title_db(), 'TITLE', ornament),
  combineItemRows(() => db.get_head_frame_db(), 'HEAD_FRAME', ornament),
  combineItemRows(() => db.get_head_spr_db(), 'HEAD_SPR', ornament),
];

/** What each of these managers hands to `mgrItems.registerCombineConfigFunc` in its `onInit`. */
export const ITEM_EXTENSIONS = {
  mgrEquipment: combineItemRows(
    () => db.get_equipment_db(),
    'EQUIPMENT',
    ({ name, icon }) => ({ name, icon, maxAmount: -1, bHaveUUID: true }),
  ),
  mgrProp: combineItemRows(
    () => db.get_prop_db(),
    'PROP',
    ({ name, quality, bDefaultUnlock }) => ({
      name,
      quality,
      defaultAmount: bDefaultUnlock ? 1 : 0,
      maxAmount: 1,
      bHaveUUID: true,
    }),
  ),
  mgrGemstone: combineItemRows(() => db.get_gemstone_db(), 'GEMSTONE', described),
  mgrPet: combineItemRows(
    () => db.get_pet_db(),
    'PET',
    (_, id) => ({ name: id, bHaveUUID: true }),
  ),
  mgrRuneExtraction: combineItemRows(
    () => db.get_rune_db(),
    'RUNE',
    ({ category: _, ...rune }) => described(rune),
  ),
  mgrWuhun: combineItemRows(
    () => db.get_wuhun_suo_db(),
    'WUHUN_SUO',
    ({ name, icon }) => ({ name, icon }),
  ),
  // One manager brings in three tables; were a key in two of them, the later table would win.
  mgrTitle(items) {
    for (const combine of ORNAMENTS) combine(items);
  },
  mgrRoleSkin: combineItemRows(
    () => db.get_role_skin_db(),
    'SKIN',
    (skin) => ({
      ...described(skin),
      defaultAmount: skin.defaultAmount,
      maxAmount: skin.maxAmount,
      repeatItem: skin.repeatItem,
      bHaveUUID: skin.bHaveUUID,
      smallIcon: skin.smallIcon,
    }),
  ),
} as const satisfies Record<string, CombineConfigFunc>;
