/*
 * Answers table lookups from plain ids and snapshot values, holding no state between calls. A
 * missing row does not throw: it gives false, an undefined value or an empty list. The clothing
 * lookups build on one another, with the one for arms choosing between the martial soul's list and
 * the equipment's.
 */
import { type ATTRIBUTE, DETECTION_GROUP } from '../../config/Const';
import { db } from '../../config/db';
import type { AttributeRecord } from '../actors/fight/attributes';
import type { StageData, WornEquipment } from './PlayerSnapShot';

type Id = string | number;

export interface Arms {
  wearedEquipments?: WornEquipment | null;
  wuhunItemId?: Id | null;
  wuhunlevel?: number | null;
}

/** What battles and the client's managers both look up in the tables. */
export class _GameLogicFunc {
  static mgrGameStage_isHaveNextRoom(stageData: StageData | null | undefined): boolean {
    if (!stageData) return false;
    // With two room modules, roomIdx 0 finds index 1 and gives true, while roomIdx 1 looks at
    // index 2 and gives false.
    return !!db.get_from_stage_db(stageData.stageId)?.roomModules?.[stageData.roomIdx + 1];
  }

  static mgrWorldBoss_getBossAttibutes(bossId: Id, phase: number): AttributeRecord {
    const boss = db.get_from_world_boss_db(bossId);
    const prefab = boss && db.get_from_monster_prefab_db(boss.PREFAB);
    // Attack comes from the boss row and the body values from its prefab's row. Without those rows
    // the keys are still there, holding undefined.
    const attributes: AttributeRecord = {
      DETECTION_GROUP: DETECTION_GROUP.ENEMY,
      TARGET_DETECTION_GROUP: DETECTION_GROUP.ROLE,
      PREFAB_URL: boss?.PREFAB,
      RANGE: prefab?.RANGE,
      RAPID: prefab?.RAPID,
      SPEED: prefab?.SPEED,
      TOUGHNESS: prefab?.TOUGHNESS,
      TOUGHNESS_RECOVER_SPEED: prefab?.TOUGHNESS_RECOVER_SPEED,
      STANCE: prefab?.STANCE,
      BALANCE: prefab?.BALANCE,
      ATTACK: boss?.attack,
    };
    const phaseRow = db.get_from_world_boss_phase_db(phase);
    if (phaseRow?.bHaveHp) {
      // Runs last, so a phase value replaces the one of the same name set above; names it doesn't
      // list keep theirs.
      for (const [name, value] of phaseRow.attributes ?? []) attributes[name as ATTRIBUTE] = value;
    }
    return attributes;
  }

  static mgrRoleSkin_getClothingIds(skinId: Id | null | undefined, big: boolean): Id[] {
    const row = skinId ? db.get_from_role_skin_db(skinId) : null;
    // Spread into a new array, so a caller may change the result without altering the table's row.
    return [...((big ? row?.bigClothingIds : row?.clothingIds) ?? [])];
  }

  static mgrWuhun_getClothingIds(
    itemId: Id | null | undefined,
    level: number | null | undefined,
    big: boolean,
  ): Id[] {
    // A missing level is looked up as level 0.
    const row = itemId ? db.get_from_wuhun_level_db(itemId, level ?? 0) : null;
    return [...((big ? row?.bigClothingIds : row?.clothingIds) ?? [])];
  }

  static mgrEquipment_getClothingIds(wearedEquipments: WornEquipment | null | undefined, big: boolean): Id[] {
    const ids: Id[] = [];
    for (const equipment of Object.values(wearedEquipments ?? {})) {
      if (!equipment) continue;
      const skillId = equipment.param?.skillId;
      // A skill id in the item's params decides the look, and the item's own row is then not
      // consulted.
      const row = skillId ? db.get_from_weapon_skill_db(skillId) : db.get_from_equipment_db(equipment.itemId);
      if (row?.clothingId) ids.push(big ? row.bigClothingId : row.clothingId);
    }
    return ids;
  }

  /** A martial soul's look replaces that of the equipment. */
  static getArmsClothingIds({ wearedEquipments, wuhunItemId, wuhunlevel }: Arms, big: boolean): Id[] {
    const wuhun = this.mgrWuhun_getClothingIds(wuhunItemId, wuhunlevel, big);
    // An empty soul list, whether from no item, no row or a row without clothing, falls back to
    // the equipment.
    return wuhun.length ? wuhun : this.mgrEquipment_getClothingIds(wearedEquipments, big);
  }

  /** A skin with a value of its own wins over the profession. */
  static getRoleSpineUrl(profession: Id, field: string, skinId?: Id | null): string {
    const skin = skinId ? (db.get_from_role_skin_db(skinId, true) as any)?.[field] : null;
    // An empty string or 0 in the skin's field also falls through to the profession.
    return skin || (db.get_from_role_profession_db(profession, true) as any)?.[field];
  }
}
