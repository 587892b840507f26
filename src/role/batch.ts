import type { BatchData } from '../battle/runtime/PlayerSnapShot';
import { QVMath } from '../battle/runtime/QVMath';
import { ATTACK_ATTRIBUTE_TYPE, DETECTION_GROUP } from '../config/Const';
import { db } from '../config/db';
import { weaponElementOf, weaponEntryIdsOf, wornAttributes, wornBy } from '../equipment/wornSums';
import { skinAttributes, titleAttributes } from '../looks/lookSums';
import { followPetOf, petAttributes, petEntryIdsOf } from '../pets/petSums';
import { propAttributes, propEntryIds } from '../props/propSums';
import { godCardBenefits, monthCardBenefits, vipBenefits } from '../shop/privilegeSums';
import { talentEntryIds } from '../talents/RoleTalents';
import { soulAttributes, soulEntryIds } from '../wuhun/soulRules';
import { type Attributes, addPairs } from './attributeSums';
import { runEntryPass } from './entryPass';
import { levelAttributes } from './levelRules';
import { professionEntryIds } from './professions/coreHoles';
import type { RoleState } from './RoleState';

/** All that makes the hero stronger, in the order of the sum. A feature that does so adds its row. */
const ATTRIBUTE_SOURCES: readonly ((role: RoleState) => Attributes | Attributes[])[] = [
  levelAttributes,
  wornAttributes,
  petAttributes,
  titleAttributes,
  skinAttributes,
  propAttributes,
  soulAttributes,
  godCardBenefits,
  vipBenefits,
  monthCardBenefits,
];

/** All that gives the hero skills, each source as a list of entries. */
const ENTRY_SOURCES: readonly ((role: RoleState) => readonly string[])[] = [
  (role) => talentEntryIds(role.record('mgrTalent').learnedTalentIds ?? []),
  propEntryIds,
  professionEntryIds,
  (role) => weaponEntryIdsOf(wornBy(role)),
  (role) => petEntryIdsOf(followPetOf(role)),
  soulEntryIds,
];

/** What the role is lent for a while. */
export interface Lent {
  /** Lent by the stage. */
  entryIds?: readonly string[];
  /** Lent to the trial role; no entry converts them. */
  attributes?: Attributes;
}

export function initialBaseData(level: number): BatchData['baseData'] {
  const defaults = Object.values(db.get_role_attribute_db()).map((row) => [
    row.attributeId,
    row.defaultValue ?? 0,
  ]);
  return {
    // The table may have rows for the fixed keys too.
    ...Object.fromEntries(defaults),
    DETECTION_GROUP: DETECTION_GROUP.ROLE,
    TARGET_DETECTION_GROUP: DETECTION_GROUP.ENEMY,
    PREFAB_URL: '',
    LEVEL: level,
  };
}

export function entryIdsOf(role: RoleState): string[] {
  return ENTRY_SOURCES.flatMap((source) => source(role));
}

/** Sums the role up, for its page and for the snapshot that the stand-in sends into battle. */
export function batchOf(role: RoleState, lent: Lent = {}): BatchData {
  const baseData = initialBaseData(role.record('mgrRole').level ?? 0);
  const batch = { baseData, entryIds: [...entryIdsOf(role), ...(lent.entryIds ?? [])] };
  addPairs(baseData, ATTRIBUTE_SOURCES.flatMap((source) => source(role)).flatMap(Object.entries));
  runEntryPass(batch);
  addPairs(baseData, Object.entries(lent.attributes ?? {}));
  for (const [name, value] of Object.entries(baseData)) {
    if (typeof value === 'number') baseData[name] = QVMath.roundToPrecision(value);
  }
  Object.assign(baseData, { WEAPON_ATTRIBUTE: weaponElementOf(wornBy(role)) ?? ATTACK_ATTRIBUTE_TYPE.NONE });
  return batch;
}
