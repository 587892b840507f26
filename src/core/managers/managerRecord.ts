import { Storage } from '../record/Storage';
import { GameManager } from './GameManager';

/** Where a manager's fields are kept. The client writes the local ones only; the server's change with its replies. */
export type RecordSection = 'serverAccount' | 'serverRole' | 'localAccount' | 'localRole' | 'device';

/** From field to where it is kept, its value while nothing is, and its name there if that is another one. */
export type RecordFields = Readonly<
  Record<string, readonly [section: RecordSection, fresh: unknown, storedName?: string]>
>;

type Records = Readonly<Record<string, any>>;

function ownOf(records: Records, key: string): any {
  return Object.hasOwn(records, key) ? records[key] : undefined;
}

const READ: Readonly<Record<RecordSection, (key: string) => any>> = {
  serverAccount: (key) => ownOf(GameManager.serverAccountStorage, key),
  serverRole: (key) => ownOf(GameManager.serverRoleStorage, key),
  localAccount: (key) => Storage.getLocalAccountData(key),
  localRole: (key) => Storage.getLocalRoleData(key),
  device: (key) => Storage.getData(key),
};
const WRITE: Partial<Record<RecordSection, (key: string, record: Records) => void>> = {
  localAccount: (key, record) => Storage.setLocalAccountData(key, record),
  localRole: (key, record) => Storage.setLocalRoleData(key, record),
  device: (key, record) => Storage.setData(key, record),
};

export function readRecord(section: RecordSection, recordKey: string): any {
  return READ[section](recordKey);
}

export function readFields(owner: Record<string, any>, recordKey: string, fields: RecordFields): void {
  const records: Partial<Record<RecordSection, any>> = {};
  for (const [field, [section, fresh, storedName = field]] of Object.entries(fields)) {
    if (!(section in records)) records[section] = READ[section](recordKey);
    owner[field] = ownOf(records[section] ?? {}, storedName) ?? structuredClone(fresh);
  }
}

/** A local section's record is written whole. */
export function writeFields(owner: Records, recordKey: string, fields: RecordFields): void {
  const records: Partial<Record<RecordSection, Record<string, any>>> = {};
  for (const [field, [section, , storedName = field]] of Object.entries(fields)) {
    if (!WRITE[section]) continue;
    records[section] ??= {};
    records[section][storedName] = owner[field];
  }
  const sections = Object.keys(records) as RecordSection[];
  if (!sections.length) return;
  for (const section of sections) WRITE[section]!(recordKey, records[section]!);
  Storage.requestFlush();
}
