/** The save server runs on the machine that the game runs on. */
export const SAVE_SERVER = { host: '127.0.0.1', port: 8090 } as const;

export interface SheetRow {
  rowNumber: number;
  /** The cells by name: a column's letter and the row's number. */
  data: Record<string, unknown>;
}

export interface SheetAddress {
  filePath: string;
  sheetName: string;
}

export type SaveRequest =
  | { route: 'keepInFile'; data: { filePath: string; data: unknown } }
  | { route: 'readExcel'; data: SheetAddress }
  | { route: 'writeExcel'; data: SheetAddress & { rows: SheetRow[] } };

/** The data of the replies, by route. */
export interface SaveReplies {
  readExcel: { rows?: SheetRow[] };
}

/** Column C holds the ids of `room_module_db`. */
export const ROOM_SHEET: SheetAddress = {
  filePath: 'G_关卡/房间预制模版表_room_module_db.xlsx',
  sheetName: 'Sheet1',
};
