// For the layouts that place the widgets of equipment.

/** An entry or an enchant slot. In a list it takes the list's width. */
export const ENTRY_ROW: [number, number] = [432, 44];
/** The detail card grows in height with its content. */
export const EQUIPMENT_CARD: [number, number] = [480, 400];
/** The pop-up list of limits grows downward by a row for each option. */
export const LIMIT_LIST: [number, number] = [248, 84];
