/*
 * Turns another player's data, of unknown shape, into a RankSnapshot. Small converters give each
 * value its type or an empty one, and idIn checks ids against the tables. readSnapshot builds the
 * flat fields with these and hands the nested ones to readWorn, readProp and readPet, which refuse
 * an item whose table row is not found. No state is kept between calls.
 */
import { EQUIPMENT_PART } from '../../config/Const';
import { db } from '../../config/db';
import type { TableOf } from '../../config/tables';
import { isObject } from '../../core/helpers/values';
import type { EquipmentData, WornEquipments } from '../../equipment/EquipmentData';
import type { PetData } from '../../pets/PetData';
import type { RankSnapshot } from './RankEntry';

const recordOf = (value: unknown): Record<string, unknown> => (isObject(value) ? value : {});
const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);
const recordsOf = (value: unknown) => listOf(value).filter(isObject);
/**
 * Ids may come as numbers or as strings and are text from here on; null, booleans and objects
 * become empty.
 */
const textOf = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : '';
/**
 * The unary plus reads numeric text, so '12' gives 12. 'abc' gives NaN and 'Infinity' is not
 * finite, so both end as 0, as does a missing value.
 */
const numberOf = (value: unknown): number => (Number.isFinite(+textOf(value)) ? +textOf(value) : 0);

/** Empty unless the table has such a row. */
function idIn(table: TableOf<'one'>, value: unknown): string {
  const id = textOf(value);
  return id && db.getDataBase(table)?._get1(id, true) ? id : '';
}

/**
 * An unknown id becomes '' and then [], which flatMap drops, so later ids move up. Where the
 * position counts, as with the rune holes below, null is put in instead.
 */
const idsIn = (table: TableOf<'one'>, value: unknown): string[] =>
  listOf(value).flatMap((id) => idIn(table, id) || []);

/** Another player's snapshot with every field in its shape. What is missing, or names no row of ours, is empty. */
export function readSnapshot(batchUserData: unknown): RankSnapshot {
  const data = recordOf(batchUserData);
  return {
    roleId: numberOf(data.roleId),
    headSprId: idIn('head_spr_db', data.headSprId),
    headIcon: textOf(data.headIcon),
    nickName: typeof data.nickName === 'string' ? data.nickName : '',
    fightPower: numberOf(data.fightPower),
    titleId: idIn('title_db', data.titleId),
    headFrameId: idIn('head_frame_db', data.headFrameId),
    stageId: numberOf(data.stageId),
    profession: idIn('role_profession_db', data.profession),
    useSkinId: idIn('role_skin_db', data.useSkinId),
    roleLevel: numberOf(data.roleLevel),
    awakeningLevel: numberOf(data.awakeningLevel),
    vipLevel: numberOf(data.vipLevel),
    equipmentDatas: readWorn(recordOf(data.equipmentDatas)),
    propDatas: recordsOf(data.propDatas).flatMap(readProp),
    petData: readPet(recordOf(data.petData)),
    learnedTalentIds: idsIn('talent_db', data.learnedTalentIds),
    core2runeIds: Object.fromEntries(
      Object.entries(recordOf(data.core2runeIds)).map(([coreId, holes]) => [
        coreId,
        listOf(holes).map((runeId) => idIn('rune_db', runeId) || null),
      ]),
    ),
    usingRuneIds: idsIn('rune_db', data.usingRuneIds),
  };
}

/**
 * Walks the parts of EQUIPMENT_PART, not the keys of the input, so a key that is no part is
 * ignored. A part without a valid piece gets no key at all, rather than a null.
 */
function readWorn(worn: Record<string, unknown>): WornEquipments {
  return Object.fromEntries(
    Object.values(EQUIPMENT_PART).flatMap((part) => {
      const piece = readPiece(recordOf(worn[part]));
      return piece ? [[part, piece]] : [];
    }),
  );
}

/**
 * The spread comes first so that the checked fields overwrite their namesakes; a field not named
 * here passes through as it came. An unknown quality gives '', which Number makes 0, and so falls
 * back to 1. An unknown gemstone or an empty enchantment id becomes null and keeps its place in
 * the list.
 */
function readPiece({ itemId, param }: Record<string, unknown>): EquipmentData | null {
  if (!idIn('equipment_db', itemId) || !isObject(param)) return null;
  return {
    itemId: textOf(itemId),
    amount: 1,
    param: {
      ...(param as EquipmentData['param']),
      quality: Number(idIn('equipment_quality_db', param.quality)) || 1,
      mainAttributeValue: numberOf(param.mainAttributeValue),
      enhanceLvl: numberOf(param.enhanceLvl),
      skillId: idIn('weapon_skill_db', param.skillId),
      entrys: recordsOf(param.entrys).map(({ id, state, blasphemyEntryIds }) => ({
        id: textOf(id),
        state,
        blasphemyEntryIds: listOf(blasphemyEntryIds).map(textOf),
      })),
      gemstoneSlots: recordsOf(param.gemstoneSlots).map(({ gemstoneId, openHoleCount, state }) => ({
        gemstoneId: idIn('gemstone_db', gemstoneId) || null,
        openHoleCount: numberOf(openHoleCount),
        state,
      })),
      enchantEntryIds: listOf(param.enchantEntryIds).map((id) => textOf(id) || null),
    },
  };
}

/**
 * Gives a list of one or none, for flatMap. The row is found by item and star together, so a known
 * item at a star without a row is dropped; a missing star counts as 0.
 */
function readProp({ itemId, param }: Record<string, unknown>): RankSnapshot['propDatas'] {
  const star = numberOf(recordOf(param).star);
  const row = db.get_from_prop_star_db(textOf(itemId), star, true);
  return row ? [{ itemId: textOf(itemId), amount: 1, param: { star } }] : [];
}

/**
 * A skill is dropped unless its id and quality together have a row. starBless and lock are fixed,
 * whatever was sent.
 */
function readPet({ itemId, param }: Record<string, unknown>): PetData | null {
  if (!isObject(param) || !db.get_from_pet_star_db(textOf(itemId), numberOf(param.star), true)) return null;
  return {
    itemId: textOf(itemId),
    amount: 1,
    param: {
      uuid: textOf(param.uuid),
      quality: numberOf(param.quality),
      star: numberOf(param.star),
      starBless: 0,
      talentId: textOf(param.talentId),
      skills: recordsOf(param.skills).flatMap(({ id, quality }) =>
        db.get_from_pet_skill_db(textOf(id), numberOf(quality), true) ? { id, quality, lock: false } : [],
      ),
      geLv: numberOf(param.geLv),
      elements: listOf(param.elements).map(numberOf),
    },
  };
}
