import { existsSync, lstatSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { db } from '../../src/config/db';
import { SeasionWS } from '../../src/developer/saveLink/SeasionWS';
import {
  ROOM_SHEET,
  type SaveRequest,
  type SheetAddress,
  type SheetRow,
} from '../../src/developer/saveLink/saveMessages';
import type { Socket } from '../../src/platform/engine/doors';

/** A name of a file or folder that cannot lead anywhere else, on any system. */
const PLAIN_NAME = /^[\p{L}\p{N}_-]+(\.[\p{L}\p{N}_-]+)*$/u;
/** The rows above it are a sheet's head. */
const FIRST_ROW = 4;
/** The length of the longest request, whether it comes in one piece or in many. */
export const MOST_REQUEST = 16_000_000;

/** The folder that the save server keeps. It holds JSON files only, so a sheet is one too: the list of its rows. */
export class SaveFolder {
  constructor(private readonly folder: string) {}

  /** Answers what comes on the socket. The protocol has no word for a refusal, so that is only logged. */
  serve(socket: Socket): void {
    const seasion = new SeasionWS();
    seasion.setSocket(socket);
    const read = socket.onmessage!;
    socket.onmessage = (event) => {
      if (seasion.revDataBuffer.length > MOST_REQUEST) seasion.close();
      else read(event);
    };
    seasion.on('data', (request: SaveRequest) => {
      try {
        const data = this.handle(request);
        if (data) seasion.write({ route: request.route, data });
      } catch (error) {
        console.warn(`The save server has refused a request: ${(error as Error).message}`);
      }
    });
  }

  private handle({ route, data }: SaveRequest): { rows: SheetRow[] } | undefined {
    if (route === 'readExcel') return { rows: this.readSheet(data) };
    if (route === 'keepInFile') this.write(data.filePath, data.data);
    else if (route === 'writeExcel')
      this.write(sheetFileOf(data), withCells(this.readSheet(data), data.rows));
    else throw new Error(`There is no route "${route}"`);
    return undefined;
  }

  private readSheet(sheet: SheetAddress): SheetRow[] {
    const file = this.placeOf(sheetFileOf(sheet));
    const rows: SheetRow[] = existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : [];
    return sheetFileOf(sheet) === sheetFileOf(ROOM_SHEET) ? withAllRooms(rows) : rows;
  }

  private write(filePath: string, data: unknown): void {
    if (data === undefined) throw new Error(`There is nothing to write into "${filePath}"`);
    const file = this.placeOf(filePath);
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, `${JSON.stringify(data)}\n`);
  }

  /** Throws for a path that is not that of a JSON file inside the folder. */
  private placeOf(filePath: string): string {
    const names = filePath.split('/');
    if (!filePath.endsWith('.json') || !names.every((name) => PLAIN_NAME.test(name)))
      throw new Error(`"${filePath}" is no JSON file inside the folder`);
    return names.reduce((above, name) => {
      const place = join(above, name);
      const found = lstatSync(place, { throwIfNoEntry: false });
      if (found && !found.isDirectory() && !(found.isFile() && found.nlink === 1))
        throw new Error(`"${filePath}" leads through a link, or to something that is no file`);
      return place;
    }, this.folder);
  }
}

const sheetFileOf = ({ filePath, sheetName }: SheetAddress): string => `${filePath}.${sheetName}.json`;

function withCells(rows: SheetRow[], writes: readonly SheetRow[]): SheetRow[] {
  const cells = new Map(rows.map(({ rowNumber, data }) => [rowNumber, data]));
  for (const { rowNumber, data } of writes) {
    if (!Number.isSafeInteger(rowNumber) || rowNumber < 1) throw new Error(`There is no row "${rowNumber}"`);
    cells.set(rowNumber, { ...cells.get(rowNumber), ...data });
  }
  return [...cells].map(([rowNumber, data]) => ({ rowNumber, data }));
}

/** The sample's tables are code and not workbooks, so the sheet of rooms gets its rows from the table. */
function withAllRooms(rows: SheetRow[]): SheetRow[] {
  const listed = rows.map(({ rowNumber, data }) => data[`C${rowNumber}`]);
  const next = Math.max(FIRST_ROW, ...rows.map(({ rowNumber }) => rowNumber + 1));
  const added = Object.values(db.get_room_module_db())
    .filter(({ id }) => !listed.includes(id))
    .map(({ id }, i) => ({ rowNumber: next + i, data: { [`C${next + i}`]: id } }));
  return [...rows, ...added];
}
