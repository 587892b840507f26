import { strToU8, zlibSync } from 'fflate';
import { type TableRows, tableDocument } from '../../src/config/tableDocument';
import type { TableDocument } from '../../src/config/tableStore';
import { exportsNamed } from '../../src/core/helpers/gather';
import { markDescriptions } from './glossary';

/** Rows join the sample game by being there: in this folder, exported as `…Tables`. */
const modules = import.meta.glob(['./**/*.ts', '!**/*.test.ts', '!./packTables.ts'], { eager: true });

/** All tables of the sample game as one document. */
export function sampleTables(): TableDocument {
  const document = tableDocument(...exportsNamed<TableRows>(modules, /Tables$/));
  markDescriptions(document);
  return { __export_date: '2024-03-07', ...document };
}

/** The form of a release: the head "zip-json", then the document as a zlib stream. */
export function zipJson(document: TableDocument): Uint8Array {
  const packed = zlibSync(strToU8(JSON.stringify(document)), { level: 9 });
  const bytes = new Uint8Array(8 + packed.length);
  bytes.set(strToU8('zip-json'));
  bytes.set(packed, 8);
  return bytes;
}

/** The bundle plain under its own name in development, packed for a release. */
export function packTables(packed = false): { path: string; kind: 'json' | 'binary'; data: any }[] {
  const document = sampleTables();
  return [
    packed
      ? { path: 'cfg/db', kind: 'binary', data: zipJson(document) }
      : { path: 'cfg/db', kind: 'json', data: document },
  ];
}
