import { getType } from '../helpers/values';
import { Storage } from '../record/Storage';
import { GameManager } from './GameManager';

/** Where a manager's fields are kept. The client writes the local ones only; the server's change with its replies. */
export type RecordSection = 'serverAccount' | 'serverRole' | 'localAccount' | 'localRole' | 'device';

/** A section, or a section and the name that the field has there. */
type Place = RecordSection | readonly [section: RecordSection, storedName: string];

interface RecordField<P = Place> {
  readonly place: P;
  /** Its value while nothing is kept. */
  readonly fresh: unknown;
}
export type RecordFields = Readonly<Record<string, RecordField>>;

/** The managers with kept fields, by `RECORD_KEY`. */
const keepers = new Map<string, [manager: Records, fields: RecordFields]>();

/**
 * Says where static fields of a manager are kept. It stands below them in the class, since their initial values are
 * what they hold while nothing is kept.
 */
export function kept<M extends object, const F extends Record<string, Place>>(
  manager: M,
  places: F & Record<Exclude<keyof F, keyof M>, 'is no public static field'>,
): { readonly [K in keyof F]: RecordField<F[K]> } {
  const fields = Object.entries(places).map(([field, place]) => {
    const fresh = manager[field as keyof M];
    if (fresh === undefined) throw new Error(`The kept field ${field} has no initial value above its place`);
    return [field, { place, fresh: structuredClone(fresh) }];
  });
  const recordFields = Object.fromEntries(fields);
  if ('RECORD_KEY' in manager) keepers.set(String(manager.RECORD_KEY), [manager, recordFields]);
  return recordFields;
}

/** One section's record of a manager as it is now, with all that replies have changed since the load. */
export function presentRecord(wanted: RecordSection, recordKey: string): any {
  const [manager = {}, fields = {}] = keepers.get(recordKey) ?? [];
  const record: Record<string, unknown> = {};
  for (const [field, { place }] of Object.entries(fields)) {
    const [section, storedName] = locate(field, place);
    if (section === wanted) record[storedName] = manager[field];
  }
  return record;
}

type NameIn<S, Field, P> = P extends S
  ? Field
  : P extends readonly [S, infer Name extends string]
    ? Name
    : never;
type RecordOf<M extends { recordFields: RecordFields }, S extends RecordSection> = {
  -readonly [K in keyof M['recordFields'] & keyof M as NameIn<S, K, M['recordFields'][K]['place']>]: M[K];
};

/** The record that the server keeps of a manager, as its class describes it: `RoleRecordOf<typeof mgrProp>`. */
export type RoleRecordOf<M extends { recordFields: RecordFields }> = RecordOf<M, 'serverRole'>;
export type AccountRecordOf<M extends { recordFields: RecordFields }> = RecordOf<M, 'serverAccount'>;

type Records = Readonly<Record<string, any>>;

function ownOf(records: Records, key: string): any {
  return Object.hasOwn(records, key) ? records[key] : undefined;
}

/** A list counts as missing when something else lies in its place, and so does a record. */
function fieldIn(records: Records, key: string, fresh: unknown): any {
  const value = ownOf(records, key);
  const bFits = typeof fresh !== 'object' || !fresh || value === null || getType(value) === getType(fresh);
  return bFits ? value : undefined;
}

function locate(field: string, place: Place): Exclude<Place, string> {
  return typeof place === 'string' ? [place, field] : place;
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
  for (const [field, { place, fresh }] of Object.entries(fields)) {
    const [section, storedName] = locate(field, place);
    if (!(section in records)) records[section] = READ[section](recordKey);
    owner[field] = fieldIn(records[section] ?? {}, storedName, fresh) ?? structuredClone(fresh);
  }
}

/** Takes over the fields that the server keeps, as far as `data` holds them. Null makes a field fresh. */
export function takeFields(owner: Record<string, any>, data: Records, fields: RecordFields): void {
  for (const [field, { place, fresh }] of Object.entries(fields)) {
    const [section, storedName] = locate(field, place);
    const value = WRITE[section] ? undefined : fieldIn(data, storedName, fresh);
    if (value !== undefined) owner[field] = value ?? structuredClone(fresh);
  }
}

/** A local section's record is written whole. */
export function writeFields(owner: Records, recordKey: string, fields: RecordFields): void {
  const records: Partial<Record<RecordSection, Record<string, any>>> = {};
  for (const [field, { place }] of Object.entries(fields)) {
    const [section, storedName] = locate(field, place);
    if (!WRITE[section]) continue;
    records[section] ??= {};
    records[section][storedName] = owner[field];
  }
  const sections = Object.keys(records) as RecordSection[];
  if (!sections.length) return;
  for (const section of sections) WRITE[section]!(recordKey, records[section]!);
  Storage.requestFlush();
}
