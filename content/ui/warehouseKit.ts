/*
 * Lays out a dialog with two shelves, store over bag, and a row with a remark and a check box
 * below. Both shelves come from one builder, which differs only by title, tabs and the word put
 * into its child names.
 */
import type { ComponentForm } from '../../src/platform/toolkit/PackageForm';
import { checkBox, dialog, heading, itemGrid, LEFT, label, note, nothing, well } from './kit';
import { column, layers, type Piece, row, space } from './layout';
import { COLOR } from './skin';

interface WarehousePlan {
  name: string;
  title: string;
  /** Above the store's cells. */
  storeTabs?: Piece;
  /** Above the bag's cells. */
  bagTabs?: Piece;
  /**
   * Taken out before the rest of the plan goes to `dialog`, whose own `hint` is a flag.
   */
  hint: string;
  inHall?: boolean;
}

/**
 * `side` becomes part of the child names: 'Bag' gives `CC_labelBagHaveNum`, `CC_listBag` and
 * `CC_nodeBagEmpty`.
 */
function shelf(title: string, side: 'Bag' | 'Warehouse', tabs: Piece | undefined): Piece {
  const count = row(
    [
      heading('', title, { ...LEFT, fontSize: 28, width: 120 }),
      space(),
      label(`CC_label${side}HaveNum`, '', { align: 'right', bold: true, width: 80 }),
      label(`CC_label${side}MaxNum`, '', { ...LEFT, color: COLOR.soft, width: 72 }),
    ],
    { gap: 0 },
  );
  const cells = itemGrid(`CC_list${side}`, 2.5, { virtual: true });
  const empty = nothing(`CC_node${side}Empty`, `${title}里空空如也`);
  // Without tabs nothing is put in their place, so the column has no second gap.
  return column([count, ...(tabs ? [tabs] : []), well(layers([cells, empty]))], { gap: 8 });
}

/** A store above the bag. */
export const warehouseDialog = ({ storeTabs, bagTabs, hint, ...plan }: WarehousePlan): ComponentForm =>
  dialog({ ...plan, close: 'CC_buttonClose' }, [
    column(
      [
        shelf('仓库', 'Warehouse', storeTabs),
        shelf('背包', 'Bag', bagTabs),
        row([
          note('', hint, { ...LEFT, fontSize: 22, height: 64 }),
          checkBox('CC_buttonFast', 'CC_ctrlFast', '快速存取', { pages: ['off', 'on'], on: 'on' }),
        ]),
      ],
      { gap: 12 },
    ),
  ]);
