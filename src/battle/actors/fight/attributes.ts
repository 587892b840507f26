/*
 * Builds the read-only getters through which a fighter answers for its attributes. For each name
 * in ATTRIBUTE that is not in UNREAD, defineAttributes puts one getter on the prototype. Raw names
 * hand back the base record's entry untouched; the others take the cached value or let
 * getAttribute work one out from the base that baseOf has scaled, and a rule's finish may then
 * adjust it. The getters keep no state: everything is read from the fighter they are called on.
 * Some rules read further attributes of that fighter, so a new rule must not lead back to its own
 * attribute.
 */
import { ATTRIBUTE } from '../../../config/Const';
import type { XY } from '../../../platform/math/points';
import type { FightActor } from './FightActor';

/** Attributes that a base record may hold but that no fighter answers. */
type Unread =
  | 'DROP_RATIO'
  | 'LIGHTNING_HIT_DAMAGE_INCREASE'
  | 'THUNDER_DAMAGE_INCREASE'
  | 'ROLE_EXP_BONUS'
  | 'EQUIP_SOCKETING_SUCCESS_RATE'
  | 'AYBSS_TICKET_FREE_AMOUNT'
  | 'EQUIP_GOD_CASTING_MATERIAL_COSUME'
  | 'SHOP_GOODS_DISCOUNT'
  | 'TREASURE_HUNT_ENERGY_FREE_AMOUNT'
  | 'MAIN_KILL_DROP_ADD_RATIO';

type Raw = 'DETECTION_GROUP' | 'TARGET_DETECTION_GROUP' | 'PREFAB_URL';
type Readable = Exclude<ATTRIBUTE, Unread>;

/** What a fighter answers for each attribute: `fighter.ATTACK`. */
export type Attributes = {
  readonly [K in Readable]: K extends 'PREFAB_URL' ? string : number;
};

/** A fighter's base values by attribute; an absent one counts as 0. */
export type AttributeRecord = Partial<Record<ATTRIBUTE, any>>;
export type AttributeValue = number | string | XY;

interface AttributeRule {
  /** The base value is multiplied by 1 + each of these. */
  ratios?: readonly [ATTRIBUTE, ATTRIBUTE];
  /** Applied at every reading, outside the cache. */
  finish?: (value: number, fighter: FightActor) => number;
}

const withBuffedHp = (value: number, fighter: FightActor): number =>
  value * (1 + fighter.buffSystem.getHpMaxAdd());
/**
 * Caps from above only: 0.95 becomes 0.9, while 0.4 and negative values pass unchanged.
 */
const atMost90Percent = (value: number): number => Math.min(0.9, value);
const notNegative = (value: number): number => Math.max(value, 0);

/** Attributes that are more than base, buffs and skills. */
const RULES: Partial<Record<ATTRIBUTE, AttributeRule>> = {
  HP: { ratios: ['BASE_HP_RATIO', 'FINAL_HP_RATIO'], finish: withBuffedHp },
  ATTACK: { ratios: ['BASE_ATTACK_RATIO', 'FINAL_ATTACK_RATIO'] },
  DEFENSE: { ratios: ['BASE_DEFENSE_RATIO', 'FINAL_DEFENSE_RATIO'] },
  BASE_HP_RATIO: { finish: withBuffedHp },
  FINAL_HP_RATIO: { finish: withBuffedHp },
  SPEED: { finish: (value, fighter) => (fighter.confineDuration > 0 ? 0 : Math.max(10, value)) },
  RAPID: { finish: (value) => Math.max(0.1, value) },
  PARRY: { finish: atMost90Percent },
  DAMAGE_REDUCTION: { finish: atMost90Percent },
  ANGER_LIMIT: { finish: (value, fighter) => value * (1 - fighter.ANGER_LIMIT_REDUCE_RATIO) },
  ATTACK_GET_ANGER: { finish: (value, fighter) => value * fighter.ANGER_GET_RATIO },
  FIRE_RESISTANCE: { finish: notNegative },
  POISON_RESISTANCE: { finish: notNegative },
  ICE_RESISTANCE: { finish: notNegative },
  ELECTRIC_RESISTANCE: { finish: notNegative },
};

const RAW: ReadonlySet<ATTRIBUTE> = new Set<Raw>(['DETECTION_GROUP', 'TARGET_DETECTION_GROUP', 'PREFAB_URL']);

/**
 * Repeats the Unread union for use at run time. The compiler rejects a name from outside the union
 * but does not notice one left out, so both lists must be changed together.
 */
const UNREAD: ReadonlySet<ATTRIBUTE> = new Set<Unread>([
  'DROP_RATIO',
  'LIGHTNING_HIT_DAMAGE_INCREASE',
  'THUNDER_DAMAGE_INCREASE',
  'ROLE_EXP_BONUS',
  'EQUIP_SOCKETING_SUCCESS_RATE',
  'AYBSS_TICKET_FREE_AMOUNT',
  'EQUIP_GOD_CASTING_MATERIAL_COSUME',
  'SHOP_GOODS_DISCOUNT',
  'TREASURE_HUNT_ENERGY_FREE_AMOUNT',
  'MAIN_KILL_DROP_ADD_RATIO',
]);

/** Gives a fighter class its attributes as read-only properties. */
export function defineAttributes(prototype: object): void {
  for (const name of Object.values(ATTRIBUTE)) {
    if (!UNREAD.has(name)) {
      // There is no setter, so in a module a plain assignment such as fighter.ATTACK = 5 throws.
      Object.defineProperty(prototype, name, { get: getterOf(name), configurable: true });
    }
  }
}

function getterOf(name: ATTRIBUTE): (this: FightActor) => unknown {
  if (RAW.has(name)) {
    return function () {
      return this._baseAttribute?.[name];
    };
  }
  const { ratios, finish } = RULES[name] ?? {};
  // Because of ?? a cached 0 is served as it is; baseOf runs only on a miss, so a changed ratio
  // reaches ATTACK only once its cached value is gone.
  const read = function (this: FightActor): number {
    return this.attributeCache.get(name) ?? this.getAttribute(name, baseOf(this, name, ratios));
  };
  if (!finish) return read;
  return function () {
    return finish(read.call(this), this);
  };
}

function baseOf(fighter: FightActor, name: ATTRIBUTE, ratios: AttributeRule['ratios']): number {
  const base = fighter._baseAttribute?.[name] || 0;
  if (!ratios) return base;
  const [first, last] = ratios as readonly (keyof Attributes)[];
  // The ratios multiply each other: 100 with 0.2 and 0.5 gives 100 * 1.2 * 1.5 = 180, not 170.
  // They are read through the fighter's getters, so their own rules count too.
  return base * (1 + (fighter[first] as number)) * (1 + (fighter[last] as number));
}
