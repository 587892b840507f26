/*
 * Turns the text of one operand into a value by asking the game's managers at that moment. The
 * text is tried as a number, then as a quoted text, and only then split into a name and
 * parameters. The split is cached by text, while the value is worked out anew on each call. A
 * caller may pass its own set of variables, but VARIABLES still decides which names are known.
 */
import { grandom, randomFloat } from '../core/helpers/random';
import { links } from '../core/links';
import { db } from './db';
import { PLAY_METHOD } from './PLAY_METHOD';

export type Value = number | string | boolean;

/**
 * Parameters arrive as the texts between the commas, so an entry that needs a number converts it
 * itself.
 */
export type Variables = Readonly<Record<string, (...params: string[]) => Value>>;

interface Name {
  /** Null for a malformed call. */
  key: string | null;
  params: string[];
}

/**
 * parseInt stops at the first character that is no digit, so "12a" gives 12; a parameter left out
 * gives NaN.
 */
const whole = (text: string | undefined) => Number.parseInt(text!, 10);
const taskState = (id: string) => links.mgrBaseTask.getBaseTaskState(id);

/** What conditions can ask of the player's present state. */
const VARIABLES: Variables = {
  RANDOM: (a, b) => randomFloat(whole(a), whole(b)),
  // The first argument is the current time in whole seconds, so calls within one second pass the
  // same one.
  GRANDOM: (a, b) => grandom(Math.floor(Date.now() / 1000), whole(a), whole(b)),
  BASE_TASK_STATE: (id) => taskState(id),
  B_TASK_LOCK: (id) => taskState(id) === 1,
  B_TASK_EXECUTING: (id) => taskState(id) === 2,
  // Any state from 3 upwards counts, unlike the two exact tests above.
  B_TASK_FINISHED: (id) => taskState(id) >= 3,
  ITEM_AMOUNT: (id) => links.mgrItems.getItemAmount(id),
  B_MAIN_STAGE_PASS: (id) => links.mgrGameStage.isStagePassed(whole(id)),
  REVENGE_COUNT: () => links.mgrGameStage.getRevengeCount(),
  B_CLOSE_RANK: () => links.CopManager.getBooleanValue(db.COP_DB_ID.b_close_rank),
  ROLE_LEVEL: () => links.mgrRole.getLevel(),
  ROLE_AWAKENING_LEVEL: () => links.mgrRole.getAwakeningLevel(),
  CUR_STAGE_ID: () => links.mgrGameStage.curStage,
  EXPLORE_FLOOR: () => links.mgrTreasureHunt.getFloor(),
  // A new player has passed no level, and level 0 has no row.
  ELEMENT_STAGE_ID: () =>
    db.get_from_element_dungeons_db(links.mgrElementDungeons.getCurLevel(), true)?.stageId ?? 0,
  CHAOS_STAGE_ID: () =>
    db.get_from_chaos_dungeons_db(links.mgrChaosDungeons.getCurLevel(), true)?.stageId ?? 0,
  VIP_LEVEL: () => links.mgrVip.getVipLevel(),
  IS_PROP_UNLOCK: (id) => links.mgrProp.isUnlock(id),
  IS_CELL_DROPED: (id, index, itemId) => links.mgrDrop.isCellDropedByIdAndIdx(id, whole(index), itemId),
  PET_NUMBER: () => links.mgrPet.getAllPets().length,
  WAREHOUSE_LEVEL: () => links.mgrAccount.getWarehouseLevel(),
  SHOP_BUYED_COUNT: (id) => links.mgrShop.getShopBuyCount(id),
  QUALITY_AMOUNT_FOR_EQUIP: (quality) => links.mgrEquipment.getQuality2Amount(whole(quality)),
  HAVE_HOLE_EQUIP_AMOUNT: () => links.mgrEquipment.getHaveHoleEquipments(),
  IS_METHOD_UNLOCK: (id) => links.mgrPlayMethod.isPlayMethodUnlocked(id),
  KILL_MONSTER_IDX: () => links.mgrGameStage.getKillMonsterIdx(),
  CUR_KILL_MONSTER_TYPE: () => links.mgrGameStage.getKillMonsterType(),
  RUNING_STAGE_ID: () => links._GameContext.curStageData?.stageId ?? 0,
  // An id that is no own key of PLAY_METHOD gives false before the manager is asked.
  IS_METHORD_UNLOCK: (member) =>
    Object.hasOwn(PLAY_METHOD, member!) && links.mgrPlayMethod.isPlayMethodUnlocked(member),
  // Only null and undefined become false; a profession of 0 stays 0.
  PROFESSION: () => links.mgrRole.getProfession() ?? false,
  PROFESSION_OVER: (id) => links.mgrRole.isOverProfession(id),
  IS_TALENT_LEARN: (id) => links.mgrTalent.isTalentLearned(id),
  PROFESSION_CATEGORY: () => links.mgrRole.getProfessionCategory() ?? false,
  IS_HAVE_EQUIP_CAN_INLAY: () => links.mgrEquipment.isHaveEquipCanInlay(),
  IS_HAVE_EQUIP_QUALITY_UP_4: () => links.mgrEquipment.getMaxEquipmentQuality() >= 4,
  IS_HAVE_EQUIP_QUALITY_UP_5: () => links.mgrEquipment.getMaxEquipmentQuality() >= 5,
  GET_WUUN_NUM: () => links.mgrWuhun.getWuHunNum(),
};

const WORDS: Readonly<Record<string, boolean>> = { true: true, TRUE: true, false: false, FALSE: false };

/** Gives the value of one operand of a condition: a number, a quoted text, a boolean word or a variable. */
export class EXPRESSION {
  /**
   * Filled by _analysicKey, malformed texts included. Entries are shared between calls, so their
   * params must not be changed.
   */
  private static readonly _keys_ = new Map<string, Name>();

  static getAttriValueById(text: string, variables = VARIABLES): Value {
    const number = Number.parseFloat(text);
    // parseFloat reads just the leading number, so "12abc" gives 12. The pattern keeps the word
    // "Infinity" from passing as a number.
    if (!Number.isNaN(number) && /^\s*[\d.]/.test(text)) return number;
    // The length test stops a single quote mark from serving as both opening and closing one.
    if (text.length > 1 && text.startsWith('"') && text.endsWith('"')) return text.slice(1, -1);
    const { key, params } = EXPRESSION._analysicKey(text);
    if (key === null) return false;
    if (Object.hasOwn(WORDS, key)) return WORDS[key];
    // An unknown name quietly gives false, whereas a known name that the passed set lacks throws
    // on the next line. hasOwn keeps inherited names such as "constructor" out.
    if (!Object.hasOwn(VARIABLES, key)) return false;
    if (!Object.hasOwn(variables, key)) throw new Error(`The variable ${key} cannot be read here`);
    return variables[key](...params);
  }

  static isAttributeLegal(text: string): boolean {
    // Tests the form alone: an unknown name passes, while an empty text or a malformed call does
    // not.
    return !!EXPRESSION._analysicKey(text).key;
  }

  static _analysicKey(text: string): Name {
    let name = EXPRESSION._keys_.get(text);
    if (!name) {
      // "IS_CELL_DROPED(3,0,7)" gives that key and the params "3", "0" and "7". Empty brackets or
      // a space between parameters do not match, which leaves the key null.
      const call = /(\w+)\(([\w,]+)\)/.exec(text);
      if (!text.includes('(')) name = { key: text, params: [] };
      else name = call ? { key: call[1], params: call[2].split(',') } : { key: null, params: [] };
      EXPRESSION._keys_.set(text, name);
    }
    return name;
  }
}
